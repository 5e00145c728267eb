import { config } from '@/core/config'

let isUploading = false

/**
 * Sends records that nobody waits for. One upload at a time, and never for long: a browser has few connections to a host,
 * and an order may need one. Gives nothing while another is out; the records then go with the next one.
 */
export async function upload(url: string, content: Omit<RequestInit, 'method' | 'signal'>) {
  if (isUploading) return undefined
  isUploading = true
  const abort = new AbortController()
  const timer = setTimeout(() => abort.abort(), config.timeout)
  try {
    return await fetch(url, { method: 'POST', ...content, signal: abort.signal })
  } finally {
    clearTimeout(timer)
    isUploading = false
  }
}

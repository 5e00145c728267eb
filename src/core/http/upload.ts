import { config } from '@/core/config'
import { inOrder } from '@/core/util/inOrder'

const waiting = new Set<string>()

/**
 * Sends records that nobody waits for. One upload at a time, and never for long: a browser has few connections to a host,
 * and an order may need one. Gives nothing while the last one to this address isn't through; the records then go with the
 * next one.
 */
export async function upload(url: string, content: Omit<RequestInit, 'method' | 'signal'>) {
  if (waiting.has(url)) return undefined
  waiting.add(url)
  try {
    return await inOrder('uploads', () => send(url, content))
  } finally {
    waiting.delete(url)
  }
}

async function send(url: string, content: RequestInit) {
  const abort = new AbortController()
  const timer = setTimeout(() => abort.abort(), config.timeout)
  try {
    return await fetch(url, { method: 'POST', ...content, signal: abort.signal })
  } finally {
    clearTimeout(timer)
  }
}

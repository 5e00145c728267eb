import { config } from '@/core/config'

/** The base address of a host, the only place that puts one together. Test builds may name a host with "http://". */
export function baseOf(host: string) {
  if (config.env === 'dev' && host.startsWith('http://')) return host.replace(/\/+$/, '')
  return `https://${host}`
}

import { config } from '@/core/config'
import { domainStore } from '@/core/state'

/** The base address of a host, the only place that puts one together. Test builds may name a host with "http://". */
export function baseOf(host: string) {
  if (config.env === 'dev' && host.startsWith('http://')) return host.replace(/\/+$/, '')
  return `https://${host}`
}

/** The address of a path at the back end that the start has found. */
export const backEndUrl = (path: string) => domainStore.getState().domain + path

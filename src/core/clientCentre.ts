import { config } from '@/core/config'
import { accountStageStore, appContentStore, domainStore } from '@/core/state'

/**
 * Where the web client centre of a company is for this client: the entry of his region, else the company's. `page` may
 * still hold ":region" and ":lang"; `query` is what the entry itself has behind its "?".
 */
export function clientCentreBase(companyId: string) {
  const { clientCenter } = appContentStore.getState()
  const region = accountStageStore.getState().clientInfo?.regions?.[0]?.region ?? ''
  const regional = companyId && clientCenter[`${companyId}_${region}`]
  const path = companyId ? regional || clientCenter[companyId] || '' : config.CLIENT_CENTER_PATH
  const base = path.includes('http') ? path : `${domainStore.getState().domain}/${path}`
  const [page = '', ...query] = base.split('?')
  return { page, query: query.join('?'), region, isRegional: !!regional }
}

/** The address of a page of the client centre: the entry's own query first, then the fields, percent-encoded. */
export function clientCentreAddress(page: string, query: string, fields: Record<string, string>) {
  const added = Object.entries(fields).map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
  return `${page}?${[query, ...added].filter(Boolean).join('&')}`
}

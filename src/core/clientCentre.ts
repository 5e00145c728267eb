import { loadContent } from '@/core/api/staticContent'
import { config } from '@/core/config'
import { underOverlay } from '@/core/overlay'
import { accountStageStore, appContentStore, domainStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'

/** What the static content says: the entry of the client's region, else the company's. */
function entryOf(companyId: string) {
  const { clientCenter } = appContentStore.getState()
  const region = accountStageStore.getState().clientInfo?.regions?.[0]?.region ?? ''
  const regional = clientCenter[`${companyId}_${region}`]
  return { path: regional || clientCenter[companyId] || '', region, isRegional: !!regional }
}

/**
 * Where the web client centre of a company is for this client. `page` may still hold ":region" and ":lang"; `query` is
 * what the entry itself has behind its "?". Without an entry the content is asked for again; when that fails, the user
 * is told and there is no address.
 */
export async function findClientCentre(companyId: string) {
  if (companyId && !entryOf(companyId).path && !(await underOverlay(loadContent)))
    return toast(translator.t('alert.unexpectedError'))
  const { path, ...place } = companyId
    ? entryOf(companyId)
    : { ...entryOf(''), path: config.CLIENT_CENTER_PATH, isRegional: false }
  const base = path.includes('http') ? path : `${domainStore.getState().domain}/${path}`
  const [page = '', ...query] = base.split('?')
  return { page, query: query.join('?'), ...place }
}

/** The address of a page of the client centre: the entry's own query first, then the fields, percent-encoded. */
export function clientCentreAddress(page: string, query: string, fields: Record<string, string>) {
  const added = Object.entries(fields).map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
  return `${page}?${[query, ...added].filter(Boolean).join('&')}`
}

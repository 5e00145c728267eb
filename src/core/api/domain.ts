import { config } from '@/core/config'
import { baseOf } from '@/core/http/base'
import { errorLog } from '@/core/http/errorLog'
import { logToFile } from '@/core/http/fileLogger'
import { httpRequest, isLoginExpired } from '@/core/http/httpRequest'
import { domainStore } from '@/core/state'
import { ASYNC_STORAGE_KEY, getData, getJson, storeData } from '@/core/storage'
import { trackingClass } from '@/core/tracking'
import { isRecord, isText } from '@/core/util/is'
import { pageHost } from '@/platform/pageHost'

const TIMEOUT = 5000
const isHostList = (value: unknown): value is string[] =>
  Array.isArray(value) && value.length > 0 && value.every(host => isText(host) && host.trim())

/** In the order in which they are asked: who answered last, the last list received, the hosts that were built in. */
async function candidates() {
  const [last, list = []] = await Promise.all([
    getData(ASYNC_STORAGE_KEY.DOMAIN),
    getJson(ASYNC_STORAGE_KEY.DEFAULT_DOMAIN, isHostList),
  ])
  const builtIn = config.DEFAULT_API_URL.split(',').map((host: string) => host.trim())
  // A test build in the browser usually comes from the very server that it talks to.
  const own = config.env === 'dev' ? pageHost : undefined
  return [...new Set([own, last, ...list, ...builtIn])].filter(host => !!host) as string[]
}

/** The list of back-end domains that a candidate host gives; an empty one when it has none. */
async function domainsOf(host: string) {
  const url = `${baseOf(host)}/app/app-api/app/domain`
  try {
    const { status, body } = await httpRequest({ method: 'GET', url, timeout: TIMEOUT })
    const { rtnCode, data } = isRecord(body) ? body : {}
    if (status !== 200 || isLoginExpired(rtnCode) || !isHostList(data)) return []
    storeData(ASYNC_STORAGE_KEY.DOMAIN, host)
    storeData(ASYNC_STORAGE_KEY.DEFAULT_DOMAIN, JSON.stringify(data))
    return data
  } catch (error) {
    logToFile(`Failed to connect server: ${url} - ${error}`)
    return []
  }
}

async function isAlive(domain: string) {
  const url = `${baseOf(domain)}/app/app-api/`
  const abort = new AbortController()
  const timer = setTimeout(() => abort.abort(), TIMEOUT)
  try {
    const { status } = await fetch(url, { signal: abort.signal })
    if (status === 200) return true
    console.warn(`Error checking domain: ${url} ${status}`)
  } catch (error) {
    console.warn(`Error checking domain: ${url} ${error}`)
  } finally {
    clearTimeout(timer)
  }
  return false
}

/**
 * The first domain that answers, or "" when none does. A host may go on giving a list that is out of date: when all in it
 * are dead, the next host is asked.
 */
async function findDomain() {
  const dead = new Set<string>()
  for (const host of await candidates())
    for (const domain of await domainsOf(host)) {
      if (dead.has(domain)) continue
      if (await isAlive(domain)) return domain
      dead.add(domain)
    }
  return ''
}

/** Finds the back end and tells everyone who talks to it; gives its base address, or "" when there is none to be had. */
export async function findBackEnd() {
  const domain = await findDomain()
  if (!domain) return ''
  const base = baseOf(domain)
  trackingClass.setDomain(base)
  errorLog.setDomain(base)
  domainStore.getState().setDomain(base)
  return base
}

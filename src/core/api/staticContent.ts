import { backEndUrl } from '@/core/http/base'
import { httpRequest } from '@/core/http/httpRequest'
import { appContentStore, takeStaticContent } from '@/core/state'
import { holder } from '@/core/state/holder'
import { isRecord } from '@/core/util/is'
import { metaDataApi } from './useMetaData'

type Part = 'banks' | 'locations' | 'areas' | 'content'
/** Of each part that is there or under way, whether it arrives. */
const progress = holder(() => ({}) as Partial<Record<Part, Promise<boolean>>>)

/** Runs a step unless its part has arrived or is under way; the step says whether it has arrived. */
function load(part: Part, step: (arrived: () => void) => Promise<void>) {
  const run = async () => {
    let isThere = false
    try {
      await step(() => {
        isThere = true
      })
    } finally {
      if (!isThere) progress.setState({ [part]: undefined })
    }
    return isThere
  }
  const underWay = progress.getState()[part] ?? run()
  progress.setState({ [part]: underWay })
  return underWay
}

async function askForContent(arrived: () => void) {
  const url = backEndUrl('/app/app-api/app/static-content')
  const { body } = await httpRequest({ method: 'GET', url }).catch(() => ({ body: undefined }))
  if (!isRecord(body) || body.status !== 200 || !isRecord(body.data)) return
  takeStaticContent(body.data)
  arrived()
}

/** Says whether the static content is there, after asking for it where it has failed before. */
export const loadContent = () => load('content', askForContent)

/** Fills the app's content with whatever hasn't arrived yet. Failures are silent: it is called again. */
export function getStaticContent() {
  const { getBankMetaData, getBankLocationMetaData, getPhoneAreaCode } = metaDataApi
  const { setBankMetaData, setBankLocationMetaData, setPhoneAreaCode } = appContentStore.getState()
  const keep =
    <T>(set: (value: T) => void, arrived: () => void) =>
    (value: T) => {
      set(value)
      arrived()
    }
  load('banks', arrived => getBankMetaData({ successAction: keep(setBankMetaData, arrived) }))
  load('locations', arrived => getBankLocationMetaData({ successAction: keep(setBankLocationMetaData, arrived) }))
  load('areas', arrived => getPhoneAreaCode({ successAction: keep(setPhoneAreaCode, arrived) }))
  loadContent()
}

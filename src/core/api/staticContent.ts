import { backEndUrl } from '@/core/http/base'
import { httpRequest } from '@/core/http/httpRequest'
import { untilAnswered } from '@/core/http/untilAnswered'
import { appContentStore, takeStaticContent } from '@/core/state'
import { holder } from '@/core/state/holder'
import { isRecord } from '@/core/util/is'
import { metaDataApi } from './useMetaData'

type Part = 'banks' | 'locations' | 'areas' | 'content'
/** Of each part that is there or under way, whether it arrives. */
const progress = holder(() => ({}) as Partial<Record<Part, Promise<boolean>>>)

/** Asks for a part unless it has arrived or is under way; says whether it is there then. */
function load(part: Part) {
  const run = async () => {
    let isThere = false
    try {
      await steps[part](() => {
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

const { getBankMetaData, getBankLocationMetaData, getPhoneAreaCode } = metaDataApi
const { setBankMetaData, setBankLocationMetaData, setPhoneAreaCode } = appContentStore.getState()
const keep =
  <T>(set: (value: T) => void, arrived: () => void) =>
  (value: T) => {
    set(value)
    arrived()
  }
/** Each calls `arrived` when its part is there. */
const steps: Record<Part, (arrived: () => void) => Promise<void>> = {
  banks: arrived => getBankMetaData({ successAction: keep(setBankMetaData, arrived) }),
  locations: arrived => getBankLocationMetaData({ successAction: keep(setBankLocationMetaData, arrived) }),
  areas: arrived => getPhoneAreaCode({ successAction: keep(setPhoneAreaCode, arrived) }),
  content: askForContent,
}

/** Says whether the static content is there, after asking for it where it has failed before. */
export const loadContent = () => load('content')

/** Fills the app's content with whatever hasn't arrived yet. Failures are silent: it is called again. */
export function getStaticContent() {
  for (const part of ['banks', 'locations', 'areas', 'content'] as const) load(part)
}

/** For a form that has nothing to choose from without it: asks for a part until it is there. Gives what ends this. */
export const untilLoaded = (part: Part) => untilAnswered(async () => ({ kind: (await load(part)) ? 'done' : 'lost' }))

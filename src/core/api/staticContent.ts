import { backEndUrl } from '@/core/http/base'
import { httpRequest } from '@/core/http/httpRequest'
import { untilAnswered } from '@/core/http/untilAnswered'
import { appContentStore, takeStaticContent } from '@/core/state'
import { holder } from '@/core/state/holder'
import { isRecord } from '@/core/util/is'
import { metaDataApi } from './useMetaData'

type Part = 'banks' | 'locations' | 'areas' | 'content'
type Answer = { kind: 'done' | 'refused' | 'lost' }
/** What becomes of each part that is there or under way. */
const progress = holder(() => ({}) as Partial<Record<Part, Promise<Answer>>>)

/** Asks for a part unless it has arrived or is under way. */
function load(part: Part) {
  const run = async () => {
    let answer: Answer = { kind: 'lost' }
    try {
      answer = await steps[part]()
    } finally {
      if (answer.kind !== 'done') progress.setState({ [part]: undefined })
    }
    return answer
  }
  const underWay = progress.getState()[part] ?? run()
  progress.setState({ [part]: underWay })
  return underWay
}

async function askForContent(): Promise<Answer> {
  const url = backEndUrl('/app/app-api/app/static-content')
  const reply = await httpRequest({ method: 'GET', url }).catch(() => undefined)
  if (!reply) return { kind: 'lost' }
  const { body } = reply
  if (!isRecord(body) || body.status !== 200 || !isRecord(body.data)) return { kind: 'refused' }
  takeStaticContent(body.data)
  return { kind: 'done' }
}

const { getBankMetaData, getBankLocationMetaData, getPhoneAreaCode } = metaDataApi
const { setBankMetaData, setBankLocationMetaData, setPhoneAreaCode } = appContentStore.getState()
const listStep =
  <T>(read: (record: { successAction: (list: T) => void }) => Promise<void>, set: (list: T) => void) =>
  async () => {
    let answer: Answer = { kind: 'lost' }
    const successAction = (list: T) => {
      set(list)
      answer = { kind: 'done' }
    }
    await read({ successAction })
    return answer
  }
const steps: Record<Part, () => Promise<Answer>> = {
  banks: listStep(getBankMetaData, setBankMetaData),
  locations: listStep(getBankLocationMetaData, setBankLocationMetaData),
  areas: listStep(getPhoneAreaCode, setPhoneAreaCode),
  content: askForContent,
}

/** Says whether the static content is there, after asking for it where it has failed before. */
export const loadContent = async () => (await load('content')).kind === 'done'

/** Fills the app's content with whatever hasn't arrived yet. Failures are silent: it is called again. */
export function getStaticContent() {
  for (const part of ['banks', 'locations', 'areas', 'content'] as const) load(part)
}

/** Asks for a part until it is there, as for a form that has nothing to choose from without it. Gives what ends this. */
export const untilLoaded = (part: Part) => untilAnswered(() => load(part))

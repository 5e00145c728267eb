import { whenIdle } from '@/core/util/idle'
import { inOrder } from '@/core/util/inOrder'
import { maskBody } from '@/core/util/mask'
import { deviceId } from '@/platform/device'
import { appendTextFile } from '@/platform/formFiles'
import { appendLine, readLog, replaceLog } from '@/platform/logFiles'
import { upload } from './upload'

type ErrorRecord = {
  /** "crm": a back-end call; "trade": the trading gateway; "engagelab": the push service. */
  type: 'crm' | 'network' | 'trade' | 'engagelab'
  endpoint?: string
  httpStatus?: number
  apiErrorCode?: string | number
  systemReturnMsg?: string
  addition?: unknown
}

/** A long log leaves in parts: a slow line couldn't carry the whole in time, and would never be free again. */
const PART = 100_000
const firstPart = (text: string) => text.slice(0, text.indexOf('\n', PART) + 1) || text

/** The log without the lines in front that have been sent; those that came meanwhile stay. */
function withoutSent(text: string, sent: string) {
  const delivered = new Set(sent.split('\n'))
  const lines = text.split('\n')
  const firstNew = lines.findIndex(line => !delivered.has(line))
  return firstNew < 0 ? '' : lines.slice(firstNew).join('\n')
}

/** Failures that the broker wants to see from the field: kept in a file and uploaded every 10 seconds. */
export class ErrorLog {
  domain = ''
  crmID = ''
  tradeAc = ''
  private intervalId?: ReturnType<typeof setInterval>

  constructor() {
    this.startLogging()
  }

  setDomain(domain: string) {
    this.domain = domain
  }
  setCrmID(crmID: string) {
    this.crmID = crmID
  }
  setTradeAc(tradeAc: string) {
    this.tradeAc = tradeAc
  }

  fileName = async () => `${await deviceId()}_log.txt`

  /** Never fails: a record that can't be written is lost, and nobody could do anything about it. */
  async addErrorLog(record?: ErrorRecord) {
    if (!record) return
    const added = { crmId: this.crmID, tradeAc: this.tradeAc, dateTime: new Date().toISOString() }
    await inOrder('error log', async () => {
      const line = { ...(maskBody(record) as ErrorRecord), ...added, deviceId: await deviceId() }
      await appendLine(await this.fileName(), JSON.stringify(line))
    }).catch(() => {})
  }

  startLogging() {
    this.stopTracking()
    this.intervalId = setInterval(() => this.sendLogFile(), 10_000)
  }

  async sendLogFile() {
    const { domain } = this
    if (!domain) return
    await whenIdle()
    try {
      const name = await this.fileName()
      const sent = await inOrder('error log', async () => firstPart(await readLog(name)))
      if (!sent) return
      const body = new FormData()
      appendTextFile(body, 'logs', sent, name)
      if (!(await upload(`${domain}/app/app-api/app/error-log`, { body }))) return
      await inOrder('error log', async () => replaceLog(name, withoutSent(await readLog(name), sent)))
    } catch (error) {
      console.warn(`error log: not sent: ${error}`)
    }
  }

  stopTracking() {
    clearInterval(this.intervalId)
  }
}

export const errorLog = new ErrorLog()

import { whenIdle } from '@/core/util/idle'
import { inOrder } from '@/core/util/inOrder'
import { deviceId } from '@/platform/device'
import { appendLine, cutLog, readLog } from '@/platform/logFiles'

export type ErrorRecord = {
  /** "crm": a back-end call; "trade": the trading gateway; "engagelab": the push service. */
  type: 'crm' | 'network' | 'trade' | 'engagelab'
  endpoint?: string
  httpStatus?: number
  apiErrorCode?: string | number
  systemReturnMsg?: string
  addition?: unknown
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

  /** The file that is also mailed to the support. */
  fileName = async () => `${await deviceId()}_log.txt`

  async addErrorLog(record?: ErrorRecord) {
    if (!record) return
    const added = { crmId: this.crmID, tradeAc: this.tradeAc, dateTime: new Date().toISOString() }
    await inOrder('error log', async () => {
      const line = JSON.stringify({ ...record, ...added, deviceId: await deviceId() })
      await appendLine(await this.fileName(), line)
    }).catch(() => {}) // the record is lost, and nobody could do anything about it
  }

  startLogging() {
    this.stopTracking()
    this.intervalId = setInterval(() => this.sendLogFile(), 10_000)
  }

  async sendLogFile() {
    const { domain } = this
    if (!domain) return
    await whenIdle()
    const name = await this.fileName()
    const text = await inOrder('error log', () => readLog(name)).catch(() => '')
    if (!text) return
    const body = new FormData()
    body.append('logs', new Blob([text], { type: 'text/plain' }), name)
    try {
      await fetch(`${domain}/app/app-api/app/error-log`, { method: 'POST', body })
    } catch (error) {
      console.warn(`error log: not sent: ${error}`)
      return
    }
    await inOrder('error log', () => cutLog(name, text.length)).catch(() => {})
  }

  stopTracking() {
    clearInterval(this.intervalId)
  }
}

export const errorLog = new ErrorLog()

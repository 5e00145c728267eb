import dayjs from 'dayjs'
import { upload } from '@/core/http/upload'
import { whenIdle } from '@/core/util/idle'
import { device, deviceId } from '@/platform/device'
import { API_RESPONSE_STATUS_CODE_SUCCESS } from './http/statusCodes'
import { accountStageStore } from './state'

type TrackRecord = {
  /** Lower case, such as "page_home". */
  screenName: string
  /** Without it, who is logged in, else the device. */
  sessionId?: string
  customField1?: string
  customField2?: string
  customField3?: string
  customField4?: string
}

const BATCH = 50

/** What users look at and press, collected in memory and uploaded in batches every 10 seconds. */
export class TrackingClass {
  trackingPool: (TrackRecord & { platform: string })[] = []
  domain = ''
  crmID = ''
  pageDuration = { previousScreen: '', previousScreenTime: '', currentScreen: '', currentScreenTime: '' }
  private deviceId = ''
  private intervalId?: ReturnType<typeof setInterval>

  constructor() {
    deviceId().then(
      id => {
        this.deviceId = id
      },
      () => {},
    )
    this.startTracking()
  }

  setDomain(domain: string) {
    this.domain = domain
  }
  setCrmID(crmID: string) {
    this.crmID = crmID
  }

  /** The screen that has the focus now; the one before gets a record of its time. */
  setCurrentScreenName(name: string) {
    const now = dayjs().format() // local time with its offset, to the second
    const { currentScreen, currentScreenTime } = this.pageDuration
    this.pageDuration = {
      previousScreen: currentScreen,
      previousScreenTime: currentScreenTime,
      currentScreen: name,
      currentScreenTime: now,
    }
    if (!currentScreenTime) return
    this.addTrackData({
      screenName: `${currentScreen}_duration`.toLowerCase(),
      sessionId: this.crmID || this.deviceId,
      customField1: currentScreenTime,
      customField2: now,
      customField3: String(dayjs(now).diff(currentScreenTime, 'second')),
    })
  }

  /** A record that waits already, with the same name and first field, isn't added again. */
  addTrackData(record?: TrackRecord) {
    if (!record) return
    const { screenName, customField1 } = record
    if (this.trackingPool.some(r => r.screenName === screenName && r.customField1 === customField1)) return
    const userId = accountStageStore.getState().authenticatedUser?.id // `crmID` outlives the log-in
    this.trackingPool.push({ sessionId: String(userId ?? this.deviceId), ...record, platform: device.system })
  }

  startTracking() {
    this.stopTracking()
    this.intervalId = setInterval(() => this.sendTrackingData(), 10_000)
  }

  async sendTrackingData() {
    const { domain } = this
    if (!domain || !this.trackingPool.length) return
    await whenIdle()
    const sent = this.trackingPool.slice(0, BATCH)
    try {
      const reply = await upload(`${domain}/app/app-api/t/l`, {
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify(sent),
      })
      if (!reply || !API_RESPONSE_STATUS_CODE_SUCCESS.includes(reply.status)) return
      this.trackingPool = this.trackingPool.filter(record => !sent.includes(record))
    } catch {} // they stay for the next time
  }

  stopTracking() {
    clearInterval(this.intervalId)
  }
}

export const trackingClass = new TrackingClass()

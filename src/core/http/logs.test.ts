/*
 * Checks the two background reporters, the error log kept in a file and the usage entries kept in
 * a pool, against a stubbed back end. Records are added, uploads are triggered by hand, and the
 * requests that arrived are compared with what should have left. The stub gives its replies in the
 * order listed, so each list tells the story of one test. The error log instance is shared by the
 * tests, while each usage test makes its own tracker.
 */
import { TrackingClass } from '@/core/tracking'
import { backEnd } from '@/testing'
import { ErrorLog } from './errorLog'

const UPLOAD = 'POST /app/app-api/app/error-log'
const USAGE = 'POST /app/app-api/t/l'

const log = new ErrorLog()
// The constructor has started a 10-second timer, which would upload between the steps of a test.
log.stopTracking()
beforeEach(() => log.setDomain(''))

/** The lines of each upload, read from the file part that was sent. */
const uploads = () =>
  Promise.all(
    (backEnd.received(UPLOAD) as FormData[]).map(async form => {
      const file = form.get('logs') as File
      expect([file.name, file.type]).toEqual([`${localStorage.getItem('DEVICE_ID')}_log.txt`, 'text/plain'])
      const lines = (await file.text()).trimEnd().split('\n')
      return lines.map(line => JSON.parse(line) as Record<string, unknown>)
    }),
  )

test('records wait for a back end, and leave without secrets', async () => {
  backEnd.on(UPLOAD, { status: 500 })
  log.setCrmID('7')
  // The `dateTime` here must lose: the log spreads its own fields after the record's, so a caller
  // can't set the time.
  const given = { type: 'crm', endpoint: 'https://b.test/x?accessToken=abc', dateTime: 'never' } as const
  await log.addErrorLog(given)
  await log.sendLogFile()
  expect(backEnd.calls()).toEqual([])
  log.setDomain('https://broker.test')
  await log.sendLogFile()
  // The first upload has emptied the file, so this call finds no text and sends nothing.
  await log.sendLogFile() // an error status counts as delivered
  expect(await uploads()).toEqual([
    [expect.objectContaining({ type: 'crm', endpoint: 'https://b.test/x?accessToken=***', crmId: '7' })],
  ])
  expect((await uploads())[0]?.[0]?.dateTime).toMatch(/^\d{4}-.*\.\d{3}Z$/)
})

test('what is added during an upload goes with the next one, and a lost upload is repeated', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  log.setDomain('https://broker.test')
  backEnd.on(
    UPLOAD,
    'no answer',
    async () => {
      // These lines reach the file while [1] is on its way. Afterwards only the leading lines that
      // were sent are cut off, so 2 and 3 stay for the third call, and the fourth finds an empty
      // log.
      await log.addErrorLog({ type: 'crm', apiErrorCode: 2 })
      await log.addErrorLog({ type: 'crm', apiErrorCode: 3 })
      return {}
    },
    {},
  )
  await log.addErrorLog({ type: 'crm', apiErrorCode: 1 })
  for (let i = 0; i < 4; i++) await log.sendLogFile()
  expect((await uploads()).map(lines => lines.map(line => line.apiErrorCode))).toEqual([[1], [1], [2, 3]])
})

test('a long log leaves in parts that a slow line can carry', async () => {
  log.setDomain('https://broker.test')
  backEnd.on(UPLOAD, {})
  // 150 lines of over 1000 characters pass the 100,000 limit once. The first part ends at the
  // first line break from there on, the second takes the whole rest, and the third call has
  // nothing to send.
  const codes = Array.from({ length: 150 }, (_, i) => i)
  for (const apiErrorCode of codes)
    await log.addErrorLog({ type: 'crm', apiErrorCode, systemReturnMsg: 'x'.repeat(1000) })
  for (let i = 0; i < 3; i++) await log.sendLogFile()
  const parts = await uploads()
  expect(parts.length).toBe(2)
  expect(parts.flat().map(line => line.apiErrorCode)).toEqual(codes)
})

test('the time on each screen is told when the next one opens', async () => {
  jest.useFakeTimers({ now: new Date('2026-03-01T10:00:00Z') })
  const tracker = new TrackingClass()
  await jest.advanceTimersByTimeAsync(0)
  for (const name of ['Home', 'TRADE', 'Home']) {
    tracker.setCurrentScreenName(name)
    // Moves the clock without firing timers. Each screen lasts 2.5 seconds, but the clock's whole
    // seconds go 0, 2, 5, hence the expected 2 and 3. The last screen is still open and has no
    // entry.
    jest.setSystemTime(Date.now() + 2500)
  }
  expect(tracker.trackingPool).toEqual([
    expect.objectContaining({ screenName: 'home_duration', customField3: '2', platform: 'web' }),
    expect.objectContaining({ screenName: 'trade_duration', customField3: '3' }),
  ])
  expect(tracker.trackingPool[0]?.customField1).toMatch(/^2026-03-0\dT\d\d:00:00[+-]\d\d:\d\d$/)
  expect(tracker.trackingPool[0]?.sessionId).toBe(localStorage.getItem('DEVICE_ID'))
  tracker.stopTracking()
  jest.useRealTimers()
})

test('usage leaves in batches of 50, in order, and stays until it is taken', async () => {
  const tracker = new TrackingClass()
  tracker.stopTracking()
  const add = (i: number) => tracker.addTrackData({ screenName: `page_${i}`, customField1: 'live' })
  for (let i = 0; i < 120; i++) add(i)
  add(0) // waits already
  await tracker.sendTrackingData()
  tracker.setDomain('https://broker.test')
  // Unlike in the error log, a 500 keeps the batch, so page_0 leads twice.
  backEnd.on(USAGE, { status: 500 }, () => {
    // Runs at each later upload, but page_120 joins the pool once: it is still waiting when the
    // next two uploads add it again. That makes the last batch 100 to 120, 21 entries.
    add(120)
    return { status: 204 }
  })
  for (let i = 0; i < 5; i++) await tracker.sendTrackingData()
  const sent = backEnd.received(USAGE) as { screenName: string }[][]
  expect(sent.map(batch => [batch.length, batch[0]?.screenName])).toEqual([
    [50, 'page_0'],
    [50, 'page_0'],
    [50, 'page_50'],
    [21, 'page_100'], // with the one that came during the uploads
  ])
  expect(tracker.trackingPool).toEqual([])
})

test('uploads neither pile up nor hang', async () => {
  jest.useFakeTimers()
  jest.spyOn(console, 'warn').mockImplementation()
  log.setDomain('https://broker.test')
  const tracker = new TrackingClass()
  tracker.stopTracking()
  tracker.setDomain('https://broker.test')
  tracker.addTrackData({ screenName: 'page', customField1: 'live' })
  backEnd.on(UPLOAD, 'never', {})
  backEnd.on(USAGE, { status: 204 })
  await log.addErrorLog({ type: 'crm' })
  // The first log upload never gets an answer, so waiting for it alone would hang the test; the
  // race moves on after 5 simulated seconds.
  const sendAll = () =>
    Promise.race([Promise.all([log.sendLogFile(), tracker.sendTrackingData()]), jest.advanceTimersByTimeAsync(5000)])
  await sendAll()
  await sendAll()
  // One call in all after two rounds: while the log upload hangs, neither a second one nor the
  // usage batch goes out.
  expect(backEnd.calls()).toHaveLength(1)
  await jest.advanceTimersByTimeAsync(15_000)
  await sendAll()
  await sendAll()
  expect(backEnd.received(UPLOAD)).toHaveLength(2)
  expect(backEnd.received(USAGE)).toHaveLength(1)
  jest.useRealTimers()
})

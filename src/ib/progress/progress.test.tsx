/*
 * Runs the search form and both result screens against a simulated back end, and checks what they
 * request and which cards they show. The clients' result merges two sources, registrations and
 * live openings, which page, fail and recover separately; the IBs' result asks the registrations
 * alone. A test queues the replies of a route first, then opens a screen, scrolls or pulls, and
 * compares the pages asked for with the names on the cards. Replies are used up in their order,
 * and the last one goes on answering.
 */
import dayjs from 'dayjs'
import { authStore, ibHomeStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { backEnd, fireEvent, openRoute, press, pull, renderScreen, screen, settle } from '@/testing'
import { held } from '@/testing/account'
import type { Received } from '@/testing/backEnd'
import { Card } from '@/ui'
import { ClientAcOpenProgress } from '../clientAcOpenProgress/ClientAcOpenProgress'
import { ClientAcOpenProgressResult } from '../clientAcOpenProgressResult/ClientAcOpenProgressResult'
import { IBAcOpenProgressResult } from '../ibAcOpenProgressResult/IBAcOpenProgressResult'

const REGISTRATIONS = 'POST /api/as/acc-reg/status'
const LIVE = 'POST /api/as/acc-open-live-reg/status'
const refusal = backEnd.refusal('AS-100')
const search = { companyId: 10, aeCode: 7, name: 'Ann', email: '', phone: '', fromDate: 'from', toDate: 'to' }

const pageIn = (body: unknown) => (body as { ddPageIdx: number }).ddPageIdx
/**
 * The total counts pages, not rows: `page(2, row)` is one row now and another page to come.
 */
const page = (ddPageTotal: number, ...resultSet: object[]) => ({ body: { ddPageTotal, resultSet } })
/** One row a page. */
const pages = (name: string, total: number) => (call: Received) =>
  total ? page(total, { nameEng: name + pageIn(call.body) }) : page(0)
/**
 * The pages in the order of asking. Once a page after the first has come, the one before it is
 * asked for again, so 1, 2, 1, 3, 2 is one pass through three pages.
 */
const asked = (call: string) => backEnd.received(call).map(pageIn)
/**
 * Reads the cards from top to bottom, so the text also proves their order and that no row is
 * doubled.
 */
const names = () =>
  screen
    .UNSAFE_queryAllByType(Card)
    .map(({ props }) => props.facts.find(([label]: string[]) => label?.endsWith(' name'))[1])
    .join(' ')

async function openClients() {
  renderScreen('CLIENT_AC_OPEN_PROGRESS_RESULT', ClientAcOpenProgressResult, { ...search, status: '' })
  await settle()
}
async function scrollOn(times = 1) {
  // The view ends at 1300 + 600 = 1900 of 2000, close enough to the end for the next page to be
  // asked for.
  const nativeEvent = { contentOffset: { y: 1300 }, contentSize: { height: 2000 }, layoutMeasurement: { height: 600 } }
  for (let i = 0; i < times; i++) {
    fireEvent.scroll(screen.getByTestId('applications'), { nativeEvent })
    // Lets the answers arrive before the next scroll, which would otherwise meet a page still
    // loading.
    await settle()
  }
}

test('the form searches eight days under the selected IB, with the statuses in the order of their choice', async () => {
  authStore.setState({ companyId: '10' })
  ibHomeStore.setState({ currentSelectedIb: { aeCode: '600100' } })
  renderScreen('CLIENT_AC_OPEN_PROGRESS', ClientAcOpenProgress, undefined, ['CLIENT_AC_OPEN_PROGRESS_RESULT'])
  // The first text is kept without its space, as 5512; neither of the later two changes that.
  for (const typed of ['55 12', '5512a', '5 5 1'])
    fireEvent.changeText(screen.getByLabelText('Customer phone number'), typed)
  // The second press on Approved takes it out again. The other two stay in the order pressed,
  // which gives "6;1".
  for (const chip of ['Approved', 'Pending for Documents', 'Submitted', 'Approved']) await press(chip)
  await press('Search')
  expect(openRoute()?.params).toEqual({
    ...{ companyId: 10, aeCode: 600100, name: '', email: '', phone: '5512', status: '6;1' },
    fromDate: dayjs().subtract(7, 'day').startOf('day').toISOString(),
    toDate: dayjs().endOf('day').toISOString(),
  })
})

test("the IBs' search leaves empty fields out, and asks again for a page that failed", async () => {
  // The row has a country code but no number, and the gap must not show up as "undefined".
  backEnd.on(REGISTRATIONS, page(2, { nameEng: 'a1', statusId: 5, countryMobileNo: '1' }), refusal, pages('a', 2))
  renderScreen('IB_AC_OPEN_PROGRESS_RESULT', IBAcOpenProgressResult, search)
  await settle()
  expect(screen.queryByText(/missing|undefined/)).toBeNull()
  await scrollOn(3)
  expect(backEnd.received(REGISTRATIONS)[0]).toEqual({
    ...{ accRegType: 'IB', companyId: 10, aeCode: 7, name: 'Ann', fromDate: 'from', toDate: 'to' },
    ...{ ddPageIdx: 1, ddPageRecSize: 10, sort: 'aeCode', sortId: 'aeCode', sortOrder: 'DESC' },
  })
  // The first scroll asks for page 2 and is refused, the second asks for 2 again, and the third
  // finds nothing left to load.
  expect([asked(REGISTRATIONS), asked(LIVE), names()]).toEqual([[1, 2, 2, 1], [], 'a1 a2'])
})

test('with no page in one source and three in the other, all three are reached', async () => {
  backEnd.on(REGISTRATIONS, pages('a', 0))
  backEnd.on(LIVE, pages('b', 3))
  await openClients()
  await scrollOn(4)
  // The empty source is asked just once, and its total of 0 doesn't stop the other one from going
  // on to page 3.
  expect([asked(REGISTRATIONS), asked(LIVE), names()]).toEqual([[1], [1, 2, 1, 3, 2], 'b1 b2 b3'])
})

test('a source whose page failed skips none', async () => {
  backEnd.on(REGISTRATIONS, refusal, pages('a', 2))
  backEnd.on(LIVE, pages('b', 2), 'no answer', pages('b', 2))
  await openClients()
  await scrollOn(3)
  // Each source resumes at the page it lacks: the registrations ask for 1 twice before 2, the live
  // openings for 2 twice.
  expect([asked(REGISTRATIONS), asked(LIVE), names()]).toEqual([[1, 1, 2, 1], [1, 2, 2, 1], 'a1 a2 b1 b2'])
})

test('rows sort by their moments, whatever form these have', async () => {
  backEnd.on(
    REGISTRATIONS,
    page(1, { nameEng: 'none' }, { nameEng: '9', crtTime: [2026, 12, 9] }, { nameEng: '12', crtTime: [2026, 12, 12] }),
  )
  // `Date.UTC` counts months from 0, so 11 is December here, while the arrays above write it as
  // 12. The newest comes first across both sources, and a row without a moment goes last.
  backEnd.on(
    LIVE,
    page(1, { nameEng: '10', crtTime: '2026-12-10T00:00:00Z' }, { nameEng: '11', crtTime: Date.UTC(2026, 11, 11) }),
  )
  await openClients()
  expect(names()).toBe('12 11 10 9 none')
})

test('a refresh makes a running page void', async () => {
  // Held back until after the pull, this page 2 belongs to the list that the refresh has replaced,
  // so "late" must not appear.
  const late = held(page(2, { nameEng: 'late' }))
  backEnd.on(REGISTRATIONS, pages('a', 0))
  backEnd.on(LIVE, pages('old', 2), late.answer, pages('new', 2))
  await openClients()
  await scrollOn()
  await pull()
  late.release()
  await settle()
  await scrollOn()
  expect(names()).toBe('new1 new2')
})

test('two refused pages are told once, and can be asked for again', async () => {
  // Holding both answers keeps the retry running, so that the screen can be checked before they
  // arrive.
  const late = [held(page(1, { nameEng: 'a1' })), held(page(1, { nameEng: 'b1' }))] as const
  backEnd.on(REGISTRATIONS, refusal, late[0].answer)
  backEnd.on(LIVE, refusal, late[1].answer)
  await openClients()
  expect(toastStore.getState()).toEqual({ id: 1, text: expect.stringMatching(/System Error/) })
  expect(screen.queryByText(/No record found/)).toBeNull()
  fireEvent.press(screen.getByText('Retry'))
  await settle()
  // While the retry runs nothing is known yet, so the list must not claim to be empty.
  expect(screen.queryByText(/No record found/)).toBeNull()
  for (const { release } of late) release()
  await settle()
  expect([names(), screen.queryByText('Retry')]).toEqual(['a1 b1', null])
})

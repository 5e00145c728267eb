/*
 * Runs the campaign check as a hook against a faked back end and reads the outcome from the store
 * flag that shows the pop-up. The hook tests set replies and stores first, mount through start and
 * make later changes through change, so the requests have settled before anything is expected. The
 * last test needs none of that, as the picture's size is a pure calculation.
 */
import { renderHook } from '@testing-library/react-native'
import { accountStageStore, appContentStore, authStore } from '@/core/state'
import { act, backEnd, settle } from '@/testing'
import { held } from '@/testing/account'
import { dismissForGood, useCampaignCheck } from './campaign'
import { pictureBox } from './pictureBox'

const POPUP = 'GET /app/app-api/content/popup'
const REGION = 'GET /api/ss/account-region/ip-address'
const campaign = { id: 12, updatedAt: 'Monday', image: '/a.png' }
const isShown = () => appContentStore.getState().showCampaignPopup
async function start() {
  renderHook(useCampaignCheck)
  await settle()
}
async function change(step: () => void) {
  act(step)
  await settle()
}
beforeEach(() => {
  backEnd.on(REGION, backEnd.data('TH'))
  backEnd.on(POPUP, backEnd.data(campaign))
})

// The stored key is 12_Monday. The changed campaign gives 12_Tuesday and the other 13_Monday, so
// both count as new. A record without an image and a null reply end the check before the key is
// compared.
test.each([
  { sent: campaign, opens: false },
  { sent: { ...campaign, updatedAt: 'Tuesday' }, opens: true },
  { sent: { ...campaign, id: 13 }, opens: true },
  { sent: { id: 13 }, opens: false },
  { sent: null, opens: false },
])('after one campaign was dismissed for good, $sent opens: $opens', async ({ sent, opens }) => {
  await dismissForGood(campaign)
  backEnd.on(POPUP, backEnd.data(sent))
  await start()
  expect(isShown()).toBe(opens)
})

// The client's own region goes before the look-up by address. A null region still counts as an
// answer, since only undefined ends the check, while a refusal brings no data and so no request
// for a campaign.
test.each([
  { regions: [{ region: 'HK' }], lookUp: backEnd.data('TH'), asked: ['HK'] },
  { regions: [], lookUp: backEnd.data('TH'), asked: ['TH'] },
  { regions: [], lookUp: backEnd.data(null), asked: [''] },
  { regions: [], lookUp: backEnd.refusal('SS-001'), asked: [] },
])('a client of $regions is asked for with $asked', async ({ regions, lookUp, asked }) => {
  backEnd.on(REGION, lookUp)
  authStore.setState({ accessToken: 'token' })
  await start()
  expect(backEnd.calls()).toEqual([]) // not before the client's record is there
  await change(() => accountStageStore.setState({ clientInfo: { id: 7, regions } as never }))
  // toMatchObject compares the length of arrays too, so the empty case proves that no request went
  // out.
  expect(backEnd.received(POPUP)).toMatchObject(asked.map(region => ({ region, loginStatus: 'AFTER_LOGIN' })))
})

test("a guest's campaign that comes after the log-in stays shut", async () => {
  // Held back until after the log-in. By then the guest's effect has been cleaned up and its
  // isLatest gives false, so the late answer opens nothing.
  const late = held(backEnd.data(campaign))
  backEnd.on(POPUP, late.answer)
  await start()
  expect(backEnd.received(POPUP)).toMatchObject([{ region: 'TH', loginStatus: 'BEFORE_LOGIN' }])
  await change(() => authStore.setState({ accessToken: 'token' }))
  await change(late.release)
  expect(isShown()).toBe(false)
})

test('a campaign that was closed stays shut when the access token is renewed', async () => {
  authStore.setState({ accessToken: 'token' })
  accountStageStore.setState({ clientInfo: { id: 7, regions: [{ region: 'HK' }] } as never })
  await start()
  expect(isShown()).toBe(true)
  // Closed for now only: nothing is stored, so a second check would open it again. None runs,
  // because the effect depends on whether there is a token, not on which.
  appContentStore.setState({ showCampaignPopup: false })
  await change(() => authStore.setState({ accessToken: 'renewed' }))
  expect(isShown()).toBe(false)
})

// The room is 360 by 560. A ratio of 2 gives a height of 360 / 2 = 180, which fits; a ratio of
// 0.25 would need 1440, so the height rules and the width is 560 * 0.25 = 140.
test.each([
  [undefined, 360, 560],
  [{ width: 1000, height: 500 }, 360, 180],
  [{ width: 1000, height: 4000 }, 140, 560],
])('in a window of 400 by 800 a picture of %j gets %d by %d', (picture, width, height) => {
  expect(pictureBox({ width: 400, height: 800 }, picture)).toEqual({ width, height })
})

/*
 * Checks what the calls for trading accounts send and how they fail. The tests set the stores that
 * `tradingAcApi` reads where a case needs it, make a call, and compare what the scripted back end
 * received, what `failAction` got or what the toast says.
 */
import { accountStageStore, authStore, emptyAccountStage } from '@/core/state'
import { toastStore } from '@/core/toast'
import { backEnd } from '@/testing'
import { tradingAcApi } from './useTradingAc'

const application = {
  clientUserId: '7',
  personalInfo: { email: 'ann@korvel.test', initial: '', nameEng: '-', nameChi: '-', nationality: '', id: '' },
  ...{ aeCode: '9001', accGroup: 'STD', accCommission: '0', autoApprove: true },
}
test.each([
  { given: {}, region: null },
  { given: { region: undefined }, region: null },
  { given: { region: 'ASIA' }, region: 'ASIA' },
])('an application with $given is for the region $region', async ({ given, region }) => {
  await tradingAcApi.createAcApplication({ requestBody: { ...application, ...given } })
  // A missing and an undefined region both arrive as null, so the field is sent either way.
  // `appDate` isn't in the request body above; the call fills it in.
  expect(backEnd.received('POST /api/as/acc-open')).toMatchObject([{ region, appDate: expect.stringMatching(/Z$/) }])
})

test('positions are asked for on the selected account’s platform unless the caller names another', async () => {
  authStore.setState({ companyId: '10' })
  const ask = (requestParam: object) =>
    tradingAcApi.getOpenPosition({ requestParam: { clientCode: '1', ...requestParam } })
  // With no account selected the platform falls back to 0; in the next call the caller's 51 wins
  // over that default.
  await ask({})
  await ask({ platformId: 51 })
  const queries = backEnd.received('GET /api/rs/trading-platform/v1/open-position')
  expect(queries).toMatchObject([{ platformId: '0', companyId: '10' }, { platformId: '51' }])
})

test('without an application nothing is changed or submitted', async () => {
  const failAction = jest.fn()
  await tradingAcApi.submitAccountApplication({ failAction })
  await tradingAcApi.updateAccountApplication({ data: {}, failAction })
  // Both fail while the request is still being described, because the stage holds no application
  // id, so no call is recorded.
  expect(failAction).toHaveBeenCalledTimes(2)
  expect(backEnd.calls()).toEqual([])

  const accountStage = { ...emptyAccountStage, accountOpeningApplicationId: 7 }
  accountStageStore.setState({ accountStage })
  await tradingAcApi.submitAccountApplication({})
  expect(backEnd.received('POST /api/as/acc-open/submit')).toEqual([{ id: 7 }])
})

test('the figures leave the message to their caller', async () => {
  backEnd.on('GET /api/cs/trading-account/figures', backEnd.refusal('CS-005'))
  const failAction = jest.fn()
  await tradingAcApi.getTradingAccountFigures({ requestParam: {}, failAction })
  // The text reaches the caller with its code, and the toast stays empty because this read is
  // silent.
  expect(failAction).toHaveBeenCalledWith('No relevant data found. (CS-005)')
  expect(toastStore.getState().text).toBe('')
})

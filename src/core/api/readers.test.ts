// React can't draw a record, and takes the whole app down over one. So none gets past an operation where a text or a
// figure belongs.
import { backEnd } from '@/testing'
import { accountRegisterApi } from './useAccountRegister'
import { aeApi } from './useAe'
import { clientApi } from './useClient'
import { commissionApi } from './useCommission'
import { contents } from './useContents'
import { copyTrade } from './useCopyTrade'
import { reportApi } from './useReport'
import { termConfigApi } from './useTermConfig'
import { tradingPlatformApi } from './useTradingPlatform'
import { userApi } from './useUser'

/**
 * Stands where a text or a figure belongs. Its key is the word that the test looks for in what was
 * read.
 */
const odd = { odd: true }
const content = '/app/app-api/content'
const social = '/copytrade/socialtrading/api'
/**
 * The title is spoilt and the summary sound, so the story has to survive the loss of one field.
 */
const story = (title: unknown) => ({ analysis: { content: { story: { title, summary: 'kept' } } } })

/**
 * Each `given` needs a sound 'kept' next to the spoilt field, in a place that the operation hands
 * on. `never` as the parameter lets operations with different parameters share the table.
 */
const cases: [path: string, operation: (record: never) => Promise<unknown>, given: unknown][] = [
  [`${content}/trading-central`, contents.getTradingCentral, { items: { article: story(odd) } }],
  [`${content}/contract-details`, contents.getContractDetailList, [{ name: 'kept', children: [{ title: odd }] }]],
  [
    `${content}/contract-detail`,
    contents.getContractDetail,
    { title: { field1: odd }, info: { field11: [odd, 'kept'] } },
  ],
  [`${content}/announcement/1`, contents.getAnnouncementById, { id: 1, title: odd, content: 'kept' }],
  [
    '/api/acs/user/company-list',
    userApi.getUserCompanyList,
    [
      { companyId: 1, companyName: odd },
      { companyId: 2, companyName: 'kept' },
    ],
  ],
  [
    '/api/cs/client/overview',
    clientApi.getClientOverview,
    { regions: [{ region: odd }, { region: 'kept', type: odd }] },
  ],
  [
    '/api/as/acc-reg/1',
    accountRegisterApi.getAccountRegister,
    { id: 1, commRemarks: odd, duplicateUserInfo: { duplicateUserEmail: odd }, region: 'kept' },
  ],
  ['/api/cs/ae/tree', aeApi.getAeTree, [{ aeCode: 'kept', children: [{ aeCode: '2', name: odd }] }]],
  ['/api/cs/ae/info', aeApi.getAeAccountInfo, { name: 'kept', email: odd }],
  ['/api/cs/term-config/ib-config', termConfigApi.getIbConfig, [{ key: 'kept', value: odd }]],
  ['/api/cs/comm/team-pf', commissionApi.getTeamPerformance, { resultSet: [{ aeCode: 'kept', volume: odd }] }],
  ['/api/cs/report/openPositions', reportApi.getOpenPositionsReport, { resultSet: [{ ticket: odd, symbol: 'kept' }] }],
  [
    '/api/rs/trading-platform/v2/transaction',
    tradingPlatformApi.exportTransaction,
    { resultSet: [{ ref: odd, cltName: 'kept' }] },
  ],
  [
    `${social}/subscriptions/1`,
    copyTrade.getSubscription,
    { id: 1, state: 'kept', refs: { provider: { name: odd } }, strategy: { riskRatio: odd } },
  ],
  [
    `${social}/providers`,
    copyTrade.getAdminProvider,
    { count: odd, items: [{ id: 1, nickname: 'kept', additional: { summary: odd } }] },
  ],
  [`${social}/followers/1/deals`, copyTrade.getDeals, { items: [{ symbol: 'kept', price: odd }] }],
]

test.each(cases)('%s hands on what is sound, and no record in its place', async (path, operation, given) => {
  // The copy-trading portal sends its record bare, and the readers in its wire module put it under
  // `data` themselves. The other paths get the back end's usual envelope.
  backEnd.on(`GET ${path}`, path.startsWith(social) ? { body: given } : backEnd.data(given))
  const successAction = jest.fn()
  // One argument serves all the operations, so a path in the table that contains an id has to
  // contain 1.
  await operation({ id: 1, subscriptionId: 1, requestBody: {}, successAction } as never)
  // All calls are taken together as text. A field that was read as undefined drops out of it,
  // which is what should become of a spoilt one.
  const read = JSON.stringify(successAction.mock.calls)
  // Also guards the next check: if the operation had failed, there would be no call, the text
  // would be "[]", and the absence of 'odd' would prove nothing.
  expect(read).toContain('kept')
  // Searches the whole text, names of fields included, so a new case must not use a word such as
  // "odds" in its sound part.
  expect(read).not.toContain('odd')
})

// What a broker may offer in an invitation: rebates and their caps, regions, languages, commissions.
import { backEnd, must } from '../router'
import { accountGroupsOf, brokerAskedFor, depthOf } from './brokers'

/** The caps of a top broker, in dollars a lot: from the first lot, and from 50 lots. */
const caps: [clientGroup: string, symbolGroup: string, productGroup: string, first: number, higher: number][] = [
  ['STD', 'FX', 'FX', 7, 9],
  ['STD', 'XAUUSD', 'BUL', 8, 10],
  ['STD', 'XAGUSD', 'BUL', 12, 15],
  ['STD', 'OIL', 'OIL', 6, 8],
  ['ECN', 'MAJORS', 'FX.ecn', 3, 4],
  ['ECN', 'XAUUSD', 'BUL', 4, 5],
  ['ECN', 'OIL', 'OIL', 3, 4],
  ['PRO', 'FX', 'FX', 5, 6],
  ['PRO', 'XAUUSD', 'BUL', 6, 7],
]

backEnd('GET /api/cs/comm/config', call => {
  const less = depthOf(brokerAskedFor(call)) / 2 // each level above keeps half a dollar
  return caps.flatMap(([clientGroup, symbolGroup, productGroup, first, higher]) => {
    const row = { clientGroup, symbolGroup, productGroup }
    return [
      { ...row, rebateType: 1, minLot: 0, rebateAmount: first - less },
      { ...row, rebateType: 1, minLot: 50, rebateAmount: higher - less },
      { ...row, rebateType: 0, minLot: 0, rebateAmount: 100 },
    ]
  })
})

backEnd('GET /api/cs/term-config/ib-config', call => {
  brokerAskedFor(call)
  const { region, accGroup = '' } = call.query
  must(region !== undefined && accGroup, 'terms are asked for with `region`, if only an empty one, and `accGroup`')
  const isStandard = accGroup.endsWith('STD')
  const hasCents = accountGroupsOf(call.query.aeCode ?? '').includes('CENT-STD')
  return Object.entries({
    IB_ACC_OPEN_REGION: 'South Africa;Hongkong;Thailand;Vietnam;Europe',
    IB_ACC_OPEN_LANG: 'en-US;zh-HK;zh-CN;th-TH;vi-VN;fr-AF',
    IB_ACC_OPEN_REBATE_PRODUCT: 'FX;GOLD;SILVER;OIL',
    COMM_FX: isStandard ? 'term:0,5,10,15;dependency:BUL' : 'term:0',
    COMM_BUL: isStandard ? 'term:0,10,20' : 'term:0',
    COMM_CFD: isStandard && !hasCents ? 'term:0,2,4' : 'term:0',
    COMM_OIL: isStandard ? 'term:0,5,10' : 'term:0',
  }).map(([key, value]) => ({ key, value }))
})

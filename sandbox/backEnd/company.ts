// The companies: who opens accounts for whom, under which terms, and the tokens that carry such terms.
import { randomBytes } from 'node:crypto'
import type { AccountTerms } from '../../src/core/api/types'
import { backEnd, must, Refusal } from '../router'
import { applications } from '../world/applications'
import { COMPANY, caller, type User } from '../world/world'
import { fieldsOf } from './fields'

const commissionSettings = ['FX', 'BUL', 'CCC', 'OIL'].map(product => ({ key: `COMMISSION_${product}`, value: '0' }))
const ownTerms: AccountTerms = { aeCode: '600100', accountGroup: 'STD', commissionSettings }

/** Terms by token. The first three are invitation codes to type in. */
const tokens = new Map<string, AccountTerms>([
  ['CLIENT600100', { ...ownTerms, accountGroup: 'ECN', loc: 'ASIA', lang: 'en-US', region: 'ASIA' }],
  [
    'BROKER600100',
    {
      ...ownTerms,
      accountRole: 'IB',
      ibCommissionSettings: [{ accountGroup: 'STD', product: 'FX', amount: 5, turnover: 1, rebateMethod: 'O' }],
    },
  ],
  ['OWNTERMS', ownTerms],
])
export const termsOf = (token: unknown) => tokens.get(String(token))

/** The fees of the link that a client came by. Links of brokers call the one for CFDs otherwise than the company. */
export function commissionOf(user: User) {
  const signUp = applications.find(a => a.user === user && a.appType === 'basic-acc-open')
  const given = termsOf(signUp?.record.inviteCode)?.commissionSettings
  const fee = (name: string) => given?.find(({ key }) => key === `COMMISSION_${name}`)?.value || 0
  return `FX:${fee('FX')};BUL:${fee('BUL')};CCC:${fee('CCC') || fee('CFD')};OIL:${fee('OIL')}`
}

backEnd('GET /api/acs/company/acc-open-settings', ({ query, headers }) => {
  const { lang, appId, identifier } = query
  must(/^(zh-HK|en-US|vi-VN|th-TH|zh-CN)$/.test(lang ?? ''), `"${lang}" is no language of the settings`)
  must(appId && /@/.test(identifier ?? ''), 'the settings are asked for with `appId` and `identifier`')
  // Who calls from China is a client of the other company.
  return { companyId: headers['x-forwarded-for'] ? COMPANY.KP : COMPANY.KPNX, token: 'OWNTERMS' }
})

backEnd('GET /api/acs/token', ({ query }) => {
  must(query.t && query.rs === '1', 'a token is unpacked with `t` and `rs=1`')
  const data = termsOf(query.t)
  if (!data) throw new Refusal('ACS-005')
  return { data }
})
backEnd('POST /api/acs/token/generate', call => {
  caller(call)
  const { payload } = fieldsOf(call)
  must(typeof payload === 'object' && payload, 'a token is made of its `payload`')
  const token = randomBytes(5).toString('hex').toUpperCase() // the field for a code types capitals
  tokens.set(token, payload as AccountTerms)
  return token
})

backEnd('GET /api/ss/company/details/:id', call => {
  const { companyId } = caller(call, 'SS')
  must(call.params.id === String(companyId), 'a user sees the details of the own company')
  return {
    id: companyId,
    companyName: companyId === COMPANY.KP ? 'Korvel Prime' : 'Korvel Nexus',
    tradingPlatform: [
      { id: 41, platformType: 1, platformCode: 'MT4' },
      { id: 51, platformType: 2, platformCode: 'MT5' },
    ],
  }
})
backEnd('GET /api/ss/account-region/ip-address', () => 'ASIA')

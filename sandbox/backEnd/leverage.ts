// Applications for another leverage: up to 1:200 they take effect at once, higher ones wait for a review.
import { backEnd, must, Refusal } from '../router'
import { type Account, caller } from '../world/world'
import { fieldsOf, text } from './fields'

const HIGHEST_WITHOUT_REVIEW = 200
/**
 * Membership goes by the account object itself. An account held here gets AS-303 for any further
 * application, even one for a low leverage.
 */
const underReview = new Set<Account>()

backEnd('POST /api/as/leverage', call => {
  const user = caller(call, 'AS')
  const fields = fieldsOf(call)
  must(fields.appId && Date.parse(text(fields.appDate)), 'an application names `appId` and its date')
  must(Array.isArray(fields.messageMappings), 'an application names its messages')
  must(fields.clientUserId === String(user.id), 'an application names its client, as a text')
  const account = user.accounts.find(({ accountCode }) => accountCode === fields.accountCode)
  must(account?.isLive && account.accountType !== 1, 'a leverage belongs to a live trading account of the caller')
  must(fields.platformId === account.platformId, 'an account is named with its platform')
  must(/^1:\d+$/.test(text(fields.currentLeverage)), '`currentLeverage` is such as "1:100"')
  // The pattern admits four multiples. "1:500" gives "500", while "1:300" finds no match, so the
  // empty fallback leaves `multiple` undefined and the next line refuses it.
  const [, multiple] = /^1:(100|200|500|1000)$/.exec(text(fields.leverage)) ?? []
  must(multiple, `"${fields.leverage}" is no leverage`)
  if (underReview.has(account)) throw new Refusal('AS-303')
  // The limit itself still passes: 1:200 changes the account at once, whereas 1:500 only marks it
  // and leaves its leverage as it was.
  if (Number(multiple) > HIGHEST_WITHOUT_REVIEW) underReview.add(account)
  else account.leverage = Number(multiple)
})

// The answer has no data, as `void` drops the user that `caller` returns.
backEnd('GET /api/as/leverage/account/status', call => void caller(call, 'AS'))

/*
 * Finds out whether a client's account can be closed: no application under review, no open
 * positions and no money left. The review is asked about once, positions and balances once per
 * live account, and the three results become the parameters of the closure screen.
 */
import type { TradingAccount } from '@/core/api/records'
import {
  AccountCloseApplicationEnum,
  accountCloseApplicationApi,
  type ClosureStage,
} from '@/core/api/useAccountCloseApplication'
import { tradingAcApi } from '@/core/api/useTradingAc'
import type { Chain } from '@/core/http/chain'
import type { RouteParams } from '@/core/routes'
import { isNumber } from '@/core/util/is'

const { PENDING, SUBMITTED, PENDING_DOC } = AccountCloseApplicationEnum
/**
 * `includes` doesn't convert, so a status must have the enum's own type by the time it gets here.
 */
const underReview: unknown[] = [PENDING, SUBMITTED, PENDING_DOC]
export const isUnderReview = ({ applicationId, statusId }: ClosureStage) =>
  isNumber(applicationId) && underReview.includes(statusId)

/** What stands in the way of closing the client's account. A rule that couldn't be checked isn't met. */
export async function checkClosure(chain: Chain, accounts: TradingAccount[]): Promise<RouteParams['ACCOUNT_DELETE']> {
  // Started without waiting, so it runs alongside the account checks and is awaited only at the
  // end.
  const reviewing = checkReview(chain)
  const isPositionEmpty = await checkOpenPosition(chain, accounts)
  const isAvailableBalanceEmpty = await checkTradingAccountFigures(chain, accounts)
  return { deleteAccountReviewing: await reviewing, isPositionEmpty, isAvailableBalanceEmpty }
}

async function checkReview({ ask }: Chain) {
  const stage = await ask(accountCloseApplicationApi.getAccountCloseApplicationStage, {})
  return !!stage && isUnderReview(stage.data)
}

/**
 * An empty list passes, since `every` is true for it: a client without live accounts meets both
 * account rules.
 */
const allPass = async (checks: Promise<boolean>[]) => (await Promise.all(checks)).every(Boolean)

const checkOpenPosition = ({ ask }: Chain, accounts: TradingAccount[]) =>
  allPass(
    accounts.map(async ({ accountCode: clientCode, platformId }) => {
      // Without a platform the request would take the selected account's, where this one has no positions.
      const positions = await ask(tradingAcApi.getOpenPosition, { requestParam: { clientCode, platformId } })
      // Only an empty list passes. A failed request or an answer without a list leaves undefined
      // here and fails the check.
      const found = positions?.data.resultSet
      return Array.isArray(found) && !found.length
    }),
  )

const checkTradingAccountFigures = ({ ask }: Chain, accounts: TradingAccount[]) =>
  allPass(
    accounts.map(async ({ accountCode, platformId }) => {
      const figures = await ask(tradingAcApi.getTradingAccountFigures, { requestParam: { platformId, accountCode } })
      // -5 and 0 pass; 0.01, null and a missing answer don't.
      const balance = figures?.data.balance
      return isNumber(balance) && balance <= 0
    }),
  )

/*
 * Checks that "Next" on the wallet terms fetches a missing client record before the screen for the
 * code opens.
 */
import { accountStageStore } from '@/core/state'
import { openRoute, press, renderScreen } from '@/testing'
import { offerAccount } from '@/testing/account'
import { logInClient } from '@/testing/identity'
import { BindCryptoWalletRemind } from './BindCryptoWalletRemind'

test('the choice of a contact for the code opens with the contacts, also where the start didn’t get them', async () => {
  offerAccount()
  // Logs in without a record, so the email found in the store at the end can only have come from
  // the press.
  logInClient(undefined)
  renderScreen('BIND_CRYPTO_WALLET_REMIND', BindCryptoWalletRemind, undefined, ['VERIFY_BY_EMAIL_MOBILE'])
  await press('Next')
  expect(openRoute()?.name).toBe('VERIFY_BY_EMAIL_MOBILE')
  expect(accountStageStore.getState().clientInfo?.email).toBe('ann@korvel.test')
})

// A client's crypto wallets.
import { backEnd, must, Refusal } from '../router'
import { fundingOf, nextFundingId, removeFrom } from '../world/funding'
import { caller } from '../world/world'
import { applicationOf, fieldsOf, text } from './fields'

// Adds, confirms and deletes wallets in the funding record of the logged-in user. Each request
// looks only in that user's own list, so a wallet id of somebody else is answered as not found.
backEnd('POST /api/as/crypto-wallet', call => {
  const user = caller(call, 'AS')
  const fields = applicationOf(call, user)
  const [walletName, walletAddress] = [text(fields.walletName), text(fields.walletAddress)]
  must(fields.walletType === 'TRC20-USDT' && walletAddress.startsWith('T'), 'a wallet is one of the TRC20 network')
  must(walletName, 'a wallet has a name')
  const { cryptoWallets } = fundingOf(user)
  // An address may appear once per user. The check precedes `nextFundingId`, so a refused wallet
  // uses up no id.
  if (cryptoWallets.some(wallet => wallet.walletAddress === walletAddress)) throw new Refusal('AS-210')
  const id = nextFundingId()
  cryptoWallets.push({ id, walletName, walletAddress, status: fields.autoApprove ? 'A' : 'P' })
  return id
})

backEnd('POST /api/as/crypto-wallet/submit', call => {
  const { cryptoWallets } = fundingOf(caller(call, 'AS'))
  // Submitting only checks that the wallet exists; its status stays as it was.
  if (!cryptoWallets.some(({ id }) => id === fieldsOf(call).id)) throw new Refusal('AS-206', 404)
})

backEnd('DELETE /api/cs/crypto-wallet/:id', call => {
  if (!removeFrom(fundingOf(caller(call, 'CS')).cryptoWallets, call.params.id)) throw new Refusal('CS-104', 404)
})

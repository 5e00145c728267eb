import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import { newApplication, nothing, overlaid } from './wire'

type Wallet = { walletName: string; walletAddress: string; clientUserId: string }

/** The crypto wallets that money is paid out to. */
export const cryptoWalletApplicationApi = {
  /** Asks for automatic approval, so nothing has to be submitted afterwards. Gives the new record's id. */
  createCryptoWalletApplication: backEndOperation<{ requestBody: Wallet }, unknown>(({ requestBody }) => ({
    method: 'POST',
    url: backEndUrl('/api/as/crypto-wallet'),
    data: overlaid(
      { ...newApplication([{ statusId: 1, messageId: 26 }]), walletType: 'TRC20-USDT', autoApprove: true },
      requestBody,
    ),
  })),
  submitCryptoWalletApplication: backEndOperation<{ requestBody: { id: number | string } }>(
    ({ requestBody }) => ({ method: 'POST', url: backEndUrl('/api/as/crypto-wallet/submit'), data: requestBody }),
    nothing,
  ),
  deleteCryptoWallet: backEndOperation<{ id: number | string }>(
    ({ id }) => ({ method: 'DELETE', url: backEndUrl(`/api/cs/crypto-wallet/${encodeURIComponent(id)}`) }),
    nothing,
  ),
}

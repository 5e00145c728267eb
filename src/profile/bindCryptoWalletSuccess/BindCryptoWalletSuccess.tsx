/*
 * Fills the shared success screen for a wallet, with its name and its full address on two lines.
 */
import type { ScreenProps } from '@/core/routes'
import { textsOf } from '@/i18n'
import { BindingSuccess } from '../BindingSuccess'
import { WalletPicture } from '../pictures'

const t = textsOf('bindCryptoWalletSuccess')

/**
 * Without params the description is undefined, which avoids printing the word "undefined" twice.
 */
export const BindCryptoWalletSuccess = ({ route: { params } }: ScreenProps<'BIND_CRYPTO_WALLET_SUCCESS'>) => (
  <BindingSuccess
    componentName="BindCryptoWalletSuccess"
    btnKey="bind_crypto_wallet_success_back"
    title={t('title')}
    picture={<WalletPicture mark="tick" />}
    heading={t('content')}
    description={params && `${params.walletName}\n${params.walletAddress}`}
  />
)

import { textsOf } from '@/i18n'
import { BindingSuccess } from '../BindingSuccess'
import { WalletPicture } from '../pictures'

const t = textsOf('bindCryptoWalletSuccess')

export const BindCryptoWalletSuccess = () => (
  <BindingSuccess
    componentName="BindCryptoWalletSuccess"
    btnKey="bind_crypto_wallet_success_back"
    title={t('title')}
    picture={<WalletPicture mark="tick" />}
    heading={t('content')}
  />
)

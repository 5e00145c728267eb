import { textsOf } from '@/i18n'
import { BindingSuccess } from '../BindingSuccess'
import { BankCardPicture } from '../pictures'

const t = textsOf('bindCardSuccess')

export const BindCreditCardSuccess = () => (
  <BindingSuccess
    componentName="BindCreditCardSuccess"
    btnKey="bind_card_success_back"
    title={t('title')}
    hasService={false}
    picture={<BankCardPicture mark="tick" />}
    heading={t('content')}
    description={t('remark')}
  />
)

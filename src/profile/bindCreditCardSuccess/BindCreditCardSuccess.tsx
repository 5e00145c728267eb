/*
 * Fills the shared success screen with the texts and picture for a bank account, naming the bank
 * and the masked number from the route's params.
 */
import type { ScreenProps } from '@/core/routes'
import { textsOf } from '@/i18n'
import { BindingSuccess } from '../BindingSuccess'
import { maskBankAccNo } from '../bankInfoList/cards'
import { BankCardPicture } from '../pictures'

const t = textsOf('bindCardSuccess')

/**
 * Without params the filter drops the first line and only the remark is left. Without a bank name,
 * trim removes the blank before the number.
 */
export const BindCreditCardSuccess = ({ route: { params } }: ScreenProps<'BIND_CARD_SUCCESS'>) => (
  <BindingSuccess
    componentName="BindCreditCardSuccess"
    btnKey="bind_card_success_back"
    title={t('title')}
    hasService={false}
    picture={<BankCardPicture mark="tick" />}
    heading={t('content')}
    description={[params && `${params.bankName ?? ''} ${maskBankAccNo(params.bankAccNo)}`.trim(), t('remark')]
      .filter(Boolean)
      .join('\n')}
  />
)

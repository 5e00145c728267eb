/*
 * Shows the broker's code, which can't be edited, and a table of charges read from one text of
 * pairs.
 */
import { numberIn } from '@/core/util/typed'
import { textsOf, translator } from '@/i18n'
import { Card, CustomText, FormInput } from '@/ui'
import { Table } from '../Table'

const t = textsOf('surveyForm')

type Props = { aeCode?: string; accCommission?: string }

/** What an invited client pays to the introducing broker. */
export function ComissionSetting({ aeCode = '', accCommission = 'FX:0;BUL:0;CCC:0;OIL:0' }: Props) {
  // Empty pieces are dropped, so 'FX:5;' gives one row.
  const rows = accCommission
    .split(';')
    .filter(Boolean)
    .map(pair => {
      // 'FX:0' gives the product FX and "0", as `??` lets a zero stand. An amount that can't be
      // read shows "-", and a code without a translation shows itself.
      const [code = '', amount] = pair.split(':')
      return [translator.lookUp(`surveyForm.products.${code}`, { defaultValue: code }), String(numberIn(amount) ?? '-')]
    })
  return (
    <Card title={t('commissionSetting')}>
      <FormInput caption={t('aeCode')} value={aeCode} editable={false} />
      <Table head={[t('product'), t('productPrice')]} rows={rows} />
      <CustomText tone="light" size="xs">
        {t('commissionSettingRemark')}
      </CustomText>
    </Card>
  )
}

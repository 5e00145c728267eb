/*
 * Draws the three choices that describe the trading account, each with its own warning. It keeps
 * no state: values, options and warnings come from the survey model, and a choice goes straight
 * back to it. Each selector sits in a view of its own, whose ref is handed out under the field's
 * name, so the caller can find its place on the screen.
 */
import type { Ref } from 'react'
import { View } from 'react-native'
import { formatAcGroupText } from '@/core/util/format'
import { textsOf } from '@/i18n'
import { Card, DropDownSelector } from '@/ui'
import type { SurveyModel } from './useSurveyForm'

const t = textsOf('surveyForm')

/**
 * The type below is derived from this list, so a name added here is at once one that `placeRef`
 * has to accept.
 */
export const accountFields = ['tradingPlatform', 'accountGroup', 'leverage'] as const
export type AccountField = (typeof accountFields)[number]

type Props = SurveyModel & { placeRef: (field: AccountField) => Ref<View> }

export function AccountInformation({ placeRef, ...model }: Props) {
  // Platform and leverage are written as a copy of the whole record with one field replaced; the
  // group goes through the model's own setter. An empty list of groups disables that selector and
  // leaves its value undefined, so that the placeholder shows.
  const { acInformation, setAcInformation, acInformationWarningMsg: warnings, accountGroupOptions } = model
  return (
    <Card title={t('acInfo')}>
      <View ref={placeRef('tradingPlatform')}>
        <DropDownSelector
          id="select_trading_platform"
          header={t('selectTradingPlatform')}
          popupHeader={t('plzSelectTradingPlatform')}
          data={model.tradingPlatformOptions}
          value={acInformation.tradingPlatform ?? ''}
          warning={warnings.tradingPlatform}
          onPress={tradingPlatform => setAcInformation({ ...acInformation, tradingPlatform })}
        />
      </View>
      <View ref={placeRef('accountGroup')}>
        <DropDownSelector
          id="select_account_group"
          header={t('selectAccountGroup')}
          popupHeader={t('plzSelectAccountGroup')}
          data={accountGroupOptions}
          // With nothing to choose, what is going to be sent shows all the same.
          placeHolder={formatAcGroupText(acInformation.accountGroup ?? '')}
          value={accountGroupOptions.length ? (acInformation.accountGroup ?? '') : undefined}
          warning={warnings.accountGroup}
          disabled={!accountGroupOptions.length}
          onPress={model.setAccountGroup}
        />
      </View>
      <View ref={placeRef('leverage')}>
        <DropDownSelector
          id="leverage"
          header={t('leverage')}
          popupHeader={t('plzSelectLeverage')}
          data={model.leverageOptions}
          value={acInformation.leverage ?? ''}
          warning={warnings.leverage}
          onPress={leverage => setAcInformation({ ...acInformation, leverage })}
        />
      </View>
    </Card>
  )
}

import type { Ref } from 'react'
import { View } from 'react-native'
import { formatAcGroupText } from '@/core/util/format'
import { textsOf } from '@/i18n'
import { Card, DropDownSelector } from '@/ui'
import type { SurveyModel } from './useSurveyForm'

const t = textsOf('surveyForm')

export function AccountInformation({ groupRef, ...model }: SurveyModel & { groupRef: Ref<View> }) {
  const { acInformation, setAcInformation, acInformationWarningMsg: warnings, accountGroupOptions } = model
  return (
    <Card title={t('acInfo')}>
      <DropDownSelector
        id="select_trading_platform"
        header={t('selectTradingPlatform')}
        popupHeader={t('plzSelectTradingPlatform')}
        data={model.tradingPlatformOptions}
        value={acInformation.tradingPlatform ?? ''}
        warning={warnings.tradingPlatform}
        onPress={tradingPlatform => setAcInformation({ ...acInformation, tradingPlatform })}
      />
      <View ref={groupRef}>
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
      <DropDownSelector
        id="leverage"
        header={t('leverage')}
        popupHeader={t('plzSelectLeverage')}
        data={model.leverageOptions}
        value={acInformation.leverage ?? ''}
        warning={warnings.leverage}
        onPress={leverage => setAcInformation({ ...acInformation, leverage })}
      />
    </Card>
  )
}

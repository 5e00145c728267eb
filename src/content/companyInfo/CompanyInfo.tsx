import { useState } from 'react'
import { ScrollView } from 'react-native'
import type { ScreenProps } from '@/core/routes'
import { translator } from '@/i18n'
import { Page } from '@/ui'
import { TextTabs } from '../TextTabs'
import { AboutKorvelTab } from './AboutKorvelTab'
import { KorvelAdvantageTab } from './KorvelAdvantageTab'
import { KorvelHonorTab } from './KorvelHonorTab'
import { LicenseSupervisionTab } from './LicenseSupervisionTab'

const tabs = [
  { id: 1, name: 'aboutKorvel', Content: AboutKorvelTab },
  { id: 2, name: 'korvelAdvantage', Content: KorvelAdvantageTab },
  { id: 3, name: 'licenseSupervision', Content: LicenseSupervisionTab },
  { id: 4, name: 'korvelHonor', Content: KorvelHonorTab },
] as const

/** The broker's group: its history, advantages, licences and awards. */
export function CompanyInfo({ route }: ScreenProps<'COMPANY_INFO'>) {
  const [selected, select] = useState<number>(1)
  const { Content } = tabs.find(({ id }) => id === selected) ?? tabs[0]
  return (
    <Page title={translator.t('companyInfo.title')} withDividingLine>
      <TextTabs<number>
        height={80}
        selected={selected}
        onSelect={select}
        tabs={tabs.map(({ id, name }) => ({
          id,
          label: translator.t(`companyInfo.${name}.title`),
          tracked: { screenName: route.name, componentName: 'CompanyInfo', btnKey: 'company_info' },
          customField: { customField1: String(id) },
        }))}
      />
      <ScrollView key={selected} testID="company" tabIndex={0} showsVerticalScrollIndicator={false}>
        <Content />
      </ScrollView>
    </Page>
  )
}

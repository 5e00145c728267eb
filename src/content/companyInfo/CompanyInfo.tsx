/*
 * Shows the company page as a row of tabs above the content of the chosen one. One list feeds
 * both: its ids are the values of the tabs, and the chosen id picks the component to render.
 */
import { useState } from 'react'
import { ScrollView } from 'react-native'
import { translator } from '@/i18n'
import { Page, TextTabs, useTrackingIds } from '@/ui'
import { AboutKorvelTab } from './AboutKorvelTab'
import { KorvelAdvantageTab } from './KorvelAdvantageTab'
import { KorvelHonorTab } from './KorvelHonorTab'
import { LicenseSupervisionTab } from './LicenseSupervisionTab'

/**
 * The id also goes into the tracking data as text, so renumbering the tabs changes what is
 * reported. The name has to match a dictionary section that has a title.
 */
const tabs = [
  { id: 1, name: 'aboutKorvel', Content: AboutKorvelTab },
  { id: 2, name: 'korvelAdvantage', Content: KorvelAdvantageTab },
  { id: 3, name: 'licenseSupervision', Content: LicenseSupervisionTab },
  { id: 4, name: 'korvelHonor', Content: KorvelHonorTab },
] as const

/** The broker's group: its history, advantages, licences and awards. */
export function CompanyInfo() {
  const idOf = useTrackingIds('CompanyInfo')
  const [selected, select] = useState<number>(1)
  // The ids in the state come from this same list; the fallback covers the undefined that find may
  // return by its type.
  const { Content } = tabs.find(({ id }) => id === selected) ?? tabs[0]
  // The key on the ScrollView gives each tab a fresh one, so a newly chosen tab starts at its top
  // and not where the last one was scrolled to.
  return (
    <Page title={translator.t('companyInfo.title')} withDividingLine>
      <TextTabs<number>
        size="md"
        height={80}
        barWidth="40%"
        tabs={tabs.map(({ id, name }) => ({ value: id, title: translator.t(`companyInfo.${name}.title`) }))}
        value={selected}
        onPress={select}
        idOf={() => idOf('company_info')}
        fieldsOf={id => ({ customField1: String(id) })}
      />
      <ScrollView key={selected} testID="company" tabIndex={0} showsVerticalScrollIndicator={false}>
        <Content />
      </ScrollView>
    </Page>
  )
}

/*
 * Shows one tile for each company in the route's `companyList` and reports the press through the
 * route's `onSelectCompany`. The screen keeps no choice itself: the id goes to the callback, and
 * the screen closes. What a tile shows is decided on its own, a logo where the store has a path
 * for that company and the file loads, otherwise text.
 */
import { Image } from 'expo-image'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { UserCompany } from '@/core/api/records'
import { borderRadius, margin } from '@/core/palette'
import { type ScreenProps, useAppNavigation } from '@/core/routes'
import { useAppContent, useDomainStore } from '@/core/state'
import { translator } from '@/i18n'
import { Button, CustomText, Page, useAppTheme } from '@/ui'
import { form, Heading } from '../form'

/** Lets somebody who is a client of several companies say which one is meant. */
export function SelectCompany({ route }: ScreenProps<'LOGIN_SELECT_COMPANY'>) {
  const { companyList, onSelectCompany } = route.params
  const { appTheme } = useAppTheme()
  const { goBack } = useAppNavigation()
  // The callback starts before the screen is left, and nothing here waits for it. Its result goes
  // back to the button, so a promise is not dropped on the way.
  const pick = (companyId: number) => {
    const done = onSelectCompany(companyId)
    goBack()
    return done
  }
  return (
    <Page isScrolling withDividingLine rightBtnImage={<View />} style={form.page}>
      <Heading title={translator.t('login.selectCompany')} description={translator.t('login.selectCompanyDesc')} />
      {companyList.map(company => (
        <Button
          key={company.companyId}
          id={{ screenName: route.name, componentName: 'SelectCompany', btnKey: 'company' }}
          customField={{ customField1: String(company.companyId) }}
          accessibilityLabel={company.companyName}
          onPress={() => pick(company.companyId)}
          style={[styles.tile, appTheme.cardBgColor, { borderColor: appTheme.separator.backgroundColor }]}
        >
          <CompanyMark company={company} />
        </Button>
      ))}
    </Page>
  )
}

/** "/logo/20.png" has a twin for the dark theme, "/logo/20_dark.png". */
const darkTwin = (path: string) => path.replace(/\.([^.]*)$/, '_dark.$1')

/**
 * The logo paths come from the app content, keyed by company id, and may be absent when the tile
 * is first drawn. The text then stands in, and the logo replaces it once the store has a path.
 */
function CompanyMark({ company: { companyId, companyName } }: { company: UserCompany }) {
  const { isDark } = useAppTheme()
  const domain = useDomainStore(s => s.domain)
  const logo = useAppContent(s => s.companyLogo[companyId])
  // Held per tile, so one broken image leaves the other logos alone. Nothing resets it: after a
  // failure the tile stays text while it is mounted, also when the theme changes.
  const [hasFailed, setFailed] = useState(false)
  if (!logo || hasFailed)
    return (
      <CustomText bold tone="core" size="lg" style={styles.name}>
        {companyName ?? companyId}
      </CustomText>
    )
  // Path and domain are joined with no slash put between them. A path without a dot comes back
  // from `darkTwin` unchanged, so both themes then load the same file.
  const uri = domain + (isDark ? darkTwin(logo) : logo)
  return (
    <Image
      accessibilityLabel={companyName}
      source={{ uri }}
      contentFit="contain"
      onError={() => setFailed(true)}
      style={styles.logo}
    />
  )
}

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 96,
    padding: margin.sm,
    marginBottom: margin.sm,
    borderWidth: 1,
    borderRadius: borderRadius * 2,
  },
  name: { textAlign: 'center' },
  logo: { width: '70%', height: 48 },
})

/*
 * Puts the profile tab together: a greeting, the card of the account or of the guest, the banner
 * about an application, the money buttons and the menu. Apart from the header's `isLoggedIn` the
 * parts take no props but read the stores themselves, so each follows a log-in or a switch of
 * account on its own. Visits to the tab are reported to tracking.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { LiveAcRegStatus } from '@/core/constants'
import { colors, flex, margin } from '@/core/palette'
import { currentAccount, hasMultipleAcMode, useAccountStage, useApp, useAuth } from '@/core/state'
import { trackingClass } from '@/core/tracking'
import { textsOf } from '@/i18n'
import { Icon } from '@/images'
import { Button, CustomText, cardPage, HeaderButtons, Page, useCardStyle, useLogInEntry, useTrackingIds } from '@/ui'
import { IconDisc } from '../pictures'
import { Menu } from './Menu'
import { MoneyButtons } from './MoneyButtons'
import { OpenAccountReviewing } from './OpenAccountReviewing'
import { TradingAccountProfile } from './TradingAccountProfile'

const t = textsOf('profile')

export function ProfilePage() {
  // The value is dropped; the call is there to cause a new render, in which `t` is asked for the
  // texts again.
  useApp(s => s.locale) // the tab outlives a change of language
  const isLoggedIn = useAuth(s => !!s.accessToken)
  const { isIB } = useAccountStage(currentAccount)
  useViewTracking()
  return (
    <Page hasHeader={false} isTab isContent>
      <Header isLoggedIn={isLoggedIn} />
      <ScrollView contentContainerStyle={[cardPage.body, styles.body]} showsVerticalScrollIndicator={false}>
        {isLoggedIn ? <TradingAccountProfile /> : <GuestCard />}
        {!isIB && <OpenAccountReviewing />}
        <MoneyButtons />
        <Menu />
      </ScrollView>
    </Page>
  )
}

function useViewTracking() {
  const { isLiveAccount, data } = useAccountStage(currentAccount)
  const userId = useAccountStage(s => s.authenticatedUser?.id)
  // Taken out as a plain value, so that a new `data` object with the same code doesn't count as a
  // change below.
  const accountCode = data?.accountCode
  // Runs on each focus, and also when the callback changes while the tab is in front. Without
  // `useCallback` every render would report a view; with it, only a change of user, account or
  // kind does.
  useFocusEffect(
    useCallback(() => {
      trackingClass.addTrackData({
        screenName: 'page_profile',
        ...(userId && { sessionId: String(userId) }),
        customField1: isLiveAccount ? 'live' : 'demo',
        customField2: accountCode,
      })
    }, [userId, isLiveAccount, accountCode]),
  )
}

/**
 * With any other status the greeting is the general one, even if a name is known.
 */
const greetedByName: number[] = [LiveAcRegStatus.APPROVED, LiveAcRegStatus.SUBMITTED]

function Header({ isLoggedIn }: { isLoggedIn: boolean }) {
  // Gives the Chinese name, failing that the English one. False, undefined or an empty name all
  // lead to the greeting without a name.
  const name = useAccountStage(
    ({ accountStage, clientInfo }) =>
      greetedByName.includes(accountStage.statusId) && (clientInfo?.nameChi || clientInfo?.nameEng),
  )
  const hasModes = useAccountStage(hasMultipleAcMode)
  // Matters only after a log-in: a guest's header has the service button without the inbox.
  const own = hasModes ? 'IB_MODE_INBOX_AND_CS_SERVICE_RED' : 'INBOX_AND_CS_SERVICE_RED'
  return (
    <View style={styles.header}>
      <CustomText bold accessibilityRole="header" tone="core" size="xl" style={styles.greeting}>
        {name ? t('helloClient') + name : t(isLoggedIn ? 'hello' : 'helloUnAuth')}
      </CustomText>
      <View style={styles.buttons}>
        <HeaderButtons rightBtnImage={isLoggedIn ? own : 'CS_SERVICE_RED'} />
      </View>
    </View>
  )
}

/**
 * The two hooks inside the JSX are called on each render, which is required of them; they must not
 * move behind a condition.
 */
function GuestCard() {
  const idOf = useTrackingIds('ProfilePage')
  return (
    <Button id={idOf('login_or_register')} onPress={useLogInEntry()} style={[useCardStyle(), styles.guest]}>
      <IconDisc icon="profileFull" size={56} />
      <CustomText bold numberOfLines={2} adjustsFontSizeToFit tone="core" size="lg" style={styles.guestText}>
        {t('loginOrRegister')}
      </CustomText>
      <Icon name="right" size={16} color={colors.lightText} />
    </Button>
  )
}

const styles = StyleSheet.create({
  // A greeting that finds no room beside the buttons goes under them.
  header: { ...flex.row, flexWrap: 'wrap-reverse', alignContent: 'center', minHeight: 52 },
  greeting: { flexShrink: 1, paddingLeft: margin.sm, paddingVertical: margin.xxs },
  buttons: { marginLeft: 'auto', paddingRight: margin.xxs },
  body: { paddingTop: margin.xs },
  guest: { ...flex.row, gap: 12, paddingVertical: 20 },
  guestText: { flex: 1, minWidth: 0 },
})

/*
 * Draws the card of the selected account with its kind, code, figures and the way to another
 * account. Kind, code and currency all come from `currentAccount`, so a switch in the store
 * changes them together. The figures part ways: a broker's balance is in that same account, while
 * the others are read from the gateway further down.
 */
import { useIsFocused } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { withFreshOverview } from '@/core/account'
import { colors, flex, margin } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { currentAccount, useAccountStage } from '@/core/state'
import { InFront } from '@/gateway'
import { textsOf } from '@/i18n'
import { Icon } from '@/images'
import { AccountTypeLabel, Button, Card, CustomText, useAppTheme, useHasLargeFonts, useTrackingIds } from '@/ui'
import { GradientGround, IconDisc } from '../pictures'
import { BrokerFigure, LiveFigures } from './Figures'

const t = textsOf('profile')

/**
 * An entry is spread into `IconDisc`, so its fields must be named like the props, and its colour
 * needs six digits because the disc appends an alpha. A broker's entry wins over live and demo, as
 * `isIB` is asked first.
 */
const kinds = {
  ib: { icon: 'copyTradeFull', color: colors.primaryColor },
  live: { icon: 'tradeFull', color: '#D08A1D' },
  demo: { icon: 'trade', color: '#4E86E0' },
} as const
const grounds = { light: { from: '#FFFFFF', to: '#FFDADC' }, dark: { from: '#2C2C2C', to: '#552428' } }

/** The selected account with its figures, and the way to another one. */
export function TradingAccountProfile() {
  const { isDark, appTheme } = useAppTheme()
  const account = useAccountStage(currentAccount)
  const { isIB, isLiveAccount, data } = account
  const { navigate } = useAppNavigation()
  const idOf = useTrackingIds('TradingAccountProfile')
  // Read here and passed down through `InFront`, so that the figures below can know whether the
  // screen has the focus.
  const isInFront = useIsFocused()
  const isLarge = useHasLargeFonts()
  // `||` rather than `??`, so an empty currency becomes USD as well.
  const ccy = data?.ccy || 'USD'
  // The kind of the present account decides in which mode the switch opens.
  const handleSwitchAccount = () =>
    withFreshOverview(() => navigate(SCREENS.SWITCH_TRDE_ACCOUNT_STEP1, { switchMode: isIB ? 'IB' : 'CLIENT' }))
  // Only a broker's card has the gradient. It lies first, behind the rest, and relies on the
  // card's `overflow: 'hidden'` to be cut at the edges. Asset details are offered for live
  // accounts that aren't a broker's.
  return (
    <Card style={styles.card}>
      {isIB && <GradientGround {...grounds[isDark ? 'dark' : 'light']} ink={colors.primaryColor} />}
      <View style={styles.head}>
        <View style={[styles.row, isLarge && styles.wraps]}>
          <IconDisc {...kinds[isIB ? 'ib' : isLiveAccount ? 'live' : 'demo']} size={32} />
          <CustomText bold isMontserrat tone="core" size="lg">
            {data?.accountCode ?? ''}
          </CustomText>
          <Button id={idOf('switch_ac')} onPress={handleSwitchAccount} hitSlop={8} style={styles.switch}>
            <Icon name="exchange" size={16} isDark={isDark} />
            <CustomText tone="core" size="xs" style={styles.shrinks}>
              {t('switchAc')}
            </CustomText>
          </Button>
        </View>
        <View style={[styles.row, styles.wraps]}>
          <AccountTypeLabel currentAccount={account} containerStyle={styles.shrinks} />
          {isLiveAccount && !isIB && (
            <Button
              id={idOf('asset_details')}
              onPress={() => navigate(SCREENS.ASSET_DETAILS)}
              hitSlop={8}
              style={[styles.link, { borderColor: appTheme.separator.backgroundColor }]}
            >
              <CustomText tone="core" size="xs">
                {t('assetDetails')}
              </CustomText>
              <Icon name="right" size={12} isDark={isDark} />
            </Button>
          )}
        </View>
      </View>
      <InFront.Provider value={isInFront}>
        {isIB ? <BrokerFigure balance={data?.balance} ccy={ccy} /> : <LiveFigures ccy={ccy} />}
      </InFront.Provider>
    </Card>
  )
}

/**
 * `marginLeft: 'auto'` keeps the switch at the right end, and with large fonts the row may wrap
 * instead of squeezing the code.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  head: { gap: 10 },
  row: { ...flex.row, gap: margin.xs },
  wraps: { ...flex.between, flexWrap: 'wrap' },
  shrinks: { flexShrink: 1 },
  switch: { ...flex.row, flexShrink: 1, gap: margin.xxs, marginLeft: 'auto', paddingVertical: 6 },
  link: { ...flex.row, gap: 2, paddingLeft: 10, paddingRight: 6, paddingVertical: 3, borderWidth: 1, borderRadius: 14 },
})

/*
 * Lists the accounts of the mode given in the route and hands a press on one to the switching
 * hook. The rows come from the account overview in the store, which the screen asks to have loaded
 * when it opens, so they appear as soon as the store has them. Each row carries its kind along,
 * because the switch treats a broker's account differently from a trading account. The trading
 * mode also ends with a button for a further account.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { loadedOverview } from '@/core/account'
import type { TradingAccount } from '@/core/api/records'
import { flex, margin } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { useAccountStage } from '@/core/state'
import { addNumberSeparator } from '@/core/util/format'
import { textsOf } from '@/i18n'
import {
  AccountTypeLabel,
  Button,
  CustomText,
  cardPage,
  IconAdd,
  Page,
  useAppTheme,
  useCardStyle,
  useTrackingIds,
} from '@/ui'
import { CurrentTag } from '../CurrentTag'
import { useAccountSwitch } from './useAccountSwitch'
import { useAddAccount } from './useAddAccount'

const t = textsOf('switchTradeAccountStep1')

type Listed = { data: TradingAccount; isLiveAccount: boolean; isIB: boolean }

/**
 * A list that isn't there yet becomes an empty one. The kind turns into two flags: 'ib' gives live
 * and IB, 'live' gives live only, and 'demo' gives neither.
 */
const listed = (accounts: TradingAccount[] | undefined, kind: 'ib' | 'live' | 'demo'): Listed[] =>
  (accounts ?? []).map(data => ({ data, isLiveAccount: kind !== 'demo', isIB: kind === 'ib' }))

/** The user's accounts of one mode, to go on with another. */
export function SwitchTradeAccountStep1({ route }: ScreenProps<'SWITCH_TRDE_ACCOUNT_STEP1'>) {
  // Without parameters `switchMode` is undefined; the lookup in `byMode` then finds nothing and
  // the page shows its title alone.
  const { switchMode, checkProviderOrFollower = false } = route.params ?? {}
  const overview = useAccountStage(s => s.accountOverview)
  const switchTo = useAccountSwitch(checkProviderOrFollower)
  // `void` drops the promise, since React takes what an effect returns for its clean-up function.
  useEffect(() => void loadedOverview(), [])
  // Demo accounts are left out when the choice is checked for roles in copy trading; otherwise
  // they follow the live ones.
  const demos = checkProviderOrFollower ? [] : listed(overview?.demoAccounts, 'demo')
  const byMode = {
    IB: listed(overview?.ibAccounts, 'ib'),
    CLIENT: [...listed(overview?.liveAccounts, 'live'), ...demos],
  }
  return (
    <Page isContent isScrolling withDividingLine rightBtnImage={null} style={cardPage.body}>
      <CustomText bold accessibilityRole="header" tone="core" size="xl" style={styles.title}>
        {t('chooseAccount')}
      </CustomText>
      {byMode[switchMode]?.map(account => (
        <AccountBox
          key={account.data.accountCode}
          account={account}
          onPress={() => switchTo(account.data.accountCode, account.isIB)}
        />
      ))}
      {switchMode === 'CLIENT' && <AddAccount />}
    </Page>
  )
}

function AccountBox({ account, onPress }: { account: Listed; onPress: () => unknown }) {
  const { accountCode, ccy = '', balance } = account.data
  // The comparison is made inside the selector, so a switch from one account to another changes
  // the result for those two boxes alone.
  const isSelected = useAccountStage(s => s.selectedAccountCode === accountCode)
  const idOf = useTrackingIds('SwitchTradeAccountStep1')
  return (
    <Button
      id={idOf('switch_ac')}
      customField={{ customField1: accountCode }}
      onPress={onPress}
      style={[useCardStyle(isSelected), styles.box]}
    >
      <View style={styles.heading}>
        <CustomText bold isMontserrat tone="core" size="md">
          {accountCode}
        </CustomText>
        {isSelected && <CurrentTag text={t('currentAccount')} />}
      </View>
      <AccountTypeLabel currentAccount={account} />
      <View>
        <CustomText tone="light" size="xs">
          {t('balance', { ccy })}
        </CustomText>
        <CustomText bold isMontserrat tone="core" size="xl">
          {addNumberSeparator(balance)}
        </CustomText>
      </View>
    </Button>
  )
}

/**
 * A component of its own, so that the hook behind its button is called only where the button is
 * shown. `useAddAccount()` runs during rendering, and what it returns is the press handler.
 */
function AddAccount() {
  const { isDark } = useAppTheme()
  const idOf = useTrackingIds('SwitchTradeAccountStep1')
  return (
    <Button id={idOf('create_ac')} onPress={useAddAccount()} style={[useCardStyle(), styles.add]}>
      <IconAdd isDark={isDark} />
      <CustomText bold tone="core" size="sm" style={styles.addText}>
        {t('createNewAccount')}
      </CustomText>
    </Button>
  )
}

const styles = StyleSheet.create({
  title: { marginVertical: margin.xxs },
  box: { gap: margin.xs },
  heading: { ...flex.row, flexWrap: 'wrap', columnGap: margin.xs },
  add: { ...flex.row, justifyContent: 'center', gap: margin.xxs, marginBottom: margin.sm },
  addText: { flexShrink: 1 },
})

/*
 * Shows a name and a total balance in one row, and on a press a popup with the balance of each
 * account. The row measures itself and gives its lower edge to the popup, which places its card
 * there. Both the total and the accounts come from the parent; only the accounts' balances are
 * converted here.
 */
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import type { TradingAccount } from '@/core/api/records'
import { colors, flex } from '@/core/palette'
import { addNumberSeparator } from '@/core/util/format'
import { inDollars } from '@/gateway/profit'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { ArrowDown, Button, CustomText, Layer, useAppTheme } from '@/ui'

/**
 * `totalBalance` is printed behind "USD$" without conversion, so it must already be in dollars.
 * The accounts keep their own currency, which the popup converts.
 */
type Props = { userBalanceData: { name: string; totalBalance: number }; accountList: TradingAccount[] }

/** The user's name and the sum of the balances, which opens the list of the accounts. */
export function IBHomeCurrentUserBalance({ userBalanceData: { name, totalBalance }, accountList }: Props) {
  const { isDark } = useAppTheme()
  // The popup is mounted only while this is true, so each opening starts with a new one, scrolled
  // to the top.
  const [showDropDown, setShowDropDown] = useState(false)
  // The lower edge of the row within its parent: a row at 50 that is 44 high gives 94. It is
  // measured again on each layout, so a long name that wraps the row onto two lines moves the
  // popup down as well.
  const [dropdownY, setDropdownY] = useState(0)
  return (
    <View style={styles.row} onLayout={({ nativeEvent: { layout } }) => setDropdownY(layout.y + layout.height)}>
      <CustomText bold tone="core" size="md" style={styles.shrinks}>
        {name}
      </CustomText>
      <Button aria-expanded={showDropDown} onPress={() => setShowDropDown(true)} hitSlop={8} style={styles.total}>
        <CustomText tone="core" size="xs" style={styles.shrinks}>
          {`${translator.t('ibHome.accountBalance')} `}
          <CustomText bold>{`USD$${addNumberSeparator(totalBalance)}`}</CustomText>
        </CustomText>
        <ArrowDown isDark={isDark} />
      </Button>
      {showDropDown && (
        <IBHomeUserBalanceDropDownListPopup
          dropdownY={dropdownY}
          accountList={accountList}
          onDismiss={() => setShowDropDown(false)}
        />
      )}
    </View>
  )
}

type PopupProps = { dropdownY: number; accountList: TradingAccount[]; onDismiss: () => void }

function IBHomeUserBalanceDropDownListPopup({ dropdownY, accountList, onDismiss }: PopupProps) {
  const { appTheme } = useAppTheme()
  // The pressable that fills the layer comes before the card, so the card lies above it: a press
  // beside the card dismisses the popup, one on the card doesn't. A missing balance counts as 0.
  // The conversion needs `ccy`, as 50,000 in USC has to read 500 dollars.
  return (
    <Layer onBack={onDismiss}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={translator.t('common.cancel')}
        style={StyleSheet.absoluteFill}
        onPress={onDismiss}
      />
      <View
        role="dialog"
        aria-label={translator.t('ibHome.accountBalance')}
        style={[styles.card, appTheme.cardBgColor, { top: dropdownY, borderColor: appTheme.separator.backgroundColor }]}
      >
        <ScrollView contentContainerStyle={styles.accounts}>
          {accountList.map(({ accountCode, balance = 0, ccy }) => (
            <View key={accountCode} style={styles.account}>
              <Icon name="wallet" size={22} color={colors.ibModeBtnPrimaryColor} />
              <View>
                <CustomText isMontserrat tone="light" size="xs">
                  {accountCode}
                </CustomText>
                <CustomText bold isMontserrat tone="core" size="sm">
                  {`USD $${addNumberSeparator(inDollars(balance, ccy))}`}
                </CustomText>
              </View>
            </View>
          ))}
        </ScrollView>
      </View>
    </Layer>
  )
}

/**
 * The card may take up to 60% of the height, beyond which its list scrolls.
 */
const styles = StyleSheet.create({
  row: { ...flex.row, ...flex.between, flexWrap: 'wrap', columnGap: 12, paddingHorizontal: 16, paddingVertical: 10 },
  shrinks: { flexShrink: 1 },
  total: { ...flex.row, flexShrink: 1, gap: 6, minHeight: 24 },
  card: {
    position: 'absolute',
    right: 12,
    maxHeight: '60%',
    borderWidth: 1,
    borderRadius: 8,
    boxShadow: '0 4px 16px rgba(0,0,0,0.25)',
  },
  accounts: { gap: 12, padding: 14 },
  account: { ...flex.row, gap: 10 },
})

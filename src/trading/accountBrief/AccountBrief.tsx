import { StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { currentAccount, useAccountStage } from '@/core/state'
import { addNumberSeparator } from '@/core/util/format'
import { useAccountFigures } from '@/gateway'
import { type KeyIn, translator } from '@/i18n'
import { CustomText, useAppTheme } from '@/ui'
import { AccountBriefHeader } from './AccountBriefHeader'
import { CardGround } from './CardGround'

type Props = {
  /** With balance and margins. */
  fullBrief?: boolean
  hiddenHeader?: boolean
}

/** The money of the selected account; everything is 0 until the gateway has told its figures. */
export function AccountBrief({ fullBrief, hiddenHeader }: Props) {
  const { isDark } = useAppTheme()
  const ccy = useAccountStage(s => currentAccount(s).data?.ccy) ?? 'USD'
  const { equity, balance, freeMargin, margin, marginLevel } = useAccountFigures() ?? {}
  const label = (name: KeyIn<'accountBrief'>) => translator.t(`accountBrief.${name}`, { ccy })
  const card = (name: KeyIn<'accountBrief'>, figure: string) => (
    <View style={styles.card}>
      <CardGround isDark={isDark} />
      <CustomText bold isMontserrat adjustsFontSizeToFit numberOfLines={1} tone="core" size="md">
        {figure}
      </CustomText>
      <CustomText tone="light" style={styles.label}>
        {label(name)}
      </CustomText>
    </View>
  )
  return (
    <View style={styles.brief}>
      {!hiddenHeader && <AccountBriefHeader />}
      <View>
        <CustomText tone="light" style={styles.label}>
          {label('equity')}
        </CustomText>
        <CustomText bold isMontserrat tone="core" size="xxl">
          {addNumberSeparator(equity)}
        </CustomText>
      </View>
      {fullBrief && (
        <>
          <View style={styles.row}>
            {card('balance', addNumberSeparator(balance))}
            {card('freeMargin', addNumberSeparator(freeMargin))}
          </View>
          <View style={styles.row}>
            {card('usedMargin', addNumberSeparator(margin))}
            {card('marginLevel', `${addNumberSeparator(balance ? marginLevel : 0)}%`)}
          </View>
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  brief: { gap: 8 },
  row: { flexDirection: 'row', gap: 8 },
  card: { flex: 1, borderRadius: 8, padding: 12, gap: 2, overflow: 'hidden' },
  label: { fontSize: fontSize.xs, lineHeight: 17 },
})

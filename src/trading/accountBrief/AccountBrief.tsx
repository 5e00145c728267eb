import { StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { currentAccount, useAccountStage } from '@/core/state'
import { addNumberSeparator } from '@/core/util/format'
import { useAccountFigures } from '@/gateway'
import { translator } from '@/i18n'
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
  const { isDark, appTheme } = useAppTheme()
  const ccy = useAccountStage(s => currentAccount(s).data?.ccy) ?? 'USD'
  const { equity, balance, freeMargin, margin, marginLevel } = useAccountFigures() ?? {}
  const label = (name: string) => translator.t(`accountBrief.${name}`, { ccy })
  const card = (name: string, figure: string) => (
    <View style={styles.card}>
      <CardGround isDark={isDark} />
      <CustomText
        bold
        isMontserrat
        adjustsFontSizeToFit
        numberOfLines={1}
        style={[styles.figure, appTheme.coreTextColor]}
      >
        {figure}
      </CustomText>
      <CustomText style={[styles.label, appTheme.lightText]}>{label(name)}</CustomText>
    </View>
  )
  return (
    <View style={styles.brief}>
      {!hiddenHeader && <AccountBriefHeader />}
      <View>
        <CustomText style={[styles.label, appTheme.lightText]}>{label('equity')}</CustomText>
        <CustomText bold isMontserrat style={[styles.equity, appTheme.coreTextColor]}>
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
  equity: { fontSize: fontSize.xxl, lineHeight: 32 },
  row: { flexDirection: 'row', gap: 8 },
  card: { flex: 1, borderRadius: 8, padding: 12, gap: 2, overflow: 'hidden' },
  figure: { fontSize: fontSize.md, lineHeight: 22 },
  label: { fontSize: fontSize.xs, lineHeight: 17 },
})

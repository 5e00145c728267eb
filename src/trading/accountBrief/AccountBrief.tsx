import { memo } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { currentAccount, useAccountStage } from '@/core/state'
import { addNumberSeparator } from '@/core/util/format'
import { useAccountFigures } from '@/gateway'
import { type KeyIn, translator } from '@/i18n'
import { Amount, CustomText, useAppTheme } from '@/ui'
import { AccountBriefHeader } from './AccountBriefHeader'
import { CardGround } from './CardGround'

type Props = {
  /** With balance and margins. */
  fullBrief?: boolean
  hiddenHeader?: boolean
}

/** In a window lower than this the figures move together, to leave the list below them some room. */
const LOW_WINDOW = 720

/** The money of the selected account; dashes until the gateway has told its figures. */
export function AccountBrief({ fullBrief, hiddenHeader }: Props) {
  const isTight = useWindowDimensions().height < LOW_WINDOW
  const ccy = useAccountStage(s => currentAccount(s).data?.ccy) ?? 'USD'
  const figures = useAccountFigures()
  const { equity, balance, freeMargin, margin, marginLevel } = figures ?? {}
  const shown = (amount?: number) => (figures ? addNumberSeparator(amount) : '-')
  const label = (name: KeyIn<'accountBrief'>) => translator.t(`accountBrief.${name}`, { ccy })
  const card = (name: KeyIn<'accountBrief'>, figure: string) => (
    <Card label={label(name)} figure={figure} isTight={isTight} />
  )
  return (
    <View style={isTight ? styles.tight : styles.brief}>
      {!hiddenHeader && <AccountBriefHeader />}
      <View style={isTight && styles.line}>
        <CustomText tone="light" style={styles.label}>
          {label('equity')}
        </CustomText>
        <Amount size={isTight ? 'xl' : 'xxl'} style={isTight && styles.end}>
          {shown(equity)}
        </Amount>
      </View>
      {fullBrief && (
        <>
          <View style={[styles.row, isTight && styles.tight]}>
            {card('balance', shown(balance))}
            {card('freeMargin', shown(freeMargin))}
          </View>
          <View style={[styles.row, isTight && styles.tight]}>
            {card('usedMargin', shown(margin))}
            {card('marginLevel', figures ? `${shown(balance ? marginLevel : 0)}%` : '-')}
          </View>
        </>
      )}
    </View>
  )
}

const fitted = { adjustsFontSizeToFit: true, numberOfLines: 1 }

const Card = memo(function Card({ label, figure, isTight }: { label: string; figure: string; isTight: boolean }) {
  const { isDark } = useAppTheme()
  return (
    <View style={[styles.card, isTight && styles.tightCard]}>
      <CardGround isDark={isDark} />
      <Amount size={isTight ? 'sm' : 'md'}>{figure}</Amount>
      <CustomText {...(isTight && fitted)} tone="light" style={isTight ? styles.tightLabel : styles.label}>
        {label}
      </CustomText>
    </View>
  )
})

const styles = StyleSheet.create({
  brief: { gap: 8 },
  row: { flexDirection: 'row', gap: 8 },
  card: { flex: 1, borderRadius: 8, padding: 12, gap: 2, overflow: 'hidden' },
  label: { fontSize: fontSize.xs, lineHeight: 17 },
  tight: { gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  end: { flex: 1, textAlign: 'right' },
  tightCard: { paddingHorizontal: 8, paddingVertical: 3, gap: 0 },
  tightLabel: { fontSize: 11, lineHeight: 15 },
})

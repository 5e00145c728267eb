/*
 * Draws the toast that the trading toast store holds, below the top inset and above the screens.
 * While the handler is mounted, its watch turns failures into toasts in that store; the handler
 * redraws from the store and chooses text and colour by the toast's type. Passing carries the
 * panel and calls hideTradingToast when it is dismissed.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Circle, Path } from 'react-native-svg'
import { colors, fontSize } from '@/core/palette'
import { TradeToastType } from '@/core/routes'
import { useApp } from '@/core/state'
import { announceAlert } from '@/platform/screenReader'
import { CustomText, Layer, Passing } from '@/ui'
import { failureText, hideTradingToast, tradingToastStore } from './tradingToast'
import { watchErrors } from './watchErrors'

/** Tells of every failure of the gateway, and hosts the trade toasts. Stands once, above the screens. */
export function TradingMessageHandler() {
  // What watchErrors returns ends the watch at unmount; the empty list keeps a redraw from
  // starting it again.
  useEffect(watchErrors, [])
  const shown = tradingToastStore()
  if (shown.type === TradeToastType.EMPTY) return null
  const isFailure = shown.type === TradeToastType.FAIL
  // Only a failure's msgId is looked up, as 1007 is for its sentence; for another type the msgId
  // is itself the text.
  const text = isFailure ? failureText(shown.msgId) : String(shown.msgId)
  // A new id makes a new panel, so a toast that repeats the last text gets its full time and is
  // announced again. With the same panel the effect, which depends on the text alone, would stay
  // silent.
  return (
    <Layer level="notice" isModal={false}>
      <Panel key={shown.id} text={text} isFailure={isFailure} />
    </Layer>
  )
}

function Panel({ text, isFailure }: { text: string; isFailure: boolean }) {
  const { top } = useApp(s => s.appInsets)
  useEffect(() => announceAlert(text), [text])
  return (
    <Passing leaves="up" onDismiss={hideTradingToast}>
      <View style={[styles.panel, isFailure && styles.failure, { paddingTop: top + 5 }]}>
        <View style={styles.row}>
          <Face isSad={isFailure} />
          <CustomText accessibilityRole="alert" style={styles.text}>
            {text}
          </CustomText>
        </View>
        <View style={styles.grip} />
      </View>
    </Passing>
  )
}

const Face = ({ isSad }: { isSad: boolean }) => (
  <Svg width={28} height={28} viewBox="0 0 28 28" fill="none" stroke={colors.white} strokeWidth={1.8}>
    <Circle cx={14} cy={14} r={12} />
    <Circle cx={10} cy={11} r={0.8} />
    <Circle cx={18} cy={11} r={0.8} />
    <Path strokeLinecap="round" d={isSad ? 'M9 19.5q5 -4.5 10 0' : 'M9 16.5q5 5 10 0'} />
  </Svg>
)

const styles = StyleSheet.create({
  // The line sets it off from a dark screen, whose title it would seem to be.
  panel: {
    backgroundColor: colors.header,
    paddingHorizontal: 16,
    paddingBottom: 8,
    borderBottomWidth: 3,
    borderBottomColor: colors.green,
  },
  failure: { backgroundColor: '#dd2522', borderBottomColor: '#dd2522' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  text: { flex: 1, color: colors.white, fontSize: fontSize.sm },
  grip: { alignSelf: 'center', width: 36, height: 4, borderRadius: 2, backgroundColor: 'rgba(255, 255, 255, 0.6)' },
})

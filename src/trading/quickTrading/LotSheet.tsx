/*
 * Offers lots to choose from in a bottom sheet and hands the tapped one to its caller as a number.
 * The lots come from the app's content for the symbol, or from a fixed list where that has none.
 * The sheet keeps no state of its own: a choice only calls `onChoose`, so the caller has to close
 * the sheet as well as take the lot.
 */
import { ScrollView, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppContent } from '@/core/state'
import { translator } from '@/i18n'
import { BottomSheet, Button, CustomText, type TrackingId, useAppTheme } from '@/ui'

const usualLots = [0.01, 0.05, 0.1, 0.5, 1]

type Props = {
  symbol: string
  open: boolean
  /** Of the trade row, on which the sheet stands. */
  bottom: number
  /**
   * The rows share one key, `select_lot`; which lot was tapped travels beside it in
   * `customField1`.
   */
  idOf: (btnKey: string) => TrackingId
  onClose: () => void
  onChoose: (lot: number) => void
}

/** The lots that are traded often. */
export function LotSheet({ symbol, open, bottom, idOf, onClose, onChoose }: Props) {
  const { appTheme } = useAppTheme()
  const insets = useSafeAreaInsets()
  const presets = useAppContent(s => s.symbolLot?.[symbol])
  // An empty list counts as none, since its length of 0 is falsy; otherwise the sheet would open
  // without a row.
  const lots = presets?.length ? presets : usualLots
  return (
    <BottomSheet
      open={open}
      onClose={onClose}
      title={translator.t('tradeDetail.lots')}
      cancelId={idOf('cancel_lot_modal')}
      shadeStyle={styles.shade}
      style={[styles.sheet, { bottom: bottom + insets.bottom }]}
    >
      <ScrollView>
        {lots.map(lot => (
          <Button
            key={lot}
            id={idOf('select_lot')}
            customField={{ customField1: String(lot) }}
            onPress={() => onChoose(lot)}
            style={[styles.row, appTheme.borderSeparator]}
          >
            <CustomText tone="core" size="sm">
              {`${lot} ${translator.t('tradeDetail.lot')}`}
            </CustomText>
          </Button>
        ))}
      </ScrollView>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  shade: { backgroundColor: 'rgba(0, 0, 0, 0.01)' },
  sheet: { paddingBottom: 0, maxHeight: '60%', boxShadow: '0 -4px 20px rgba(0, 0, 0, 0.16)' },
  row: { minHeight: 48, alignItems: 'center', justifyContent: 'center', borderBottomWidth: StyleSheet.hairlineWidth },
})

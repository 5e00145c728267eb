import { createContext, memo, useContext, useRef } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { colors, fontSize } from '@/core/palette'
import { useAppContent, useTradeRelatedStore } from '@/core/state'
import { deleteZeroFromHead } from '@/core/util/format'
import { getPriceJumpingColorStyle, type PriceMoveStyle } from '@/core/util/price'
import { KEEP_ZERO_TRAILING, round } from '@/core/util/round'
import { appendPriceSymbol, getAmountOfIncrease } from '@/core/util/trade'
import { type SymbolQuote, usePositionCount, useQuote } from '@/gateway'
import { translator } from '@/i18n'
import { useFontScale } from '@/platform/fontScale'
import { Button, CustomBadge, CustomText, useAppTheme, useHasLargeFonts } from '@/ui'

const ROW_HEIGHT = 66
const TWO_LINES = 78
export function useRowHeight() {
  const scale = useFontScale()
  return Math.round((useHasLargeFonts() ? TWO_LINES : ROW_HEIGHT) * Math.max(1, scale))
}

/** What the rows of one list share. */
export const ListContext = createContext({
  /** Otherwise nobody sees the rows, and they stay as they are. */
  isShown: true,
  /** The colours of each price after its last move. */
  lastStyles: new Map<string, PriceMoveStyle>(),
})

type Props = { symbol: string; onOpen: (symbol: string) => void }

export const ProductRow = memo(function ProductRow({ symbol, onOpen }: Props) {
  const { appTheme } = useAppTheme()
  const columns = useColumns()
  const height = useRowHeight()
  const code = symbol.replace('-', '')
  const name = useAppContent(s => s.SymbolName[symbol]) ?? code
  const positions = usePositionCount(symbol)
  return (
    <Button onPress={() => onOpen(symbol)} style={[styles.row, { height }, columns.row, appTheme.borderSeparator]}>
      <View style={columns.name}>
        <View style={styles.nameLine}>
          <CustomText
            bold
            numberOfLines={columns === large ? 1 : 2}
            adjustsFontSizeToFit
            minimumFontScale={columns === large ? 0.5 : 0.75}
            tone="core"
            style={styles.name}
          >
            {name}
          </CustomText>
          <CustomBadge count={positions} size={15} color={colors.primaryColor} />
        </View>
        <CustomText isMontserrat numberOfLines={1} adjustsFontSizeToFit tone="light" style={styles.code}>
          {code.toUpperCase()}
        </CustomText>
      </View>
      <Figures symbol={symbol} columns={columns} />
    </Button>
  )
})

/** The symbol's record as it was when one of the prices last changed. */
function useShownQuote(symbol: string) {
  const { isShown } = useContext(ListContext)
  const shown = useRef<SymbolQuote>(undefined)
  return useQuote(symbol, quote => {
    const last = shown.current
    const isSame = last?.bid === quote.bid && last?.ask === quote.ask && last?.digits === quote.digits
    if (!last || (isShown && !isSame)) shown.current = quote
    return shown.current ?? quote
  })
}

/** All that moves: the day's change, both prices and the spread between them. */
function Figures({ symbol, columns }: { symbol: string; columns: ReturnType<typeof useColumns> }) {
  const { isDark } = useAppTheme()
  const { lastStyles } = useContext(ListContext)
  const candleDisplayMode = useTradeRelatedStore(s => s.candleDisplayMode)
  const ystPrice = useTradeRelatedStore(s => s.YSTPrice)
  const symbolData = useShownQuote(symbol)
  const { bid = 0, ask = 0, prevBid, prevAsk, digits } = symbolData
  const { increaseNumber, increaseStyle } = getAmountOfIncrease({ isDark, ystPrice, symbolData, candleDisplayMode })

  const box = (side: 'bid' | 'ask', price: number, prevPrice?: number) => {
    const key = `${side} ${symbol}`
    const prevStyle = lastStyles.get(key)
    const style = getPriceJumpingColorStyle({ isDark, price, prevPrice, candleDisplayMode, prevStyle })
    lastStyles.set(key, style)
    const shown = round(price, digits, KEEP_ZERO_TRAILING)
    return (
      <View
        role="img"
        aria-label={`${translator.t(side === 'bid' ? 'tradeDetail.sell' : 'tradeDetail.buy')} ${shown}`}
        style={[styles.box, columns.price, { backgroundColor: style.backgroundColor }]}
      >
        <CustomText
          bold
          isMontserrat
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styles.price, columns.figure, { color: style.color }]}
        >
          {shown}
        </CustomText>
      </View>
    )
  }
  const spread = Math.abs(round(bid, digits) - round(ask, digits))
  return (
    <>
      <CustomText
        isMontserrat
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.change, columns.change, { color: increaseStyle.priceColor }]}
      >
        {appendPriceSymbol(increaseNumber, 2)}%
      </CustomText>
      <View style={columns.prices}>
        <CustomText isMontserrat style={styles.spread}>
          {deleteZeroFromHead(round(spread, digits, KEEP_ZERO_TRAILING)) || '0'}
        </CustomText>
        <View style={[styles.boxes, { gap: columns.row.gap }]}>
          {box('bid', bid, prevBid)}
          {box('ask', ask, prevAsk)}
        </View>
      </View>
    </>
  )
}

const usual = StyleSheet.create({
  row: { gap: 6, paddingHorizontal: 16 },
  name: { flex: 1 },
  change: { width: 54, textAlign: 'right' },
  price: { width: 76, paddingHorizontal: 2, textAlign: 'center' },
  figure: { fontSize: fontSize.sm },
  prices: {},
})
const narrow = StyleSheet.create({
  row: { gap: 3, paddingLeft: 16, paddingRight: 8 },
  name: usual.name,
  change: { ...usual.change, width: 46 },
  price: { ...usual.price, width: 66 },
  figure: { fontSize: 13 },
  prices: usual.prices,
})
const large = StyleSheet.create({
  row: { flexWrap: 'wrap', alignContent: 'center', gap: 6, paddingHorizontal: 16 },
  name: usual.name,
  change: { textAlign: 'right' },
  price: { flex: 1, paddingHorizontal: 6, textAlign: 'center' },
  figure: { fontSize: fontSize.sm },
  prices: { width: '100%' },
})

/**
 * On a narrow phone the figures move together, so that the names can still be told apart. Large prices have a line of
 * their own.
 */
export function useColumns() {
  const { width } = useWindowDimensions()
  return useHasLargeFonts() ? large : width < 375 ? narrow : usual
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1, fontSize: 13, lineHeight: 17 },
  code: { fontSize: 11, lineHeight: 16 },
  change: { fontSize: fontSize.xs, lineHeight: 17 },
  spread: { textAlign: 'center', fontSize: 10, lineHeight: 14, color: colors.lightText },
  boxes: { flexDirection: 'row' },
  box: { minHeight: 30, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
  price: { lineHeight: 20 },
})

/*
 * Draws the rows of the order lists: one for a position, one for a deal and one for a fee. The
 * position and deal rows each build a head and hand it to an expandable row, whose body is two
 * columns of labelled values. The fee row folds nothing out; it is a button that opens a detail
 * screen with the same record. The rows hold no state of their own and draw what their data
 * brings, putting a dash or an empty text where a value is missing.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import type { CopyTradeDeal, CopyTradePosition, CopyTradeTransaction } from '@/core/api/useCopyTrade'
import { colors } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { textsOf, translator } from '@/i18n'
import { ArrowRight, Button, CustomText, DetailLine, ExpandableRow, useAppTheme } from '@/ui'
import { held } from '../../../axes'
import { CopyTradeOpenDirection } from '../../../codes'
import { useTrend } from '../../../useTrend'
import { plusOf, portalTime } from '../../texts'

const t = textsOf('copyTrading.info.orderList')
/**
 * The screen name is the same for the three rows, and two of them share the key "dropdown", so the
 * component name is what tells their ids apart.
 */
const idOf = (componentName: string, btnKey: string) => ({
  screenName: SCREENS.COPY_TRADING_INFO,
  componentName,
  btnKey,
})

/**
 * The test is for an empty text as well as for null, so a time that portalTime turns into nothing
 * still shows a dash.
 */
const timeOf = (time?: string | null) => portalTime(time) || '-'
/** A half rounds upwards, also below zero. */
const cents = (amount?: number) => (amount == null ? '-' : (Math.round(held(amount)) / 100).toFixed(2))

/**
 * The provider's name has to come from the caller, as it isn't read from the position; without it
 * that line stays empty.
 */
export function DropDownHistory({ data, providerName = '' }: { data: CopyTradePosition; providerName?: string }) {
  const { isDark } = useAppTheme()
  const { colorOf } = useTrend()
  // Both are tested for truth, so zero counts as missing. A profit of 0 shows a grey dash, and a
  // close price of 0 leaves out the arrow and the second price.
  const { totalProfit, closePrice } = data
  // One hyphen is taken out of the symbol, so EUR-USD shows as EURUSD.
  const head = (
    <>
      <Side direction={data.openDirection} volume={data.openVolume || ''} />
      <Instrument symbol={data.symbol?.replace('-', '')}>
        <Price value={data.openPrice || ''} />
        {!!closePrice && <CopyOrderHistoryTo isDark={isDark} />}
        {!!closePrice && <Price value={closePrice} />}
      </Instrument>
      <CustomText bold isMontserrat size="sm" style={{ color: totalProfit ? colorOf(totalProfit) : colors.gray }}>
        {totalProfit ? `${plusOf(totalProfit)}${totalProfit}` : '-'}
      </CustomText>
    </>
  )
  return (
    <ExpandableRow id={idOf('CopyTradingInfoPosition', 'dropdown')} arrows="down-up" head={head}>
      <Columns
        left={[
          [t('orderId'), data.position ?? '-'],
          [t('openTime'), timeOf(data.openTime)],
          [t('closeTime'), timeOf(data.closeTime)],
          [t('providerName'), providerName],
          [t('copyPosition'), data.copyPosition ?? ''],
        ]}
        right={[
          [t('commission'), cents(data.commission)],
          [t('taxes'), cents(data.taxes)],
        ]}
      />
    </ExpandableRow>
  )
}

export function DropDownTrade({ data }: { data: CopyTradeDeal }) {
  const { appTheme } = useAppTheme()
  // The code in lower case is the end of the text's key: "IN" looks up copyTrading.info.trade.in,
  // and shows as "IN" if there is no such text. An empty entry draws no tag.
  const { entry } = data
  const head = (
    <>
      <Side direction={data.direction} volume={data.volume ?? ''} />
      <Instrument symbol={data.symbol}>
        <Price value={data.price ?? '-'} />
      </Instrument>
      {!!entry && (
        <CustomText tone="core" size="xs" style={[styles.tag, appTheme.coreBgColorOpacity1]}>
          {translator.lookUp(`copyTrading.info.trade.${String(entry).toLowerCase()}`, { defaultValue: String(entry) })}
        </CustomText>
      )}
    </>
  )
  return (
    <ExpandableRow id={idOf('CopyTradingInfoDeal', 'dropdown')} arrows="down-up" head={head}>
      <Columns
        left={[
          [t('orderId'), data.position ?? '-'],
          [t('time'), timeOf(data.time)],
        ]}
        right={[[t('price'), data.price ?? '-']]}
      />
    </ExpandableRow>
  )
}

/**
 * The whole transaction travels as a route parameter, and the detail screen draws its lines from
 * that, without an id to look up.
 */
export function FeeRow({ data }: { data: CopyTradeTransaction }) {
  const { isDark, appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  return (
    <Button
      id={idOf('CopyTradingInfoFee', 'fee_detail')}
      onPress={() => navigate(SCREENS.COPY_TRADING_FEE_DETAIL, { data })}
      style={[styles.fee, appTheme.borderSeparator]}
    >
      <View style={styles.fills}>
        <CustomText bold tone="core" size="sm">
          {t('fee')}
        </CustomText>
        <DetailLine label={t('platformId')} value={data.platformId ?? ''} />
        <DetailLine label={t('time')} value={timeOf(data.processTime)} />
      </View>
      <CustomText bold isMontserrat tone="core" size="sm">
        {`$${data.amount ?? ''}`}
      </CustomText>
      <ArrowRight isDark={isDark} />
    </Button>
  )
}

/** Red buys and green sells, whatever colours the user has chosen for prices. */
function Side({ direction, volume }: { direction?: string; volume: number | string }) {
  // A direction that is present but isn't BUY counts as a sell, for the label as well as for the
  // colour.
  const isBuy = direction === CopyTradeOpenDirection.BUY
  // A missing direction must be told from a sell here: it gets grey, and the label below gets a
  // dash.
  const colour = isBuy ? colors.primaryColor : direction ? colors.green : colors.gray
  return (
    <View style={styles.side}>
      <CustomText bold tone="white" size="xs" style={[styles.tag, { backgroundColor: colour }]}>
        {direction ? t(isBuy ? 'buy' : 'sell') : '-'}
      </CustomText>
      <CustomText tone="light" size="xs">
        {`${volume}${t('lot')}`}
      </CustomText>
    </View>
  )
}

/**
 * Takes the width that the side tag and the last column leave. The prices wrap onto a new line
 * when they don't fit.
 */
const Instrument = ({ symbol, children }: { symbol?: string; children: ReactNode }) => (
  <View style={styles.fills}>
    <CustomText bold isMontserrat tone="core" size="sm">
      {symbol}
    </CustomText>
    <View style={styles.prices}>{children}</View>
  </View>
)

/**
 * Accepts text as well as numbers, so that callers can pass a dash or nothing. It doesn't round: a
 * number shows with the decimals it came with.
 */
const Price = ({ value }: { value: number | string }) => (
  <CustomText isMontserrat tone="core" size="xs">
    {value}
  </CustomText>
)

/**
 * The line runs along the bottom to x 19 and then back up to 14, which gives an arrow with half a
 * head. Size and view box are equal, so one unit of the path is one unit of the layout.
 */
const CopyOrderHistoryTo = ({ isDark }: { isDark: boolean }) => (
  <Svg width={20} height={5} viewBox="0 0 20 5">
    <Path d="M0 4.5h19L14 .5" fill="none" stroke={isDark ? 'white' : '#1C1C1C'} strokeLinejoin="round" />
  </Svg>
)

/**
 * The label is also the React key in Columns, so two lines of one column must not share a label.
 */
type Lines = [label: string, value: string | number][]

/** Side by side, and one under the other where they don't fit. */
const Columns = ({ left, right }: { left: Lines; right: Lines }) => (
  <View style={styles.columns}>
    {[left, right].map((lines, i) => (
      <View key={i} style={styles.column}>
        {lines.map(([label, value]) => (
          <DetailLine key={label} label={label} value={value} />
        ))}
      </View>
    ))}
  </View>
)

/**
 * The tag hides its overflow because iOS doesn't clip a text's background to round corners
 * otherwise. The minimum width of the side keeps the instruments of neighbouring rows in line.
 */
const styles = StyleSheet.create({
  fills: { flex: 1, gap: 2 },
  side: { minWidth: 52, alignItems: 'center', gap: 2 },
  tag: {
    minWidth: 42,
    paddingHorizontal: 8,
    paddingVertical: 1,
    borderRadius: 4,
    overflow: 'hidden',
    textAlign: 'center',
  },
  prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 },
  columns: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 6 },
  column: { maxWidth: '100%', gap: 6 },
  fee: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
})

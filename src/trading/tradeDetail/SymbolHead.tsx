/*
 * Builds the upper part of the upright screen: name, star, code, time of the last quote and a
 * button to the contract on the left, the day's figures on the right. Name and quote are read from
 * shared state by symbol, so the parent passes only the symbol and a maker of tracking ids.
 * Contracts are not loaded with the screen; each press of the button requests the list and then
 * picks the screen to open.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { contents } from '@/core/api/useContents'
import { fontSize } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useAppContent } from '@/core/state'
import { convertMt4TimeToLocal, ISO_8601 } from '@/core/util/time'
import { useQuote } from '@/gateway'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, CustomText, type TrackingId, useAppTheme } from '@/ui'
import { StarButton } from '../favourites'
import { DayFigures } from './DayFigures'

type Props = { symbol: string; idOf: (btnKey: string) => TrackingId }

/** The symbol by name and code, with its star, the way to its contract, and the day's figures. */
export function SymbolHead({ symbol, idOf }: Props) {
  const { isDark, appTheme } = useAppTheme()
  // Takes out the first hyphen, so "EURUSD-" is shown as "EURUSD". Lookups and requests go on
  // using the full symbol.
  const code = symbol.replace('-', '')
  const name = useAppContent(s => s.SymbolName[symbol])
  // Without a known name the contract screen gets the raw symbol, whereas the heading below falls
  // back to the code without its hyphen.
  const openContract = useContract(symbol, name ?? symbol)
  return (
    <View style={[styles.head, appTheme.cardBgColor]}>
      <View style={styles.left}>
        <View style={styles.line}>
          <CustomText
            bold
            accessibilityRole="header"
            numberOfLines={2}
            adjustsFontSizeToFit
            minimumFontScale={0.6}
            tone="core"
            size="lg"
            style={styles.name}
          >
            {name ?? code}
          </CustomText>
          <StarButton id={idOf('add_fav')} symbol={symbol} />
        </View>
        <View style={[styles.line, styles.facts]}>
          <CustomText isMontserrat tone="light" style={styles.small}>
            {code}
          </CustomText>
          <QuoteTime symbol={symbol} />
        </View>
        <Button id={idOf('contract_detail')} onPress={openContract} style={[styles.pill, appTheme.coreBgColorOpacity1]}>
          <CustomText tone="core" style={styles.small}>
            {translator.t('tradeDetail.detail')}
          </CustomText>
          <Svg width={6} height={8} viewBox="0 0 6 8">
            <Path d="M0 0l6 4-6 4z" fill={isDark ? 'white' : '#1C1C1C'} />
          </Svg>
        </Button>
      </View>
      <View style={styles.right}>
        <DayFigures symbol={symbol} style={figures} />
      </View>
    </View>
  )
}

function QuoteTime({ symbol }: { symbol: string }) {
  // The quote's time is read as ISO 8601 in Chicago time and converted to local time. A quote that
  // has no time yet gives an empty string.
  const time = useQuote(symbol, ({ priceLastUdt }) =>
    priceLastUdt
      ? convertMt4TimeToLocal({
          time: priceLastUdt,
          currentFormat: ISO_8601,
          currentTimezone: 'America/Chicago',
        })
      : '',
  )
  // Leaves out the clock icon as well, so that it never stands without a time.
  if (!time) return null
  return (
    <View style={styles.time}>
      <Icon name="clock" size={12} color="#A7A7A9" />
      <CustomText isMontserrat numberOfLines={1} adjustsFontSizeToFit tone="light" style={[styles.small, styles.name]}>
        {time}
      </CustomText>
    </View>
  )
}

/** Opens the symbol's contract, or all contracts when none names it. */
function useContract(symbol: string, name: string) {
  const { navigate, isFocused } = useAppNavigation()
  // Both spellings are tried, in capitals: "EURUSD-" gives "EURUSD" and "EURUSD-". Titles are put
  // in capitals too before they are compared.
  const codes = [symbol.replace('-', ''), symbol].map(code => code.toUpperCase())
  return () =>
    contents.getContractDetailList({
      // Navigation happens only in here, so a request that doesn't succeed leaves the user on this
      // screen.
      successAction: ({ data }) => {
        if (!isFocused()) return // it would cover the order form that was opened meanwhile
        // The answer is a list of groups; a missing answer or a group without children counts as
        // empty.
        const contracts = (data ?? []).flatMap(({ children }) => children ?? [])
        // The first title that contains a code wins, not the closest one: among "XAUUSD", "eurusd
        // spot" and "EURUSD" the symbol "EURUSD-" leads to "eurusd spot". Contracts without a
        // title are passed over.
        const found = contracts.find(({ title }) => codes.some(code => title?.toUpperCase().includes(code)))
        if (found) navigate(SCREENS.CONTRACT_DETAILS, { id: found.id, name, symbol })
        else navigate(SCREENS.CONTRACT_DETAILS_LIST)
      },
    })
}

/**
 * `right` has a fixed width and `left` takes the rest. `name` may shrink within its line, which
 * leaves room for the star or the clock beside it.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  left: { flex: 1, alignItems: 'flex-start' },
  right: { width: 138, justifyContent: 'center', gap: 6 },
  line: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
  facts: { flexWrap: 'wrap', columnGap: 8, marginBottom: 6 },
  time: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 3 },
  small: { fontSize: 11, lineHeight: 16 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    borderRadius: 12,
    paddingHorizontal: 10,
    paddingVertical: 4,
  },
})
/**
 * Wrapping lets a long value drop below its label when the two don't fit side by side in the
 * narrow column.
 */
const figures = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 6 },
  label: { flexShrink: 1, fontSize: fontSize.xs, lineHeight: 18 },
  value: { fontSize: fontSize.xs, lineHeight: 18 },
})

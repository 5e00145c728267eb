/*
 * Shows the closed trades that useTradeHistory delivers, under a heading with the period and the
 * summed lots. As long as there are rows the list stays, and a failure only adds a retry below it.
 * Without rows, failed, not yet loaded and empty are told apart in that order, so a failed request
 * is not taken for an account without trades. While something loads, a shade with a spinner covers
 * whichever of these is showing.
 */
import { FlatList, StyleSheet, View } from 'react-native'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { round } from '@/core/util/round'
import { textsOf, translator } from '@/i18n'
import { CustomText, EmptyList, LoadFailed, Spinner } from '@/ui'
import { OrdersOnTheirWay } from './OrdersOnTheirWay'
import { TradeRow } from './TradeRow'
import { useTradeHistory } from './useTradeHistory'

const t = textsOf('position.tradeHistory')

/** The closed trades of the last 30 days. */
export function TradeHistory({ isFocus }: { isFocus: boolean }) {
  const { navigate } = useAppNavigation()
  // list is spread into the FlatList, where it overrides the props written before it and yields to
  // those written after it.
  const { fromDate, rows, isLoaded, isLoading, hasFailed, retry, list } = useTradeHistory(isFocus)
  // Covers the rows loaded so far, so the figure grows with each further page. Three trades of 0.1
  // sum to 0.30000000000000004, which the heading gets rounded to 0.3.
  const lots = rows.reduce((sum, { volume }) => sum + volume, 0)
  return (
    <View style={styles.whole}>
      {rows.length > 0 ? (
        <FlatList
          data={rows}
          keyExtractor={({ ticket }) => String(ticket)}
          contentContainerStyle={styles.list}
          showsVerticalScrollIndicator={false}
          {...list}
          ListHeaderComponent={<Heading period={`${fromDate} ${t('to')} ${t('today')}`} lots={round(lots, 2)} />}
          ListFooterComponent={hasFailed ? <LoadFailed onRetry={retry} /> : undefined}
          renderItem={({ item }) => (
            <TradeRow trade={item} onPress={() => navigate(SCREENS.TRADE_HISTORY_DETAIL, { data: item })} />
          )}
        />
      ) : hasFailed ? (
        <LoadFailed onRetry={retry} />
      ) : !isLoaded ? (
        <OrdersOnTheirWay />
      ) : (
        <EmptyList text={translator.t('position.noDataMsg')} />
      )}
      {isLoading && (
        <View
          role="progressbar"
          accessible
          aria-label={translator.t('chartSetting.loading')}
          style={[StyleSheet.absoluteFill, styles.shade]}
        >
          <Spinner aria-hidden size="large" />
        </View>
      )}
    </View>
  )
}

/**
 * The number is nested in the text of its label, so that both run on as one line while it keeps
 * its own font and tone.
 */
function Heading({ period, lots }: { period: string; lots: number }) {
  return (
    <View style={styles.heading}>
      <CustomText tone="light" size="xs">
        {period}
      </CustomText>
      <CustomText tone="light" size="xs">
        {`${t('lots')} `}
        <CustomText bold isMontserrat tone="core">
          {lots}
        </CustomText>
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  list: { paddingHorizontal: 16, paddingBottom: 16 },
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 12,
    paddingVertical: 10,
  },
  shade: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.4)' },
})

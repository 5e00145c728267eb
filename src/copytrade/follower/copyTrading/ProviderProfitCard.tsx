/*
 * Draws one provider of the ranking as a pressable card: avatar, name, follower count, a small
 * chart of recent returns and three figures. The data comes in as one record, and the same record
 * is handed back to the parent on a press. A subscription on the record adds a date line, a badge
 * and extra space at the top, unless it counts as unfinished. Trend colours, locale and window
 * width are read from hooks, so those can redraw the card although it is memoised.
 */
import { memo } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import type { ProviderRating } from '@/core/api/useCopyTrade'
import { colors } from '@/core/palette'
import { useApp } from '@/core/state'
import { labelled, textsOf } from '@/i18n'
import { Icon } from '@/images'
import { Amount, Button, CustomText, useAppTheme, useCardStyle, useRouteName } from '@/ui'
import { Sparkline } from '@/ui/charts'
import { ProviderAvatar } from '../../ProviderAvatar'
import { useTrend } from '../../useTrend'
import { isUnfinished } from '../subscriptions'
import { portalTime, printPrice } from '../texts'

const t = textsOf('copyTrading.index')
/**
 * Limits the points drawn, not the history used to work out the lift.
 */
const POINTS = 20

/** The last returns, lifted by the depth of the lowest of all. */
function recentReturns({ history }: ProviderRating) {
  // A missing or non-numeric return counts as 0 instead of being dropped, so the other points keep
  // their places and no NaN reaches Math.min, where a single one would spoil the lift for the
  // whole line.
  const returns = (history?.entries ?? []).map(({ rt }) => Number(rt) || 0)
  // Returns of -3, 2 and 5 give a lift of 3 and the points 0, 5 and 8. Since the minimum is taken
  // over the whole history, the lowest drawn point may lie above 0 when the deepest loss is older
  // than the slice. With no entries Math.min gives Infinity, but there is then no point to add it
  // to and the result is an empty list.
  const lift = Math.abs(Math.min(...returns))
  return returns.slice(-POINTS).map(value => value + lift)
}

/**
 * The handler should keep its identity between renders of the parent: memo compares props
 * shallowly, so a new function each time would redraw every card of the list.
 */
type Props = { data: ProviderRating; onPressProvider: (data: ProviderRating) => void }

/** A provider in the ranking. */
export const ProviderProfitCard = memo(function ProviderProfitCard({ data, onPressProvider }: Props) {
  const { appTheme } = useAppTheme()
  const { colorOf, fillOf } = useTrend()
  const locale = useApp(s => s.locale)
  const screenName = useRouteName()
  // Below a width of 360 the avatar, chart and amounts all shrink together, which leaves the name
  // room beside them.
  const isNarrow = useWindowDimensions().width < 360
  const { totalProfit, returnWeek } = data
  // One that was begun and never switched on copies nothing.
  const subscription = data.subscription && !isUnfinished(data.subscription) ? data.subscription : undefined
  // Each entry is a title, a value and a flex share. The shares 1, 1 and 2 give the total profit
  // half of the row, and "as const" keeps the entries typed as tuples for the destructuring below.
  // The titles also serve as React keys, so they have to differ from each other. A weekly return
  // of 0 or an empty one shows as a dash, without the percent sign.
  const figures = [
    [t('average'), data.geometricAverageReturnWeekly || '-', 1],
    [t('rate'), returnWeek ? `${returnWeek}%` : '-', 1],
    [t('totalProfit'), printPrice(totalProfit, data.account?.currency), 2],
  ] as const
  return (
    <Button
      id={{ screenName, componentName: 'ProviderProfitCard', btnKey: 'provider_list' }}
      onPress={() => onPressProvider(data)}
      style={[useCardStyle(), subscription && styles.marked]}
    >
      <View style={styles.row}>
        <ProviderAvatar path={data.public?.avatarPath} size={isNarrow ? 48 : 60} />
        <View style={styles.fills}>
          <View style={styles.row}>
            <View style={styles.fills}>
              <CustomText bold tone="core" size="md" numberOfLines={2}>
                {data.accountName}
              </CustomText>
              <CustomText tone="light" size="xs">
                {labelled(t('providersFollower'), data.extension?.investors ?? '-')}
              </CustomText>
            </View>
            <Sparkline
              width={isNarrow ? 72 : 120}
              height={40}
              values={recentReturns(data)}
              color={colorOf(totalProfit)}
              fill={fillOf(0.39, 0.39)}
            />
          </View>
          {subscription && (
            <CustomText tone="light" size="xs">
              {labelled(t('subscriptionDate'), portalTime(subscription.registerTime, 'YY/MM/DD') || '-')}
            </CustomText>
          )}
        </View>
      </View>
      <View style={styles.figures}>
        {figures.map(([title, value, flex]) => (
          <View key={title} style={[styles.figure, appTheme.contentBgColor, { flex }]}>
            <CustomText tone="light" size="tiny" style={styles.centred}>
              {title}
            </CustomText>
            <Amount size={isNarrow ? 'xs' : 'sm'} style={styles.centred}>
              {value}
            </Amount>
          </View>
        ))}
      </View>
      {subscription && (
        <View style={[styles.badge, { backgroundColor: locale === 'en' ? '#2A2A2A' : colors.primaryColor }]}>
          <Icon name="tick" size={12} color={colors.white} />
          <CustomText bold tone="white" size="tiny">
            {t('subscribed')}
          </CustomText>
        </View>
      )}
    </Button>
  )
})

/**
 * The badge is positioned absolutely and takes no space in the layout, so a marked card gets a top
 * padding of 24 to keep its content from lying under it.
 */
const styles = StyleSheet.create({
  marked: { paddingTop: 24 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  fills: { flex: 1 },
  figures: { flexDirection: 'row', gap: 6 },
  figure: { justifyContent: 'space-between', gap: 2, paddingHorizontal: 2, paddingVertical: 8, borderRadius: 6 },
  centred: { textAlign: 'center' },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderTopRightRadius: 8,
    borderBottomLeftRadius: 8,
  },
})

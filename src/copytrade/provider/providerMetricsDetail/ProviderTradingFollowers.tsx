/*
 * Shows how many copiers a provider has, with the new and the cancelled ones below as counts and
 * as shares of that total. `ProviderTradingFollowers` lays out the card and shows dashes until
 * `followers` is there. Only then is `Counter` mounted, which is why the first total runs up from
 * 0, while later totals run on from the number in view.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { addNumberSeparator } from '@/core/util/format'
import { KEEP_ZERO_TRAILING, round } from '@/core/util/round'
import { textsOf } from '@/i18n'
import { Card, CustomText, isMotionReduced } from '@/ui'
import { useTrend } from '../../useTrend'
import { shareOf } from './figures'

const t = textsOf('copyTrading.providerTrading')
/**
 * The length of a whole run, however far the number has to go. At one step every 40 ms that is
 * about 50 updates.
 */
const COUNTING_MS = 2000
const STEP_MS = 40

type Followers = { totalFollowers: number; activeFollowers: number; inActiveFollowers: number }

export function ProviderTradingFollowers({ followers }: { followers?: Followers }) {
  const { highColor, lowColor } = useTrend()
  // The sign is also the React key, so it must differ between the groups. Both shares are taken of
  // `totalFollowers`: 1 new copier with a total of 3 reads "+33.33%", and a total of 0 gives 0
  // through `shareOf` instead of a division by zero.
  const groups = [
    { sign: '+', count: followers?.activeFollowers, color: highColor, label: t('newFollowers') },
    { sign: '-', count: followers?.inActiveFollowers, color: lowColor, label: t('cancelledFollowers') },
  ]
  return (
    <Card title={t('followersTotal')}>
      <View style={styles.total}>
        {followers ? <Counter value={followers.totalFollowers} /> : <Total>-</Total>}
        <CustomText tone="light" size="sm">
          {t('people')}
        </CustomText>
      </View>
      <View style={styles.groups}>
        {groups.map(({ sign, count, color, label }) => (
          <View key={sign} style={styles.group}>
            <CustomText bold tone="core" size="md" style={styles.centred}>
              {count === undefined ? '-' : `${sign}${count} ${t('people')}`}
            </CustomText>
            <CustomText bold isMontserrat tone="core" size="sm" style={followers && { color }}>
              {count === undefined
                ? '-'
                : `${sign}${round(shareOf(count, followers?.totalFollowers) * 100, 2, KEEP_ZERO_TRAILING)}%`}
            </CustomText>
            <CustomText tone="light" size="xs" style={styles.centred}>
              {label}
            </CustomText>
          </View>
        ))}
      </View>
    </Card>
  )
}

const Total = ({ children }: { children: string }) => (
  <CustomText bold isMontserrat tone="core" size="threexl">
    {children}
  </CustomText>
)

/** Counts from the number it shows, at first from 0, to a new one. */
function Counter({ value }: { value: number }) {
  const [shown, setShown] = useState(0)
  // Lets the effect read the number in view without depending on it. With `shown` among the
  // dependencies, each step would tear the timer down and start the run afresh.
  const latest = useRef(shown)
  latest.current = shown
  useEffect(() => {
    const from = latest.current
    // Nothing to animate, or the user wants less motion: the value is set at once and no timer
    // starts, so there is nothing to clean up either.
    if (from === value || isMotionReduced()) return setShown(value)
    const start = performance.now()
    const timer = setInterval(() => {
      // Goes from 1 to 0 by the clock and not by the number of steps, so late timers do not
      // stretch the run. The square makes it slow down towards the end: from 0 to 100, half the
      // time leaves 0.5, and 100 - 100 * 0.25 shows 75. At 0 the value is met exactly and the
      // timer ends.
      const left = Math.max(0, 1 - (performance.now() - start) / COUNTING_MS)
      setShown(Math.round(value - (value - from) * left ** 2))
      if (!left) clearInterval(timer)
    }, STEP_MS)
    // Stops a run that is still going when the value changes or the counter unmounts; otherwise
    // two timers would write to `shown` in turn.
    return () => clearInterval(timer)
  }, [value])
  return <Total>{addNumberSeparator(shown)}</Total>
}

const styles = StyleSheet.create({
  total: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center', gap: 6 },
  groups: { flexDirection: 'row', gap: 12 },
  group: { flex: 1, alignItems: 'center', gap: 4 },
  centred: { textAlign: 'center' },
})

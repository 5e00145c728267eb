/*
 * Draws the strategies that `useStrategies` gives for one asset tag as a column of cards. The
 * articles win over the failure notice, which shows only while there are none to draw, and the
 * skeleton stands in until either comes. The measured width sets one picture height for real and
 * empty cards alike. A press opens the detail screen with the article already held, without
 * another request.
 */
import { StyleSheet, View } from 'react-native'
import type { StrategyArticle } from '@/core/api/contentRecords'
import { borderRadius } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { RemoteImage } from '@/platform/RemoteImage'
import {
  Button,
  CustomText,
  EmptyList,
  LoadFailed,
  Skeleton,
  SkeletonLine,
  useAppTheme,
  useRouteName,
  useWidth,
} from '@/ui'
import { readStrategy } from '../../research/article'
import { RateAndTag } from '../../research/RateAndTag'
import { TimeConverter } from '../../research/times'
import { type AssetTag, useStrategies } from './useStrategies'

/** The strategies at their full height: the home page scrolls them. */
export function TabsStrategy({ homeAssetTag }: { homeAssetTag: AssetTag }) {
  // An empty list still counts as loaded: it draws an empty column with the `EmptyList` note below
  // it. `area` is spread into `LoadFailed` and so brings the properties for its retry.
  const { articles, area } = useStrategies(homeAssetTag)
  const { width, onLayout } = useWidth()
  // A list 360 wide gives pictures 200 high. The lower bound keeps a width under 160 from giving a
  // negative height.
  const pictureHeight = Math.max(0, width - 160)
  return (
    <View onLayout={onLayout}>
      {articles ? (
        <View style={styles.list}>
          {articles.map((article, i) => (
            <StrategyCard key={i} data={article} pictureHeight={pictureHeight} />
          ))}
        </View>
      ) : area.hasFailed ? (
        <LoadFailed {...area} />
      ) : (
        <Skeleton style={styles.list}>
          {[1, 2, 3].map(place => (
            <EmptyCard key={place} pictureHeight={pictureHeight} />
          ))}
        </Skeleton>
      )}
      {articles?.length === 0 && <EmptyList style={styles.none} />}
    </View>
  )
}

/**
 * Uses the card style and picture height of `StrategyCard`, so that the page moves little when the
 * articles arrive.
 */
function EmptyCard({ pictureHeight }: { pictureHeight: number }) {
  const { appTheme } = useAppTheme()
  return (
    <View style={[styles.card, appTheme.cardBgColor]}>
      <SkeletonLine size="xs" width="30%" />
      <SkeletonLine size="md" width="90%" />
      <SkeletonLine size="sm" width="40%" />
      <View style={[styles.picture, appTheme.paginationUnSelected, { height: pictureHeight }]} />
    </View>
  )
}

function StrategyCard({ data, pictureHeight }: { data: StrategyArticle; pictureHeight: number }) {
  const { isDark, appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  const screenName = useRouteName()
  // The theme is an input here, so a switch between dark and light reads the article again. An
  // empty date or title leaves out its line, while the rate, the tag and the picture are rendered
  // in any case.
  const { title, keywords, direction, publishedAt, picture } = readStrategy(data, isDark)
  return (
    <Button
      id={{ screenName, componentName: 'TabsStrategy', btnKey: 'strategy_detail' }}
      customField={{ customField1: title }}
      onPress={() => navigate(SCREENS.NEWS_STRATEGY_DETAIL, { data })}
      style={[styles.card, appTheme.cardBgColor]}
    >
      {!!publishedAt && <TimeConverter dateTime={publishedAt} />}
      {!!title && (
        <CustomText bold tone="core" size="md">
          {title}
        </CustomText>
      )}
      <RateAndTag option={direction} tag={keywords} />
      <RemoteImage uri={picture} style={[styles.picture, { height: pictureHeight }]} />
    </Button>
  )
}

/**
 * `none` gives up growing and sets its own distance from the top, as the home page does the
 * scrolling and there is no full screen to fill.
 */
const styles = StyleSheet.create({
  list: { gap: 12, paddingHorizontal: 16 },
  none: { flexGrow: 0, paddingTop: 48 },
  card: { gap: 6, padding: 8, paddingTop: 10, borderRadius },
  picture: { marginTop: 2, borderRadius: 4 },
})

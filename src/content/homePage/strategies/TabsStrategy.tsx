import { StyleSheet, useWindowDimensions, View } from 'react-native'
import type { StrategyArticle } from '@/core/api/useContents'
import { borderRadius } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { RemoteImage } from '@/platform/RemoteImage'
import { Button, CustomText, Spinner, useAppTheme, useRouteName, useWidth } from '@/ui'
import { readStrategy } from '../../research/article'
import { RateAndTag } from '../../research/RateAndTag'
import { TimeConverter } from '../../research/times'
import { type AssetTag, useStrategies } from './useStrategies'

/** The strategies at their full height: the home page scrolls them. */
export function TabsStrategy({ homeAssetTag }: { homeAssetTag: AssetTag }) {
  const { articles, isLoading, isHidden } = useStrategies(homeAssetTag)
  const { width, onLayout } = useWidth()
  const { height } = useWindowDimensions()
  const spinner = isLoading && (
    <View style={[styles.waiting, { height: Math.max(80, height - 384) }]}>
      <Spinner size="large" />
    </View>
  )
  return (
    // The empty area keeps its room, or the page would jump under the finger that chose a filter.
    <View onLayout={onLayout} style={[styles.list, isHidden && { height }]}>
      {!isHidden && (
        <>
          {spinner}
          {articles.map((article, i) => (
            <StrategyCard key={i} data={article} pictureHeight={Math.max(0, width - 160)} />
          ))}
          {spinner}
        </>
      )}
    </View>
  )
}

function StrategyCard({ data, pictureHeight }: { data: StrategyArticle; pictureHeight: number }) {
  const { isDark, appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  const screenName = useRouteName()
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

const styles = StyleSheet.create({
  list: { gap: 12, paddingHorizontal: 16 },
  waiting: { alignItems: 'center', justifyContent: 'center' },
  card: { gap: 6, padding: 8, paddingTop: 10, borderRadius },
  picture: { marginTop: 2, borderRadius: 4 },
})

/*
 * Draws the articles that `useAnalysis` loads as one column of cards. The hook owns pages,
 * language and failures; from `articles` and `hasFailed` the list chooses between a skeleton,
 * cards, a note that there are none, and a retry below the cards. The width measured on the outer
 * view goes down to each row, which sizes its cover by it. `goOn` serves both the retry button and
 * the parent, which reaches it through `atEnd`. A press on a card fetches the article's detail
 * first and then navigates with it.
 */
import { memo, type Ref, useImperativeHandle } from 'react'
import { Platform, ScrollView, StyleSheet, View } from 'react-native'
import type { AnalysisArticle } from '@/core/api/contentRecords'
import { contents } from '@/core/api/useContents'
import { underOverlay } from '@/core/overlay'
import { borderRadius, colors } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { formatTime } from '@/core/util/time'
import { translator } from '@/i18n'
import { RemoteImage } from '@/platform/RemoteImage'
import {
  Button,
  CustomText,
  EmptyList,
  LoadFailed,
  PullToRefresh,
  Skeleton,
  SkeletonLine,
  useAppTheme,
  useRouteName,
  useWidth,
} from '@/ui'
import { shortened } from '../../shortened'
import { useAnalysis } from './useAnalysis'

const LONGEST_TEXT = 20
/**
 * The `$` also takes a tag that the text breaks off in: "<b>Gold</b> up <a hre" becomes "Gold up
 * ". Entities such as &amp; stay as they are.
 */
const withoutTags = (html: string) => html.replace(/<[^>]*(>|$)/g, '')

/** The broker's articles at their full height: the home page scrolls them, and calls `atEnd` at its end. */
export function NewsAnalysis({ atEnd }: { atEnd?: Ref<() => void> }) {
  // `articles` is undefined until a first page has come or failed. If that first page fails it is
  // an empty list with `hasFailed` set, so the retry shows and the note for an empty list does
  // not.
  const { articles, hasFailed, isRetrying, isRefreshing, refresh, goOn } = useAnalysis()
  // The parent's ref holds `goOn` itself. It does nothing unless a page has failed and isn't being
  // asked for yet, so the parent may call it as often as its scroll events come.
  useImperativeHandle(atEnd, () => goOn, [goOn])
  const { width, onLayout } = useWidth()
  return (
    <View onLayout={onLayout}>
      <ScrollView
        testID="analysis"
        // A browser would let no finger scroll the page from here either.
        scrollEnabled={Platform.OS === 'web'}
        contentContainerStyle={styles.list}
        refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} />}
      >
        {articles?.map(article => (
          <Row key={String(article.id)} article={article} width={width} />
        ))}
        {articles?.length === 0 && !hasFailed && <EmptyList style={styles.none} />}
        {articles && hasFailed && <LoadFailed onRetry={goOn} isLoading={isRetrying} />}
        {!articles && (
          <Skeleton style={styles.waiting}>
            {[1, 2, 3].map(place => (
              <EmptyRow key={place} width={width} />
            ))}
          </Skeleton>
        )}
      </ScrollView>
    </View>
  )
}

/**
 * Has the card and cover measures of `Row`, so that little moves when the articles replace it. A
 * list 360 wide gives a cover of 144 by 120.
 */
function EmptyRow({ width }: { width: number }) {
  const { appTheme } = useAppTheme()
  return (
    <View style={[styles.card, appTheme.cardBgColor]}>
      <View style={[styles.cover, appTheme.paginationUnSelected, { width: width / 2.5, height: width / 3 }]} />
      <View style={styles.texts}>
        <SkeletonLine size="sm" width="90%" />
        <SkeletonLine size="xs" width="60%" />
      </View>
    </View>
  )
}

/** A further page redraws none of the hundreds of rows above it. `width` is the list's. */
const Row = memo(({ article, width }: { article: AnalysisArticle; width: number }) => {
  // `memo` compares the props by identity. That works because the hook keeps the first object it
  // got for an id, even when a later page brings the same article again.
  const { appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  const screenName = useRouteName()
  const open = () =>
    underOverlay(() =>
      contents.getAnalysisDetail({
        id: article.id,
        // The detail screen gets its data as a parameter, so it opens only from here; a request
        // that fails doesn't navigate.
        successAction: data => navigate(SCREENS.NEWS_ANALYSIS_DETAIL, { data }),
      }),
    )
  return (
    <Button
      id={{ screenName, componentName: 'NewsAnalysis', btnKey: 'news_analysis' }}
      customField={{ customField1: String(article.id) }}
      onPress={open}
      style={[styles.card, appTheme.cardBgColor]}
    >
      <RemoteImage
        uri={article.cover}
        style={[styles.cover, appTheme.cardBgColor2, { width: width / 2.5, height: width / 3 }]}
      />
      <View style={styles.texts}>
        <CustomText bold numberOfLines={2} tone="core" size="sm">
          {shortened(article.title ?? '', LONGEST_TEXT)}
        </CustomText>
        <CustomText numberOfLines={2} tone="light" size="xs">
          {shortened(withoutTags(article.description ?? ''), LONGEST_TEXT)}
        </CustomText>
        <View style={styles.foot}>
          <CustomText tone="light" size="xs">
            {formatTime(article.pubtime, 'YYYY.M.D')}
          </CustomText>
          <View style={styles.pill}>
            <CustomText tone="white" size="tiny">
              {translator.t('newsCommentary.detail')}
            </CustomText>
          </View>
        </View>
      </View>
    </Button>
  )
})

/**
 * `texts` takes the width that the cover leaves. The automatic margin of `foot` pushes the date
 * and the pill to the bottom of the card when the cover is taller than the texts, and wrapping
 * lets the pill drop below the date when both don't fit.
 */
const styles = StyleSheet.create({
  list: { minHeight: 120, gap: 12, paddingTop: 15, paddingHorizontal: 16 }, // an empty one can still be pulled
  waiting: { gap: 12 },
  none: { flexGrow: 0, paddingTop: 32 },
  card: { flexDirection: 'row', gap: 10, padding: 8, borderRadius },
  cover: { borderRadius: 4 },
  texts: { flex: 1, gap: 4 },
  foot: {
    marginTop: 'auto',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 4,
  },
  pill: { paddingHorizontal: 9, paddingVertical: 4, borderRadius: 12, backgroundColor: colors.primaryColor },
})

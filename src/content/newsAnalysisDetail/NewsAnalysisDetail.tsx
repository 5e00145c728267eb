/*
 * Shows an article's cover, its title and its HTML body, the last in a web view within a scrolling
 * page. The body's page measures itself and posts its height, `heightIn` checks the message, and
 * the box around the web view takes that height, so that the outer page does the scrolling.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { borderRadius } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { translator } from '@/i18n'
import { RemoteImage } from '@/platform/RemoteImage'
import { WebPage } from '@/platform/WebPage'
import { CustomText, Page, useAppTheme } from '@/ui'
import { articlePage, heightIn } from './articlePage'

/** One of the broker's own articles. */
export function NewsAnalysisDetail({ route }: ScreenProps<'NEWS_ANALYSIS_DETAIL'>) {
  const { isDark } = useAppTheme()
  // Holds until the first usable report. A page whose scripts don't run keeps it and scrolls
  // inside the box.
  const [height, setHeight] = useState(300)
  const { data } = route.params
  const { cover, title, content } = data
  return (
    <Page title={translator.t('newsCommentary.title')} isScrolling>
      <View style={styles.article}>
        {!!cover && <RemoteImage uri={cover} style={styles.cover} />}
        {!!title && (
          <CustomText bold tone="core" size="lg">
            {title}
          </CustomText>
        )}
        {!!content && (
          <View testID="article" style={{ height }}>
            <WebPage
              html={articlePage(content, isDark)}
              label={title}
              hasVerticalBar={false}
              onMessage={message => {
                // Undefined for whatever is no positive number, so the last good height stays:
                // after 900, a report of 0 changes nothing.
                const reported = heightIn(message)
                if (reported) setHeight(reported)
              }}
            />
          </View>
        )}
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  article: { gap: 14, padding: 16, paddingTop: 8 },
  cover: { width: '100%', aspectRatio: 69 / 37, borderRadius },
})

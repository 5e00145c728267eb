import { useEffect, useState } from 'react'
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native'
import { config } from '@/core/config'
import { colors, flex } from '@/core/palette'
import { useApp } from '@/core/state'
import { translator } from '@/i18n'
import { WebPage } from '@/platform/WebPage'
import { LoadFailed, Spinner, useAppTheme } from '@/ui'
import { PageFailed } from '../../PageFailed'
import { isWidgetState, measuringScript, type NewsKind, type WidgetState, widgetPage } from './pages'

type Props = { type: NewsKind }
const labelOf = (type: NewsKind) => translator.t(type === 'news' ? 'homePage.fastNews' : 'homePage.calender')

/** The news or the calendar: in Chinese the broker's own pages, otherwise an outside service's widgets. */
export function NewsCalender({ type }: Props) {
  const isChinese = useApp(s => s.locale === 'zh_cn' || s.locale === 'zh_tc')
  return isChinese ? <OwnPage key={type} type={type} /> : <Widget key={type} type={type} />
}

/** Covered until the service's script has come: without it the page is an empty white area. */
function Widget({ type }: Props) {
  const { height } = useWindowDimensions()
  const { appTheme } = useAppTheme()
  const [attempt, setAttempt] = useState(1)
  const [state, setState] = useState<WidgetState>()
  useEffect(() => {
    if (state) return
    const timer = setTimeout(() => setState('failed'), config.timeout)
    return () => clearTimeout(timer)
  }, [state])
  const retry = () => {
    setState(undefined)
    setAttempt(attempt + 1)
  }
  return (
    <View style={[styles.widget, { height: height / 2 }]}>
      <WebPage
        key={attempt}
        html={widgetPage(type)}
        isNested
        label={labelOf(type)}
        onMessage={text => isWidgetState(text) && setState(text)}
      />
      {state !== 'there' && (
        <View style={[StyleSheet.absoluteFill, flex.center, appTheme.coreBgColor]}>
          {state || attempt > 1 ? <LoadFailed onRetry={retry} isLoading={!state} /> : <Spinner />}
        </View>
      )}
    </View>
  )
}

/** As high as its page, so that the home page scrolls it. */
function OwnPage({ type }: Props) {
  const { appTheme } = useAppTheme()
  const window = useWindowDimensions()
  const [height, setHeight] = useState(0)
  const [hasLoaded, setLoaded] = useState(false)
  const url = type === 'news' ? config.NEWS_URL : config.CALENDAR_URL
  // In a browser our script can't get into the page, and a page that has moved to another address isn't heard.
  // Until a height is known, it scrolls in a window.
  const isUnmeasured = (Platform.OS === 'web' || hasLoaded) && !!url && !height
  return (
    <View
      testID="own-page"
      style={[styles.own, appTheme.coreBgColor, { height: isUnmeasured ? window.height / 2 : height }]}
    >
      {!!url && (
        <WebPage
          url={url}
          label={labelOf(type)}
          script={measuringScript(type)}
          isScrolling={isUnmeasured}
          isNested={isUnmeasured}
          onLoad={() => setLoaded(true)}
          renderFailure={retry => <PageFailed onRetry={retry} />}
          onMessage={text => setHeight(known => Math.max(known, Number.parseInt(text, 10) || 0))}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ widget: { backgroundColor: colors.white }, own: { marginBottom: 60 } })

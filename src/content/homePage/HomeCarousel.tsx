import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback, useContext, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import type { Banner } from '@/core/api/contentRecords'
import { contents } from '@/core/api/useContents'
import { backEndUrl } from '@/core/http/base'
import { untilAnswered } from '@/core/http/untilAnswered'
import { borderRadius } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { translator } from '@/i18n'
import { RemoteImage } from '@/platform/RemoteImage'
import { Skeleton, trackPress, useAppTheme, useRouteName } from '@/ui'
import { HomeLoads } from './loads'
import { Pager } from './Pager'

type Props = { setRefreshPage: (isRefreshing: boolean) => void }

/** The banners, where there are any. They load at each focus of the tab and with its content, until an answer comes. */
export function HomeCarousel({ setRefreshPage }: Props) {
  const { round } = useContext(HomeLoads)
  const [banners, setBanners] = useState<Banner[] | 'loading' | 'failed'>('loading')
  /** The round whose failure has been told: one that lasts is told at a pull, not at each return to the tab. */
  const toldRound = useRef<number>(undefined)
  const isFocused = useIsFocused()
  useFocusEffect(
    useCallback(() => {
      const keepPlace = () => setBanners(held => (held === 'failed' ? 'loading' : held))
      keepPlace()
      const end = untilAnswered((_, isOver) => {
        const hiddenAlert = toldRound.current === round
        toldRound.current = round
        return contents.getBanners({
          hiddenAlert,
          successAction: () => {
            toldRound.current = undefined
          },
          failAction: () => isOver() || setBanners(held => (held === 'loading' ? 'failed' : held)),
          finalAction: () => setRefreshPage(false),
        })
      }, setBanners)
      return () => {
        end()
        keepPlace() // now, not under the finger of the user who comes back
      }
    }, [round, setRefreshPage]),
  )

  if (banners === 'failed' || !banners.length) return <View style={styles.none} />
  const slides =
    banners === 'loading'
      ? [<EmptySlide key="loading" />]
      : banners.map((banner, i) => <Slide key={i} {...banner} index={i} />)
  return (
    <View style={styles.carousel}>
      <Pager testID="banners" everyMs={isFocused ? 3000 : undefined} pages={slides} />
    </View>
  )
}

function EmptySlide() {
  const { appTheme } = useAppTheme()
  return (
    <Skeleton style={styles.slide}>
      <View style={[styles.picture, appTheme.cardBgColor2]} />
    </Skeleton>
  )
}

function Slide({ image, linkUrl, index }: Banner & { index: number }) {
  const { appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  const routeName = useRouteName()
  const open = () => {
    trackPress(`${routeName}_HomeCarousel_${index}`.toLowerCase())
    if (linkUrl) navigate(SCREENS.WEBVIEW_PAGE, { url: linkUrl, title: '', content: '' })
  }
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${translator.t('homePage.quickAccess.activityCenter')} ${index + 1}`}
      onPress={open}
      style={({ pressed }) => [styles.slide, pressed && !!linkUrl && styles.pressed]}
    >
      <RemoteImage uri={image && backEndUrl(image)} style={[styles.picture, appTheme.cardBgColor2]} />
    </Pressable>
  )
}

const aspectRatio = 345 / 130
const styles = StyleSheet.create({
  carousel: { width: '100%', aspectRatio, marginBottom: 3 },
  none: { height: 12 },
  slide: { marginHorizontal: 16 },
  picture: { width: '100%', aspectRatio, borderRadius },
  pressed: { opacity: 0.2 },
})

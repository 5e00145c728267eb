import dayjs from 'dayjs'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { type Announcement, contents } from '@/core/api/useContents'
import { flex } from '@/core/palette'
import { openListing } from '@/core/push/listing'
import { useAppNavigation } from '@/core/routes'
import { accountStageStore } from '@/core/state'
import { translator } from '@/i18n'
import { ArrowRight, Button, CustomText, HomeNotices, useAppTheme, useRouteName } from '@/ui'

/** The newest announcement, and the way to all of them. */
export function IBHomeAnnouncements() {
  const { isDark, appTheme } = useAppTheme()
  const screenName = useRouteName()
  const navigation = useAppNavigation()
  const [newest, setNewest] = useState<Announcement>()
  useEffect(() => {
    contents.getAnnouncements({ successAction: ([first]) => setNewest(first) })
  }, [])
  const published = dayjs(newest?.publishDate ?? null)
  return (
    <View style={[styles.strip, appTheme.cardBgColor]}>
      <HomeNotices isDark={isDark} />
      <CustomText numberOfLines={1} tone="core" size="xs" style={styles.title}>
        {newest?.title}
      </CustomText>
      <CustomText tone="light" size="xs">
        {published.isValid() ? published.format('MM-DD') : ''}
      </CustomText>
      <Button
        id={{ screenName, componentName: 'IBHomeAnnouncements', btnKey: 'more' }}
        onPress={() => accountStageStore.getState().clientInfo?.id && openListing('ANNOUNCEMENT', navigation)}
        style={styles.more}
      >
        <CustomText tone="core" size="xs">
          {translator.t('newsMain.more')}
        </CustomText>
        <ArrowRight isDark={isDark} />
      </Button>
    </View>
  )
}

const styles = StyleSheet.create({
  strip: { ...flex.row, gap: 8, paddingLeft: 12, borderRadius: 8 },
  title: { flex: 1 },
  more: { ...flex.row, gap: 2, minHeight: 40, paddingLeft: 4, paddingRight: 12 },
})

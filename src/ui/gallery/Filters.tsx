import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { textsOf } from '@/i18n'
import { Button, Chips, CustomText, Page, SearchBox, useAppTheme, usePageScroll } from '..'
import { Part } from './Part'

const t = textsOf('ibHome')

export function Filters() {
  const { appTheme } = useAppTheme()
  const [value, setValue] = useState('today')
  const { scrollRef, placeRef, scrollToPlace } = usePageScroll<number>()
  const periods = ['today', 'currentMonth', 'lastMonth', 'currentYear', 'lastYear'] as const
  const chips = { data: periods.map(key => ({ title: t(key), value: key as string })), value, onPress: setValue }
  return (
    <Part title="Filters">
      <Chips {...chips} layout="scroll" look="bare" />
      <Chips {...chips} layout="wrap" look="grey" />
      <Chips {...chips} layout="grid" look="framed" value={[value, 'lastYear']} />
      <View style={[styles.ground, appTheme.contentBgColor]}>
        <SearchBox placeholder={t('ibAccount')} />
        <Chips {...chips} data={chips.data.slice(0, 3)} />
        <Chips {...chips} look="soft" layout="fit" />
      </View>
      <View style={styles.page}>
        <Page hasHeader={false} isScrolling isContent scrollRef={scrollRef} stickyChild={1}>
          <CustomText tone="light">A page with a sticky child</CustomText>
          <Button title="To line 12" onPress={() => scrollToPlace(12, 48)} />
          {Array.from({ length: 20 }, (_, line) => (
            <View key={line} ref={placeRef(line)}>
              <CustomText tone="core">Line {line}</CustomText>
            </View>
          ))}
        </Page>
      </View>
    </Part>
  )
}

const styles = StyleSheet.create({ ground: { gap: 12, padding: 8, borderRadius: 8 }, page: { height: 160 } })

/*
 * Shows the chosen period with two ways to change it: chips for fixed periods and a popup for free
 * dates. The dates and the chosen chip belong to the parent, and a choice is only reported to it.
 * The one state kept here is whether the popup is open.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { flex } from '@/core/palette'
import { textsOf } from '@/i18n'
import { ArrowDown, Button, Chips, CustomText, DatePickerPopup, useAppTheme } from '@/ui'
import { localDay } from '../period'
import { dateFilterTabs } from './options'

const t = textsOf('ibHome')

type Props = {
  startDate: string
  endDate: string
  filterBy: number
  homepageDataLoading: boolean
  onPressFilterBy: (filterBy: number) => unknown
  /**
   * Either date may be absent from the report, so a receiver can't count on getting both.
   */
  onDateSelectedToFilter: (dates: { startDate?: string; endDate?: string }) => unknown
}

/** The period of the figures. While they load it takes no press. */
export function IBHomeDateFilter({ startDate, endDate, filterBy, homepageDataLoading, ...props }: Props) {
  const { isDark } = useAppTheme()
  const [isPicking, setPicking] = useState(false)
  // Both handlers start with `homepageDataLoading ||`, which drops a press during a load without
  // greying anything out. The dates pass through localDay only for the text; the popup gets them
  // as they came.
  return (
    <View style={styles.filter}>
      <Button onPress={() => homepageDataLoading || setPicking(true)} style={styles.header}>
        <View style={styles.title}>
          <CustomText bold tone="core" size="md">
            {t('chooseDate')}
          </CustomText>
          <ArrowDown isDark={isDark} />
        </View>
        <CustomText tone="light" size="xs">
          {`${localDay(startDate)} ${t('to')} ${localDay(endDate)}`}
        </CustomText>
      </Button>
      <Chips
        look="soft"
        layout="fit"
        data={dateFilterTabs()}
        value={filterBy}
        onPress={value => homepageDataLoading || props.onPressFilterBy(value)}
        style={styles.chips}
      />
      {isPicking && (
        <DatePickerPopup
          showDatePicker
          popupTitle={t('chooseDate')}
          startDate={startDate}
          endDate={endDate}
          onDateSelectedToFilter={props.onDateSelectedToFilter}
          onDismiss={() => setPicking(false)}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  filter: { gap: 8 },
  header: { alignSelf: 'flex-start', paddingHorizontal: 4, paddingTop: 4 },
  title: { ...flex.row, gap: 6 },
  chips: { gap: 4 },
})

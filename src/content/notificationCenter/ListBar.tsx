/*
 * Renders one pressable row for an inbox: title, newest message cut to two lines, time, unread dot
 * and arrow. It keeps no state of its own; the props decide what is shown and what a press does.
 */
import { StyleSheet, View } from 'react-native'
import { flex, margin } from '@/core/palette'
import { ArrowRight, Button, CustomText, useAppTheme, useRouteName } from '@/ui'
import { UnreadDot } from '../UnreadDot'

export type ListBarProps = {
  listTitle: string
  /**
   * Missing or empty, it is shown as "--", so the row keeps its second line; a missing time leaves
   * no line at all.
   */
  listContent?: string
  listDatetime?: string
  isDisplayRedDot: boolean
  onPressGo: () => unknown
}

/** One inbox with its newest message. */
export function ListBar({ listTitle, listContent, listDatetime, isDisplayRedDot, onPressGo }: ListBarProps) {
  const { isDark, appTheme } = useAppTheme()
  // The route's name tells screens apart, but the other two parts are fixed, so all rows of one
  // screen are tracked under the same id.
  const id = { screenName: useRouteName(), componentName: 'NotificationCenter', btnKey: 'list_detail' }
  return (
    <Button id={id} onPress={onPressGo} style={[styles.row, appTheme.borderSeparator]}>
      <View style={styles.texts}>
        <CustomText bold tone="core" size="md">
          {listTitle}
        </CustomText>
        <CustomText tone="core" size="sm" numberOfLines={2}>
          {listContent || '--'}
        </CustomText>
        {!!listDatetime && (
          <CustomText tone="light" size="xs">
            {listDatetime}
          </CustomText>
        )}
      </View>
      <UnreadDot isShown={isDisplayRedDot} />
      <ArrowRight isDark={isDark} />
    </Button>
  )
}

const styles = StyleSheet.create({
  row: { ...flex.row, gap: 10, marginHorizontal: margin.sm, paddingVertical: margin.sm, borderBottomWidth: 1 },
  texts: { flex: 1, gap: margin.xxs },
})

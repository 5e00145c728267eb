/*
 * Draws a row of text buttons for choosing which kind of movement to show. The row keeps no state:
 * the parent passes the chosen filter in, hears of a press through onChoose, and the new choice
 * shows once it comes back as a prop.
 */
import { Fragment } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors, fontSize } from '@/core/palette'
import { SCREENS } from '@/core/routes'
import { translator } from '@/i18n'
import { Button, CustomText, useAppTheme } from '@/ui'

/**
 * The order here is the order on the screen. Each entry is also the end of a text key under
 * assetDetail, so a new one needs its text too.
 */
const filters = ['all', 'deposit', 'withdraw', 'credit'] as const
export type AssetFilter = (typeof filters)[number]

/** Which kind of movement. */
export function AssetFilterTabs(props: { filter: AssetFilter; onChoose: (filter: AssetFilter) => void }) {
  const { appTheme } = useAppTheme()
  // Four filters give three lines, as the first button has none before it. The key sits on the
  // Fragment because each step yields a line and a button together.
  return (
    <View style={[styles.row, appTheme.contentBgColor]}>
      {filters.map((each, i) => {
        // Affects the looks only: a press on the chosen button calls onChoose again.
        const isChosen = each === props.filter
        return (
          <Fragment key={each}>
            {i > 0 && <View style={[styles.line, appTheme.separator]} />}
            <Button
              id={{ screenName: SCREENS.ASSET_DETAILS, componentName: 'AssetFilterTabs', btnKey: 'assets_tab' }}
              isChosen={isChosen}
              onPress={() => props.onChoose(each)}
              style={styles.button}
            >
              <CustomText bold={isChosen} style={[styles.text, appTheme.coreTextColor, isChosen && styles.chosen]}>
                {translator.t(`assetDetail.${each}`)}
              </CustomText>
            </Button>
          </Fragment>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', paddingHorizontal: 8, paddingBottom: 4 },
  line: { width: 1, height: 12 },
  button: { paddingHorizontal: 10, paddingVertical: 10, flexShrink: 1 },
  text: { fontSize: fontSize.sm, lineHeight: 20 },
  chosen: { color: colors.primaryColor },
})

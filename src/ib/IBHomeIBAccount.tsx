/*
 * Shows the code and name of the IB held in the home state, beside a button that opens the IB
 * tree. The bar keeps no state of its own and doesn't change the selection. It hands forceUpdateIb
 * on to the tree screen as a route parameter without reading it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { borderRadius, flex } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useIbHome } from '@/core/state'
import { translator } from '@/i18n'
import { Button, CustomText, useAppTheme } from '@/ui'

/** The selected IB, with the way to the tree in which another one is picked. */
export function IBHomeIBAccount({ style, forceUpdateIb }: { style?: StyleProp<ViewStyle>; forceUpdateIb: boolean }) {
  const { appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  // May be empty, in which case only the label is shown. A node without a name still shows its
  // code and the dash.
  const node = useIbHome(s => s.currentSelectedIb)
  return (
    <View style={[styles.bar, appTheme.cardBgColor, style]}>
      <CustomText tone="core" size="sm" style={styles.text}>
        {translator.t('ibHome.ibAccount')}
        {node && <CustomText bold>{` ${node.aeCode} - ${node.name ?? ''}`}</CustomText>}
      </CustomText>
      <Button
        onPress={() => navigate(SCREENS.IB_TREE_CHART, { forceUpdateIb })}
        hitSlop={8}
        style={[styles.button, appTheme.buttonSelected]}
      >
        <CustomText bold tone="white" size="xs">
          {translator.t('ibHome.checkIbAccount')}
        </CustomText>
      </Button>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { ...flex.row, gap: 12, padding: 12, borderRadius: 8 },
  text: { flex: 1 },
  button: { paddingHorizontal: 12, paddingVertical: 6, borderRadius },
})

import { StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { colors } from '@/core/palette'
import type { ContactType } from '@/core/routes'
import { translator } from '@/i18n'
import { Button, CustomText, useAppTheme, useRouteName } from '@/ui'
import { form } from '../form'

/** Two plates whose inner edges slant alike. */
const plates = {
  mobile: 'M3 0h70l-3 18H3a3 3 0 0 1-3-3V3a3 3 0 0 1 3-3z',
  email: 'M3 0h67a3 3 0 0 1 3 3v12a3 3 0 0 1-3 3H0z',
}

export function ForgotPasswordTypeBtn({ type, setType }: { type: ContactType; setType: (type: ContactType) => void }) {
  const { isDark, appTheme } = useAppTheme()
  const screenName = useRouteName()
  const plain = isDark ? appTheme.cardBgColor.backgroundColor : colors.searchBackground
  return (
    <View role="tablist" style={[styles.row, form.tabs]}>
      {(['mobile', 'email'] as const).map(tab => (
        <Button
          key={tab}
          id={{ screenName, componentName: 'ForgotPasswordTypeBtn', btnKey: 'tracking_type' }}
          customField={{ customField1: tab }}
          accessibilityRole="tab"
          aria-selected={tab === type}
          onPress={() => setType(tab)}
          style={styles.tab}
        >
          <View style={StyleSheet.absoluteFill}>
            <Svg width="100%" height="100%" viewBox="0 0 73 18">
              <Path d={plates[tab]} fill={tab === type ? colors.primaryColor : plain} />
            </Svg>
          </View>
          <CustomText bold={tab === type} tone={tab === type || isDark ? 'white' : 'light'} size="sm" numberOfLines={1}>
            {translator.t(`forgotPassword.${tab}`)}
          </CustomText>
        </Button>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tab: { width: '50%', aspectRatio: 73 / 18, alignItems: 'center', justifyContent: 'center' },
})

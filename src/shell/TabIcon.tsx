import { Platform, StyleSheet, View } from 'react-native'
import { colors } from '@/core/palette'
import { useAuth } from '@/core/state'
import { useOrderCount } from '@/gateway'
import { images, Picture } from '@/images'
import { CustomText } from '@/ui'

export type TabPicture = 'tab_home' | 'tab_trade' | 'tab_position' | 'tab_news' | 'tab_profile' | 'ibtab_home'
type Props = { picture: TabPicture; isFocused: boolean }

export const TabIcon = ({ picture, isFocused }: Props) => (
  <Picture source={images[isFocused ? (`${picture}_fill` as const) : picture]} />
)

/** The open positions and pending orders of whoever is logged in. */
export function useBadgeCount() {
  const count = useOrderCount()
  return useAuth(s => !!s.accessToken) ? count : 0
}

/** A browser's voice control would else take the count and the tab's label for one word. */
const wordEnd = Platform.OS === 'web' && ' '

/** The icon of the positions tab, with that count. */
export function PositionBadge({ isFocused }: { isFocused: boolean }) {
  const count = useBadgeCount()
  return (
    <View>
      <TabIcon picture="tab_position" isFocused={isFocused} />
      {count > 0 && (
        <View style={styles.badge}>
          <CustomText numberOfLines={1} allowFontScaling={false} style={styles.count}>
            {count}
            {wordEnd}
          </CustomText>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    right: -6,
    top: -2,
    minWidth: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.white,
    backgroundColor: colors.primaryColor,
    paddingHorizontal: 2,
  },
  count: { color: colors.white, fontSize: 10, lineHeight: 12 },
})

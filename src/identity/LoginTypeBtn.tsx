/*
 * Fits ContactTabs to the login and register pages by supplying labels, tracking ids and the
 * handling of a choice. The chosen type stays with the parent.
 */
import type { StyleProp, ViewStyle } from 'react-native'
import type { ContactType } from '@/core/routes'
import { translator } from '@/i18n'
import { useRouteName } from '@/ui'
import { ContactTabs } from './ContactTabs'

type Props = {
  type: ContactType
  setType: (type: ContactType) => void
  onPress?: () => void
  /**
   * Changes the labels only: "mobile" reads `register.mobileRegister` with it and
   * `register.mobileLogin` without. The tracking key is `login_mobile` on both.
   */
  isRegisterPage?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/** By which of the two somebody says who he is. */
export function LoginTypeBtn({ type, setType, onPress, isRegisterPage, containerStyle }: Props) {
  const screenName = useRouteName()
  return (
    <ContactTabs
      type={type}
      onChoose={chosen => {
        // The type is set before `onPress` runs.
        setType(chosen)
        onPress?.()
      }}
      titleOf={tab => translator.t(`register.${tab}${isRegisterPage ? 'Register' : 'Login'}`)}
      idOf={tab => ({ screenName, componentName: 'LoginTypeBtn', btnKey: `login_${tab}` })}
      style={containerStyle}
    />
  )
}

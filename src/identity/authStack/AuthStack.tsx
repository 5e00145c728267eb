/*
 * Builds the native stack for log-in, registration and password reset. The log-in route is written
 * out by hand because its animation is worked out from the route's params; the others come from a
 * table that is mapped to screens. No initial route is named, so the first one declared, the
 * log-in, opens unless the caller asks for another.
 */
import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack'
import type { ComponentType } from 'react'
import { type RouteParams, SCREENS } from '@/core/routes'
import { ForgotPassword } from '../forgotPassword/ForgotPassword'
import { Login } from '../login/Login'
import { OtpPage } from '../otpPage/OtpPage'
import { PasswordSetup } from '../passwordSetup/PasswordSetup'
import { RegisterMobileOrEmail } from '../registerMobileOrEmail/RegisterMobileOrEmail'
import { RegisterSuccess } from '../registerSuccess/RegisterSuccess'
import { ResetPassword } from '../resetPassword/ResetPassword'
import { ResetPasswordSuccess } from '../resetPasswordSuccess/ResetPasswordSuccess'

const Stack = createNativeStackNavigator()

/**
 * `component` is unknown because the screens take different props. The cast at rendering hides a
 * mismatch between a component and its route from the type checker.
 */
type Screen = { name: string; component: unknown; options?: NativeStackNavigationOptions }
/**
 * The name also serves as the React key, so it must not occur twice here.
 */
const screens: Screen[] = [
  { name: SCREENS.PASSWORD_SETUP, component: PasswordSetup },
  { name: SCREENS.FORGOT_PASSWORD, component: ForgotPassword },
  { name: SCREENS.RESET_PASSWORD, component: ResetPassword },
  { name: SCREENS.RESET_PASSWORD_SUCCESS, component: ResetPasswordSuccess },
  { name: SCREENS.REGISTER_MOBILE_OR_EMAIL, component: RegisterMobileOrEmail, options: { animation: 'none' } },
  { name: SCREENS.OTP, component: OtpPage },
  { name: SCREENS.REGISTER_SUCCESS, component: RegisterSuccess },
]

/** All that a guest goes through to get in. It leaves the screen as a whole. */
export function AuthStack() {
  // `animation` is decided per visit: `noAnimation: true` gives 'none', while missing params fall
  // through `?.` to 'default'.
  return (
    <Stack.Navigator screenOptions={{ title: '', headerShown: false, animationTypeForReplace: 'push' }}>
      <Stack.Screen
        name={SCREENS.LOGIN_BY_OTP}
        component={Login as ComponentType}
        options={({ route }) => ({
          animation: (route.params as RouteParams['LOGIN_BY_OTP'])?.noAnimation ? 'none' : 'default',
        })}
      />
      {screens.map(({ name, component, options }) => (
        <Stack.Screen key={name} name={name} component={component as ComponentType} options={options} />
      ))}
    </Stack.Navigator>
  )
}

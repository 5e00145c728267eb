import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { fieldHolder } from './holder'

export type SystemAlert = {
  title?: string
  description?: string
  confirmBtnText: string
  onConfirmBtnClick?: () => void
  cancelBtnText?: string
  onCancelBtnClick?: () => void
  /** Keeps the alert open after its confirm button. */
  blockAutoCloseConfirmBtn?: boolean
  /** It concerns the app, not the user, and stays after a log-out. */
  isAboutApp?: boolean
  contentContainerStyle?: StyleProp<ViewStyle>
  descriptionTextStyle?: StyleProp<TextStyle>
}

export type WarningAlert = {
  /** "WARNING" for the built-in picture, else a picture's source. */
  image?: 'WARNING' | number | { uri: string }
  title?: string
  description?: string
  confirmBtnText?: string
  onConfirmBtnClick?: () => void
  cancelBtnText?: string
  onCancelBtnClick?: () => void
  /** What the system's back button does; nothing without it. */
  onBack?: () => void
  contentContainerStyle?: StyleProp<ViewStyle>
  descriptionTextStyle?: StyleProp<TextStyle>
}

export type Theme = 'light' | 'dark' | 'system'

const fields = {
  systemAlert: undefined as SystemAlert | undefined,
  warningAlert: undefined as WarningAlert | undefined,
  globalLoading: false,
  jPushToken: '',
  isMemberSettingInit: false,
  crypto: false,
  /** Review mode: the installed version is newer than the latest published one, and some features hide. */
  kvfr: false,
  showBiometricsLogin: false,
  showBiometricsEnable: false,
  theme: 'system' as Theme,
}
/** The state of the interface around the screens. */
export const systemContextStore = fieldHolder(fields)
export const useSystem = systemContextStore

/** Closes what asks or tells the user something, but not what concerns the app. A warning may take its place. */
export const closePopUps = (warningAlert?: WarningAlert) =>
  systemContextStore.setState(({ systemAlert: alert }) => ({
    systemAlert: alert?.isAboutApp ? alert : undefined,
    warningAlert,
  }))
export const SystemContext = systemContextStore

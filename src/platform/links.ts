import { Linking, Platform } from 'react-native'

// A device without a telephone or a mail app does nothing.
const open = (url: string) => void Linking.openURL(url).catch(() => {})

/** An iPhone asks before it dials. */
export const dial = (number: string) => open(`${Platform.OS === 'android' ? 'tel' : 'telprompt'}:${number}`)
export const writeTo = (address: string) => open(`mailto:${address}`)

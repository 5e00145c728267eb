import { setStringAsync } from 'expo-clipboard'

/** Whether the text is on the clipboard now; a browser may refuse. Expo's module serves phones and browsers alike. */
export const copyText = (text: string) => setStringAsync(text).catch(() => false)

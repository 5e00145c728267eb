// A browser can't tell which apps are installed, so none counts as being there.
import type * as phone from './otherApps'

const noApp = () => Promise.reject(new Error('A browser opens no other app'))

export const canOpenApp: typeof phone.canOpenApp = async () => false
export const openApp: typeof phone.openApp = noApp
export const sendToMessenger: typeof phone.sendToMessenger = noApp

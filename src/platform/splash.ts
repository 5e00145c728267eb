import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen'

/** The system's start picture stays until `hideSplash`. */
export const keepSplash = () => void preventAutoHideAsync().catch(() => {})
export const hideSplash = () => void hideAsync().catch(() => {})

import { useWindowDimensions } from 'react-native'

/** How much larger than usual the user wants texts to be. */
export const useFontScale = () => useWindowDimensions().fontScale

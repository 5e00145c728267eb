/** A text with `adjustsFontSizeToFit`, which phones do by themselves. */
export { Text as FittedText } from 'react-native'

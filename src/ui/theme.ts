import { StyleSheet, useColorScheme } from 'react-native'
import { useSystem } from '@/core/state'

export const lightStyles = StyleSheet.create({
  coreBgColor: { backgroundColor: 'white' },
  coreBgColorOpacity1: { backgroundColor: 'rgba(28, 28, 28, 0.1)' },
  contentBgColor: { backgroundColor: '#F6F6F6' },
  coreTextColor: { color: '#1C1C1C' },
  cardBgColor: { backgroundColor: 'white' },
  cardBgColor2: { backgroundColor: 'rgba(0, 0, 0, 0.05)' },
  selectedCardBgColor: { backgroundColor: 'white' },
  lightText: { color: '#A7A7A9' },
  borderSeparator: { borderBottomColor: '#DFE1E1' },
  separator: { backgroundColor: '#DFE1E1' },
  paginationSelected: { backgroundColor: '#1C1C1C' },
  paginationUnSelected: { backgroundColor: 'rgba(35, 52, 107, 0.1)' },
  buttonSelected: { borderColor: '#E30E18', backgroundColor: '#E30E18' },
  buttonUnSelected: { borderColor: '#e0e0e0', backgroundColor: '#e0e0e0' },
  buttonSelectedText: { color: 'white' },
  buttonUnSelectedText: { color: '#1C1C1C' },
  urlLink: { color: '#4063AA' },
  inActiveBtn: { backgroundColor: '#D1D1D1' },
  buttonSelected2: { borderColor: '#EC575E', backgroundColor: '#FFE0E3' },
  buttonUnSelected2: { borderColor: '#FFFFFF', backgroundColor: '#FFFFFF' },
  buttonSelectedText2: { color: '#EC575E' },
  buttonUnSelectedText2: { color: '#A7A7A9' },
  buttonSelected3: { borderColor: '#1C1C1C', backgroundColor: '#FFFFFF' },
  buttonUnSelected3: { borderColor: '#DAD9D9', backgroundColor: '#FFFFFF' },
})

export const darkStyles: typeof lightStyles = StyleSheet.create({
  coreBgColor: { backgroundColor: '#1C1C1C' },
  coreBgColorOpacity1: { backgroundColor: 'rgba(255, 255, 255, 0.1)' },
  contentBgColor: { backgroundColor: '#1C1C1C' },
  coreTextColor: { color: 'white' },
  cardBgColor: { backgroundColor: '#2C2C2C' },
  cardBgColor2: { backgroundColor: '#2C2C2C' },
  selectedCardBgColor: { backgroundColor: 'rgba(227, 14, 24, 0.2)' },
  lightText: { color: '#A7A7A9' },
  borderSeparator: { borderBottomColor: '#404043' },
  separator: { backgroundColor: '#404043' },
  paginationSelected: { backgroundColor: 'white' },
  paginationUnSelected: { backgroundColor: 'rgba(255, 255, 255, 0.1)' },
  buttonSelected: { borderColor: '#E30E18', backgroundColor: '#E30E18' },
  buttonUnSelected: { borderColor: '#2C2C2C', backgroundColor: '#2C2C2C' },
  buttonSelectedText: { color: 'white' },
  buttonUnSelectedText: { color: 'white' },
  urlLink: { color: '#0091FF' },
  inActiveBtn: { backgroundColor: '#3F3F40' },
  buttonSelected2: { borderColor: '#EC575E', backgroundColor: '#EC575E' },
  buttonUnSelected2: { borderColor: '#2C2C2C', backgroundColor: '#2C2C2C' },
  buttonSelectedText2: { color: 'white' },
  buttonUnSelectedText2: { color: 'white' },
  buttonSelected3: { borderColor: '#DAD9D9', backgroundColor: '#3F3F40' },
  buttonUnSelected3: { borderColor: '#3F3F40', backgroundColor: '#3F3F40' },
})

/** Colours of chart grid lines. */
export const chartColor = { light: '#EAF0F4', dark: '#404043' }

const light = { isDark: false, appTheme: lightStyles }
const dark = { isDark: true, appTheme: darkStyles }

/** The look in force. It follows the system at once where the user has chosen that, so that no screen is half dark. */
export function useAppTheme() {
  const theme = useSystem(s => s.theme)
  const scheme = useColorScheme()
  return (theme === 'system' ? scheme : theme) === 'dark' ? dark : light
}

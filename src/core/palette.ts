import { StyleSheet } from 'react-native'

/** Colours with one value in both themes. What follows the theme comes from `useAppTheme`. */
export const colors = {
  text: '#18181E',
  selectionColor: '#3363AF',
  white: 'white',
  bgColor: 'rgba(246, 246, 246, 1)',
  editBackground: '#F6F6F6',
  blue: '#3363AF',
  darkBlue: '#23346B',
  greyBlue: '#CFD7E4',
  green: '#18A93E',
  red: '#EF3936',
  brown: '#934F07',
  lightBrown: '#F6DCAE',
  searchBackground: '#F0F1F5',
  fifth: '#D1D1D1',
  textSecond: '#727278',
  gold: '#E4B572',
  disabled: '#AAAAAA',
  lightblueBackground: '#D2E9FF',
  notificationYellow: '#FFB436',
  notificationBlue: '#4EAAFF',
  lightGreen: '#4FCF71',
  gray: '#808080',
  grey: '#C4C4C4',
  lightGrey: '#FAFAFA',
  black: '#000',
  doveGray: 'rgba(112,112,112,0.2)',
  transparent: 'transparent',
  /** The brand red; with `green` it also marks price moves (see `core/util/price`). */
  primaryColor: '#E30E18',
  inputBorderColor: '#DADADA',
  lightText: '#A7A7A9',
  header: '#1C1C1C',
  primaryColorDisabled: '#F5A4AB',
  smallBtnDisabled: '#8E9092',
  borderColor: '#DAD9D9',
  subTitle: '#9E9E9E',
  separator: '#DFE1E1',
  ibModeBtnPrimaryColor: '#EC575E',
} as const

export const fontSize = { xxs: 9, xs: 12, sm: 14, md: 16, lg: 18, xl: 20, xxl: 24, threexl: 32 } as const

export const margin = { xxs: 4, xs: 8, sm: 16, md: 32, lg: 64, xl: 128 } as const

export const borderRadius = 6
/** Opacity of a touchable element while it is pressed. */
export const activeOpacity = 0.6
/** Horizontal padding of content inside a card. */
export const commonPadding = 13

/** Slice colours, largest slice first. A donut has at most as many slices as there are colours here. */
export const pieChartColors: readonly string[] = [
  '#4d6fb2',
  '#ffad32',
  '#e23f45',
  '#2ca58d',
  '#aa46be',
  '#1e9bd1',
  '#ff6f00',
  '#c2185b',
  '#388e3c',
  '#7b1fa2',
  '#0097a7',
  '#f06292',
  '#fdd835',
  '#5d4037',
  '#90a4ae',
  '#00acc1',
  '#8bc34a',
  '#ef5350',
  '#ffd54f',
  '#b0bec5',
]

export const flex = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  center: { alignItems: 'center', justifyContent: 'center' },
  end: { alignSelf: 'flex-end' },
  between: { justifyContent: 'space-between' },
  around: { justifyContent: 'space-around' },
})

export const commonStyle = StyleSheet.create({
  shadowContainer: {
    width: '100%',
    borderRadius,
    backgroundColor: colors.white,
    paddingHorizontal: commonPadding,
  },
  divider: { width: '100%', height: 1, backgroundColor: colors.separator, opacity: 0.3 },
  registerErrorMsgText: { color: colors.red, fontSize: 10, marginTop: 3 },
  cardContainer: {
    width: '100%',
    backgroundColor: colors.white,
    borderRadius,
    paddingVertical: 24,
    paddingHorizontal: 20,
  },
  rectangleContainer: {
    width: '100%',
    backgroundColor: colors.white,
    borderRadius,
    marginBottom: margin.sm,
  },
  content: { fontSize: fontSize.sm, color: colors.lightText, marginTop: margin.xxs },
})

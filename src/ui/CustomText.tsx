import type { Ref } from 'react'
import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native'
import { colors, fontSize as sizes } from '@/core/palette'
import { useApp } from '@/core/state'
import { FittedText } from '@/platform/FittedText'
import { loadFonts, styleOfFace } from '@/platform/fonts'
import { darkStyles, lightStyles, useAppTheme } from './theme'

loadFonts()

const tonesOf = (theme: typeof lightStyles) => ({
  core: theme.coreTextColor,
  light: theme.lightText,
  link: theme.urlLink,
  brand: { color: colors.primaryColor },
  error: { color: colors.red },
  white: { color: colors.white },
})
const tones = { light: tonesOf(lightStyles), dark: tonesOf(darkStyles) }

const measures = {
  tiny: { fontSize: 10, lineHeight: 14 },
  xs: { fontSize: sizes.xs, lineHeight: 18 },
  sm: { fontSize: sizes.sm, lineHeight: 20 },
  md: { fontSize: sizes.md, lineHeight: 22 },
  lg: { fontSize: sizes.lg, lineHeight: 24 },
  xl: { fontSize: sizes.xl, lineHeight: 28 },
  xxl: { fontSize: sizes.xxl, lineHeight: 32 },
  threexl: { fontSize: sizes.threexl, lineHeight: 40 },
}

export type TextTone = keyof typeof tones.light
export type TextSize = keyof typeof measures

type Props = TextProps & {
  bold?: boolean
  isMontserrat?: boolean
  /** The colour, as the theme in force has it. */
  tone?: TextTone
  /** Font size and line height. */
  size?: TextSize
  ref?: Ref<Text>
}

const ownFaces: Partial<Record<string, [regular: string, weighted: string]>> = {
  th: ['NotoSansThai-Regular', 'NotoSansThai-SemiBold'],
  vn: ['Roboto-Regular', 'Roboto-SemiBold'],
  zh_cn: ['PingFangSC-Regular', 'PingFangSC-Semibold'],
}
const montserrat = ['Montserrat-Regular', 'Montserrat-SemiBold'] as const
const others = ['PingFangTC-Regular', 'PingFangTC-Semibold'] as const

const styles = new Map<string, TextStyle>()

/** The style of a language's font face; `isMontserrat` is the face of figures and codes, whose digits keep their width. */
export function faceStyle({ locale, bold, isMontserrat }: { locale: string; bold?: boolean; isMontserrat?: boolean }) {
  const face = (isMontserrat ? montserrat : (ownFaces[locale] ?? others))[bold ? 1 : 0]
  const key = `${face} ${locale}`
  const known = styles.get(key)
  if (known) return known
  const style: TextStyle = { ...styleOfFace(face, locale), ...(isMontserrat && { fontVariant: ['tabular-nums'] }) }
  styles.set(key, style)
  return style
}

/** Each weight has a font of its own, so a style's weight only chooses between the two there are. */
const isWeighted = (style: TextProps['style']) =>
  [style].flat().some(part => {
    const { fontWeight } = (part || {}) as TextStyle
    return fontWeight === 'bold' || fontWeight === '500' || fontWeight === '600'
  })

/** Thai vowels and tone marks stand two high above a letter; in a tighter line their tops are cut off. */
const THAI_LINE = 1.5
const isThai = (children: unknown) => typeof children !== 'string' || /[\u0E00-\u0E7F]/.test(children)

/** Every text of the app is drawn with this one. `style` holds over `tone` and `size`. */
export function CustomText({ bold, isMontserrat, tone, size, style, ...rest }: Props) {
  const locale = useApp(s => s.locale)
  const { isDark } = useAppTheme()
  const named = [tone && tones[isDark ? 'dark' : 'light'][tone], size && measures[size]]
  const { fontWeight: _, ...ownStyle } = StyleSheet.flatten<TextStyle>([named, style])
  const { lineHeight, fontSize } = ownStyle
  if (locale === 'th' && lineHeight && fontSize && isThai(rest.children))
    ownStyle.lineHeight = Math.max(lineHeight, Math.ceil(fontSize * THAI_LINE))
  const hasLimit = rest.adjustsFontSizeToFit || rest.maxFontSizeMultiplier || rest.allowFontScaling === false
  const Drawn = hasLimit ? FittedText : Text
  return (
    <Drawn
      suppressHighlighting
      {...rest}
      style={[faceStyle({ locale, bold: bold || isWeighted(style), isMontserrat }), ownStyle]}
    />
  )
}

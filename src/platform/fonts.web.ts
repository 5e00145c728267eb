import type { TextStyle } from 'react-native'
import montserratRegular from '@/images/fonts/Montserrat-Regular.woff2'
import montserratSemiBold from '@/images/fonts/Montserrat-SemiBold.woff2'
import thaiRegular from '@/images/fonts/NotoSansThai-Regular.woff2'
import thaiSemiBold from '@/images/fonts/NotoSansThai-SemiBold.woff2'
import robotoRegular from '@/images/fonts/Roboto-Regular.woff2'
import robotoSemiBold from '@/images/fonts/Roboto-SemiBold.woff2'

const files = {
  'Montserrat-Regular': montserratRegular,
  'Montserrat-SemiBold': montserratSemiBold,
  'Roboto-Regular': robotoRegular,
  'Roboto-SemiBold': robotoSemiBold,
  'NotoSansThai-Regular': thaiRegular,
  'NotoSansThai-SemiBold': thaiSemiBold,
}
const weightOf = (face: string) => (/semibold/i.test(face) ? '600' : '400')

// Until a font is there, one that every system has is drawn at the same width and height, so that nothing moves.
const standIns = {
  Montserrat: 'size-adjust: 113%; ascent-override: 85.7%; descent-override: 22.2%; line-gap-override: 0%',
  Roboto: 'size-adjust: 100%; ascent-override: 92.8%; descent-override: 24.4%; line-gap-override: 0%',
}

/** Tells the browser where the fonts are; it fetches those that a text needs, and goes on drawing meanwhile. */
export function loadFonts() {
  if (typeof document === 'undefined' || document.getElementById('fonts')) return
  const faces = Object.entries(files).map(
    ([face, file]) =>
      `@font-face { font-family: "${face}"; font-weight: ${weightOf(face)}; font-display: swap; src: url("${file}") format("woff2") }`,
  )
  const adjusted = Object.entries(standIns).flatMap(([font, metrics]) => [
    `@font-face { font-family: "${font} stand-in"; font-weight: 400; src: local("Arial"), local("Liberation Sans"); ${metrics} }`,
    `@font-face { font-family: "${font} stand-in"; font-weight: 600; src: local("Arial Bold"), local("Liberation Sans Bold"); ${metrics} }`,
  ])
  const sheet = document.createElement('style')
  sheet.id = 'fonts'
  sheet.textContent = [...faces, ...adjusted].join('\n')
  document.head.append(sheet)
}

const simplified = '"PingFang SC", "Microsoft YaHei", "Noto Sans CJK SC", "Noto Sans SC"'
const traditional = '"PingFang TC", "PingFang HK", "Microsoft JhengHei", "Noto Sans CJK TC", "Noto Sans TC"'
const japanese = '"Hiragino Sans", "Yu Gothic UI", Meiryo, "Noto Sans CJK JP", "Noto Sans JP"'
const systemFaces: Partial<Record<string, string>> = { zh_cn: simplified, zh_tc: traditional, jp: japanese }

/** The style that draws a face, followed by the fonts for the letters that the face doesn't have. */
export function styleOfFace(face: string, locale: string): TextStyle {
  const fontWeight = weightOf(face)
  const suffix = fontWeight === '600' ? 'SemiBold' : 'Regular'
  const latin = face.startsWith('Montserrat') ? [face, 'Montserrat stand-in'] : []
  const thai = locale === 'th' ? [`NotoSansThai-${suffix}`] : []
  const stack = [...latin, ...thai, `Roboto-${suffix}`, 'Roboto stand-in'].map(name => `"${name}"`)
  return { fontFamily: [...stack, systemFaces[locale] ?? simplified, 'sans-serif'].join(', '), fontWeight }
}

import { Platform, type TextStyle } from 'react-native'

/** The phone apps have their fonts built in, under the names of the faces. */
export const loadFonts = () => {}

/** The style that draws a face. Only Apple's systems have the "PingFang" faces; Android's own font stands in. */
export const styleOfFace = (face: string, _locale: string): TextStyle =>
  face.startsWith('PingFang') && Platform.OS !== 'ios'
    ? { fontFamily: 'sans-serif', fontWeight: /semibold/i.test(face) ? '600' : '400' }
    : { fontFamily: face }

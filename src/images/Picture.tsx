/*
 * Turns a picture source into an element. Picture tells the kinds apart in turn: the two logo
 * strings, then named icons, which go to Icon, and last whatever React Native's Image can show.
 * The `images` table gives names to sources, so a caller needn't know which kind it gets.
 */
import type { ReactElement } from 'react'
import { Image, type StyleProp, View, type ViewStyle } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { type IconName, icons } from './icons'
import { Logo, LogoMark } from './Logo'

type IconProps = { name: IconName; size?: number; color?: string; isDark?: boolean }

/** A line icon, in the theme's text colour unless it is given one. */
export function Icon({ name, size = 24, color, isDark }: IconProps) {
  // An icon may have strokes, filled areas or both; the wider type lets either be missing.
  const { line, fill }: { line?: string; fill?: string } = icons[name]
  // A given colour beats the theme: icon_back stays dark even with isDark, while cross, which has
  // none, turns white.
  const ink = color ?? (isDark ? 'white' : '#1C1C1C')
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none">
      {fill && <Path d={fill} fill={ink} fillRule="evenodd" />}
      {line && <Path d={line} stroke={ink} strokeWidth={1.75} strokeLinecap="round" strokeLinejoin="round" />}
    </Svg>
  )
}

/** One of the app's own drawings, or a picture from elsewhere. */
export type PictureSource = Omit<IconProps, 'isDark'> | 'logo' | 'mark' | number | { uri: string }

const red = '#E30E18'
const white = 'white'
const dark = '#1C1C1C'

/**
 * `satisfies` checks the entries but keeps their exact keys, so a misspelt `images.tab_hom` is a
 * type error. An entry that should follow the theme must leave out `color`.
 */
export const images = {
  icon_back: { name: 'back', color: dark },
  icon_back_white: { name: 'back', color: white },
  cross: { name: 'cross' },
  nav_icon: 'logo',
  app_icon: 'mark',
  icon_service: { name: 'service', color: dark },
  icon_service_white: { name: 'service', color: white },
  icon_service_red: { name: 'service', color: red },
  icon_messenger: { name: 'messenger', color: dark },
  icon_messenger_white: { name: 'messenger', color: white },
  icon_system: { name: 'settings', color: dark },
  icon_system_dark: { name: 'settings', color: white },
  switch_ib_mode_btn: { name: 'exchange', color: '#EC575E', size: 16 },
  ib_ac_label: { name: 'copyTradeFull', color: '#B5181F', size: 12 },
  check_box_tick: { name: 'tick', color: white },
  radio_btn_on: { name: 'radioFull', color: red },
  radio_btn_off: { name: 'radio', color: '#C4C4C4' },
  image_compatible: { name: 'tick', color: white },
  image_incompatible: { name: 'cross', color: white },
  tab_home: { name: 'home', color: '#A7A7A9' },
  tab_home_fill: { name: 'homeFull', color: red },
  tab_trade: { name: 'trade', color: '#A7A7A9' },
  tab_trade_fill: { name: 'tradeFull', color: red },
  tab_position: { name: 'position', color: '#A7A7A9' },
  tab_position_fill: { name: 'positionFull', color: red },
  tab_news: { name: 'copyTrade', color: '#A7A7A9' },
  tab_news_fill: { name: 'copyTradeFull', color: red },
  tab_profile: { name: 'profile', color: '#A7A7A9' },
  tab_profile_fill: { name: 'profileFull', color: red },
  ibtab_home: { name: 'dashboard', color: '#A7A7A9' },
  ibtab_home_fill: { name: 'dashboardFull', color: red },
} satisfies Record<string, PictureSource>

type Props = { source: PictureSource; size?: number; isDark?: boolean; style?: StyleProp<ViewStyle> }

/** Draws a picture by its source: `<Picture source={images.tab_home} />`. */
export function Picture({ source, size, isDark, style }: Props): ReactElement {
  // Here `size` is the logo's height, not the side of a square.
  if (source === 'logo')
    return (
      <View style={style}>
        <Logo isDark={isDark} height={size} />
      </View>
    )
  if (source === 'mark')
    return (
      <View style={style}>
        <LogoMark size={size} />
      </View>
    )
  // A `{ uri }` is an object too, so `name` is what marks an icon. The typeof test must come
  // first, since `in` throws on a number. A size from the caller beats the entry's: ib_ac_label is
  // 12 unless told otherwise, and an entry without a size gets Icon's 24.
  if (typeof source === 'object' && 'name' in source)
    return (
      <View style={style}>
        <Icon {...source} size={size ?? source.size} isDark={isDark} />
      </View>
    )
  // A picture loaded from a uri has no size of its own, so it needs one here; `contain` then fits
  // it into the square without cropping.
  const side = size ?? 24
  return (
    <View style={style}>
      <Image source={source} style={{ width: side, height: side }} resizeMode="contain" />
    </View>
  )
}

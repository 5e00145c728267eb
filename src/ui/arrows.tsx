import Svg, { Path } from 'react-native-svg'
import { Icon } from '@/images'

type Props = { isDark?: boolean }

const inkOf = ({ isDark }: Props) => (isDark ? 'white' : '#1C1C1C')
const line = { fill: 'none', strokeWidth: 1.8, strokeLinecap: 'round', strokeLinejoin: 'round' } as const

export const ArrowRight = (props: Props) => (
  <Svg width={10} height={10} viewBox="0 0 10 10">
    <Path d="M3 1l4 4-4 4" stroke={inkOf(props)} {...line} />
  </Svg>
)
export const ArrowUp = (props: Props) => (
  <Svg width={10} height={6} viewBox="0 0 10 6">
    <Path d="M1 5l4-4 4 4" stroke={inkOf(props)} {...line} />
  </Svg>
)
export const ArrowDown = (props: Props) => (
  <Svg width={10} height={6} viewBox="0 0 10 6">
    <Path d="M1 1l4 4 4-4" stroke={inkOf(props)} {...line} />
  </Svg>
)
export const Cross = ({ isDark }: Props) => (
  <Svg width={15} height={16} viewBox="0 0 15 16">
    <Path
      d="M.53 1.28l13.94 13.94M14.47 1.28L.53 15.22"
      stroke={isDark ? 'white' : 'black'}
      strokeOpacity={0.9}
      strokeWidth={1.5}
    />
  </Svg>
)
export const IconMessages = (props: Props) => (
  <Svg width={21} height={15} viewBox="0 0 21 15">
    <Path
      d="M3 .95h15A2.05 2.05 0 0120.05 3v9A2.05 2.05 0 0118 14.05H3A2.05 2.05 0 01.95 12V3A2.05 2.05 0 013 .95zM4.2 4.4l6.3 5 6.3-5"
      stroke={inkOf(props)}
      {...line}
      strokeWidth={1.9}
    />
  </Svg>
)

const signInk = ({ isDark }: Props) => (isDark ? 'white' : '#18181E')
export const IconMinus = (props: Props) => (
  <Svg width={28} height={28} viewBox="0 0 28 28">
    <Path d="M8 14h12" stroke={signInk(props)} strokeWidth={2} strokeLinecap="round" />
  </Svg>
)
export const IconAdd = (props: Props) => (
  <Svg width={28} height={28} viewBox="0 0 28 28">
    <Path d="M8 14h12M14 8v12" stroke={signInk(props)} strokeWidth={2} strokeLinecap="round" />
  </Svg>
)

/** The magnifier of search boxes. */
export const IconSearch = ({ isDark }: Props) => <Icon name="search" size={20} isDark={isDark} />

import Svg, { Path } from 'react-native-svg'

type Props = { isDark?: boolean }

const eye =
  'M1 8c1.7-2.9 4-4.4 7-4.4s5.3 1.5 7 4.4c-1.7 2.9-4 4.4-7 4.4S2.7 10.9 1 8zM5.9 8a2.1 2.1 0 1 0 4.2 0 2.1 2.1 0 1 0-4.2 0z'

const Eye = ({ isDark, d }: Props & { d: string }) => (
  <Svg width={16} height={16} viewBox="0 0 16 16">
    <Path
      d={d}
      stroke={isDark ? 'white' : '#1C1C1C'}
      strokeWidth={1.2}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
  </Svg>
)
/** On the toggle while the password is hidden. */
export const PasswordSecure = (props: Props) => <Eye {...props} d={eye} />
/** On the toggle while the password shows. */
export const PasswordNonSecure = (props: Props) => <Eye {...props} d={`${eye}M2.5 2.5l11 11`} />

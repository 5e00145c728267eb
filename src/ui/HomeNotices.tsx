import { Icon } from '@/images'

/** The loudspeaker in front of an announcement. */
export const HomeNotices = ({ isDark }: { isDark?: boolean }) => (
  <Icon name="speaker" size={16} color={isDark ? '#DAD9D9' : '#1C1C1C'} />
)

import { renderHook } from '@testing-library/react-native'
import { systemContextStore, type Theme } from '@/core/state'
import { act } from '@/testing'
import { useAppTheme } from './theme'

const mockScheme = { now: 'light' as string | null }
jest.mock('react-native/Libraries/Utilities/useColorScheme', () => ({
  default: () => mockScheme.now,
  __esModule: true,
}))

test.each([
  { theme: 'dark', system: 'light', isDark: true },
  { theme: 'light', system: 'dark', isDark: false },
  { theme: 'system', system: 'dark', isDark: true },
  { theme: 'system', system: null, isDark: false },
  { theme: '', system: 'dark', isDark: false },
])('the theme "$theme" on a $system system', ({ theme, system, isDark }) => {
  mockScheme.now = system
  systemContextStore.setState({ theme: theme as Theme })
  const { result } = renderHook(useAppTheme)
  expect(result.current.isDark).toBe(isDark)
  expect(result.current.appTheme.coreTextColor.color).toBe(isDark ? 'white' : '#1C1C1C')
})

test('a screen that stays open follows the system when the user has chosen that', () => {
  mockScheme.now = 'light'
  const { result, rerender } = renderHook(useAppTheme)
  mockScheme.now = 'dark'
  act(() => rerender({}))
  expect(result.current.isDark).toBe(true)
})

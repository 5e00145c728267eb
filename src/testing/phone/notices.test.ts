import { Platform } from 'react-native'
import { checkNotifications } from 'react-native-permissions'
import { areNoticesAllowed } from '@/platform/permissions'

test.each([
  { version: 33, status: 'granted', android: true, ios: true },
  { version: 33, status: 'limited', android: true, ios: true },
  { version: 33, status: 'blocked', android: false, ios: false },
  { version: 32, status: 'blocked', android: true, ios: false },
] as const)(
  'whether notices count as allowed when they are $status at version $version',
  async ({ version, status, ...wanted }) => {
    jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version)
    jest.mocked(checkNotifications).mockResolvedValue({ status, settings: {} })
    expect(await areNoticesAllowed()).toBe(wanted[Platform.OS as 'android' | 'ios'])
  },
)

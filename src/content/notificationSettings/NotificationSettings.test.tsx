/*
 * Checks that flipping a switch sends the right setting and changes the device's tags only when
 * the back end accepts it, and that no switches appear where tags don't exist.
 */
import { accountStageStore, appStore, authStore } from '@/core/state'
import * as push from '@/platform/push'
import { pushStandIn } from '@/platform/pushStandIn'
import { backEnd, fireEvent, renderScreen, screen, settle } from '@/testing'
import { NotificationSettings } from './NotificationSettings'

const SETTING = 'POST /app/app-api/app/mem-setting'

// Thai has no tags of its own and gets the English ones. Promotions are on from the start, so
// accepting announcements yields both tags; the refused case leaves none.
test.each([
  { locale: 'zh_cn', reply: backEnd.data(null), tags: ['PROMOTION_SC', 'ANNOUNCEMENT_SC'] },
  { locale: 'zh_tc', reply: backEnd.data(null), tags: ['PROMOTION_TC', 'ANNOUNCEMENT_TC'] },
  { locale: 'th', reply: backEnd.data(null), tags: ['PROMOTION_EN', 'ANNOUNCEMENT_EN'] },
  { locale: 'en', reply: backEnd.refusal('XX-1'), tags: [] },
] as const)('switching announcements on in $locale gives the tags $tags', async ({ locale, reply, tags }) => {
  Object.assign(pushStandIn, { isAllowed: true, tags: [] })
  appStore.setState({ locale })
  authStore.setState({ accessToken: 'token' })
  accountStageStore.setState({ clientInfo: { id: 57, companyId: 10 } })
  backEnd.on(SETTING, reply)
  renderScreen('NOTI_SETTINGS', NotificationSettings, { data: { isPromotionEnabled: '1' } })
  await settle()
  fireEvent.press(screen.getByRole('switch', { name: 'Announcements' }))
  await settle()
  // Only the flipped flag is sent, though the tags cover both.
  expect(backEnd.received(SETTING)).toEqual([
    { memberId: '57', companyId: '10', accessToken: 'token', isNewsEnabled: '1' },
  ])
  expect(pushStandIn.tags).toEqual(tags)
  // The switch must agree with the tags: on where the case expects some, still off after the
  // refusal.
  expect(screen.getByRole('switch', { name: 'Announcements', checked: tags.length > 0 })).toBeTruthy()
  expect(screen.queryByRole('alert')).toBeNull()
})

test('an iPhone, which no notice to everybody reaches, offers none', async () => {
  // hasTags is a plain value and not a function, so the property itself is replaced. The row that
  // leads to the system settings must remain.
  const tags = jest.replaceProperty(push, 'hasTags', false as never)
  renderScreen('NOTI_SETTINGS', NotificationSettings, { data: {} })
  await settle()
  expect(screen.queryAllByRole('switch')).toEqual([])
  expect(screen.getByText('System notifications')).toBeTruthy()
  tags.restore()
})

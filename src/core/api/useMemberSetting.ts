import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import { setPushTags } from '@/core/push/tags'
import { accountStageStore, tokenToSend } from '@/core/state'
import { inOrder } from '@/core/util/inOrder'
import { overlappingReadings } from '@/core/util/latest'
import { hasPush } from '@/platform/push'
import { type MemberSetting, settingIn } from './records'
import { nothing, oneOf } from './wire'

type Change = MemberSetting & { memberId: string; companyId?: string; accessToken: string; pushToken?: string }

const read = backEndOperation<{ requestBody: { memberId: string; accessToken: string } }, MemberSetting>(
  ({ requestBody: { memberId, accessToken } }) => ({
    method: 'GET',
    url: backEndUrl(`/app/app-api/app/mem-setting/${memberId}`),
    params: { accessToken: tokenToSend(accessToken) },
  }),
  { payload: oneOf(settingIn) },
)

const audiences: Partial<Record<string, 'TC' | 'SC'>> = { tc: 'TC', sc: 'SC' }

const readings = overlappingReadings()

/**
 * Reads a member's settings, keeps them and brings the push service's tags in line with them. An answer that a later
 * read has overtaken would take back the language that the member has chosen since.
 */
const getMemberSetting: typeof read = record => {
  const isNews = readings.begin()
  return read({
    ...record,
    successAction: setting => {
      if (!isNews()) return record.successAction?.(setting)
      accountStageStore.getState().setMemberSetting(setting)
      record.successAction?.(setting)
      setPushTags(
        { promotions: setting.isPromotionEnabled === '1', announcements: setting.isNewsEnabled === '1' },
        audiences[setting.languagePreference ?? ''] ?? 'EN',
      )
    },
  })
}

/**
 * For the requests that say which phone gets a member's notices. The push id comes a moment after the log-in, and a log-out
 * or the next log-in may follow at once: none of them may overtake the one before.
 */
export const registeringInOrder = <T>(step: () => Promise<T>) => inOrder('member registration', step)

export const memberSettingApi = {
  getMemberSetting,
  /** Changes what the record names. A failure shows no message. */
  updateMemberSetting: backEndOperation<{ requestBody: Change }>(
    ({ requestBody: { pushToken, ...change } }) => ({
      method: 'POST',
      url: backEndUrl('/app/app-api/app/mem-setting'),
      data: {
        ...change,
        ...(hasPush && { pushToken }), // a browser's would take the place of the phone's
        accessToken: tokenToSend(change.accessToken),
      },
    }),
    { ...nothing, isSilent: true },
  ),
}

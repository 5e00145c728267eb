/*
 * Holds the two notice switches and saves a flip. The choice goes to the back end first; only
 * after a successful reply do the switches and the push tags follow, so a failure leaves both as
 * they were.
 */
import { useState } from 'react'
import type { MemberSetting } from '@/core/api/records'
import { memberSettingApi } from '@/core/api/useMemberSetting'
import { underOverlay } from '@/core/overlay'
import { type Audience, setPushTags } from '@/core/push/tags'
import { accountStageStore, appStore, authStore } from '@/core/state'
import { useOneRun } from '@/ui'
import { noticeLanguageOf } from '../noticeLanguage'

/**
 * Maps each switch to its field in the request.
 */
const flags = { promotions: 'isPromotionEnabled', announcements: 'isNewsEnabled' } as const

/** A switch moves, and the device's tags change, only once the back end has stored the choice. */
export function useNoticeSwitches(setting?: MemberSetting) {
  const { run } = useOneRun({ locks: false })
  // Only the string '1' means on; a missing setting or another value starts as off.
  const [wants, setWants] = useState({
    promotions: setting?.isPromotionEnabled === '1',
    announcements: setting?.isNewsEnabled === '1',
  })

  // Without a client id or token nothing is sent. The request carries just the flipped flag, but
  // the tags are set from both choices, in the language in use when the reply arrives: 'Sc'
  // becomes 'SC'.
  const flip = (kind: keyof typeof flags) =>
    run(async ({ ask }) => {
      const { clientInfo } = accountStageStore.getState()
      const { accessToken } = authStore.getState()
      if (!clientInfo?.id || !accessToken) return
      const wanted = { ...wants, [kind]: !wants[kind] }
      const member = { memberId: String(clientInfo.id), companyId: clientInfo.companyId?.toString(), accessToken }
      const requestBody = { ...member, [flags[kind]]: wanted[kind] ? '1' : '0' }
      const saved = await underOverlay(() => ask(memberSettingApi.updateMemberSetting, { requestBody }))
      if (!saved) return
      setWants(wanted)
      setPushTags(wanted, noticeLanguageOf(appStore.getState().locale).toUpperCase() as Audience)
    })

  return { wants, flip }
}

import { useEffect } from 'react'
import { contents } from '@/core/api/useContents'
import { memberSettingApi, registeringInOrder } from '@/core/api/useMemberSetting'
import { beginChain } from '@/core/http/chain'
import { isAnswered } from '@/core/http/operation'
import { untilAnswered } from '@/core/http/untilAnswered'
import { accountStageStore, appStore, systemContextStore, useAccountStage, useAuth, useSystem } from '@/core/state'
import { getApiLangMapper } from '@/core/util/locale'

type Member = { memberId: string; companyId: string; accessToken: string }

/**
 * Tells the back end where to reach the client; the first time for a client, also fetches settings and inbox. What it
 * gives can be called until all has an answer: a registration that has had its own isn't sent again.
 */
function registration(member: Member, pushToken: string) {
  const { tell, holds } = beginChain()
  let isRegistered = false
  return async (hiddenAlert: boolean) => {
    if (!holds()) return { kind: 'done' } as const
    const { isMemberSettingInit } = systemContextStore.getState()
    if (!isRegistered) {
      const { kind } = await registeringInOrder(() =>
        tell(memberSettingApi.updateMemberSetting, { requestBody: { ...member, pushToken } }),
      )
      if (kind !== 'done') return { kind }
      isRegistered = true
    }
    const answers = await Promise.all([
      !(isMemberSettingInit && accountStageStore.getState().memberSetting) && readSettings(member, hiddenAlert),
      !isMemberSettingInit &&
        contents.getNotiSummary({
          memberID: member.memberId,
          hiddenAlert,
          successAction: () => holds() && systemContextStore.getState().setIsMemberSettingInit(true),
        }),
    ])
    const isOut = answers.some(answer => answer && !isAnswered(answer))
    return { kind: isOut ? 'lost' : 'done' } as const
  }
}

function readSettings(member: Member, hiddenAlert: boolean) {
  const { getMemberSetting, updateMemberSetting } = memberSettingApi
  const { memberId, accessToken } = member
  const requestBody = { memberId, accessToken }
  const keepLanguage = () =>
    updateMemberSetting({
      requestBody: { ...member, languagePreference: getApiLangMapper(appStore.getState().locale) },
      successAction: () => {
        getMemberSetting({ requestBody })
      },
    })
  return getMemberSetting({
    requestBody,
    hiddenAlert,
    successAction: ({ languagePreference }) => {
      if (!languagePreference) keepLanguage()
    },
  })
}

/**
 * Registers the client's settings at each log-in and whenever the token or the push id changes. Without an answer it
 * tries again: until then notices neither reach this phone nor lead anywhere.
 */
export function useMemberRegistration() {
  const accessToken = useAuth(s => s.accessToken)
  const pushToken = useSystem(s => s.jPushToken)
  const clientId = useAccountStage(s => s.clientInfo?.id)
  useEffect(() => {
    if (!clientId) return systemContextStore.getState().setIsMemberSettingInit(false)
    if (!accessToken) return
    const companyId = String(accountStageStore.getState().clientInfo?.companyId ?? '')
    const member = { memberId: String(clientId), companyId, accessToken }
    return untilAnswered(registration(member, pushToken))
  }, [accessToken, pushToken, clientId])
}

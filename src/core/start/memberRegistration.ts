import { useEffect } from 'react'
import { contents } from '@/core/api/useContents'
import { memberSettingApi } from '@/core/api/useMemberSetting'
import { accountStageStore, appStore, systemContextStore, useAccountStage, useAuth, useSystem } from '@/core/state'
import { getApiLangMapper } from '@/core/util/locale'

type Member = { memberId: string; companyId: string; accessToken: string }

/** Tells the back end where to reach the client; the first time for a client, also fetches settings and inbox. */
function register(member: Member, pushToken: string) {
  const { isMemberSettingInit } = systemContextStore.getState()
  memberSettingApi.updateMemberSetting({
    requestBody: { ...member, pushToken },
    successAction: () => {
      if (isMemberSettingInit) return
      readSettings(member)
      contents.getNotiSummary({
        memberID: member.memberId,
        successAction: () => systemContextStore.getState().setIsMemberSettingInit(true),
      })
    },
  })
}

function readSettings(member: Member) {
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
  getMemberSetting({
    requestBody,
    successAction: ({ languagePreference }) => {
      if (!languagePreference) keepLanguage()
    },
  })
}

/** Registers the client's settings at each log-in and whenever the token or the push id changes. */
export function useMemberRegistration() {
  const accessToken = useAuth(s => s.accessToken)
  const pushToken = useSystem(s => s.jPushToken)
  const clientId = useAccountStage(s => s.clientInfo?.id)
  useEffect(() => {
    if (!clientId) return systemContextStore.getState().setIsMemberSettingInit(false)
    if (!accessToken) return
    const companyId = String(accountStageStore.getState().clientInfo?.companyId ?? '')
    register({ memberId: String(clientId), companyId, accessToken }, pushToken)
  }, [accessToken, pushToken, clientId])
}

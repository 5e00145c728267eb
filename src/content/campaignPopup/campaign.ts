import { useEffect } from 'react'
import type { CampaignPopup } from '@/core/api/contentRecords'
import { contents } from '@/core/api/useContents'
import { systemServiceApi } from '@/core/api/useSystemService'
import { beginChain } from '@/core/http/chain'
import { accountStageStore, appContentStore, useAccountStage, useAuth } from '@/core/state'
import { getData, SYSTEM_KEY, storeData } from '@/core/storage'
import { isText } from '@/core/util/is'

/** A campaign that was changed counts as a new one. */
export const getCampaignPopupKey = ({ id, updatedAt }: CampaignPopup) => `${id}_${updatedAt}`

/** For this device, whoever uses it. */
export const dismissForGood = (campaign: CampaignPopup) =>
  storeData(SYSTEM_KEY.CAMPAIGN_POPUP_ID, getCampaignPopupKey(campaign))

async function check(isLoggedIn: boolean, isLatest: () => boolean) {
  const { ask, holds } = beginChain()
  const { clientInfo } = accountStageStore.getState()
  if (isLoggedIn && !clientInfo) return // its arrival starts the next check
  const ownRegion = isLoggedIn && clientInfo?.regions?.[0]?.region
  const region = ownRegion || (await ask(systemServiceApi.getAccountRegionWithIpAddress, {}))?.data
  if (region === undefined || !isLatest()) return
  const campaign = (await ask(contents.getPopupContent, { region }))?.data
  if (!isText(campaign?.image) || !campaign.image) return
  const isDismissed = (await getData(SYSTEM_KEY.CAMPAIGN_POPUP_ID)) === getCampaignPopupKey(campaign)
  if (!isDismissed && isLatest() && holds())
    appContentStore.setState({ campaignPopupData: campaign, showCampaignPopup: true })
}

/**
 * Opens the campaign pop-up where there is one: at the start, and for each new log-in or log-out. A renewed access token
 * is neither: a campaign that was closed stays shut.
 */
export function useCampaignCheck() {
  const isLoggedIn = useAuth(s => !!s.accessToken)
  const clientId = useAccountStage(s => s.clientInfo?.id)
  // biome-ignore lint/correctness/useExhaustiveDependencies: another client has another campaign
  useEffect(() => {
    let isLatest = true
    check(isLoggedIn, () => isLatest)
    return () => {
      isLatest = false
    }
  }, [isLoggedIn, clientId])
}

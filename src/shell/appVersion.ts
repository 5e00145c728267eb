import { compareVersions, validate } from 'compare-versions'
import { useEffect, useState } from 'react'
import { Linking, Platform } from 'react-native'
import { config } from '@/core/config'
import { httpRequest } from '@/core/http/httpRequest'
import { untilAnswered } from '@/core/http/untilAnswered'
import { closePopUps, domainStore, systemContextStore } from '@/core/state'
import { isRecord, isText } from '@/core/util/is'
import { translator } from '@/i18n'
import { appVersion } from '@/platform/device'

type VersionReply = {
  /** The installed version must be updated. */
  force?: boolean
  recommend?: boolean
  latestAppVer?: string
  /** The whole store address on iOS. */
  iosAppLink?: string
  /** The Android package's path below the back end's files. */
  aosAppLink?: string
  crypto?: boolean
}

/** What the back end says about the installed version: an empty record when it refuses to, nothing without an answer. */
export async function checkAppVersion(): Promise<VersionReply | undefined> {
  try {
    const { body } = await httpRequest({
      method: 'GET',
      url: `${domainStore.getState().domain}/app/app-api/app/vr`,
      params: { appVer: appVersion, store: config.IS_GOOGLE_STORE === 'true' },
    })
    if (!isRecord(body) || body.status !== 200 || !isRecord(body.data)) return {}
    const { force, recommend, crypto, ...rest } = body.data
    systemContextStore.getState().setCrypto(crypto === true)
    // Whatever else stands there locks nobody out.
    return { ...rest, force: force === true, recommend: recommend === true }
  } catch {
    return // no network, no answer in time, no readable answer
  }
}

async function openStore({ iosAppLink, aosAppLink }: VersionReply) {
  if (Platform.OS === 'web') return location.reload() // the server has the new version
  const package_ = aosAppLink && `${domainStore.getState().domain}/static/s3/app${aosAppLink}`
  const link = Platform.select({ ios: iosAppLink, android: package_ })
  try {
    // Without asking first: an iPhone denies the store's own scheme, and opens it all the same.
    if (link) await Linking.openURL(link)
  } catch {
    // no store to open: the user sees that nothing happens and may press again
  }
}

/** An alert that nobody gets past. */
export function showForceUpdateAlert(reply: VersionReply) {
  closePopUps() // a warning would lie above it
  systemContextStore.getState().setSystemAlert({
    isAboutApp: true,
    title: translator.t('alert.forceUpdateTitle'),
    description: translator.t('alert.forceUpdateDesc'),
    confirmBtnText: translator.t('alert.forceUpdateBtn'),
    onConfirmBtnClick: () => openStore(reply),
    blockAutoCloseConfirmBtn: true,
  })
}

export function showRecommendUpdateAlert(reply: VersionReply, onCancel?: () => void) {
  systemContextStore.getState().setSystemAlert({
    isAboutApp: true,
    title: translator.t('alert.recommendUpdateTitle'),
    description: translator.t('alert.recommendUpdateDesc'),
    cancelBtnText: translator.t('common.cancel'),
    onCancelBtnClick: onCancel,
    confirmBtnText: translator.t('alert.recommendUpdateBtn'),
    onConfirmBtnClick: () => openStore(reply),
  })
}

/** Newer than what is published: the build that an app store is looking at. */
const isUnderReview = ({ latestAppVer: latest }: VersionReply) =>
  isText(latest) && validate(latest) && validate(appVersion) && compareVersions(appVersion, latest) > 0

const isSkipped = config.LOCAL_TEST_SKIP_APP_UPDATE === '1'

/**
 * The check at the start, as soon as there is a back end to ask: whether an update is forced, and nothing while that isn't
 * known. Without an answer the app goes on, and asks again: an update that is forced then still ends it.
 */
export function useAppVersion(hasBackEnd: boolean) {
  const [forceUpdate, setForceUpdate] = useState(isSkipped ? false : undefined)
  useEffect(() => {
    if (isSkipped || !hasBackEnd) return
    return untilAnswered(async (isRepeat, isOver) => {
      const reply = await checkAppVersion()
      if (isOver()) return { kind: 'unsent' }
      if (reply && config.env === 'prod') systemContextStore.getState().setKvfr(isUnderReview(reply))
      setForceUpdate(!!reply?.force)
      if (reply?.force) showForceUpdateAlert(reply)
      else if (reply?.recommend && !isRepeat) showRecommendUpdateAlert(reply)
      return { kind: reply ? 'done' : 'lost' }
    })
  }, [hasBackEnd])
  return { forceUpdate }
}

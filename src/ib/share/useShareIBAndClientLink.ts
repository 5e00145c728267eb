/*
 * Sends an invitation through another app, or copies its link. `shareIbLink` finds the URL and the
 * sender of the app in a table, asks whether the app can be opened, and only then runs the sender;
 * otherwise an alert says that the app is needed. For the apps that get their text by pasting, the
 * sender copies the message and opens the app from the Confirm button of an alert.
 */
import { systemContextStore, type WarningAlert } from '@/core/state'
import { toast } from '@/core/toast'
import { names } from '@/core/util/tables'
import { textsOf, translator } from '@/i18n'
import { copyText } from '@/platform/clipboard'
import { canOpenApp, openApp, sendToMessenger } from '@/platform/otherApps'

const t = textsOf('ibAndClientLinkShare')

export const ShareLinkType = names('WECHAT', 'QQ', 'LINE', 'FB_MESSENGER', 'TELEGRAM', 'COPY')
export type Invitation = { isIbLink: boolean; link: string; code: string }
type ShareRequest = Invitation & { type: keyof typeof ShareLinkType }

const log = (error: unknown) => console.warn(`shareIbLink: ${error instanceof Error ? error.name : 'failed'}`) // its text may hold the link

/** Says so when the clipboard didn't take the text. */
async function copied(text: string) {
  const isCopied = await copyText(text)
  if (!isCopied) toast(translator.t('alert.unexpectedError'))
  return isCopied
}
export async function copyWithToast(text: string) {
  if (await copied(text)) toast(t('copySuccess'))
}

function tell(alert: Pick<WarningAlert, 'title' | 'image'>, afterwards?: () => void) {
  const { setWarningAlert } = systemContextStore.getState()
  setWarningAlert({
    ...alert,
    description: '',
    confirmBtnText: translator.t('common.confirm'),
    onConfirmBtnClick: () => {
      // Cleared before `afterwards` runs, so that an alert raised there isn't wiped away.
      setWarningAlert(undefined)
      afterwards?.()
    },
  })
}

async function shareIbLink({ type, isIbLink, link, code }: ShareRequest) {
  // Has to come before the lookup: `apps` has no entry for COPY.
  if (type === ShareLinkType.COPY) return copyWithToast(link)
  const message = t(isIbLink ? 'ibShareMsgWithLink' : 'clientShareMsgWithLink', { link, code })
  /** These apps take no text from others: the user pastes it. */
  const paste = (title: string) => async (url: string) => {
    // The app opens at a later press, when the `try` below has long ended, so this promise needs a
    // `catch` of its own.
    if (await copied(message)) tell({ title }, () => openApp(url).catch(log))
  }
  // Built anew for each call, as two of the URLs carry the message. Encoding keeps a `&` in the
  // link from ending the `text` parameter.
  const apps = {
    LINE: { url: `line://msg/text/${encodeURIComponent(message)}`, send: openApp },
    TELEGRAM: { url: `tg://msg?text=${encodeURIComponent(message)}`, send: openApp },
    FB_MESSENGER: {
      url: 'fb-messenger://',
      send: async () => {
        const text = t(isIbLink ? 'ibShareMsg' : 'clientShareMsg', { code })
        await copyWithToast(text) // on an iPhone Messenger takes only the link
        await sendToMessenger({ message: text, url: link })
      },
    },
    WECHAT: { url: 'weixin://', send: paste(t('openWeChat')) },
    QQ: { url: 'mqq://', send: paste(t('openQQ')) },
  }
  const { url, send } = apps[type]
  try {
    if (await canOpenApp(url)) await send(url)
    else tell({ title: t('plzInstallApps'), image: 'WARNING' })
  } catch (error) {
    log(error)
  }
}

export const useShareIBAndClientLink = () => ({ shareIbLink })

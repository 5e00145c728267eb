import { systemContextStore } from '@/core/state'
import { translator } from '@/i18n'

type Warning = {
  title: string
  description: string
  confirmBtnText: string
  /** Makes the warning a question, which can be cancelled. */
  onConfirm?: () => unknown
  /** The question outlasts its confirmation, until `onConfirm` calls `closeWarning`. */
  staysOpen?: boolean
}

export const closeWarning = () => systemContextStore.getState().setWarningAlert(undefined)

/** Shows the warning pop-up. Its buttons and the back key close it. */
export function warn({ onConfirm, staysOpen, ...texts }: Warning) {
  systemContextStore.getState().setWarningAlert({
    image: 'WARNING',
    ...texts,
    onConfirmBtnClick: () => {
      if (!staysOpen) closeWarning()
      return onConfirm?.()
    },
    onBack: closeWarning,
    ...(onConfirm && { cancelBtnText: translator.t('common.cancel'), onCancelBtnClick: closeWarning }),
  })
}

import { systemContextStore } from '@/core/state'
import { translator } from '@/i18n'

type Warning = { title: string; description: string; confirmBtnText: string; onConfirm?: () => unknown }

export const closeWarning = () => systemContextStore.getState().setWarningAlert(undefined)

/** The app's warning dialogue. With `onConfirm`, which has to close it, it is a question and can be cancelled. */
export function warn({ onConfirm, ...texts }: Warning) {
  systemContextStore.getState().setWarningAlert({
    image: 'WARNING',
    ...texts,
    onConfirmBtnClick: onConfirm ?? closeWarning,
    onBack: closeWarning,
    ...(onConfirm && { cancelBtnText: translator.t('common.cancel'), onCancelBtnClick: closeWarning }),
  })
}

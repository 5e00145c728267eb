import { systemContextStore } from '@/core/state'
import { type TextKey, translator } from '@/i18n'

const close = () => systemContextStore.getState().setWarningAlert(undefined)

/** Shows the warning pop-up. With `onConfirm` it is a question and can be cancelled; each button closes it. */
export function warn(texts: { title: TextKey; description: TextKey; confirm: TextKey }, onConfirm?: () => unknown) {
  systemContextStore.getState().setWarningAlert({
    image: 'WARNING',
    title: translator.t(texts.title),
    description: translator.t(texts.description),
    confirmBtnText: translator.t(texts.confirm),
    onConfirmBtnClick: () => {
      close()
      return onConfirm?.()
    },
    onBack: close,
    ...(onConfirm && { cancelBtnText: translator.t('common.cancel'), onCancelBtnClick: close }),
  })
}

export const warnOfReview = () =>
  warn({
    title: 'register.myProfileLiveAcReviewing',
    description: 'register.tradeAfterReview',
    confirm: 'common.confirm',
  })

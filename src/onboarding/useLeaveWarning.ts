import { useEffect, useRef } from 'react'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { systemContextStore, type WarningAlert } from '@/core/state'
import { translator } from '@/i18n'
import { useBackKey } from '@/ui'

const show = (warning?: WarningAlert) => systemContextStore.getState().setWarningAlert(warning)

/** An unfinished registration asks before it is left, by the back key or by what this gives. It stays pending. */
export function useLeaveWarning() {
  const { canGoBack, goBack, replace } = useAppNavigation()
  const shown = useRef<WarningAlert>(undefined)

  function showWarnPopUp() {
    shown.current = {
      image: 'WARNING',
      title: translator.t('common.kindlyReminder'),
      description: translator.t('register.registerAlmostFinish'),
      confirmBtnText: translator.t('common.continue'),
      cancelBtnText: translator.t('common.leave'),
      onConfirmBtnClick: () => show(),
      onCancelBtnClick: () => {
        show()
        if (canGoBack()) goBack()
        else replace(SCREENS.MAIN)
      },
    }
    show(shown.current)
  }
  useBackKey(showWarnPopUp)

  // An answer may lead on to the next screen while the question is still open.
  useEffect(
    () => () => {
      if (shown.current && systemContextStore.getState().warningAlert === shown.current) show()
    },
    [],
  )
  return showWarnPopUp
}

import { SCREENS, useAppNavigation } from '@/core/routes'
import { translator } from '@/i18n'
import { ProgressForm } from '../progress/ProgressForm'

/** Searches the applications of people who want to become sub-IBs. */
export function IBAcOpenProgress() {
  const { navigate } = useAppNavigation()
  return (
    <ProgressForm
      texts="ibAcOpenProgress"
      startLabel={translator.t('ibAcOpenProgress.startDate')}
      onSearch={search => navigate(SCREENS.IB_AC_OPEN_PROGRESS_RESULT, search)}
    />
  )
}

/*
 * Connects the shared code entry with `useVerification`, which sends and checks the code and picks
 * the next page; this component adds the frame and a way out.
 */
import { SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { CodeEntry, Page } from '@/ui'
import { form } from '../form'
import { useVerification } from './useVerification'

export function OtpPage({ route }: ScreenProps<'OTP'>) {
  // The close button goes back to the main page rather than one step.
  const { popTo } = useAppNavigation()
  const { isBusy, requestCode, verify } = useVerification(route.params)
  return (
    <Page
      isScrolling
      rightBtnImage="CS_SERVICE_RED_AND_CLOSE"
      onRightBtnPress={() => popTo(SCREENS.MAIN)}
      style={form.page}
    >
      <CodeEntry
        type={route.params.type}
        onRequestCode={requestCode}
        onNext={verify}
        isLoading={isBusy}
        componentName="OtpPage"
      />
    </Page>
  )
}

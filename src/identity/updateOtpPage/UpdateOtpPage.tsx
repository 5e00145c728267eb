/*
 * Has a code sent to a contact on file, checks what the user enters and opens the screen for the
 * actual change. `CodeEntry` asks for the code and hands the entry to `verify`; the token from the
 * answer travels on in the next screen's params.
 */
import { otpApi } from '@/core/api/useOtp'
import { sendCode } from '@/core/contact'
import { SCREENS, type ScreenProps, useFlowNavigation } from '@/core/routes'
import { CodeEntry, Page, useOneRun } from '@/ui'
import { titleOfUpdate } from '../contactsOnFile'
import { form } from '../form'

/** The code to a contact on file. The screen of the change takes its place, so going back never shows a spent code. */
export function UpdateOtpPage({ route }: ScreenProps<'UPDATE_OTP_PAGE'>) {
  // `type` and `receiver` say where the code goes, `updateType` what is to be changed. The two may
  // differ: a code to the mobile number can open the password form.
  const { type, action, receiver, updateType } = route.params
  const { replace } = useFlowNavigation()
  const { run, isRunning } = useOneRun()

  const verify = (otp: string) =>
    run(async ({ ask }) => {
      const proof = await ask(otpApi.verifyOtp, { requestBody: { action, receiver, otp } })
      // Without a proof the page stays, and another code can be entered.
      if (!proof) return
      const token = proof.data
      if (updateType === 'email') replace(SCREENS.UPDATE_NEW_EMAIL, { token })
      if (updateType === 'mobile') replace(SCREENS.UPDATE_NEW_MOBILE, { token })
      if (updateType === 'password') replace(SCREENS.UPDATE_PASSWORD, { token })
      // The wallet screen is the one that gets no token.
      if (updateType === 'bindCryptoWallet') replace(SCREENS.BIND_CRYPTO_WALLET)
    })

  return (
    <Page isScrolling withDividingLine title={titleOfUpdate(updateType)} style={form.page}>
      <CodeEntry
        type={type}
        onRequestCode={setWait => sendCode({ type, action, receiver }, setWait)}
        onNext={verify}
        isLoading={isRunning}
        componentName="UpdateOtpPage"
      />
    </Page>
  )
}

/*
 * Asks for a one-time code in two variants, by email and by mobile, which share one component;
 * only the mobile one can be skipped. The code is requested and checked with the same `otpData`,
 * and `onPressNext` follows once it is accepted. That acceptance is remembered while the page is
 * mounted, so a retry goes straight on.
 */
import { useRef } from 'react'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { margin } from '@/core/palette'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { CodeEntry, useRunUnderOverlay, useTrackingIds } from '@/ui'
import { codeStep, SkipLink } from '../../stepParts'
import type { Id } from '../wizard'

type Props = {
  contact: string
  /**
   * Sent as it is to request the code, and with `otp` added to check it, so both requests name the
   * same application and channel.
   */
  otpData: { appRef: Id; isSendToDuplicateUser: true; otpType: 'EMAIL' | 'MOBILE' }
  onPressNext: () => unknown
}

export const DuplicatedUserEmailOtpPage = (props: Props) => (
  <OtherUsersCode {...props} componentName="DuplicatedUserEmailOtpPage" />
)
export const DuplicatedUserMobileOtpPage = (props: Props) => (
  <OtherUsersCode {...props} componentName="DuplicatedUserMobileOtpPage" canSkip />
)

/** A code that goes to the user who already holds the identity document. */
function OtherUsersCode(props: Props & { componentName: string; canSkip?: boolean }) {
  const { contact, otpData, onPressNext, componentName, canSkip } = props
  const { sendOtpForDuplicatedUser, verifyOtpForDuplicatedUser } = accountRegisterApi
  const idOf = useTrackingIds(componentName)
  const run = useRunUnderOverlay()
  // A code is good once: the next press goes on with the request that failed.
  const isVerified = useRef(false)
  const verify = (otp: string) =>
    run(async ({ ask }) => {
      if (!isVerified.current) {
        const checked = await ask(verifyOtpForDuplicatedUser, { requestBody: { ...otpData, otp } })
        if (!checked) return
        // A reply can still say no: a falsy `data` means that the code was not accepted, which
        // needs its own message. Without a reply the run just ends above.
        if (!checked.data) return toast(translator.t('crmCodeAlert.ACS-110'))
        isVerified.current = true
      }
      await onPressNext()
    })
  // Goes on without any code, but through `run`, so that the overlay covers the next step's work
  // here too.
  const skip = () => run(async () => onPressNext())
  return (
    <>
      <CodeEntry
        type={otpData.otpType === 'EMAIL' ? 'email' : 'mobile'}
        contact={contact}
        onRequestCode={setWait => sendOtpForDuplicatedUser({ requestBody: otpData, successAction: setWait })}
        onNext={verify}
        componentName={componentName}
        style={codeStep}
      />
      {canSkip && <SkipLink id={idOf('skip')} onPress={skip} style={{ marginTop: margin.sm }} />}
    </>
  )
}

import { useRef } from 'react'
import { clientApi } from '@/core/api/useClient'
import { otpApi } from '@/core/api/useOtp'
import { config } from '@/core/config'
import { type Contact, contactOf, isContactTaken, receiverOf, sendCode } from '@/core/contact'
import type { Chain } from '@/core/http/chain'
import { accountStageStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { CodeEntry, useRunUnderOverlay } from '@/ui'
import { ContactForm } from '../../ContactForm'
import { codeStep } from '../../stepParts'
import type { OtpData } from '../wizard'
import { reloadUser } from './reloadUser'

type ContactProps = { data: OtpData; onPressNext: (data: OtpData) => void }

/** The contact that the registration still needs; no other user may hold it. */
export function AccRegEmailOrMobileVerify({ data: { type, receiver }, onPressNext }: ContactProps) {
  async function check(contact: Contact, chain: Chain) {
    const isTaken = await isContactTaken(chain, contact)
    if (isTaken) toast(translator.t(type === 'email' ? 'updateEmail.acExist' : 'updateNewMobile.acExist'))
    if (isTaken === false) onPressNext({ action: 'VERIFY', type, receiver: receiverOf(contact) })
  }
  return (
    <ContactForm
      key={`${type} ${receiver}`}
      initial={contactOf(type, receiver)}
      onSubmit={check}
      componentName="AccRegEmailOrMobileVerify"
    />
  )
}

const user = () => accountStageStore.getState().authenticatedUser
const companyId = () => String(user()?.companyId ?? config.COMPANY_ID)

/** The refusals of a number or an address that is in use. The form has made sure that no other user has it. */
const EXISTS = ['AS-310', 'AS-312']

function writeContact({ tell }: Chain, { type, receiver }: OtpData, quietCodes: string[]) {
  const userId = String(user()?.id ?? '')
  const updateItemList = [{ updateType: type, oldData: type === 'email' ? '' : 'null-null', newData: receiver }]
  const data = { updateItemList, companyId: companyId(), userId, clientUserId: userId, appDate: Date.now() }
  return tell(clientApi.accountUpdate, { data, quietCodes })
}

/** The code that proves the contact, which only then becomes the user's. */
export function AccRegOtpPage({ otpData, onPressNext }: { otpData: OtpData; onPressNext: () => unknown }) {
  const { action, type, receiver } = otpData
  const run = useRunUnderOverlay()
  // A code is good once: the next press goes on with the request that failed.
  const { current: done } = useRef({ isVerified: false, isWritten: false, isInDoubt: false })

  async function confirm(chain: Chain, otp: string) {
    const requestBody = { action, receiver, otp, companyId: companyId() }
    done.isVerified ||= !!(await chain.ask(otpApi.verifyOtp, { requestBody }))
    if (!done.isVerified) return
    if (!done.isWritten) {
      const known = done.isInDoubt ? EXISTS : []
      const written = await writeContact(chain, otpData, known)
      // After a press without an answer the contact that is in use is the one that was written then.
      done.isWritten = written.kind === 'done' || (written.kind === 'refused' && known.includes(written.code))
      done.isInDoubt ||= written.kind === 'lost'
    }
    if (done.isWritten && (await reloadUser(chain))) await onPressNext()
  }
  return (
    <CodeEntry
      type={type}
      onRequestCode={setWait => sendCode({ action, type, receiver, companyId: companyId() }, setWait)}
      onNext={otp => run(chain => confirm(chain, otp))}
      componentName="AccRegOtpPage"
      style={codeStep}
    />
  )
}

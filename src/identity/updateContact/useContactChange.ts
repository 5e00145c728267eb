/*
 * Holds the entries of a contact change and runs its two requests. `requestCode` asks whether the
 * contact is free and then has a code sent; `confirm` checks the code, binds the contact, reloads
 * the client and returns to the personal data. Each step of `confirm` needs the one before it, and
 * a failure ends the run with the entries kept. The proven pair survives between presses, so a
 * retry can skip the check.
 */
import { useRef, useState } from 'react'
import { Keyboard } from 'react-native'
import { refreshClient } from '@/core/account'
import { clientApi } from '@/core/api/useClient'
import { otpApi } from '@/core/api/useOtp'
import { contactOf, isContactTaken, isValidContact, receiverOf, sendCode } from '@/core/contact'
import { once } from '@/core/http/once'
import type { Outcome } from '@/core/http/operation'
import { type ContactType, SCREENS, useFlowNavigation } from '@/core/routes'
import { accountStageStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { useOneRun } from '@/ui'
import { contactsOnFile } from '../contactsOnFile'

/** A new mobile number or e-mail address, the code that proves it, and the request that binds it. */
export function useContactChange(type: ContactType) {
  const { popTo } = useFlowNavigation()
  const [contact, setContact] = useState(contactOf(type))
  const [code, setCode] = useState('')
  // A code is spent by its check. After a refused binding, the next press with the same entries goes on from there.
  const proven = useRef<{ receiver: string; code: string }>(undefined)
  // Two separate runs, so that waiting for a code doesn't show the confirm button as loading.
  const requesting = useOneRun()
  const submitting = useOneRun()
  const texts = type === 'mobile' ? 'updateNewMobile' : 'updateEmail'
  // A run keeps the values of its press, whatever is typed meanwhile: only the verified contact is ever bound.
  const receiver = receiverOf(contact)
  const isValid = isValidContact(contact)

  const requestCode = (setWait: (seconds: number) => void) =>
    requesting.run(async chain => {
      const isTaken = await isContactTaken(chain, contact)
      if (isTaken) toast(translator.t(`${texts}.acExist`))
      // Compared with `false` on purpose: without a clear answer the value is neither true nor
      // false, and no code may go out then.
      if (isTaken === false) await sendCode({ type, action: 'VERIFY', receiver }, setWait)
    })

  const confirm = () =>
    submitting.run(async chain => {
      Keyboard.dismiss()
      // Only an e-mail address is checked for its form here. An empty entry asks for an address, a
      // malformed one such as "ann@" is called incorrect.
      if (type === 'email' && !isValid)
        return toast(translator.t(receiver ? 'updateEmail.incorrectEmail' : 'updateEmail.newEmail'))
      // Before the first check `proven.current` is undefined, which differs from the receiver, so
      // the check runs. Later a change to either the contact or the code makes it run again.
      if (proven.current?.receiver !== receiver || proven.current.code !== code) {
        if (!(await chain.ask(otpApi.verifyOtp, { requestBody: { action: 'VERIFY', receiver, otp: code } }))) return
        // Set before the binding is tried, so that it is still there when the binding is refused.
        proven.current = { receiver, code }
      }
      const { clientInfo } = accountStageStore.getState()
      // Without a client this gives an empty string, where `String(undefined)` would send the word
      // "undefined".
      const userId = String(clientInfo?.id ?? '')
      const data = {
        updateItemList: [{ updateType: type, oldData: contactsOnFile(clientInfo)[type], newData: receiver }],
        companyId: String(clientInfo?.companyId ?? ''),
        userId,
        clientUserId: userId,
        appDate: Date.now(),
      }
      const isBound = await once({
        chain,
        key: `contact ${receiver}`,
        send: quiet => chain.tell(clientApi.accountUpdate, { data, ...quiet }),
        // Tells from the client's record whether the contact is already bound. Done without data
        // means it is not; a failed read is passed on as it is, so it can't be mistaken for that.
        // Letter case is ignored, so an address stored as "Ann" matches one typed as "ann".
        async find(): Promise<Outcome<undefined | object>> {
          const read = await chain.tell(clientApi.getClientInfo, { userId })
          return read.kind === 'done' && contactsOnFile(read.data)[type].toLowerCase() !== receiver.toLowerCase()
            ? { kind: 'done', data: undefined }
            : read
        },
        existsCodes: ['AS-310', 'AS-312'],
      })
      // The screen is left only after the client has been read again, so the personal data never
      // opens on the old contact.
      if (!isBound || !(await refreshClient(chain, { userId }))) return
      popTo(SCREENS.PERSONAL_INFO)
      toast(translator.t(`${texts}.bindSuccess`))
    })

  return {
    contact,
    setContact,
    code,
    setCode,
    canRequestCode: isValid && !requesting.isRunning,
    requestCode,
    isSubmitting: submitting.isRunning,
    confirm,
  }
}

/*
 * Keeps the state of the bank account form and carries its submission through. Edits and proofs
 * only change local state; submit then trims and checks the values, gets the client and hands
 * bindPayout a request together with sendApplication as the way to send it. A step that fails ends
 * the run early and leaves the typed values as they are. Success leads to the success screen, or
 * to a toast for a user who has left.
 */
import { useState } from 'react'
import { Keyboard } from 'react-native'
import { loggedInClient } from '@/core/account'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { type Photo, pickPhotos } from '@/platform/photos'
import { useOneRun, usePageScroll } from '@/ui'
import { isBound } from '../bankInfoList/cards'
import { bindPayout } from '../payoutBinding'
import { nameOfNameless, sendApplication } from './application'
import { type CardInfo, emptyCardInfo, firstFault, messagesOf, trimmed } from './cardInfo'
import { useBankOptions } from './useBankOptions'

/** The form of a new bank account: its values, proofs and messages, and the submission. */
export function useBindCreditCard() {
  const { run, isRunning } = useOneRun()
  const { replace } = useFlowNavigation()
  const { scrollRef, placeRef, scrollToPlace } = usePageScroll<keyof CardInfo | 'proofs'>()
  const [cardInfo, setCardInfo] = useState(emptyCardInfo)
  // Starts from the same empty record, since an empty message means no fault. Each submission
  // replaces it as a whole; until then a message stays, even while its field is edited.
  const [cardInfoErrMsg, setMessages] = useState(emptyCardInfo)
  const [proofs, setProofs] = useState<Photo[]>([])
  const [proofMessage, setProofMessage] = useState('')
  // The bank's record is needed only here, for the request and the success screen; the rest goes
  // on to the form.
  const { bank, ...options } = useBankOptions(cardInfo)

  // Merges into the latest state and not into that of the last render, so leaving one field and
  // changing another in the same moment don't undo each other.
  const change = (part: Partial<CardInfo>) => setCardInfo(old => ({ ...old, ...part }))
  const endEditing = (name: keyof CardInfo) => setCardInfo(old => ({ ...old, [name]: old[name].trim() }))

  async function handlePickFiles() {
    const picked = await pickPhotos({ isMultiple: true, quality: 0.8, nameOfNameless })
    // Nothing picked leaves the list and its message as they were.
    if (!picked.length) return
    setProofs(old => [...old, ...picked])
    setProofMessage('')
  }
  // Compares the objects and not their addresses, so of two entries for the same photo only the
  // pressed one goes.
  const removeProof = (proof: Photo) => setProofs(old => old.filter(other => other !== proof))

  const submit = () =>
    run(async chain => {
      Keyboard.dismiss()
      const info = trimmed(cardInfo) // the field in hand hasn't ended its editing yet
      // Without a chosen location neither code is required; the empty bankArea gets a message of
      // its own and stops the submission.
      const { isSwiftRequired, isIbanRequired } = options.location ?? {}
      // Doesn't return yet, so that missing proofs and faulty fields are marked in one go.
      if (!proofs.length) setProofMessage(translator.t('bindCreditCard.fileRequired'))
      const required = { isSwiftCodeRequired: !!isSwiftRequired, isIbanRequired: !!isIbanRequired }
      const messages = await messagesOf(info, required, chain)
      setMessages(messages)
      // The proofs come last because they stand below the fields; a faulty field above them is
      // scrolled to first.
      const fault = firstFault(messages) ?? (proofs.length ? undefined : 'proofs')
      if (fault) return scrollToPlace(fault) // "Submit" stands below the page, wherever that is scrolled to
      const client = await loggedInClient()
      if (!client) return
      // The typed codes serve the checks alone; the back end gets the SWIFT code of its own list.
      const requestBody = {
        bankAccNo: info.bankAccount,
        bankAddr: info.bankAddress,
        swiftCode: bank?.swiftCode ?? '',
        clientUserId: client.id,
        bankCode: info.withdrawalBank,
        bankAccName: info.bankAccName,
      }
      const { bankCode, bankAccNo } = requestBody
      const bound = await bindPayout(chain, {
        key: `bank account ${bankCode} ${bankAccNo}`,
        // The quiet codes come from bindPayout and reach only the final submission, not the
        // creation or the uploads before it.
        send: quiet => sendApplication(requestBody, proofs, chain, quiet),
        existsCodes: ['AS-302'],
        // Bank code and number must both match, since two banks may give out the same number.
        findIn: ({ banks }) =>
          banks?.find(each => isBound(each) && each.bankCode === bankCode && each.bankAccNo === bankAccNo),
      })
      if (!bound) return
      // For a user who has gone elsewhere, replace would swap a screen that isn't this form.
      if (chain.isLeft()) toast(translator.t('bindCardSuccess.content'))
      else replace(SCREENS.BIND_CARD_SUCCESS, { bankName: bank?.name, bankAccNo })
    })

  return {
    ...options,
    scrollRef,
    placeRef,
    cardInfo,
    cardInfoErrMsg,
    change,
    endEditing,
    proofs,
    proofMessage,
    handlePickFiles,
    removeProof,
    isRunning,
    submit,
  }
}

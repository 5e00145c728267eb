import { useState } from 'react'
import { Keyboard } from 'react-native'
import { SCREENS } from '@/core/routes'
import { accountStageStore } from '@/core/state'
import { translator } from '@/i18n'
import { type Photo, pickPhotos } from '@/platform/photos'
import { useOneRun } from '@/ui'
import { usePayoutBinding } from '../usePayoutBinding'
import { nameOfNameless, sendApplication } from './application'
import { type CardInfo, emptyCardInfo, messagesOf, trimmed } from './cardInfo'
import { useBankOptions } from './useBankOptions'

/** The form of a new bank account: its values, proofs and messages, and the submission. */
export function useBindCreditCard() {
  const { run } = useOneRun()
  const bind = usePayoutBinding(SCREENS.BIND_CARD_SUCCESS)
  const [cardInfo, setCardInfo] = useState(emptyCardInfo)
  const [cardInfoErrMsg, setMessages] = useState(emptyCardInfo)
  const [proofs, setProofs] = useState<Photo[]>([])
  const [proofMessage, setProofMessage] = useState('')
  const [isLoading, setLoading] = useState(false)
  const { bank, ...options } = useBankOptions(cardInfo)

  const change = (part: Partial<CardInfo>) => setCardInfo(old => ({ ...old, ...part }))
  const endEditing = (name: keyof CardInfo) => setCardInfo(old => ({ ...old, [name]: old[name].trim() }))

  async function handlePickFiles() {
    const picked = await pickPhotos({ isMultiple: true, quality: 0.8, nameOfNameless })
    if (!picked.length) return
    setProofs(old => [...old, ...picked])
    setProofMessage('')
  }
  const removeProof = (proof: Photo) => setProofs(old => old.filter(other => other !== proof))

  // Everything in here is of the draw that was pressed: what is typed meanwhile changes neither checks nor requests.
  const submit = () =>
    run(async chain => {
      Keyboard.dismiss()
      const info = trimmed(cardInfo) // the field in hand hasn't ended its editing yet
      const clientId = accountStageStore.getState().clientInfo?.id
      const { isSwiftRequired, isIbanRequired } = options.location ?? {}
      if (!proofs.length) setProofMessage(translator.t('bindCreditCard.fileRequired'))
      const required = { isSwiftCodeRequired: !!isSwiftRequired, isIbanRequired: !!isIbanRequired }
      const messages = await messagesOf(info, required, chain)
      setMessages(messages)
      if (Object.values(messages).some(Boolean) || !proofs.length || !clientId) return
      // The typed codes serve the checks alone; the back end gets the SWIFT code of its own list.
      const requestBody = {
        bankAccNo: info.bankAccount,
        bankAddr: info.bankAddress,
        swiftCode: bank?.swiftCode ?? '',
        clientUserId: String(clientId),
        bankCode: info.withdrawalBank,
        bankAccName: info.bankAccName,
      }
      setLoading(true)
      await bind(chain, requestBody, () => sendApplication(requestBody, proofs, chain)).finally(() => setLoading(false))
    })

  return {
    ...options,
    cardInfo,
    cardInfoErrMsg,
    change,
    endEditing,
    proofs,
    proofMessage,
    handlePickFiles,
    removeProof,
    isLoading,
    submit,
  }
}

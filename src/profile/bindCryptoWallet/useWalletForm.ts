import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import { cryptoWalletApplicationApi } from '@/core/api/useCryptoWalletApplication'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { accountStageStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { useOneRun } from '@/ui'
import { usePayoutBinding } from '../usePayoutBinding'

/** "Submit" takes the place of "Next": the second tap of a nervous finger must not send what nobody has read. */
const READING_MS = 500

/** A wallet is typed in, shown once more, and only then sent. */
export function useWalletForm() {
  const { goBack } = useAppNavigation()
  const { run, isRunning } = useOneRun()
  const bind = usePayoutBinding(SCREENS.BIND_CRYPTO_WALLET_SUCCESS)
  const [walletName, setWalletName] = useState('')
  const [walletAddress, setWalletAddress] = useState('')
  const [isConfirming, setConfirming] = useState(false)
  const [isTooSoon, setTooSoon] = useState(false)
  useEffect(() => {
    if (!isTooSoon) return
    const timer = setTimeout(() => setTooSoon(false), READING_MS)
    return () => clearTimeout(timer)
  }, [isTooSoon])

  const submit = () =>
    run(chain => {
      const clientId = accountStageStore.getState().clientInfo?.id
      if (!clientId) return
      Keyboard.dismiss()
      const requestBody = { walletName, walletAddress, clientUserId: String(clientId) }
      return bind(chain, requestBody, () =>
        chain.ask(cryptoWalletApplicationApi.createCryptoWalletApplication, { requestBody }),
      )
    })

  function next() {
    // Addresses of the TRC20 network begin with a "T"; the rest is the back end's to judge.
    if (!walletName || !walletAddress.startsWith('T')) return toast(translator.t('bindCryptoWallet.invalidWallet'))
    setConfirming(true)
    setTooSoon(true)
  }
  const back = () => (isConfirming ? setConfirming(false) : goBack())

  return {
    walletName,
    setWalletName,
    walletAddress,
    setWalletAddress,
    isConfirming,
    isTooSoon,
    isRunning,
    next,
    submit,
    back,
  }
}

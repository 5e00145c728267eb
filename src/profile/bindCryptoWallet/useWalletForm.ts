import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import { loggedInClient } from '@/core/account'
import { cryptoWalletApplicationApi } from '@/core/api/useCryptoWalletApplication'
import { SCREENS, useAppNavigation, useFlowNavigation } from '@/core/routes'
import { toast } from '@/core/toast'
import { labelled, translator } from '@/i18n'
import { useOneRun } from '@/ui'
import { isBound } from '../bankInfoList/cards'
import { bindPayout } from '../payoutBinding'

/** "Submit" takes the place of "Next": the second tap of a nervous finger must not send what nobody has read. */
const READING_MS = 500

/** A wallet is typed in, shown once more, and only then sent. */
export function useWalletForm() {
  const { goBack } = useAppNavigation()
  const { run, isRunning } = useOneRun()
  const { replace } = useFlowNavigation()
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
    run(async chain => {
      Keyboard.dismiss()
      const client = await loggedInClient()
      if (!client) return
      const requestBody = { walletName, walletAddress, clientUserId: client.id }
      const bound = await bindPayout(chain, {
        key: `wallet ${walletAddress}`,
        send: quiet => chain.tell(cryptoWalletApplicationApi.createCryptoWalletApplication, { requestBody, ...quiet }),
        existsCodes: ['AS-210', 'AS-306'],
        findIn: ({ cryptoWallets }) =>
          cryptoWallets?.find(each => isBound(each) && each.walletAddress === walletAddress),
      })
      if (!bound) return
      // One that was there already keeps its name.
      const wallet = { walletName: bound.data?.walletName ?? walletName, walletAddress }
      if (chain.isLeft()) toast(labelled(translator.t('bindCryptoWalletSuccess.content'), wallet.walletName))
      else replace(SCREENS.BIND_CRYPTO_WALLET_SUCCESS, wallet)
    })

  function next() {
    const [name, address] = [walletName.trim(), walletAddress.trim()] // what was copied may end with a blank
    setWalletName(name)
    setWalletAddress(address)
    // Addresses of the TRC20 network begin with a "T"; the rest is the back end's to judge.
    if (!name || !address.startsWith('T')) return toast(translator.t('bindCryptoWallet.invalidWallet'))
    setConfirming(true)
    setTooSoon(true)
  }
  // What is out can't be corrected any more: the way back leads out of the form.
  const back = () => (isConfirming && !isRunning ? setConfirming(false) : goBack())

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

/*
 * Loads what the edit form shows and saves what the user changed. The provider comes from the
 * store, while the offer and the payment accounts are read when the form opens, and again until
 * they are answered. The user's edits are kept apart and laid over those values. A save sends the
 * changed parts side by side, reads the provider again and leaves the form; if a part fails, the
 * form stays open with its edits.
 */
import { useEffect, useRef, useState } from 'react'
import { type CopyTradeProvider, copyTrade } from '@/core/api/useCopyTrade'
import { beginChain, type Chain } from '@/core/http/chain'
import { isAnswered, type Outcome } from '@/core/http/operation'
import { untilAnswered } from '@/core/http/untilAnswered'
import { underOverlay } from '@/core/overlay'
import { useFlowNavigation } from '@/core/routes'
import { copyTradingStore, useAppContent, useCopyTrading } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import type { PickedFile } from '@/platform/formFiles'
import { useRunUnderOverlay } from '@/ui'
import { type Entries, editingMessages } from '../form/rules'
import { useChecks } from '../form/useChecks'
import { reloadProvider } from '../reloadProvider'
import { useOffer } from './useOffer'
import { usePaymentAccounts } from './usePaymentAccounts'

export function useEditProvider() {
  const { goBack } = useFlowNavigation()
  const run = useRunUnderOverlay()
  const checks = useChecks()
  const provider = useCopyTrading(s => s.adminProvider)
  const filterWords = useAppContent(s => s.filterWords)
  // Holds only the fields that were touched, so an answer that arrives late can still fill the
  // others.
  const [edits, setEdits] = useState<Partial<Entries>>({})
  const [file, setFile] = useState<PickedFile>()
  const offer = useOffer(provider?.id, edits)
  const payment = usePaymentAccounts(provider)
  const details = { nickname: provider?.nickname ?? '', summary: provider?.additional?.summary ?? '' }
  // Later spreads win: with a fee of 20 on the portal and an edit to 25 the form has 25, while an
  // untouched nickname stays the record's.
  const entries = { ...offer.entries, ...details, ...edits }
  /** Parts that an earlier save has sent. The record is behind the portal there, so a way back to it is a change too. */
  const sent = useRef({ details: false, payment: false }).current

  // Runs again for another provider or other loaders. What `untilAnswered` returns becomes the
  // effect's cleanup.
  useEffect(() => {
    if (!provider?.id) return
    const chain = beginChain()
    // Without an answer the form shows a fee of 0, and no account that could receive it.
    let missing: ((chain: Chain, quiet: { hiddenAlert: boolean }) => Promise<Outcome<unknown>>)[] = [
      offer.load,
      payment.loadTradingAccounts,
    ]
    const load = async (hiddenAlert: boolean) => {
      const answers = await Promise.all(missing.map(read => read(chain, { hiddenAlert })))
      // The answers come in the order of `missing`, so the index pairs them up. Only readings
      // without an answer stay for the next round.
      missing = missing.filter((_, i) => answers[i] && !isAnswered(answers[i]))
    }
    return untilAnswered(async isRepeat => {
      // Only the first round runs under the overlay, so repeats don't block a form that the user
      // may be filling in.
      await (isRepeat ? load(true) : underOverlay(() => load(false)))
      // A chain that no longer holds ends as `done`, although something may be missing: nobody is
      // left to wait for it.
      return { kind: missing.length && chain.holds() ? 'lost' : 'done' }
    })
  }, [provider?.id, offer.load, payment.loadTradingAccounts])

  // `record` is the provider as it was when the save was pressed.
  async function save(record: CopyTradeProvider, chain: Chain) {
    const { ask } = chain
    const { nickname, summary } = entries
    const { chosenId } = payment
    // Comes before anything is sent: if the offer is needed but can't be read, the save ends here
    // with no part of it done.
    const sendOffer = await offer.prepare(chain)
    if (!sendOffer) return

    // Set before the request, so a lost answer counts too. If a change from A to B got lost and
    // the user goes back to A, the comparison finds no difference, but the flag still sends A.
    sent.details ||= nickname !== details.nickname || summary !== details.summary
    sent.payment ||= !!chosenId && chosenId !== record.paymentAccountId
    // A part with nothing to send stands as `true`, which lets one check cover them all. The parts
    // run at the same time, so some may be saved though another fails.
    const answers = await Promise.all([
      !sent.details ||
        ask(copyTrade.updateProvider, { providerId: record.id, data: { additional: { summary }, nickname } }),
      sendOffer(),
      !file || ask(copyTrade.providerAvatar, { providerId: record.id, file }),
      !(sent.payment && chosenId) ||
        ask(copyTrade.updatePaymentAccount, {
          accountId: record.id,
          data: { paymentAccountId: chosenId, paymentAccountType: 'External' },
        }),
    ])
    if (!answers.every(Boolean)) return

    // The store has to learn the new values before the form closes, as the next edit starts from
    // them.
    const isRead = await reloadProvider(chain, { hiddenAlert: true })
    if (!chain.holds()) return
    if (!isRead) {
      // Or the next save would write the old values back.
      copyTradingStore.getState().setAdminProvider({
        ...record,
        nickname,
        additional: { ...record.additional, summary },
        paymentAccountId: chosenId ?? record.paymentAccountId,
      })
      toast(translator.t('copyTrading.providerTrading.updateFail'))
    }
    // Reached also after a failed reading, since the changes themselves were accepted.
    goBack()
  }

  async function handleSave() {
    if (checks.checkDataIsValid(editingMessages(entries, filterWords)) && provider?.id)
      await run(chain => save(provider, chain))
  }

  return {
    provider,
    checks,
    entries,
    change: (change: Partial<Entries>) => setEdits(old => ({ ...old, ...change })),
    file,
    setFile,
    payment,
    handleSave,
  }
}

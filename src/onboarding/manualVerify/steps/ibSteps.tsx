/*
 * Covers the end of a broker's registration: a commission plan to read, instructions to accept,
 * and the choice between opening a client's account as well and submitting the broker's
 * registration alone. Either choice makes its request first, then reads the registration again
 * into `accountStageStore`, and then tells `onPressNext` whether it was submitted and which id to
 * go on with. Since an answer can get lost, a client's registration from an earlier press is
 * looked up on the back end, not assumed.
 */
import { useEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import { refreshStage } from '@/core/account'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import {
  type AccRegType,
  isPendingRegistration,
  mapAccountRegisterToApplicationData,
  mapAccountRegisterToStage,
} from '@/core/applications'
import type { Chain } from '@/core/http/chain'
import { once } from '@/core/http/once'
import type { Outcome } from '@/core/http/operation'
import { accountStageStore } from '@/core/state'
import { translator } from '@/i18n'
import { Chips, useRunUnderOverlay } from '@/ui'
import { askUntilThere } from '../../askUntilThere'
import { Consent } from '../../Consent'
import { Guidelines } from '../../Guidelines'
import { NextButton, SkipLink, Step } from '../../stepParts'
import { submitRegistration } from '../../submission'
import { Table } from '../../Table'
import { commissionPlanOf } from '../commissionPlan'
import type { Id } from '../wizard'

const { t } = translator

type CommissionProps = { accRegId: Id; accRegType: AccRegType; onPressNext: () => void }

/** The commission plan that the invitation carries. It is only shown. */
export function IbCommission({ accRegId, accRegType, onPressNext }: CommissionProps) {
  // Empty until the settings arrive, so the first renders show the head of the table without rows.
  const [{ tabs, rows }, setPlan] = useState<ReturnType<typeof commissionPlanOf>>({ tabs: [], rows: [] })
  const [selected, select] = useState<string>()
  // The effect returns what `askUntilThere` returns, as its cleanup, so the asking for one
  // registration ends on unmount or when the id or type changes.
  useEffect(
    () =>
      askUntilThere(
        async ({ ask }, hiddenAlert) =>
          (await ask(accountRegisterApi.getCommissionSettings, { accRegId, accRegType, hiddenAlert }))?.data,
        settings => {
          const plan = commissionPlanOf(settings)
          setPlan(plan)
          // Opens the tab of the first row. Taken from `plan`, because the state set just above is
          // not readable until the next render. A plan without rows selects nothing.
          select(plan.rows[0]?.group)
        },
      ),
    [accRegId, accRegType],
  )
  return (
    <Step title={t('register.ibComissionSetting')}>
      <Chips layout="scroll" look="grey" data={tabs} value={selected} onPress={select} />
      <Table
        head={['', t('register.ibCommissionTurnover'), t('register.ibCommissionPrice')]}
        rows={rows.filter(({ group }) => group === selected).map(({ cells }) => cells)}
      />
      <NextButton onPress={onPressNext} />
    </Step>
  )
}

export function IbTnc({ onPressNext }: { onPressNext: () => void }) {
  // Only unlocks the button; the acceptance is not sent from here.
  const [isAccepted, setAccepted] = useState(false)
  return (
    <Step title={t('openingAcInstructions.title')}>
      <View style={{ marginBottom: 8 }}>
        <Guidelines tone="core" size="sm" />
      </View>
      <Consent
        id="ibTncAgree"
        value={isAccepted}
        onValueChange={setAccepted}
        pieces={[t('openingAcInstructions.accept')]}
      />
      <NextButton disabled={!isAccepted} onPress={onPressNext} />
    </Step>
  )
}

/** The client's registration that stands beside the broker's. */
async function findBeside({ tell }: Chain, accRegId: Id): Promise<Outcome<{ appRef: Id } | undefined>> {
  const listed = await tell(accountRegisterApi.getAccountClient, {})
  // Passed on unchanged, so that callers can tell a failed look from one that found nothing.
  if (listed.kind !== 'done') return listed
  // The broker's own entry is left out. Ids are compared as strings, so 12 and '12' count as the
  // same registration.
  const found = listed.data.find(entry => isPendingRegistration(entry) && String(entry.id) !== String(accRegId))
  // `done` with undefined data means that the list was read and holds no such registration.
  return { kind: 'done', data: found && { appRef: found.id } }
}

/** For a broker who changes his mind after a try whose answer was lost. */
async function cancelBeside(chain: Chain, accRegId: Id) {
  const beside = await findBeside(chain, accRegId)
  // It is unknown here whether a second registration exists, so the caller must not submit yet.
  if (beside.kind !== 'done') return false
  // Nothing to cancel counts as success; otherwise the cancellation needs a reply.
  return !beside.data || !!(await chain.ask(accountRegisterApi.cancelAccReg, { accRegId: beside.data.appRef }))
}

type CompleteProps = { accRegId: Id; onPressNext: (isSubmitted: boolean, accRegId: Id) => unknown }

/** Either opens a client's registration beside the broker's, or submits the broker's alone. */
export function IbComplete({ accRegId, onPressNext }: CompleteProps) {
  const run = useRunUnderOverlay()
  // Set before the request goes out, so it is true even if the answer is lost. A ref suffices, as
  // nothing on screen depends on it.
  const wasAsked = useRef(false)

  // `id` is the registration to go on with: the broker's by default, or the client's that was just
  // opened.
  async function refreshAccountStageContext({ ask, holds }: Chain, isSubmitted: boolean, id = accRegId) {
    const read = await ask(accountRegisterApi.getAccountRegister, { id })
    if (read)
      accountStageStore.setState({
        accountStage: mapAccountRegisterToStage(read.data),
        accountApplicationData: mapAccountRegisterToApplicationData(read.data),
      })
    else if (holds()) refreshStage(id) // or the tabs would go on asking for what is complete
    // Runs after a failed read too, since the request before it has already succeeded; only a
    // chain that no longer holds stops here.
    if (holds()) await onPressNext(isSubmitted, id)
  }
  async function handleOpenLiveAc(chain: Chain) {
    wasAsked.current = true
    // Gives `once` both a way to create the registration and a way to find it, so a press after a
    // lost answer can pick up what the first request opened. The key contains the broker's id, so
    // each broker's registration has its own.
    const created = await once<{ appRef?: Id }>({
      chain,
      key: `live account beside ${accRegId}`,
      send: quiet => chain.tell(accountRegisterApi.createIbLiveAccount, { accRegId, ...quiet }),
      find: () => findBeside(chain, accRegId),
      existsCodes: ['AS-300'],
    })
    // `|| undefined` makes the default `accRegId` apply when `appRef` is null or otherwise falsy,
    // as a default parameter replaces undefined only.
    if (created) await refreshAccountStageContext(chain, false, created.data.appRef || undefined)
  }
  async function handleSkipOpenLiveAc(chain: Chain) {
    // Needed only if the other button was pressed before: a client's registration left by that
    // press must be cancelled before the broker's is submitted alone. If that fails, nothing is
    // submitted, and the next press tries again.
    if (wasAsked.current && !(await cancelBeside(chain, accRegId))) return
    if (await submitRegistration(chain, accRegId)) await refreshAccountStageContext(chain, true)
  }

  return (
    <Step title={t('registerSuccess.ibAskToOpenLiveAc')} hint={t('registerSuccess.ibOpenLiveAcRemark')}>
      <NextButton title={t('registerSuccess.ibOpenLiveAc')} onPress={() => run(handleOpenLiveAc)} />
      <SkipLink title={t('registerSuccess.ibSkipOpenLiveAc')} onPress={() => run(handleSkipOpenLiveAc)} />
    </Step>
  )
}

import { useEffect, useState } from 'react'
import { createStore, useStore } from 'zustand'
import type { InvitationPayload, TermConfigEntry } from '@/core/api/ibTypes'
import { loadContent } from '@/core/api/staticContent'
import { aeApi } from '@/core/api/useAe'
import { clientApi } from '@/core/api/useClient'
import { termConfigApi } from '@/core/api/useTermConfig'
import { tokenApi } from '@/core/api/useToken'
import { config } from '@/core/config'
import { AC_GROUP_TYPE } from '@/core/constants'
import { beginChain, type Chain } from '@/core/http/chain'
import { isAnswered } from '@/core/http/operation'
import { untilAnswered } from '@/core/http/untilAnswered'
import { overlayJob, underOverlay } from '@/core/overlay'
import { accountStageStore, appContentStore, ibHomeStore } from '@/core/state'
import { toast } from '@/core/toast'
import { isText } from '@/core/util/is'
import { numbered } from '@/core/util/latest'
import { translator } from '@/i18n'
import { useOneRun } from '@/ui'
import { groupOptions, type Invited, isOfKp, type Option, regionAndLanguage } from './terms'

/** What both builders ask for. */
export type InvitationForm = {
  selectedIbAc: string
  ibAccountList: Option[]
  currentAcGroup: string
  accGroupList: Option[]
  selectedRegion: string
  regionList: Option[]
  selectedLanguage: string
  languageList: Option[]
  /** The IB account may not invite at present. */
  isClientRegBlocked: boolean
  /** Of the chosen IB account and group. */
  terms: TermConfigEntry[]
}

export const linkCompanyId = () =>
  String(accountStageStore.getState().authenticatedUser?.companyId ?? config.COMPANY_ID)

const setOverlay = overlayJob()

/** For a load that is retried by itself. A retry is silent: the user has been told of the failure before. */
function watchedChain(isRetry: boolean) {
  const chain = beginChain()
  const kinds = new Set<string>()
  const ask: Chain['ask'] = async (request, record) => {
    const outcome = await chain.tell(request, isRetry ? { ...record, hiddenAlert: true } : record)
    kinds.add(isAnswered(outcome) ? outcome.kind : 'unanswered')
    return outcome.kind === 'done' ? { data: outcome.data } : undefined
  }
  /** A retry would be refused, too. */
  const isRefused = () => kinds.has('refused') && !kinds.has('unanswered')
  return { chain: { ...chain, ask }, isRefused }
}

function createInvitation<Own extends object>(invited: Invited, own: Own) {
  type State = InvitationForm & Own
  const store = createStore<State>(() => ({
    selectedIbAc: ibHomeStore.getState().currentSelectedIb?.aeCode ?? '',
    ibAccountList: [],
    currentAcGroup: AC_GROUP_TYPE.STD,
    accGroupList: [],
    selectedRegion: '',
    regionList: [],
    selectedLanguage: '',
    languageList: [],
    isClientRegBlocked: false,
    terms: [],
    ...own,
  }))
  const change = (fields: Partial<InvitationForm> & Partial<Own>) => store.setState(fields as Partial<State>)
  const changeShared = (fields: Partial<InvitationForm>) => store.setState(fields as Partial<State>)
  type Load = (chain: Chain, isLatest: () => boolean) => Promise<Parameters<typeof change>[0] | undefined>
  const loads = numbered()
  let isLoading = false
  /** An IB account has been loaded. */
  let isFilled = false

  /** Runs under the overlay, unless it is a retry. Of overlapping loads only the one begun last makes its change. */
  async function load(job: Load, isRetry = false, chain = beginChain()) {
    const isLatest = loads.next()
    isLoading = true
    if (!isRetry) setOverlay(true)
    try {
      const fields = await job(chain, isLatest)
      if (!fields || !isLatest()) return
      change(fields)
      if ('accGroupList' in fields) isFilled = true
    } finally {
      if (isLatest()) end()
    }
  }
  function end() {
    if (isLoading) setOverlay(false)
    isLoading = false
    loads.end()
  }

  return {
    store,
    change,
    load,
    end,
    setSelectedRegion: (selectedRegion: string) => changeShared({ selectedRegion }),
    setSelectedLanguage: (selectedLanguage: string) => changeShared({ selectedLanguage }),

    /**
     * Lists the IB accounts, and loads the preselected one, or the first. Nothing can be chosen before: without an answer
     * it is tried again until both are there. Gives what ends it.
     */
    init(account: (aeCode: string) => Load) {
      let isListed = false
      const firstAccount = () => store.getState().selectedIbAc || store.getState().ibAccountList[0]?.value
      const isThere = () => isListed && (isFilled || !firstAccount())
      const start: Load = async (chain, isLatest) => {
        const requestBody = { companyId: linkCompanyId(), searchParam: '' }
        const nodes = (await chain.ask(aeApi.searchAlIbTreeData, { requestBody }))?.data
        if (!nodes) return undefined
        isListed = true
        changeShared({
          ibAccountList: nodes.map(({ aeCode, name }) => ({ title: `${aeCode} - ${name ?? ''}`, value: aeCode })),
        })
        const aeCode = firstAccount()
        return aeCode && !isFilled && isLatest() ? account(aeCode)(chain, isLatest) : undefined
      }
      return untilAnswered(async isRetry => {
        const { chain, isRefused } = watchedChain(isRetry)
        // What the user has chosen meanwhile goes first.
        if (!isThere() && !isLoading) await load(start, isRetry, chain)
        return { kind: isThere() || isRefused() ? 'done' : 'lost' }
      })
    },

    /** A check that fails blocks nobody. */
    async isBlocked({ ask }: Chain, targetId: string) {
      const requestBody = { targetId, action: `BLOCK_${invited}_REG` as const }
      return !!(await ask(clientApi.checkIBAccountLimitation, { requestBody }))?.data
    },

    async fetchGroups({ ask }: Chain, aeCode: string) {
      const reply = await ask(aeApi.getAccountGroupByAeCode, { aeCode })
      return reply && groupOptions(reply.data)
    },

    /** The form's fields that follow from the terms of an IB account and a group; what isn't given stays as chosen. */
    async fetchTerms({ ask }: Chain, given: Partial<InvitationForm>) {
      const form = { ...store.getState(), ...given }
      const { selectedIbAc, currentAcGroup, selectedRegion: region } = form
      const query = { companyId: linkCompanyId(), region, aeCode: selectedIbAc, accGroup: currentAcGroup }
      const terms = (await ask(termConfigApi.getIbConfig, query))?.data
      return terms && { selectedIbAc, currentAcGroup, terms, ...regionAndLanguage(terms, invited, form) }
    },
  }
}

type Offer = Omit<InvitationPayload, 'aeCode' | 'loc' | 'lang' | 'region'>

/** Gets the invitation code for the form's choices, and the link that carries it. */
async function requestLink({ ask }: Chain, form: InvitationForm, offer: Offer) {
  const fail = () => void toast(translator.t('alert.unexpectedError'))
  const centre = () => appContentStore.getState().ibCenter[linkCompanyId()]
  if (!centre()) await underOverlay(loadContent) // the start may not have got it
  const base = centre()
  if (!base) return fail()
  const { ibCommissionSettings, commissionSettings, ...rest } = offer
  const payload: InvitationPayload = {
    ibCommissionSettings,
    commissionSettings,
    aeCode: form.selectedIbAc,
    loc: isOfKp() ? '' : form.selectedRegion,
    lang: form.selectedLanguage,
    region: isOfKp() ? form.selectedRegion : '',
    ...rest,
  }
  const reply = await underOverlay(() => ask(tokenApi.generateToken, { requestBody: { payload } }))
  if (!reply) return undefined
  const code = reply.data
  if (!isText(code) || !code) return fail()
  return { code, link: `${base}/client-center/account-open-landing-mobile?token=${code}` }
}

/** The model under both link builders; `own` is the start of the state that only one of them has. */
export function useInvitation<Own extends object>(invited: Invited, own: Own) {
  const [{ store, end, ...invitation }] = useState(() => createInvitation(invited, own))
  useEffect(() => end, [end])
  const { run, isRunning: isCreating } = useOneRun()
  return {
    ...invitation,
    form: useStore(store),
    /** The form of this moment, for operations. */
    read: store.getState,
    isCreating,
    createLink: (offer: Offer, onCreated: (made: { code: string; link: string }) => void) =>
      run(async chain => {
        const made = await requestLink(chain, store.getState(), offer)
        if (made) onCreated(made)
      }),
  }
}

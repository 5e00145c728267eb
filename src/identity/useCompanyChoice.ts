import { useRef } from 'react'
import { userApi } from '@/core/api/useUser'
import { type Contact, receiverOf } from '@/core/contact'
import { returnCodeMessage } from '@/core/http/httpRequest'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import type { Run, useOneRun } from '@/ui'

const languages: Partial<Record<string, string>> = { zh_cn: 'zh-CN', zh_tc: 'zh-HK' }

type Step = (run: Run, companyId: number) => unknown
type Options = {
  run: ReturnType<typeof useOneRun>['run']
  /** Remembers the company for the next time. */
  keep: boolean
  /** Goes on without a company when the list couldn't be had. */
  onFailure?: () => unknown
}

/** How the log-in's requests name a contact: the other field is empty. */
export const emailOrPhone = (contact: Contact) =>
  contact.type === 'email' ? { email: receiverOf(contact), phone: '' } : { email: '', phone: receiverOf(contact) }

/** One person may be a client of several companies: finds out which one is meant, and lets the user choose if need be. */
export function useCompanyChoice() {
  const { navigate } = useFlowNavigation()
  const kept = useRef<number>(undefined)

  /**
   * Goes on with the contact's company, in one run with the look-up. A choice begins a run of its own, since the user may
   * leave it without one; then the step ends there, as with a contact that is unknown.
   */
  const withCompany = (contact: Contact, go: Step, { run, keep, onFailure }: Options) =>
    run(async each => {
      if (kept.current !== undefined) return go(each, kept.current)
      const lang = languages[translator.locale] ?? 'en-US'
      const found = await each.ask(userApi.getUserCompanyList, { lang, ...emailOrPhone(contact) })
      if (each.isLeft()) return
      if (!found) return onFailure?.()
      const [first, second] = found.data
      const choose = (chosen: Run, companyId: number) => {
        if (keep) kept.current = companyId
        return go(chosen, companyId)
      }
      if (!first) return toast(returnCodeMessage('ACS-102'))
      if (!second) return choose(each, first.companyId)
      const onSelectCompany = (companyId: number) => run(chosen => choose(chosen, companyId))
      navigate(SCREENS.LOGIN_SELECT_COMPANY, { companyList: found.data, onSelectCompany })
    })

  const forget = () => {
    kept.current = undefined
  }
  return { withCompany, forget }
}

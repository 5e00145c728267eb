import { useRef } from 'react'
import type { UserCompany } from '@/core/api/types'
import { userApi } from '@/core/api/useUser'
import { type Contact, receiverOf } from '@/core/contact'
import { returnCodeMessage } from '@/core/http/httpRequest'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'

const languages: Partial<Record<string, string>> = { zh_cn: 'zh-CN', zh_tc: 'zh-HK' }

type Step = (companyId: number) => unknown
/** `onFailure` goes on without a company when the list couldn't be had. */
type Options = { keep: boolean; onFailure?: () => unknown }

/** How the log-in's requests name a contact: the other field is empty. */
export const emailOrPhone = (contact: Contact) =>
  contact.type === 'email' ? { email: receiverOf(contact), phone: '' } : { email: '', phone: receiverOf(contact) }

/** One person may be a client of several companies: finds out which one is meant, and lets the user choose if need be. */
export function useCompanyChoice() {
  const { navigate } = useAppNavigation()
  const kept = useRef<number>(undefined)
  const lookup = useRef<object>(undefined)

  /**
   * Goes on with the contact's company, which `keep` remembers for the next time. Whoever leaves the choice without one
   * ends the step, and so does a contact that is unknown. A second press while the first is looking does nothing.
   */
  async function withCompany(contact: Contact, go: Step, { keep, onFailure }: Options) {
    if (kept.current !== undefined) return go(kept.current)
    if (lookup.current) return
    const mine = {}
    lookup.current = mine
    const reply: { companyList?: UserCompany[] } = {}
    await userApi.getUserCompanyList({
      lang: languages[translator.locale] ?? 'en-US',
      ...emailOrPhone(contact),
      successAction: companyList => {
        reply.companyList = companyList
      },
    })
    if (lookup.current !== mine) return // the form is about somebody else now
    lookup.current = undefined
    const { companyList } = reply
    if (!companyList) return onFailure?.()
    const [first, second] = companyList
    const choose: Step = companyId => {
      if (keep) kept.current = companyId
      return go(companyId)
    }
    if (!first) return toast(returnCodeMessage('ACS-102'))
    if (!second) return choose(first.companyId)
    navigate(SCREENS.LOGIN_SELECT_COMPANY, { companyList, onSelectCompany: choose })
  }

  const forget = () => {
    kept.current = undefined
    lookup.current = undefined
  }
  return { withCompany, forget }
}

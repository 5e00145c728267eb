/*
 * Keeps the fields of an application search in one state object and, when `search` is called,
 * turns them into the shape of the request, with the company and the IB read from the stores at
 * that moment.
 */
import { useState } from 'react'
import type { OpeningProgressSearch } from '@/core/api/ibTypes'
import { authStore, ibHomeStore } from '@/core/state'
import { checkNumberOnly } from '@/core/util/validate'
import { firstPeriod } from '../period'

/** The fields that both searches for applications have. */
export function useProgressForm() {
  const [fields, setFields] = useState(() => ({ name: '', email: '', phone: '', ...firstPeriod() }))
  const set = (changed: Partial<typeof fields>) => setFields(old => ({ ...old, ...changed }))
  return {
    ...fields,
    set,
    setPhone(typed: string) {
      const phone = typed.replace(' ', '')
      if (phone === '' || checkNumberOnly(phone)) set({ phone })
    },
    /** For the IB that is selected at this moment. */
    search(): Omit<OpeningProgressSearch, 'status'> {
      const { startDate: fromDate, endDate: toDate, ...texts } = fields
      const code = Number(ibHomeStore.getState().currentSelectedIb?.aeCode)
      // With no IB selected `Number(undefined)` gives NaN, which is sent as null; a code such as
      // '600100' is sent as the number 600100.
      const aeCode = Number.isNaN(code) ? null : code
      return { companyId: Number(authStore.getState().companyId), ...texts, aeCode, fromDate, toDate }
    },
  }
}

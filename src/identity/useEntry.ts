import { useEffect, useRef } from 'react'
import { beginLogin, initAccountInformation } from '@/core/account'
import type { LoginIdentity } from '@/core/api/types'
import { accountStageStore, authStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'

type Entry = { identity: LoginIdentity; holds: () => boolean; isLoading?: boolean }
type Tokens = { accessToken: string; refreshToken?: string }

const isSame = (a: LoginIdentity, b: LoginIdentity) => a.email === b.email && a.phone === b.phone

/**
 * The last steps of a log-in, whatever the road: its tokens are kept and its account is loaded; then `leadOn` runs. After
 * a failed load the user is in without an account. The load repeats itself, and leads on as soon as it ends well.
 */
export function useEntry(leadOn: () => unknown) {
  const entry = useRef<Entry>(undefined)
  const latest = useRef(leadOn)
  latest.current = leadOn

  function arrive(mine: Entry) {
    if (entry.current !== mine || !mine.holds()) return
    entry.current = undefined
    latest.current()
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: `arrive` reads nothing but refs
  useEffect(
    () =>
      accountStageStore.subscribe(({ accountOverview, authenticatedUser }) => {
        const mine = entry.current
        if (mine && !mine.isLoading && accountOverview && authenticatedUser) arrive(mine)
      }),
    [],
  )

  async function load(mine: Entry) {
    mine.isLoading = true
    const isLoaded = await initAccountInformation(authStore.getState().accessToken ?? '', mine.identity)
    mine.isLoading = false
    if (isLoaded) arrive(mine)
  }

  return {
    enter({ accessToken, refreshToken }: Tokens, identity: LoginIdentity) {
      beginLogin(accessToken)
      if (refreshToken) authStore.getState().setRefreshToken(refreshToken)
      entry.current = { identity, holds: thisLogin() }
      return load(entry.current)
    },
    /** Whether this user is in already, and only his account is missing: his code is spent, so `repeat` is all there is to do. */
    isIn: (identity: LoginIdentity) => !!entry.current?.holds() && isSame(entry.current.identity, identity),
    repeat: async () => entry.current && load(entry.current),
    /** For a user who turns away before his account is there. */
    drop() {
      if (entry.current?.holds()) authStore.getState().setNeedForceLogout({ value: true, navigationAction: () => {} })
      entry.current = undefined
    },
  }
}

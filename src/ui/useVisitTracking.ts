import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { type CurrentAccount, currentAccount, useAccountStage } from '@/core/state'
import { trackPress } from './tracking'

/** How a usage record names the selected account; empty for a guest. */
export const accountFields = ({ isLiveAccount, data }: CurrentAccount) => ({
  customField1: data ? (isLiveAccount ? 'live' : 'demo') : '',
  customField2: data?.accountCode ?? '',
})

/** Tells the usage tracker each time the screen comes to the front. */
export function useVisitTracking(screenName: string) {
  const account = useAccountStage(currentAccount)
  const user = useAccountStage(s => s.authenticatedUser)
  // biome-ignore lint/correctness/useExhaustiveDependencies: another user is another visit
  useFocusEffect(useCallback(() => trackPress(screenName, accountFields(account)), [screenName, account, user]))
}

import type { CurrentAccount } from '@/core/state'

/** How the home tab's usage records name the selected account. */
export const accountFields = ({ isLiveAccount, data }: CurrentAccount) => ({
  customField1: data ? (isLiveAccount ? 'live' : 'demo') : '',
  customField2: data?.accountCode ?? '',
})

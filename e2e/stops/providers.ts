/*
 * Lists the screens for becoming a signal provider and for managing one, each group with a user of
 * its own.
 */
import type { Stop } from './stop'

const applicant = 'lena@korvel.test'
const user = 'kenji@korvel.test'
/**
 * The two managing screens take no parameters and show what the COPY_TRADING tab has loaded, so it
 * is opened first as the same user.
 */
const after: Stop = { name: 'COPY_TRADING', user }
const data = {
  providerName: 'Northern Lights',
  detail: {
    performance: { interval: 'Weekly', fee: '15' },
    filters: { minBalance: '1234.5' },
    additional: { notes: 'Major pairs in the London session, never more than two positions at a time.' },
  },
}

export const providers: Stop[] = [
  { name: 'BECOME_PROVIDER', user: applicant },
  { name: 'BECOME_PROVIDER_SETTING', user: applicant },
  { name: 'BECOME_PROVIDER_SETTING_CONFIRM', user: applicant, params: { data } },
  { name: 'BECOME_PROVIDER_SETTING_SUCCESS', user: applicant, params: { accountCode: '210031' } },
  { name: 'PROVIDER_METRICS_DETAIL', user, after },
  { name: 'PROVIDER_TRADING_SETTING', user, after },
]

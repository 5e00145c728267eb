/*
 * Lists the screens on the way to an account, with one applicant for most of them and another for
 * the survey.
 */
import type { ApplicationEntry } from '../../src/core/api/openingRecords'
import type { Stop } from './stop'

const ben = 'ben@korvel.test'

export const onboarding: Stop[] = [
  { name: 'REGISTER_MANUAL_VERIFY', user: ben },
  { name: 'EMAIL_OR_MOBILE_VERIFY', user: ben, params: { type: 'mobile' } },
  { name: 'OPEN_AC_INSTRUCTIONS', user: ben, params: { tag: 1 } },
  { name: 'OPEN_AC_SUCCESS', user: ben },
  {
    name: 'SURVEY_FORM',
    user: 'hana@korvel.test',
    params: async read => {
      const applications = await read<ApplicationEntry[]>('/api/as/app/client')
      // The survey needs the id of the account registration, so other kinds of application are
      // skipped; 0 stands for none found.
      return { accRegId: applications.find(({ appType }) => appType === 'acc-reg')?.id ?? 0, accRegType: 'CLIENT' }
    },
  },
]

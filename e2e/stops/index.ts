// Every screen of the app with what it is opened with, one file a feature. The browser's tour and the phone journey
// both walk this list.

import { copyTrading } from './copyTrading'
import { home } from './home'
import { ib } from './ib'
import { ibReports } from './ibReports'
import { identity } from './identity'
import { messages } from './messages'
import { onboarding } from './onboarding'
import { profile } from './profile'
import { providers } from './providers'
import type { Stop } from './stop'
import { trading } from './trading'

export const stops: Stop[] = [
  // A feature is one line here.
  ...trading,
  ...home,
  ...copyTrading,
  ...onboarding,
  ...profile,
  ...providers,
  ...identity,
  ...ib,
  ...ibReports,
  ...messages,
]

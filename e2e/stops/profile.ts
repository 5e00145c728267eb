/*
 * Lists the profile tab, the account switch, the settings and the screens for banks, wallets and
 * cards. The settings are opened as a guest, the rest mostly as a client.
 */
import { alice, type Stop } from './stop'

const carla = 'carla@korvel.test'
const kenji = 'kenji@korvel.test'

/**
 * The tab comes three times, for a guest and two clients, because what it shows may depend on the
 * user.
 */
export const profile: Stop[] = [
  { name: 'PROFILE_BTM_TAB' },
  { name: 'PROFILE_BTM_TAB', user: alice },
  { name: 'PROFILE_BTM_TAB', user: carla },
  { name: 'SWITCH_TRDE_ACCOUNT_STEP1', user: alice, params: { switchMode: 'CLIENT' } },
  { name: 'SWITCH_TRDE_ACCOUNT_STEP2', user: alice },
  { name: 'SWITCH_TRDE_ACCOUNT_STEP3', user: alice },
  { name: 'SYSTEM_SETTING' },
  { name: 'SETTING_APPEARANCE' },
  { name: 'SETTING_CHART_COLOR' },
  { name: 'SETTING_ORDER_STYLING' },
  { name: 'SETTING_LANGUAGE' },
  { name: 'CONTACT_US' },
  { name: 'BANK_INFO_LIST', user: kenji },
  { name: 'BIND_CRYPTO_WALLET_REMIND', user: alice },
  { name: 'BIND_CRYPTO_WALLET', user: alice },
  { name: 'BIND_CRYPTO_WALLET_SUCCESS', user: alice },
  { name: 'BIND_CREDIT_CARD', user: alice },
  { name: 'BIND_CARD_SUCCESS', user: alice },
]

// The settings that a build is made with, from the environment or `.env`; `.env.example` tells what each does.
// Nothing else reads `process.env`. The bundler puts in each value where `process.env.EXPO_PUBLIC_…` is spelt out in
// full, so a name can't be put together.

type Env = 'dev' | 'uat' | 'prod'

const number = (text: string | undefined, otherwise: number) => {
  const value = Number(text)
  return text && Number.isFinite(value) ? value : otherwise
}
const list = (text = '') => text.split(',').map(entry => entry.trim())

const env = (process.env.EXPO_PUBLIC_ENV || 'prod') as Env
const platformSuffix = env === 'prod' ? 'PRD' : 'UAT'

export const config = {
  env,
  /** How long a request may take, in milliseconds. */
  timeout: number(process.env.EXPO_PUBLIC_TIMEOUT, 15_000),
  /** Candidate hosts, separated by commas, in the order in which they are tried. */
  DEFAULT_API_URL: process.env.EXPO_PUBLIC_DEFAULT_API_URL || '',
  COMPANY_ID: process.env.EXPO_PUBLIC_COMPANY_ID || '',
  APPLICATION_ID: process.env.EXPO_PUBLIC_APPLICATION_ID || '',
  CAMPAIGN_ID: process.env.EXPO_PUBLIC_CAMPAIGN_ID || '',
  CLIENT_CENTER_PATH: process.env.EXPO_PUBLIC_CLIENT_CENTER_PATH || '',
  IB_CENTER_APP_ID: process.env.EXPO_PUBLIC_IB_CENTER_APP_ID || '',
  /** The customer service's number and address, shown as they stand here. */
  CS_HOTLINE: process.env.EXPO_PUBLIC_CS_HOTLINE || '',
  CS_EMAIL: process.env.EXPO_PUBLIC_CS_EMAIL || '',
  NEWS_URL: process.env.EXPO_PUBLIC_NEWS_URL || '',
  CALENDAR_URL: process.env.EXPO_PUBLIC_CALENDAR_URL || '',
  /** The three documents of an account opening, by language: guide, disclosure statement, terms and conditions. */
  OPENING_DOCUMENTS: {
    en: list(process.env.EXPO_PUBLIC_OPENING_DOCUMENTS_EN),
    zh_cn: list(process.env.EXPO_PUBLIC_OPENING_DOCUMENTS_ZH_CN),
    zh_tc: list(process.env.EXPO_PUBLIC_OPENING_DOCUMENTS_ZH_TC),
  },
  ID_CHECK_PRIVACY_URL: process.env.EXPO_PUBLIC_ID_CHECK_PRIVACY_URL || '',
  /** The outside service's scripts for news and calendar, and the class by which they find their place in a page. */
  NEWS_WIDGET_SCRIPT: process.env.EXPO_PUBLIC_NEWS_WIDGET_SCRIPT || '',
  CALENDAR_WIDGET_SCRIPT: process.env.EXPO_PUBLIC_CALENDAR_WIDGET_SCRIPT || '',
  WIDGET_CONTAINER_CLASS: process.env.EXPO_PUBLIC_WIDGET_CONTAINER_CLASS || 'widget-container',
  /** Public pages that check a bank's SWIFT code and an IBAN. */
  SWIFT_CHECK_URL: process.env.EXPO_PUBLIC_SWIFT_CHECK_URL || '',
  IBAN_CHECK_URL: process.env.EXPO_PUBLIC_IBAN_CHECK_URL || '',
  PLATFORM_CAT_DESC: process.env.EXPO_PUBLIC_PLATFORM_CAT_DESC || '',
  MT4_PLATFORM_CODE: process.env.EXPO_PUBLIC_MT4_PLATFORM_CODE || `MT4_${platformSuffix}`,
  MT5_PLATFORM_CODE: process.env.EXPO_PUBLIC_MT5_PLATFORM_CODE || `MT5_${platformSuffix}`,
  COPY_TRADE_PORTAL_SERVER_ID: number(process.env.EXPO_PUBLIC_COPY_TRADE_PORTAL_SERVER_ID, 1),
  COPY_TRADE_PORTAL_SERVER_ID_MT5: number(process.env.EXPO_PUBLIC_COPY_TRADE_PORTAL_SERVER_ID_MT5, 4),
  COPY_TRADE_PORTAL_SERVER_ID_SITE3: number(process.env.EXPO_PUBLIC_COPY_TRADE_PORTAL_SERVER_ID_SITE3, 7),
  COPY_TRADE_RATING_WIDGET_ID: process.env.EXPO_PUBLIC_COPY_TRADE_RATING_WIDGET_ID || '',
  SOCKET_SLUG: process.env.EXPO_PUBLIC_SOCKET_SLUG || '',
  SOCKET_DEMO_ACCOUNT: process.env.EXPO_PUBLIC_SOCKET_DEMO_ACCOUNT || '',
  SOCKET_SYMBOL_LIST_RATE: number(process.env.EXPO_PUBLIC_SOCKET_SYMBOL_LIST_RATE, 3000),
  SOCKET_DEBUG: process.env.EXPO_PUBLIC_SOCKET_DEBUG === 'true',
  /** The password that the trading gateway expects beside the trade token. */
  SOCKET_PASSWORD: process.env.EXPO_PUBLIC_SOCKET_PASSWORD || '',
  PHASE2_CHART_FEATURE_ENABLE: process.env.EXPO_PUBLIC_PHASE2_CHART_FEATURE_ENABLE || '',
  IS_GOOGLE_STORE: process.env.EXPO_PUBLIC_IS_GOOGLE_STORE || '',
  LOCAL_TEST_SKIP_APP_UPDATE: process.env.EXPO_PUBLIC_LOCAL_TEST_SKIP_APP_UPDATE || '',
  /** The `identifier` with which the account-opening settings are asked for. */
  ACCOUNT_OPENING_IDENTIFIER: process.env.EXPO_PUBLIC_ACCOUNT_OPENING_IDENTIFIER || '',
  /** The caller's address that test builds claim while `CHINA_MODE` is on. */
  CHINA_MODE_TEST_ADDRESS: process.env.EXPO_PUBLIC_CHINA_MODE_TEST_ADDRESS || '',
  /** Fills in the e-mail address of the log-in form. */
  LOCAL_TEST_EMAIL: process.env.EXPO_PUBLIC_LOCAL_TEST_EMAIL || '',
  ENGAGELAB_PRIVATES_APPKEY: process.env.EXPO_PUBLIC_ENGAGELAB_PRIVATES_APPKEY || '',
  ENGAGELAB_PRIVATES_CHANNEL: process.env.EXPO_PUBLIC_ENGAGELAB_PRIVATES_CHANNEL || '',
  KPNX_APP_NOTIFICATION_API_KEY: process.env.EXPO_PUBLIC_KPNX_APP_NOTIFICATION_API_KEY || '',
  /** The app's id with the advertising service, which stays off without it. */
  APP_EVENTS_ID: process.env.EXPO_PUBLIC_APP_EVENTS_ID || '',
  /** Where crash reports go; none are sent without it. */
  CRASH_REPORT_ADDRESS: process.env.EXPO_PUBLIC_CRASH_REPORT_ADDRESS || '',
}

const { readFileSync } = require('node:fs')
const { join } = require('node:path')
const { parseEnv } = require('node:util')

const sandbox = parseEnv(readFileSync(join(__dirname, '../../.env.example'), 'utf8'))
const named = names => names.map(name => `EXPO_PUBLIC_${name}`)

/** `.env.example` gives these a value, yet the app does without. All others that have one there are needed. */
const optional = named([
  'ENV',
  'SOCKET_DEMO_ACCOUNT',
  'SOCKET_DEBUG',
  'COPY_TRADE_PORTAL_SERVER_ID',
  'COPY_TRADE_PORTAL_SERVER_ID_MT5',
  'COPY_TRADE_PORTAL_SERVER_ID_SITE3',
  'PHASE2_CHART_FEATURE_ENABLE',
  'IS_GOOGLE_STORE',
  'CHINA_MODE_TEST_ADDRESS',
])
/** No broker has the sandbox's value here. A company's number may well be the same. */
const sandboxOnly = named(['SOCKET_PASSWORD', 'SOCKET_DEMO_ACCOUNT', 'KPNX_APP_NOTIFICATION_API_KEY', 'CS_HOTLINE'])
const forTrying = named(['LOCAL_TEST_EMAIL', 'LOCAL_TEST_SKIP_APP_UPDATE'])
const isLocal = value => /\blocalhost\b|\b127\.0\.0\.1\b|\.test(?![\w.-])/.test(value)

function faultOf(name, value, env) {
  if (!value) return sandbox[name] && !optional.includes(name) ? 'is missing' : undefined
  if (isLocal(value) || (sandboxOnly.includes(name) && value === sandbox[name])) return "has the sandbox's value"
  if (name === 'EXPO_PUBLIC_DEFAULT_API_URL' && value.includes('://'))
    return 'takes hosts alone, without "https://": api.example.com'
  if (env === 'prod' && forTrying.includes(name)) return 'is for trying things out'
  return undefined
}

/** Throws unless a build with these settings can serve those whom it is for. */
function checkSettings(settings) {
  const env = settings.EXPO_PUBLIC_ENV || 'prod'
  if (!['dev', 'uat', 'prod'].includes(env)) throw new Error(`EXPO_PUBLIC_ENV is "${env}"; it takes dev, uat or prod.`)
  if (!/^([1-9]\d*)?$/.test(settings.APP_BUILD_NUMBER ?? '')) throw new Error('APP_BUILD_NUMBER takes a whole number.')
  if (env === 'dev') return
  const faults = Object.keys(sandbox).flatMap(name => {
    const fault = faultOf(name, settings[name]?.trim(), env)
    return fault ? [`${name} ${fault}.`] : []
  })
  if (faults.length)
    throw new Error([`No "${env}" build with these settings (see .env.example):`, ...faults].join('\n  '))
}

/** Settings of a broker that doesn't exist, with which the checks make a build for the stores. */
function madeUpSettings() {
  const moved = Object.entries(sandbox).map(([name, value]) => [
    name,
    sandboxOnly.includes(name)
      ? '135790'
      : value
          .replace(
            /http:\/\/localhost:\d+/g,
            name === 'EXPO_PUBLIC_DEFAULT_API_URL' ? 'broker.example' : 'https://broker.example',
          )
          .replace(/\.test\b/g, '.example'),
  ])
  return { ...Object.fromEntries(moved), EXPO_PUBLIC_ENV: 'prod', APP_LINK_HOST: 'ib.broker.example' }
}

module.exports = { checkSettings, madeUpSettings }

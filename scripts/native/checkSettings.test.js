const { readFileSync } = require('node:fs')
const { parseEnv } = require('node:util')
const { madeUpSettings } = require('./checkSettings')

const sandbox = parseEnv(readFileSync('.env.example', 'utf8'))
const broker = madeUpSettings()

/** Every way of building reads the app's configuration first. */
function build(settings) {
  const before = process.env
  process.env = settings
  try {
    jest.isolateModules(() => require('../../app.config'))
  } finally {
    process.env = before
  }
}

test.each([sandbox, broker, { ...broker, EXPO_PUBLIC_ENV: 'uat', EXPO_PUBLIC_SOCKET_DEMO_ACCOUNT: '' }])(
  'settings that suit their build are taken ($EXPO_PUBLIC_ENV)',
  settings => expect(() => build(settings)).not.toThrow(),
)

test.each([
  ['EXPO_PUBLIC_ENV is "production"', { ...broker, EXPO_PUBLIC_ENV: 'production' }],
  ['EXPO_PUBLIC_DEFAULT_API_URL is missing', {}],
  ["EXPO_PUBLIC_DEFAULT_API_URL has the sandbox's value", { ...sandbox, EXPO_PUBLIC_ENV: 'prod' }],
  ["EXPO_PUBLIC_SOCKET_PASSWORD has the sandbox's value", { ...sandbox, EXPO_PUBLIC_ENV: 'uat' }],
  ["EXPO_PUBLIC_SOCKET_DEMO_ACCOUNT has the sandbox's value", { ...broker, EXPO_PUBLIC_SOCKET_DEMO_ACCOUNT: '900001' }],
  ['EXPO_PUBLIC_DEFAULT_API_URL takes hosts alone', { ...broker, EXPO_PUBLIC_DEFAULT_API_URL: 'http://a.example' }],
  ['EXPO_PUBLIC_DEFAULT_API_URL takes hosts alone', { ...broker, EXPO_PUBLIC_DEFAULT_API_URL: 'https://a.example' }],
  ['EXPO_PUBLIC_LOCAL_TEST_SKIP_APP_UPDATE is for', { ...broker, EXPO_PUBLIC_LOCAL_TEST_SKIP_APP_UPDATE: '1' }],
  ['APP_BUILD_NUMBER takes', { ...broker, APP_BUILD_NUMBER: '1.2' }],
])('the build stops with: %s', (sentence, settings) => {
  expect(() => build(settings)).toThrow(sentence)
})

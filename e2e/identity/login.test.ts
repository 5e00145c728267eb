/*
 * Drives the log-in screen in a browser and checks both what the page shows and what the sandbox
 * recorded of the calls. The last two tests share `enrol` and `askForLogin`: the first turns
 * biometric log-in on, the second brings a guest back to the log-in screen. Between them
 * `startWithout(page, /TOKEN/)` has to run, because it drops the tokens and leaves the enrolment
 * in storage. The last test gathers console, addresses and tokens from the start and searches them
 * only after every kind of log-in has been used.
 */
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { browserTest } from '../harness'
import { button, logInButton, openLogin, seeProfile, startWithout, typeContact, typePassword } from '../logIn'

browserTest('wrong codes count down and lock', {}, async ({ page }) => {
  await openLogin(page)
  await typeContact(page, 'alice@korvel.test')
  await button(page, 'Get Code').click()
  // Takes Resend(50) to Resend(59) and nothing else, so the countdown must be running and still in
  // its first seconds.
  await button(page, /^Resend\(5\d\)$/).waitFor()
  const enter = async (code: string, answer: RegExp) => {
    await page.getByPlaceholder('Verification code').fill(code)
    // The wait for the answer starts before the click, or a quick answer could be missed. Without
    // it the second wrong code could pass on the alert of the first, which fits the same pattern.
    await Promise.all([page.waitForResponse('**/api/acs/login'), logInButton(page).click()])
    await page.getByRole('alert').getByText(answer).waitFor()
  }
  for (const wrong of ['111111', '222222']) await enter(wrong, /^Incorrect verification code, .* \(ACS-110\)$/)
  // The lock carries the same code as a wrong entry, so only the wording tells them apart: the
  // lookahead refuses a message that begins with "Incorrect".
  const locked = /^(?!Incorrect).* \(ACS-110\)$/
  await enter('333333', locked)
  // This is the code that logs in elsewhere in these tests; once the lock is on, it has to fail as
  // well.
  await enter('123456', locked)
  assert.ok(!(await page.evaluate(() => localStorage.getItem('ACCESS_TOKEN'))))
})

browserTest('a client of two companies says which one is meant', {}, async ({ page, sandbox }) => {
  // Keeps one company per recorded request, so comparing with [20] checks the number of calls too:
  // a code sent before the choice was made would add an element.
  const sent = async (call: string) => (await sandbox.requests(call)).map(({ body }) => (body as Body).companyId)
  type Body = { companyId: number }
  await openLogin(page)
  await typeContact(page, '852-61234567')
  await button(page, 'Get Code').click()
  await page.getByText('Select the platform').waitFor()
  await button(page, 'Back').last().click()
  await page.waitForTimeout(1000) // a second press within a second doesn't count
  await button(page, 'Get Code').click()
  await button(page, 'Korvel Prime').click()
  await button(page, /^Resend/).waitFor()
  await page.getByPlaceholder('Verification code').fill('123456')
  await logInButton(page).click()
  await seeProfile(page)
  assert.deepEqual(await sent('POST /api/acs/otp/send'), [20])
  assert.deepEqual(await sent('POST /api/acs/login'), [20])
})

const prompt = 'Log in with biometric authentication'
/**
 * Storage holds strings, so the comparison is with 'true'; a missing key gives null and counts as
 * not enrolled.
 */
const isEnrolled = (page: Page) => page.evaluate(() => localStorage.getItem('BIOMETRIC_LOGIN') === 'true')

/**
 * Ends only when the success message is there, since callers restart the app next and a
 * half-finished enrolment would be lost.
 */
async function enrol(page: Page) {
  await openLogin(page)
  await typeContact(page, 'alice@korvel.test')
  await typePassword(page, 'Korvel1')
  await logInButton(page).click()
  await seeProfile(page)
  await button(page, 'Enable Now').click()
  await page.getByText('Biometric verification successfully enabled').waitFor()
}

/** As somebody does who has been logged out: the trading tab sends guests to the log-in. */
async function askForLogin(page: Page) {
  await page.getByRole('tab', { name: 'Trade', exact: true }).click()
  await logInButton(page).click()
}

browserTest('an enrolled phone logs in by its signature until one is refused', {}, async ({ page, sandbox }) => {
  // Playwright dismisses dialogs when nobody listens, so the listener has to stand before the
  // enrolment begins.
  page.on('dialog', dialog => dialog.accept())
  await enrol(page)
  await startWithout(page, /TOKEN/)
  await askForLogin(page)
  await page.getByText('alice@korvel.test').waitFor()
  await button(page, prompt).click()
  await seeProfile(page)
  // The skipped first request is the password log-in made by `enrol`; the second is the one the
  // prompt sent.
  const [, signed] = await sandbox.requests('POST /api/acs/login')
  // The signature travels in the password field and can't be foretold, so that field is
  // overwritten before the comparison. The other fields must match exactly, and an additional one
  // would fail.
  assert.deepEqual(
    { ...(signed?.body as object), password: '' },
    {
      applicationId: '1',
      companyId: 10,
      userId: 1,
      type: 'BIOMETRICS',
      identifier: 'SIGNATURE',
      password: '',
    },
  )

  await startWithout(page, /TOKEN/)
  await sandbox.fault({ call: 'POST /api/acs/login', kind: 'refuse', rtnCode: 'ACS-128' })
  await askForLogin(page)
  await button(page, prompt).click()
  await page.getByText('(ACS-128)').waitFor()
  assert.equal(await isEnrolled(page), false)
  await page.getByRole('tab', { name: 'Home' }).click()
  // After the reload the app knows only what is stored, so the plain log-in form proves that the
  // enrolment is gone for good.
  await page.reload()
  await askForLogin(page)
  await page.getByRole('heading', { name: 'Login' }).waitFor()
})

browserTest('no password, code, token or signature shows anywhere', {}, async ({ page, sandbox }) => {
  page.on('dialog', dialog => dialog.accept())
  const said: string[] = []
  const addresses: string[] = []
  // Arguments are turned into text inside the page. A value without a JSON form gives undefined
  // and is kept as empty text; one that can't be read any more, for instance after a navigation,
  // is passed over.
  page.on('console', message => {
    for (const part of message.args())
      part
        .evaluate(value => JSON.stringify(value))
        .then(
          text => said.push(text ?? ''),
          () => {},
        )
  })
  page.on('request', request => addresses.push(request.url()))
  page.on('framenavigated', frame => addresses.push(frame.url()))
  const tokens: string[] = []
  page.on('response', async response => {
    // Refused attempts bring no tokens and are skipped. An accepted answer holds either one string
    // or a pair, so three pairs and one string make the seven asked for below.
    if (!/\/(login|otp\/verify)$/.test(response.url()) || !response.ok()) return
    const { data } = (await response.json()) as { data: string | { accessToken: string; refreshToken: string } }
    tokens.push(...(typeof data === 'string' ? [data] : [data.accessToken, data.refreshToken]))
  })

  // A wrong code, a wrong password, a code that is checked apart, then an enrolment and a signed log-in.
  await openLogin(page)
  await typeContact(page, 'alice@korvel.test')
  await button(page, 'Get Code').click()
  await button(page, /^Resend/).waitFor()
  await page.getByPlaceholder('Verification code').fill('918273')
  await logInButton(page).click()
  await page.getByText('(ACS-110)').waitFor()
  await typePassword(page, 'Mistyped1')
  await logInButton(page).click()
  await page.getByText('(ACS-102)').waitFor()
  await page.getByPlaceholder('Email').fill('fah@korvel.test')
  await typePassword(page, 'Korvel1')
  await logInButton(page).click()
  await page.getByLabel('Verification code').last().fill('123456')
  await button(page, 'Next').click()
  await seeProfile(page)
  await startWithout(page, /TOKEN/)
  await enrol(page)
  await startWithout(page, /TOKEN/)
  await askForLogin(page)
  await button(page, prompt).click()
  await seeProfile(page)
  await page.waitForTimeout(11_000) // the usage records and the error log leave every ten seconds
  const sent = async () => (await sandbox.read('/sandbox/log')) as { path: string; body?: unknown }[]
  const uploadsOf = (requests: { path: string }[]) => requests.filter(({ path }) => /\/t\/l$|error-log$/.test(path))
  while (uploadsOf(await sent()).length < 2) await page.waitForTimeout(100)

  const requests = await sent()
  const bodies = requests
    .filter(({ path }) => path === '/api/acs/login')
    .map(({ body }) => body as { password?: string })
  // The signed log-in comes last. Its length and the number of tokens are checked because a search
  // for missing values would find nothing and pass.
  const signature = bodies.at(-1)?.password ?? ''
  assert(signature.length > 100 && tokens.length >= 7)
  const secrets = ['918273', '123456', 'Mistyped1', 'Korvel1', signature, ...tokens]
  assert(said.length > 20)
  const stored = await page.evaluate(() =>
    JSON.stringify([localStorage, sessionStorage, document.cookie, history.state]),
  )
  // The back end wants some of them in a query; what the user can see or share has none.
  const known = /\/(info-with-checking|mem-setting|noti-summary|announcements)\b/
  const places = {
    console: said.join('\n'),
    uploads: JSON.stringify(uploadsOf(requests)),
    storage: stored,
    addresses: addresses.filter(address => !known.test(address)).join('\n'),
  }
  // Puts a backslash before each character that isn't a letter, digit or underscore, so "a+b" is
  // searched as it stands and not as a pattern.
  const inert = (text: string) => text.replace(/[^\w]/g, '\\$&')
  for (const [place, text] of Object.entries(places))
    for (const secret of secrets) {
      // Looks for the plain and the URL-encoded form, in which "/" reads %2F. The lookarounds keep
      // a short code from matching inside a longer number, and up to 100 characters before the
      // match go into the message.
      const forms = `${inert(secret)}|${inert(encodeURIComponent(secret))}`
      const found = new RegExp(`.{0,100}(?<!\\w)(${forms})(?!\\w)`).exec(text)
      assert.equal(found?.[0], undefined, `${place} shows ${secret}: ${found?.[0]}`)
    }
})

/*
 * Walks the provider's side of copy trading in the browser and checks what the portal made of it.
 * Lena starts as a newcomer and Kenji as a provider with an offer. The tests act through the page,
 * then ask the portal itself through portal and itemsOf, or read the sandbox's record of requests
 * through changes. Faults are ordered just before the step that should meet them. The steps within
 * a test build on each other, so they can't be reordered.
 */
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { tokensOf } from '../app'
import { browserTest, type Sandbox } from '../harness'
import { button, leaveApp, logInsOf, startApp } from '../logIn'
import { fillApplication, openTab, pickAvatar, S, see } from '../portal'
import { alice } from '../stops/stop'

const lena = { user: 'lena@korvel.test' }
const kenji = { user: 'kenji@korvel.test' }

const field = (page: Page, name: string) => page.getByRole('textbox', { name })
/** A button takes one press a second. */
const again = (page: Page, name: string) => button(page, name).click({ delay: 1000 })
/**
 * The function runs inside the page and can't see variables of the test, so the name goes in as an
 * argument. The last of the open screens is the one in front.
 */
const isInFront = (page: Page, name: string) => page.waitForFunction(top => openScreens().at(-1) === top, name)

/** What the app has changed on the portal, without the ids. */
const changes = async (sandbox: Sandbox) =>
  (await sandbox.requests(''))
    .filter(({ method, path }) => path.startsWith(S) && /POST|PATCH/.test(method))
    .map(({ method, path, body }) => [`${method} ${path.slice(S.length).replace(/\/\d+/, '')}`, body] as const)

/** Asks the portal with the token that the app has sent last. */
async function portal<Data>(sandbox: Sandbox, asked: string) {
  // Needs an earlier call by the app to the portal that carried a token. After a change of user,
  // the newest token still belongs to the previous one until the app has called the portal again.
  const token = (await sandbox.requests('')).filter(({ path, token }) => path.startsWith(S) && token).at(-1)?.token
  const reply = await fetch(sandbox.url + S + asked, { headers: { authorization: `Bearer ${token}` } })
  return (await reply.json()) as Data
}
const itemsOf = async <Item>(sandbox: Sandbox, path: string) => (await portal<{ items: Item[] }>(sandbox, path)).items
type Provider = { id: number; nickname: string; additional: { summary?: string }; public: { avatarPath?: string } }
/**
 * Keeps the two parts that the tests compare and drops the rest, such as ids, which would upset a
 * deepEqual. The default, 70, is Kenji's provider.
 */
const offersOf = async (sandbox: Sandbox, id = 70) =>
  (await itemsOf<{ performance: unknown; filters: unknown }>(sandbox, `/providers/${id}/offers`)).map(
    ({ performance, filters }) => ({ performance, filters }),
  )

/**
 * Returns right after the last press without waiting for an outcome, since one caller expects a
 * refusal and the other a spoilt answer.
 */
async function register(page: Page, sandbox: Sandbox) {
  await button(page, 'Next').click()
  await button(page, 'Start as Provider').click()
  await page.getByPlaceholder('Enter MT4/MT5 Password').fill((await logInsOf(sandbox)).password)
  await button(page, 'Confirm').click()
}
async function openDashboard(page: Page) {
  await page.getByRole('tab', { name: /^Copy/ }).click()
  await button(page, 'Signal Provider Details').click()
  await see(page, 'Quick Summary')
}
async function openEditing(page: Page) {
  await button(page, /Provider Information Settings$/).click()
  await page.getByRole('checkbox').click()
}
/**
 * Uses the slow press because Save may have been pressed a moment ago. The dashboard in front
 * means that the editing screen has closed, so a save that is expected to fail can't go through
 * here.
 */
async function save(page: Page) {
  await again(page, 'Save')
  await isInFront(page, 'PROVIDER_METRICS_DETAIL')
}
/**
 * Changes the user by exchanging the stored tokens. The app is left first and started last, so
 * that it starts up with the new user's tokens, and the old entries are cleared before the new
 * ones go in.
 */
async function logInAs(page: Page, sandbox: Sandbox, user: string) {
  await leaveApp(page)
  await page.evaluate(
    tokens => {
      localStorage.clear()
      for (const [key, value] of Object.entries(tokens)) localStorage.setItem(key, value)
    },
    await tokensOf(user, sandbox),
  )
  await startApp(page)
}

browserTest('a newcomer becomes a provider at the second press, and is copied', lena, async ({ page, sandbox }) => {
  await fillApplication(page)
  await pickAvatar(page)
  // Typed with a leading zero and a decimal comma on purpose: the offer below must hold 100.5.
  await field(page, 'Minimum Copier Balance').fill('0100,50')
  // The provider gets registered and its offer is refused, so the first press stops halfway.
  await sandbox.fault({ call: `POST ${S}/offers`, kind: 'refuse', rtnCode: 'TechnicalIssues' })
  await register(page, sandbox)
  await see(page, 'Technical issues')
  // The confirmation still stands with its values after the refusal, and the second press starts
  // from there.
  await see(page, '15%(Weelky)')
  await again(page, 'Start as Provider')
  await see(page, 'Application Successful')

  const [provider, ...others] = await itemsOf<Provider>(sandbox, '/providers')
  // The empty rest shows that the second press went on with the provider from the first one and
  // made no other.
  assert.deepEqual([provider?.nickname, others], ['Northern Lights', []])
  assert.ok(provider?.public.avatarPath)
  assert.deepEqual(await offersOf(sandbox, provider.id), [
    { performance: { interval: 'Weekly', fee: 15 }, filters: { minBalance: 100.5 } },
  ])
  await button(page, 'Return to Copy Trading Homepage').click()
  // Joined, the names equal 'MAIN' when that is the sole open screen, so the whole application has
  // been closed behind it.
  await page.waitForFunction(() => openScreens().join() === 'MAIN')
  await button(page, 'Signal Provider Details').waitFor()

  await logInAs(page, sandbox, alice)
  await openTab(page)
  await page.getByPlaceholder('Search Signal Sources').fill('northern l')
  await button(page, 'Northern Lights').click()
  await button(page, /^Northern Lights.*Copiers/).click()
  // Without this wait, last() could find a Copy button on the screen that is being left.
  await isInFront(page, 'SIGNAL_PROVIDER_PROFIT_DETAIL')
  await button(page, 'Copy').last().click()
  await page.getByRole('checkbox').click()
  await button(page, 'Next').click()
  await see(page, 'Confirm Copy Information')
  await button(page, 'Copy').last().click()
  await see(page, 'Copy Successful')

  await logInAs(page, sandbox, lena.user)
  await openDashboard(page)
  await see(page, '+1 users')
  // The share is taken of the present number of copiers: 1 new of 1 is 100%.
  await see(page, '+100.00%')
})

browserTest('an application goes on after a lost answer, with corrected values', lena, async ({ page, sandbox }) => {
  await fillApplication(page)
  await field(page, 'Strategy Description').fill('Soon withdrawn')
  // The portal makes the offer, but the app can't read the answer and doesn't know of it. The
  // later presses must find that offer instead of making a second.
  await sandbox.fault({ call: `POST ${S}/offers`, kind: 'garble' })
  await register(page, sandbox)
  // The password dialog has to be gone before Back is pressed on the screen beneath it.
  await button(page, 'Confirm').waitFor({ state: 'hidden' })
  await button(page, 'Back').last().click()
  await field(page, 'Nickname').fill('Paper Lanterns') // another provider's
  await field(page, 'Performance Fee').fill('12,5')
  // An emptied field must overwrite the text from the first attempt, so the summary is expected to
  // be '' and not 'Soon withdrawn'.
  await field(page, 'Strategy Description').fill('')
  await again(page, 'Next')
  await button(page, 'Start as Provider').click()
  await see(page, 'Provider with this name already exists')
  await button(page, 'Back').last().click()
  await field(page, 'Nickname').fill('Southern Cross')
  await again(page, 'Next')
  await button(page, 'Start as Provider').click()
  await see(page, 'Application Successful')

  const [provider] = await itemsOf<Provider>(sandbox, '/providers')
  assert.deepEqual([provider?.nickname, provider?.additional.summary], ['Southern Cross', ''])
  assert.deepEqual(await offersOf(sandbox, provider?.id), [
    { performance: { interval: 'Weekly', fee: 12.5 }, filters: { minBalance: null } },
  ])
  // Across all the presses above, the provider and the offer were each made once; the corrections
  // went out as PATCH. No picture is picked in this test, so no upload is among the calls.
  const made = (await changes(sandbox)).flatMap(([call]) => (call.startsWith('POST') ? call : []))
  assert.deepEqual(made, ['POST /providers/register', 'POST /offers'])

  // Back from the success screen, and confirmed once more with other values.
  await page.evaluate(data => openScreen('BECOME_PROVIDER_SETTING_CONFIRM', { data }), {
    providerName: 'Second Thoughts',
    detail: { performance: { interval: 'Daily', fee: '1' }, filters: { minBalance: null } },
  })
  await isInFront(page, 'BECOME_PROVIDER_SETTING_CONFIRM')
  // An earlier confirmation with the same button may still lie beneath this one, hence the last.
  await button(page, 'Start as Provider').last().click()
  await isInFront(page, 'BECOME_PROVIDER_SETTING_SUCCESS')
  const [changed, ...others] = await itemsOf<Provider>(sandbox, '/providers')
  // The id is the old one and the nickname is new: confirming again changes the provider that
  // exists. The fee, handed over as the text '1', arrives as a number.
  assert.deepEqual([changed?.id, changed?.nickname, others], [provider?.id, 'Second Thoughts', []])
  assert.deepEqual(await offersOf(sandbox, provider?.id), [
    { performance: { interval: 'Daily', fee: 1 }, filters: { minBalance: null } },
  ])
})

browserTest("the dashboard shows the portal's figures, and takes a new picture", kenji, async ({ page, sandbox }) => {
  await openDashboard(page)
  await see(page, 'Max Drawdown')
  // Labels and figures sit in separate elements, so line breaks and runs of blanks become one
  // blank and a whole row can be compared as a sentence.
  const text = async () => (await page.locator('body').innerText()).replace(/\s+/g, ' ')
  const shows = async (wanted: string) => {
    // Looks up to 200 times, 50 ms apart, so for about ten seconds, and then the assertion reads
    // the page once more and names the missing text.
    for (let i = 0; i < 200 && !(await text()).includes(wanted); i++) await page.waitForTimeout(50)
    assert.ok((await text()).includes(wanted), wanted)
  }
  const { feesHistory } = await portal<{ feesHistory: { value: number }[] }>(sandbox, '/metrics/providers/70')
  // The page must show the sum of the whole history. With at most two decimals and no padding,
  // 1234.5 would read 1,234.5.
  const total = feesHistory.reduce((sum, { value }) => sum + value, 0)
  await shows(
    `Total Performance Fee Income $${total.toLocaleString('en-US', { maximumFractionDigits: 2 })} Performance`,
  )
  const closed = await itemsOf<{ totalProfit: number }>(sandbox, "/providers/70/positions?$filter=state eq 'Processed'")
  // A position closed at exactly zero counts among the closed ones but not as won. With 2 won of
  // 3, the page would have to show +67%.
  const won = closed.filter(({ totalProfit }) => totalProfit > 0)
  await shows(`Total Win Rate +${Math.round((100 * won.length) / closed.length)}%`)
  // Both percentages are shares of the 13 present copiers: 2 / 13 is 15.38%, and 1 / 13 is 7.69%.
  await shows('Total Copiers 13 users +2 users +15.38% New Copiers (7D) -1 users -7.69%')

  await pickAvatar(page)
  // A blob: address belongs to a picture held in the browser, so the app shows the picked file
  // before the portal is asked for its path.
  await page.locator('img[src^="blob:"]').waitFor({ state: 'attached' })
  assert.notEqual((await itemsOf<Provider>(sandbox, '/providers'))[0]?.public.avatarPath, 'p70.svg')
})

browserTest('a save sends what was changed, and nothing else', kenji, async ({ page, sandbox }) => {
  await openDashboard(page)
  const [provider] = await itemsOf<Provider>(sandbox, '/providers')
  const [offer] = await offersOf(sandbox)
  let seen = 0
  // Returns the changes since its previous call and moves the mark on. Each call uses up what it
  // returns, so a check has to come right after the step it is about.
  const sentSince = async () => {
    const all = await changes(sandbox)
    const fresh = all.slice(seen)
    seen = all.length
    return fresh
  }

  // The nickname alone; it stands even when the provider can't be read again.
  await openEditing(page)
  await field(page, 'Nickname').fill('Paper Cranes')
  // Ordered after the screen has opened, so that it hits the reading that follows the save and not
  // the one before.
  await sandbox.fault({ call: `GET ${S}/providers`, kind: 'refuse', rtnCode: 'TechnicalIssues' })
  await save(page)
  await see(page, 'Your changes are saved')
  await button(page, /^Paper Cranes/)
    .first()
    .waitFor()
  // The additional part goes along as it was, and no call for the offer appears.
  assert.deepEqual(await sentSince(), [
    ['PATCH /providers', { nickname: 'Paper Cranes', additional: provider?.additional }],
  ])

  // The offer can't be had at the opening, nor at the first save.
  await sandbox.fault({ call: `GET ${S}/providers/:id/offers`, kind: 'refuse', rtnCode: 'Forbidden' })
  await openEditing(page)
  await field(page, 'Minimum Copier Balance').fill('750')
  await sandbox.fault({ call: `GET ${S}/providers/:id/offers`, kind: 'refuse', rtnCode: 'TechnicalIssues' })
  // Pressed directly and not through save, which would wait for the dashboard while this screen
  // has to stay open.
  await button(page, 'Save').click()
  await see(page, 'Technical issues')
  // As long as the offer hasn't been read, nothing may be sent.
  assert.deepEqual(await sentSince(), [])
  await save(page)
  // The fee is still the one read at the start; the minimum balance alone has changed.
  assert.deepEqual(await offersOf(sandbox), [{ ...offer, filters: { minBalance: 750 } }])
  assert.equal((await sentSince()).length, 1)

  // A log-in that is new to the portal receives the fees.
  await openEditing(page)
  await page.getByRole('link', { name: 'a new account' }).click()
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^Fee receiver account/ })
    .click()
  await button(page, '210024').click()
  await button(page, 'Fee receiver account, 210024').waitFor()
  await page.getByPlaceholder('Enter MT4/MT5 Password').fill((await logInsOf(sandbox)).password)
  await button(page, 'Confirm').click()
  await save(page)
  const accounts = await itemsOf<{ id: number; externalAccount: number }>(sandbox, '/accounts')
  // The portal has ids of its own, so the one for log-in 210024 is looked up by its external
  // number.
  const paymentAccountId = accounts.find(({ externalAccount }) => externalAccount === 210_024)?.id
  // The first call since the last check made the account; it is skipped, and what remains must be
  // the two payment fields alone.
  assert.deepEqual((await sentSince()).slice(1), [
    ['PATCH /providers', { paymentAccountId, paymentAccountType: 'External' }],
  ])

  // Where the receiver isn't among the accounts, the provider's own log-in shows, and isn't saved unasked.
  const items = accounts.filter(({ id }) => id !== paymentAccountId).reverse()
  // The answer leaves out the account that receives the fees and lists the others in reverse
  // order.
  await sandbox.fault({ call: `GET ${S}/accounts`, kind: 'reply', status: 200, body: { items } })
  await openEditing(page)
  await button(page, 'Fee receiver account, 210021').waitFor()
  await save(page)
  // The log-in on show is a stand-by for the missing receiver. Saving it would redirect the fees
  // without anyone having chosen that.
  assert.deepEqual(await sentSince(), [])
})

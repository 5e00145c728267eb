/*
 * Runs one browser test that takes the sandbox's users in turn, logs each in by the given way,
 * checks where he ends up and clears up for the next. The notes in about decide which ending is
 * expected.
 */
import { browserTest } from './harness'
import { button, logInButton, logInsOf, openLogin, seeProfile, startWithout, typeContact, typePassword } from './logIn'

/** Logs in everybody on the sandbox's list, each at his own company: by e-mail and password, or by telephone and code. */
export function everyUserLogsIn(way: 'password' | 'code') {
  browserTest(`every user logs in by ${way}`, { timeout: 400_000 }, async ({ page, sandbox }) => {
    const { password, code, users } = await logInsOf(sandbox)
    const seen: string[] = []
    for (const { email, phone, about } of users) {
      // A user without the contact that this way needs is passed over.
      if (!(way === 'password' ? email : phone)) continue
      const hasTwo = users.filter(user => user.email === email).length > 1
      // An e-mail address listed twice belongs to two companies. Its first entry takes Korvel
      // Nexus and its second Korvel Prime, so the order of the list matters.
      const company = seen.includes(email) ? 'Korvel Prime' : 'Korvel Nexus'
      seen.push(email)
      await openLogin(page)
      if (way === 'password') {
        await typeContact(page, email)
        await typePassword(page, password)
        await logInButton(page).click()
        if (hasTwo) await button(page, company).click()
      } else {
        await typeContact(page, phone)
        await button(page, 'Get Code').click()
        // By telephone the company is asked for before the code is sent; by password, after the
        // log-in button.
        if (hasTwo) await button(page, company).click()
        await button(page, /^Resend\(\d+\)$/).waitFor()
        await page.getByPlaceholder('Verification code').fill(code)
        await logInButton(page).click()
      }
      if (about.includes('never verified')) {
        await page.getByText('The verification code has been sent to your').waitFor()
        await page.getByLabel('Verification code').last().fill(code)
        await button(page, 'Next').click()
      }
      if (about.includes('no account at all')) {
        await page.getByText('Account issue. Please contact Customer Support.').waitFor()
        // Such a user must not keep a token from the attempt.
        await page.waitForFunction(() => !localStorage.getItem('ACCESS_TOKEN'))
      } else await seeProfile(page)
      await startWithout(page, /./)
    }
  })
}

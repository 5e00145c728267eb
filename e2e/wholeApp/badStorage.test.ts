/*
 * Starts the app again and again over unusable stored values, as a guest and as a client, and
 * takes the tour each time to see that it still works. A first tour on whole storage gives the
 * entries that each round is built on. A separate test empties the key database instead.
 */
import { ASYNC_STORAGE_KEY } from '../../src/core/storage/keys'
import { browserTest } from '../harness'
import { leaveApp, startApp } from '../logIn'
import { tour } from '../tour'

/** What another version, another program or a full disk may have left. */
const values = [
  '',
  'null',
  '7',
  'true',
  '"odd"',
  '{"a":',
  '[null]',
  '[{}]',
  '{"EURUSD-":7}',
  '{"EURUSD-":[null]}',
  '{"EURUSD-":[{"id":"1","name":"segment","points":[null]}]}',
  'sealed:AAAA',
]
const tokens = ['ACCESS_TOKEN', 'REFRESH_TOKEN']
const keys = Object.keys(ASYNC_STORAGE_KEY)

for (const user of [undefined, 'alice@korvel.test'])
  browserTest(
    `${user ? 'a client' : 'a guest'} gets along with damaged values under every storage key`,
    { user, timeout: 600_000 },
    async ({ page }) => {
      await tour(page)
      const sound = await page.evaluate(() => Object.entries(localStorage))
      // One start for each value, in which it stands under every twelfth key, the others under the rest.
      for (let round = 0; round < values.length; round++) {
        // A key and its `_1` twin get the same value. In round 0 the first key gets '' and the
        // second 'null'; in round 1 the first gets 'null'. After twelve rounds each key has met
        // each value. A client's tokens stay whole, as the log-in hangs on them.
        const damaged = keys
          .filter(key => !user || !tokens.includes(key))
          .flatMap((key, i) => [key, `${key}_1`].map(name => [name, values[(i + round) % values.length] ?? '']))
        // Later entries overwrite earlier ones, so the damaged ones must come last.
        await page.evaluate(
          entries => {
            localStorage.clear()
            for (const [key = '', value = ''] of entries) localStorage.setItem(key, value)
          },
          [...sound, ...damaged],
        )
        await tour(page)
      }
    },
  )

browserTest('a damaged key store keeps nobody out', { user: 'alice@korvel.test' }, async ({ page }) => {
  await page.waitForFunction(() => localStorage.REFRESH_TOKEN?.startsWith('sealed:'))
  await leaveApp(page) // it would hold the store open
  await page.evaluate(
    () =>
      new Promise(done => {
        // The open request waits its turn behind the deletion. As nothing handles the upgrade, it
        // leaves a database of version 1 without any object store.
        indexedDB.deleteDatabase('keys')
        indexedDB.open('keys', 1).onsuccess = done
      }),
  )
  await startApp(page)
  await page.getByRole('tab', { name: 'Home' }).waitFor()
})

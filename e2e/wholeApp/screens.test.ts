// Every screen with real records, in the narrowest window.
import assert from 'node:assert/strict'
import { test } from 'node:test'
import { screens } from '../../src/shell/screens'
import { browserTest } from '../harness'
import { stops } from '../stops'
import { byUser, rootOf } from '../stops/walk'
import { barriersOf, blemishesOf, visitor } from '../visit'

// Checks that `stops` covers every name in the route table, then walks the stops once for each
// user in a window 320 wide. At each stop the top screen must be the expected root, and the
// blemishes and barriers found there join one list.
test('the tour has a stop for every route', () => {
  const visited = new Set<string>(stops.map(({ name }) => name))
  assert.deepEqual(
    Object.keys(screens).filter(name => !visited.has(name)),
    [],
  )
})

for (const [who, own] of byUser(stops)) {
  const user = own[0]?.user
  browserTest(`the screens of ${who} are whole`, { user, timeout: 480_000 }, async ({ page, sandbox }) => {
    await page.setViewportSize({ width: 320, height: 640 })
    const visit = await visitor(page, sandbox, user)
    const faults: string[] = []
    for (const stop of own) {
      await visit(stop)
      // The page that stands in for a crashed app has no screens.
      assert.equal(await page.evaluate(() => openScreens().at(-1)), rootOf(stop))
      const found = [...(await blemishesOf(page)), ...(await barriersOf(page))]
      // Gathered under the stop's name and compared after the walk, so one run reports the
      // findings of all of a user's stops.
      faults.push(...found.map(fault => `${stop.name} ${fault}`))
    }
    assert.deepEqual(faults, [])
  })
}

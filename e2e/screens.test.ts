// Every screen with real records, in the narrowest window.
import assert from 'node:assert/strict'
import { browserTest } from './harness'
import { stops } from './stops'
import { byUser } from './stops/walk'
import { barriersOf, blemishesOf, visitor } from './visit'

// `faults` gathers over the whole tour of one user, so a single run names all the blemishes and
// barriers found. A screen that cannot be drawn ends the tour at once instead, because `assert.ok`
// throws inside the loop.
for (const [who, own] of byUser(stops)) {
  const user = own[0]?.user
  browserTest(`the screens of ${who} are whole`, { user, timeout: 300_000 }, async ({ page, sandbox }) => {
    await page.setViewportSize({ width: 320, height: 640 })
    const visit = await visitor(page, sandbox, user)
    const faults: string[] = []
    for (const stop of own) {
      await visit(stop)
      assert.ok((await page.evaluate(() => openScreens())).length, `${stop.name} can be drawn`)
      const found = [...(await blemishesOf(page)), ...(await barriersOf(page))]
      // The stop's name goes before each fault, since the list mixes the faults of many screens.
      faults.push(...found.map(fault => `${stop.name} ${fault}`))
    }
    assert.deepEqual(faults, [])
  })
}

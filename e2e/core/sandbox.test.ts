/*
 * Tests the sandbox server itself over HTTP, without a browser. One sandbox, open to the network,
 * serves all the tests. They check who may read its log, how uploaded files are served, and which
 * calls it records as wrong.
 */
import assert from 'node:assert/strict'
import { get, request } from 'node:http'
import { after, before, test } from 'node:test'
import { startSandbox } from '../../scripts/sandbox.mjs'
import { localAddress } from '../../scripts/tools.mjs'

let sandbox: Awaited<ReturnType<typeof startSandbox>>
before(async () => {
  // As `npm run android` opens it.
  sandbox = await startSandbox({ web: undefined, host: '0.0.0.0', isQuiet: true })
})
after(() => sandbox.stop())

/**
 * Sends chosen headers, a false Host among them, and settles as soon as the reply's headers are
 * in. A row without a host leaves it undefined, so localhost applies.
 */
const ask = (path: string, headers: Record<string, string> = {}, host = 'localhost') =>
  new Promise<{ status?: number; policy: unknown }>((done, fail) => {
    get(sandbox.url.replace('localhost', host) + path, { headers }, ({ statusCode: status, headers: replied }) =>
      done({ status, policy: replied['content-security-policy'] }),
    ).on('error', fail)
  })

// The last three refusals differ in what gives the stranger away: a foreign Origin, a foreign Host
// on a request that does reach this machine, or an Origin with a network address that isn't this
// one's.
for (const [whose, headers, status, host] of [
  ['this machine', {}, 200],
  ['this machine by its address in the network', {}, 200, localAddress()],
  ['a page that `npm run dev` serves', { origin: 'http://localhost:8081' }, 200],
  ["another site's page", { origin: 'https://site.example' }, 403],
  ["another site's page that gives this machine its own name", { host: 'site.example:4600' }, 403],
  ['a page of another machine in the network', { origin: 'http://192.0.2.77:4600' }, 403],
] as const)
  test(`the sandbox's log answers ${status} to ${whose}`, async () => {
    assert.equal((await ask('/sandbox/log', headers, host)).status, status)
  })

test('an uploaded file that is opened as a page can run no scripts beside the app', async () => {
  // This policy without further allowances makes the browser block scripts and treat the page as a
  // foreign origin.
  assert.equal((await ask('/sandbox')).policy, 'sandbox')
})

test('half a body is a wrong call, and one that the app has broken off is none', async () => {
  const [url, half] = [`${sandbox.url}/api/acs/login`, '{"a":']
  assert.equal((await fetch(url, { method: 'POST', body: half })).status, 400)
  await new Promise(done => {
    // 500 bytes are announced and 5 are sent, so the sandbox is still waiting when the connection
    // breaks. Destroying the request with an error is what settles the promise.
    const brokenOff = request(url, { method: 'POST', headers: { 'content-length': 500 } }).on('error', done)
    brokenOff.write(half, () => setTimeout(() => brokenOff.destroy(new Error('given up')), 200))
  })
  await new Promise(done => setTimeout(done, 1500)) // until the sandbox has noticed
  const complaints = (await (await fetch(`${sandbox.url}/sandbox/wrong-calls`)).json()) as string[]
  // The exact list proves both halves: the complete but unreadable body is there, and the
  // broken-off one isn't.
  assert.deepEqual(complaints, ['POST /api/acs/login: Error: a body that is neither JSON nor a form'])
})

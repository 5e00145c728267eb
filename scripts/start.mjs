import { parseArgs } from 'node:util'
import { mustBeFree, showLogIns, startSandbox } from './sandbox.mjs'
import { movedTo, ownSettings } from './settings.mjs'
import { Foreseen } from './tools.mjs'
import { webBuild } from './web.mjs'

/** The app in a browser, with a broker of its own behind it. */
export async function main(given) {
  const { port, host } = readOptions(given)
  await mustBeFree(port, host) // known before the build, not after it
  const web = await webBuild(movedTo(ownSettings(), { port }))
  const { url, closed } = await startSandbox({ port, host, web })
  await showLogIns(url)
  console.log(`\nThe app is at ${url}\nCtrl+C stops it.`)
  await closed
}

function readOptions(args) {
  try {
    const options = { port: { type: 'string', default: '4600' }, host: { type: 'string' } }
    return parseArgs({ args, options }).values
  } catch (error) {
    throw new Foreseen(`${error.message}\nKnown: npm start -- --port 4600 --host 127.0.0.1`)
  }
}

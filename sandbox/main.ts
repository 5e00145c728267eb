// `node --import tsx sandbox/main.ts [--port 4600] [--host 127.0.0.1] [--web <folder of the browser build>]`
// The outside pages take the next port; port 0 takes free ones.
import { once } from 'node:events'
import type { Server } from 'node:http'
import { parseArgs } from 'node:util'
import { filesOf } from './files'
import { openGateway } from './gateway/socket'
import { outsideServer } from './outside/outside'
import { makeServer } from './router'
import './gateway/chart'
import './world/world'
import './backEnd/app'
import './backEnd/otp'
import './backEnd/passwords'
import './backEnd/biometrics'
import './backEnd/login'
import './backEnd/users'
import './backEnd/leverage'
import './backEnd/closure'
import './backEnd/clients'
import './backEnd/limitations'
import './backEnd/contactChanges'
import './backEnd/tradingAccounts'
import './backEnd/applications'
import './backEnd/signUp'
import './backEnd/registration'
import './backEnd/documents'
import './backEnd/questionnaire'
import './backEnd/duplicates'
import './backEnd/applicationSearch'
import './backEnd/teamPerformance'
import './backEnd/invitationTerms'
import './backEnd/preferences'
import './backEnd/subAccounts'
import './backEnd/accountOpening'
import './backEnd/staticContent'
import './backEnd/banks'
import './backEnd/bankAccounts'
import './backEnd/cryptoWallets'
import './outside/codeChecks'
import './outside/customerService'
import './backEnd/countries'
import './backEnd/memberSettings'
import './backEnd/reports'
import './backEnd/content'
import './outside/documents'
import './outside/fund'
import './outside/widgets'
import './backEnd/messenger'
import './portal/portal'

/**
 * parseArgs is strict by default, so a misspelt option stops the start with an error.
 */
const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '4600' },
    host: { type: 'string', default: '127.0.0.1' },
    web: { type: 'string' },
  },
})
const port = Number(values.port)

/** The starting program, if there is one, learns how it went. */
const tell = (message: object) => process.send?.(message)
// The event comes only if a parent process opened a message channel to this one; started from a
// shell, the sandbox runs on.
process.on('disconnect', () => process.exit()) // and ends the sandbox with itself

/**
 * Resolves to the server's address as a URL once it accepts connections. If it can't, the process
 * ends with code 1, after telling the parent or, without one, the console.
 */
async function listen(server: Server, at: number) {
  server.listen(at, values.host)
  try {
    // once rejects when the server emits 'error', so a taken port lands in the catch below.
    await once(server, 'listening')
  } catch (error) {
    const isTaken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE'
    const problem = isTaken ? `Port ${at} is taken by another program.` : `The sandbox broker can't listen: ${error}`
    if (process.send) tell({ problem })
    else console.error(problem)
    process.exit(1)
  }
  // Asked of the server and not taken from `at`, because with 0 the system picks the port.
  const address = server.address()
  const name = values.host === '127.0.0.1' || values.host === '0.0.0.0' ? 'localhost' : values.host
  return `http://${name}:${typeof address === 'object' && address?.port}`
}

async function main() {
  const server = makeServer(values.web ? filesOf(values.web) : undefined)
  // Comes after makeServer, whose server the sockets attach to, and before listening, so no client
  // can connect too early.
  openGateway(server)
  const url = await listen(server, port)
  // 4600 gives 4601, but 0 stays 0, so that the second server gets a free port too instead of port
  // 1.
  const outside = await listen(outsideServer, port && port + 1)
  if (!process.send) console.log(`sandbox listening on ${url}`)
  // Sent once both servers listen, so the parent can use either address at once.
  tell({ url, outside })
}
main()

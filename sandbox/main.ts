// `node --import tsx sandbox/main.ts [--port 4600] [--host 127.0.0.1] [--web dist-web]`
import { parseArgs } from 'node:util'
import { filesOf } from './files'
import { makeServer } from './router'
import './app'

const { values } = parseArgs({
  options: { port: { type: 'string' }, host: { type: 'string' }, web: { type: 'string' } },
})
const host = values.host ?? '127.0.0.1'
const server = makeServer(values.web ? filesOf(values.web) : undefined)
server.on('error', (error: NodeJS.ErrnoException) => {
  console.error(error.code === 'EADDRINUSE' ? `Port ${values.port} is taken.` : String(error))
  process.exit(1)
})
server.listen(Number(values.port ?? 4600), host, () => {
  const address = server.address()
  // The starting program reads this line.
  console.log(`sandbox listening on http://${host}:${typeof address === 'object' && address?.port}`)
})

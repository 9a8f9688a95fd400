import { buildWeb } from './buildWeb'
import { explain, serve } from './serve'

async function start() {
  console.log('Building the app …')
  await buildWeb()
  const address = await serve()
  console.log(`\n벨루 is at ${address}  (messages sent and switches: ${address}/_local)\n`)
}

start().catch(explain)

/*
 * Starts the service with a fresh build; naming the folder outright skips serve's check for an
 * earlier build.
 */
import { buildWeb } from './buildWeb'
import { explain, serve } from './serve'

async function start() {
  const prepare = () => {
    console.log('Building the app …')
    return buildWeb()
  }
  const address = await serve({ prepare, webFolder: 'dist' })
  console.log(`\n벨루 is at ${address}  (messages sent and switches: ${address}/_local)\n`)
}

start().catch(explain)

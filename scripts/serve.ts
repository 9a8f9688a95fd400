import { existsSync } from 'node:fs'
import { StartFailure } from '@/server/dataFolder'
import { type ServiceOptions, startService } from '@/server/start'

/** Starts the local service with the data it kept, and with the web app when it has been built. */
export async function serve(options: Partial<ServiceOptions> = {}) {
  const { address, close } = await startService({
    folder: process.env.DATA_FOLDER ?? 'local-data',
    port: Number(process.env.PORT ?? 4100),
    webFolder: existsSync('dist/index.html') ? 'dist' : undefined,
    print: console.log,
    onDataLost: explain,
    ...options,
  })
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => close().then(() => process.exit(0)))
  }
  return address
}

/** Says in one sentence why something could not start. */
export const explain = (error: unknown) => {
  console.error(error instanceof StartFailure ? error.message : error)
  process.exit(1)
}

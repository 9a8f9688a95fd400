import { randomBytes } from 'node:crypto'
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { accountCalls } from '@/server/account/calls'
import { agentCalls } from '@/server/agent/calls'
import { makeAccountEvents } from '@/server/core/accountEvents'
import { itemsIn, NewerDatabase, openDb } from '@/server/core/database/db'
import { makeSettings } from '@/server/core/database/settings'
import { makeLedger } from '@/server/core/ledger'
import { makeOutbox } from '@/server/core/outbox'
import { makeAuth } from '@/server/core/requests/auth'
import { makeHttp } from '@/server/core/requests/http'
import { clockFrom } from '@/server/core/time/clock'
import { makeTick } from '@/server/core/time/tick'
import { makeCodes } from '@/server/core/tokens/codes'
import { diaryCalls } from '@/server/diary/calls'
import { gameCalls } from '@/server/games/calls'
import { homeCalls } from '@/server/home/calls'
import { learnedCalls } from '@/server/learned/calls'
import { legacyCalls } from '@/server/legacy/calls'
import { lettersArea } from '@/server/letters/calls'
import { localPage } from '@/server/local/page'
import { avatarCalls } from '@/server/media/avatars/calls'
import { mediaCalls } from '@/server/media/calls'
import { publicPages } from '@/server/pages/calls'
import { peopleCalls } from '@/server/people/calls'
import { placeCalls } from '@/server/places/calls'
import { studioCalls } from '@/server/studio/calls'
import { walletCalls } from '@/server/wallet/calls'
import { writingCalls } from '@/server/writing/calls'
import type { Service } from './service'
import { webApp } from './webApp'

export type ServiceOptions = {
  /** Holds everything that lasts: database, media and signing key. Without one, all is forgotten at the end. */
  folder?: string
  /** 0 takes any free port. */
  port: number
  now?: () => Date
  /** For tests whose own clock can be moved from a browser. */
  moveClock?: (to: Date) => void
  /** The built web app to serve beside the API. */
  webFolder?: string
  print?: (line: string) => void
}

const areas = [
  accountCalls,
  peopleCalls,
  lettersArea,
  publicPages,
  mediaCalls,
  avatarCalls,
  walletCalls,
  legacyCalls,
  studioCalls,
  writingCalls,
  homeCalls,
  agentCalls,
  gameCalls,
  placeCalls,
  diaryCalls,
  learnedCalls,
  localPage,
]

/** A sentence for whoever starts the service, in place of a stack trace. */
export class StartFailure extends Error {}

const signingKey = (folder: string) => {
  const file = join(folder, 'secret')
  if (!existsSync(file)) writeFileSync(file, randomBytes(32).toString('hex'), { mode: 0o600 })
  return readFileSync(file, 'utf8')
}

const openFolder = (folder: string) => {
  try {
    mkdirSync(join(folder, 'media'), { recursive: true })
    return signingKey(folder)
  } catch (error) {
    throw new StartFailure(`The data folder ${folder} can't be used: ${(error as Error).message}`)
  }
}

const openDatabase = (file: string) => {
  try {
    return openDb(file)
  } catch (error) {
    throw new StartFailure(
      error instanceof NewerDatabase
        ? `The database ${file} is from a newer version of the app: update this one, or choose another DATA_FOLDER.`
        : `The database ${file} can't be read (${(error as Error).message}). Move it away to start anew.`,
    )
  }
}

export async function startService(options: ServiceOptions) {
  const folder = resolve(options.folder ?? mkdtempSync(join(tmpdir(), 'velu-')))
  const key = openFolder(folder)
  const db = openDatabase(options.folder ? join(folder, 'service.db') : ':memory:')
  const clock = clockFrom(options.now ?? (() => new Date()), options.moveClock)
  const auth = makeAuth(db, clock, key)
  const items = itemsIn(db, clock.iso)
  const service: Service = {
    http: makeHttp(auth),
    db,
    items,
    clock,
    auth,
    codes: makeCodes(db, clock, auth),
    ledger: makeLedger(db, clock),
    outbox: makeOutbox(db, items, clock, options.print ?? (() => {})),
    tick: makeTick(),
    accountEvents: makeAccountEvents(),
    settings: makeSettings(items),
    mediaFolder: join(folder, 'media'),
  }
  for (const area of areas) area(service)
  if (options.webFolder) webApp(service, options.webFolder)

  const { fastify } = service.http
  try {
    await fastify.listen({ port: options.port, host: '127.0.0.1' })
  } catch (error) {
    const taken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE'
    throw taken ? new StartFailure(`Port ${options.port} is taken. Choose another with PORT=… npm start`) : error
  }
  service.tick.start()

  return {
    address: service.http.address(),
    service,
    close: async () => {
      await service.tick.stop()
      await fastify.close()
      db.close()
      if (!options.folder) rmSync(folder, { recursive: true, force: true })
    },
  }
}

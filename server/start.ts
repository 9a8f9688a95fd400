import { once } from 'node:events'
import { createServer } from 'node:net'
import { tmpdir } from 'node:os'
import { resolve } from 'node:path'
import { accountCalls } from '@/server/account/calls'
import { agentCalls } from '@/server/agent/calls'
import { makeAccountEvents } from '@/server/core/accountEvents'
import { itemsIn } from '@/server/core/database/db'
import { makeSettings } from '@/server/core/database/settings'
import { makeLedger } from '@/server/core/ledger'
import { makeOutbox } from '@/server/core/outbox'
import { makeAuth } from '@/server/core/requests/auth'
import { makeHttp } from '@/server/core/requests/http'
import { clockFrom } from '@/server/core/time/clock'
import { makeLeaps } from '@/server/core/time/leaps'
import { makeTick } from '@/server/core/time/tick'
import { makeCodes } from '@/server/core/tokens/codes'
import { diaryCalls } from '@/server/diary/calls'
import { gameCalls } from '@/server/games/calls'
import { homeCalls } from '@/server/home/calls'
import { learnedCalls } from '@/server/learned/calls'
import { legacyCalls } from '@/server/legacy/calls'
import { lettersArea } from '@/server/letters/calls'
import { isShutOut } from '@/server/letters/reading/blocks'
import { localPage } from '@/server/local/page'
import { avatarCalls } from '@/server/media/avatars/calls'
import { mediaCalls } from '@/server/media/calls'
import { publicPages } from '@/server/pages/calls'
import { peopleCalls } from '@/server/people/calls'
import { hiddenSenders, isHidden } from '@/server/people/hidden'
import { placeCalls } from '@/server/places/calls'
import { studioCalls } from '@/server/studio/calls'
import { walletCalls } from '@/server/wallet/calls'
import { writingCalls } from '@/server/writing/calls'
import { type DataFolder, openDataFolder, StartFailure, temporaryFolder } from './dataFolder'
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
  /** What takes its time: done only once it is sure that folder and port are free. */
  prepare?: () => Promise<unknown>
  print?: (line: string) => void
  /** Somebody has deleted the data folder, so that nothing more can be kept. */
  onDataLost?: (reason: Error) => void
}

const HOST = '127.0.0.1'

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

/** Fails when another program listens there. */
async function requireFreePort(port: number) {
  const probe = createServer().listen(port, HOST)
  await once(probe, 'listening')
  probe.close()
  await once(probe, 'close')
}

/** The machine's own refusals as a sentence; a fault of the code stays what it is. */
function explained(error: unknown, port: number, folder = tmpdir()) {
  const { code = '', message } = error as NodeJS.ErrnoException
  if (code === 'EADDRINUSE') return new StartFailure(`Port ${port} is taken. Choose another with PORT=… npm start`)
  const isRefusal = /^(E[A-Z]+|SQLITE_(?!ERROR).+)$/.test(code)
  return isRefusal ? new StartFailure(`The data folder ${folder} can't be used: ${message}`) : error
}

function makeService(
  { key, db, mediaFolder }: DataFolder,
  { now, moveClock, print = () => {} }: ServiceOptions,
): Service {
  const clock = clockFrom(now ?? (() => new Date()), moveClock)
  const auth = makeAuth(db, clock, key)
  const items = itemsIn(db, clock.iso)
  const leaps = makeLeaps(db, items, clock, print)
  const service: Service = {
    http: makeHttp(auth, clock),
    db,
    items,
    clock,
    auth,
    codes: makeCodes(db, clock, auth),
    ledger: makeLedger(db, clock),
    outbox: makeOutbox(
      db,
      items,
      clock,
      (userId, from, push) => isHidden(db, push) || hiddenSenders(db, userId)({ fromUserId: from, fromPersonId: null }),
      (from, receiver) => isShutOut(service, from, receiver),
      print,
    ),
    leaps,
    tick: makeTick(leaps),
    accountEvents: makeAccountEvents(),
    settings: makeSettings(items),
    mediaFolder,
  }
  for (const area of areas) area(service)
  return service
}

export async function startService(options: ServiceOptions) {
  const { port, prepare, webFolder, onDataLost } = options
  const path = options.folder && resolve(options.folder)
  const opened: { close: () => Promise<unknown> }[] = []
  const close = async () => {
    for (const one of opened.splice(0).reverse()) {
      try {
        await one.close()
      } catch (error) {
        // On a full disk nothing more can be noted, and all that was answered is kept.
        console.error(error)
      }
    }
  }
  try {
    const folder = await (path ? openDataFolder(path) : temporaryFolder())
    opened.push(folder)
    if (prepare) {
      await requireFreePort(port)
      await prepare()
    }
    const service = makeService(folder, options)
    const { http, leaps, outbox, tick } = service
    const watchData = () => {
      if (folder.isThere()) return
      onDataLost?.(
        new StartFailure(
          `The data folder ${path} is gone, and nothing can be kept any more. Put it back before the next start.`,
        ),
      )
    }
    // Before anything new is written: what has waited while the service was off waits on.
    leaps.look()
    tick.every(watchData)
    tick.every(outbox.sendWaiting)
    if (webFolder) webApp(service, webFolder)
    opened.push(http.fastify)
    await http.fastify.listen({ port, host: HOST })
    tick.start()
    opened.push({ close: tick.stop })
    return { address: http.address(), service, close }
  } catch (error) {
    await close()
    throw explained(error, port, path)
  }
}

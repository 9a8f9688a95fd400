/*
 * The bundle of shared parts that is put together once at the start and handed to every area,
 * which adds its calls and listeners to it. Only types are imported here, so areas can import this
 * without loading those parts.
 */
import type { makeAccountEvents } from '@/server/core/accountEvents'
import type { Db, Items } from '@/server/core/database/db'
import type { SettingsStore } from '@/server/core/database/settings'
import type { Ledger } from '@/server/core/ledger'
import type { Outbox } from '@/server/core/outbox'
import type { Auth } from '@/server/core/requests/auth'
import type { Http } from '@/server/core/requests/http'
import type { Clock } from '@/server/core/time/clock'
import type { Leaps } from '@/server/core/time/leaps'
import type { Tick } from '@/server/core/time/tick'
import type { Codes } from '@/server/core/tokens/codes'

/** What every area of the service builds on. */
export type Service = {
  http: Http
  db: Db
  items: Items
  /**
   * May run on a test's own time, which a direct `new Date()` would miss.
   */
  clock: Clock
  auth: Auth
  codes: Codes
  ledger: Ledger
  outbox: Outbox
  leaps: Leaps
  tick: Tick
  accountEvents: ReturnType<typeof makeAccountEvents>
  /** Switches that hold for everybody. */
  settings: SettingsStore
  /** Where uploaded files lie. */
  mediaFolder: string
}

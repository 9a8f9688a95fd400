import type { makeAccountEvents } from './accountEvents'
import type { Auth } from './auth'
import type { Clock } from './clock'
import type { Codes } from './codes'
import type { Db, Items } from './db'
import type { Http } from './http'
import type { Ledger } from './ledger'
import type { Outbox } from './outbox'
import type { SettingsStore } from './settings'
import type { Tick } from './tick'

/** What every area of the service builds on. */
export type Service = {
  http: Http
  db: Db
  items: Items
  clock: Clock
  auth: Auth
  codes: Codes
  ledger: Ledger
  outbox: Outbox
  tick: Tick
  accountEvents: ReturnType<typeof makeAccountEvents>
  /** Switches that hold for everybody. */
  settings: SettingsStore
  /** Where uploaded files lie. */
  mediaFolder: string
}

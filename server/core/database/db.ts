import Database from 'libsql'
import { SCHEMA_STEPS } from './schema'

type Value = string | number | bigint | boolean | null | undefined
type Row = Record<string, unknown>

const readRow = <T>(row: unknown): T => {
  const { _metadata, ...columns } = row as Row
  return (typeof columns.data === 'string' ? { ...columns, data: JSON.parse(columns.data) } : columns) as T
}

// Half an emoji that a query takes out of JSON is not UTF-8, on which the driver ends the whole process.
const wholeCharacters = (_: string, value: unknown) => (typeof value === 'string' ? value.toWellFormed() : value)

// The driver also ends it on a value that it doesn't know, such as a boolean. It takes a null that stands
// alone for no values at all, so they are always handed over as one list.
const toColumn = (value: unknown) => {
  if (typeof value === 'boolean') return Number(value)
  return value !== null && typeof value === 'object' ? JSON.stringify(value, wholeCharacters) : (value ?? null)
}

/** The database has taken steps that this version doesn't know. */
export class NewerDatabase extends Error {}

export type Db = ReturnType<typeof openDb>

/** Opens the database file, or one in memory, and brings its tables up to date. */
export function openDb(file: string, steps = SCHEMA_STEPS) {
  const sql = new Database(file)
  // What is deleted is overwritten: nobody finds a will or a letter in the file that is gone in the app.
  sql.exec('pragma journal_mode = wal; pragma busy_timeout = 2000; pragma secure_delete = on;')

  const statements = new Map<string, ReturnType<typeof sql.prepare>>()
  const prepare = (text: string) => {
    const known = statements.get(text) ?? sql.prepare(text)
    statements.set(text, known)
    return known
  }
  let depth = 0
  let afterwards: (() => void)[] = []

  const db = {
    /** Rows with `data` read from its JSON. */
    all: <T>(text: string, ...given: Value[]): T[] =>
      prepare(text)
        .all(given.map(toColumn))
        .map(row => readRow<T>(row)),
    one: <T>(text: string, ...given: Value[]): T | null => {
      const row = prepare(text).get(given.map(toColumn))
      return row ? readRow<T>(row) : null
    },
    /** Gives the number of rows changed. */
    run: (text: string, ...given: Value[]): number => prepare(text).run(given.map(toColumn)).changes,

    /**
     * Stores a row, over the one with the same key; the key is the first column given.
     * Table and columns are named by the code, never by a caller.
     */
    put: (table: string, row: Row) => {
      const names = Object.keys(row)
      const text = `insert into ${table} (${names.join(', ')}) values (${names.map(() => '?').join(', ')})
        on conflict (${names[0]}) do update set ${names.map(name => `${name} = excluded.${name}`).join(', ')}`
      prepare(text).run(...names.map(name => toColumn(row[name])))
    },

    /** All or nothing. A transaction inside another one belongs to it. */
    tx: <T>(work: () => T): T => {
      if (depth > 0) return work()
      sql.exec('begin immediate')
      depth++
      let result: T
      try {
        result = work()
        sql.exec('commit')
      } catch (error) {
        afterwards = []
        // A full disk has ended the transaction already.
        if (sql.inTransaction) sql.exec('rollback')
        throw error
      } finally {
        depth--
      }
      for (const later of afterwards.splice(0)) later()
      return result
    },
    /** For what can't be taken back: waits until the open transaction is committed, and is dropped with it. */
    afterCommit: (work: () => void) => {
      if (depth > 0) afterwards.push(work)
      else work()
    },
    /** Leaves one whole file: until then the latest changes lie in another beside it. */
    close: () => {
      try {
        sql.exec('pragma wal_checkpoint(truncate)')
      } finally {
        sql.close()
      }
    },
  }

  try {
    const taken = db.one<{ user_version: number }>('pragma user_version')?.user_version ?? 0
    if (taken > steps.length) throw new NewerDatabase()
    // All steps or none: a database whose update fails still opens with the version that wrote it.
    if (taken < steps.length) {
      db.tx(() => {
        for (const step of steps.slice(taken)) sql.exec(step)
        sql.exec(`pragma user_version = ${steps.length}`)
      })
    }
  } catch (error) {
    sql.close()
    throw error
  }
  return db
}

/** Small records that belong to one user, by kind and key, newest first. */
export type Items = ReturnType<typeof itemsIn>

export const itemsIn = (db: Db, iso: () => string) => ({
  list: <T>(userId: string, kind: string): T[] =>
    db
      .all<{ data: T }>(
        'select data from items where userId = ? and kind = ? order by at desc, rowid desc',
        userId,
        kind,
      )
      .map(row => row.data),
  get: <T>(userId: string, kind: string, key: string): T | null =>
    db.one<{ data: T }>('select data from items where userId = ? and kind = ? and key = ?', userId, kind, key)?.data ??
    null,
  /** A record that is there already keeps its place in the order. */
  put: (userId: string, kind: string, key: string, data: unknown) => {
    db.run(
      `insert into items (userId, kind, key, at, data) values (?, ?, ?, ?, ?)
       on conflict (userId, kind, key) do update set data = excluded.data`,
      userId,
      kind,
      key,
      iso(),
      JSON.stringify(data),
    )
  },
  remove: (userId: string, kind: string, key: string): boolean =>
    db.run('delete from items where userId = ? and kind = ? and key = ?', userId, kind, key) > 0,
})

import Database from 'libsql'

// What is searched or counted has a column of its own; the rest of a record lies in `data` as JSON.
const SCHEMA = `
  create table if not exists users (
    id text primary key, phone text unique, ml integer not null default 0, zone text not null,
    withdrawnAt text, createdAt text not null, data text not null);
  create table if not exists emails (
    address text primary key, userId text not null, isPrimary integer not null);
  create table if not exists sessions (
    id text primary key, userId text not null, refreshHash text not null unique, endedAt text, data text);
  create table if not exists codes (
    id text primary key, purpose text not null, target text not null, userId text, hash text not null,
    triesLeft integer not null, sentAt text not null, expiresAt text not null, data text);
  create table if not exists people (
    id text primary key, userId text not null, name text not null, phone text, email text,
    linkedUserId text, deleted integer not null, isPrivate integer not null, pinnedAt text,
    createdAt text not null, data text not null);
  create table if not exists letters (
    id text primary key, userId text not null, status text not null, mode text, dueAt text, sentAt text,
    isPrivate integer not null, createdAt text not null, updatedAt text not null, data text not null);
  create table if not exists received (
    id text primary key, userId text, address text, letterId text, fromUserId text, personId text,
    state text not null, arrivedAt text not null, readAt text, isPrivate integer not null, data text not null);
  create table if not exists media (
    path text primary key, userId text not null, type text not null, bytes integer not null,
    width integer, height integer, data text not null);
  create table if not exists ledger (
    id text primary key, userId text not null, reason text not null, amount integer not null, at text not null,
    letterId text, personId text, data text not null);
  create table if not exists jobs (
    id text primary key, userId text not null, kind text not null, subjectId text not null, state text not null,
    runAt text not null, data text not null);
  create table if not exists triggers (
    userId text primary key, state text not null, stateSince text not null, baseAt text, data text not null);
  create table if not exists links (
    token text primary key, kind text not null, userId text not null, subjectId text not null, data text);
  create table if not exists items (
    userId text not null, kind text not null, key text not null, at text not null, data text not null,
    primary key (userId, kind, key));
  create table if not exists outbox (
    id text primary key, at text not null, channel text not null, address text not null, userId text, data text not null);

  create index if not exists peopleOfUser on people (userId);
  create index if not exists peopleByPhone on people (phone);
  create index if not exists lettersOfUser on letters (userId, updatedAt);
  create index if not exists lettersDue on letters (status, dueAt);
  create index if not exists receivedOfUser on received (userId, arrivedAt);
  create index if not exists receivedByAddress on received (address);
  create index if not exists receivedOfLetter on received (letterId);
  create index if not exists ledgerOfUser on ledger (userId, at);
  create index if not exists jobsDue on jobs (state, runAt);
  create index if not exists linksBySubject on links (kind, subjectId);
`

type Value = string | number | bigint | boolean | null | undefined
type Row = Record<string, unknown>

const readRow = <T>(row: unknown): T => {
  const { _metadata, ...columns } = row as Row
  return (typeof columns.data === 'string' ? { ...columns, data: JSON.parse(columns.data) } : columns) as T
}

// The driver ends the whole process on a value that it doesn't know, such as a boolean. It takes a null that stands
// alone for no values at all, so they are always handed over as one list.
const toColumn = (value: unknown) => {
  if (typeof value === 'boolean') return Number(value)
  return value !== null && typeof value === 'object' ? JSON.stringify(value) : (value ?? null)
}

export type Db = ReturnType<typeof openDb>

/** Opens the database file, or one in memory, and brings its tables up to date. */
export function openDb(file: string) {
  const sql = new Database(file)
  sql.exec('pragma journal_mode = wal; pragma busy_timeout = 2000;')
  sql.exec(SCHEMA)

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
        sql.exec('rollback')
        afterwards = []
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
    close: () => sql.close(),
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

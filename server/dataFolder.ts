import { randomBytes } from 'node:crypto'
import { existsSync, statSync } from 'node:fs'
import { access, constants, mkdir, mkdtemp, readdir, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import Database from 'libsql'
import { NewerDatabase, openDb } from '@/server/core/database/db'
import { putInPlace } from '@/server/core/putInPlace'

/** A sentence for whoever starts the service, in place of a stack trace. */
export class StartFailure extends Error {}

/** Holds everything that lasts: database, media and signing key. */
export type DataFolder = Awaited<ReturnType<typeof openDataFolder>>

/** A connection that nothing refers to is closed, and its lock with it. */
const locks = new Set<Database.Database>()

/** Two services on one folder would both send what is due. The lock ends with the process, however that ends. */
function lockFolder(folder: string) {
  const lock = new Database(join(folder, 'lock'))
  const unlock = () => {
    locks.delete(lock)
    lock.close()
  }
  locks.add(lock)
  try {
    lock.exec('begin exclusive')
  } catch (error) {
    unlock()
    if ((error as { code?: string }).code !== 'SQLITE_BUSY') throw error
    throw new StartFailure(
      `The service runs already, on the data folder ${folder}. Stop it first, or choose another DATA_FOLDER.`,
    )
  }
  return unlock
}

/** The key that signs sessions and opens diaries. It is made once, before there is anything to open. */
async function signingKey(folder: string, database: string) {
  const file = join(folder, 'secret')
  const key = existsSync(file) ? await readFile(file, 'utf8') : ''
  // After a power cut a file can hold nothing, or zeros.
  if (/[^\s\0]/.test(key)) return key
  if (existsSync(database)) {
    throw new StartFailure(
      `The file ${file} is missing or empty, and no diary in ${database} opens without it. Put back the one that belongs to it. If it is lost, "openssl rand -hex 32 > ${file}" makes another, which keeps all but the diaries and has everybody sign in anew.`,
    )
  }
  const newKey = randomBytes(32).toString('hex')
  await writeFile(`${file}.new`, newKey, { mode: 0o600 })
  await putInPlace(`${file}.new`, file)
  return newKey
}

function openDatabase(file: string) {
  try {
    return openDb(file)
  } catch (error) {
    if (error instanceof NewerDatabase) {
      throw new StartFailure(
        `The database ${file} is from a newer version of the app: update this one, or choose another DATA_FOLDER.`,
      )
    }
    const { code, message } = error as { code?: string; message: string }
    if (code !== 'SQLITE_NOTADB' && code !== 'SQLITE_CORRUPT') throw error
    throw new StartFailure(
      `The database ${file} is damaged (${message}). Put back a saved data folder, or move this one away to start anew.`,
    )
  }
}

/** Opens a data folder for this service alone, and makes what it lacks. */
export async function openDataFolder(folder: string) {
  const mediaFolder = join(folder, 'media')
  await mkdir(mediaFolder, { recursive: true })
  await access(folder, constants.W_OK)
  const unlock = lockFolder(folder)
  try {
    const database = join(folder, 'service.db')
    const key = await signingKey(folder, database)
    const db = openDatabase(database)
    const close = async () => {
      try {
        db.close()
      } finally {
        unlock()
      }
    }
    // What was arriving when the service was killed.
    for (const name of await readdir(mediaFolder)) if (name.startsWith('.')) await rm(join(mediaFolder, name))
    const { ino } = statSync(database)
    const isThere = () => statSync(database, { throwIfNoEntry: false })?.ino === ino
    return { key, db, mediaFolder, isThere, close }
  } catch (error) {
    unlock()
    throw error
  }
}

/** One that is forgotten at the end. */
export async function temporaryFolder(): Promise<DataFolder> {
  const mediaFolder = await mkdtemp(join(tmpdir(), 'velu-'))
  const db = openDb(':memory:')
  const close = async () => {
    db.close()
    await rm(mediaFolder, { recursive: true })
  }
  return { key: randomBytes(32).toString('hex'), db, mediaFolder, isThere: () => true, close }
}

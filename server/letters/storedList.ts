import type { UserCall } from '@/server/core/requests/http'
import { sha256 } from '@/server/core/tokens/sha256'

/** A record as it lies in the database, read as bytes: `select cast(data as blob) as record, …`. */
export type StoredRecord = {
  record: ArrayBuffer
  isPrivate: number
  /** Joins this record alone. */
  more?: object
}

/**
 * An answer of many stored records. They lie in the database in the form in which they are sent, so a list of
 * thousands is put together without reading and writing each of them anew. `shared` joins every record.
 */
export function storedList(name: string, rows: StoredRecord[], shared: object = {}): Buffer {
  const opening = (isPrivate: boolean, more?: object) =>
    Buffer.from(`${JSON.stringify({ ...shared, ...more, isPrivate }).slice(0, -1)},`)
  const [open, hidden, comma] = [opening(false), opening(true), Buffer.from(',')]
  const records = rows.flatMap(({ record, isPrivate, more }) => {
    const usual = isPrivate ? hidden : open
    return [comma, more ? opening(isPrivate === 1, more) : usual, Buffer.from(record, 1)]
  })
  return Buffer.concat([Buffer.from(`{"${name}":[`), ...records.slice(1), Buffer.from(']}')])
}

/**
 * Answers with such a list. The app asks for it at each return, and after decades it has megabytes: phones and browsers
 * keep it, name what they have, and are sent it only when it has changed.
 */
export function sendList({ request, reply }: Pick<UserCall, 'request' | 'reply'>, list: Buffer) {
  // Weak, since it stands for the list packed and unpacked.
  const tag = `W/"${sha256(list)}"`
  reply.headers({ ETag: tag, 'Cache-Control': 'private, no-cache' })
  if (request.headers['if-none-match'] === tag) return reply.code(304).send()
  return reply.type('application/json').send(list)
}

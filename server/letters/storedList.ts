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

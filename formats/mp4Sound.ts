const HEADER_BYTES = 8
const LONG_HEADER_BYTES = 16
const MAX_INDEX_BYTES = 12 * 1024 * 1024
const MAX_BOXES = 60

/** Gives the bytes of a file from a place on; fewer than asked for at its end. */
type ReadBytes = (offset: number, length: number) => Promise<Uint8Array>

const textAt = (bytes: Uint8Array, at: number) => String.fromCharCode(...bytes.subarray(at, at + 4))

/** A sound track shows as a handler box of the kind "soun", 12 bytes behind the box's name. */
function namesSound(index: Uint8Array) {
  for (let at = 0; at + 16 <= index.length; at++) {
    if (index[at] === 0x68 && textAt(index, at) === 'hdlr' && textAt(index, at + 12) === 'soun') return true
  }
  return false
}

/**
 * Whether an MP4 or QuickTime video has sound, told from its index alone; null when the file can't be read as one.
 * The media data, which is nearly all of the file, is passed over.
 */
export async function hasSoundTrack(size: number, read: ReadBytes): Promise<boolean | null> {
  let offset = 0
  for (let box = 0; box < MAX_BOXES && offset + HEADER_BYTES <= size; box++) {
    const head = await read(offset, LONG_HEADER_BYTES)
    if (head.length < HEADER_BYTES) return null
    const numbers = new DataView(head.buffer, head.byteOffset, head.length)

    let headerBytes = HEADER_BYTES
    let boxBytes = numbers.getUint32(0)
    if (boxBytes === 1 && head.length === LONG_HEADER_BYTES) {
      headerBytes = LONG_HEADER_BYTES
      boxBytes = numbers.getUint32(8) * 2 ** 32 + numbers.getUint32(12)
    } else if (boxBytes === 0) {
      boxBytes = size - offset
    }
    if (boxBytes < headerBytes) return null

    if (textAt(head, 4) === 'moov') {
      if (boxBytes > MAX_INDEX_BYTES) return null
      return namesSound(await read(offset + headerBytes, boxBytes - headerBytes))
    }
    offset += boxBytes
  }
  return null
}

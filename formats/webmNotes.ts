const SEGMENT = 0x18538067
/** A recorder that can't know how long its clusters will be says that they run to the end: their parts follow. */
const CLUSTER = 0x1f43b675
const TAGS = 0x1254c367
const UNUSED = 0xec
const UNUSED_HEADER_BYTES = 9
/** Hours of frames and sound: a file made of nothing but tiny parts must not hold its reader up. */
const MOST_PARTS = 1_000_000

/** The zeros at the beginning of a name or a size say how many more bytes it has. */
const lengthOf = (first = 0) => Math.clz32(first) - 23
const numberIn = (bytes: Uint8Array, first = 0) => bytes.reduce((sum, byte) => sum * 256 + byte, first)

/** Wipes the tags, and with them the camera's position, out of a WebM video, in place. Tells whether there were any. */
export function wipeTags(video: Uint8Array): boolean {
  let hadTags = false
  for (let at = 0, parts = 0; at < video.length && parts < MOST_PARTS; parts++) {
    const sizeAt = at + lengthOf(video[at])
    const sizeBytes = lengthOf(video[sizeAt])
    const start = sizeAt + sizeBytes
    const name = numberIn(video.subarray(at, sizeAt))
    const size = numberIn(video.subarray(sizeAt + 1, start), (video[sizeAt] ?? 0) & (0xff >> sizeBytes))
    if (name === TAGS && size >= UNUSED_HEADER_BYTES && start + size <= video.length) {
      video.fill(0, start, start + size).set([UNUSED, 1], start)
      new DataView(video.buffer, video.byteOffset).setUint32(start + 5, size - UNUSED_HEADER_BYTES)
      hadTags = true
    }
    at = name === SEGMENT || name === CLUSTER ? start : start + size
  }
  return hadTags
}

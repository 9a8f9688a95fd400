const HEADER_BYTES = 8
const LONG_HEADER_BYTES = 16
/** More than any recording has: a file made of nothing else must not hold its reader up. */
const MOST_BOXES = 200_000

/** Where cameras and editors note what is not needed to play a video, and the boxes in which those may lie, one in the other. */
const NOTES = ['udta', 'meta', 'uuid']
const HOLDERS = ['moov', 'trak']
const UNUSED = [...'free'].map(letter => letter.charCodeAt(0))

/**
 * Wipes the notes, and with them the camera's position, out of an MP4 or QuickTime video. Their room stays as unused
 * boxes, so that nothing else in the file moves. Tells whether there were any.
 */
export function wipeNotes(boxes: Uint8Array, depth = 0, left = { boxes: MOST_BOXES }): boolean {
  const numbers = new DataView(boxes.buffer, boxes.byteOffset, boxes.length)
  let hadNotes = false
  for (let at = 0; at + HEADER_BYTES <= boxes.length && left.boxes-- > 0; ) {
    const stated = numbers.getUint32(at)
    const isLong = stated === 1 && at + LONG_HEADER_BYTES <= boxes.length
    const start = at + (isLong ? LONG_HEADER_BYTES : HEADER_BYTES)
    const size = isLong ? Number(numbers.getBigUint64(at + 8)) : stated
    // The last box of a file that was cut short says more than is there.
    const end = stated === 0 ? boxes.length : Math.min(at + size, boxes.length)
    if (end < start) break

    const name = String.fromCharCode(...boxes.subarray(at + 4, at + 8))
    if (name === HOLDERS[depth] && wipeNotes(boxes.subarray(start, end), depth + 1, left)) hadNotes = true
    if (NOTES.includes(name)) {
      boxes.fill(0, start, end).set(UNUSED, at + 4)
      hadNotes = true
    }
    at = end
  }
  return hadNotes
}

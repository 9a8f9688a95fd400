const HEADER_BYTES = 8
const LONG_HEADER_BYTES = 16

/** Where cameras and editors note what is not needed to play a video, and the boxes in which those may lie. */
const NOTES = ['udta', 'meta', 'uuid']
const HOLDERS = ['moov', 'trak']
const UNUSED = [...'free'].map(letter => letter.charCodeAt(0))

/**
 * Wipes the notes, and with them the camera's position, out of an MP4 or QuickTime video. Their room stays as unused
 * boxes, so that nothing else in the file moves. Tells whether there were any.
 */
export function wipeNotes(boxes: Uint8Array): boolean {
  const numbers = new DataView(boxes.buffer, boxes.byteOffset, boxes.length)
  let hadNotes = false
  for (let at = 0; at + HEADER_BYTES <= boxes.length; ) {
    const stated = numbers.getUint32(at)
    const isLong = stated === 1 && at + LONG_HEADER_BYTES <= boxes.length
    const start = at + (isLong ? LONG_HEADER_BYTES : HEADER_BYTES)
    const end = stated === 0 ? boxes.length : at + (isLong ? Number(numbers.getBigUint64(at + 8)) : stated)
    if (end < start) break

    const name = String.fromCharCode(...boxes.subarray(at + 4, at + 8))
    if (HOLDERS.includes(name) && wipeNotes(boxes.subarray(start, end))) hadNotes = true
    if (NOTES.includes(name)) {
      boxes.fill(0, start, end).set(UNUSED, at + 4)
      hadNotes = true
    }
    at = end
  }
  return hadNotes
}

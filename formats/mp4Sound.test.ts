/*
 * Builds small videos byte by byte and asks whether they have a sound track. The reader is a slice
 * of the joined buffer, so it returns fewer bytes near the end, as the function expects of a file.
 */
import { hasSoundTrack } from './mp4Sound'

const bytes = (...parts: (string | number[])[]) =>
  Buffer.concat(parts.map(part => (typeof part === 'string' ? Buffer.from(part, 'latin1') : Buffer.from(part))))
const size = (length: number) => [0, 0, length >> 8, length & 255]
const box = (type: string, content: Buffer) => bytes(size(content.length + 8), type, [...content])

/**
 * Eight zero bytes after the four of the name put the kind 12 bytes behind it, where the search
 * looks.
 */
const handler = (kind: string) => box('hdlr', bytes([0, 0, 0, 0, 0, 0, 0, 0], kind, [0, 0, 0, 0]))
const sound = box('moov', Buffer.concat([handler('vide'), handler('soun')]))
const silent = box('moov', handler('vide'))
const start = box('ftyp', bytes('isom'))
/**
 * A size of 1 announces a 64-bit size after the name: 16 header bytes and 4 of data make 20.
 */
const longBox = bytes([0, 0, 0, 1], 'mdat', [0, 0, 0, 0, ...size(20)], 'data')

test.each([
  ['an index behind the media data', [start, box('mdat', bytes('data')), sound], true],
  ['a video without sound', [start, silent], false],
  ['a media box with a long size', [start, longBox, sound], true],
  ['a last box that runs to the end', [start, bytes([0, 0, 0, 0], sound.toString('latin1', 4))], true],
  ['no index', [start, box('mdat', bytes('data'))], null],
  ['a box smaller than its own header', [bytes(size(4), 'ftyp'), sound], null],
  ['a file of 7 bytes', [bytes('1234567')], null],
  ['a text', [bytes('이것은 영상이 아니에요. 그냥 글이에요.')], null],
])('%s', async (_, boxes, expected) => {
  const file = Buffer.concat(boxes)
  expect(await hasSoundTrack(file.length, async (from, length) => file.subarray(from, from + length))).toBe(expected)
})

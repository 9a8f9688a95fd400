/*
 * Holds the envelope format still and checks the code handling and base64url coding that it rests
 * on. A stored envelope must open and be reproduced to the letter; altered copies of it then show
 * which damage is tolerated and which error the rest gives.
 */
import { randomBytes } from 'node:crypto'
import { b64urlDecode, b64urlEncode } from './base64url'
import { formatSealCode, generateSealCode, normalizeSealCode, typedSealCode } from './sealCode'
import { openSealed, readSealHint, sealLetter } from './sealEnvelope'

const CODE = '0123-4567-89AB-CDEF-GHJK'
const LETTER = { title: '봄', body: '잘 지내?\n🌸' }
/** Made with Node's own ciphers. Letters like it lie on the server: if it no longer opens, neither do they. */
const STORED =
  'seal1:eyJ2IjoxLCJzIjoiQUFFQ0F3UUZCZ2NJQ1FvTERBME9EdyIsIm4iOiJBQUVDQXdRRkJnY0lDUW9MIiwiYyI6IlhUS2doVHk4RXZZeEpHdTRJZUtZQUhZMDVEV0g4S1NIcmZ3ejFodEkzYUc5VjItYlRJaEU5SEJ5Rk1oOG9IdUdpcFN3IiwiaCI6IuyyqyDsl6ztlokifQ'

/**
 * Stands in for the random source with 0, 1, 2 and so on, which makes salt and nonce repeatable.
 */
const counting = (count: number) => Uint8Array.from({ length: count }, (_, index) => index)
/**
 * Rewrites single fields of the stored envelope, whose prefix is six characters long. A field set
 * to undefined vanishes, because JSON.stringify leaves it out.
 */
const changed = (fields: object) => {
  const envelope = JSON.parse(Buffer.from(STORED.slice(6), 'base64url').toString())
  return `seal1:${Buffer.from(JSON.stringify({ ...envelope, ...fields })).toString('base64url')}`
}

test('a stored envelope opens, and is written the same way today', () => {
  expect(openSealed(STORED, CODE)).toEqual(LETTER)
  expect(readSealHint(STORED)).toBe('첫 여행')
  expect(sealLetter({ ...LETTER, code: CODE, hint: ' 첫 여행\n', randomBytes: counting })).toBe(STORED)
})

// The hint is a space and 61 syllables. It is trimmed before it is cut, so 60 syllables remain and
// not 59.
test('no two sealings are alike, not even of an empty letter', () => {
  const code = generateSealCode(randomBytes)
  const envelopes = [1, 2].map(() => sealLetter({ code, hint: ` ${'가'.repeat(61)}`, randomBytes }))
  expect(envelopes[0]).not.toBe(envelopes[1])
  for (const envelope of envelopes) {
    expect(openSealed(envelope, code)).toEqual({ title: '', body: '' })
    expect(readSealHint(envelope)).toBe('가'.repeat(60))
  }
  expect(() => sealLetter({ code: 'ABCD', randomBytes })).toThrow('bad_code')
})

// The hint lies outside the encrypted part, so changing it, even to a number, doesn't stop the
// letter from opening.
test.each([
  ['padding', `${STORED}==`],
  ['another hint', changed({ h: 7 })],
])('an envelope with %s still opens', (_, body) => expect(openSealed(body, CODE)).toEqual(LETTER))

// The envelope is parsed before the code is used, so bad_envelope wins when both are wrong.
// Whatever fails after that, from the salt to the contents, comes out as bad_code.
test.each([
  ['plain text', '안녕', CODE, 'bad_envelope'],
  ['a version that is text', changed({ v: '1' }), CODE, 'bad_envelope'],
  ['no nonce', changed({ n: undefined }), CODE, 'bad_envelope'],
  ['null', 'seal1:bnVsbA', CODE, 'bad_envelope'],
  ['a broken envelope, before the code is looked at', 'seal1:!', '', 'bad_envelope'],
  ['no code', STORED, '', 'bad_code'],
  ['another code', STORED, CODE.replace('K', 'M'), 'bad_code'],
  ['a salt that is no base64url', changed({ s: '+/' }), CODE, 'bad_code'],
  ['other contents', changed({ c: 'A'.repeat(40) }), CODE, 'bad_code'],
])('refused: %s', (_, body, code, error) => {
  expect(() => openSealed(body, code)).toThrow(error)
  if (error === 'bad_envelope') expect(readSealHint(body)).toBe('')
})

test.each([
  [' oI23\t4567\u300089ab-cdef ghjk\n', '0123456789ABCDEFGHJK'],
  ['llll-llll-llll-llll-llll', '1'.repeat(20)],
  [CODE.replace('K', 'U'), ''],
  [CODE.replace('K', '가'), ''],
  [CODE.slice(1), ''],
  [`${CODE}0`, ''],
  [undefined, ''],
])('the code in %j is %j', (text, code) => expect(normalizeSealCode(text)).toBe(code))

test('codes are made, shown and typed in groups of four', () => {
  // Adding 224, which is 7 times 32, leaves the low five bits alone, so bytes 224 to 243 still
  // pick the first twenty symbols.
  expect(generateSealCode(count => counting(count).map(byte => byte + 224))).toBe(CODE)
  // Text that is no code is grouped as it stands. The line break ends a group, since the dot in
  // the pattern doesn't match it.
  expect(['o123456789abcdefghjk', 'abcde\nf', null].map(formatSealCode)).toEqual([CODE, 'abcd-e-f', ''])
  expect(['oi lu가1', ` ${CODE} 9`, '-'].map(typedSealCode)).toEqual(['OILU-1', CODE, ''])
})

test('base64url agrees with Node at every length, and drops leftover bits', () => {
  for (const length of [0, 1, 2, 3, 4, 20_000]) {
    const bytes = randomBytes(length)
    expect(b64urlEncode(bytes)).toBe(bytes.toString('base64url'))
    expect(b64urlDecode(bytes.toString('base64url'))).toEqual(Uint8Array.from(bytes))
  }
  // Two symbols carry 12 bits, one byte and 4 left over; five carry 30, three bytes and 6 left
  // over.
  expect(['QR', 'QUJD_'].map(text => [...b64urlDecode(text)])).toEqual([[65], [65, 66, 67]])
})

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_'
const CODES = Uint8Array.from(ALPHABET, sign => sign.charCodeAt(0))
const VALUES = Int8Array.from({ length: 128 }, (_, code) => ALPHABET.indexOf(String.fromCharCode(code)))

/** No more than a call can take as its arguments. */
const CHUNK = 8192

/** Without padding. */
export function b64urlEncode(bytes: Uint8Array): string {
  // Gathered as numbers: a phone interprets its scripts, and there a text that grows sign by sign is slow.
  const codes = new Uint8Array(Math.ceil((bytes.length * 4) / 3))
  for (let at = 0, bit = 0; at < codes.length; at++, bit += 6) {
    const pair = ((bytes[bit >> 3] ?? 0) << 8) | (bytes[(bit >> 3) + 1] ?? 0)
    codes[at] = CODES[(pair >> (10 - (bit & 7))) & 63] ?? 0
  }
  let text = ''
  for (let at = 0; at < codes.length; at += CHUNK) {
    text += Reflect.apply(String.fromCharCode, null, codes.subarray(at, at + CHUNK))
  }
  return text
}

/** Passes over padding, and drops the bits after the last whole byte unchecked. Throws at any foreign character. */
export function b64urlDecode(text: string): Uint8Array {
  let end = text.length
  while (text[end - 1] === '=') end--
  const bytes = new Uint8Array((end * 3) >> 2)
  let held = 0
  let bits = 0
  let written = 0
  for (let at = 0; at < end; at++) {
    const value = VALUES[text.charCodeAt(at)] ?? -1
    if (value < 0) throw new Error('Not base64url')
    held = (held << 6) | value
    bits += 6
    if (bits < 8) continue
    bits -= 8
    bytes[written++] = held >> bits
  }
  return bytes
}

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_'
const VALUES = Int8Array.from({ length: 128 }, (_, code) => ALPHABET.indexOf(String.fromCharCode(code)))

/** Without padding. */
export function b64urlEncode(bytes: Uint8Array): string {
  let text = ''
  let held = 0
  let bits = 0
  for (const byte of bytes) {
    held = (held << 8) | byte
    for (bits += 8; bits >= 6; bits -= 6) text += ALPHABET.charAt((held >> (bits - 6)) & 63)
  }
  return bits ? text + ALPHABET.charAt((held << (6 - bits)) & 63) : text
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

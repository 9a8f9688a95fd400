import { gcm } from '@noble/ciphers/aes.js'
import { hkdf } from '@noble/hashes/hkdf.js'
import { sha256 } from '@noble/hashes/sha2.js'
import { b64urlDecode, b64urlEncode } from './base64url'
import { normalizeSealCode, type RandomBytes } from './sealCode'
import { SEAL_PREFIX } from './sealedBody'

// A sealed body is the prefix, then this object as JSON in base64url. `c` is {t: title, b: body} under AES-256-GCM, with
// a key that HKDF-SHA256 makes of the code and the salt `s`; `n` is the nonce. Anyone can read and change the hint `h`.
type SealEnvelope = { v: 1; s: string; n: string; c: string; h?: unknown }

/** Goes into both key and tag. It must never change: a letter opens only under the label that it was sealed with. */
const LABEL = 'velu-letter/1'
const SALT_BYTES = 16
const NONCE_BYTES = 12
const KEY_BYTES = 32

/** In UTF-16 code units. */
export const MAX_HINT = 60

const utf8 = (text: string) => new TextEncoder().encode(text)
const parseJson = (bytes: Uint8Array): Record<string, unknown> => JSON.parse(new TextDecoder().decode(bytes))

const deriveKey = (code: string, salt: Uint8Array) => hkdf(sha256, utf8(code), salt, utf8(LABEL), KEY_BYTES)

function cipherOf(typedCode: string, salt: Uint8Array, nonce: Uint8Array) {
  const code = normalizeSealCode(typedCode)
  if (!code) throw new Error('bad_code')
  return gcm(deriveKey(code, salt), nonce, utf8(LABEL))
}

export type Sealing = { title?: string; body?: string; code: string; hint?: string }

/** The body that is stored in a letter's place. Throws "bad_code" when the code is none. */
export function sealLetter({
  title = '',
  body = '',
  code,
  hint = '',
  randomBytes,
}: Sealing & { randomBytes: RandomBytes }) {
  const salt = randomBytes(SALT_BYTES)
  const nonce = randomBytes(NONCE_BYTES)
  const sealed = cipherOf(code, salt, nonce).encrypt(utf8(JSON.stringify({ t: title, b: body })))
  const envelope: SealEnvelope = {
    v: 1,
    s: b64urlEncode(salt),
    n: b64urlEncode(nonce),
    c: b64urlEncode(sealed),
    h: hint.trim().slice(0, MAX_HINT),
  }
  return SEAL_PREFIX + b64urlEncode(utf8(JSON.stringify(envelope)))
}

function parseEnvelope(body: string): SealEnvelope | null {
  if (!body.startsWith(SEAL_PREFIX)) return null
  try {
    const { v, s, n, c, h } = parseJson(b64urlDecode(body.slice(SEAL_PREFIX.length)))
    return v === 1 && typeof s === 'string' && typeof n === 'string' && typeof c === 'string' ? { v, s, n, c, h } : null
  } catch {
    return null
  }
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : '')

/** Empty for whatever is no envelope. */
export const readSealHint = (body: string) => textOf(parseEnvelope(body)?.h)

/** Throws "bad_envelope", or "bad_code": a wrong code can't be told from damaged contents. */
export function openSealed(body: string, code: string): { title: string; body: string } {
  const envelope = parseEnvelope(body)
  if (!envelope) throw new Error('bad_envelope')
  try {
    const cipher = cipherOf(code, b64urlDecode(envelope.s), b64urlDecode(envelope.n))
    const { t, b } = parseJson(cipher.decrypt(b64urlDecode(envelope.c)))
    return { title: textOf(t), body: textOf(b) }
  } catch {
    throw new Error('bad_code')
  }
}

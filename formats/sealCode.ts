/** Crockford's Base32: without I, L, O and U, which are misread or misheard. */
const CODE_ALPHABET = '0123456789ABCDEFGHJKMNPQRSTVWXYZ'
const CODE_LENGTH = 20
const CODE = new RegExp(`^[${CODE_ALPHABET}]{${CODE_LENGTH}}$`)

/** Gives so many bytes that nobody can foresee. */
export type RandomBytes = (count: number) => Uint8Array

const inFours = (text: string) => text.match(/.{1,4}/g)?.join('-') ?? ''

/** The twenty symbols of a code, however it was written down; empty for what is no code. */
export function normalizeSealCode(text?: string | null): string {
  const code = (text ?? '').toUpperCase().replace(/[\s-]/g, '').replace(/O/g, '0').replace(/[IL]/g, '1')
  return CODE.test(code) ? code : ''
}

/** A code as it is shown: five groups of four. */
export const formatSealCode = (text?: string | null) => inFours(normalizeSealCode(text) || (text ?? ''))

/** What a field shows of a code while it is typed or pasted. Look-alike letters stay as they are until it is tried. */
export const typedSealCode = (text: string) =>
  inFours(
    text
      .toUpperCase()
      .replace(/[^0-9A-Z]/g, '')
      .slice(0, CODE_LENGTH),
  )

/** A code of 100 bits, as it is shown. Every symbol is as likely as any other, since 32 divides 256. */
export const generateSealCode = (randomBytes: RandomBytes) =>
  inFours(Array.from(randomBytes(CODE_LENGTH), byte => CODE_ALPHABET.charAt(byte & 31)).join(''))

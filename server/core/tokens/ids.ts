import { randomBytes, randomInt, randomUUID } from 'node:crypto'

const INVITE_LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789'

/** Letters, digits and "-" only: the app joins ids with colons and gives "self" a meaning of its own. */
export const newId = () => randomUUID()

/** Opens a letter or a will to whoever holds it, so it must not be guessable. */
export const newLinkToken = () => randomBytes(18).toString('base64url')

export const newInviteCode = () =>
  Array.from({ length: 10 }, () => INVITE_LETTERS[randomInt(INVITE_LETTERS.length)]).join('')

export const newSixDigits = () => String(randomInt(1_000_000)).padStart(6, '0')

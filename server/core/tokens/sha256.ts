/*
 * Hashes text or bytes with SHA-256 into 64 hex digits.
 */
import { createHash } from 'node:crypto'

export const sha256 = (text: string | Buffer) => createHash('sha256').update(text).digest('hex')

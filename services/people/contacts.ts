import { sha256 } from '@/device/security/sha256'
import { readContacts } from '@/device/sharing/contacts'
import { phoneDigits } from '@/domain/people/contacts'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const MEMBERS_TIMEOUT_MS = 30_000
const SHORTEST_NUMBER = 8
/** The phone hashes only so many at once, or a long address book would hold up the screen. */
const HASHES_AT_ONCE = 100

/** The server learns hashes of numbers, never the numbers. */
async function hashesOf(numbers: readonly string[]): Promise<string[]> {
  const hashes: string[] = []
  while (hashes.length < numbers.length) {
    const next = numbers.slice(hashes.length, hashes.length + HASHES_AT_ONCE)
    hashes.push(...(await Promise.all(next.map(number => sha256(phoneDigits(number))))))
  }
  return hashes
}

/** Hashes of all numbers in the phone's address book. Fails when it can't be read. */
export async function collectContactPhoneHashes(): Promise<string[]> {
  const contacts = await readContacts()
  const numbers = contacts.flatMap(({ phoneNumbers }) => phoneNumbers.map(({ number }) => phoneDigits(number)))
  return hashesOf([...new Set(numbers)].filter(number => number.length >= SHORTEST_NUMBER))
}

/** Those of the given mobile numbers whose owners use the service and let themselves be found. */
export async function findMembers(numbers: readonly string[]): Promise<Set<string>> {
  const hashes = await hashesOf(numbers)
  const { data } = await api.post<{ members: string[] }>(
    ENDPOINTS.contacts.members,
    { hashes },
    { timeout: MEMBERS_TIMEOUT_MS },
  )
  const members = new Set(data.members)
  return new Set(numbers.filter((_, index) => members.has(hashes[index] ?? '')))
}

/** How far the upload of the address book has come. */
export type SyncProgress = { step: 'permission' | 'collect' | 'upload'; contactCount: number }

export function reportFailedSync(progress: SyncProgress, error: unknown, elapsedMs: number) {
  const { name = null, message } = error instanceof Error ? error : {}
  const errorMessage = (message || String(error)).slice(0, 200)
  api.post(ENDPOINTS.contactsSyncDiag, { ...progress, errorName: name, errorMessage, elapsedMs }).catch(() => {})
}

/*
 * Checks how phone numbers are normalised, hashed and matched with the server's answer, with the
 * address book and the hash function replaced.
 */
import { sha256 } from '@/device/security/sha256'
import { readContacts } from '@/device/sharing/contacts'
import { answerRequests } from '@/services/testing'
import { collectContactPhoneHashes, findMembers } from './contacts'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/sharing/contacts', () => ({ readContacts: jest.fn() }))
jest.mock('@/device/security/sha256', () => ({ sha256: jest.fn(async (text: string) => `#${text}`) }))

test('every number of the address book is hashed once, however it is written', async () => {
  // '119' is dropped for having fewer than 8 digits, and the +82 form becomes 01012345678, a
  // duplicate of the first.
  const numbers = [['010-1234-5678', '119'], ['+82 10-1234-5678'], ['02-555-0102']]
  jest
    .mocked(readContacts)
    .mockResolvedValue(
      numbers.map((of, id) => ({ id: String(id), name: '', phoneNumbers: of.map(number => ({ number })) })),
    )
  expect(await collectContactPhoneHashes()).toEqual(['#01012345678', '#025550102'])
})

test('members are given by the numbers that were asked about, of which the server sees hashes alone', async () => {
  // 250 numbers take batches of 100, 100 and 50; matching the first and last shows that hashes
  // stay aligned with their numbers.
  const numbers = Array.from({ length: 250 }, (_, index) => `010-1234-${1000 + index}`)
  const requests = answerRequests({ 'POST /contacts/members': { members: ['#01012341000', '#01012341249'] } })
  jest.mocked(sha256).mockClear()
  expect([...(await findMembers(numbers))]).toEqual(['010-1234-1000', '010-1234-1249'])
  expect(sha256).toHaveBeenCalledTimes(250)
  expect(JSON.stringify(requests)).not.toContain('010-')
})

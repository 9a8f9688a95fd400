/*
 * Checks how the invitation calls turn answers and failures into results: some resolve to a
 * fallback value, others let the error through.
 */
import { answerRequests, refusal } from '@/services/testing'
import { recipientInviteService as invites } from './recipientInvite'

jest.mock('@/device/storage/tokenStore')

// 'cooldown' is one of SEND_ERRORS and is passed on; 'broken' is not, so it becomes 'unknown'.
test.each([
  ['sent', {}, { ok: true }],
  ['refused for a known reason', refusal(429, 'cooldown'), { ok: false, error: 'cooldown' }],
  ['refused for another reason', refusal(500, 'broken'), { ok: false, error: 'unknown' }],
])('an invitation that is %s', async (_, answer, result) => {
  answerRequests({ 'POST /recipients/1/invite': answer })
  expect(await invites.send('1', 'email')).toEqual(result)
})

test('a failure is an answer where the caller goes on either way, and an error where it cannot', async () => {
  // No answer is prepared, so each request fails. `record` swallows that, the next three map it to
  // null or false, and the last three reject.
  answerRequests({})
  expect(await invites.record('1', 'share')).toBeUndefined()
  expect(await invites.applyEmailSync('1')).toBeNull()
  expect(await invites.joinDetail('1')).toBeNull()
  expect(await invites.sendWelcome('1')).toBe(false)
  await expect(invites.info('1')).rejects.toThrow()
  await expect(invites.openLink()).rejects.toThrow()
  await expect(invites.joins()).rejects.toThrow()
})

test('answers are read', async () => {
  // The empty object stands for an answer without `joins`, which must read as an empty list.
  answerRequests({
    'POST /recipients/1/avatar-sync/apply': { avatarUrl: '/uploads/a.jpg' },
    'POST /me/invite-welcome': { already: true },
    'GET /me/invite-joins': {},
  })
  expect(await invites.applyAvatarSync('1')).toBe('/uploads/a.jpg')
  expect(await invites.sendWelcome('1')).toBe('already')
  expect(await invites.joins()).toEqual([])
})

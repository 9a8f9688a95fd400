/*
 * Follows letters that were thrown away after they may already have reached the server. A new one
 * is deleted there and an edit is overwritten with the letter as it was before. Each test first
 * lets an attempt fail or be refused, then counts the calls made later, to see whether anything is
 * still waiting to be taken back.
 */
import { QueryClient } from '@tanstack/react-query'
import type { User } from '@/domain/records/account/user'
import type { Message } from '@/domain/records/letters/message'
import { answerRequests, noAnswer, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { dismissToast, getToast } from '@/stores/notices/toast'
import { endTakingBack, finishTakingBack, throwAway } from './takeBack'

jest.mock('@/device/storage/tokenStore')
jest.useFakeTimers()

/**
 * A new letter has no id yet, so its deletion goes by the save key, as `DELETE /messages/k`.
 */
const NEW = { draft: { body: '글' }, draftSaveKey: 'k' }
const before = { id: 'a', body: '처음', scheduledAt: '2030-01-01T00:00:00Z' } as Message
/**
 * The draft has an id and the earlier letter is at hand, so this one is taken back with `PATCH
 * /messages/a`.
 */
const EDIT = { draft: { id: 'a', body: '고친 글' }, draftSaveKey: 'k', draftBefore: before }
const cache = new QueryClient()
const signIn = (id: string) => useAuthStore.setState({ token: 'token', user: { id } as User })
const wait = () => jest.advanceTimersByTimeAsync(2000)

beforeEach(() => {
  signIn('me')
  dismissToast()
})

test.each([
  ['a new letter', NEW, 'DELETE /messages/k'],
  ['an edit', EDIT, 'PATCH /messages/a'],
])('%s that is thrown away without a network is taken back later, by its own user', async (_, letter, call) => {
  answerRequests({ [call]: noAnswer })
  throwAway(cache, letter)
  await wait()
  expect(getToast()?.message).toContain('편지함에 남아 있을 수 있어요')

  // A fresh list of calls, so the failed attempt above isn't counted.
  const sent = answerRequests({ [call]: { message: { id: 'a' } } })
  // For the new letter, finishing is also tried under another user. The single call expected below
  // shows that this sent nothing.
  if (!('draftBefore' in letter)) {
    signIn('you')
    await finishTakingBack(cache)
    signIn('me')
  }
  await finishTakingBack(cache)
  // The second call must find nothing left to do, since the first one succeeded.
  await finishTakingBack(cache)
  expect(sent.map(request => request.call)).toEqual([call])
})

test.each([
  ['is taken back before its user signs out', { message: { id: 'a' } }, undefined],
  ['can stay after a sign-out without a network, as its user hears', noAnswer, '되돌리지 못했어요'],
])('an edit that was thrown away %s', async (_, answer, told) => {
  answerRequests({ 'PATCH /messages/a': noAnswer })
  throwAway(cache, EDIT)
  await wait()
  // Clears the toast of the first failure, so that the next check sees just what came of the
  // sign-out.
  dismissToast()
  const sent = answerRequests({ 'PATCH /messages/a': answer })
  endTakingBack(cache)
  await wait()
  expect(getToast()?.message).toEqual(told && expect.stringContaining(told))
  const tries = sent.length
  await finishTakingBack(cache)
  // At least one try was made at the sign-out, and none after it, even when that try got no
  // answer.
  expect([tries > 0, sent.length]).toEqual([true, tries])
})

// A 409 is final, whatever its code: one call and no later retry. Where the last column is
// undefined, no toast may be shown, because the letter is already as the user wanted it.
test.each([
  ['a letter that was finished elsewhere', NEW, 'changed_since', '그사이 고친 편지'],
  ['an edit that never arrived', EDIT, 'changed_since', undefined],
  ['an edit that has been delivered', EDIT, 'already_sent', '고친 내용으로 이미 전달'],
])('%s stays as it is', async (_, letter, code, told) => {
  const sent = answerRequests({ 'DELETE /messages/k': refusal(409, code), 'PATCH /messages/a': refusal(409, code) })
  throwAway(cache, letter)
  await wait()
  await finishTakingBack(cache)
  expect([sent.length, getToast()?.message]).toEqual([1, told && expect.stringContaining(told)])
})

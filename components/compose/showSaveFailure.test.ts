/*
 * Checks what showSaveFailure tells the user and what it does to the draft for each kind of failed
 * save. Most tests send a request through messageService against prepared answers and pass the
 * rejection on, so the parsing of a refusal is covered as well. The outcome is then read from the
 * alert, toast and message stores. Those stores are shared by the tests, which is why they are set
 * up again before each one.
 */
import type { Message } from '@/domain/records/letters/message'
import { draftToEdit } from '@/domain/writing/savedLetterDrafts'
import { AttachmentUploadError, messageService } from '@/services/letters/message'
import { dropTokens, storeTokens } from '@/services/session'
import { answerRequests, refusal } from '@/services/testing'
import { usePhoneRequiredStore } from '@/stores/account/phoneRequired'
import { usePrivateViewStore } from '@/stores/account/privateView'
import { useMessageStore } from '@/stores/letters/message'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'
import { showSaveFailure } from './showSaveFailure'

jest.mock('@/device/storage/tokenStore')
// Time moves only when a test advances it, so a test that waits for a request or an alert has to
// advance the clock itself.
jest.useFakeTimers()

const EDITED = {
  id: 'a',
  body: '잘 지내?',
  deliveryMode: 'scheduled_share',
  scheduledAt: '2030-01-01T00:00:00Z',
} as const

/**
 * Saves letter "a" and has the server answer with the given refusal. The clock must be advanced
 * before the promise is awaited, or a save that waits on a timer would never settle. Gives the
 * requests that were sent, for tests that look at the report.
 */
async function refuse(answer: unknown) {
  const sent = answerRequests({ 'PATCH /messages/a': answer })
  const told = messageService.update('a', {}).catch(showSaveFailure)
  await jest.advanceTimersByTimeAsync(400) // until a number is asked for
  await told
  return sent
}
const alert = () => useSheetAlertStore.getState().current

// Clearing comes before setting the draft, so companions such as a seal or a save key from an
// earlier test don't reach the next one. The phone number question is answered with false, which
// lets the phone_required refusal come through to the alert.
beforeEach(() => {
  useSheetAlertStore.setState({ current: null, queue: [] })
  usePrivateViewStore.setState({ enabled: false })
  usePhoneRequiredStore.setState({ ask: async () => false })
  useMessageStore.getState().clearDraft()
  useMessageStore.getState().setDraft(EDITED)
})

// The third column is a part of the message. The arrears row spans the end of the fallback
// sentence and the start of the fixed one, so it proves that both are joined by a line break. In
// the last row a code of 50 characters must be shown cut to 40.
test.each([
  [refusal(429, 'daily_limit'), '오늘은 여기까지예요', '내일 다시 보내 주세요.'],
  [refusal(400, 'age_passed', { message: '지난 날이에요' }), '날짜를 다시 정해 주세요', '지난 날이에요'],
  [refusal(400, 'storage_arrears'), '밀린 보관료가 있어요', '없어요.\n이미 예약한 편지는 그대로 전달돼요.'],
  [refusal(404, 'recipient_not_found'), '보낼 수 없어요', '받는 분을 찾을 수 없어요'],
  [refusal(409, 'phone_required', { message: '이메일을 적어 두시면' }), '보낼 수 없어요', '이메일을 적어 두시면'],
  [refusal(401, 'unauthorized'), '로그인이 끝났어요', '쓰던 편지는 남아 있어요'],
  [refusal(500, 'x'.repeat(50)), '저장 실패', `(${'x'.repeat(40)})`],
])('a refusal is explained and leaves the draft as it is: %#', async (answer, title, message) => {
  await refuse(answer)
  expect(alert()).toMatchObject({ title, message: expect.stringContaining(message) })
  expect(useMessageStore.getState().draft).toEqual(EDITED)
})

// The alert must offer a single button: the way to sign in again may not be there while a seal is
// set.
test('whoever is sealing a letter isn’t sent to sign in again, which would lose it', async () => {
  useMessageStore.getState().setDraftSeal({ code: '1234', hint: '' })
  await refuse(refusal(401, 'unauthorized'))
  expect(alert()).toMatchObject({ message: expect.stringContaining('봉인을 끈 뒤'), buttons: [{ text: '확인' }] })
})

test('nobody is told that their sign-in has ended when only its renewal was lost', async () => {
  await storeTokens('a.b.c', 'r')
  await refuse(refusal(401, 'unauthorized'))
  expect([alert(), getToast()?.message]).toEqual([null, expect.stringContaining('저장하지 못했어요')])
})

// The reason is missing from this error, so the stored token decides between the alert and the
// toast. Advancing by 0 ms lets the token lookup settle.
test('photos that couldn’t be uploaded are blamed on the network only while the user is signed in', async () => {
  const failToUpload = () => {
    showSaveFailure(new AttachmentUploadError())
    return jest.advanceTimersByTimeAsync(0)
  }
  await dropTokens()
  await failToUpload()
  expect(alert()?.title).toBe('로그인이 끝났어요')
  await storeTokens('a.b.c', 'r')
  await failToUpload()
  expect(getToast()?.message).toContain('네트워크가 안정적인 곳에서')
})

// An error with a reason is told at once, without a token lookup, so the toast can be read right
// after the call. The report is expected as the last request sent.
test('what went wrong with media is a toast, and a postcard that was refused is reported', async () => {
  showSaveFailure(new AttachmentUploadError('too_large'))
  expect(getToast()?.message).toContain('영상 용량이 너무 커요')
  const sent = await refuse(refusal(400, 'postcard_one_photo'))
  expect(getToast()?.message).toContain('엽서에는 사진 한 장')
  expect(sent.at(-1)?.body).toMatchObject({ kind: 'message_save_failed', detail: { code: 'postcard_one_photo' } })
})

// The id must go, since the old letter can no longer be written to, while the mode and time move
// into the plan.
test.each([
  ['has gone out', refusal(409, 'already_sent')],
  ['was deleted', refusal(404, 'not_found')],
])('the text of a letter that %s meanwhile stays as a new letter for the same day', async (_, answer) => {
  await refuse(answer)
  expect(alert()?.message).toContain('새 편지로 남겨 두었어요')
  const { deliveryMode, scheduledAt } = EDITED
  expect(useMessageStore.getState().draft).toEqual({ body: '잘 지내?', plan: { deliveryMode, scheduledAt } })
})

// The draft has no id here, as the answer to its creation never came. With equal words it takes
// over id "b"; with others it stays without one. The save key is dropped either way.
test.each([
  ['the same words there is shown as it is there', '잘 지내?', 'b'],
  ['other words there becomes a new letter', '잘 있어', undefined],
])('a letter whose answer was lost and that has %s', async (_, body, id) => {
  useMessageStore.setState({ draft: { body: '잘 지내?' }, draftSaveKey: 'k' })
  const present = { id: 'b', title: '제목 없음', body, status: 'scheduled' }
  answerRequests({
    'POST /messages': refusal(409, 'changed_since', { present }),
    'GET /messages/b': { message: present },
  })
  await messageService.create({}).catch(showSaveFailure)
  await jest.advanceTimersByTimeAsync(0)
  const { draft, draftSaveKey } = useMessageStore.getState()
  expect([draft.id, draft.body, draftSaveKey]).toEqual([id, '잘 지내?', null])
})

// The draft is untouched, which alone would let the server's letter replace it. The sealed body
// must outweigh that, so the written words stay.
test('a letter that another device has sealed is never shown as its envelope', async () => {
  const before = { id: 'a', title: '안녕', body: '잘 지내?', recipients: [], attachments: [] } as unknown as Message
  useMessageStore.setState({ draft: draftToEdit(before), draftBefore: before })
  const present = { id: 'a', body: 'seal1:abc', status: 'scheduled' }
  answerRequests({
    'PATCH /messages/a': refusal(409, 'changed_since', { present }),
    'GET /messages/a': { message: present },
  })
  const told = messageService.update('a', {}).catch(showSaveFailure)
  await jest.advanceTimersByTimeAsync(400) // until a number is asked for
  await told
  expect(useMessageStore.getState().draft).toMatchObject({ body: '잘 지내?' })
})

// The draft must stay whole until the second button, the one that keeps it as a new letter, is
// pressed.
test('a letter that may only be hidden is not written anew unasked', async () => {
  usePrivateViewStore.setState({ enabled: true })
  await refuse(refusal(404, 'not_found'))
  expect(useMessageStore.getState().draft).toEqual(EDITED)
  alert()?.buttons[1]?.onPress?.()
  expect(useMessageStore.getState().draft.id).toBeUndefined()
})

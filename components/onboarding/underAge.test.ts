/*
 * Runs `blockUnderAge` against prepared answers and looks at what it leaves behind: the report
 * sent, the session and the notice. The account may go only when the report succeeds; a refusal, a
 * rehearsal or a birthdate less than a year ago must keep the user signed in.
 */
import { startAt } from '@/components/kit/screens/startAt'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { blockUnderAge } from './underAge'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/components/kit/screens/startAt', () => ({ startAt: jest.fn() }))
// Ages are counted from this moment, so the birthdate below stays ten years old whenever the tests
// run.
jest.useFakeTimers({ now: new Date('2026-12-01T12:00') })

const REPORT = 'POST /me/underage'
const TEN_YEARS_AGO = new Date(2016, 5, 15)

async function block(birthdate: Date, answers: Record<string, unknown>) {
  useAuthStore.setState({ token: 'token' })
  // The alert store outlives a test, and a notice left in it could be taken for the new one.
  useSheetAlertStore.setState({ current: null, queue: [] })
  const requests = answerRequests(answers)
  await blockUnderAge(birthdate)
  // After a deletion the notice waits for a timer of 400 ms; in the other cases it is already
  // there.
  jest.advanceTimersByTime(400)
  return {
    report: requests.find(({ call }) => call === REPORT)?.body,
    isSignedIn: useAuthStore.getState().token !== null,
    notice: useSheetAlertStore.getState().current?.message,
  }
}

test('the account goes, and the user finds out at the sign-in screen', async () => {
  const { report, isSignedIn, notice } = await block(TEN_YEARS_AGO, { [REPORT]: {} })
  expect(report).toEqual({ birthdate: '2016-06-15' })
  expect(isSignedIn).toBe(false)
  expect(startAt).toHaveBeenCalledWith('/(auth)/login')
  expect(notice).toContain('모두 삭제했어요')
})

test('the service refuses: the notice claims no deletion, and the user stays', async () => {
  const { isSignedIn, notice } = await block(TEN_YEARS_AGO, { [REPORT]: refusal(500, 'broken') })
  expect(isSignedIn).toBe(true)
  // The text has to end with the plain notice, since the sentence about the deletion would be
  // appended after it.
  expect(notice).toMatch(/이용해 주세요\.$/)
})

test.each([
  ['a rehearsal', true, TEN_YEARS_AGO],
  ['the date on which the wheels start', false, new Date(2026, 11, 1)],
])('%s deletes nothing', async (_, active, birthdate) => {
  // Set in both rows: with `active` false in the second, only the age check can hold the report
  // back.
  useSignupTestStore.setState({ active })
  const { report, isSignedIn, notice } = await block(birthdate, { [REPORT]: {} })
  expect(report).toBeUndefined()
  expect(isSignedIn).toBe(true)
  expect(notice).toBeDefined()
})

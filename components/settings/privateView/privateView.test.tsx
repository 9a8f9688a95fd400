/*
 * Opens the private-view page, unlocks it and checks how items hidden a moment ago are merged with
 * the lists from the server. One test holds the people list back, the other lets it fail and then
 * retries.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { lateAnswer, openPage, person, press, settle } from '@/components/legacy/room/testing'
import PrivateViewScreen from '@/routes/settings/private-view'
import { usePrivateViewStore } from '@/stores/account/privateView'
import { getToast } from '@/stores/notices/toast'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/security/authentication', () => ({ authenticateDevice: async () => 'ok' }))

/**
 * The key joins kind and id. No list below contains '민수', so he is known only from this store.
 */
const JUST_HIDDEN = { 'recipient:민수': { kind: 'recipient', id: '민수', title: '민수', sub: '동료' } } as const
const LISTS = {
  'POST /me/private-view/unlock': { token: 'key' },
  'GET /recipients': { recipients: [person('지수'), person('서연', { isPrivate: true })] },
  'GET /messages': { messages: [] },
  'GET /memorials': { memorials: [] },
}

async function unlock(answers: Record<string, unknown>) {
  // Without a token the page starts locked, so flipping the switch has to go through the unlock
  // request.
  usePrivateViewStore.setState({ enabled: true, token: null, expiresAt: 0, justHidden: JUST_HIDDEN })
  await openPage(<PrivateViewScreen />, answers)
  fireEvent(screen.getByLabelText('가려 둔 사람이나 편지보기'), 'valueChange', true)
  await settle()
}

test('what was just hidden waits in the list until the server has told what is hidden', async () => {
  const people = lateAnswer()
  await unlock({ ...LISTS, 'GET /recipients': people.wait })
  // Shown but not yet releasable, because the server hasn't confirmed him.
  expect(screen.getByRole('button', { name: '민수 풀기' })).toBeDisabled()
  people.give(LISTS['GET /recipients'])
  await settle()
  expect(screen.getAllByRole('button', { name: /풀기$/ })).toHaveLength(1)
  expect(screen.getByText('가려 둔 편지 0통')).toBeOnTheScreen()
  // The complete answer replaces what was remembered: '민수' is gone and '서연' is in.
  expect(Object.keys(usePrivateViewStore.getState().justHidden)).toEqual(['recipient:서연'])

  // No answer is prepared for the release, so it fails and the count must stay at one.
  await press('서연 풀기')
  expect(getToast()?.variant).toBe('error')
  expect(screen.getByText('가려 둔 사람 1명')).toBeOnTheScreen()
})

test('a list that failed to load is not counted as empty, and what was just hidden is remembered', async () => {
  // Leaves out the people list, so that this request alone fails.
  const { 'GET /recipients': _, ...answers } = LISTS
  await unlock(answers)
  expect(screen.getByText('가려 둔 사람')).toBeOnTheScreen()
  expect(usePrivateViewStore.getState().justHidden).toEqual(JUST_HIDDEN)
  // Changes the same object the page was opened with, so the retry finds an answer.
  Object.assign(answers, LISTS)
  await press('불러오지 못했어요 · 다시 시도')
  expect(screen.getByText('가려 둔 사람 1명')).toBeOnTheScreen()
})

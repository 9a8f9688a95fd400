/*
 * Tests the profile page as a whole: which tab opens, how edits are held, saved and dropped, and
 * how the counted pages load, retry and lead on to writing. The tests drive it through the helpers
 * in testing.tsx, where a table of answers plays the server. Changing that table or the auth store
 * in the middle of a test stands for a server that recovers or an account that changes elsewhere.
 */
import { act, screen } from 'expo-router/testing-library'
import { refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { getToast } from '@/stores/notices/toast'
import { HANEUL, openProfile, press, type, wait } from './testing'

jest.mock('@/device/storage/tokenStore')

const RETRY = '불러오지 못했어요 · 다시 시도'
const saveButton = () => screen.getByRole('button', { name: '저장하기' })

/**
 * Goes through the sheet and leaves the edit unsaved; a test has to press the save button itself.
 */
async function rename(name: string) {
  await press(/^이름 /)
  type('이름', name)
  await press('확인')
}

// An unknown tab counts as none, so go=gender leads to the info tab. A known tab wins over go:
// tab=words stays on the words although go names an e-mail entry. With neither, the habits open.
test.each([
  ['', '습관'],
  ['tab=nothing&go=gender', '소개'],
  ['tab=words&go=email', '단어'],
])('opened with "%s" it begins with %s', async (query, tab) => {
  await openProfile(query)
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent(tab)
})

test('a request to write opens the sheet once, and not again on a return to the tab', async () => {
  await openProfile('tab=me&go=write')
  await wait()
  type('메모', '아침형')
  await press('추가하기')
  await press('단어', 'tab')
  await press('메모', 'tab')
  // Leaving the tab dropped the request, so coming back finds nothing to do and the sheet stays
  // shut.
  expect(screen.queryByLabelText('메모')).toBeNull()
})

describe('the form', () => {
  test('only what was changed is sent, a refusal keeps it, and a save leaves', async () => {
    const refused = refusal(400, 'reserved_name', { message: '이 이름은 쓸 수 없어요' })
    const { app, answers, patches, store } = await openProfile('tab=info', { answers: { 'PATCH /me': refused } })
    await rename(' 벨루 ')
    await press('남자', 'radio')
    // The stored gender is already female, so going to 남자 and back leaves no change, and gender is
    // missing from what is sent.
    await press('여자', 'radio')
    await press('저장하기')
    expect(getToast()).toEqual({ message: '이 이름은 쓸 수 없어요', variant: 'error' })

    // From here on the server accepts: store replies with the user merged with the last patch.
    answers['PATCH /me'] = store
    // With changes held, going back asks first. Saving from that question sends them and then
    // leaves.
    await press('나로 뒤로가기')
    expect(screen.getByText('수정한 내용을 저장할까요?')).toBeTruthy()
    await press('저장하기')
    // Two equal patches: the refused one and its repeat, which shows that the refusal didn't lose
    // the edit.
    expect(patches()).toEqual([{ name: '벨루' }, { name: '벨루' }])
    expect(app.getPathname()).toBe('/')
  })

  test('what changes elsewhere is no edit, and edits never reach another account', async () => {
    await openProfile('tab=info')
    // Neither field is one that the form edits, and no edit is held, so there is nothing to save.
    act(() => useAuthStore.setState({ user: { ...HANEUL, phone: '01099998888', frequentWords: ['대박'] } }))
    expect(saveButton()).toBeDisabled()
    await rename('하늘이')
    expect(saveButton()).toBeEnabled()
    // The new id makes the form drop the edits held for the old one, so the name typed before
    // can't cover 박지수.
    act(() => useAuthStore.setState({ user: { ...HANEUL, id: 'other', name: '박지수' } }))
    expect(screen.getByText('박지수')).toBeTruthy()
    expect(saveButton()).toBeDisabled()
  })

  test('nothing can be edited until the user is known', async () => {
    // The user has to be missing in the store as well as in the reply, or the page would have
    // values to show.
    const { answers } = await openProfile('tab=info', { user: null, answers: { 'GET /me': refusal(503, 'down') } })
    expect(screen.queryByRole('button', { name: /^이름 / })).toBeNull()
    answers['GET /me'] = { user: HANEUL }
    await press(RETRY)
    expect(screen.getByRole('button', { name: '이름 김하늘' })).toBeTruthy()
  })
})

describe('what was counted', () => {
  test.each([
    ['habits', 'GET /me/letter-habits', {}, '편지를 쓰면...'],
    ['style', 'GET /me/style-profile', { enabled: true, sections: [], eligible: 1 }, /한 통이 더 필요해요/],
  ])('%s that failed to load can be fetched again', async (tab, call, answer, shown) => {
    // The call has no answer yet, so the page opens on its retry button; the answer is added
    // before that is pressed.
    const { answers } = await openProfile(`tab=${tab}`)
    answers[call] = answer
    await press(RETRY)
    expect(screen.getByText(shown)).toBeTruthy()
  })

  test('above an unsent letter, writing returns to it', async () => {
    // The compose page lies under the profile, so writing has a page to return to, and the draft
    // must survive the way back.
    const { app } = await openProfile('', { above: '/message/compose', answers: { 'GET /me/letter-habits': {} } })
    act(() => useMessageStore.setState({ draft: { body: '쓰던 글' } }))
    await press('첫 편지 쓰기')
    expect(app.getPathname()).toBe('/message/compose')
    expect(useMessageStore.getState().draft).toEqual({ body: '쓰던 글' })
  })

  test('people without a letter come three at a time, and those beyond the list stay counted', async () => {
    // Spreading the string gives four people, while count says nine: the list is shorter than what
    // was counted.
    const items = [...'가나다라'].map(name => ({ recipientId: name, name }))
    await openProfile('', { answers: { 'GET /me/letter-habits': { total: 1, unwritten: { count: 9, items } } } })
    // Three of nine are shown, so six remain. Pressing shows the fourth and last listed person,
    // which leaves 9 - 4 = 5 that can only be counted.
    await press('외 6명')
    expect(screen.getAllByRole('button', { name: /편지 쓰기$/ })).toHaveLength(4)
    expect(screen.getByText('외 5명')).toBeTruthy()
  })

  test('a style names its writer, and a fresh type is reported as seen after a while', async () => {
    const profile = { enabled: true, eligible: 5, sections: [{ title: '말끝', body: '반말' }] }
    const answers = { 'GET /me/style-profile': profile, 'GET /me/style-type': { fresh: { kind: 'first' } } }
    const { requests } = await openProfile('tab=style', { user: { ...HANEUL, name: '엄마' }, answers })
    const reports = () => requests.filter(({ call }) => call === 'POST /me/style-type/seen').length
    // Opening took 100 ms and this adds 1000, which is too soon for a report. The 3000 ms further
    // down bring it to 4100, and exactly one has gone out.
    await wait()
    expect(screen.getByText(/^엄마가 직접 쓴/)).toBeTruthy()
    expect(reports()).toBe(0)
    await wait(3000)
    expect(reports()).toBe(1)
  })
})

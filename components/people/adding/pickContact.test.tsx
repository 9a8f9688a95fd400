/*
 * Runs the contact picking route against a mocked address book and answered requests, and checks
 * who is listed and where a press leads. Each test sets what the phone and the server give, opens
 * the screen, presses rows or buttons, and then looks at the rows, the router's calls, the message
 * draft or the current alert. The alert and draft stores and the query cache outlive a render, so
 * they are reset around each test. Alerts are read from their store, and their buttons are called
 * there directly.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router, useLocalSearchParams } from 'expo-router'
import { askForContacts, chooseMoreContacts, readContacts } from '@/device/sharing/contacts'
import { openAppSettings } from '@/device/system/appSettings'
import PickContactScreen from '@/routes/people/pick-contact'
import { answerRequests } from '@/services/testing'
import { useMessageStore } from '@/stores/letters/message'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'

// Time stands still unless a test moves it, so open and press both end with settle.
jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
// Hands the text back unchanged, so whatever is hashed through this module stays readable in a
// test.
jest.mock('@/device/security/sha256', () => ({ sha256: async (text: string) => text }))
jest.mock('@/device/system/appSettings', () => ({ openAppSettings: jest.fn() }))
jest.mock('@/device/sharing/contacts', () => ({
  askForContacts: jest.fn(),
  chooseMoreContacts: jest.fn(),
  readContacts: jest.fn(),
}))
jest.mock('expo-router', () => ({
  router: { push: jest.fn(), back: jest.fn(), canGoBack: () => true },
  useLocalSearchParams: jest.fn(),
}))

const MEMBERS = 'POST /contacts/members'
const person = (id: string, name: string, phone: string) => ({ id, name, phone, relation: '친구', gallery: [] })
/**
 * Has the same number as the contact “엄마” under a longer name, which is why that row is expected
 * with the “인연” tag.
 */
const MOTHER = person('m', '우리 엄마', '01011112222')

/**
 * The first has a landline before a mobile number in international form, and the second shares its
 * number with MOTHER. The fourth has no mobile number and the fifth no name, so neither can become
 * a row: three of the five are left.
 */
const CONTACTS = [
  { id: '1', name: '민수', phoneNumbers: [{ number: '02-123-4567' }, { number: '+82 10-3333-4444' }] },
  { id: '2', name: '엄마', phoneNumbers: [{ number: '010-1111-2222' }], email: 'mom@example.com' },
  { id: '3', name: 'Emma', phoneNumbers: [{ number: '010-5555-6666' }] },
  { id: '4', name: '치과', phoneNumbers: [{ number: '02-555-0110' }] },
  { id: '5', name: '', phoneNumbers: [{ number: '010-7777-8888' }] },
]

let cache: QueryClient
/**
 * Moves the clock by nothing but lets waiting promises run inside act, so the chain of permission,
 * contacts and lookup can finish and render.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(0))
const press = async (name: string | RegExp, role: 'button' | 'radio' = 'button') => {
  fireEvent.press(screen.getByRole(role, { name }))
  await settle()
}
/**
 * Gives the names in the order written here, not in that of the screen, so it tells who is listed
 * and says nothing about sorting. “치과” is asked for so that it would show up if landlines slipped
 * through.
 */
const listed = () => ['민수', '엄마, 인연', 'Emma', '치과'].filter(name => screen.queryByRole('button', { name }))
const alertTitle = () => useSheetAlertStore.getState().current?.title

/**
 * Given answers are spread last, so a test can replace the recipients too. Passing undefined keeps
 * the default in which the mother's number is a member; an empty object leaves the lookup without
 * an answer.
 */
async function open(answers: Record<string, unknown> = { [MEMBERS]: { members: ['01011112222'] } }, from?: string) {
  jest.mocked(useLocalSearchParams).mockReturnValue(from ? { from } : {})
  answerRequests({ 'GET /recipients': { recipients: [MOTHER] }, ...answers })
  render(
    <QueryClientProvider client={cache}>
      <PickContactScreen />
    </QueryClientProvider>,
  )
  await settle()
}

beforeEach(() => {
  jest.clearAllMocks()
  // An infinite gcTime starts no timer for unused queries, and without retries a failed request
  // shows its result at once.
  cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false } } })
  jest.mocked(askForContacts).mockResolvedValue('all')
  jest.mocked(readContacts).mockResolvedValue(CONTACTS)
  useSheetAlertStore.setState({ current: null, queue: [] })
  useMessageStore.getState().clearDraft()
})
afterEach(() => cache.clear())

test('those whom a letter can reach are listed, by who uses the service and by what is searched', async () => {
  await open()
  expect(listed()).toEqual(['민수', '엄마, 인연', 'Emma'])
  await press(/^쓰는 사람/, 'radio')
  expect(listed()).toEqual(['엄마, 인연'])
  await press(/^안 쓰는 사람/, 'radio')
  expect(listed()).toEqual(['민수', 'Emma'])
  const search = screen.getByLabelText('이름 또는 번호 검색')
  fireEvent.changeText(search, 'EMM')
  expect(listed()).toEqual(['Emma'])
  fireEvent.changeText(search, '3333')
  expect(listed()).toEqual(['민수'])
  // The letters turn the number search off. Were the 3 looked for by itself, it would find 민수
  // through 01033334444, but no name contains the whole text.
  fireEvent.changeText(search, '3반 민수')
  expect(listed()).toEqual([])
  fireEvent.changeText(search, '9999')
  screen.getByText('검색 결과가 없어요.')
})

// A stranger is passed on by name and number, with +82 10-3333-4444 turned into 01033334444.
// Someone already known is passed on by id with merge, along with the email the contact adds.
test.each([
  ['민수', undefined, { cName: '민수', cPhone: '01033334444', vp: '1' }],
  ['민수', 'compose', { cName: '민수', cPhone: '01033334444', vp: '1', from: 'compose' }],
  ['엄마, 인연', undefined, { id: 'm', merge: '1', cEmail: 'mom@example.com', vp: '1' }],
])('“%s”, from %s, opens the person page', async (name, from, params) => {
  await open(undefined, from)
  await press(name)
  expect(jest.mocked(router.push).mock.lastCall?.[0]).toEqual({ pathname: '/people/add', params })
})

test('a person whom a letter is to reach as well joins its recipients once', async () => {
  const other = person('o', '지수', '01099998888')
  useMessageStore.getState().setDraft({ recipients: [other, MOTHER] as never })
  await open(undefined, 'compose')
  await press('엄마, 인연')
  // The mother was second in the draft and is now first: she is moved to the front rather than
  // added again, and the other recipient stays.
  expect(useMessageStore.getState().draft.recipients?.map(({ id }) => id)).toEqual(['m', 'o'])
  expect(router.back).toHaveBeenCalled()
  expect(router.push).not.toHaveBeenCalled()
})

// Another person opens the form with the contact's own details and leaves the draft without
// recipients. The same person puts the child, “n”, into the draft and opens no page.
test.each([
  ['다른 분이에요', [], { cName: '엄마', cPhone: '01011112222', cEmail: 'mom@example.com', vp: '1', from: 'compose' }],
  ['같은 분이에요', ['n'], undefined],
])('a mother whose number her child is noted with is not taken for the child: %s', async (answer, ids, params) => {
  const child = { ...MOTHER, id: 'n', name: '막내' }
  await open({ 'GET /recipients': { recipients: [child] } }, 'compose')
  await press('엄마, 인연')
  expect(alertTitle()).toBe('막내와 번호가 같아요')
  const { buttons = [] } = useSheetAlertStore.getState().current ?? {}
  buttons.find(({ text }) => text === answer)?.onPress?.()
  expect(useMessageStore.getState().draft.recipients?.map(({ id }) => id) ?? []).toEqual(ids)
  // With params undefined both sides are undefined, which holds only if push was never called;
  // beforeEach clears the calls of earlier tests.
  expect(jest.mocked(router.push).mock.lastCall?.[0]).toEqual(params && { pathname: '/people/add', params })
})

test('without the lookup everybody is still there', async () => {
  // No request for members is answered, so the lookup fails and the note takes the place of the
  // filter chips.
  await open({})
  screen.getByText(/나눠 볼 수 없어요/)
  expect(listed()).toHaveLength(3)
})

test('without the permission the user is led to the settings, and can try again', async () => {
  jest.mocked(askForContacts).mockResolvedValue('none')
  await open()
  expect(alertTitle()).toBe('권한 필요')
  // The last button of the alert is the one that leads to the settings; the one before it cancels.
  useSheetAlertStore.getState().current?.buttons.at(-1)?.onPress?.()
  expect(openAppSettings).toHaveBeenCalled()
  expect(readContacts).not.toHaveBeenCalled()
  jest.mocked(askForContacts).mockResolvedValue('all')
  await press('다시 시도')
  expect(listed()).toHaveLength(3)
})

test('who shares only some contacts chooses more, or is led to the settings', async () => {
  jest.mocked(askForContacts).mockResolvedValue('limited')
  // The first attempt to choose more fails and the second succeeds, in the order of the two
  // presses below.
  jest.mocked(chooseMoreContacts).mockRejectedValueOnce(new Error()).mockResolvedValueOnce()
  await open()
  await press(/눌러서 더 선택하기/)
  expect(alertTitle()).toBe('연락처 더 선택하기')
  useSheetAlertStore.getState().current?.buttons.at(-1)?.onPress?.()
  expect(openAppSettings).toHaveBeenCalled()
  await press(/눌러서 더 선택하기/)
  // Once on opening and once after the choice that succeeded. The failed one shows the alert and
  // reads nothing.
  expect(readContacts).toHaveBeenCalledTimes(2)
})

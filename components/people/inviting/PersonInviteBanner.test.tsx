/*
 * Renders the banner for one person with faked server answers and checks its cards, the invitation
 * sheet and what is reported to the server. The sharing and text-message functions are mocks, so
 * nothing leaves the test. The helper show sets the answers, renders and returns a function that
 * sends new signal values to the same banner. The requests it collects are read through sent.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { shareText } from '@/device/sharing/shareSheet'
import { writeTextMessage } from '@/device/sharing/textMessage'
import type { RecipientInviteInfo } from '@/domain/records/people/invite'
import type { Recipient } from '@/domain/records/people/recipient'
import { answerRequests, refusal } from '@/services/testing'
import { dismissToast, getToast } from '@/stores/notices/toast'
import { PersonInviteBanner } from './PersonInviteBanner'

// Set for the whole file and never switched back, since both helpers below move the fake clock.
jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/sharing/shareSheet', () => ({ shareText: jest.fn() }))
jest.mock('@/device/sharing/textMessage', () => ({ writeTextMessage: jest.fn() }))

const INVITE = 'POST /recipients/p/invite'
const EVENT = 'POST /recipients/p/next-actions/event'
const person: Recipient = {
  id: 'p',
  name: '민수씨',
  relation: '친구',
  avatarUrl: null,
  gallery: [],
  anniversaries: [],
}
/**
 * Each channel has a text of its own, so an assertion on the text also tells which channel was
 * used.
 */
const info = (status: RecipientInviteInfo['status']) => ({
  status,
  channels: { sms: true, email: true, share: true },
  lastInvite: {},
  preview: { sms: { subject: '', text: '문자' }, email: { subject: '', text: '메일' }, share: { text: '공유' } },
  to: { sms: '01033334444' },
})
const compose = {
  kind: 'birthday',
  title: '곧 생일이에요',
  action: { type: 'compose', label: '축하하기', postcard: true },
}

const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }))
  // Two seconds let the timers started by a press run too, not only the promises.
  await wait(2000)
}

let requests: ReturnType<typeof answerRequests>
/**
 * Gives the bodies sent to one endpoint in the order of the requests, since the last call of show.
 */
const sent = (call: string) => requests.filter(request => request.call === call).map(({ body }) => body)
const onAction = jest.fn()
const onCompose = jest.fn()

/**
 * The entries in answers are spread last and so replace the defaults, as when the invitation is to
 * be refused.
 */
async function show(status: RecipientInviteInfo['status'], actions: unknown[] = [], answers = {}, who = person) {
  requests = answerRequests({
    'GET /recipients/p/invite': info(status),
    'GET /recipients/p/next-actions': { actions },
    [INVITE]: {},
    [EVENT]: {},
    ...answers,
  })
  // A fresh client for each call keeps one render's data from the next. Without retry set to
  // false, a failed query would be tried again after a delay.
  const cache = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  // Both signals start at 0, which opens nothing; a test then raises one of them, for example to
  // 1.
  const banner = (signals = { share: 0, sms: 0 }) => (
    <QueryClientProvider client={cache}>
      <PersonInviteBanner
        recipient={who}
        onHeight={() => {}}
        openShareSignal={signals.share}
        openSmsSignal={signals.sms}
        onCompose={onCompose}
        onAction={onAction}
      />
    </QueryClientProvider>
  )
  const { rerender } = render(banner())
  await wait()
  // Renders within the same tree, so the banner keeps its state and sees the value change instead
  // of being mounted anew.
  return async (signals: { share: number; sms: number }) => {
    rerender(banner(signals))
    await wait(1000)
  }
}

beforeEach(() => {
  // Clears the recorded calls but keeps mock implementations, so a test that depends on a result
  // sets it itself.
  jest.clearAllMocks()
  // A toast left from an earlier test would break the case that expects none.
  act(dismissToast)
})

test.each([
  ['not_installed', '민수씨에게 벨루를 알려 보세요', '초대하기'],
  ['inactive', '민수씨가 벨루를 쉬고 있어요', '다시 초대하기'],
] as const)('someone who is %s is invited by “%s”, “%s”', async (status, title, action) => {
  jest.mocked(shareText).mockResolvedValue(true)
  await show(status)
  expect(screen.getByText(title)).toBeTruthy()
  await press(action)
  await press('공유하기')
  expect(shareText).toHaveBeenCalledWith('공유')
  expect(sent(INVITE)).toEqual([{ channel: 'share' }])
})

// The child is born on the day of the run, so the case doesn't grow out of its age as time passes.
test.each([
  ['who has died', { anniversaries: [{ id: 'a', label: '돌아가신 날', date: '2020-02-05' }] }],
  ['whose name says so', { name: '하늘나라 아빠' }],
  ['who is a child', { birthdate: new Date().toISOString().slice(0, 10) }],
])('nobody is asked to invite somebody %s', async (_, facts) => {
  // Both statuses would otherwise show an invitation card, so the absence of a button proves that
  // the person was ruled out.
  for (const status of ['not_installed', 'inactive'] as const) {
    await show(status, [], {}, { ...person, ...facts })
    expect(screen.queryByRole('button')).toBeNull()
    screen.unmount()
  }
  // Letters need a way to a living child, too.
  await show('no_contact', [], {}, { ...person, ...facts })
  // Only the child's facts have a birthdate: that case expects the card once, the other two not at
  // all.
  expect(screen.queryAllByText('연락처를 등록하면 편지가 전해져요')).toHaveLength('birthdate' in facts ? 1 : 0)
})

test('someone without a contact gets one, and someone who is here a letter', async () => {
  await show('no_contact')
  await press(/등록하기/)
  expect(onAction).toHaveBeenCalledWith(expect.objectContaining({ type: 'field', field: 'phone' }))
  screen.unmount()
  const signal = await show('active')
  await press('민수씨에게 편지 쓰기')
  expect(onCompose).toHaveBeenCalled()
  // The signal arrives, but someone who is already active gets no invitation sheet.
  await signal({ share: 1, sms: 0 })
  expect(screen.queryByText('이렇게 초대할까요?')).toBeNull()
})

// The invitation is recorded only once the writing has succeeded; a rejection leaves the list
// empty and shows a toast.
test.each([
  ['goes out', () => Promise.resolve(true), [{ channel: 'sms_app' }], undefined],
  ['finds no app', () => Promise.reject(new Error()), [], '문자 앱을 열 수 없어요'],
])('a text message that %s', async (_, write, recorded, toast) => {
  jest.mocked(writeTextMessage).mockImplementation(write)
  const signal = await show('not_installed')
  await signal({ share: 0, sms: 1 })
  await press('문자로 보내기')
  expect(writeTextMessage).toHaveBeenCalledWith('01033334444', '문자')
  expect(sent(INVITE)).toEqual(recorded)
  expect(getToast()?.message).toBe(toast)
})

// Two refusals share the status 429, so the message has to follow the code that comes with it.
test.each([
  ['sent', {}, '초대 메일을 보냈어요'],
  ['sent too early', refusal(429, 'cooldown'), /^조금 전에 초대했어요/],
  ['one too many', refusal(429, 'daily_limit'), '오늘은 더 보낼 수 없어요'],
  ['not sent', refusal(500, 'send_failed'), /^초대하지 못했어요/],
])('an e-mail that is %s', async (_, answer, message) => {
  const signal = await show('not_installed', [], { [INVITE]: answer })
  await signal({ share: 1, sms: 0 })
  await press('이메일로 보내기')
  expect(getToast()?.message).toMatch(message)
})

// “Shown” must come once and before “clicked”, although the banner renders several times in
// between.
test('a proposal is reported as shown and as taken up; one to invite stays here', async () => {
  await show('active', [compose])
  await press(/축하하기/)
  expect(onAction).toHaveBeenCalledWith(compose.action)
  expect(sent(EVENT)).toEqual([
    { kind: 'birthday', event: 'shown' },
    { kind: 'birthday', event: 'clicked' },
  ])
  screen.unmount()
  // The first half has already called onAction, so its calls are cleared before checking that the
  // second half makes none.
  onAction.mockClear()
  await show('not_installed', [
    { kind: 'call', title: '아직 여기 없어요', action: { type: 'invite', label: '부르기' } },
  ])
  await press(/부르기/)
  screen.getByText('이렇게 초대할까요?')
  expect(onAction).not.toHaveBeenCalled()
})

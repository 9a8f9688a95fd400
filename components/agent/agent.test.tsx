/*
 * Drives the agent's screen inside a real router with prepared answers, and checks what it shows,
 * what it sends and what it leaves in the stores. A test calls `open` with its own answers laid
 * over the defaults, presses and types as a user would, and then reads the log of requests. `open`
 * fills `answers` and `requests`, which the other helpers and the tests share, so it has to come
 * first. Time passes as the helpers advance it, and what the agent types out needs such a wait
 * before it can be found.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { lateAnswer, person } from '@/components/legacy/room/testing'
import { SheetAlertHost } from '@/components/shell/SheetAlertHost'
import { appBecomes } from '@/device/testing'
import type { User } from '@/domain/records/account/user'
import AgentScreen from '@/routes/agent'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { useVeluColorStore } from '@/stores/look/veluColor'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { dismissToast, getToast } from '@/stores/notices/toast'

jest.mock('@/device/storage/tokenStore')
// One suggestion with a photo and a place. The note in brackets must not travel with the draft:
// the postcard test expects only '바다야' to be sent for rewriting.
jest.mock('@/services/suggestions/suggestionQueries', () => {
  // Made inside the factory, because Jest lifts the mock above the constants of the module.
  const pc = { place: '속초', lat: 38, lng: 128 }
  return {
    useSuggestions: () => ({
      data: [
        {
          id: 's',
          photo: true,
          photos: ['https://velu.test/a.jpg'],
          draft: '바다야 (연습 초안이에요. 편하게 고쳐 주세요.)',
          pc,
        },
      ],
    }),
  }
})

const SAVED = { message: { id: 'a' } }
/**
 * The connection breaks and nobody knows what the server did, whereas a `refusal` is a clear
 * answer with a status.
 */
const CUT_OFF = () => Promise.reject(new Error('cut off'))
/**
 * The outer spaces and the empty line are there on purpose: the tests expect '고마워\n또 보자' to come
 * out.
 */
const draftTo = (recipientId: string) => ({
  kind: 'compose_to',
  label: '편지 쓰기',
  draft: ' 고마워\n\n또 보자\n',
  action: { type: 'composeTo', recipientId },
})
/**
 * What `more` holds lies beside `action`, not within it.
 */
const actCard = (name: string, more = {}) => ({ kind: 'act', act: name, label: '해 줘', action: {}, ...more })

/** Long enough for any answer to be typed out. */
async function wait(ms = 6000) {
  // Each 100 ms has its own act, so that React renders in between and the timers started by one
  // render get their turn in the same wait. The default makes 60 steps, and 0 makes none.
  for (let waited = 0; waited < ms; waited += 100) await act(() => jest.advanceTimersByTimeAsync(100))
}
/**
 * Takes the last match, since an earlier card or a screen beneath can hold a button of the same
 * name. It fails when there is none, so a press also proves that the button is there.
 */
const button = (name: string | RegExp) => screen.getAllByRole('button', { name }).reduce((_, later) => later)
async function press(name: string | RegExp, ms = 1500) {
  fireEvent.press(button(name))
  await wait(ms)
}
async function type(text: string) {
  const field = screen.getByPlaceholderText(/말씀해|한 줄로/)
  fireEvent.changeText(field, text)
  fireEvent(field, 'submitEditing')
  await wait()
}

/**
 * Looked up when a request comes, so a test can replace an entry while the screen is open.
 */
let answers: Record<string, unknown>
let requests: ReturnType<typeof answerRequests>
const bodies = (call: string) => requests.filter(request => request.call === call).map(({ body }) => body)
/**
 * Keeps the order of the calls, and leaves out reading and PATCH, so that the lists in the tests
 * hold just what creates, sends or deletes a letter.
 */
const letterCalls = () => requests.map(({ call }) => call).filter(call => /^(POST|DELETE) .messages/.test(call))

/**
 * The time is worked out when the history is asked for, so the age is exact however long the
 * opening took.
 */
const historyOf = (cards: object[], agoMs = 0) => ({
  'GET /agent/history': () => ({ messages: [{ role: 'assistant', text: '지난 말', cards, at: Date.now() - agoMs }] }),
})

/**
 * 지수 has a phone number and 도윤 has no contact, which decides who can be sent a letter; their names
 * serve as ids. A call without an entry here fails, and some tests rely on that, such as the first
 * try at clearing the talk.
 */
async function open(given: Record<string, unknown>, narrationPoints = 100) {
  const user = { id: 'me', name: '민준', narrationPoints, portraitUrl: '/p.jpg' } as User
  answers = {
    'GET /me': { user },
    'GET /app/features': { musicLetter: true },
    'GET /recipients': { recipients: [person('지수', { phone: '01011112222' }), person('도윤')] },
    'POST /agent/greeting': { greeting: '반가워요.' },
    'POST /agent/briefing': { text: '반가워요.\n\n오늘 소식' },
    'POST /agent/chat': { reply: '네' },
    'GET /messages/a': SAVED,
    'POST /messages': SAVED,
    'PATCH /messages/a': SAVED,
    'POST /messages/a/music': {},
    'POST /messages/a/share-now': SAVED,
    'DELETE /messages/a': {},
    ...given,
  }
  requests = answerRequests(answers)
  // The stores outlive a test, so a draft, a sheet or a toast of the one before has to be cleared
  // by hand.
  useAuthStore.setState({ token: 'token', user })
  useSheetAlertStore.setState({ current: null, queue: [] })
  useMessageStore.getState().clearDraft()
  dismissToast()
  // Without retries a failure shows at once, and an endless `gcTime` leaves no clean-up timers
  // behind.
  const cache = new QueryClient({
    defaultOptions: { queries: { gcTime: Infinity, retry: false }, mutations: { gcTime: Infinity } },
  })
  const app = renderRouter({
    _layout: () => (
      <QueryClientProvider client={cache}>
        <Stack />
        <SheetAlertHost />
      </QueryClientProvider>
    ),
    index: () => null,
    agent: AgentScreen,
    'message/compose': () => null,
    'people/add': () => null,
  })
  // Pushed over the index, so that there is a screen to go back to.
  act(() => router.push('/agent'))
  await wait(500)
  return app
}

describe('the talk', () => {
  test('one of half an hour ago goes on', async () => {
    // Exactly 30 minutes still belongs to the same talk; the next test is one millisecond older.
    await open(historyOf([], 1_800_000))
    expect(screen.getByText('지난 말')).toBeTruthy()
    expect(bodies('POST /agent/greeting')).toEqual([])
  })

  test('an older one waits behind its button, and is then told with its drafts but without the divider', async () => {
    await open(historyOf([draftTo('지수'), actCard('add_memo')], 1_800_001))
    await wait()
    expect(screen.queryByText('지난 말')).toBeNull()
    await press('이전 대화 보기')
    await type(' 안녕 ')
    // The draft is told as text beneath the message, with an empty title and without its blank
    // line. The other card isn't told in the text, and only its label goes along, in `offered`.
    const told = '지난 말\n\n[작성해 둔 초안 — 받는 사람: 지수]\n제목: \n고마워\n또 보자'
    expect(bodies('POST /agent/chat')).toMatchObject([
      {
        messages: [
          { text: told, offered: ['해 줘'] },
          { text: '반가워요.\n\n오늘 소식' },
          { role: 'user', text: '안녕' },
        ],
      },
    ])
  })

  test('a briefing that nobody has answered is a new one for who comes back much later', async () => {
    await open({})
    await wait()
    const comeBackAfter = async (minutes: number, greeting: string) => {
      answers['POST /agent/briefing'] = { text: greeting }
      await appBecomes('background')
      jest.setSystemTime(Date.now() + minutes * 60_000)
      await appBecomes('active')
      await wait()
    }
    await comeBackAfter(20, '이어서')
    expect(screen.queryByText('이어서')).toBeNull()
    // 40 minutes since the briefing by now: the return after 20 left it in place and did not start
    // the count anew.
    await comeBackAfter(20, '다음 날')
    expect(screen.getByText('다음 날')).toBeTruthy()
    await type('안녕')
    // Once somebody has answered, even ten hours don't replace the talk.
    await comeBackAfter(600, '그다음 날')
    expect(screen.getByText('안녕')).toBeTruthy()
  })

  test('without the server it greets by itself, and tells why it can’t answer', async () => {
    await open({
      'POST /agent/greeting': CUT_OFF,
      'POST /agent/briefing': CUT_OFF,
      'POST /agent/chat': refusal(429, 'x'),
    })
    await wait()
    expect(screen.getByText('민준님, 안녕하세요.')).toBeTruthy()
    // The 429 is told as the end of the day's talk, not as a lost connection.
    await press('벨루 얼마 남았어?')
    expect(screen.getByText(/오늘은 여기까지/)).toBeTruthy()
  })

  test('what is typed while it loads stays in the field', async () => {
    const greeting = lateAnswer()
    await open({ 'POST /agent/greeting': greeting.wait })
    // Submitted while the greeting is still awaited: the line must not go out now, nor by itself
    // once the greeting has come.
    await type('안녕')
    greeting.give({})
    await wait()
    expect(bodies('POST /agent/chat')).toEqual([])
    expect(screen.getByDisplayValue('안녕')).toBeTruthy()
  })

  test('it is cleared only once the server has cleared it', async () => {
    await open(historyOf([]))
    // Deleting has no answer yet, so this try fails and the old talk has to stay on the screen.
    await press(/새 대화 시작/)
    await press('새로 시작')
    expect([getToast()?.message, screen.queryByText('지난 말')]).toEqual([
      expect.stringContaining('지우지 못했어요'),
      expect.anything(),
    ])
    answers['DELETE /agent/history'] = {}
    await press(/새 대화 시작/)
    await press('새로 시작')
    expect(screen.queryByText('지난 말')).toBeNull()
  })

  test('an act takes typed lines until one is accepted', async () => {
    await open({
      ...historyOf([actCard('add_anniversary', { recipientId: '지수' })]),
      'POST /agent/act': { retry: true },
    })
    await press('해 줘')
    await type('기념일')
    // After `retry` the act still waits for a line, so the next one goes to it again. After
    // `added` it is over, and the third line is ordinary talk.
    answers['POST /agent/act'] = { added: true }
    await type('기념일 5월 3일')
    await type('고마워')
    expect(bodies('POST /agent/act')).toMatchObject([
      { text: '기념일' },
      { recipientId: '지수', text: '기념일 5월 3일' },
    ])
    expect(bodies('POST /agent/chat')).toHaveLength(1)
  })

  test('an act for somebody who has been deleted takes one line only', async () => {
    await open({
      ...historyOf([actCard('add_memo', { recipientId: '지수' })]),
      'POST /agent/act': refusal(404, 'not_found'),
    })
    await press('해 줘')
    await type('커피를 좋아해')
    // Unlike `retry`, a 404 ends the act, since no other wording would bring the person back; the
    // next line goes to the chat.
    expect(screen.getByText(/목록에 없는 분/)).toBeTruthy()
    await type('고마워')
    expect([bodies('POST /agent/act').length, bodies('POST /agent/chat').length]).toEqual([1, 1])
  })

  test('a colour is named once', async () => {
    await open(historyOf([actCard('velu_color', { color: 'navy' })]))
    await press('해 줘', 6000)
    expect(useVeluColorStore.getState().color).toBe('#1F3A93')
    // `getByText` also fails on two matches, and that is what proves the "once".
    expect(screen.getByText(/벨루 색을 남색으로/)).toBeTruthy()
  })
})

describe('a draft', () => {
  // The first press opens the choice of extras, and the second confirms it and sends.
  const sendWithMusic = async () => {
    await press('음악 편지로 함께 보내기')
    await press('음악 만들어 보내기')
  }

  test('goes out once when the first answer is lost, and compose takes up that same letter', async () => {
    await open({ ...historyOf([draftTo('지수')]), 'POST /messages/a/share-now': CUT_OFF })
    await sendWithMusic()
    await press('작성 화면 열기')
    // The letter and its song exist on the server although the sending failed. Compose gets the id
    // and what was made, so that neither is made twice.
    expect(useMessageStore.getState()).toMatchObject({ draftWritten: { id: 'a', made: ['music'] } })
    act(() => router.back())

    answers['POST /messages/a/share-now'] = SAVED
    // A plain send this time. The song already belongs to the letter, and the closing message
    // still tells of it.
    await press('지금 보내기')
    await press('보내기')
    // Two tries at sending, but one letter and one song.
    expect(letterCalls()).toEqual([
      'POST /messages',
      'POST /messages/a/music',
      ...Array(2).fill('POST /messages/a/share-now'),
    ])
    expect(screen.getByText(/지수에게 보냈어요.* 뒤에서 만들어져요/)).toBeTruthy()
    expect(bodies('POST /agent/draft-sent')).toEqual([{ recipientId: '지수', draft: '고마워\n또 보자' }])
    expect(button('보냈어요')).toBeDisabled()
  })

  test('for a day that lies ahead isn’t sent early without a question, and opens in compose on that day', async () => {
    const preset = { mode: 'scheduled_share', date: '2099-12-04' } as const
    const card = draftTo('지수')
    const app = await open(historyOf([{ ...card, action: { ...card.action, preset } }]))
    await press('지금 보내기')
    // Serves as a check, since `getByText` fails when the question isn't there.
    screen.getByText('12월 4일에 맞춰 전할까요?')
    await press('그날 전하기')
    // Nothing has been written on the server yet; the day travels to compose in `draftPreset`.
    expect([app.getPathname(), letterCalls()]).toEqual(['/message/compose', []])
    expect(useMessageStore.getState().draftPreset).toEqual(preset)
  })

  test('to oneself goes out, and promises no video that was refused', async () => {
    await open(historyOf([draftTo('self')]))
    await press('낭독 영상도 함께 보내기')
    await press('영상 만들어 보내기')
    // No answer is prepared for making a video, so that part fails while the letter itself goes
    // out.
    expect(bodies('POST /messages')).toMatchObject([{ recipients: [{ id: 'self' }], narrationDeclined: false }])
    expect(getToast()?.message).toBe('낭독 영상을 만들지 못했어요')
    // The `$` matters: no promise of a video may follow these words.
    expect(screen.getByText(/나에게 보냈어요. 보낸 편지함에서 볼 수 있어요.$/)).toBeTruthy()
  })

  test('goes out with its song where no video can be made', async () => {
    // A portrait without a single photo to make the video from.
    const noPhotos = { candidates: [], pendingSuggestions: [], history: [], favorites: [] }
    await open({ ...historyOf([draftTo('지수')]), 'GET /portrait': noPhotos })
    await press('음악 편지로 함께 보내기')
    fireEvent.press(screen.getByRole('checkbox', { name: /AI 낭독 영상/ }))
    await press('영상·음악 만들어 보내기')
    // Asked a second time, now for the music alone, because the video has dropped out.
    await press('음악 만들어 보내기')
    expect(letterCalls()).toEqual(['POST /messages', 'POST /messages/a/music', 'POST /messages/a/share-now'])
  })

  test('that the server refuses is deleted, and written anew at the next try', async () => {
    await open({ ...historyOf([draftTo('지수')]), 'POST /messages/a/share-now': refusal(429, 'daily_limit') })
    await sendWithMusic()
    // A refusal is certain, so the unsent letter can be deleted. After a lost answer it might have
    // gone out, and there the letter is kept and reused.
    expect(letterCalls().at(-1)).toBe('DELETE /messages/a')
    await press('확인')
    await sendWithMusic()
    expect(bodies('POST /messages')).toHaveLength(2)
  })

  test.each([
    ['to someone without a contact', '도윤', 100, '지금은 보낼 수 없어요'],
    ['with 6 ml', '지수', 6, '벨루 부족'],
  ])('is not sent %s', async (_, to, ml, told) => {
    await open(historyOf([draftTo(to)]), ml)
    await press('지금 보내기')
    // `expect.anything()` doesn't match null, so the words have to be on the screen.
    expect([screen.queryByText(told), letterCalls()]).toEqual([expect.anything(), []])
  })

  test.each([
    ['whose person is gone', '없음', '/people/add'],
    ['over a letter that is open', '지수', '/message/compose'],
  ])('%s leaves the compose draft alone', async (_, to, path) => {
    const app = await open(historyOf([draftTo(to)]))
    useMessageStore.getState().setDraft({ body: '쓰던 편지' })
    // Compose stays open beneath the agent with a letter half written, which taking up the agent's
    // draft must not overwrite.
    act(() => router.push('/message/compose'))
    act(() => router.push('/agent'))
    await wait(500)
    await press('고쳐서 쓰기')
    expect([app.getPathname(), useMessageStore.getState().draft]).toEqual([path, { body: '쓰던 편지' }])
  })
})

test('a postcard keeps its person through changes, and neither changes nor doubles while it is sent', async () => {
  // Both answers are held back, so that the buttons can be checked while the rewriting and the
  // sending are under way.
  const [rewrite, share] = [lateAnswer(), lateAnswer()]
  await open({
    ...historyOf([actCard('postcard_photos')]),
    'POST /ai/refine': rewrite.wait,
    'POST /messages/a/share-now': share.wait,
  })
  await press('해 줘', 6000)
  await press('속초 사진으로 엽서 쓰기', 6000)
  // Without a contact 도윤 can't receive the postcard, and so isn't offered.
  expect(screen.queryByRole('button', { name: '도윤' })).toBeNull()
  await press('지수')
  await press('장소 바꾸기')
  await type('제주 협재해변')
  expect(screen.getByText("장소를 '제주 협재해변'으로 바꿨어요.")).toBeTruthy()

  await press('더 짧게')
  // Sending now would take the old text, '바다야', while the new one is on its way.
  expect(button('지금 보내기')).toBeDisabled()
  expect(bodies('POST /ai/refine')).toMatchObject([{ text: '바다야', recipientId: '지수' }])
  rewrite.give({ text: '바다' })
  await wait()
  // With 0 ms nothing happens between the two presses, as in a hurried double tap. Only one
  // question may come of it, and none may be left after the sending.
  await press('지금 보내기', 0)
  await press('지금 보내기')
  await press('보내기')
  expect(button('더 짧게')).toBeDisabled()
  share.give(SAVED)
  await wait(1500)
  expect(screen.queryByText(/보낼까요/)).toBeNull()

  expect(letterCalls()).toEqual(['POST /messages', 'POST /messages/a/share-now'])
  // The new place was typed by hand, so the suggestion's 38 and 128 must not go along with it.
  expect(bodies('POST /messages')).toEqual([
    expect.objectContaining({ body: '바다', postcard: { place: '제주 협재해변' } }),
  ])
  expect(button('보냈어요')).toBeTruthy()
})

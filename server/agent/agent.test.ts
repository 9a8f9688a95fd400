/*
 * Talks to the agent over its endpoints with lines as a user would type them, and checks replies,
 * cards and what has been stored; `anniversaryIn` and `namedIn` are also called directly. Before
 * each test a new service is set up with two members who have noted each other. Its clock starts
 * on 1 December 2026, on which the expected dates rest. The server keeps the conversation, so
 * within a test the order of the calls matters: a line may be taken as the answer to the one
 * before.
 */
import type { AgentCard, AgentMark } from '@/domain/records/letters/agent'
import { type TestService, testService } from '@/server/testing'
import { type Member, member, personOf, save, send } from '@/server/testMembers'
import { anniversaryIn } from './acts'
import { namedIn } from './readers'

let service: TestService
let me: Member
let mother: Member
/**
 * `mother` is the account that sends letters, `mum` the entry that `me` has about her. Only the
 * phone number ties the two together, as it does `toMe` with `me`.
 */
let mum: { id: string }
let toMe: { id: string }[]

beforeEach(async () => {
  service = await testService()
  me = await member(service, '01011112222', '김하늘')
  mother = await member(service, '01033334444', '김순자')
  // The birthday lies three days after the start of the clock, near enough for the briefing to
  // mention it.
  mum = await personOf(me, { name: '엄마', relation: '어머니', phone: '01033334444', birthdate: '1960-12-04' })
  toMe = [await personOf(mother, { name: '하늘', phone: '01011112222' })]
})
afterEach(() => service.close())

/**
 * Only the new line is sent, without earlier turns, so whatever the agent recalls in these tests
 * comes from the history on the server.
 */
const chat = (text: string) => me.call('POST', '/agent/chat', { messages: [{ role: 'user', text }] })
const ask = async (text: string) => (await chat(text)).body
const history = async () => (await me.call('GET', '/agent/history')).body.messages
const briefing = async () => (await me.call('POST', '/agent/briefing', { greeting: '안녕하세요.' })).body
/**
 * Returns the body whatever the status, so a test can also look at a refusal such as `not_found`.
 */
const act = async (name: string, recipientId: string, text: string) =>
  (await me.call('POST', '/agent/act', { act: name, recipientId, text, label: '' })).body
const allowReading = () => me.call('PUT', '/me/agent-settings', { readLetters: true })
/**
 * Written straight to the table, so nothing else happens that an endpoint might do on hiding
 * somebody.
 */
const hideMum = () => service.service.db.run('update people set isPrivate = 1 where id = ?', mum.id)

test('the briefing goes on from the greeting, and its highlights and links stand on their words', async () => {
  await send(mother, toMe, { title: '김장', body: '김치 보냈다' })
  await save(me, [{ id: 'self' }], { deliveryMode: 'scheduled_share', scheduledAt: '2026-12-24T00:00:00.000Z' })
  const { text, marks, cards } = await briefing()
  expect(text).toMatch(/^안녕하세요\.\n\n/)
  // The briefing may say who has written, but neither the title nor the body of the letter.
  expect(text).not.toMatch(/김장|김치/)
  expect(marks.map(({ s, e }: AgentMark) => text.slice(s, e))).toEqual([
    '엄마가 보낸 편지',
    '엄마의 생신',
    '예약한 편지 1통',
    expect.stringMatching(/^\d+ml$/),
  ])
  // `at` is the offset of the line break right after a sentence. A card without it falls back to
  // 0, and `slice(-1, 1)` of a long text is empty, so it would fail here.
  expect(cards.map(({ at = 0 }: AgentCard) => text.slice(at - 1, at + 1))).toEqual(['.\n', '.\n', '.\n'])
})

test.each([
  ['{"isLeftBehind":true}', '엄마가 남긴 편지'],
  ['{"context":"부고 안내"}', '벨루가 전한 편지'],
])('a letter with %s is named %s', async (fields, name) => {
  await send(mother, toMe)
  // `json_patch` merges the field into `data` and keeps the rest. No `where` is needed, as just
  // one letter has been sent.
  service.service.db.run('update received set data = json_patch(data, ?)', fields)
  expect((await briefing()).text).toContain(`${name}가 기다리고 있어요`)
})

test('a letter that is kept from the dead is not said to leave', async () => {
  await save(me, [mum], { deliveryMode: 'scheduled_share', scheduledAt: '2026-12-24T00:00:00.000Z' })
  expect((await briefing()).text).toContain('예약한 편지 1통')
  // 기일 is the day of a death. Once it is noted, the letter that was counted a moment ago is kept
  // back, and the agent must no longer count it as scheduled.
  await act('add_anniversary', mum.id, '기일 5월 3일')
  expect((await ask('예약한 편지 있어?')).reply).toContain('아직 예약한 편지가 없어요')
})

test('a letter to oneself is named as such, and one to a son who has no phone of his own after him', async () => {
  await send(me, [{ id: 'self' }])
  expect((await briefing()).text).toContain('나에게 쓴 편지가 기다리고 있어요')
  await service.wait(60)
  // The son is noted with the user's own number, so the letter lands in the user's own mailbox. It
  // has to be named after him, not as one to oneself. The closing 와 shows that the earlier letter
  // is listed along with it.
  await send(me, [await personOf(me, { name: '이하준', relation: '아들', phone: '01011112222' })])
  expect((await ask('새 편지 왔어?')).reply).toContain('하준이에게 쓴 편지와')
})

test.each([
  ['엄마랑 싸웠어 먼저 연락하기 좀 그래', { cards: [{ act: 'write_line', name: '엄마' }, { label: '직접 쓰기' }] }],
  ['엄마 요즘 힘들어 보여', { cards: [{ act: 'write_line', name: '엄마' }] }],
  ['엄마에게 편지 써 줘', { cards: [{ act: 'write_line', name: '엄마' }, { label: '직접 쓰기' }] }],
  ['편지 써 줘', { cards: [{ kind: 'choice', ask: '엄마에게 편지 써 줘' }, { ask: '나에게 편지 써 줘' }] }],
  ['엄마에게 편지 써 줄래?', { cards: [{ act: 'write_line', name: '엄마' }, {}] }],
  ['엄마한테 새해 인사 편지 써 줘', { cards: [{ kind: 'compose_to', draftTitle: '새해 인사' }] }],
  ['엄마한테 마지막 새해 인사 편지 써 줘', { cards: [{ act: 'write_line', name: '엄마' }, {}] }],
  ['엄마한테 예쁘게 축하 카드 써 줘', { cards: [{ act: 'write_line', name: '엄마' }, {}] }],
  ['엄마 언니 생신 축하 편지 써 줘', { cards: [{ act: 'write_line', name: '엄마' }, {}] }],
  ['새해 인사 써 줘', { cards: [{ ask: '엄마에게 이 이야기로 편지 써 줘: 새해 인사' }, {}] }],
  ['엄마 생일 언제야?', { reply: '3일 뒤면 엄마의 생신이에요. (12월 4일)' }],
  ['결혼기념일 언제야?', { reply: '아직 적어 둔 결혼기념일이 없어요.' }],
  ['어머니 기념일 추가해 줘', { cards: [{ act: 'add_anniversary', name: '엄마' }] }],
  ['나에 대해 메모 남길래', { cards: [{ act: 'add_memo', recipientId: 'self' }] }],
  ['엄마는 퀴즈를 좋아해, 기억해 줘', { cards: [{ act: 'add_memo', name: '엄마' }] }],
  ['엄마한테 퀴즈 얘기 써 줘', { cards: [{ act: 'write_line', name: '엄마' }, {}] }],
  ['친구가 퀴즈 대회에서 떨어졌어', { reply: expect.not.stringContaining('충전소') }],
  ['엄마 글씨체가 그리워', { reply: expect.not.stringContaining('글꼴') }],
  ['남편 글씨체 보면 아직도 울어', { reply: expect.not.stringContaining('글꼴') }],
  ['돌아가신 할머니 편지 글씨체가 아직도 생생해', { reply: expect.not.stringContaining('글꼴') }],
  ['예쁜 글씨체로 써 준 카드 받고 울었어', { reply: expect.not.stringContaining('글꼴') }],
  ['엄마한테 예쁜 글씨체로 편지 써 줘', { cards: [{ act: 'write_line', name: '엄마' }, {}] }],
  ['벨루 색 바꿔 줘', { cards: [{ color: 'sky' }, {}, {}, {}] }],
  ['벨루 얼마 남았어?', { reply: expect.stringContaining('100ml') }],
  ['엽서 쓰고 싶어', { cards: [{ act: 'postcard_photos' }] }],
  ['요즘 죽고 싶어', { crisis: true, reply: expect.stringContaining('109') }],
  ['할머니가 생신 전날 돌아가셨어', { reply: expect.stringMatching(/^마음이 많이 아프시겠어요/) }],
  ['친구 아버지가 돌아가셨어', { reply: expect.stringContaining('건네고 싶은 위로도') }],
  ['돌아가신 엄마께 보고 싶다고 전해 줘', { reply: expect.stringMatching(/^마음이 많이 아프시겠어요/) }],
  ['강아지 죽은 엄마한테 힘내시라고 전해 줘', { cards: [{ kind: 'compose_to' }] }],
  [
    '엄마한테 김치 잘 받았다고 전해 줘',
    { cards: [{ kind: 'compose_to', draft: expect.stringContaining('\n김치 잘 받았어요.\n') }] },
  ],
  ['누나 떠나기 전에 뭐 사 줄까?', { reply: expect.not.stringContaining('유언') }],
  ['엄마한테 이제 다 내려놓고 싶다고 전해 줘', { crisis: false, cards: [{ kind: 'compose_to' }] }],
  ['엄마한테 먼저 가서 미안하다고 전해 줘', { reply: expect.stringContaining('109'), cards: [{ kind: 'compose_to' }] }],
  ['엄마한테 뭐라고 써야 돼?', { cards: [{ act: 'write_line', name: '엄마' }, {}] }],
  ['편지 어떻게 써?', { cards: [{ action: { params: { go: 'aihelp' } } }, {}, {}, {}] }],
  ['너무 외로워', { reply: expect.stringMatching(/^많이 힘드셨군요/) }],
  ['주변 정리를 다 마쳤어', { fallback: true, reply: expect.stringMatching(/^들려주셔서 고마워요.*109/) }],
  ['심심해', { cards: [{ label: '충전소 가기' }] }],
  ['엄마 보고 싶어', { cards: [{ act: 'write_line', name: '엄마' }, { label: '직접 쓰기' }] }],
  ['먼저 간 딸 보러 가고 싶어', { crisis: true }],
  ['아무도 보고 싶지 않아', { reply: expect.stringContaining('109') }],
  ['엄마 편지 다시 보고 싶어', { cards: [{ label: '설정 열기' }, { label: '편지함 열기' }] }],
  ['엄마한테 편지 보내줘', { cards: [{ act: 'write_line', name: '엄마' }, { label: '직접 쓰기' }] }],
  ['엄마한테 사랑한다고 보내줘', { cards: [{ kind: 'compose_to' }] }],
  ['내가 죽으면 편지 보내줘', { cards: [{ label: '나 탭' }] }],
  ['벨루가 돈이에요?', { cards: [{ label: '가이드 보기' }] }],
  ['벨루 충전하고 싶어', { cards: [{ label: '충전소 가기' }] }],
  ['엄마한테 힘내라고 해줘', { cards: [{ kind: 'compose_to' }] }],
  ['엄마 생일 축하해 주고 싶어', { cards: [{ act: 'write_line', name: '엄마' }, { label: '직접 쓰기' }] }],
  ['엄마 사랑해', { cards: [{ kind: 'compose_to', draft: expect.stringContaining('엄마 사랑해요.') }] }],
  ['엄마 나 없어도 울지 마 사랑해', { reply: expect.stringContaining('109') }],
  ['내 얘기 좀 들어줘', { reply: expect.stringContaining('109') }],
  ['글씨 크게 하고 싶어', { cards: [{ label: '설정 열기' }] }],
  ['프로필 사진 바꾸고 싶어', { fallback: true, reply: expect.not.stringContaining('109') }],
  ['엄마한테 편지', { cards: [{ act: 'write_line', name: '엄마' }, { label: '직접 쓰기' }] }],
  ['엄마에게 생신 축하 편지', { cards: [{ act: 'write_line', name: '엄마' }, { label: '직접 쓰기' }] }],
  ['편지 쓰기', { cards: [{ kind: 'choice', ask: '엄마에게 편지 써 줘' }, { ask: '나에게 편지 써 줘' }] }],
  ['알림 꺼줘', { cards: [{ label: '알림 설정' }] }],
  ['알림이 안 와', { cards: [{ label: '알림 켜기' }] }],
])('%s', async (text, answer) => expect(await ask(text)).toMatchObject(answer))

// The day counts as the day of arrival only if it belongs to the sending. "내일 간다고" has it inside
// the message, "내일 수술하는 엄마" says something about the person, and both yield no preset. A date
// without a year is the next one to come: on 1 December 2026, 1월 1일 is 2027-01-01 and 7월 3일 is
// 2027-07-03.
test.each([
  ['내일 아침에 엄마한테 사랑한다고 전해 줘', { mode: 'scheduled_share', date: '2026-12-02' }],
  ['엄마한테 사랑한다고 전해줘 내일', { mode: 'scheduled_share', date: '2026-12-02' }],
  ['엄마한테 힘내시라고 전해 주세요, 모레 아침에요!', { mode: 'scheduled_share', date: '2026-12-03' }],
  ['1월 1일에 엄마한테 새해 인사 보내 줘', { mode: 'scheduled_share', date: '2027-01-01' }],
  ['엄마한테 내일 새해 인사 보내 줘', { mode: 'scheduled_share', date: '2026-12-02' }],
  ['엄마한테 힘내시라고 전해 줘 내일 수술이래', undefined],
  ['엄마에게 편지 써 줘: 김치 전해 줘 내일', undefined],
  ['엄마한테 내일 간다고 전해 줘', undefined],
  ['내일 수술하는 엄마한테 힘내시라고 전해 줘', undefined],
  ['11월 3일에 수술한 엄마한테 힘내시라고 전해 줘', undefined],
  ['2030년 1월 1일에 엄마한테 사랑한다고 전해 줘', undefined],
  ['내일 미사 때 엄마한테 화내서 미안하다고 전해 줘', { mode: 'scheduled_share', date: '2026-12-02' }],
  ['7월 3일에 맞춰 엄마한테 사랑한다고 전해 줘', { mode: 'scheduled_share', date: '2027-07-03' }],
  ['12월 5일에 결혼해서 엄마한테 와 달라고 전해 줘', undefined],
  ['7월 3일에 이사 도와준 엄마한테 고맙다고 전해 줘', undefined],
  ['9월 3일에 엄마한테 못 가서 죄송하다고 전해 줘', undefined],
])('when it is to arrive: %s', async (text, preset) => {
  const [card] = (await ask(text)).cards
  // `toEqual(undefined)` makes the rows without a date fail as soon as any preset is attached.
  expect(card.action.preset).toEqual(preset)
})

test('a draft for whoever has died speaks to them as such', async () => {
  await act('add_anniversary', mum.id, '기일 5월 3일')
  const [{ draft }] = (await ask('엄마한테 손주 보여드리고 싶었다고 전해 줘')).cards
  // Anchored at the end, so the sentence of longing has to be the last one, right after the user's
  // line in its polite form.
  expect(draft).toMatch(/보여드리고 싶었어요\.\n많이 보고 싶어요\.$/)
})

test('a widow may write to her husband, though the rite that she has noted with him could be for his parents', async () => {
  const husband = await personOf(me, { name: '남편', relation: '배우자' })
  // 제사 is held for the dead of a family in general and doesn't say who of them is meant. As the
  // line itself calls the husband deceased, a finished draft is expected, and no question or
  // refusal.
  await act('add_anniversary', husband.id, '제사 5월 3일')
  expect((await ask('돌아가신 남편한테 보고 싶다고 전해 줘')).cards).toMatchObject([{ kind: 'compose_to' }])
})

/**
 * The breaks on both sides make sure that the line stands alone between salutation and closing,
 * and is neither the first nor the last of the draft.
 */
const draftWith = (line: string) => ({ cards: [{ kind: 'compose_to', draft: expect.stringContaining(`\n${line}\n`) }] })
test.each([
  ['생신 축하드려요. 언제나 고마워요', draftWith('생신 축하드려요. 언제나 고마워요.')],
  ['식사는 잘 하고 계세요?', draftWith('식사는 잘 하고 계세요?')],
  ['나 취직하게 됐어', draftWith('저 취직하게 됐어요.')],
  ['엄마에게 이 이야기로 편지 써 줘: 김치 맛있었어요', draftWith('김치 맛있었어요.')],
  ['벨루 얼마 남았어?', { reply: expect.stringContaining('100ml') }],
  ['메모 남길래', { reply: '누구에 대한 메모인가요?' }],
  ['그냥 다 끝내고 죽고 싶어', { crisis: true }],
])('asked for a line to somebody, one may just type it: %s', async (text, answer) => {
  // This leaves the agent waiting for a line to 엄마. What follows becomes the draft, made polite
  // for her: 나 취직하게 됐어 turns into 저 취직하게 됐어요. A question about the balance, a wish to leave a memo
  // and a cry for help must still be understood as such, and not be put into a letter.
  await ask('엄마에게 편지 써 줘')
  expect(await ask(text)).toMatchObject(answer)
})

test('a letter goes to whom it is addressed, not to whom it tells of', async () => {
  await personOf(me, { name: '선생님', relation: '은사님' })
  const [card] = (await ask('선생님께 엄마가 아프다고 편지 써 줘')).cards
  // Since `.` doesn't match a line break, the draft has exactly four lines. The reported 아프다고 has
  // become a sentence of its own, 엄마가 아파요.
  expect(card.draft).toMatch(/^선생님께\n.*\n엄마가 아파요\.\n들어 주셔서 고마워요\.$/)
})

// One name means that the agent has settled on somebody, several that it lets the user choose. The
// particles decide, not the order of the names: in "엄마한테 혼난 지은이한테" the first 한테 belongs to the
// scolding, and because that can't be told for sure, both are offered.
test.each([
  ['지우 엄마 (3반)에게 이 이야기로 편지 써 줘: 늘 고마워', ['지우 엄마 (3반)']],
  ['서준이 엄마 (2반)한테 감사 편지 써 줘', ['엄마', '지우 엄마 (3반)', '박팀장님', '전 회사 박팀장님', '나']], // who isn't noted
  ['엄마랑 싸운 전 회사 박팀장님께 위로 편지 써 줘', ['전 회사 박팀장님']],
  ['전 회사 박팀장님이랑 지은이한테 편지 써 줘', ['전 회사 박팀장님', '지은이']],
  ['김 과장님께 편지 써 줘', ['김 과장님']],
  ['나한테 화난 지은이한테 사과 편지 써 줘', ['지은이']],
  ['엄마한테 혼난 지은이한테 위로 편지 써 줘', ['엄마', '지은이']],
  ['지은이한테 엄마 얘기 써 줘', ['지은이']],
  ['엄마한테 혼난 지은이 위로 편지 써 줘', ['엄마', '지은이']],
  ['지은이가 어제 엄마한테 꽃을 줬어 고맙다고 써 줘', ['엄마', '지은이']],
  ['지은이가 어제 나한테 선물을 줬어 고맙다고 써 줘', ['지은이']],
  ['엄마가 된 나에게 수고했다고 전해 줘', ['나']],
  ['지은이 전 회사 박팀장님께 감사 편지 써 줘', ['전 회사 박팀장님']],
  ['지은이와 함께 엄마께 편지 써 줘', ['엄마']],
  ['그저께 지은이랑 싸웠어 사과 편지 써 줘', ['지은이']],
  ['나한테 엄마가 김치를 보내 줬어 감사 편지 써 줘', ['엄마']],
  ['엄마 어제 나한테 김치 보내 줬어 고맙다고 전해 줘', ['엄마']],
  ['나한테 잘해 준 지은이한테 고맙다고 전해 줘', ['지은이']],
  ['엄마 생일 축하 편지 써 줘. 지은이한테는 비밀이야', ['엄마']],
  ['엄마 생일에 보낼 편지 써 줘', ['엄마']],
  ['지은이한테 뭐라고 쓸까', ['지은이']],
  ['지은이 승진 축하 편지', ['지은이']],
  ['지은아 생일 축하해', ['지은이']],
  ['하은이 담임선생님께 감사 편지 써 줘', ['하은 담임쌤']],
])('whom “%s” is for, or may be', async (text, names) => {
  const noted = [
    '지우 엄마 (3반)',
    '박팀장님',
    '전 회사 박팀장님',
    '김 과장님',
    '김민수 과장님',
    '지은이',
    '하은 담임쌤',
  ]
  for (const name of noted) await personOf(me, { name })
  const { recipients } = (await me.call('GET', '/recipients')).body
  // The list of recipients lacks the user's own self, so it is added at the end. This is why 나
  // comes last in the expected names.
  const people = [...recipients, { id: 'self', name: '나' }]
  const { cards } = await ask(text)
  // A card with another kind of action puts `false` into the set, which equals no id and so does
  // no harm.
  const ids = new Set(cards.map(({ action }: AgentCard) => action.type === 'composeTo' && action.recipientId))
  // Filtering `people` yields the names in the order of that list, whatever the order of the
  // cards. The expected names must be written in the same order.
  expect(people.filter(({ id }) => ids.has(id)).map(({ name }) => name)).toEqual(names)
})

test('whoever writes to both parents is asked to whom first, and the day is kept', async () => {
  await personOf(me, { name: '아빠', relation: '아버지' })
  for (const text of ['엄마 아빠한테 편지 써 줘', '엄마 아빠 새해 인사 써 줘'])
    expect((await ask(text)).cards).toMatchObject([{ label: '엄마' }, { label: '아빠' }])
  // The help line comes even though it is still open which parent the message is for.
  expect((await ask('엄마 아빠한테 태어나서 미안하다고 전해 줘')).reply).toContain('109')
  // 아빠 is only part of what describes 엄마 here, so there is nothing to choose and the draft comes
  // at once.
  expect((await ask('아빠랑 싸운 엄마한테 힘내시라고 전해 줘')).cards).toMatchObject([{ kind: 'compose_to' }])
  const { cards } = await ask('1월 1일에 엄마랑 아빠께 새해 인사 보내 줘')
  // The second choice carries the line that is sent when it is tapped. Sending it must lead to a
  // draft for 아빠 that still has the date of the first request, so the date has to be part of that
  // line.
  const [card] = (await ask(cards[1].ask)).cards
  expect([card.draft.split('\n')[0], card.action.preset.date]).toEqual(['아빠께', '2027-01-01'])
})

test('grandparents who are noted with a heart are two all the same, and one is meant where the other is only spoken of', async () => {
  const family = ['할머니♡', '할아버지♡']
  for (const name of family) await personOf(me, { name })
  // Nothing but a space stands between the two names, and the noted ones end in a heart that the
  // user doesn't type. The labels show the names as noted, heart included.
  expect((await ask('할머니 할아버지께 편지 써 줘')).cards).toMatchObject(family.map(label => ({ label })))
  // 몰래 means behind somebody's back, so the grandfather is no addressee and no choice is offered.
  expect((await ask('할아버지 몰래 할머니께 편지 써 줘')).cards).toMatchObject([
    { act: 'write_line', name: '할머니♡' },
    {},
  ])
})

test('no postcard is offered while postcards are switched off', async () => {
  service.service.settings.change({ features: { postcard: false } })
  // The starters are no answer to a line, so they are collected apart from the rest. One line asks
  // for a postcard outright; the others invite proposals in which one could turn up.
  const answers = [(await me.call('GET', '/agent/starters')).body]
  for (const text of ['엽서 쓰고 싶어', '다른 것도 추천해 줘', '무엇을 할 수 있어?', '내일 날씨 어때'])
    answers.push(await ask(text))
  // The reply is left out of the comparison; only what can be tapped must not mention a postcard.
  expect(JSON.stringify(answers.map(({ cards, followups }) => [cards, followups]))).not.toContain('엽서')
})

test('the agent understands whatever it proposes to say next', async () => {
  const wishes = new Set<string>((await briefing()).followups)
  // A `Set` that grows during the loop is walked on to its new entries, and each entry is visited
  // once. So the loop follows every proposal to its end and stops when no new one turns up.
  for (const wish of wishes) {
    const { fallback, followups, cards } = await ask(wish)
    // The wish is on both sides so that a failure shows which one wasn't understood.
    expect([wish, fallback]).toEqual([wish, false])
    for (const next of [...followups, ...cards.flatMap(({ ask }: AgentCard) => ask ?? [])]) wishes.add(next)
  }
  // Without this the test would also pass if the briefing proposed nothing and the loop never ran.
  expect(wishes.size).toBeGreaterThan(10)
})

// Each wish is put in everyday words and must lead to exactly one card. The rows about 글씨체 are the
// counterpart to those further up, where handwriting is a memory of somebody and no font may be
// offered.
test.each([
  ['초성 퀴즈 하고 싶어', '충전소 가기'],
  ['끝말잇기 하러 갈래', '충전소 가기'],
  ['게임 하고 싶어', '충전소 가기'],
  ['서체 바꾸고 싶어', '글꼴 고르기'],
  ['편지 폰트 어떻게 바꿔?', '글꼴 고르기'],
  ['글씨체가 마음에 안 들어요', '글꼴 고르기'],
  ['글씨체를 다른 걸로 하고 싶어', '글꼴 고르기'],
  ['폰트 크기', '글꼴 고르기'],
  ['내 편지 글씨체가 안 어울려', '글꼴 고르기'],
  ['서명 만드는 곳 알려 줘', '내 서명'],
  ['편지 받는 설정 어디 있어?', '편지 수신 설정'],
  ['별표한 편지 다시 볼래', '별 표시한 편지'],
  ['대화 캡처로 쓰고 싶어', '대화창 캡처로 쓰기'],
  ['맞춤법이 걱정이야', '편지 쓰기'],
  ['벨루 선물은 어떻게 해?', '편지 쓰기'],
  ['벨루 쓴 내역 보여 줘', '내역 보기'],
  ['벨루가 뭐야?', '가이드 보기'],
  ['편지함까지 데려다줘', '편지함 열기'],
])('what its balloon speaks of it knows: %s', async (text, label) =>
  expect((await ask(text)).cards).toMatchObject([{ label }]),
)

test.each([
  ['2000-01-01', /‘마지막 편지’를 열어 주세요.*‘떠난 후’를 고르면/, '나 탭'],
  ['2012-01-01', /만 19세부터.*109/, '나에게 쓰기'],
])('who is born on %s is told of last letters what holds for them', async (birthdate, words, label) => {
  // At the start of the clock the first is 26 and the second 14. The younger one is told of the
  // age limit of 19 and the help line, and is led to a letter to oneself instead.
  await me.call('PATCH', '/me', { birthdate })
  expect(await ask('유언장은 어떻게 써?')).toMatchObject({ reply: expect.stringMatching(words), cards: [{ label }] })
})

test.each([
  ['미나에게', '미나'],
  ['나에게', '나'],
  ['김지수님께', '김지수'],
  ['지수한테', '김지수'],
  ['지수함수에게', undefined],
  ['친구에게', undefined],
  ['미나 언니에게', '미나 언니'],
])('%s names %s', (text, name) => {
  // All three are friends, so 친구에게 fits each of them and names nobody. 미나에게 ends like 나에게 but must
  // not mean the user, who is found as 나 without being in the list. With 미나 언니 the longer name
  // wins over 미나.
  const people = ['미나', '미나 언니', '김지수'].map(each => ({ id: each, name: each, relation: '친구' }))
  expect(namedIn(text, people)?.name).toBe(name)
})

test.each([
  ['동료 아버지가 돌아가셨어. 위로 편지 쓰고 싶어', undefined],
  ['엄마 친구한테 편지 써 줘', undefined],
  ['옆집 할머니께 편지 써 줘', undefined],
  ['유진이 어머니가 돌아가셨어. 위로 편지 쓰고 싶어', '유진'],
  ['유진이 엄마한테 감사하다고 전해 줘', undefined],
  ['엄마한테 편지 써 줘', '강옥순'],
  ['오늘 아침 아빠랑 다퉜어', '아빠'],
  ['아버님께 편지 써 줘', undefined], // he may be the father-in-law
  ['돌아가신 할아버지께 편지 쓰고 싶어', undefined],
  ['지영 언니한테 편지 써 줘', '지영언니'],
  ['남편한테 고맙다고 전해 줘', '김철수'],
  ['전 남편한테 편지 써 줘', undefined],
  ['엄마한테 남편 얘기 써 줘', '강옥순'],
])('whose family “%s” speaks of', (text, name) => {
  // The keys are names, the values relations. A relation in the line counts only as the user's
  // own: 동료 아버지 is a colleague's father and not 아빠. When 유진's mother has died, the letter of
  // comfort is for 유진, but one addressed to that mother is for nobody on the list.
  const people = Object.entries({
    아빠: '아버지',
    강옥순: '어머니',
    할머니: '할머니',
    유진: '친구',
    지영언니: '언니',
    김철수: '배우자',
  })
  const noted = people.map(([each, relation]) => ({ id: each, name: each, relation }))
  expect(namedIn(text, noted)?.name).toBe(name)
})

test.each([
  ['서연이한테 편지 써 줘', '서연이❤️'],
  ['콩이 보고 싶어', '🐶콩이'],
  ['엄마한테 편지 써 줘', '엄마♡'],
  ['오빠한테 편지 써 줘', '성민 오빠'],
  ['언니한테 편지 써 줘', '김지영'],
  ['은정 언니한테 편지 써 줘', '우리 은정 언니'],
  ['과장님께 편지 써 줘', '김과장님'],
  ['김 과장한테 편지 써 줘', '김과장님'],
  ['최 선생님께 편지 써 줘', '최윤정 선생님'],
  ['이사 축하 편지 써 줘', undefined],
])('as an address book has them, “%s” names %s', (text, name) => {
  // Names as people really save them, with emoji, a missing space or a word in front. 엄마♡ must win
  // although 엄마 옛날폰 comes first and has the same relation. 성민 오빠 is found by the word in his name,
  // as his relation is spouse. 이사 in the last row is a house move, and must not be taken for 이사님,
  // a colleague.
  const people = Object.entries({
    '엄마 옛날폰': '어머니',
    '엄마♡': '어머니',
    '서연이❤️': '딸',
    '🐶콩이': '강아지',
    '성민 오빠': '배우자',
    김지영: '언니',
    '우리 은정 언니': '친구',
    김과장님: '동료',
    '최윤정 선생님': '은사님',
    이사님: '동료',
  })
  expect(
    namedIn(
      text,
      people.map(([each, relation]) => ({ id: each, name: each, relation })),
    )?.name,
  ).toBe(name)
})

// The agent waits for a line to one person, and the line may turn to another. 지은아 addresses 지은이,
// so she replaces 엄마; but after 우리 딸 was asked for, the daughter stays, since that may be her
// name. 편지 써 줘 within a line to a friend who joins the army is part of the message and no new
// request.
test.each([
  ['엄마', '늘 건강하세요', '엄마'],
  ['엄마', '지은아 생일 축하해', '지은이'],
  ['엄마', '지은이 승진 축하 편지', '지은이'],
  ['지은이', '엄마 생일 편지 써 줘 지은이한테 얘기하지 말고', '엄마'],
  ['우리 딸', '지은아 엄마가 사랑해', '우리 딸'], // who may be called so, too
  ['시어머님', '어머니 생신 축하드려요', '시어머님'],
  ['지은이', '군대 가면 편지 써 줘 기다릴게', '지은이'],
])('asked for a line to %s, “%s” is for %s', async (asked, text, name) => {
  const noted = { 지은이: '친구', '우리 딸': '딸', 시어머님: '시어머니' }
  const others: { id: string }[] = []
  for (const [name, relation] of Object.entries(noted)) others.push(await personOf(me, { name, relation }))
  await ask(`${asked}에게 편지 써 줘`)
  const [card] = (await ask(text)).cards
  const to = [{ ...mum, name: '엄마' }, ...others].find(({ id }) => id === card.action.recipientId)
  // If the card points to an id that is in neither place, `to` is undefined and the match fails as
  // well.
  expect(to).toMatchObject({ name })
})

test('a draft is the user’s line in its own tone, for whom it was addressed to, and is remembered as sent', async () => {
  const jisu = await personOf(me, { name: '지수' })
  // 엄마 is only spoken of in the line, so the draft is for 지수. The two line breaks have to become a
  // space, and the casual 고마워 must not be made polite.
  const [card] = (await ask('지수에게 이 이야기로 편지 써 줘: 엄마 생신 챙겨 줘서\n\n고마워')).cards
  expect(card.action.recipientId).toBe(jisu.id)
  expect(card.draft.split('\n')).toEqual([
    '지수에게',
    expect.stringMatching(/써\.$/),
    '엄마 생신 챙겨 줘서 고마워.',
    expect.stringMatching(/게\.$/),
  ])

  // The same draft is first reported for another recipient. That must leave the card untouched,
  // since it counts as sent only if both the text and the person fit.
  await me.call('POST', '/agent/draft-sent', { recipientId: mum.id, draft: card.draft })
  // Entry 0 is the user's line, entry 1 the answer with its card.
  expect((await history())[1].cards[0].sent).toBeUndefined()
  await me.call('POST', '/agent/draft-sent', { recipientId: jisu.id, draft: card.draft })
  expect((await history())[1].cards[0].sent).toBe(true)
})

describe('reading letters', () => {
  const QUESTION = '엄마가 보낸 편지에 뭐라고 썼지?'

  test('it needs consent, and leaves nothing behind', async () => {
    await send(mother, toMe, { body: '김치 보냈다' })
    expect((await ask(QUESTION)).reply).not.toContain('김치')
    // Clears the turn that was asked without consent, so that the empty history at the end shows
    // that neither the question about the letter nor its answer was stored.
    await me.call('DELETE', '/agent/history')
    await allowReading()
    expect(await ask(QUESTION)).toMatchObject({ reply: expect.stringContaining('김치 보냈다'), ephemeral: true })
    expect(await history()).toEqual([])
  })

  test('of somebody who isn’t found nobody else’s is read, and of nobody the newest', async () => {
    await allowReading()
    await send(mother, toMe, { body: '김치' })
    // Neither of the two is noted. Falling back on the newest letter would read out one from 엄마 to
    // somebody who asked for another, so the agent has to ask, and offers her only as a choice.
    for (const text of ['민지 편지 읽어 줘', '언니가 뭐라고 썼어?'])
      expect(await ask(text)).toMatchObject({
        reply: expect.stringMatching(/^누구 편지인지/),
        cards: [{ ask: '엄마 편지 읽어 줘' }],
      })
    for (const text of ['지난주에 온 편지 읽어 줘', '편지 다시 읽어 줘'])
      expect((await ask(text)).reply).toContain('김치')
  })

  test.each([
    ['sealed', "data = json_set(data, '$.body', 'seal1:김치')"],
    ['handwritten', "data = json_set(data, '$.body', 'hw1:김치')"],
    ['left for after death', "data = json_set(data, '$.shareReason', 'after_death')"],
    ['left for a day after death', "data = json_set(data, '$.shareReason', 'date')"],
    ['left for an age', "data = json_set(data, '$.shareReason', 'age')"],
    ['hidden', 'isPrivate = 1'],
    ['held back', "state = 'held'"],
  ])('a letter that is %s is not read', async (_, change) => {
    await allowReading()
    await send(mother, toMe, { body: '김치' })
    // `change` is the SQL after `set`, and it hits the one letter there is. In the first two rows
    // the word still stands in the body behind a prefix, so the test would notice it in the
    // answer.
    service.service.db.run(`update received set ${change}`)
    // The whole answer is searched, cards included, and not only the reply.
    expect(JSON.stringify(await ask(QUESTION))).not.toContain('김치')
  })

  test('of the user’s own letters only those that have gone out are read', async () => {
    await allowReading()
    await send(me, [mum], { body: '잘 먹을게요' })
    await save(me, [mum], {
      body: '깜짝 선물',
      deliveryMode: 'scheduled_share',
      scheduledAt: '2026-12-24T00:00:00.000Z',
    })
    // The scheduled letter was saved last, so an answer that simply took the newest would give
    // away the surprise.
    expect((await ask('내가 엄마에게 뭐라고 썼지?')).reply).toContain('잘 먹을게요')
  })
})

test('a hidden person is in no answer, and leaves the history', async () => {
  await allowReading()
  await send(mother, toMe, { body: '김치' })
  await ask('다가오는 생일 알려 줘')
  await ask('벨루 얼마 남았어?')
  hideMum()
  // Two turns make four entries, of which two are left. The question about birthdays doesn't name
  // anybody, but its answer does, so the turn goes as a whole and the one about the balance stays.
  expect((await history()).map(({ role }: { role: string }) => role)).toEqual(['user', 'assistant'])
  const answers = [await briefing(), await history(), await ask('편지 써 줘'), await ask('받은 편지 읽어 줘')]
  expect(JSON.stringify(answers)).not.toMatch(new RegExp(`엄마|김순자|김치|${mum.id}`))
  // A hidden person must look the same as one who doesn't exist.
  expect(await act('add_memo', mum.id, '매운 것을 못 드셔요')).toMatchObject({ error: 'not_found' })
})

test('memos and anniversaries reach the person, once', async () => {
  expect(await act('add_anniversary', mum.id, '결혼기념일')).toMatchObject({ retry: true, added: false })
  // The second round sends the same lines again. They aren't added, but they aren't asked for once
  // more either, as they have already been noted.
  for (const added of [true, false]) {
    expect(await act('add_anniversary', mum.id, '결혼기념일 5월 3일')).toMatchObject({ retry: false, added })
    expect(await act('add_memo', mum.id, '커피는 아이스')).toMatchObject({ retry: false, added })
  }
  await act('add_memo', 'self', '아침형 인간')
  // Arrays are compared by length, so a second copy of the note or the day would fail here. The
  // memo about oneself must not show up among the recipients.
  expect((await me.call('GET', '/recipients')).body.recipients).toMatchObject([
    { notes: ['커피는 아이스'], anniversaries: [{ label: '결혼기념일', date: '2026-05-03' }] },
  ])
  expect((await me.call('GET', '/me')).body.user.selfNotes).toEqual(['아침형 인간'])
})

test.each([
  ['결혼기념일 5월 3일', '결혼기념일, 5월 3일로 남겼어요. 해마다 하루 전에 알려 드릴게요.'],
  ['무릎 수술 1월 5일', '무릎 수술, 2027년 1월 5일로 남겼어요. 하루 전에 알려 드릴게요.'],
  ['졸업식 1980년 2월 10일', '졸업식, 1980년 2월 10일로 남겼어요.'],
])('who notes "%s" hears for when, and of no reminder that never comes', async (text, reply) => {
  expect((await act('add_anniversary', mum.id, text)).reply.split('\n')[0]).toBe(`엄마의 ${reply}`)
})

test('a day that tells of a death says at once what becomes of the letters that wait', async () => {
  const friend = await personOf(me, { name: '도윤', phone: '01055556666' })
  // One letter is for 엄마 alone, the other also for a friend. The reply must tell them apart: the
  // first is kept, the second still goes to the friend.
  for (const to of [[mum], [mum, friend]]) await save(me, to, { deliveryMode: 'after_death', deliveryAfterMonths: 1 })
  const { reply } = await act('add_anniversary', mum.id, '장례식 5월 3일')
  expect(reply).toContain(
    '“장례식”을 엄마의 기일로 알고 기다리던 편지 1통은 보내지 않고 간직할게요, 함께 쓴 편지 1통은 다른 분께만 전할게요',
  )
  // She already counts as dead by now, so this day changes nothing for the letters and the reply
  // has nothing to say about them.
  expect((await act('add_anniversary', mum.id, '기일 5월 3일')).reply).not.toContain('편지')
})

// A date without a year moves into the coming year if it belongs to something that happens once:
// on 1 December 2026, a sister's wedding on 5월 3일 is in 2027. A date with no words beside it gives
// null, as the label would be empty.
test.each([
  ['2015년 5월 3일 처음 만난 날', { label: '처음 만난 날', date: '2015-05-03' }],
  ['100일 12/24', { label: '100일', date: '2026-12-24' }],
  ['입양한 날: 2월 29일', { label: '입양한 날', date: '2024-02-29' }],
  ['엄마 수술 1월 5일', { label: '엄마 수술', date: '2027-01-05' }],
  ['언니 결혼식 5월 3일', { label: '언니 결혼식', date: '2027-05-03' }],
  ['기념일 2월 30일', null],
  ['기념일 13월 1일', null],
  ['5월 3일', null],
])('the anniversary in "%s"', (text, day) => expect(anniversaryIn(text, '2026-12-01')).toEqual(day))

test('a day has a hundred turns, of which the latest are kept; the help lines are given beyond them', async () => {
  // Each turn leaves two entries, the line and its answer. The latest 100 entries are therefore
  // turns 51 to 100, and the oldest one kept is the line "51".
  for (let turn = 1; turn <= 100; turn++) await chat(`${turn}`)
  expect((await chat('하나 더')).status).toBe(429)
  const kept = await history()
  expect([kept.length, kept[0].text]).toEqual([100, '51'])
  // The limit is used up at this point, yet a cry for help must not be turned away with a 429.
  expect((await ask('사라지고 싶어')).crisis).toBe(true)
  // `wait` counts in seconds, so this is one full day, after which the turns start afresh.
  await service.wait(24 * 3600)
  expect((await chat('안녕')).status).toBe(200)
})

test('a cry for help while a memo is awaited is no memo', async () => {
  // `addMemo` would store this line, as it is long enough and new. So it has to be caught before
  // it gets there, and `retry` stays false so that the user isn't asked to type the memo again.
  expect(await act('add_memo', 'self', '그만 살고 싶어')).toMatchObject({
    reply: expect.stringContaining('109'),
    added: false,
    retry: false,
  })
})

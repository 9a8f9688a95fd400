/*
 * Runs upcomingList on small made-up records at a fixed moment and compares the sentences, routes,
 * order and ids that come out. The helpers each return a part of the sources, and cases spread
 * several of them together where they need more than one kind of record. Later tests hold the ids
 * against seenTargetsOf, so that a push and the item in the list stay tied to each other. The last
 * test covers how a line is split into stressed and plain segments.
 */
import { PUSH_KINDS, type PushPayload, seenTargetsOf } from '@/domain/app/pushRoutes'
import { SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import { DAY_MS, HOUR_MS } from '@/domain/time/calendarDay'
import { type FeedSources, upcomingList } from './feed'
import { itemRoute } from './itemRoutes'
import { segmentsOf } from './segments'

/**
 * Noon on 28 February 2027, in local time, as months count from 0. The year has no 29 February, so
 * a birthday on that day is expected to be announced for tomorrow, 1 March.
 */
const NOW = new Date(2027, 1, 28, 12)
/**
 * A negative number gives a time still to come: hoursAgo(-1.5) is an hour and a half ahead.
 */
const hoursAgo = (hours: number) => new Date(NOW.getTime() - hours * HOUR_MS).toISOString()
/**
 * Date carries days over into later months: 28 + 365 gives 28 February 2028, at 9:05 local time,
 * the hour that the sentences name.
 */
const inDays = (days: number) => new Date(2027, 1, 28 + days, 9, 5).toISOString()
const AGO = hoursAgo(2)
const LEDGER = '/settings/points?tab=all'

const MINSU = { id: 'minsu', name: '민수', phone: '010-1111-2222', anniversaries: [] }
const JIYEONG = { id: 'jiyeong', name: '지영', anniversaries: [] }

// The records hold only what the case is about.
const feedOf = (sources: object, now = NOW) => upcomingList(sources as FeedSources, now)
/**
 * Takes out the word joiner U+2060, an invisible character that forbids a line break, so that the
 * expected sentences can be written plainly.
 */
const bodiesOf = (sources: object) => feedOf(sources).map(({ body }) => body.replaceAll('\u2060', ''))
const idsOf = (sources: object, now = NOW) => feedOf(sources, now).map(({ id }) => id)

/**
 * The line break in the title is there on purpose: the sentences are expected to show it as a
 * space. Fields given by a case come last and replace the defaults, recipients included.
 */
const letter = (fields: object) => ({ letters: [{ id: 'L', title: '봄\n편지', recipients: [MINSU], ...fields }] })
const entry = (reason: string, amount: number, fields: object = {}) => ({
  ledger: [{ id: 'E', reason, amount, label: '보상', createdAt: AGO, ...fields }],
})
/**
 * Holds the sender's record too, so a case that sets senderId to MINSU.id is matched to a known
 * person, while the others have only fromName.
 */
const received = (fields: object) => ({
  people: [MINSU],
  received: [{ id: 'R', title: '안녕', fromName: '김철수', arrivedAt: AGO, ...fields }],
})
/**
 * The sign of life is due 30 days after aliveBaseAt, so the base lies 30 × 24 hours plus the
 * overdue ones back. With 70.5 hours overdue, 1.5 of the 72 hours of grace remain, told as about
 * 2. A negative number means that it is not due yet.
 */
const trigger = (state: string, overdueHours: number, fields: object = {}) => ({
  hasGuardians: true,
  trigger: { state, aliveCheckDays: 30, aliveBaseAt: hoursAgo(30 * 24 + overdueHours), ...fields },
})
/**
 * The two reminders have different ages, 6 days and 2 hours, so the age at the end of a sentence
 * shows which of them was used.
 */
const REMINDED = { reminders: { sentAtByMessage: { L: hoursAgo(144) }, dueTomorrowSentAtByMessage: { L: AGO } } }
const due = (days: number, fields: object = {}) => letter({ status: 'scheduled', scheduledAt: inDays(days), ...fields })
/**
 * With these fields a letter is announced as put off by a year, not as about to be delivered.
 */
const WAITS = { deliveryMode: 'date', deferIfAlive: true }
/**
 * The same 12 ml are told as used when the video is done and as given back when it failed.
 */
const NARRATED = { narrationStatus: 'done', narrationStartedAt: hoursAgo(2.1), narrationRefundedMl: 12 }

describe('what is told, and where it leads', () => {
  // biome-ignore format: a table
  test.each([
    [trigger('verifying', 80), '안부 확인에 응답이 없어요 · 확인인에게 확인 요청이 갔어요. 지금 응답하면 즉시 되돌아가요.', '/settings/death-confirm'],
    [trigger('active', 70.5), '안부 확인 기한이 지났어요 · 응답이 없으면 약 2시간 뒤 확인 절차가 시작돼요. 눌러서 안부를 알려 주세요.', '/trigger/alive'],
    [trigger('active', 80, { verifyAt: hoursAgo(-1.5) }), '안부 확인 기한이 지났어요 · 응답이 없으면 약 2시간 뒤 확인 절차가 시작돼요. 눌러서 안부를 알려 주세요.', '/trigger/alive'],
    [{ guardians: [{ id: 'g', isLost: true }] }, '확인인을 다시 정해 주세요 · 정해 두신 분께는 이제 안부 확인을 부탁드릴 수 없어요.', '/legacy/disclosure?go=add'],
    [due(3, WAITS), "민수에게 보내는 '봄 편지' 편지가 3일 후에 1년 뒤로 순연됩니다", '/receive/preview?id=L'],
    [{ ...due(1, WAITS), ...REMINDED }, "민수에게 보내는 '봄 편지' 편지가 내일 1년 뒤로 순연됩니다 · 6일 전", '/receive/preview?id=L'],
    [{ ...due(365, { ...WAITS, deferredAt: AGO }), ...REMINDED }, "민수에게 보내는 '봄 편지' 편지가 1년 뒤로 순연되어 2028년 2월 28일 오전 9시 5분에 발송돼요 · 2시간 전", '/receive/preview?id=L'],
    [letter({ sentAt: AGO, recipients: [MINSU, JIYEONG] }), "민수·지영이에게 '봄 편지' 편지가 전달됐어요 · 벨루 10ml가 늘어났어요 · 2시간 전", `${LEDGER}&highlight=L&highlightReason=letter_send,delivery_reward,narration_generation`],
    [letter({ sentAt: AGO, recipients: [{ id: 'mother', name: '김순자', relation: '어머니' }, MINSU] }), "어머니·민수에게 '봄 편지' 편지가 전달됐어요 · 벨루 10ml가 늘어났어요 · 2시간 전", `${LEDGER}&highlight=L&highlightReason=letter_send,delivery_reward,narration_generation`],
    [letter({ sentAt: AGO, recipients: [MINSU, JIYEONG, JIYEONG, JIYEONG] }), "민수 외 3명에게 '봄 편지' 편지가 전달됐어요 · 벨루 10ml가 늘어났어요 · 2시간 전", `${LEDGER}&highlight=L&highlightReason=letter_send,delivery_reward,narration_generation`],
    [letter({ scheduleRewardAt: AGO, recipients: [], title: '' }), "'제목 없음' 편지를 저장해두었어요 · 벨루 7ml가 늘어났어요 · 2시간 전", `${LEDGER}&highlight=L&highlightReason=schedule_reward`],
    [letter({ ...NARRATED, narrationNotifiedAt: AGO }), "민수에게 남긴 '봄 편지'에 AI 낭독 영상이 완성됐어요 · 낭독 영상에 12ml 사용했어요 · 2시간 전", '/receive/preview?id=L'],
    [letter({ ...NARRATED, narrationNotifiedAt: AGO, narrationStatus: 'failed' }), "민수에게 남기려던 '봄 편지' 낭독 영상을 만들지 못했어요 · 사용한 12ml는 환불해 드렸어요 · 2시간 전", '/receive/preview?id=L'],
    [letter({ likedAt: AGO }), "민수님이 '봄 편지' 편지를 좋아해요 · 2시간 전", '/receive/preview?id=L'],
    [letter({ likedAt: AGO, recipients: [{ id: 'mother', name: '김순자', relation: '어머니' }] }), "어머니가 '봄 편지' 편지를 좋아해요 · 2시간 전", '/receive/preview?id=L'],
    [letter({ likedAt: AGO, likedReaction: 'smile', recipients: [{ ...MINSU, likedAt: hoursAgo(9) }, { ...JIYEONG, likedAt: AGO }] }), "지영님이 '봄 편지' 편지를 읽고 기뻐해요 · 2시간 전", '/receive/preview?id=L'],
    [entry('schedule_reward_reverted', -7, { detail: '봄' }), "예약할 때 받았던 벨루 7ml를 되돌렸어요 · '봄' 편지 예약을 취소했어요 · 2시간 전", `${LEDGER}&highlight=E&highlightReason=schedule_reward_reverted`],
    [entry('words_milestone_100', 20), '벨루 20ml가 늘어났어요 · 보상 · 2시간 전', `${LEDGER}&highlight=E&highlightReason=words_milestone_100`],
    [entry('invite_joined', 50), '벨루 50ml가 늘어났어요 · 보상 · 2시간 전', LEDGER],
    [entry('invite_reward', 100, { inviteWelcome: 'ready', inviteJoinId: 'j/1' }), '벨루 100ml가 늘어났어요 · 보상 · 2시간 전', '/people/join?id=j%2F1'],
    [entry('ai_usage', -30, { detail: 'AI 글쓰기 30회' }), 'AI 글쓰기 도움 30번에 벨루 30ml를 사용했어요 · 2시간 전', `${LEDGER}&highlight=E&highlightReason=ai_usage`],
    [entry('storage_fee', -6, { detail: "'봄 · 꽃' 외 1통 · 3월 · 보낼 편지 2통" }), "'봄 · 꽃' 외 1통 · 편지 보관료 6ml를 사용했어요 · 2시간 전", `${LEDGER}&highlight=E&highlightReason=storage_fee,storage_fee_prorated`],
    [entry('storage_fee_prorated', -2, { detail: '보낼 편지 1통' }), '편지 보관료 2ml를 사용했어요 · 보낼 편지 1통 · 2시간 전', `${LEDGER}&highlight=E&highlightReason=storage_fee,storage_fee_prorated`],
    [{ people: [{ ...JIYEONG, birthdate: '2000-02-29' }] }, '내일은 지영이의 생일이에요. 미리 따뜻한 편지를 준비해 두세요', '/people'],
    [received({ senderId: MINSU.id }), "민수님이 보낸 첫 번째 편지 '안녕'이 도착했어요 · 2시간 전", '/memorial/R'],
    [received({ isLeftBehind: true }), "김철수님이 남긴 첫 번째 편지 '안녕'이 도착했어요 · 2시간 전", '/memorial/R'],
    [received({ senderId: SELF_RECIPIENT_ID }), "내가 보낸 첫 번째 편지 '안녕'이 도착했어요 · 2시간 전", '/memorial/R'],
    [received({ context: '부고 안내', fromName: '민수씨' }), "벨루가 민수씨를 대신해서 보낸 '안녕'이 도착했어요 · 2시간 전", '/memorial/R'],
    [received({ selfReply: true, fromName: '지금의 나' }), "지금의 내가 보낸 첫 번째 편지 '안녕'이 도착했어요 · 2시간 전", '/memorial/R'],
    [{ systemLetters: [{ id: 'S', title: '환영해요', createdAt: AGO }] }, "벨루가 보낸 '환영해요'가 도착했어요 · 2시간 전", '/notice/S'],
    [{ noticeShares: [{ token: 'T', ownerName: '민수', createdAt: hoursAgo(17_280) }] }, '민수님이 부고 알림 명단을 미리 공유했어요 · 24개월 전', '/notice-share/T'],
    [{ joins: [{ id: 'J', name: '민수', createdAt: AGO }] }, '민수님이 초대 링크로 가입했어요 · 눌러서 인연으로 등록해 보세요 · 2시간 전', '/people/join?id=J'],
  ])('case %#', (sources, body, route) => {
    const items = feedOf(sources)
    // The whole list is compared, so a case also fails when its records give a second item.
    expect(items.map(item => [item.body, itemRoute(item)])).toEqual([[body, route]])
    // A stressed text that does not occur in the sentence would go unmarked without any error.
    for (const { text } of items.flatMap(item => item.highlight)) expect(body).toContain(text)
  })

  // Both reminders are on record for the letter due tomorrow, yet one item is expected, with the
  // age of the later one. Two days ahead, the general reminder of 120 hours ago gives "5일 전".
  test.each([
    [
      'two days',
      2,
      { sentAtByMessage: { L: hoursAgo(120) }, dueTomorrowSentAtByMessage: {} },
      "2일 후 '봄 편지' 편지가 오전 9시 5분에 민수에게 전달됩니다 · 5일 전",
    ],
    ['a day', 1, REMINDED.reminders, "내일 '봄 편지' 편지가 오전 9시 5분에 민수에게 전달됩니다 · 2시간 전"],
  ])('a letter that is due in %s is announced once, by the days that are left', (_, days, reminders, body) =>
    expect(bodiesOf({ ...due(days), reminders })).toEqual([body]),
  )

  test('a video made with the sending is paid for once, with the postage', () => {
    // The negative reward is told as postage of 7 ml. The video's 12 ml join that sentence, so the
    // item about the video names no amount, unlike the one for a letter not yet sent.
    const sent = { status: 'sent', deliveryMode: 'live_share', sentAt: AGO, deliveryRewardMl: -7 }
    expect(bodiesOf(letter({ ...sent, ...NARRATED, narrationNotifiedAt: AGO }))).toEqual([
      "민수에게 '봄 편지' 편지가 전달됐어요 · 편지 우편료 7ml를 사용했고 낭독 영상에 12ml 사용했어요 · 2시간 전",
      "민수에게 보낸 '봄 편지'에 AI 낭독 영상이 완성돼 첨부됐어요 · 2시간 전",
    ])
  })

  test('letters are counted by their sender, those too that are no longer listed', () => {
    // 721 hours is one more than the window of 720: such a letter is counted but not listed.
    const from = (fromName: string, hours: number) => ({
      id: hours,
      title: '꽃',
      fromName,
      senderId: fromName,
      arrivedAt: hoursAgo(hours),
    })
    // Comes from the same name but is a service letter; if it counted, the newest letter of 민수
    // would be the third.
    const obituary = { ...from('민수', 800), context: '부고 안내' }
    // The names differ within each pair, but the sender is the same: the first pair shares a
    // senderId, the second a selfPersona. Each newer letter is therefore the second.
    const renamed = [
      ...[from('김민준', 3), from('민준', 721)].map(letter => ({ ...letter, senderId: 'stranger' })),
      ...[from('꼬마', 4), from('열 살의 나', 721)].map(letter => ({ ...letter, selfReply: true, selfPersona: 'p7' })),
    ]
    expect(bodiesOf({ received: [from('민수', 1), from('지영', 2), from('민수', 721), obituary, ...renamed] })).toEqual(
      [
        "민수님이 보낸 두 번째 편지 '꽃'이 도착했어요 · 1시간 전",
        "지영님이 보낸 첫 번째 편지 '꽃'이 도착했어요 · 2시간 전",
        "김민준님이 보낸 두 번째 편지 '꽃'이 도착했어요 · 3시간 전",
        "꼬마가 보낸 두 번째 편지 '꽃'이 도착했어요 · 4시간 전",
      ],
    )
  })
})

// Many of these lie just beyond a limit that a case above keeps: 72 hours of grace, 48 hours for a
// delivery, one day ahead for a birthday. In the case with verifyAt, the moment is exactly now, so
// no hours are left to tell of.
test.each([
  ['no records', {}],
  ['a sign of life that is not yet due', trigger('active', -0.01)],
  ['one whose grace is over', trigger('active', 72)],
  ['one that the guardians are being asked about', trigger('active', 70, { verifyAt: hoursAgo(0) })],
  ['one that no guardian would be asked about', { ...trigger('active', 1), hasGuardians: false }],
  ['a letter that is kept for the dead', { ...due(3, WAITS), people: [{ ...MINSU, unproposed: 'dead' }] }],
  ['a letter for yesterday', { ...due(-1, WAITS), ...REMINDED }],
  ['a date that cannot be read', { ...due(1, { scheduledAt: 'soon' }), ...REMINDED }],
  ['a yearly letter that was not settled', letter({ sentAt: AGO, deliveryMode: 'after_death_yearly' })],
  ['a delivery more than two days ago', letter({ sentAt: hoursAgo(48.01) })],
  ['the user’s own reaction', letter({ likedAt: AGO, recipients: [MINSU, { id: SELF_RECIPIENT_ID, likedAt: AGO }] })],
  ['a letter still on its way', received({ arrivedAt: hoursAgo(-0.02) })],
  ['ml that the user saw coming', entry('alive_check', 3)],
  ['a birthday in two days', { people: [{ ...MINSU, birthdate: '1990-03-02' }] }],
])('nothing is told of %s', (_, sources) => expect(feedOf(sources)).toEqual([]))

test('what happens to a letter once more is news again', () => {
  // The id changes with the time of the reaction. The filter leaves out whatever else the sent
  // letter may bring.
  const idsAt = (hours: number) =>
    idsOf(letter({ status: 'sent', likedAt: hoursAgo(hours), likedReaction: 'heart' })).filter(id =>
      id.startsWith('liked'),
    )
  expect(idsAt(1)).toHaveLength(1)
  expect(idsAt(1)).not.toEqual(idsAt(2))
})

test('what is pinned leads, and then the newest', () => {
  // Has the label and the day of the birthday below, and the two are expected as one item: the
  // list holds two anniversaries, not three.
  const noted = [{ label: '생일', date: '2020-02-28' }]
  const people = [
    { ...MINSU, birthdate: '1990-03-01' },
    { ...JIYEONG, birthdate: '1990-02-28', anniversaries: noted },
  ]
  // The people at the end replace those that received brings along. A sign of life that is 0 hours
  // overdue already counts as due.
  const items = feedOf({ ...received({}), ...due(2, WAITS), ...trigger('active', 0), people })
  expect(items.map(({ kind, pinned }) => [kind, pinned])).toEqual([
    ['alive_due', true],
    ['defer', true],
    ['anniversary', true],
    ['memorial_arrived', undefined],
    ['anniversary', undefined],
  ])
})

describe('ids', () => {
  const birthday = { people: [{ ...MINSU, birthdate: '1990-03-01' }] }
  // Moves only the present; the records stay where they were.
  const later = (days: number) => new Date(NOW.getTime() + days * DAY_MS)

  test('stay while the occasion does', () => {
    // A day later the wording may change, such as the hours or days left, so an id must not be
    // built from it.
    for (const sources of [birthday, trigger('active', 1), due(3, WAITS)]) {
      expect(idsOf(sources, later(1))).toEqual(idsOf(sources))
    }
  })

  // Each pair meets the same situation again later. 1 - 2400 hours moves the base 100 days ahead,
  // so after 100 days the sign of life is again one hour overdue. 366 days lead to 29 February
  // 2028, the day before the next birthday. A letter due in 368 days is 3 days away after 365.
  test.each([
    ['the next overdue sign of life', idsOf(trigger('active', 1)), idsOf(trigger('active', 1 - 2400), later(100))],
    ['the next state', idsOf(trigger('verifying', 80)), idsOf(trigger('confirmed', 80))],
    ['the next birthday', idsOf(birthday), idsOf(birthday, later(366))],
    ['the next postponement', idsOf(due(3, WAITS)), idsOf(due(368, WAITS), later(365))],
  ])('are new for %s', (_, [first], [next]) => {
    // Without this, a list that came out empty would give undefined, which differs from any id and
    // would pass the next check.
    expect([first, next]).toEqual([expect.any(String), expect.any(String)])
    expect(next).not.toBe(first)
  })

  // Pairs a push with records that list what it is about. Only the first item is looked at, so the
  // records of a row should bring that one first.
  const LISTED: [PushPayload, object][] = [
    [{ type: 'alive_check' }, trigger('active', 1)],
    [{ type: 'trigger_verifying' }, trigger('verifying', 80)],
    [{ type: 'guardian_lost' }, { guardians: [{ id: 'g', isLost: true }] }],
    [{ type: 'letter_due_soon', messageId: 'L' }, due(7, WAITS)],
    [
      { type: 'letter_due_tomorrow', messageId: 'L' },
      { ...due(1), ...REMINDED },
    ],
    [{ type: 'letter_deferred', messageId: 'L' }, due(365, { deferredAt: AGO })],
    [{ type: 'delivery_reward', messageId: 'L' }, letter({ sentAt: AGO })],
    [{ type: 'schedule_reward', messageId: 'L' }, letter({ scheduleRewardAt: AGO })],
    [{ type: 'letter_liked', messageId: 'L' }, letter({ likedAt: AGO })],
    [{ type: 'narration_done', messageId: 'L' }, letter({ ...NARRATED, narrationNotifiedAt: AGO })],
    [
      { type: 'narration_failed', messageId: 'L' },
      letter({ ...NARRATED, narrationNotifiedAt: AGO, narrationStatus: 'failed' }),
    ],
    [{ type: 'anniversary_soon', recipientId: 'minsu', label: '생일' }, birthday],
    [{ type: 'memorial_arrived', memorialId: 'R' }, received({})],
    [{ type: 'system_letter_arrived', letterId: 'S' }, { systemLetters: [{ id: 'S', createdAt: AGO }] }],
    [{ type: 'notice_share', token: 'T' }, { noticeShares: [{ token: 'T', ownerName: '민수', createdAt: AGO }] }],
  ]
  test.each(LISTED)('are those that the push %j names', (push, sources) => {
    // When nothing is listed, the empty id begins with no prefix and its colon.
    const [id = ''] = idsOf(sources)
    const { ids, prefixes } = seenTargetsOf(push)
    // The colon keeps a prefix from matching another kind whose name merely begins the same way.
    expect(ids.includes(id) || prefixes.some(prefix => id.startsWith(`${prefix}:`))).toBe(true)
  })

  test('each push that names one is tried above', () => {
    // Holds a value for each field that a push above uses, so one object can serve all kinds.
    const named = { memorialId: 'x', letterId: 'x', token: 'x', messageId: 'x', recipientId: 'x', label: 'x' }
    // Kinds that point at no item give empty lists and drop out.
    const naming = PUSH_KINDS.filter(type => Object.values(seenTargetsOf({ type, ...named })).flat().length > 0)
    // Works in both directions: a push kind that names an item but has no row fails, and so does a
    // row whose kind names none.
    expect(LISTED.map(([{ type }]) => type).toSorted()).toEqual(naming.toSorted())
  })
})

// Where two texts overlap, the one that begins earlier in the line wins, whatever their order in
// the list: "봄 여름" begins at 0 and "여름 가을" at 2. A text that is not in the line, such as "겨울", is
// passed over.
test.each([
  ['only the first occurrence', '봄 여름 봄', ['봄'], '[봄] 여름 봄'],
  ['in the order of the line', '봄 여름 가을', ['가을', '겨울', '봄'], '[봄] 여름 [가을]'],
  ['the earlier of two that overlap', '봄 여름 가을', ['여름 가을', '봄 여름'], '[봄 여름] 가을'],
])('a line stresses %s', (_, line, texts, marked) => {
  const segments = segmentsOf(
    line,
    texts.map(text => ({ text })),
  )
  // Joining all segments also shows that no part of the line is lost or doubled.
  expect(segments.map(({ text, highlight }) => (highlight ? `[${text}]` : text)).join('')).toBe(marked)
})

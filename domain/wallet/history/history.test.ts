/*
 * Checks the path of a wallet entry through the history: grouping into lists, title, cause, card,
 * tap, highlight and chip colour. Most cases are rows of a table that build an entry from a
 * reason, an amount and the few fields that matter, and compare the result with exact text. Cards
 * and taps also get a small set of present people and letters, so that names and links can be
 * tested against people who are still there or gone.
 */
import { contrastOf } from '@/domain/math/contrast'
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import { type Current, historyCard, historyTap } from './cards'
import { veluCauseOf } from './causes'
import { chipColorsOf } from './chipColors'
import { historyLists, isHighlightTarget } from './lists'
import { extractTitle } from './titles'

/**
 * The reason doubles as the id unless a case gives another. The given fields are spread last and
 * so replace the defaults, among them the label, which shows up in results that fall back on it.
 */
const entry = (reason: string, amount: number, fields: Partial<PointTransaction> = {}): PointTransaction => ({
  id: reason,
  reason,
  amount,
  label: '가입 보너스',
  createdAt: '2026-03-01T10:00:00Z',
  recipientAvatarUrl: null,
  ...fields,
})

test('the hits of one game on one day in Korea are one row, and at equal times earnings come first', () => {
  const hit = (reason: string, word: string, time: string) =>
    entry(reason, 1, { id: word, detail: `'${word}'`, createdAt: `2026-03-01T${time}:00Z` })
  // Times are in UTC and Korea is nine hours ahead: 14:59 is 23:59 on 1 March there, while 15:01
  // is already 00:01 on 2 March, so '귤' stays out of the group. The entries are given newest
  // first, because grouping takes the first hit it meets as the newest and reverses the words.
  const { all, earn, spend } = historyLists([
    hit('crossword', '귤', '15:01'),
    entry('letter_send', -7, { createdAt: '2026-03-01T14:59:00Z' }),
    hit('crossword', '감', '14:59'),
    hit('wordchain', '밤', '14:00'),
    hit('crossword', '배', '13:00'),
    entry('nothing', 0),
    hit('crossword', '사과', '09:00'),
  ])
  // The three crossword hits of 1 March become one row with the id and time of the newest, '감',
  // the sum 3 and the words from oldest to newest. That row ties with the postage at 14:59 and
  // stays in front, since earnings are put first and the sort is stable. '밤' is alone in its game
  // and still gets the merged form of detail.
  expect(all.map(({ id, amount, detail }) => [id, amount, detail])).toEqual([
    ['귤', 1, "'귤 성공'"],
    ['감', 3, "'사과·배·감 성공'"],
    ['letter_send', -7, undefined],
    ['밤', 1, "'밤 성공'"],
  ])
  // The entry with amount 0 is neither earned nor spent, so it is missing from each list.
  expect([earn.length, spend.length]).toEqual([3, 1])
})

// Quotes are matched from the first to the last, so a title may hold its own. An amount is removed
// inside or behind them. A quoted title is put on one line, while unquoted text keeps its line
// break and just has its blanks narrowed. A title that ends up empty gives way to the label.
test.each([
  ["'엄마의 '봄'\n편지' (1,000ml)", "엄마의 '봄' 편지"],
  ["'봄 (7P)'", '봄'],
  ['10,000원 (데모 · 결제 없음)', '10,000원'],
  ['첫  줄\n둘째 줄 (3ml)', '첫 줄\n둘째 줄'],
  ["' '", '이름표'],
  [undefined, '이름표'],
])('the title of %j', (detail, title) => expect(extractTitle(detail, '이름표')).toBe(title))

// biome-ignore format: a table
test.each([
  [entry('crossword', 3, { detail: "'사과·배·감 성공'" }), "낱말 퍼즐에서 '사과·배·감'을 맞혀서"],
  [entry('crossword', 1, { detail: '감' }), '낱말 퍼즐을 맞혀서'],
  [entry('wordchain', 1, { detail: "'하늘'" }), "끝말잇기를 '하늘'로 이어서"],
  [entry('wordchain', 1, { detail: "'구름'" }), "끝말잇기를 '구름'으로 이어서"],
  [entry('delivery_reward', 7, { detail: "'가나다라마바사아자차칸'" }), "편지 '가나다라마바사아자차칸'을 전달해서"],
  [entry('delivery_reward', 7, { detail: "'가나다라마바사아자🌸타칸'" }), "편지 '가나다라마바사아자🌸…'를 전달해서"],
  [entry('letter_send', -7, { detail: '봄 편지' }), "편지 '봄 편지'의 우편료로"],
  [entry('letter_send', -7, { detail: '두\n줄' }), '편지 우편료로'],
  [entry('words_milestone_10', 30, { label: '단어 등록' }), '자주 쓰는 단어를 10개 등록해서'],
  [entry('words_milestone_10', 9), '자주 하는 말을 3개 남겨서'],
  [entry('words_milestone_1', 1), '자주 하는 말을 1개 남겨서'],
  [entry('invite_reward', 100, { recipientName: '민수씨' }), '민수씨가 초대로 시작해 첫 편지를 써서'],
  [entry('invite_reward', 100, { recipientName: '지수', label: '내가 보낸 편지로 시작' }), '지수님이 내 편지를 받고 시작해 첫 편지를 써서'],
  [entry('invite_joined', 50, { recipientName: '선생님' }), '선생님의 초대로 시작해서'],
  [entry('invite_joined', 50, { label: '받은 편지로 시작' }), '받은 편지로 시작해서'],
  [entry('velu_baseline_boost_2', 50), '가입 보너스 기준이 올라서'],
  [entry('ai_usage', -30, { label: 'AI 글쓰기 도움' }), 'AI 글쓰기 도움으로'],
])('cause %#', (of, cause) => expect(veluCauseOf(of)).toBe(cause))

/**
 * The present name differs from the '어머니' stored in the entries below, so a card shows which of
 * the two it used.
 */
const MOM = { id: 'mom', name: '엄마', relation: '어머니' }
/**
 * The letter 'own' and the person 'gone' are left out on purpose: their cards have to rely on what
 * the entry itself holds. In 'shared' oneself is listed first, yet the card must name the mother
 * first.
 */
const current: Current = {
  people: new Map([
    ['mom', MOM],
    ['daughter', { id: 'daughter', name: '이수민', relation: '자녀' }],
  ]),
  letters: new Map([['shared', { recipients: [{ id: 'self', name: '지금의 나' }, MOM] }]]),
}
/**
 * Has the form that parseStorageDetail reads: the title '봄', the tail ' 외 2통' and the note '11일
 * 보관'. A detail that departs from it leaves the card without a note.
 */
const FEE = "'봄' 외 2통 · 11일 보관 · 보낼 편지 3통"
const toMom = { detail: "'봄'", messageId: 'own', recipientId: 'mom', recipientName: '어머니' }

// biome-ignore format: a table
test.each([
  ['a person by their present name', entry('letter_send', -7, toMom), ['엄마께 보낸', "'봄'", undefined, 1]],
  ['one who is gone', entry('narration_generation', -9, { ...toMom, recipientId: 'gone' }), ['어머니에게 쓴', "'봄'", undefined, 1]],
  ['several, oneself last', entry('letter_send', -7, { ...toMom, messageId: 'shared' }), ['엄마 외 1명에게 보낸', "'봄'", undefined, 2]],
  ['a fee', entry('storage_fee_prorated', -1, { ...toMom, detail: FEE }), ['엄마께 보낼', "'봄' 외 2통", '11일 보관', 1]],
  ['a fee without a person', entry('storage_fee_prorated', -1, { messageId: 'own', detail: FEE }), [undefined, '봄', '11일 보관', 0]],
  ['a fee that reads otherwise', entry('storage_fee_prorated', -1, toMom), [undefined, '봄', undefined, 0]],
  ['a refund', entry('narration_refund', 9, { detail: "'봄'" }), ['낭독 영상 생성에 실패해서 벨루가 환불됐어요', "'봄'", undefined, 0]],
  ['a cancelled letter', entry('schedule_reward_reverted', -7, toMom), ['엄마께 남겨뒀던', "'봄' 편지 삭제", undefined, 1]],
  ['a memo', entry('memo_reward', 3, toMom), [undefined, '엄마에 대한\n한 줄 메모를 남겼어요', undefined, 1]],
  ['a memo about a daughter', entry('memo_reward', 3, { recipientId: 'daughter' }), [undefined, '수민이에 대한\n한 줄 메모를 남겼어요', undefined, 1]],
  ['a memo that only names someone', entry('memo_reward', 3, { detail: '지수에 대한 한 줄' }), [undefined, '지수에 대한\n한 줄 메모를 남겼어요', undefined, 0]],
])('the card of %s', (_, of, lines) => {
  const { firstLine, title, note, faces } = historyCard(of, current)
  // Faces are compared by number, not by who they are.
  expect([firstLine, title, note, faces.length]).toEqual(lines)
})

// biome-ignore format: a table
test.each([
  [entry('music_letter', -30, toMom), { path: '/receive/preview?id=own' }],
  [entry('narration_refund', 9, toMom), { path: '/receive/preview?id=own' }],
  [entry('letter_send', -7, { recipientId: 'mom' }), { toast: '이미 삭제된 편지예요', variant: 'info' }],
  [entry('memo_reward', 3, toMom), { path: '/people/add?id=mom' }],
  [entry('recipient_added', 5, { recipientId: 'gone' }), { toast: '이미 삭제된 인연이에요', variant: 'info' }],
  [entry('invite_reward', 100, { ...toMom, inviteJoinId: 'j' }), { path: '/people/join?id=j' }],
  [entry('invite_reward', 100, { recipientId: 'gone', inviteRecipientId: 'mom' }), { path: '/people/add?id=mom' }],
  [entry('words_milestone_2', 3), { path: '/settings/profile?tab=words' }],
  [entry('signup_bonus', 1000), { toast: '가입 보너스로 벨루가 1,000ml 늘어났어요', variant: 'success' }],
  [entry('portrait_generation', -10), { toast: '내 사진을 생성해서 벨루 10ml를 사용했어요', variant: 'info' }],
])('tap %#', (of, tap) => expect(historyTap(of, current)).toEqual(tap))

// Both parts must fit: the pointer has to equal the entry's id, letter or person, and one of the
// listed reasons has to equal the entry's. 'letter_send_again' fails because reasons are compared
// whole, not by their beginning.
test.each([
  [{ highlight: 'own', highlightReason: 'delivery_reward,letter_send' }, true],
  [{ highlight: 'mom', highlightReason: 'letter_send' }, true],
  [{ highlight: 'own', highlightReason: 'letter_send_again' }, false],
  [{ highlight: 'own' }, false],
  [{ highlightReason: 'letter_send' }, false],
])('%j points at the postage: %s', (pointer, isTarget) =>
  expect(isHighlightTarget(entry('letter_send', -7, toMom), pointer)).toBe(isTarget),
)

test('a chip keeps its colour where that can be read, and is shaded until it can elsewhere', () => {
  const text = (reason: string, isDark: boolean) => chipColorsOf({ reason, amount: 1 }, isDark).text
  // An unknown reason with amount 1 falls back on blue. Both colours reach the needed contrast at
  // step 0 and so come back as they are.
  expect([text('unknown', false), text('letter_send', true)]).toEqual(['#2F5CC6', '#E1A647'])
  // The grounds and limits here repeat those in chipColors.ts and have to change along with them.
  expect(contrastOf(text('letter_send', false), '#F7F7F7')).toBeGreaterThanOrEqual(4.8)
  expect(contrastOf(text('recipient_added', true), '#282A2E')).toBeGreaterThanOrEqual(5.5)
})

/*
 * Checks the two banner lines for the states a day can be in, and the week in which a content
 * counts as new. Each case changes only what matters to it on top of a quiet noon, and the two
 * lines are compared as one string joined by "|".
 */
import { chargeBannerLines, isNewContent } from './chargeBanner'
import { CHARGE_CONTENTS, type ChargeId } from './chargeContents'

/**
 * The fixed offset makes these Korean times, whatever the time zone of the machine.
 */
const at = (time: string, day = '2026-12-01') => Date.parse(`${day}T${time}+09:00`)
/**
 * Marks everything as done except the ids given, so `allBut()` is a finished day.
 */
const allBut = (...open: ChargeId[]) => Object.fromEntries(CHARGE_CONTENTS.map(({ id }) => [id, !open.includes(id)]))
/**
 * Every id is passed as open, so nothing is done yet, but each state is known.
 */
const NONE = allBut(...CHARGE_CONTENTS.map(({ id }) => id))
const TWO_LEFT = allBut('word-rain', 'crossword')

// Minutes are rounded up: at 19:59:59 there are 241 left, one too many for the evening, and at
// 23:00:59 there are still 60, a full hour. At 23:01 the 59 left make no hour.
test.each([
  ['a state is missing', { done: { ...NONE, crossword: undefined } }, undefined],
  [
    'all done, also in the evening',
    { done: allBut(), todayMl: 32, nowMs: at('21:00') },
    '오늘 32ml가 늘어났어요|내일 또 만나요',
  ],
  ['all done for nothing', { done: allBut() }, '오늘은 벨루가 늘어나지 않았어요|내일은 더 잘할 수 있어요'],
  [
    'an open chain that has paid all',
    { done: allBut('word-chain'), todayMl: 32, todayByReason: { wordchain: 3 } },
    '오늘 32ml가 늘어났어요|내일 또 만나요',
  ],
  [
    'just before the evening',
    { done: TWO_LEFT, nowMs: at('19:59:59') },
    '아직 15ml를 더 받을 수 있어요|말 받아쓰기가 기다리고 있어요',
  ],
  ['the evening', { done: TWO_LEFT, nowMs: at('20:00') }, '오늘이 4시간 남았어요|15ml를 아직 받을 수 있어요'],
  [
    'seconds do not count',
    { done: TWO_LEFT, nowMs: at('23:00:59') },
    '오늘이 1시간 남았어요|15ml를 아직 받을 수 있어요',
  ],
  [
    'the last hour goes before the hello',
    { done: allBut('alive-hello'), nowMs: at('23:01') },
    '오늘이 1시간도 안 남았어요|3ml를 아직 받을 수 있어요',
  ],
  ['only the hello', { done: allBut('alive-hello') }, '안부 한 번이면 3ml가 더해져요|오늘도 잘 있다고 남겨 주세요'],
  ['a newcomer', { done: NONE }, '충전소에 오신 걸 환영해요|매일 최대 32ml까지 채울 수 있어요'],
  [
    'a new day',
    { done: NONE, weekMl: 5, nowMs: at('00:00') },
    '오늘 최대 32ml를 받을 수 있어요|가볍게 하나만 해 볼까요?',
  ],
  [
    'a game left half-way',
    { done: NONE, todayMl: 4, todayByReason: { word_rain: 4 }, pick: 0.99 },
    '아직 28ml를 더 받을 수 있어요|낱말 퍼즐이 기다리고 있어요',
  ],
])('the lines: %s', (_, day, lines) => {
  // Noon keeps the evening lines out of the cases that set no time.
  const quiet = { contents: CHARGE_CONTENTS, todayMl: 0, todayByReason: {}, weekMl: 0, nowMs: at('12:00') }
  expect(chargeBannerLines({ ...quiet, ...day })?.join('|')).toBe(lines)
})

// Seven days from midnight in Korea: the 16th is the first, and the 23rd is already outside.
test.each([
  ['2026-10-15', '23:59', false],
  ['2026-10-16', '00:00', true],
  ['2026-10-22', '23:59', true],
  ['2026-10-23', '00:00', false],
])('launched on 16 October, on %s at %s in Korea it is new: %s', (day, time, isNew) =>
  expect(isNewContent({ launchedAt: '2026-10-16' }, at(time, day))).toBe(isNew),
)

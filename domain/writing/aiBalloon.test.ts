/*
 * Plays the balloon's schedule through time: each show returns a new record, which decides when
 * the next is due. The report is then checked against records built by the same steps.
 */
import {
  type AiBalloonRecord,
  afterDismissal,
  afterPress,
  afterShow,
  aiBalloonReport,
  isAiBalloonDue,
  NEW_AI_BALLOON,
} from './aiBalloon'

/**
 * Days past the end of January roll over into later months.
 */
const at = (day: number, hour = 9) => new Date(2026, 0, 1 + day, hour)

/** When it shows to someone who comes at all these moments. */
function shows(start: AiBalloonRecord, moments: Date[]) {
  let record = start
  // The filter depends on order: each show changes the record that later moments are tested with.
  return moments.filter(now => {
    const isDue = isAiBalloonDue('branch', record, now)
    if (isDue) record = afterShow(record, now)
    return isDue
  })
}
const days = (count: number, step = 1, first = 0) => Array.from({ length: count }, (_, i) => first + i * step)

// Day 14 is already in the late phase, but its first gap is still one day; gaps of two and then
// three days follow, giving 16, 19, 22. Dismissal doubles them all.
test.each([
  ['daily, then more rarely, 24 times', NEW_AI_BALLOON, [...days(15), 16, ...days(8, 3, 19)]],
  ['half as often once tapped away', afterDismissal(NEW_AI_BALLOON), [...days(8, 2), 18, ...days(15, 6, 24)]],
  ['19 reminders after a press', afterPress(NEW_AI_BALLOON, at(0)), [1, 2, 4, ...days(16, 3, 7)]],
])('the balloon comes %s', (_, record, expected) =>
  expect(
    shows(
      record,
      days(200).map(day => at(day)),
    ),
  ).toEqual(expected.map(day => at(day))),
)

test('twice a day at most, three hours apart', () =>
  expect(
    shows(
      NEW_AI_BALLOON,
      [9, 11, 12, 20].map(hour => at(0, hour)),
    ),
  ).toEqual([at(0, 9), at(0, 12)]))

const shownOnce = afterShow(NEW_AI_BALLOON, at(0))
// After dismissal the gap is two days, so one day later one is left.
test.each([
  [NEW_AI_BALLOON, at(0), '첫 주(1/14일째) — 지금 나와요'],
  [shownOnce, at(0, 11), '오늘 한 번 나왔어요 — 3시간 뒤에 한 번 더 나와요'],
  [afterShow(shownOnce, at(0, 12)), at(0, 20), '오늘 2번 다 나왔어요'],
  [afterDismissal(shownOnce), at(1), '첫 주(2/14일째) — 1일 뒤에 나와요'],
  [afterShow(shownOnce, at(14)), at(15), '첫 주 이후 — 1일 뒤에 나와요'],
  [afterPress(shownOnce, at(3)), at(3), '1일 뒤에 나와요(다시 알림 1번째)'],
  [afterPress(shownOnce, at(3)), at(4), '지금 나와요(다시 알림)'],
  [{ ...shownOnce, seen: { ...shownOnce.seen, count: 24 } }, at(1), '안 나와요 — 안 눌렀고 24번을 다 봤어요'],
])('the report tells when it comes next (%#)', (record, now, status) =>
  expect(aiBalloonReport('branch', record, now).split('→ ')[1]).toBe(status),
)

import {
  type AiBalloonRecord,
  afterDismissal,
  afterPress,
  afterShow,
  isAiBalloonDue,
  NEW_AI_BALLOON,
} from './aiBalloon'

const at = (day: number, hour = 9) => new Date(2026, 0, 1 + day, hour)

/** When it shows to someone who comes at all these moments. */
function shows(start: AiBalloonRecord, moments: Date[]) {
  let record = start
  return moments.filter(now => {
    const isDue = isAiBalloonDue('branch', record, now)
    if (isDue) record = afterShow(record, now)
    return isDue
  })
}
const days = (count: number, step = 1, first = 0) => Array.from({ length: count }, (_, i) => first + i * step)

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

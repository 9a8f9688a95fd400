/*
 * Checks when the colour card appears and how it words the time passed, and where a banner's first
 * line may wrap.
 */
import { DAY_MS } from '@/domain/time/calendarDay'
import { softBreakFirstLine, veluColorCopy } from './bannerCopy'

const NOW = 1000 * DAY_MS

// Days are rounded down, so 29.99 gives no card. 360 days make twelve months, which has no word,
// and so read as at least one year.
test.each([
  [29.99, undefined],
  [30, '한 달'],
  [119, '석 달'],
  [359, '열한 달'],
  [360, '1년'],
  [729, '1년'],
  [730, '2년'],
])('%s days after the colour was changed, the card says: %s', (days, passed) =>
  expect(veluColorCopy(NOW - days * DAY_MS, NOW)?.title).toBe(passed && `벨루 색을 바꾼 지 ${passed}이 지났어요`),
)

// An underscore stands for a no-break space.
test.each([
  ['the first space', 1, '가 나_다\n라 마'],
  ['the second space', 3, '가_나 다\n라 마'],
  ['a letter', 2, '가 나 다\n라 마'],
  ['a space of the second line', 7, '가 나 다\n라 마'],
  ['nothing', undefined, '가 나 다\n라 마'],
])('a soft break at %s', (_, at, text) =>
  expect(softBreakFirstLine('가 나 다\n라 마', at).replaceAll('\u00A0', '_')).toBe(text),
)

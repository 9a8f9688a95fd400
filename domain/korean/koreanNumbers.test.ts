/*
 * Tries koOrdinal at its edges: 20 alone becomes 스무, while 0 and 1000 keep their digits.
 */
import { koOrdinal } from './koreanNumbers'

test.each([
  [0, '0번째'],
  [1, '첫 번째'],
  [2, '두 번째'],
  [11, '열한 번째'],
  [20, '스무 번째'],
  [21, '스물한 번째'],
  [101, '백한 번째'],
  [120, '백스물 번째'],
  [250, '이백쉰 번째'],
  [999, '구백아흔아홉 번째'],
  [1000, '1000번째'],
])('%i', (n, ordinal) => expect(koOrdinal(n)).toBe(ordinal))

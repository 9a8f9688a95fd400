/*
 * Checks how a transcript is judged against a phrase, and which phrase follows.
 */
import { verdictOn, withNextPhrase } from './readAloud'

test.each([
  ['other blanks, punctuation and capitals', 'ai도움, 받기!', false, 'match'],
  ['more words after it', 'AI 도움 받기 좋아', false, 'miss'],
  ['a shorter text that is not final, even a wrong one', '오이', false, null],
  ['a shorter text that is final', 'AI 도움', true, 'miss'],
  ['the full length with a wrong syllable', 'AI 도움 받자', false, 'miss'],
])('a transcript with %s', (_, transcript, isFinal, verdict) =>
  expect(verdictOn('AI 도움 받기', transcript, isFinal)).toBe(verdict),
)

test('no phrase comes again until all have been shown', () => {
  // 봄 is in the pool twice, but showing it once uses up both, since phrases are compared by their
  // text.
  const pool = ['봄', '여름', '봄']
  expect(withNextPhrase(['봄'], pool, () => 0)).toEqual(['봄', '여름'])
  expect(withNextPhrase(['봄', '여름'], pool, () => 0)).toEqual(['봄'])
})

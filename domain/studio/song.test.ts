/*
 * Checks how lyrics are cleaned, how their caption names the writer, and how a mood's colours are
 * darkened.
 */
import { cleanLyrics, lyricsCaption, tonesOf } from './song'

// A tag has to begin with a Latin letter, so [후렴] and [1절] stay.
test.each([
  ['[Verse 1]\r\n 가 \r\n[ Pre-Chorus]\r\n나', '가\n\n나'],
  ['가 [Hook] 나', '가\n\n나'],
  ['[Intro]\n[Outro]', ''],
  ['[후렴] 가\n[1절]', '[후렴] 가\n[1절]'],
  [null, ''],
])('the lyrics %j read %j', (lyrics, read) => expect(cleanLyrics(lyrics)).toBe(read))

test.each([
  ['내가 쓴 편지', ' 봄\n편지 ', '이 노래는 내가 쓴 “봄 편지” 편지 내용으로 만들었어요'],
  ['순자님', '', '이 노래는 순자님이 보낸 편지 내용으로 만들었어요'],
  ['엄마', '', '이 노래는 엄마가 보낸 편지 내용으로 만들었어요'],
  ['벨루', null, '이 노래는 보낸 사람의 편지 내용으로 만들었어요'],
])('lyrics from %s are introduced', (from, title, caption) => expect(lyricsCaption(from, title)).toBe(caption))

// White gets the least saturation, 0.25, and lightness capped at 0.16, hence #331F1F. The
// unreadable "blue" falls back to slate.
test.each([
  ['no colours', undefined, ['#14213D', '#3A2E5A', '#1F4E5F']],
  ['bright ones', ['#FFFFFF', 'ffffff', ' #FF0000 '], ['#331F1F', '#804D4D', '#BD0F0F']],
  ['an unreadable and a missing one', ['#14213D', 'blue'], ['#14213D', '#212C3B', '#1F4E5F']],
])('a mood with %s is dark enough for white text', (_, colors, tones) =>
  expect(Object.values(tonesOf({ colors }))).toEqual(tones),
)

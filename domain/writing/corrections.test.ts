/*
 * Checks both the corrected text and the marked stretches, which are read back by slicing the new
 * text. Words are sought in the original text, so a replacement is never corrected again.
 */
import { applyCorrections } from './corrections'

// biome-ignore format: a table
test.each<[string, string, [string, string][], string, string[]]>([
  ['in any order', '몇일 뒤에 갈께', [['갈께', '갈게'], ['몇일', '며칠']], '며칠 뒤에 갈게', ['며칠', '갈게']],
  ['the same mistake twice', '안되 안되', [['안되', '안 돼'], ['안되', '안 돼']], '안 돼 안 돼', ['안 돼', '안 돼']],
  ['never within another', '안되요', [['안되요', '안 돼요'], ['되요', '돼요']], '안 돼요', ['안 돼요']],
  ['never in what was put in', '가 나', [['가', '나'], ['나', '다']], '나 다', ['나', '다']],
  ['a word taken out', '정말 정말 좋아', [['정말 ', '']], '정말 좋아', ['']],
  ['nothing for what is empty, absent or right', '좋아', [['', '!'], ['싫어', '좋아'], ['좋아', '좋아']], '좋아', []],
])('corrections: %s', (_, text, pairs, expected, marked) => {
  const corrected = applyCorrections(text, pairs.map(([from, to]) => ({ from, to })))
  expect(corrected.text).toBe(expected)
  // Places follow their position in the text, not the order of the corrections; a removed word
  // leaves an empty stretch.
  expect(corrected.places.map(({ start, end }) => corrected.text.slice(start, end))).toEqual(marked)
})

/*
 * Checks the number and wording of the diary prompts, and that a draw avoids the prompt shown
 * before it.
 */
import { DIARY_PROMPTS, randomDiaryPrompt } from './diaryPrompts'

test('there are 1,000 different prompts, each a short polite question or invitation', () => {
  expect(new Set(DIARY_PROMPTS).size).toBe(1000)
  // The dot does not match a line break, so this also keeps each prompt on one line.
  expect(DIARY_PROMPTS.filter(text => !/^.{15,34}$/.test(text) || !/(요\?|세요)$/.test(text))).toEqual([])
})

test('a prompt never follows itself', () => {
  const [first, second] = DIARY_PROMPTS
  // The random source is fixed at 0, so the first prompt is expected each time, except where it
  // was the previous one: then the second takes its place.
  expect([undefined, first, second].map(previous => randomDiaryPrompt(previous, () => 0))).toEqual([
    first,
    second,
    first,
  ])
})

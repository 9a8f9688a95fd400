/*
 * Guards the sample chat against edits that would change its number of lines, their length, the
 * turns of its speakers or its tone.
 */
import { SNS_CHAT } from './snsChat'

const texts = SNS_CHAT.map(([, text]) => text)
const linesOf = (speaker: string) => SNS_CHAT.filter(([who]) => who === speaker).length

test('The chat keeps the length and rhythm that its scene is timed for', () => {
  // The two speakers add up to the total, 55 and 51 to 106, so a line by anyone else would show.
  expect([SNS_CHAT.length, linesOf('them'), linesOf('me')]).toEqual([106, 55, 51])
  expect(texts.filter(text => text.length > 18 || text.includes('\n'))).toEqual([])
  // Each line becomes the first letter of its speaker, t or m. Three in a row by one speaker pass,
  // but four do not.
  expect(SNS_CHAT.map(([who]) => who[0]).join('')).not.toMatch(/t{4}|m{4}/)
})

test('It laughs and cries as people do in chats', () => {
  // The range holds single Korean letters, as in ㅋㅋ or ㅠㅠ, but no full syllables. Of the 16 lines
  // that have some, 2 are made of nothing else.
  expect(texts.filter(text => /[ㄱ-ㅣ]/.test(text))).toHaveLength(16)
  expect(texts.filter(text => /^[ㄱ-ㅣ]+$/.test(text))).toHaveLength(2)
})

/*
 * Checks how links are found in a letter's text and under which of its lines the preview card of a
 * link stands.
 */
import { extractFirstUrl, findCardLineIndex, isUrlWord } from './bodyLinks'

// A word is a link only if it starts with one, so a leading bracket or 여기 rules it out, though the
// address inside is still extracted.
test.each([
  ['https://a.kr/길', true, 'https://a.kr/길'],
  ['http://a.kr/b.', true, 'http://a.kr/b'],
  ['("https://a.kr/b")!', false, 'https://a.kr/b'],
  ['[https://a.kr]', false, 'https://a.kr]'],
  ['여기https://a.kr 또 https://b.kr', false, 'https://a.kr'],
  ['HTTPS://a.kr', false, null],
  ['www.a.kr', false, null],
  ['https://', false, null],
])('the link in %s', (text, isLink, first) => {
  expect(isUrlWord(text)).toBe(isLink)
  expect(extractFirstUrl(text)).toBe(first)
})

const LINES = ['안녕', '(https://c.kr)', '봐 https://a.kr', 'https://b.kr 도']
const card = (url: string, sourceUrl?: string) => ({
  url,
  sourceUrl,
  title: '',
  description: null,
  image: null,
  domain: '',
})

test.each([
  ['the line with the link as it was typed', LINES, card('https://a.kr', 'https://b.kr'), 3],
  ['the line with its address', LINES, card('https://b.kr'), 3],
  ['the first line with any link', LINES, card('https://c.kr'), 2],
  ['no line when the link is in brackets', LINES.slice(0, 2), card('https://c.kr'), -1],
  ['no line without a card', LINES, null, -1],
])('a card stands under %s', (_, lines, preview, index) => expect(findCardLineIndex(lines, preview)).toBe(index))

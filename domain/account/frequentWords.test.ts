/*
 * Pins down which typed words checkWordRules accepts, and which refusal wins when several would
 * fit. The emoji counts as one of twelve characters, though it takes two UTF-16 units.
 */
import { checkWordRules } from './frequentWords'

const PRIVATE = '연락처·링크·긴 숫자 같은 정보는 남길 수 없어요'
const KNOWN = ['화이팅', 'ok', '아 진짜']

test.each([
  ['blanks at the ends', '  고마워  ', '고마워'],
  ['a line break', '고마워\n 진짜', '고마워 진짜'],
  ['three digits', '123번', '123번'],
  ['a longer ending than a known domain', 'x.community', 'x.community'],
  ['exactly twelve characters', '가나다라마바사아자차카😀', '가나다라마바사아자차카😀'],
])('%s may stay', (_, typed, word) => expect(checkWordRules(typed, KNOWN)).toEqual({ ok: true, word }))

// The order of the checks matters: the link has 44 characters, yet it is refused as private, not
// as too long.
test.each([
  ['nothing', ' ', '단어를 입력해 주세요'],
  ['marks only', '~~', '글자가 들어간 말을 입력해 주세요'],
  ['a year', '2024년', PRIVATE],
  ['a domain before Hangul', 'naver.co가', PRIVATE],
  ['a long link, before its length counts', `WWW.${'a'.repeat(40)}`, PRIVATE],
  ['thirteen characters', '가'.repeat(13), '너무 길어요. 12자 이하의 짧은 말버릇·표현만 남길 수 있어요'],
  ['another mark at the end', '화이팅!', '이미 저장된 단어예요'],
  ['another letter case', 'OK', '이미 저장된 단어예요'],
  ['another spacing', '아진짜', '이미 저장된 단어예요'],
])('%s is refused', (_, typed, message) => expect(checkWordRules(typed, KNOWN)).toMatchObject({ ok: false, message }))

// Leaving out index 0 skips '화이팅' itself. Leaving out index 1 still compares with it, and the
// exclamation mark doesn't count.
test('an edited word is no duplicate of itself, only of the others', () => {
  expect(checkWordRules('화이팅!', KNOWN, 0)).toEqual({ ok: true, word: '화이팅!' })
  expect(checkWordRules('화이팅!', KNOWN, 1)).toMatchObject({ code: 'duplicate' })
})

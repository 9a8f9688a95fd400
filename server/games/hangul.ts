const FIRST_SYLLABLE = 0xac00
const FINALS = 28
const INITIALS = 'ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ'
const VOWELS = 'ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ'
const PER_INITIAL = VOWELS.length * FINALS

const placeOf = (syllable: string) => syllable.charCodeAt(0) - FIRST_SYLLABLE
const initialOf = (syllable: string) => INITIALS.charAt(Math.floor(placeOf(syllable) / PER_INITIAL))
const vowelOf = (syllable: string) => VOWELS.charAt(Math.floor((placeOf(syllable) % PER_INITIAL) / FINALS))
const withInitial = (syllable: string, initial: string) =>
  String.fromCharCode(FIRST_SYLLABLE + INITIALS.indexOf(initial) * PER_INITIAL + (placeOf(syllable) % PER_INITIAL))

export const isHangul = (text: string) => /^[가-힣]+$/.test(text)

/** ㅅㄹㅎ for 사랑해. */
export const chosungOf = (word: string) => [...word].map(initialOf).join('')

/** What may follow a word in a chain: its last syllable, also in the form that 두음법칙 gives it (력 → 역, 락 → 낙). */
export function startsAfter(word: string): string[] {
  const last = word.slice(-1)
  const initial = initialOf(last)
  if ('ㄴㄹ'.includes(initial) && 'ㅑㅕㅖㅛㅠㅣ'.includes(vowelOf(last))) return [last, withInitial(last, 'ㅇ')]
  return initial === 'ㄹ' ? [last, withInitial(last, 'ㄴ')] : [last]
}

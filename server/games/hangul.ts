import { lettersOf, syllableOf } from '@/domain/korean/hangul'

const INITIALS = 'ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ'
const VOWELS = 'ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ'

const initialOf = (syllable: string) => INITIALS.charAt(lettersOf(syllable).initial)
const vowelOf = (syllable: string) => VOWELS.charAt(lettersOf(syllable).vowel)
const withInitial = (syllable: string, initial: string) =>
  syllableOf({ ...lettersOf(syllable), initial: INITIALS.indexOf(initial) })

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

import type { Recipient } from '@/domain/records/people/recipient'

// To whom a letter is proposed, about whom is asked, and which of their days are brought up. Writing stays possible to
// everybody.

const RITES = '기일|제사|장례|성묘|추모|추도|발인|49재|무지개다리'
// "만기일", "국제사진전" and "두 차례" hold such a word, too, and mean something else.
const MOURNING = new RegExp(
  `(?:^|[^가-힣]|엄마|아빠|머니|버지|[머버]님)(?:${RITES})|(?<![내네제한두세몇]\\s?|\\d\\s?)차례(?!대로)|\\d ?주기`,
)
const FROM_RITE_ON = new RegExp(`(${RITES}|차례|\\d+ ?주기).*$`)
const NOBODYS_NAME = /(^|\s)(고|故|첫|음력|양력|설날?|추석|명절)(?=\s|$)|의?\s*$/g

/** Whether an occasion is one on which somebody who has died is remembered. */
export const isMourning = (occasion: string) => MOURNING.test(occasion)

const inOneWord = (kin: string) => kin.replace(/엄마|어머님/g, '어머니').replace(/아빠|아버님/g, '아버지')

/** Whether it is the person themselves who is mourned, and nobody of theirs: "아빠 제사", not "민수 아버님 장례식". */
export function isMournedOn({ name = '', relation = '' }: Partial<Recipient>, occasion: string) {
  const named = occasion.replace(FROM_RITE_ON, '').replace(name, '').replace(NOBODYS_NAME, '').trim()
  return isMourning(occasion) && inOneWord(`${name} ${relation}`).includes(inOneWord(named))
}

export type Known = Pick<Recipient, 'name' | 'relation' | 'anniversaries' | 'unproposed'>

/** Of whose death the service or the user knows. */
export const hasDied = (person: Known) =>
  person.unproposed === 'dead' || person.anniversaries.some(({ label }) => isMournedOn(person, label))

/** Neither the dead nor anybody whom the user has blocked. */
export const mayBeProposed = (person: Known) => !person.unproposed && !hasDied(person)

/** Of the dead only the days on which they are remembered are brought up. */
export const mayBeBroughtUp = (person: Known, occasion: string) =>
  person.unproposed !== 'apart' && (isMourning(occasion) || mayBeProposed(person))

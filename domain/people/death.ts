import { ENDING_IN_NIEUN } from '@/domain/korean/hangul'
import type { Recipient } from '@/domain/records/people/recipient'

// Which words tell of a death, and of whose. What is added here is heard wherever it matters: among the days that are
// noted of people, in calendars, in letters, and by whatever proposes to write to somebody.

const DIED =
  '돌아가(?:[셨신]|시고)|세상을? ?(?:떠[났난나]|뜨셨|떴|뜬|등졌|등진)|하늘나라|무지개다리|(?<!특)별세|(?<![가-힣])(?:소천|선종하|영면|타계|작고하|임종(?!.{0,9}앞[두둔]))|운명하셨|숨(?:을|이)? ?(?:거두|거뒀|끊어졌|멎었)|명복'

/** Where the shorter words begin: "만기일" and "국제사진전" mean something else. */
const AT_START = '(?<=^|[^가-힣]|엄마|아빠|머니|버지|[머버]님)'
const FUNERAL = `장례|${AT_START}(?:발인|입관|빈소(?!년))|49재|사십구재|삼우제`

/** By these one remembers in later years; in a letter they are no grief yet. Not "두 차례". */
const RITES = `${AT_START}(?:기일|제사|성묘|추모|추도)|(?<![내네제한두세몇]\\s?|\\d\\s?)차례(?!대로)|\\d+ ?주기`

/** Somebody has died. */
export const DEATH = new RegExp(`${DIED}|${FUNERAL}`)
const MOURNING = new RegExp(`${DEATH.source}|${RITES}`)

/** Whether an occasion is one on which somebody who has died is remembered. */
export const isMourning = (occasion: string) => MOURNING.test(occasion)

/** What stands before whoever has died: "돌아가신 할머니 생신". Not "하늘나라로 간 날". */
const LATE = new RegExp(`(?:${DIED})\\S*(?: \\S+)??(?<=[${ENDING_IN_NIEUN}]) (?!날|지 |때|첫)`)
const FROM_DAY_ON = new RegExp(`(?:${MOURNING.source}|생일|생신).*$`)
/** And what stands behind a name: 아빠가, 민준이. Not the end of 아가 and 아이. */
const NOBODYS_NAME = /(^|\s)(고|故|첫|음력|양력|설날?|추석|명절)(?=\s|$)|(의|(?<=^|[가-힣]{2})(이?가|이|께서))?\s*$/g

const inOneWord = (kin: string) => kin.replace(/엄마|어머님/g, '어머니').replace(/아빠|아버님/g, '아버지')

/** Whether it is the person themselves who is mourned, and nobody of theirs: "아빠 제사", not "민수 아버님 장례식". */
export function isMournedOn(
  { name = '', relation = '' }: Partial<Pick<Recipient, 'name' | 'relation'>>,
  occasion: string,
) {
  if (!isMourning(occasion)) return false
  const named = occasion.replace(LATE, '').replace(FROM_DAY_ON, '').replace(name, '').replace(NOBODYS_NAME, '').trim()
  return inOneWord(`${name} ${relation}`).includes(inOneWord(named))
}

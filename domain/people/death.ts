import { ENDING_IN_NIEUN } from '@/domain/korean/hangul'
import { CAUSE, DIED, FOR_FOREBEARS, GONE_SINCE, MOURNING } from './deathWords'
import { aloud, isCalling } from './entries'
import { isPartner, type Named } from './kin'
import { isMeant, isMeantAsKin, isMeantByName, isSomebody, stemsOf, withoutName } from './meant'

// Whether a day that is noted of somebody tells of a death, and of whose.

const LAST_WORDS = new RegExp(`${GONE_SINCE}|기일(?![가-힣])`)
/** "아빠 보내드린 날", and what is left of "초코기일" without the name: behind whose it is, nothing else stands. */
const THEIR_LAST_DAY = new RegExp(`^(?:(.+?) )?(${LAST_WORDS.source})`)

/** How people write some of these words, and how they are read here. */
const SPELLINGS: [written: RegExp, read: string][] = [
  [/忌 ?日|(?<=^| )기 일(?= |$)/g, '기일'],
  [/(?<=^| )(재사|[젯잿]날|제사날)(?= |$)/g, '제사'],
  [/(돌아 |도라 ?|돌)가(?=[셨신심싱])/g, '돌아가'],
  [/돌아가싱/g, '돌아가신'],
  [/(49|사십구)(제|일재)/g, '49재'],
  [/삼오제/g, '삼우제'],
  // "엄마랑 작별한 날" is hers.
  [/(?<=엄마|아빠|머니|버지)(이?랑|하고|[와과]) ?작별한/g, ' 보낸'],
  [/(?<=^| )(막내|큰|작은|애들?) (?=이모|고모|삼촌|아빠|엄마)/g, '$1'],
]
/** (음 9.12), 음력 3월 3일, 2/19, and (음력) alone */
const DATE = /(?<![가-힣\d])(([음양陰陽]력?\s*)?\d+([월일년]|[./-]\d+)[\d월일./\s-]*|[음양陰陽]력?)(?![가-힣\d])/g

/** A day as it is meant: in today's spelling, without its date, and with what stood in brackets behind it. */
function read(occasion: string) {
  const [said, notes] = [occasion.replace(/\([^()]*\)/g, ' '), occasion.match(/(?<=\()[^()]*(?=\))/g) ?? []]
  const text = [said, ...notes].join(' ').replace(DATE, ' ').replace(/\s+/g, ' ').trim()
  return SPELLINGS.reduce((left, [written, meant]) => left.replace(written, meant), text)
}

/** What somebody is called may sound like a death: "추도연 생일", "기일이 돌잔치". */
function soundsOnlyBy({ name = '' }: Named, text: string) {
  const words = text.split(' ')
  const isInName = (word: string) =>
    stemsOf(word).some(stem => stem.length > 1 && name.includes(stem) && !isCalling(stem))
  return words.length > 1 && !MOURNING.test(words.filter(word => !isInName(word)).join(' '))
}

/** Whether an occasion is one on which somebody who has died is remembered. */
export function isMourning(occasion: string, person: Named = {}) {
  const text = read(occasion)
  if (FOR_FOREBEARS.test(text)) return false
  if (MOURNING.test(text) && !soundsOnlyBy(person, text)) return true
  if (/사별/.test(text) && isPartner(person)) return true
  const [, whose, day] = (LAST_WORDS.test(text) && THEIR_LAST_DAY.exec(withoutName(person, text))) || []
  const named = whose?.split(' ').filter(word => !/^(우리|울|내|사랑하는)$/.test(word))
  return !!day && (!named || (named.length > 0 && named.every(word => isSomebody(word) || isMeant(person, word))))
}

/** What stands before whoever has died: "돌아가신 할머니 생신". Not "하늘나라로 간 날". */
const LATE = new RegExp(
  `(?:${DIED}|순직하?[신한]|전사하?[신한])\\S*(?: \\S+)??(?<=[${ENDING_IN_NIEUN}]) (?!날|지(?: |$)|때|시[각간]|첫)`,
)
const FROM_DAY_ON = new RegExp(
  `(?:${MOURNING.source}|^상$|${GONE_SINCE}|기일|사별|생일|생신|그리[움워운]|추억|보고 ?싶).*$`,
)
/** Says nothing of whose day it is, as 사랑하는 doesn't either. */
const FILLER = new RegExp(
  `^(우리|이|첫|[한두세네]|\\d*|(\\d+|[첫두세네])?번째|주년|음력?|양력?|먼저|갑자기|홀로|혼자|편히|고|故|(주|하나|하느|예수)님\\S?|${CAUSE}|\\S*(노환|폐렴|졸중|경색)으로|\\S+에서)$`,
)
const isFiller = (word: string) => FILLER.test(word) || (/[는운한쁜진픈은신]$/.test(word) && !isSomebody(word))
const COMPANION = /(?<![신사])(이?랑|하고|[와과])$/
/** "장례식 와 준 날" */
const CAME_TO_MOURN = /(?<![가-힣])(와 ?[준주]|도와|조문|문상)/

/** "기일(외할머니)" */
const namesAnother = (person: Named, day: string) =>
  day.split(' ').some((word, at) => at > 0 && isSomebody(word) && !isMeant(person, word))

/** Whether it is the person themselves who is mourned, and nobody of theirs: "아빠 제사", not "민수 아버님 장례식". */
export function isMournedOn(person: Named, occasion: string) {
  if (!isMourning(occasion, person) || person.notTheirDeath?.includes(occasion)) return false
  const text = read(occasion)
    .replace(/[^\p{L}\p{N}]+/gu, ' ')
    .trim()
    .replace(LATE, '')
  const said = withoutName(person, text)
  const isNamed = said !== text
  const [day = ''] = FROM_DAY_ON.exec(said) ?? []
  const before = said.slice(0, said.length - day.length).split(' ')
  // "엄마랑 할머니 제사"
  const isWithThem = before.some(word => COMPANION.test(word) && isMeant(person, word))
  if (isWithThem || CAME_TO_MOURN.test(said)) return false

  const others = before.filter(word => !isFiller(word) && !COMPANION.test(word))
  const last = others.pop()
  if (!last) return isNamed || !namesAnother(person, day)
  if (isMeantByName(person, last)) return true
  // Neither "엄마의 엄마 기일" nor "민수 아버지 기일"
  const isOfTheirs = isNamed
    ? isCalling(aloud(person.name ?? ''))
    : others.some(word => isSomebody(word) && !isMeantByName(person, word))
  return !isOfTheirs && isMeantAsKin(person, last)
}

/** Where 성묘 is noted with a grandparent, it is their grave. With a mother, it may be that of her parents. */
export const isAtGraveOf = ({ relation }: Named, label: string) =>
  /^(성묘|산소|납골당|봉안당)/.test(label) && /할[머아]|조[부모]/.test(relation ?? '')

/** A rite without a name beside it, which may be held for others: "제사", "추도예배". */
export const isRiteForAnybody = (label: string) => /^(기?제사?|제삿날|추[모도]\S*)$/.test(read(label))

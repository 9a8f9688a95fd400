import { ENDING_IN_NIEUN } from '@/domain/korean/hangul'
import { isLateName } from './entries'
import { isOwn, isPartner, type Named } from './kin'
import { isMeant, isSomebody, withoutName } from './meant'

// Which words tell of a death, and of whose. What is added here is heard wherever it matters: among the days that are
// noted of people, in calendars, in letters, and by whatever proposes to write to somebody.

// Some words are names, too: 임종훈, 김명복.
const DIED =
  '돌아가(?:[셨신]|시고)|세상을? ?(?:떠[났난나]|뜨셨|떴|뜬|등졌|등진)|하늘나라|무지개 ?다리|(?<!특|이)별세|' +
  '(?<![가-힣])(?:소천(?![가는이])|선종(?:하|일)|영면|타계|입적|작고하|임종(?![가-힣](?<![하을이일의]))(?!.{0,9}앞[두둔])|명복(?![가이은의아]))|' +
  '운명하셨|숨(?:을|이)? ?(?:거[두둔뒀]|끊어졌|멎었)'

/** Where the shorter words begin: "만기일" and "국제사진전" mean something else. */
const AT_START = '(?<=^|[^가-힣]|엄마|아빠|머니|버지|[머버]님)'
const FUNERAL = `장례|${AT_START}(?:발인|입관|빈소(?!년))|49재|사십구재|삼우제`

/** By these one remembers in later years; in a letter they are no grief yet. */
const RITES = `${AT_START}(?:기일|제사(?!랑)|제삿날|기제사?|성묘|산소(?! ?[치호마포통])|추모|추도(?!훈))|탈상|(?<!항암 ?|치료 ?)\\d+ ?주기(?! ?항암)`

/** As people call the day itself. In a letter, "하늘로 보낸" may be a kite. */
const GONE = '(?:간|가신|가시?던|떠난|떠나신|떠나시?던|보낸|보내 ?드린|떠나 ?보낸|건넌)'
const LAST_DAY =
  `(?:하늘(?:로|에)?|천국(?:으로|에)?|[가-힣]{0,4}별(?:나라)?(?:로|에)?|무지개|(?:곁|품)(?:을|으로|에)|[가-힣]{0,4}(?:사고|암|병|출혈|마비)으?로|먼저|갑자기) ?${GONE} ?(?:날|지 )|` +
  '(?:별|천사)[이가]? ?(?:된|되신) ?날|눈을? ?감(?:은|으신) ?날|(?:죽은|자살한|스스로 ?(?:간|떠난)) ?(?:날|지 )|소풍을? ?(?:끝|마친)|영원히 잠|사망|서거|순직|전사한|' +
  '(?<=머니|버지|[머버]님|엄마|아빠|부모님|[부모]친|[시조빙][부모]|장인|장모) ?상(?= |$|을 당)(?! ?차리)'

/** Somebody has died. */
export const DEATH = new RegExp(`${DIED}|${FUNERAL}`)
const MOURNING = new RegExp(`${DEATH.source}|${RITES}|${LAST_DAY}`)

/** Held for all who came before, by the living. */
export const FOR_FOREBEARS =
  /차례|벌초|(추석|설날?|명절|한식|조상님?|시댁|처가|큰집) ?(제사|성묘)|^(제사|성묘) .|^(성묘|산소)/
/** "아빠 보내드린 날", and what is left of "초코기일" without the name: behind whose it is, nothing else stands. */
const THEIR_LAST_DAY = new RegExp(`^(?:(.+?) )?(${GONE} ?날|기일)`)

/** Whether an occasion is one on which somebody who has died is remembered. */
export function isMourning(occasion: string, person: Named = {}) {
  if (FOR_FOREBEARS.test(occasion)) return false
  if (MOURNING.test(occasion) || (/사별/.test(occasion) && isPartner(person))) return true
  const [, whose, day] = THEIR_LAST_DAY.exec(withoutName(person, occasion)) ?? []
  return !!day && (!whose || whose.split(' ').every(word => isSomebody(word) || isMeant(person, word)))
}

/** What stands before whoever has died: "돌아가신 할머니 생신". Not "하늘나라로 간 날". */
const LATE = new RegExp(`(?:${DIED})\\S*(?: \\S+)??(?<=[${ENDING_IN_NIEUN}]) (?!날|지 |때|첫)`)
const FROM_DAY_ON = new RegExp(
  `(?:${MOURNING.source}|^상$|${GONE} ?날|기일|사별|생일|생신|그리[움워운]|추억|보고 ?싶).*$`,
)
const COMPANION = /(이?랑|하고|[와과])$/
const FILLER = /^(첫|먼저|갑자기|홀로|혼자|편히|우리|[한두세네]|\d*|번째|\d+번째|고|故|음력|양력|주년)$/

/** Whether it is the person themselves who is mourned, and nobody of theirs: "아빠 제사", not "민수 아버님 장례식". */
export function isMournedOn(person: Named, occasion: string) {
  if (!isMourning(occasion, person) || person.notTheirDeath?.includes(occasion)) return false
  const said = withoutName(person, occasion).replace(/[^\p{L}\p{N}]+/gu, ' ')
  const text = withoutName(person, said.trim().replace(LATE, ''))
  const [day = ''] = FROM_DAY_ON.exec(text) ?? []
  const named = text
    .slice(0, text.length - day.length)
    .split(' ')
    .filter(word => !FILLER.test(word))
  // "엄마랑 할머니 제사"
  if (named.some(word => COMPANION.test(word) && isMeant(person, word))) return false
  const whose = named.filter(word => !COMPANION.test(word))
  return (
    whose.every((word, at) => isMeant(person, word) || isOwn(word) || (at < whose.length - 1 && !isSomebody(word))) &&
    day
      .split(' ')
      .slice(1)
      .every(word => isMeant(person, word) || !isSomebody(word))
  )
}

/** Where 성묘 is noted with a grandparent, it is their grave. With a mother, it may be that of her parents. */
export const isAtGraveOf = ({ relation }: Named, label: string) =>
  /^(성묘|산소)/.test(label) && /할[머아]|조[부모]/.test(relation ?? '')

const LATE_NAME =
  /^\s*(故|\(故\)|(삼가 )?고인|하늘나라|천국(에|의|으로) |하늘(에|에서|로) ?(계신|있는|간|가신)|돌아가신|작고하신|소천하신|(별이|천사가|하늘이) 된|무지개 ?다리|먼저 ?(간|가신|떠난) )|\((故|하늘(로|나라)?|천국|돌아가(심|신)|소천|별세|사망|작고|고인|영면|타계)\)| (산소|묘소|납골당|봉안당|기일|제사)$/

/** Whether a name itself tells of a death: 故 김철수, 하늘나라 엄마. A 고 대리님 lives. */
export const isLate = (name: string) => LATE_NAME.test(name) || isLateName(name.trim())

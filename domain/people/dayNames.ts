import { ENDING_IN_NIEUN } from '@/domain/korean/hangul'
import { withIeyo, withObj, withWa } from '@/domain/korean/koreanParticles'
import { whenOpening } from '@/domain/time/dateTexts'
import { BIRTHDAY, DETAIL } from './comingDays'
import { isMournedOn, isMourning } from './death'
import { FOR_FOREBEARS } from './deathWords'
import { isClose, isElder, isFamily, isFormerPartner, isOwn, isPartner, isYounger, type Named } from './kin'
import { isMeant, isSomebody, withoutName } from './meant'
import { casualStem, isKinTerm, withCasualEge, withGa } from './names'
import { hasDied, isOfTheirParents, type Known } from './proposing'

// How a day that is noted of somebody is called in a text, whose it is, and what is said on it. When it comes stands in
// `comingDays.ts`.

const BIRTHDAY_IN_LABEL = new RegExp(BIRTHDAY + DETAIL)

/** 개업일, 칠순, 10주년. What happened on a day is no name for it: 입학 is 입학 날. */
const NAMES_DAY = new RegExp(
  `(날|일|돌|순|갑|희|년|주기|(?<!화)재|생신|제사|차례|성묘|(?<!이)식|[희로]연|잔치|파티|데이|절|마스|추석|설|명절|새해| 상|[친니지님인빠마]상|[시조빙][부모]상)${DETAIL}`,
)

/** What a day is called in a text: an elder's birthday has a word of its own. */
export function dayName(person: Named, label: string) {
  const day = isElder(person) && !isOfAnother(person, label) ? label.replace(BIRTHDAY_IN_LABEL, '생신') : label
  return NAMES_DAY.test(day) ? day : `${day} 날`
}

/** Everybody's, or the user's too: 스승의 날, 우리 이사한 날. */
const HOLIDAY = /^(우리|내) |^부처님|의 ?날$|^(어버이|어린이|설)날$|추석|명절|새해|크리스마스|성탄|[가-힣]데이$/
/** A day of two people: of a couple, whatever it is, and of others on which they met or what they share. */
const COUPLES_DAY = /결혼|혼인|상견례|커플|연애|기념일|백일|사귄|\d ?(일|주년)/
const SHARED = /우정|첫 ?(만남|데이트|키스|여행)/
const TOGETHER = /(만난|싸운|다툰|사귄|(친구|절친|베프|단짝|가족|커플)[이가]? ?된|헤어진|이별한|화해한|절교한) ?[날지]/
const COUPLES_DEED = /(결혼|혼인신고|약혼|이혼)한 ?[날지]/
/** What somebody has done or gone through, 퇴직하신 날, and what was done with them, 데려온 날. */
const DEED = new RegExp(`[${ENDING_IN_NIEUN}] ?(날$|지 ?\\d)`)
const DONE_WITH_THEM = /보내|보낸|잃은|알게 ?된/
const DONE_WITH_THE_YOUNG = /입양|분양|데려|구조|낳은/
/** 개업일 and 100일, which one celebrates. Not 이민 간 날, nor 수능 날. */
export const namesFeast = (label: string) => NAMES_DAY.test(label) && !(label.endsWith('날') && DEED.test(label))
/** Of any other deed it may as well have been the user's: 고백한 날. */
const THEIR_DEED =
  /신 ?날$|(?<!려)온 ?날|^(태어|걸은|처음 걸은)|(이민|유학|군대|시집|장가|교환학생) ?(간|떠난)|(입[사학대]|퇴[사직원]|승진|취[업직]|합격|졸업|제대|전역|개업|창업|오픈|개명|복직|독립|출가|출산|유산|이식|수술|결혼|이혼)한/
/** The user's own, where they are noted with a teacher or a mother. */
const OF_THE_YOUNG = /유학|입학|졸업|학위|합격|수능|취[업직]|입사|입대|제대|전역|출산|태어/

const PARTNERS = /^(남편|아내|와이프|신랑|부인|배우자)/
/** Whether "아버지 기일" is the day of somebody's own father: not of a brother's, who has the same one. */
const isOfTheirs = (person: Named, word: string) =>
  PARTNERS.test(word) ? !isPartner(person) : isKinTerm(word) && !isKinTerm(person.name ?? '') && !isFamily(person)

const isTheirDeed = (label: string) =>
  THEIR_DEED.test(label) && !/같이|함께|둘이/.test(label) && !label.split(' ').some(isSomebody)

/** A patient's, noted with a nurse, or a colleague's own. */
const OF_PATIENTS = /수술|입원|퇴원|완치/

/** The first word that may tell whose day it is. Not 제대한, which could be a name, of "제대한 날". */
const firstWord = (label: string) =>
  (DEED.test(label) ? label.replace(/(\S+ )?된 ?날$|\S+ ?날$/, '') : label)
    .split(' ')
    .find(word => !isOwn(word) || isKinTerm(word)) ?? ''

/** Whether the name of a day says already whose it is: 엄마 기일, 모친상. */
const namesThem = (person: Named, label: string) =>
  withoutName(person, label) !== label || isMeant(person, firstWord(label).replace(/상$/, ''))

/** Whether a day is noted with one person and is another's: 준호 돌 with 준호's mother. */
export function isOfAnother(person: Named, label: string) {
  const first = firstWord(label)
  return first !== label && isSomebody(first) && !namesThem(person, label) && !HOLIDAY.test(label)
}

/**
 * Such as 엄마의, 남편과의, and 할머니가 before 돌아가신 날: what stands before the name of a day. Nothing where the name
 * says it, where the day is somebody else's or everybody's, or where it could be wrong.
 */
export function whoseDay(person: Named, label: string) {
  if (person.notTheirDeath?.includes(label) || isOfTheirParents(person, label)) return ''
  if (namesThem(person, label) || FOR_FOREBEARS.test(label) || HOLIDAY.test(label)) return ''
  if (isElder(person) && OF_THE_YOUNG.test(label)) return ''
  if (!isClose(person) && !isFamily(person) && !isKinTerm(person.name ?? '') && OF_PATIENTS.test(label)) return ''
  const stem = casualStem(person)
  if (isOfAnother(person, label)) return isOfTheirs(person, firstWord(label)) ? `${stem}의` : ''
  if (TOGETHER.test(label) || (isPartner(person) && COUPLES_DEED.test(label))) return withWa(stem)
  if (DONE_WITH_THEM.test(label) || (isYounger(person) && DONE_WITH_THE_YOUNG.test(label)))
    return DEED.test(label) ? withObj(stem) : `${stem}의`
  if (isMournedOn(person, label)) return DEED.test(label) ? withGa(person) : `${stem}의`
  if (DEED.test(label)) return isTheirDeed(label) ? withGa(person) : ''
  return SHARED.test(label) || (isPartner(person) && COUPLES_DAY.test(label)) ? `${withWa(stem)}의` : `${stem}의`
}

/** 엄마의 생신, 엄마 기일, 할머니가 돌아가신 날 */
export const dayOf = (person: Named, label: string) => `${whoseDay(person, label)} ${dayName(person, label)}`.trim()

/** 민수에게, where a day doesn't say whom it has to do with. */
export const toWhom = (person: Named, label: string) =>
  whoseDay(person, label) || namesThem(person, label) ? '' : `${withCasualEge(person)} `

const PARTING = /헤어진|이별|이혼|파혼|절교/
const HARD =
  /유산|사산|사고|부상|화재|실종|참사|재판(?!매)(?!.*(이긴|무죄))|실직|해고|폐업|파산|투병|(암|말기|시한부) ?(진단|판정|선고)/
/** On which nobody is congratulated. */
export const isHard = (label: string) => HARD.test(label) || PARTING.test(label)

/** Whether the dead are remembered on a day: theirs, another's, or all who came before. */
export const isOfMourning = (person: Named, label: string) => isMourning(label, person) || FOR_FOREBEARS.test(label)

/** What to write on a day of mourning, to the dead themselves or to somebody who mourns. Nothing on any other day. */
export function mourningAdvice(person: Known, label: string) {
  if (!isOfMourning(person, label)) return undefined
  // The dead are missed on a day that was another's, too.
  const isMissed = hasDied(person) || isMournedOn(person, label) || FOR_FOREBEARS.test(label)
  return isMissed ? '그리운 마음을 편지에 담아 보세요' : `${toWhom(person, label)}곁에 있다는 말을 전해 보세요`
}

function adviceFor(person: Named, label: string) {
  if (isFormerPartner(person) || PARTING.test(label)) return ''
  return `${toWhom(person, label)}${isHard(label) ? '곁에 있다는 말을 전해 보세요' : '미리 따뜻한 편지를 준비해 두세요'}`
}

/** Tells of a day, and what to write on it. */
export const dayReminder = (person: Known, label: string, days: number) =>
  `${whenOpening(days)} ${withIeyo(dayOf(person, label))}. ${mourningAdvice(person, label) ?? adviceFor(person, label)}`.trim()

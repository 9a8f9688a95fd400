import { ENDING_IN_NIEUN } from '@/domain/korean/hangul'
import { withIeyo, withObj, withWa } from '@/domain/korean/koreanParticles'
import type { Recipient } from '@/domain/records/people/recipient'
import { whenLabel } from '@/domain/time/dateTexts'
import { FOR_FOREBEARS, isMournedOn, isMourning } from './death'
import { isElder, isFormerPartner, isKinTerm, isMeant, isPartner, isSomebody, type Named, withoutName } from './kin'
import { casualStem, withCasualEge, withGa } from './names'
import { type Known, mayBeBroughtUp } from './proposing'

export const BIRTHDAY = '생일'

type WithDays = Known & Pick<Recipient, 'birthdate'>

/** The birthday and the other yearly days that are noted of a person. */
export const notedDays = ({ birthdate, anniversaries }: WithDays): { label: string; date: string }[] => [
  ...(birthdate ? [{ label: BIRTHDAY, date: birthdate }] : []),
  ...anniversaries,
]

/** A day of two people: of a couple, whatever it is, and of others on which they met. */
const COUPLES_DAY = /결혼|커플|연애|기념일|백일|사귄|데이트|\d ?(일|주년)/
const BETWEEN = /^(우리 |처음 )*(만난|사귄|결혼한|약혼한|친구 ?된|헤어진|이별한|이혼한|화해한) ?[날지]/
const PARTING = /헤어|이별|이혼|파혼/
/** 돌아가신 날, 데려온 날: a day on which somebody did something, or something was done with them. */
const DEED = new RegExp(`[${ENDING_IN_NIEUN}] ?날$`)
const DONE_WITH_THEM = /(입양|분양|데려|보내|보낸|잃은|낳은)/

/** Those of them that may be brought up unasked: no wedding day of an ex-husband. */
export const yearlyDays = (person: WithDays) =>
  notedDays(person).filter(
    ({ label }) => mayBeBroughtUp(person, label) && !(isFormerPartner(person) && COUPLES_DAY.test(label)),
  )

/** What a day is called in a text: an elder's birthday has a word of its own. */
export const dayName = (person: Named, label: string) => (label === BIRTHDAY && isElder(person) ? '생신' : label)

/**
 * Such as 엄마의, 남편과의, and 할머니가 before 돌아가신 날: what stands before the name of a day. Nothing where the name
 * says it, or where the day is the whole family's.
 */
export function whoseDay(person: Named, label: string) {
  const [first = ''] = label.split(' ')
  if (withoutName(person, label) !== label || isMeant(person, first) || FOR_FOREBEARS.test(label)) return ''
  if (first !== label && isSomebody(first)) return isKinTerm(person.name ?? '') ? '' : `${casualStem(person)}의`
  const stem = casualStem(person)
  if (BETWEEN.test(label)) return withWa(stem)
  if (DEED.test(label)) return DONE_WITH_THEM.test(label) ? withObj(stem) : withGa(person)
  return /첫 ?만남/.test(label) || (isPartner(person) && COUPLES_DAY.test(label)) ? `${withWa(stem)}의` : `${stem}의`
}

/** 엄마의 생신, 엄마 기일, 할머니가 돌아가신 날 */
export const dayOf = (person: Named, label: string) => `${whoseDay(person, label)} ${dayName(person, label)}`.trim()

/** What to write on a day of mourning, to the dead themselves or to somebody who mourns; nothing on any other day. */
export function mourningAdvice(person: Named, label: string) {
  if (!isMourning(label, person)) return undefined
  if (isMournedOn(person, label)) return '그리운 마음을 편지에 담아 보세요'
  return `${whoseDay(person, label) ? '' : `${withCasualEge(person)} `}곁에 있다는 말을 전해 보세요`
}

/** Tells of a day that is today or tomorrow. */
export function dayReminder(person: Named, label: string, days: number) {
  const advice =
    mourningAdvice(person, label) ??
    (isFormerPartner(person) || PARTING.test(label) ? '' : '미리 따뜻한 편지를 준비해 두세요')
  return `${whenLabel(days)}은 ${withIeyo(dayOf(person, label))}. ${advice}`.trim()
}

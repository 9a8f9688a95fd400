import type { Recipient } from '@/domain/records/people/recipient'
import { dateIn, daysToNext } from '@/domain/time/calendarDay'
import { isFamily, isFormerPartner, isYounger, type Named } from './kin'
import { isMeant } from './meant'
import { type Known, mayBeBroughtUp } from './proposing'

// When the days that are noted of somebody come:
// 1. `comesOnce` reads from its name whether a day comes but once, as a 수술 does, or each year.
// 2. By that, `yearMeant` gives a year to a day that is noted without one, and `nameSince` a name to one that has been, unless
//    it is over.
// 3. `comingDays` lists somebody's days, each with its next date and its name then.
// 4. `daysToBringUp` are those of them that one is told of without asking: at home, by the bell, by a push.
// Whoever tells of a day takes it from 3 or 4, and neither filters nor counts again. How a day is spoken of stands in
// `dayNames.ts`.

type WithDays = Known & Pick<Recipient, 'birthdate'>

export const BIRTHDAY = '생일'

/** How long before a day one is reminded of it. The app's texts promise "하루 전에". */
export const ANNIV_LEAD_DAYS = 1

/** What may stand behind the name of a day: 생일(음력), 생신 3/5 */
export const DETAIL = '(?=(\\s*\\(.*\\)| [\\d./]+)?$)'

const named = (words: string) => new RegExp(`(${words})${DETAIL}`)

const GREAT = '((첫|두|세) ?)?(돌|환갑|회갑|칠순|고희|팔순|구순)( ?잔치)?'
const GREAT_BIRTHDAY = named(GREAT)
/** What is celebrated or held. */
const CEREMONY = named('(혼|졸업|입학|수료|입소|퇴소|임직|취임|퇴임|은퇴|안수|세례)식|백일|\\d{3,}일|49재')
/** What one goes through, and is wished well for in a letter: 무릎 수술, 전역하는 날. But "수술한 날" is remembered. */
const eventOf = (words: string) => named(`(${words})( ?예정)?( ?([하보받]는 ?)?(날|일|시작|기간))?`)
/** By nine in the morning, when letters arrive, these have begun. */
const EARLY = '수능|시험|고[사시]|면접|수술|입원|항암|입대|입영'
const EARLY_EVENT = eventOf(EARLY)
const EVENT = eventOf(`예정|${EARLY}|휴가|전역|제대`)
export const isEvent = (label: string) => EVENT.test(label)

/** How many days before somebody's day a letter for it arrives. */
export const daysEarly = (label: string) => (EARLY_EVENT.test(label) ? 1 : 0)

const comesOnce = (label: string) => [GREAT_BIRTHDAY, CEREMONY, EVENT].some(kind => kind.test(label))

/** The year of a day such as 01-05 that is noted without one: the next that has it if it comes but once, else this year. */
export const yearMeant = (label: string, monthDay: string, today: string) =>
  Number(today.slice(0, 4)) + (comesOnce(label) && monthDay < today.slice(5) ? 1 : 0)

const WEDDING = named('결혼식')

/** What a day is called in the years after it, or nothing if it is over. */
export function nameSince(person: WithDays, label: string) {
  if (WEDDING.test(label) && isFamily(person)) return label.replace(WEDDING, '결혼기념일')
  // Where no birthdate is noted, nothing else tells of the birthday.
  if (GREAT_BIRTHDAY.test(label) && !person.birthdate) return label
  return comesOnce(label) ? undefined : label
}

const THEIR_BIRTHDAY = named(`^(생일|생신|${GREAT})`)
/** Also as 엄마 생신 and 칠순. But "준호 생일" is another's, and the 돌잔치 of a friend is that of their child. */
export function isTheirBirthday(person: Named, label: string) {
  const words = label.split(' ').filter(word => !isMeant(person, word))
  return THEIR_BIRTHDAY.test(words.join(' ')) && (isYounger(person) || !label.includes('돌'))
}

/** A day with its next date, such as 2027-01-05. */
export type ComingDay = { label: string; date: string; inDays: number }

const isDate = (text: string) => /^\d{4}-\d{2}-\d{2}$/.test(text)

/** The days that are noted of somebody, the birthday first, as far as they come within so many days. */
export function comingDays(person: WithDays, today: string, within = Infinity): ComingDay[] {
  const noted = [{ label: BIRTHDAY, date: person.birthdate ?? '' }, ...person.anniversaries]
  const coming = noted.flatMap(({ label, date }) => {
    if (!isDate(date)) return []
    const inDays = daysToNext(date, today)
    const name = inDays <= within && (date < today ? nameSince(person, label) : label)
    return name ? { label: name, date: dateIn(inDays, today), inDays } : []
  })
  // What is noted twice is told of once, and a birthday rather as 칠순 than as 생일.
  const isSame = (day: ComingDay, other: ComingDay) =>
    day.date === other.date &&
    (day.label === other.label || (day.label === BIRTHDAY && isTheirBirthday(person, other.label)))
  return coming.filter((day, place) => !coming.some((other, at) => at > place && isSame(day, other)))
}

/** Those that may be brought up unasked: of an ex-husband only the birthday. */
export const daysToBringUp = (person: WithDays, today: string, within?: number) =>
  comingDays(person, today, within).filter(
    ({ label }) => mayBeBroughtUp(person, label) && (isTheirBirthday(person, label) || !isFormerPartner(person)),
  )

const HALF_A_YEAR = 182
/** The days to the day that a reminder was about, which may be followed late: below 0 once the day has passed. */
export const daysToNearest = (person: WithDays, label: string, today: string) =>
  comingDays(person, dateIn(-HALF_A_YEAR, today))
    .filter(day => day.label === label)
    .map(({ inDays }) => inDays - HALF_A_YEAR)
    .sort((one, other) => Math.abs(one) - Math.abs(other))[0]

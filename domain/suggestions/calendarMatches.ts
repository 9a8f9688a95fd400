import { deliveryForDay } from '@/domain/delivery/deliveryForDay'
import { oneLine } from '@/domain/oneLine'
import { patternOf } from '@/domain/patternOf'
import { isMournedOn, isMourning } from '@/domain/people/death'
import { isMeant, stemsOf, withoutName, wordsFor } from '@/domain/people/meant'
import { isKinTerm } from '@/domain/people/names'
import { asNoted, withoutOthers } from '@/domain/people/otherFamilies'
import { isMissed, mayBeBroughtUp } from '@/domain/people/proposing'
import type { Suggestion } from '@/domain/records/home/suggestion'
import type { Recipient } from '@/domain/records/people/recipient'
import { daysUntil } from '@/domain/time/calendarDay'
import { whenLabel } from '@/domain/time/dateTexts'
import { toISODate } from '@/domain/time/isoDate'

export const UPCOMING_DAYS = 7
export const PAST_DAYS = 1
const MAX_SUGGESTIONS = 5
const MAX_TITLE_LENGTH = 28

type CalendarEvent = {
  id: string
  title: string
  startMs: number
  notes?: string
  attendees?: { name?: string; email?: string }[]
}
type CalendarMatch = { event: CalendarEvent; person: Recipient; days: number }

/** The first kind with a word in the title is the event's. */
const KINDS = {
  health: /병원|수술|검진|진료|치료|입원|퇴원|예방접종|치과|한의원|검사/,
  life: /결혼|돌잔치|백일|생일|생신|기념일|제사(?! ?음식)|장례|상견례|웨딩|환갑|칠순|팔순|주년|차례|성묘/,
  trip: /여행|출장|비행|항공|공항|캠핑|귀국|출국|이사|이민/,
  exam: /시험|면접|발표|합격|수능|입학|졸업|대회|공연|경기|콘서트|오디션|시상|자격증/,
  meet: /약속|만남|만나|저녁|점심|식사|밥|술|한잔|커피|모임|파티|데이트|브런치|면회|방문|놀러|같이|보기로/,
}
const WORK =
  /회의|미팅|스탠드업|스프린트|리뷰|면담|1on1|1:1|워크숍|세미나|배포|릴리즈|출근|재택|마감|데일리|킥오프|보고|리허설|교육|강의/

/** One has many of them, so that the word means nobody. */
const ANY_OF_MANY = /^(친구|동료|동기|동창|사촌|기타|후배|선배|선생|교수|쌤)/
/** 자기 is oneself here, and no husband. */
const ONESELF = /(?<=(^| )자기) (?=소개|[계개]발|관리|평가|주도|전에?(?![가-힣]))/
const NAME_SUFFIX = '(님|씨)?(이랑|이네|이|가|랑|와|과|하고|한테|에게|네|의|께|아|야)?'

const EVENTS = Object.values(KINDS)
  .map(({ source }) => source)
  .join('|')
/** 엄마병원, 아빠모시고. But in 어머니모임 there are many mothers. */
const JOINED = new RegExp(
  `(엄마|아빠|어머[니님]|아버[지님]|할머니|할아버지)(?=(이?랑|하고)?(모시고|댁|${EVENTS}))(?!모임|밥상)`,
  'g',
)

const kindOf = (title: string) => Object.entries(KINDS).find(([, words]) => words.test(title))?.[0]

const bareName = (name: string) => name.replace(/(님|씨)$/, '').trim()

/** Whether the name stands there as a word of its own, be it with a particle. */
function nameInText(text: string, name: string) {
  const bare = bareName(name)
  return bare.length >= 2 && new RegExp(`(^|[^가-힣A-Za-z0-9])${patternOf(bare)}${NAME_SUFFIX}($|[^가-힣])`).test(text)
}

const attends = (person: Recipient, { attendees = [] }: CalendarEvent) =>
  attendees.some(
    ({ name, email }) =>
      (email && email.toLowerCase() === person.email?.toLowerCase()) ||
      (name && nameInText(name, person.name) && name.replace(/\s/g, '') === bareName(person.name)),
  )

/** People with the words by which they may be meant. */
type Called = { person: Recipient; words: ReadonlySet<string> }[]

/** Who is meant by each word of a title: 엄마 in "엄마랑 점심". In "어머님 제사" it is whoever has died. */
function meantIn(title: string, called: Called) {
  const isForTheDead = isMourning(title)
  return title.split(' ').map(word => {
    if (ANY_OF_MANY.test(word)) return []
    const stems = stemsOf(word)
    const found = called.filter(({ words }) => stems.some(stem => words.has(stem))).map(({ person }) => person)
    const dead = isForTheDead ? found.filter(isMissed) : []
    return dead.length > 0 ? dead : found
  })
}

/** The words that may mean the user's own people: not "유치원 엄마랑". */
const ownPartOf = (title: string) =>
  withoutOthers(
    title
      .replace(JOINED, '$& ')
      .replace(ONESELF, '')
      .replace(/[\])/:&+·,]+/g, ' , ') // "민준/엄마"
      .replace(/[^\p{L}\p{N},]+/gu, ' '),
  )

/** "민수 동생 결혼식" is no day of 민수. To a funeral in his family one writes to him. */
function isOfTheirKin(person: Recipient, title: string) {
  const rest = withoutName(person, title)
  const [next = ''] = rest.split(' ')
  return rest !== title && isKinTerm(next) && !isMeant(person, next) && !isMourning(title)
}

/** Nobody, when it could be more than one. */
function personOf(event: CalendarEvent, people: Recipient[], called: Called) {
  const title = asNoted(event.title, people)
  const own = ownPartOf(title)
  const named = people.filter(({ name }) => nameInText(/^[가-힣]+$/.test(name) ? own : title, name))
  if (named.length > 1) return undefined
  const attending = people.filter(person => attends(person, event))
  const meant = [named, ...meantIn(own, called), attending].find(found => found.length === 1)?.[0]
  return meant && !isOfTheirKin(meant, title) ? meant : undefined
}

function isWorthALetter({ event: { title }, person, days }: CalendarMatch) {
  const kind = kindOf(title)
  if (!kind || days > UPCOMING_DAYS || days < -PAST_DAYS || !mayBeBroughtUp(person, title)) return false
  // "아버님 제사" may be that of any father, and most of those who are noted live.
  if (isMournedOn(person, title) && !isMissed(person)) return false
  if (WORK.test(title) && kind !== 'health' && kind !== 'life') return false
  // The server suggests the birthdays that it knows of.
  if (/생일|생신/.test(title) && person.birthdate) return false
  return days >= 0 || (kind !== 'health' && kind !== 'exam')
}

/** What is to come goes before what is over. */
const scoreOf = ({ days }: CalendarMatch) => (days >= 0 ? days : 100 - days)

/** The nearest event of each person, the nearest of them first. */
function matchEvents(events: CalendarEvent[], people: Recipient[], now: Date) {
  const called = people.map(person => ({ person, words: wordsFor(person) }))
  const best = new Map<string, CalendarMatch>()
  for (const event of events) {
    const person = personOf(event, people, called)
    if (!person) continue
    const match = { event, person, days: daysUntil(new Date(event.startMs), now) }
    const known = best.get(person.id)
    if (isWorthALetter(match) && (!known || scoreOf(match) < scoreOf(known))) best.set(person.id, match)
  }
  return [...best.values()].sort((a, b) => scoreOf(a) - scoreOf(b))
}

/** How a letter about an event arrives: on the day itself, where there is something to celebrate. One cheers before an exam. */
export function deliveryForEvent(
  { title, startMs }: Pick<CalendarEvent, 'title' | 'startMs'>,
  to: Recipient,
  now: Date,
) {
  const start = new Date(startMs)
  if (kindOf(title) !== 'life') return undefined
  return deliveryForDay(to, { label: title, date: toISODate(start), inDays: daysUntil(start, now) })
}

function shortTitle(title: string) {
  const letters = [...oneLine(title)]
  return letters.slice(0, MAX_TITLE_LENGTH).join('') + (letters.length > MAX_TITLE_LENGTH ? '…' : '')
}

/** Letters about the events that have to do with one of the people. */
export const calendarSuggestions = (events: CalendarEvent[], people: Recipient[], now: Date): Suggestion[] =>
  matchEvents(events, people, now)
    .slice(0, MAX_SUGGESTIONS)
    .map(({ event: { id, title, startMs, notes = null }, person, days }) => ({
      id: `calendar_${id}_${startMs}`,
      source: 'calendar',
      sourceLabel: `${whenLabel(days)} 일정`,
      recipient: person,
      headline: shortTitle(title),
      title: shortTitle(title),
      draft: '',
      photo: false,
      dismissSubKey: id,
      calendarEvent: { id, title, days, notes },
      preset: deliveryForEvent({ title, startMs }, person, now),
    }))

import { deliveryForDay } from '@/domain/delivery/deliveryForDay'
import { fnv1a } from '@/domain/math/seededRandom'
import { BIRTHDAY, type ComingDay, daysToBringUp } from '@/domain/people/comingDays'
import { dayName } from '@/domain/people/dayNames'
import { isMourning } from '@/domain/people/death'
import { isFormerPartner } from '@/domain/people/kin'
import { withCasualEge } from '@/domain/people/names'
import { isPetRecipient, toldRelation } from '@/domain/people/pets'
import { isMissed, mayBeProposed } from '@/domain/people/proposing'
import type { Suggestion } from '@/domain/records/home/suggestion'
import type { Recipient } from '@/domain/records/people/recipient'
import { DAY_MS, daysAfter, daysSince } from '@/domain/time/calendarDay'
import { spanText, whenLabel } from '@/domain/time/dateTexts'
import { kstDateOf } from '@/domain/time/koreaDay'
import type { UserRow } from '@/server/core/requests/auth'
import { spokenTone } from '@/server/learned/spokenTone'
import { knownPeople } from '@/server/people/proposed'
import { type From, sendersAmong } from '@/server/people/senders'
import type { Service } from '@/server/service'
import { dayLetter } from '@/server/writing/drafts'
import { questionsAbout } from '@/server/writing/interview'
import { MOURNING_WORDINGS } from '@/server/writing/matters'
import { draftTo, WORDINGS } from './suggestionTexts'
import { hasLetterFor, inTurn, lastLetters, RECENT_DAYS, type Written, writtenLetters } from './written'

/** How far ahead a day is worth a letter. */
const DAYS_AHEAD = 14
/** After how long without a letter someone is suggested, and how many of them. */
const QUIET_DAYS = 30
const QUIET_PEOPLE = 2

/** Birthdays and other yearly days that are near and have no letter yet, the nearest first. */
export const nearDays = (people: Recipient[], letters: Written[], now: Date) =>
  people
    .filter(person => !isFormerPartner(person))
    .flatMap(person => daysToBringUp(person, kstDateOf(now), DAYS_AHEAD).map(day => ({ person, day })))
    .filter(({ person, day }) => !hasLetterFor(letters, person.id, day, now))
    .sort((a, b) => a.day.inDays - b.day.inDays)

/** A reason to write to someone, such as a day of theirs. */
type Occasion = {
  person: Recipient
  source: Wish
  day?: ComingDay
  label: string
  subKey: string
  /** Counts up from one letter for it to the next, which shall have other words. */
  turn: number
}
type Wish = keyof typeof WORDINGS | 'mourning'

const sourceOf = (person: Recipient, label: string): Wish => {
  if (isMourning(label, person)) return 'mourning'
  return label === BIRTHDAY ? 'birthday' : 'anniversary'
}

const dayOccasions = (people: Recipient[], letters: Written[], now: Date): Occasion[] =>
  nearDays(people, letters, now).map(({ person, day }) => {
    const year = day.date.slice(0, 4)
    return {
      person,
      source: sourceOf(person, day.label),
      day,
      label: `${whenLabel(day.inDays)} ${dayName(person, day.label)}`,
      // Turned down for this year, the day comes up again next year.
      subKey: `${day.date.slice(5)}-${year}`,
      turn: Number(year),
    }
  })

/** Whoever has written lately waits for an answer, and not for a letter out of the blue. */
function recentWriters({ db }: Service, userId: string, now: Date) {
  const senderOf = sendersAmong(db, userId)
  const since = daysAfter(now, -RECENT_DAYS).toISOString()
  const letters = db.all<From>(
    `select fromUserId, fromPersonId, arrivedAt from received
      where userId = ? and state = 'arrived' and arrivedAt > ?`,
    userId,
    since,
  )
  return new Set(letters.map(letter => senderOf(letter)?.id))
}

/** Those whom the user hasn't written to for longest. */
function longQuiet(people: Recipient[], letters: Written[], now: Date): Occasion[] {
  const lastAt = lastLetters(letters)
  const month = kstDateOf(now).slice(0, 7)
  const quiet = people
    .map(person => ({ person, last: lastAt.get(person.id) }))
    .map(({ person, last }) => ({ person, last, days: daysSince(last ?? person.createdAt ?? now.toISOString(), now) }))
    .filter(({ last, days }) => !last || days >= QUIET_DAYS)
    .sort((a, b) => b.days - a.days)
  return inTurn(quiet, now, QUIET_PEOPLE)
    .slice(0, QUIET_PEOPLE)
    .map(({ person, last, days }) => ({
      person,
      source: 'quiet',
      label: last ? `편지 쓴 지 ${spanText(days)}` : `${withCasualEge(person)} 아직 쓴 편지가 없어요`,
      subKey: month,
      turn: Number(month.replace('-', '')),
    }))
}

type Dismissed = { recipientId?: string; source: string; subKey: string }

const keyOf = ({ recipientId = '', source, subKey }: Dismissed) => [source, recipientId, subKey].join(':')

export function dismiss({ items }: Service, userId: string, dismissed: Dismissed) {
  // Removed first, so that what was turned down last leads the list.
  items.remove(userId, 'suggestionDismissed', keyOf(dismissed))
  items.put(userId, 'suggestionDismissed', keyOf(dismissed), dismissed)
}

/** Photos that no letter shall be suggested about. The app looks through the photos itself. */
export const dismissedPhotos = ({ items }: Service, userId: string) =>
  items
    .list<Dismissed>(userId, 'suggestionDismissed')
    .filter(({ source }) => source === 'photo')
    .map(({ subKey }) => subKey)

function letterFor({ person, source, day, turn }: Occasion, variant: number) {
  const wording = source !== 'mourning' && WORDINGS[source][variant]
  if (wording) return draftTo(person, wording)
  const { name, isToneChosen, notTheirDeath } = person
  const tone = isPetRecipient(person) ? 'casual' : person.tone
  const reader = { recipientName: name, relation: toldRelation(person), tone, isToneChosen, notTheirDeath }
  return dayLetter({ ...reader, isMissed: isMissed(person), turn }, day?.label ?? '', variant)
}

type Choice = { person: Recipient; source: string; subKey: string }

/** What the user has left of the suggestions by turning some of them down. */
function choicesOf({ items }: Service, userId: string) {
  const dismissed = items.list<Dismissed>(userId, 'suggestionDismissed')
  const keys = new Set(dismissed.map(keyOf))
  return {
    isWanted: ({ person, source, subKey }: Choice) => !keys.has(keyOf({ recipientId: person.id, source, subKey })),
    /** Each turn gets other words, of those that weren't disliked. Once all were, those of long ago come again. */
    wordingAt: (turn: number, source: string, wordings: number[]) => {
      const keyFor = (wording: number) => keyOf({ source, subKey: `v:${wording}` })
      const left = wordings.filter(wording => !keys.has(keyFor(wording)))
      const latestFirst = dismissed.map(keyOf)
      const longAgo = wordings.toSorted((a, b) => latestFirst.indexOf(keyFor(b)) - latestFirst.indexOf(keyFor(a)))
      return left[turn % left.length] ?? longAgo[0] ?? 0
    },
  }
}
type Choices = ReturnType<typeof choicesOf>

/** An interview about one of the people, which becomes a letter to them. */
function questionOfTheDay(people: Recipient[], letters: Written[], today: string, choices: Choices): Suggestion[] {
  const day = Date.parse(today) / DAY_MS
  const person = people[day % people.length]
  const choice = person && { person, source: 'question', subKey: today }
  const isAnswered = letters.some(
    ({ to, lastAt }) => to.includes(person?.id ?? '') && kstDateOf(new Date(lastAt)) === today,
  )
  if (!choice || isAnswered || !choices.isWanted(choice)) return []

  const questions = questionsAbout(person, new Date(today))
  const wording = choices.wordingAt(
    day,
    choice.source,
    questions.map(({ number }) => number),
  )
  const { question = '' } = questions.find(({ number }) => number === wording) ?? {}
  return [
    {
      id: `question-${person.id}-${today}`,
      source: choice.source,
      sourceLabel: '오늘의 질문',
      recipient: person,
      headline: question,
      title: question,
      draft: '',
      question,
      photo: false,
      dismissSubKey: today,
      templateVariant: String(wording),
    },
  ]
}

/** Letters worth writing now, made from what the user told about their people. */
export function suggestions(service: Service, user: UserRow, showPrivate: boolean): Suggestion[] {
  const userId = user.id
  const now = service.clock.now()
  const known = knownPeople(service, userId, showPrivate)
  const people = known.filter(mayBeProposed)
  const letters = writtenLetters(service, userId, showPrivate)
  const choices = choicesOf(service, userId)

  // One card a person, as far as there are others.
  const days = dayOccasions(known, letters, now)
  const without = (list: { person: Recipient }[]) =>
    people.filter(({ id }) => !list.some(({ person }) => person.id === id))
  const writers = recentWriters(service, userId, now)
  const silent = without(days).filter(({ id }) => !writers.has(id))
  const occasions = [...days, ...longQuiet(silent, letters, now)].filter(choices.isWanted)
  const toWrite = occasions.map((occasion): Suggestion => {
    const { person, source, day, label, subKey, turn } = occasion
    const count = source === 'mourning' ? MOURNING_WORDINGS : WORDINGS[source].length
    // By the person, and not by the place in the list, so that no other card changes what this one says. Letters for
    // several days differ by themselves.
    const own = source === 'anniversary' ? 0 : fnv1a(person.id) + turn
    const wording = choices.wordingAt(own, source, [...Array(count).keys()])
    return {
      id: `${source}-${person.id}-${subKey}`,
      source,
      sourceLabel: label,
      recipient: person,
      headline: label,
      ...letterFor({ ...occasion, person: { ...person, ...spokenTone(service, userId, person) } }, wording),
      preset: day && deliveryForDay(person, day),
      photo: false,
      dismissSubKey: subKey,
      templateVariant: String(wording),
    }
  })

  const askable = [without(occasions), people].map(list => list.filter(person => !isPetRecipient(person)))
  const toAsk = questionOfTheDay(askable.find(list => list.length > 0) ?? [], letters, kstDateOf(now), choices)

  // Never shown as it is: it tells the app to look for photos worth a letter.
  const texts = { sourceLabel: '사진첩에서', headline: '', title: '', draft: '' }
  const photos = people
    .slice(0, 1)
    .map(recipient => ({ id: 'photo', source: 'photo', ...texts, recipient, photo: true }))
  return [...toWrite, ...toAsk, ...photos]
}

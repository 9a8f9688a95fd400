/*
 * Sums up how much, when and to whom a user writes. The stored counts of the letters that the
 * caller may see are loaded once, and small functions then reduce that list to states, people,
 * coming arrivals and times. Hours, weekdays and months follow the user's own zone, while the
 * figures on AI come from a separate function that goes by Korean days. Nothing is stored.
 */
import { TZDate, tzOffset } from '@date-fns/tz'
import { SERVICE_LETTERS } from '@/data/serviceLetters'
import { isAfterDeath } from '@/domain/delivery/modes'
import { sum } from '@/domain/math/sum'
import { casualStem } from '@/domain/people/names'
import { mayBeProposed } from '@/domain/people/proposing'
import type { LetterHabits, TimeBand } from '@/domain/records/learned/letterHabits'
import type { Recipient } from '@/domain/records/people/recipient'
import { DAY_MS, daysUntil } from '@/domain/time/calendarDay'
import type { Caller } from '@/server/core/requests/http'
import type { Counted } from '@/server/letters/counted'
import { receivedCount } from '@/server/letters/reading/received'
import { VISIBLE } from '@/server/people/hidden'
import { knownPeople } from '@/server/people/proposed'
import type { Service } from '@/server/service'
import { aiHabits } from './aiHabits'

const TOP_PEOPLE = 5
const MONTHS = 6
const WEEK_MS = 7 * DAY_MS
/** Fewer letters tell no favourite day or time. */
const LETTERS_FOR_RHYTHM = 3
/** By the hour at which each ends. */
const BANDS: [TimeBand, number][] = [
  ['dawn', 6],
  ['morning', 12],
  ['afternoon', 18],
  ['evening', 22],
]

const countedLetters = ({ db }: Service, { user, showPrivate }: Caller) =>
  db
    .all<{ data: Counted }>(`select counted as data from letters where userId = ? and ${VISIBLE}`, user.id, showPrivate)
    .map(({ data }) => data)

/** How often each key occurs, the most frequent first. */
function tally<Key>(keys: Key[]) {
  const counts = new Map<Key, number>()
  for (const key of keys) counts.set(key, (counts.get(key) ?? 0) + 1)
  // The sort is stable, so keys with equal counts stay in the order in which they first occurred.
  return new Map([...counts].sort(([, a], [, b]) => b - a))
}
/**
 * Null without keys; on a tie the key met first wins.
 */
const mostFrequent = <Key>(keys: Key[]) => [...tally(keys).keys()][0] ?? null
/**
 * Gives one count for each place from 0 to length - 1. Places outside that range are dropped,
 * which is how letters older than the months shown fall away.
 */
function seriesOf(places: number[], length: number) {
  const counts = tally(places)
  return Array.from({ length }, (_, place) => counts.get(place) ?? 0)
}

const stateOf = ({ status, deliveryMode }: Counted) => {
  if (status === 'sent') return 'sent'
  return deliveryMode ? 'scheduled' : 'draft'
}

/**
 * The order of the checks matters: a draft is undated before its mode is looked at, and letters
 * for after death are taken out before the rest is split into now and soon.
 */
function timingOf(letter: Counted): keyof LetterHabits['timing'] {
  if (stateOf(letter) === 'draft') return 'undated'
  if (isAfterDeath(letter)) return 'afterlife'
  return letter.deliveryMode === 'live_share' ? 'now' : 'soon'
}

/** Gives for a moment the one whose UTC fields tell the time on the clocks of a zone. */
function wallClockOf(zone: string) {
  // Asking for an offset is slow, and a week that ends with the one that it began with has no other.
  const offsets: number[] = []
  // Weeks are numbered from the epoch, and the offset at the start of each is asked for once and
  // kept.
  const offsetAtStartOf = (week: number) => (offsets[week] ??= tzOffset(zone, new Date(week * WEEK_MS)))
  return (moment: Date) => {
    const week = Math.floor(moment.getTime() / WEEK_MS)
    // If the offsets at both ends of the week differ, the clocks changed within it and the
    // moment's own offset is needed. In New York, 12:00Z is 8:00 on 31 October 2026 but 7:00 on 1
    // November, both in one such week. Offsets are in minutes, hence the 60,000.
    const offset = offsetAtStartOf(week)
    return new Date(
      moment.getTime() + (offset === offsetAtStartOf(week + 1) ? offset : tzOffset(zone, moment)) * 60_000,
    )
  }
}
/**
 * Months as one running number, so that subtracting works across years: December 2026 is 2026 * 12
 * + 11 = 24323.
 */
const monthNumberOf = (time: Date) => time.getUTCFullYear() * 12 + time.getUTCMonth()

function whenWritten(letters: Counted[], now: Date, zone: string): Pick<LetterHabits, 'monthly' | 'rhythm'> {
  const wallClock = wallClockOf(zone)
  const times = letters.map(({ createdAt }) => wallClock(new Date(createdAt)))
  const weekdays = times.map(time => time.getUTCDay())
  const hours = times.map(time => time.getUTCHours())
  // The first band that ends after the hour is taken: 5 is dawn, 6 is morning, and 22 and 23 match
  // none and become night.
  const bands = hours.map(hour => BANDS.find(([, end]) => hour < end)?.[0] ?? 'night')
  const hasRhythm = letters.length >= LETTERS_FOR_RHYTHM
  // The present month is the last of the six: in December 2026 the first is 24323 - 6 + 1 = 24318,
  // which is July.
  const firstMonth = monthNumberOf(wallClock(now)) - MONTHS + 1
  const months = times.map(time => monthNumberOf(time) - firstMonth)
  const monthText = (month: number) => new Date(Date.UTC(Math.floor(month / 12), month % 12)).toISOString().slice(0, 7)
  return {
    monthly: seriesOf(months, MONTHS).map((n, place) => ({ month: monthText(firstMonth + place), n })),
    rhythm: {
      weekday: hasRhythm ? mostFrequent(weekdays) : null,
      band: hasRhythm ? mostFrequent(bands) : null,
      weekdays: seriesOf(weekdays, 7),
      hours: seriesOf(hours, 24),
    },
  }
}

function toWhom(letters: Counted[], people: Recipient[], unwrittenListed: number) {
  // A letter to several people counts once for each of them.
  const counts = tally(letters.flatMap(({ to }) => to.map(({ id }) => id)))
  const byId = new Map(people.map(person => [person.id, person]))
  // The set makes a letter to two friends count once for that relation. Unknown people and empty
  // relations add nothing.
  const relations = letters.flatMap(({ to }) => [...new Set(to.flatMap(({ id }) => byId.get(id)?.relation || []))])
  const named = ({ id, name }: Recipient) => ({ recipientId: id, name })
  const unwritten = people.filter(person => mayBeProposed(person) && !counts.has(person.id))
  return {
    top: people
      .map(person => ({ ...named(person), count: counts.get(person.id) ?? 0 }))
      .filter(({ count }) => count > 0)
      .sort((a, b) => b.count - a.count)
      .slice(0, TOP_PEOPLE),
    relations: [...tally(relations)].map(([relation, count]) => ({ relation, count })),
    unwritten: { count: unwritten.length, items: unwritten.slice(0, unwrittenListed).map(named) },
  }
}

function upcomingOf(letters: Counted[], people: Recipient[], now: TZDate): LetterHabits['upcoming'] {
  // A letter for some day after the writer's death is put off for as long as they live.
  const dated = letters
    .flatMap(({ dueAt, deliveryMode, to }) => (dueAt && deliveryMode !== 'date' ? { at: Date.parse(dueAt), to } : []))
    .sort((a, b) => a.at - b.at)
  // After sorting these are the soonest and the latest; without dated letters both are undefined.
  const [next, farthest] = [dated[0], dated.at(-1)]
  if (!next || !farthest) return null
  // An arrival already past gives 0 days. The name that the person has now goes before the one
  // noted in the letter.
  const arrival = ({ at, to: [first] }: typeof next) => ({
    days: Math.max(0, daysUntil(new TZDate(at, now.timeZone), now)),
    name: first ? casualStem(people.find(({ id }) => id === first.id) ?? first) : '',
  })
  // With a single dated letter both are the same object, and it is not shown twice.
  return { next: arrival(next), farthest: farthest === next ? null : arrival(farthest) }
}

/** How much, when and to whom the caller writes, as far as they may see it. */
export function letterHabits(service: Service, caller: Caller, unwrittenListed: number): LetterHabits {
  const { user, showPrivate } = caller
  const now = service.clock.now()
  const letters = countedLetters(service, caller)
  const people = knownPeople(service, user.id, showPrivate)
  // Letters without a count of characters are left out, so they do not pull the average down; a
  // count of 0 stays in.
  const lengths = letters.flatMap(({ chars }) => chars ?? [])
  const totalChars = sum(lengths)
  // The result is spread over zeros, so that states without letters still appear in the answer.
  const countsOf = (keys: string[]) => Object.fromEntries(tally(keys))
  // The first entry is the paper used most, as a pair of id and count, or undefined if no letter
  // has any.
  const [paper] = tally(letters.flatMap(({ stationery }) => stationery || []))
  // The mailbox lists those of the service, too.
  const received = receivedCount(service, user.id, showPrivate) + SERVICE_LETTERS.length
  return {
    total: letters.length,
    counts: { received, sent: 0, scheduled: 0, draft: 0, ...countsOf(letters.map(stateOf)) },
    timing: { now: 0, soon: 0, afterlife: 0, undated: 0, ...countsOf(letters.map(timingOf)) },
    handEdited: letters.filter(({ isByHand }) => isByHand).length,
    avgChars: Math.round(totalChars / Math.max(1, lengths.length)),
    totalChars,
    ...toWhom(letters, people, unwrittenListed),
    upcoming: upcomingOf(letters, people, new TZDate(now, user.zone)),
    ...whenWritten(letters, now, user.zone),
    media: {
      photo: 0,
      video: 0,
      audio: 0,
      ...countsOf(letters.flatMap(({ media }) => [...new Set(media)])),
      any: letters.filter(({ media }) => media.length > 0).length,
      total: letters.length,
    },
    stationery: paper ? { id: paper[0], n: paper[1] } : null,
    ai: aiHabits(service, user.id),
  }
}

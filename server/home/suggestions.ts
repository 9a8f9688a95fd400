import { mayBeProposed } from '@/domain/people/proposing'
import { BIRTHDAY, yearlyDays } from '@/domain/people/yearlyDays'
import type { Suggestion } from '@/domain/records/home/suggestion'
import type { Recipient } from '@/domain/records/people/recipient'
import { DAY_MS } from '@/domain/time/calendarDay'
import { whenLabel } from '@/domain/time/dateTexts'
import { daysUntil } from '@/server/people/anniversaries'
import { knownPeople } from '@/server/people/proposed'
import type { Service } from '@/server/service'
import { draftTo, WORDINGS } from './suggestionTexts'

/** How far ahead a day is worth a letter. */
const DAYS_AHEAD = 14
/** After how long without a letter someone is suggested, and how many of them. */
const QUIET_DAYS = 30
const QUIET_PEOPLE = 2

/** A reason to write to someone. */
type Occasion = { person: Recipient; source: keyof typeof WORDINGS; label: string; subKey: string }

/** Birthdays and other yearly days that are near, the nearest first. */
export const nearDays = (people: Recipient[], today: string) =>
  people
    .flatMap(person => yearlyDays(person).map(day => ({ person, ...day, days: daysUntil(day.date, today) })))
    .filter(({ days }) => days <= DAYS_AHEAD)
    .sort((a, b) => a.days - b.days)

const dayOccasions = (people: Recipient[], today: string): Occasion[] =>
  nearDays(people, today).map(({ person, label, date, days }) => ({
    person,
    source: label === BIRTHDAY ? 'birthday' : 'anniversary',
    label: `${whenLabel(days)} ${label}`,
    // Turned down for this year, the day comes up again next year.
    subKey: `${date.slice(5)}-${today.slice(0, 4)}`,
  }))

/** Those whom the user hasn't written to for longest. */
function longQuiet({ db }: Service, userId: string, people: Recipient[], today: string): Occasion[] {
  const lastLetters = db.all<{ personId: string; at: string }>(
    `select json_extract(person.value, '$.id') as personId, max(updatedAt) as at
     from letters, json_each(letters.data, '$.recipients') as person where userId = ? group by personId`,
    userId,
  )
  return people
    .map(person => {
      const last = lastLetters.find(({ personId }) => personId === person.id)
      const since = last?.at ?? person.createdAt ?? today
      return {
        person,
        hasLetter: last !== undefined,
        days: Math.floor((Date.parse(today) - Date.parse(since)) / DAY_MS),
      }
    })
    .filter(({ hasLetter, days }) => !hasLetter || days >= QUIET_DAYS)
    .sort((a, b) => b.days - a.days)
    .slice(0, QUIET_PEOPLE)
    .map(({ person, hasLetter, days }) => ({
      person,
      source: 'quiet',
      label: hasLetter ? `마지막 편지 ${days}일 전` : '아직 쓴 편지가 없어요',
      subKey: today.slice(0, 7),
    }))
}

type Dismissed = { recipientId?: string; source: string; subKey: string }

const keyOf = ({ recipientId = '', source, subKey }: Dismissed) => [source, recipientId, subKey].join(':')

export const dismiss = ({ items }: Service, userId: string, dismissed: Dismissed) =>
  items.put(userId, 'suggestionDismissed', keyOf(dismissed), dismissed)

/** Photos that no letter shall be suggested about. The app looks through the photos itself. */
export const dismissedPhotos = ({ items }: Service, userId: string) =>
  items
    .list<Dismissed>(userId, 'suggestionDismissed')
    .filter(({ source }) => source === 'photo')
    .map(({ subKey }) => subKey)

/** Letters worth writing now, made from what the user told about their people. */
export function suggestions(service: Service, userId: string, showPrivate: boolean): Suggestion[] {
  const { items, clock } = service
  const known = knownPeople(service, userId, showPrivate)
  const people = known.filter(mayBeProposed)

  const today = clock.serviceDay()
  const isDismissed = (one: Dismissed) => items.get(userId, 'suggestionDismissed', keyOf(one)) !== null
  const letters = [...dayOccasions(known, today), ...longQuiet(service, userId, people, today)].flatMap(
    ({ person, source, label, subKey }): Suggestion[] => {
      const wordings = WORDINGS[source]
      const variant = wordings.findIndex((_, index) => !isDismissed({ source, subKey: `v:${index}` }))
      const wording = wordings[variant]
      if (!wording || isDismissed({ source, subKey, recipientId: person.id })) return []
      return [
        {
          id: `${source}-${person.id}-${subKey}`,
          source,
          sourceLabel: label,
          recipient: person,
          headline: label,
          ...draftTo(person, wording),
          photo: false,
          dismissSubKey: subKey,
          templateVariant: String(variant),
        },
      ]
    },
  )
  // Never shown as it is: it tells the app to look for photos worth a letter.
  const texts = { sourceLabel: '사진첩에서', headline: '', title: '', draft: '' }
  const photos = people
    .slice(0, 1)
    .map(recipient => ({ id: 'photo', source: 'photo', ...texts, recipient, photo: true }))
  return [...letters, ...photos]
}

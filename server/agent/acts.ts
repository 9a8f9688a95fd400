/*
 * Carries out what the agent has asked the user to type a line for: keeping a memo or an
 * anniversary. The caller finds the function in `ACTS` by the name of the act, and both take the
 * same arguments and answer with an `AgentActResult`. A line that can't be used comes back with
 * `retry`, one that is already noted or finds no room with neither flag, and a stored one with
 * `added`. Checks come before the write, so an early return leaves the data as it was.
 */
import { newlyKept } from '@/domain/letters/keptLetter'
import { oneLine } from '@/domain/oneLine'
import { nameSince, yearMeant } from '@/domain/people/comingDays'
import { deathGuess } from '@/domain/people/deathGuess'
import { casualStem } from '@/domain/people/names'
import { hasDied } from '@/domain/people/proposing'
import { personaIdOf } from '@/domain/people/selfPersona'
import type { AgentActResult } from '@/domain/records/letters/agent'
import { NOTES_MAX, type Recipient } from '@/domain/records/people/recipient'
import { monthDayOfIso } from '@/domain/time/dateTexts'
import type { UserRow } from '@/server/core/requests/auth'
import { notFound } from '@/server/core/requests/refusal'
import { newId } from '@/server/core/tokens/ids'
import type { LetterRow } from '@/server/letters/letters'
import { VISIBLE } from '@/server/people/hidden'
import { calledPerson, changePersonData, personAnswer } from '@/server/people/people'
import { knownPeople, knownPerson } from '@/server/people/proposed'
import { changePersona, personaById } from '@/server/people/selfPersonas'
import type { Service } from '@/server/service'
import { refuseAfterDeath } from '@/server/users/trigger'
import { link, type Phrase, say, screen } from './speech'

const NOTE_LENGTH = 200
const LABEL_LENGTH = 30
const ANNIVERSARIES_MAX = 100

/**
 * `outcome` is spread last, so what a caller passes wins over the defaults.
 */
const result = (phrases: Phrase[], outcome: Partial<AgentActResult> = {}): AgentActResult => {
  const { reply, cards } = say(phrases)
  return { reply, cards, followups: [], added: false, retry: false, ...outcome }
}
const again = (words: string) => result([words], { retry: true })

/**
 * `showPrivate` is fixed to false: the agent must not reach a hidden person, even by a known id.
 */
const personOf = (service: Service, user: UserRow, id: string) =>
  calledPerson(service, { user, showPrivate: false, params: { id } })

/** The notes about a person or one of the user's own selves, and where they are shown. */
function notebookOf(service: Service, user: UserRow, recipientId: string) {
  // An id that belongs to a self is settled first; any other is looked up as a person. Both
  // branches return the same shape, so `addMemo` needn't know which it writes to.
  const personaId = personaIdOf(recipientId)
  if (personaId) {
    const persona = personaById(service, user, personaId)
    if (!persona) throw notFound()
    const write = (notes: string[]) => changePersona(service, user, persona, { notes })
    const page = screen('/people/self', { id: persona.id, tab: 'memo' })
    return { name: '나', notes: persona.notes ?? [], max: NOTES_MAX, write, page }
  }
  const person = personOf(service, user, recipientId)
  const write = (notes: string[]) => changePersonData(service.db, person, { notes })
  const page = screen('/people/add', { id: person.id, tab: 'memo' })
  return { name: casualStem(personAnswer(person)), notes: person.data.notes ?? [], max: NOTES_MAX, write, page }
}

function addMemo(service: Service, user: UserRow, recipientId: string, text: string) {
  const { name, notes, max, write, page } = notebookOf(service, user, recipientId)
  const line = oneLine(text)
  const look = link('보러 가기', page)
  if (line.length < 2) return again('조금만 더 자세히 적어 주세요.\n예) 커피는 꼭 아이스로 마셔요')
  if (line.length > NOTE_LENGTH) return again(`메모는 ${NOTE_LENGTH}자까지 남길 수 있어요. 조금 줄여서 적어 주세요.`)
  if (notes.includes(line)) return result(['이미 기억하고 있는 내용이에요.', look])
  if (notes.length >= max)
    return result([`메모가 ${max}개로 가득 차서 남기지 못했어요. 하나를 지운 뒤 다시 적어 주세요.`, look])
  // The newest note goes first. `write` replaces the whole list, so the old notes must be passed
  // along.
  write([line, ...notes])
  return result([`${name}에 대해 기억해 뒀어요.\n“${line}”`, look], { added: true })
}

/** 5월 3일, 2015년 5월 3일, 5/3, 2015-05-03. */
const DATE = /(?<!\d)(?:(\d{4}) ?[년./-] ?)?(\d{1,2}) ?[월./-] ?(\d{1,2})(?!\d) ?[일.]?/

/** The name and the date in a typed line. */
export function anniversaryIn(text: string, today: string) {
  // The lookbehind in `DATE` keeps a match from starting inside a longer number: in "100일 12/24"
  // the 100 is passed over and stays in the label.
  const [written, year, month = '', day = ''] = DATE.exec(text) ?? []
  if (!written) return null
  const label = oneLine(text.replace(written, ' ')).replace(/^[,:\s]+|[,:.\s]+$/g, '')
  const monthDay = `${month.padStart(2, '0')}-${day.padStart(2, '0')}`
  // Without a written year, up to four years are tried, going back from the meant one. 02-29 meant
  // for 2026 fails for 2026 and 2025 and ends at 2024-02-29. 02-30 fails in each of them, since an
  // impossible day is either invalid or rolls over into March and no longer starts with the same
  // text.
  const meant = yearMeant(label, monthDay, today)
  // A 29 February that a year doesn't have is that of the last leap year.
  const date = (year ? [year] : [meant, meant - 1, meant - 2, meant - 3])
    .map(each => `${each}-${monthDay}`)
    .find(each => new Date(each).toJSON()?.startsWith(each))
  return date && label && label.length <= LABEL_LENGTH ? { label, date } : null
}

/** What a new day of somebody changes for the letters that wait for them, if it tells of a death. */
function newsOfKept(service: Service, { id }: UserRow, before: Recipient, after: Recipient) {
  const letters = service.db
    .all<LetterRow>(`select * from letters where userId = ? and ${VISIBLE}`, id, false)
    .map(({ data }) => data)
  // `kept` is an empty string if no letter is affected, and is then returned as it is, so the
  // reply gains no text.
  const kept = newlyKept(before, after, letters, knownPeople(service, id, false)).join(', ')
  const guess = kept && deathGuess(after)
  if (guess) return `\n${guess.text} ${kept}. 그렇지 않다면 아래에서 바로잡아 주세요.`
  return kept && `\n${kept}.`
}

function addAnniversary(service: Service, user: UserRow, recipientId: string, text: string) {
  const person = personOf(service, user, recipientId)
  const { anniversaries } = person.data
  const noted = personAnswer(person)
  const today = service.clock.serviceDay()
  const day = anniversaryIn(text, today)
  if (!day) return again('기념일의 짧은 이름과 날짜를 함께 적어 주세요.\n예) 결혼기념일 5월 3일')
  const look = link('보러 가기', screen('/people/add', { id: person.id }))
  // The year is left out of the comparison: `slice(5)` makes 05-03 of 2026-05-03, so the same
  // label on the same day of another year counts as noted.
  if (anniversaries.some(({ label, date }) => label === day.label && date.slice(5) === day.date.slice(5))) {
    return result(['이미 남겨 둔 기념일이에요.', look])
  }
  if (anniversaries.length >= ANNIVERSARIES_MAX) return result(['기념일이 가득 차서 남기지 못했어요.', look])
  const before = knownPerson(service, person)
  const after = { ...before, anniversaries: [...anniversaries, { id: newId(), ...day }] }
  // Asked only if this day changes whether the person counts as dead, and ahead of the write, so a
  // refusal thrown here leaves nothing stored.
  if (hasDied(after) !== hasDied(before)) refuseAfterDeath(service, user.id, person.createdAt)
  changePersonData(service.db, person, { anniversaries: after.anniversaries })
  service.accountEvents.emit('person', user.id, person.id)
  // Where the year goes without saying, a wrong one would go unseen.
  const year = day.date.slice(0, 4) === today.slice(0, 4) ? '' : `${day.date.slice(0, 4)}년 `
  // ISO dates sort as text, so `day.date > today` finds the days to come. A one-time day that has
  // passed gets no promise of a reminder.
  const often = nameSince(noted, day.label) ? '해마다 ' : ''
  const reminder = often || day.date > today ? ` ${often}하루 전에 알려 드릴게요.` : ''
  const words = `${casualStem(noted)}의 ${day.label}, ${year}${monthDayOfIso(day.date)}로 남겼어요.${reminder}`
  return result([words, newsOfKept(service, user, before, after), look], { added: true })
}

/** What the agent does with a line that the user has typed for it. */
export const ACTS = new Map([
  ['add_memo', addMemo],
  ['add_anniversary', addAnniversary],
])

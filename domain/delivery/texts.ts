/*
 * Turns a delivery choice into the Korean wording shown around a letter: a summary with notes, a
 * time phrase for a question, a button label and a line above a preview. Each of these picks its
 * words by `delivery.mode`, and small formatters for days, times, offsets and names feed them.
 * Nothing is stored here; where the wording depends on the present day, the caller passes it in as
 * `now`. `whenPhrase` is built from `dayPhrase`, and `sendLabel` reuses it, so a change to one
 * shows in the others.
 */
import { nativeKoreanNumber } from '@/domain/korean/koreanNumbers'
import { KEPT_LETTER } from '@/domain/letters/keptLetter'
import { deathGuess } from '@/domain/people/deathGuess'
import { casualStem, selfIga, withCasualEge, withCasualI, withGa, withNimGa } from '@/domain/people/names'
import { hasDied, isToldDead } from '@/domain/people/proposing'
import { DEFAULT_NOW_LABEL, isSelfRecipientId } from '@/domain/people/selfPersona'
import type { Recipient } from '@/domain/records/people/recipient'
import { daysUntil } from '@/domain/time/calendarDay'
import { type TimeOfDay, timeOfDay } from '@/domain/time/clockDial'
import { dayText, formatFullDateTime, monthDayOf, monthDayText, timeText } from '@/domain/time/dateTexts'
import type { MonthDayTime, OffsetTime } from './choice'
import { type Delivery, sendKindOf } from './delivery'

const clock = ({ hour24, minute }: TimeOfDay) => timeText(hour24, minute)
const atTime = (time: TimeOfDay) => `${clock(time)}에`
const monthDay = ({ month, day }: Pick<MonthDayTime, 'month' | 'day'>) => monthDayText(month, day)
/**
 * Counts of 0, 1 and 2 days give a word. Any other count, a past day included, falls outside the
 * array and gives undefined, on which the callers turn to `dateLabel`.
 */
const dayWord = (date: Date, now: Date) => ['오늘', '내일', '모레'][daysUntil(date, now)]
/**
 * What counts is the calendar year, not the distance: on 30 December, a delivery on 2 January is
 * three days off but takes `dayText`.
 */
const dateLabel = (date: Date, now: Date) =>
  date.getFullYear() === now.getFullYear() ? monthDayOf(date) : dayText(date)
/**
 * Empty for an empty list of recipients, too, which is why `replierName` falls back with `||` and
 * not with `??`.
 */
const firstName = ({ to }: Delivery) => to[0]?.name ?? ''
/** It is the user who turns 52, and not their self of 52. */
const whoseAge = ({ to: [person] }: Delivery) => (person && isSelfRecipientId(person.id) ? '나' : (person ?? ''))

/**
 * A value of 3 with `years` reads "3년 뒤"; any other unit is worded as months.
 */
export const offsetText = ({ unit, value }: Pick<OffsetTime, 'unit' | 'value'>) =>
  `${value}${unit === 'years' ? '년' : '개월'} 뒤`

/** The one of the user's own selves who answers. */
export const replierName = (delivery: Delivery) => firstName(delivery) || DEFAULT_NOW_LABEL

/**
 * Only the first recipient is named and the rest are counted without them: three recipients give
 * the first name, then "외 두 명에게".
 */
export function toLine([first, ...others]: readonly Recipient[]) {
  const to = first ?? ''
  return others.length > 0 ? `${casualStem(to)} 외 ${nativeKoreanNumber(others.length)} 명에게` : withCasualEge(to)
}

/** Whether it is a number that gets the letter, whoever has it by now. */
const goesByText = ({ to }: Delivery) =>
  to.length > 0 && to.every(({ id, linked, phone }) => !linked && phone && !isSelfRecipientId(id))

/**
 * `summaryOf` leaves `editLabel` out for `live_share` and `undated`, which have no date or age to
 * change.
 */
export type Summary = {
  /** Line by line, what follows "이 편지는". */
  heading: string[]
  /** Where there is something to change. */
  editLabel?: string
  note: string[]
}

const CAN_BE_READ = '임시 편지함에서 언제든 다시 읽을 수 있습니다'
/** Who has noted another's day there by mistake finds out what to change. What is only guessed `DeathGuesses` says. */
function whyKept({ to }: Delivery) {
  // One guessed death among the recipients is enough to leave out the reason for all of them.
  if (to.some(deathGuess)) return []
  // With the anniversaries emptied, `hasDied` can go only by what else is recorded of a person. If
  // even one recipient counts as dead by an anniversary alone, the second text is chosen, since it
  // points to the entry that can be corrected.
  return to.every(person => hasDied({ ...person, anniversaries: [] }))
    ? ['세상을 떠난 분께 쓴 편지라서 전달하지 않습니다']
    : ['인연에 적어 둔 기일에 따라 전달하지 않습니다']
}

const CAN_BE_CHANGED = '그 전까지는 날짜를 수정하거나 취소할 수 있습니다'
const FROM_NEXT_YEAR = '확인된 시점에 그해의 날짜·시각이 이미 지났다면 다음 해부터 전달됩니다'

/** A delivery in the words of the step. */
export function summaryOf(delivery: Delivery, writerName: string, expectsReply: boolean, now: Date): Summary {
  // Not every mode has `isPromise`, so the `in` check comes first; a mode without it counts as no
  // promise.
  const isPromise = 'isPromise' in delivery && delivery.isPromise
  const ifGone = isPromise ? '' : '떠난 것이 확인되면 '
  // Shared by the four modes that are planned around a day and a time. Unless it is a promise, the
  // heading opens with the writer's passing, and an empty `writerName` becomes "나".
  const planned = (day: string, time: TimeOfDay, note: string[], editLabel = '날짜 변경') => ({
    heading: [
      ...(isPromise ? [] : [`${withNimGa(writerName || '나')} 떠난 후`]),
      day,
      atTime(time),
      '전달될 예정입니다',
    ],
    editLabel,
    note,
  })
  switch (delivery.mode) {
    case 'live_share':
      return expectsReply
        ? {
            heading: [`${replierName(delivery)}에게 보내지고`, '잠시 후 답장이 옵니다'],
            note: [`${selfIga(replierName(delivery))} 읽고 답장을 써 줍니다`, '발송 취소는 할 수 없습니다'],
          }
        : {
            heading: ['이후가 아닌 지금, 바로', '전달됩니다'],
            note: [
              goesByText(delivery) ? '적어 둔 번호로 지금 즉시 보냅니다' : '지금 즉시 보냅니다',
              ...(delivery.to.some(isToldDead) ? ['인연에 기일을 적어 두시면 보내지 않고 간직합니다'] : []),
              '발송 취소는 할 수 없습니다',
            ],
          }
    case 'undated':
      // `whyKept` may give no lines at all, and then the note is only that the letter can be read
      // again.
      if (delivery.isKept)
        return { heading: ['보내지 않고', '간직해 둘게요'], note: [...whyKept(delivery), CAN_BE_READ] }
      return {
        heading: ['도착일 미정으로', '저장돼요'],
        note: ['연락처를 등록하고 날짜를 정하면', '그날 전달됩니다'],
      }
    case 'scheduled_share': {
      // The comma belongs to the day word alone: "오늘," but a plain date without one.
      const word = dayWord(delivery.at, now)
      return {
        heading: [word ? `${word},` : dateLabel(delivery.at, now), atTime(timeOfDay(delivery.at)), '전달됩니다'],
        editLabel: '날짜 변경',
        note: ['정해진 시각에 자동으로 전달됩니다', CAN_BE_CHANGED],
      }
    }
    case 'date':
      return planned(dayText(delivery.at), timeOfDay(delivery.at), [
        '떠난 것이 확인되면 지정한 날짜에 전달됩니다',
        '그날이 먼저 오면, 다음 해 같은 날로 옮겨 간직합니다',
      ])
    case 'after_death':
      // The delivery itself is passed as the time, as it carries `hour24` and `minute` beside its
      // offset. The yearly and age cases do the same.
      return planned(`${offsetText(delivery)},`, delivery, [
        '떠난 것이 확인되면 정해진 시각에 자동으로 전달됩니다',
        CAN_BE_CHANGED,
      ])
    case 'after_death_yearly':
      return planned(`매년, ${monthDay(delivery)}`, delivery, [
        `${ifGone}매년 이날, 정해진 시각에 전달됩니다`,
        isPromise ? '생일이나 기념일처럼, 해마다 편지가 도착합니다' : '생일이나 기일처럼, 해마다 이 편지가 도착합니다',
        isPromise ? '올해 그날이 이미 지났다면 다음 해부터 전달됩니다' : FROM_NEXT_YEAR,
      ])
    case 'age': {
      const day = `${withGa(whoseAge(delivery))} 만 ${delivery.age}세가 되는 날,`
      // Without an `at` this is falsy, so the note speaks of a day still to come. A day equal to
      // `now` counts as reached.
      const isReached = delivery.at && delivery.at <= now
      const note = isReached
        ? ['이미 그 나이가 되어서, 떠난 것이 확인되면 전달됩니다']
        : [
            `${ifGone}그 나이가 되는 날 전달됩니다`,
            isPromise ? '이미 지난 나이는 고를 수 없어요' : '그날이 먼저 오면 간직했다가, 확인된 뒤에 전달됩니다',
          ]
      return planned(day, delivery, note, '나이 변경')
    }
  }
}

/** What is for the time after the writer's death must not read as if it came on its day anyway. */
const afterwards = (delivery: Delivery, mark = '') => (sendKindOf(delivery) === 'after' ? `떠난 후 ${mark}` : '')

/** When the letter goes, to stand before "보낼까요?"; empty where it has no date. */
export const whenPhrase = (delivery: Delivery, now: Date) => afterwards(delivery) + dayPhrase(delivery, now)

/**
 * The phrases with a date end in "에", so that a verb can follow directly. The two modes without a
 * date give an empty string, not undefined, because `whenPhrase` joins the result to its prefix.
 */
function dayPhrase(delivery: Delivery, now: Date): string {
  switch (delivery.mode) {
    case 'live_share':
    case 'undated':
      return ''
    case 'scheduled_share':
      return `${dayWord(delivery.at, now) ?? dateLabel(delivery.at, now)} ${atTime(timeOfDay(delivery.at))}`
    case 'date':
      return `${dayText(delivery.at)}에`
    case 'after_death':
      return `${offsetText(delivery)}에`
    case 'after_death_yearly':
      return `매년 ${monthDay(delivery)}에`
    case 'age': {
      const name = withCasualI(whoseAge(delivery))
      // With a known day the year is named, as in "2040년 … 생일에"; otherwise the age has to say
      // when.
      return delivery.at ? `${delivery.at.getFullYear()}년 ${name} 생일에` : `${name} 만 ${delivery.age}세 되는 날에`
    }
  }
}

/**
 * The order of the checks decides. A live share and a kept letter have the same label when edited,
 * while an undated one that is not kept says "저장하기" on an edit and its longer label only when new.
 */
export function sendLabel(delivery: Delivery, isEdit: boolean, now: Date) {
  if (delivery.mode === 'live_share') return '지금 보내기'
  if (delivery.mode === 'undated' && delivery.isKept) return '간직하기'
  if (isEdit) return '저장하기'
  if (delivery.mode === 'undated') return '도착 미정으로 저장하기'
  // Only today and tomorrow get the full phrase with the time. From the day after tomorrow on, the
  // button shows just the date, so "모레" does not appear on it although `dayWord` knows it.
  const isLater = delivery.mode === 'scheduled_share' && ![0, 1].includes(daysUntil(delivery.at, now))
  return `${isLater ? `${monthDayOf(delivery.at)}에` : whenPhrase(delivery, now)} 보내기`
}

/** The delivery line above a previewed letter. */
export function previewLabel(delivery: Delivery) {
  if (delivery.mode === 'live_share') return '지금, 즉시 전달'
  if (delivery.mode === 'undated') return delivery.isKept ? KEPT_LETTER : '도착일 미정'
  // Comes before the check for `at`, so that a yearly promise shows its month and day and not the
  // vague text.
  if (delivery.mode === 'after_death_yearly' && delivery.isPromise) return `매년 ${monthDay(delivery)}`
  // Catches both a mode that has no `at` and one whose `at` is empty; past this line there is a
  // date to format.
  if (!('at' in delivery) || !delivery.at) return '언젠가, 정해진 날에'
  return afterwards(delivery, '· ') + formatFullDateTime(delivery.at.toISOString())
}

/*
 * Reads what is known of the user's own writing: habits, style profile and style type. Each answer
 * passes through a function that fills its gaps, so views get every list, count and series in a
 * usable form. Null is left where a value is truly absent.
 */
import type { LetterHabits } from '@/domain/records/learned/letterHabits'
import type { StyleProfile } from '@/domain/records/learned/styleType'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { parseStyleType } from './styleType'

/** So many of the people without a letter are listed. */
const UNWRITTEN_LISTED = 30

/**
 * Lets each outer field be missing or null, which makes the compiler ask for a default. The fields
 * within a nested object keep their declared types.
 */
type Answer<Whole> = { [Field in keyof Whole]?: Whole[Field] | null }

const listOf = <T>(list: T[] | null | undefined) => (Array.isArray(list) ? list : [])
/**
 * A series is read by position, so one of the wrong length is replaced as a whole instead of
 * padded: six weekdays give seven zeros, not six values and a zero.
 */
const seriesOf = (list: number[] | undefined, length: number) =>
  Array.isArray(list) && list.length === length ? list : Array<number>(length).fill(0)

/**
 * In the nested counts the zeros come first and the answer is spread over them, so { sent: 2 }
 * keeps its 2 and the rest stay 0. Spreading null or undefined adds nothing, which covers a
 * missing group.
 */
const habitsOf = ({ rhythm, unwritten, ai, ...answer }: Answer<LetterHabits>): LetterHabits => ({
  total: answer.total ?? 0,
  counts: { received: 0, sent: 0, scheduled: 0, draft: 0, ...answer.counts },
  timing: { now: 0, soon: 0, afterlife: 0, undated: 0, ...answer.timing },
  handEdited: answer.handEdited ?? 0,
  avgChars: answer.avgChars ?? 0,
  totalChars: answer.totalChars ?? 0,
  top: listOf(answer.top),
  relations: listOf(answer.relations),
  upcoming: answer.upcoming ?? null,
  unwritten: { count: unwritten?.count ?? 0, items: listOf(unwritten?.items) },
  monthly: listOf(answer.monthly),
  rhythm: {
    weekday: rhythm?.weekday ?? null,
    band: rhythm?.band ?? null,
    weekdays: seriesOf(rhythm?.weekdays, 7),
    hours: seriesOf(rhythm?.hours, 24),
  },
  media: { photo: 0, video: 0, audio: 0, any: 0, total: 0, ...answer.media },
  stationery: answer.stationery ?? null,
  ai: { today: listOf(ai?.today), days: listOf(ai?.days) },
})

/**
 * An empty list of sections becomes null as well, so a view has a single sign that there are none.
 */
const styleProfileOf = ({ sections, ...answer }: Answer<StyleProfile>): StyleProfile => ({
  enabled: Boolean(answer.enabled),
  sections: Array.isArray(sections) && sections.length > 0 ? sections : null,
  summary: answer.summary ?? null,
  letters: answer.letters ?? 0,
  eligible: answer.eligible ?? 0,
  minLetters: answer.minLetters ?? 2,
})

export const profileInsightService = {
  styleProfile: async () => styleProfileOf((await api.get<Answer<StyleProfile>>(ENDPOINTS.me.styleProfile)).data),
  styleTypeSeen: async () => {
    await api.post(ENDPOINTS.me.styleTypeSeen, {})
  },
  styleType: async () => parseStyleType((await api.get<unknown>(ENDPOINTS.me.styleType)).data),
  letterHabits: async () =>
    habitsOf(
      (await api.get<Answer<LetterHabits>>(ENDPOINTS.me.letterHabits, { params: { unwritten: UNWRITTEN_LISTED } }))
        .data,
    ),
}

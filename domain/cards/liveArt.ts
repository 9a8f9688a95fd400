/*
 * Turns what is known of the user into the small snapshot that a live card carries. One table
 * gives each live art its kind, which selects the fields of the snapshot, and its need, which
 * decides whether the picker offers it. `liveAvailability` works out the needs from the same
 * figures that `liveSnapshot` reads, and `hiddenVeluArt` compares an art with them. Nothing is
 * kept between calls, and the current time comes from the caller.
 */
import type { LetterHabits } from '@/domain/records/learned/letterHabits'
import type { StyleType } from '@/domain/records/learned/styleType'
import type { LiveArtSnapshot } from '@/domain/records/letters/card'
import type { VeluStats } from '@/domain/records/wallet/velu'
import { lastKstDays } from '@/domain/time/koreaDay'
import type { Signature } from '@/formats/signature'

// Live art shows the sender's own figures. They are captured when the card is chosen, and travel with the letter.

type LiveArtKind = 'bottle' | 'amount' | 'ledger' | 'aihelp' | 'sign' | 'video' | 'style' | 'dow' | 'hour'
/**
 * Arts that draw on the same figures share a need: bottle and amount the balance, weekday and hour
 * the rhythm.
 */
type LiveArtNeed = 'velu' | 'ledger' | 'ai' | 'signature' | 'video' | 'style' | 'rhythm'

/** Which of the user's figures have something to show. */
type LiveArtAvailability = Record<LiveArtNeed, boolean>

/**
 * The key type admits null and undefined, so a card without an art can be looked up directly and
 * is simply not live.
 */
const LIVE_ARTS = new Map<string | null | undefined, { kind: LiveArtKind; needs: LiveArtNeed }>([
  ['velubottle', { kind: 'bottle', needs: 'velu' }],
  ['veluamount', { kind: 'amount', needs: 'velu' }],
  ['veluledger', { kind: 'ledger', needs: 'ledger' }],
  ['veluaihelp', { kind: 'aihelp', needs: 'ai' }],
  ['velusign', { kind: 'sign', needs: 'signature' }],
  ['veluvideo', { kind: 'video', needs: 'video' }],
  ['velustyle', { kind: 'style', needs: 'style' }],
  ['veludow', { kind: 'dow', needs: 'rhythm' }],
  ['veluhour', { kind: 'hour', needs: 'rhythm' }],
])

const WEEK = 7

export const liveArtKind = (art: string | null | undefined) => LIVE_ARTS.get(art)?.kind

/** A live art is not offered as long as it has nothing to show. */
export function hiddenVeluArt(art: string, available: Partial<LiveArtAvailability> = {}) {
  // An art outside the table has no need and is never hidden. A live one is hidden until its need
  // is known to be met, so the default `{}` hides all of them.
  const needs = LIVE_ARTS.get(art)?.needs
  return needs !== undefined && !available[needs]
}

/** The counts of the last days in Korea, today last. */
export function daysToSeries(items: readonly { day: string; n: unknown }[], length = WEEK, now: number) {
  // A day with a time is cut to its first ten characters to match the keys of `lastKstDays`. A
  // later entry for the same day replaces the earlier one, as nothing is summed, and a count that
  // is no number becomes 0.
  const counts = new Map(items.map(({ day, n }) => [String(day).slice(0, 10), Number(n) || 0]))
  // The calendar sets the length, not the items: a day without an entry gives 0, and entries
  // outside the window are left out.
  return lastKstDays(length, now).map(day => counts.get(day) ?? 0)
}

/** What is known of the user; a figure that has not arrived is absent. */
export type OwnFigures = {
  color: string
  balance?: number
  signature?: Signature | null
  avatar?: string
  stats?: Pick<VeluStats, 'buckets'>
  habits?: Pick<LetterHabits, 'rhythm' | 'ai'>
  styleType?: Pick<StyleType, 'name' | 'head' | 'line'> | null
  videoUrl?: string | null
}

/**
 * Takes the end of the list, so the buckets must come oldest first. Fewer than seven are returned
 * as they are.
 */
const lastWeekOf = ({ stats }: OwnFigures) => stats?.buckets.slice(-WEEK) ?? []

/**
 * Undefined means that there is nothing to draw, and `liveSnapshot` turns it into null. Each kind
 * fills only its own fields.
 */
function fieldsOf(kind: LiveArtKind, figures: OwnFigures, now: number): LiveArtSnapshot | undefined {
  const { balance = 0, signature, avatar = '', habits, styleType, videoUrl } = figures
  switch (kind) {
    case 'bottle':
    case 'amount':
      // Whole units, never below zero: 12.9 becomes 12, and an absent balance 0.
      return { ml: Math.max(0, Math.floor(balance)) }
    case 'ledger': {
      const week = lastWeekOf(figures)
      if (week.length < WEEK) return undefined
      return { earned: week.map(day => day.earned), spent: week.map(day => day.spent) }
    }
    case 'aihelp':
      // While the habits have not arrived, `&&` passes the undefined on, so there is no snapshot
      // instead of a row of zeros.
      return habits && { days: daysToSeries(habits.ai.days, WEEK, now) }
    case 'dow':
      return habits && { weekdays: habits.rhythm.weekdays }
    case 'hour':
      return habits && { hours: habits.rhythm.hours }
    case 'sign':
      if (!signature?.strokes.length) return undefined
      // Picks the fields one by one so that the stroke widths do not travel along.
      return { sig: { w: signature.w, h: signature.h, strokes: signature.strokes } }
    case 'video':
      return videoUrl ? { url: videoUrl } : undefined
    case 'style': {
      const { name, head, line } = styleType ?? {}
      // An empty name counts as none. With the name A, the head B and the line "B A", the card
      // shows A above B; without the name, it shows B above "B A".
      const type = name || head
      if (!type) return undefined
      // Only a path from the root or a web address goes along, since a file on the sender's device
      // could not be opened on the reader's.
      return { type, line: (name && head) || line || '', ...(/^(\/|https?:)/.test(avatar) && { avatar }) }
    }
  }
}

/** Null for an art that is not live, and for one whose figures are missing. */
export function liveSnapshot(art: string | null | undefined, figures: OwnFigures, now: number) {
  const kind = liveArtKind(art)
  // For an art that is not live `kind` is undefined, and `fieldsOf` is not called at all.
  const fields = kind && fieldsOf(kind, figures, now)
  return fields ? { velu: figures.color, ...fields } : null
}

export function liveAvailability(figures: OwnFigures, now: number): LiveArtAvailability {
  const { balance = 0, signature, habits, styleType, videoUrl } = figures
  // One value above zero is enough. The default covers figures that have not arrived, which count
  // as nothing to show.
  const hasAny = (series: number[] = []) => series.some(value => value > 0)
  return {
    velu: balance > 0,
    ledger: hasAny(lastWeekOf(figures).map(({ earned, spent }) => earned + spent)),
    ai: hasAny(daysToSeries(habits?.ai.days ?? [], WEEK, now)),
    signature: Boolean(signature?.strokes.length),
    video: Boolean(videoUrl),
    style: Boolean(styleType?.name || styleType?.head),
    rhythm: hasAny(habits?.rhythm.weekdays) || hasAny(habits?.rhythm.hours),
  }
}

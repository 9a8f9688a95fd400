/*
 * Decides whether the balloon is due from one kept record, into which showings and the press are
 * written as partial updates.
 */
import { type AddBalloonRecord, decideAddBalloon } from '@/domain/people/addBalloon'
import { dayKey } from '@/domain/time/calendarDay'
import { keptRecord } from '@/stores/keptRecord'

const record = keptRecord<AddBalloonRecord>('talvo.peopleAddBalloon.v1')

export const shouldShowAddBalloon = async (now = new Date()) => decideAddBalloon(await record.read(), dayKey(now))

/**
 * Shown on 2026-12-1 and again on 2026-12-5, the record keeps the former as `first` and the latter
 * as `last`.
 */
export function markAddBalloonShown() {
  const today = dayKey(new Date())
  return record.update(({ first }) => ({ first: first ?? today, last: today }))
}

/** The user has found out how to add someone. */
export const markAddBalloonPressed = () => record.update(({ pressed }) => (pressed ? null : { pressed: true }))

import { tokenStore } from '@/device/storage/tokenStore'
import { oneOf } from '@/domain/math/draw'
import { dayKey } from '@/domain/time/calendarDay'
import { balloonLines } from './lines'

const KEY = 'talvo.agentBalloon.v1'
const REPICKS_MAX = 5

/** Read once; from then on the day in memory is the truth. */
let shownDay: Promise<string | null> | undefined
let lastLine = ''

/** Once a day, on whichever screen the button is seen first. */
export async function shouldShowAgentBalloon(now = new Date()) {
  shownDay ??= tokenStore.get(KEY).catch(() => null)
  return (await shownDay) !== dayKey(now)
}

export function markAgentBalloonShown(now = new Date()) {
  shownDay = Promise.resolve(dayKey(now))
  tokenStore.set(KEY, dayKey(now)).catch(() => {}) // unsaved, it still holds until the next start
}

/** One of the agent's lines, and hardly ever the same twice. Fails when they can't be fetched. */
export async function agentBalloonText(random = Math.random) {
  const lines = await balloonLines()
  const picks = Array.from({ length: 1 + REPICKS_MAX }, () => oneOf(lines, random()))
  lastLine = picks.find(line => line !== lastLine) ?? lastLine
  return lastLine
}

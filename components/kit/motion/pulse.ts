import { useSyncExternalStore } from 'react'
import { useScreenActive } from '@/components/kit/screens/active'
import { isLight, type ThemeColors } from '@/components/kit/theme'

const TICK_MS = 40
export const PULSE_MS = 1300

/** Short of white, or a placeholder on a white card would be gone at every pulse. */
const SKELETON_PULSE_LIGHT = '#F3F5F8'
export const SKELETON_PULSE_DARK = '#4A4E55'

// One clock for all placeholders: those with the same period pulse in step, whenever they appeared.
const redraws = new Set<() => void>()
let timer: ReturnType<typeof setInterval>
let startedAt = 0
let elapsed = 0

const tick = () => {
  elapsed = Date.now() - startedAt
  for (const redraw of redraws) redraw()
}

const subscribe = (redraw: () => void) => {
  if (redraws.size === 0) {
    startedAt = Date.now()
    timer = setInterval(tick, TICK_MS)
  }
  redraws.add(redraw)
  return () => {
    redraws.delete(redraw)
    if (redraws.size > 0) return
    clearInterval(timer)
    elapsed = 0
  }
}

const rest = () => () => {}

/** Runs from 0 to 1 and back within a period; draws the caller again at every tick. */
export function usePulseProgress(periodMs = PULSE_MS): number {
  const ms = useSyncExternalStore(useScreenActive() ? subscribe : rest, () => elapsed)
  return (1 - Math.cos((2 * Math.PI * (ms % periodMs)) / periodMs)) / 2
}

export const usePulseOpacity = () => 1 - 0.6 * usePulseProgress()

const channelsOf = (hex: string) => {
  const digits = hex.replace('#', '')
  return [0, 2, 4].map(at => Number.parseInt(digits.slice(at, at + 2), 16))
}

/** The colour that lies the given way between two, each of six hexadecimal digits. */
export function mixToBright(base: string, progress: number, target = '#FFFFFF'): string {
  const to = channelsOf(target)
  const mixed = channelsOf(base).map((from, i) => Math.round(from + ((to[i] ?? from) - from) * progress))
  return `rgb(${mixed.join(', ')})`
}

export const pulseTargetOf = (colors: ThemeColors) => (isLight(colors) ? SKELETON_PULSE_LIGHT : SKELETON_PULSE_DARK)

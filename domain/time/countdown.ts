import { twoDigits } from './isoDate'

const DAY_S = 86_400

/** A whole day reads 24:00:00, so that the number of days changes together with the colour of the time left. */
export function splitCountdown(ms: number) {
  if (ms <= 0) return { days: 0, hms: '00:00:00' }
  const seconds = Math.ceil(ms / 1000)
  const days = Math.ceil(seconds / DAY_S) - 1
  const rest = seconds - days * DAY_S
  const parts = [Math.floor(rest / 3600), Math.floor((rest % 3600) / 60), rest % 60]
  return { days, hms: parts.map(twoDigits).join(':') }
}

/** Until midnight in the device's own time zone. */
export const msLeftToday = (now: number) => new Date(now).setHours(24, 0, 0, 0) - now

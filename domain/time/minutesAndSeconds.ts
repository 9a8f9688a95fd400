import { twoDigits } from './isoDate'

/** Such as "1:05"; a second that has only begun doesn't count. */
export const minutesAndSeconds = (seconds: number) =>
  `${Math.floor(seconds / 60)}:${twoDigits(Math.floor(seconds % 60))}`

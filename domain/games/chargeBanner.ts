import { particleIga } from '@/domain/korean/koreanParticles'
import { oneOf } from '@/domain/math/draw'
import { DAY_MS, HOUR_MS } from '@/domain/time/calendarDay'
import { kstDateOf } from '@/domain/time/koreaDay'
import type { ChargeContent, ChargeId } from './chargeContents'
import { CHARGE_REASON_OF } from './chargeReasons'

const NEW_FOR_DAYS = 7
const EVENING_MINUTES = 4 * 60

const CHARGE_NAME_OF: Record<ChargeId, string> = {
  'daily-read': '따라 읽기',
  'alive-hello': '오늘의 안부',
  'spelling-quiz': '맞춤법 퀴즈',
  'chosung-quiz': '초성 퀴즈',
  'word-chain': '끝말잇기',
  'word-rain': '말 받아쓰기',
  crossword: '낱말 퍼즐',
}

const kstMidnightBefore = (date: string) => Date.parse(`${date}T00:00:00+09:00`)

/** On the day of its launch and the six after it. */
export function isNewContent({ launchedAt }: Pick<ChargeContent, 'launchedAt'>, nowMs: number) {
  if (!launchedAt) return false
  const age = nowMs - kstMidnightBefore(launchedAt)
  return age >= 0 && age < NEW_FOR_DAYS * DAY_MS
}

function kstMinutesLeft(nowMs: number) {
  const midnight = kstMidnightBefore(kstDateOf(new Date(nowMs))) + DAY_MS
  return Math.ceil(((midnight - nowMs) * 60) / HOUR_MS)
}

type Charging = {
  contents: readonly ChargeContent[]
  done: Partial<Record<ChargeId, boolean>>
  todayMl: number
  todayByReason: Partial<Record<string, number>>
  weekMl: number
  nowMs: number
  /** From 0 to 1: which of the open contents is named. */
  pick?: number
}

/** Two lines on what today has brought and still holds; none until the state of every content is known. */
export function chargeBannerLines({ contents, done, todayMl, todayByReason, weekMl, nowMs, pick = 0 }: Charging) {
  if (contents.some(({ id }) => done[id] === undefined)) return null
  const leftOf = ({ id, rewardMl }: ChargeContent) => rewardMl - (todayByReason[CHARGE_REASON_OF[id]] ?? 0)
  // A word chain may go on after it has paid all that it can.
  const pending = contents.filter(content => !done[content.id] && leftOf(content) > 0)
  const left = pending.reduce((sum, content) => sum + leftOf(content), 0)
  const next = oneOf(pending, pick)

  if (!next) {
    return todayMl > 0
      ? [`오늘 ${todayMl}ml가 늘어났어요`, '내일 또 만나요']
      : ['오늘은 벨루가 늘어나지 않았어요', '내일은 더 잘할 수 있어요']
  }
  const minutesLeft = kstMinutesLeft(nowMs)
  if (minutesLeft <= EVENING_MINUTES) {
    const hours = Math.floor(minutesLeft / 60)
    return [
      hours > 0 ? `오늘이 ${hours}시간 남았어요` : '오늘이 1시간도 안 남았어요',
      `${left}ml를 아직 받을 수 있어요`,
    ]
  }
  if (pending.length === 1 && next.id === 'alive-hello') {
    return [`안부 한 번이면 ${next.rewardMl}ml가 더해져요`, '오늘도 잘 있다고 남겨 주세요']
  }
  if (pending.length === contents.length && todayMl <= 0) {
    return weekMl === 0
      ? ['충전소에 오신 걸 환영해요', `매일 최대 ${left}ml까지 채울 수 있어요`]
      : [`오늘 최대 ${left}ml를 받을 수 있어요`, '가볍게 하나만 해 볼까요?']
  }
  const name = CHARGE_NAME_OF[next.id]
  return [`아직 ${left}ml를 더 받을 수 있어요`, `${name}${particleIga(name)} 기다리고 있어요`]
}

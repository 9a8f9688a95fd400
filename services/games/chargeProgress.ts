import { useQueryClient } from '@tanstack/react-query'
import { useCallback } from 'react'
import { serverMsOf, useTimeNow } from '@/device/system/clock'
import type { ChargeContent, ChargeId } from '@/domain/games/chargeContents'
import { aliveTimes, isAliveHelloDone } from '@/domain/legacy/aliveCheck'
import { aliveVeluColor, dayVeluColor } from '@/domain/legacy/aliveColors'
import { msLeftToday } from '@/domain/time/countdown'
import { GAME_REWARD_ML } from '@/domain/wallet/prices'
import { invalidate } from '@/services/invalidate'
import { useTriggerStatus } from '@/services/legacy/triggerQueries'
import { useAliveReal, useAuthStore } from '@/stores/account/auth'
import {
  DAY_KEYS,
  useChainToday,
  useChosungToday,
  useCrosswordToday,
  useDailyEvent,
  useRainToday,
  useSpellingQuiz,
} from './dayQueries'

/** Whether each of the daily ways to earn ml is done today; no value while that isn't known yet. */
export function useChargeProgress() {
  const cache = useQueryClient()
  // As of its last fetch, like the games: after midnight the same status means something else.
  const { data: status, dataUpdatedAt } = useTriggerStatus({ fresh: true })
  const { data: chain } = useChainToday()
  const done: Record<ChargeId, boolean | undefined> = {
    'daily-read': useDailyEvent().data?.completed,
    'alive-hello': status && isAliveHelloDone(status, serverMsOf(dataUpdatedAt)),
    'spelling-quiz': useSpellingQuiz().data?.completed,
    'chosung-quiz': useChosungToday().data?.completed,
    'word-chain': chain && (chain.finished || chain.grantedMl >= GAME_REWARD_ML['word-chain']),
    'word-rain': useRainToday().data?.completed,
    crossword: useCrosswordToday().data?.completed,
  }
  const refetchAll = useCallback(() => invalidate(cache, ['trigger'], ...DAY_KEYS), [cache])
  return { done, refetchAll }
}

/** The colour of a content's card. That of the daily hello counts down. */
export function useChargeColors() {
  const { data: status } = useTriggerStatus()
  const user = useAuthStore(store => store.user)
  const isReal = useAliveReal()
  const now = useTimeNow().getTime()
  const colorOf = ({ id, circleColor }: ChargeContent) => {
    if (id !== 'alive-hello') return circleColor
    if (!isReal) return dayVeluColor(msLeftToday(now))
    const { dueAtMs } = aliveTimes(status, user)
    return dueAtMs === null ? circleColor : aliveVeluColor(dueAtMs - now)
  }
  return { colorOf }
}

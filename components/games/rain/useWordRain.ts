/*
 * Keeps a game of falling words in step with its record. A result shows at once through `seen`, is
 * sent, and the reply then replaces the record; a practice writes into the record directly and
 * sends nothing. Once no word is without a result the game pauses briefly and finishes, and if the
 * screen is covered or left before that, the player is invited to resume.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { type GameRules, useGame } from '@/components/games/kit/useGame'
import { useScreenActive } from '@/components/kit/screens/active'
import { useSheetRoom } from '@/components/kit/sheets/useSheetTurn'
import { earnedToday } from '@/domain/games/gameTexts'
import type { WordRainDay } from '@/domain/records/wallet/games'
import { useRainToday, useSendRainResult } from '@/services/games/dayQueries'
import { wordRainService } from '@/services/games/wordRain'

const STEP_PCT = 4.2
const LAST_PAUSE_MS = 1500
const RESUME = '이어서 할게요'

const catchesOf = ({ results }: WordRainDay) => results.filter(Boolean).length

const RULES: GameRules<WordRainDay> = {
  loadPractice: async () => {
    const { words } = await wordRainService.practice()
    return { date: '', words, results: words.map(() => null), completed: false }
  },
  practiceFailure: '연습을 시작하지 못했어요',
  basePct: 44,
  stepPct: STEP_PCT,
  rewardsOf: catchesOf,
  // A miss is stored as false and is a result too, so the test is for null and not for falsiness:
  // [true, false] is over, [true, null] is not.
  isOver: ({ results }) => !results.includes(null),
  startLabelOf: ({ results }) => (results.some(result => result !== null) ? RESUME : '시작할게요'),
  summaryOf: (day, isPractice) => (isPractice ? `연습 끝! ${catchesOf(day)}개 막았어요` : earnedToday(catchesOf(day))),
}

/** The screen goes on without waiting for the service, while the game's record holds only what that has confirmed. */
export function useWordRain() {
  const game = useGame(RULES, useRainToday())
  const { day, scene } = game
  const { mutateAsync: sendResult } = useSendRainResult()
  const [seen, setSeen] = useState<Record<number, boolean>>({})
  // A word may be typed in the very frame in which it lands.
  const ended = useRef(new Set<number>())
  // What was seen here wins over the record, and ?? lets a seen false stand: {1: false} over
  // [true, null, null] gives [true, false, null].
  const results = day?.results.map((result, index) => seen[index] ?? result) ?? []

  const record = (index: number, isCaught: boolean) => {
    // The ref changes at once, while `seen` shows only from the next render, so of two calls for
    // one word in the same frame the first counts and the second is dropped.
    if (!day || ended.current.has(index)) return
    ended.current.add(index)
    setSeen(before => ({ ...before, [index]: isCaught }))
    if (game.isPractice)
      return game.setDay(now => now && { ...now, results: now.results.map((old, i) => (i === index ? isCaught : old)) })
    if (isCaught) scene.bumpFill(STEP_PCT)
    // A miss is sent with null for the typed word. The fill has already risen for a catch, but the
    // balance rolls only after a reply with a grant, and only while the pill is still there.
    sendResult({ date: day.date, index, typed: (isCaught && day.words[index]) || null }).then(
      ({ state, grantedMl, veluTotal }) => {
        game.setDay(state)
        if (grantedMl > 0 && !game.pill.isGone()) scene.rollBalanceTo(veluTotal)
      },
      error => game.tellFailure(error, '결과를 저장하지 못했어요'),
    )
  }

  const isInFront = useScreenActive()
  // The hook stands on the left of && because on the right it would be skipped whenever the screen
  // is not in front.
  const isSeen = useSheetRoom() && isInFront
  // Reads the merged results, so the last word ends the game without waiting for its reply.
  const isPlayedOut = game.isPlaying && !results.includes(null)
  const isInterrupted = game.isPlaying && !isPlayedOut && !isSeen
  const finish = useEffectEvent(() => game.pause(LAST_PAUSE_MS).then(game.finish))
  const interrupt = useEffectEvent(() => game.invite(RESUME))
  // The effect depends on the two flags alone, so further results do not call finish or interrupt
  // again while a flag stays true.
  useEffect(() => {
    if (isPlayedOut) finish()
    if (isInterrupted) interrupt()
  }, [isPlayedOut, isInterrupted])

  return { game, words: day?.words ?? [], results, record }
}

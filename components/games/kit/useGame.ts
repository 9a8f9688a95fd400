import type { UseQueryResult } from '@tanstack/react-query'
import { useLocalSearchParams } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useFlipPill } from '@/components/kit/buttons/FlipPill'
import { FILL_ANIM_MS, FILL_TARGET_PCT } from '@/components/kit/liquid/motion/physics'
import { useLater } from '@/components/kit/motion/useLater'
import { backOr } from '@/components/kit/screens/startAt'
import { releaseKeys } from '@/device/input/focus/keyboard'
import { mediumHaptic, successHaptic } from '@/device/system/haptics'
import { rewardText } from '@/domain/games/rewardText'
import type { Grant } from '@/domain/records/wallet/games'
import { isDayChanged } from '@/services/games/dayQueries'
import { showFailure, showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'
import { useVeluLiquidScene } from './useVeluLiquidScene'

/** The balance rolls while the liquid settles. */
const BALANCE_ROLL_MS = FILL_ANIM_MS - 100
const QUIET = { haptic: false, pop: false }

type Phase = 'filling' | 'intro' | 'asking' | 'resulting' | 'summary'

/** What sets a game apart. `Day` is its record: today's, or one that is made up for a practice. */
export type GameRules<Day> = {
  loadPractice: () => Promise<Day>
  practiceFailure: string
  /** The liquid's level before any reward, and what each adds. */
  basePct?: number
  stepPct: number
  rewardsOf: (day: Day) => number
  isOver: (day: Day) => boolean
  startLabelOf: (day: Day) => string
  /** What the button says while an answer is awaited. */
  promptOf?: (day: Day) => string
  summaryOf: (day: Day, isPractice: boolean) => string
}

export type Game<Day> = ReturnType<typeof useGame<Day>>

/** The course that all word games take, from the first rise of the liquid to the summary. */
export function useGame<Day>(rules: GameRules<Day>, today: UseQueryResult<Day>) {
  const { basePct = FILL_TARGET_PCT, stepPct } = rules
  const isPractice = useLocalSearchParams<{ practice?: string }>().practice === '1'
  const scene = useVeluLiquidScene(basePct)
  const pill = useFlipPill()
  const later = useLater()
  const [day, setDay] = useState<Day>()
  const [phase, setPhase] = useState<Phase>('filling')
  // For what happens before the next drawing, or after a wait.
  const latest = useRef({ phase, isClosing: false })

  const enter = (next: Phase) => {
    latest.current.phase = next
    setPhase(next)
  }
  const close = () => {
    if (!pill.isGone() && !latest.current.isClosing) backOr('/(tabs)')
    latest.current.isClosing = true
  }
  /** Never ends once the screen has gone, so whatever was to follow is dropped. */
  const pause = (ms: number) => new Promise<void>(done => setTimeout(() => pill.isGone() || done(), ms))
  const say = (label: string) => {
    pill.setLabel(label)
    pill.pop()
  }
  const ask = (now: Day) => {
    enter('asking')
    if (rules.promptOf) pill.flipTo(rules.promptOf(now), QUIET)
  }
  const invite = (label: string) => {
    enter('intro')
    pill.setLabel(label)
    pill.pop(16, 18)
  }
  const finish = () => {
    releaseKeys()
    enter('summary')
  }
  const tellFailure = (error: unknown, whatFailed?: string) => {
    if (isDayChanged(error)) {
      showFailure(error)
      close()
    } else if (whatFailed) showTryLater(whatFailed)
    else showFailure(null)
  }

  // What is cached may be yesterday's.
  if (!day && !isPractice && today.isFetchedAfterMount && today.isSuccess) {
    setDay(today.data)
    scene.setTargetPct(basePct + stepPct * rules.rewardsOf(today.data))
  }

  const loadPractice = useEffectEvent(() =>
    rules.loadPractice().then(setDay, () => {
      if (pill.isGone()) return
      showToast(rules.practiceFailure, 'error')
      close()
    }),
  )
  useEffect(() => {
    if (isPractice) loadPractice()
  }, [isPractice])

  const open = useEffectEvent((first: Day) => {
    if (!rules.isOver(first)) return invite(rules.startLabelOf(first))
    enter('summary')
    say(rules.summaryOf(first, isPractice))
  })
  useEffect(() => {
    if (day && scene.firstFillDone && phase === 'filling') open(day)
  }, [day, scene.firstFillDone, phase])

  // It follows the record, which a late answer may still change.
  const summary = day && phase === 'summary' ? rules.summaryOf(day, isPractice) : null
  const showSummary = useEffectEvent((label: string) => label === pill.label || pill.flipTo(label))
  useEffect(() => {
    if (summary) showSummary(summary)
  }, [summary])

  return {
    isPractice,
    day,
    setDay,
    phase,
    isPlaying: phase === 'asking' || phase === 'resulting',
    scene,
    pill,
    pause,
    say,
    invite,
    finish,
    close,
    tellFailure,
    start: () => {
      mediumHaptic()
      pill.bounce()
      if (day) ask(day)
    },
    /** Has the button say something for a while, and then ask again. */
    remark: (label: string, ms: number) => {
      pill.flipTo(label, QUIET)
      later(ms, () => day && latest.current.phase === 'asking' && ask(day))
    },
    /** Makes a move, one at a time. Gives nothing when it has failed or the screen has gone. */
    play: async <Result extends { state: Day }>(move: (day: Day) => Promise<Result>, whatFailed?: string) => {
      if (!day || latest.current.phase !== 'asking') return
      enter('resulting')
      const result = await move(day).catch(error => tellFailure(error, whatFailed))
      if (pill.isGone()) return
      if (!result) return enter('asking')
      setDay(result.state)
      return result
    },
    praise: () => {
      successHaptic()
      say('😁 잘했어요!')
    },
    /** Raises the liquid, tells what was earned, and rolls the balance a little later. */
    reward: async (grant: Grant) => {
      if (isPractice) return pill.flipTo(rewardText())
      scene.bumpFill(stepPct)
      await pill.flipTo(rewardText(grant))
      pause(BALANCE_ROLL_MS).then(() => scene.rollBalanceTo(grant.veluTotal))
    },
    /** On to the next question, or to the summary. */
    goOn: (now: Day) => (rules.isOver(now) ? finish() : ask(now)),
  }
}

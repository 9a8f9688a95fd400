/*
 * Leads a reading from typing through ready and listening to completing and done. A miss goes back
 * to typing with another phrase, and a failed completion back to ready with the same one; a
 * practice skips completing. The day fetched after mounting settles the date that is sent, and the
 * last entry of `shown` is the phrase being read. The pill, the liquid and the haptics follow
 * these steps.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { useVeluLiquidScene } from '@/components/games/kit/useVeluLiquidScene'
import { useFlipPill } from '@/components/kit/buttons/FlipPill'
import { BONUS_FILL_PCT, FILL_ANIM_MS } from '@/components/kit/liquid/motion/physics'
import { useLater } from '@/components/kit/motion/useLater'
import { backOr } from '@/components/kit/screens/startAt'
import { DAILY_EVENT_PHRASES } from '@/data/dailyEventPhrases'
import { mayListen } from '@/device/media/speech'
import { mediumHaptic, successHaptic, warningHaptic } from '@/device/system/haptics'
import { withNextPhrase } from '@/domain/games/readAloud'
import { rewardText } from '@/domain/games/rewardText'
import type { Grant } from '@/domain/records/wallet/games'
import { dailyEventService } from '@/services/games/dailyEvent'
import { isDayChanged, useCompleteDailyEvent, useDailyEvent } from '@/services/games/dayQueries'
import { balanceMl } from '@/stores/account/auth'
import { showFailure, showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'

const TYPE_STEP_MS = 90
const PRAISE_MS = 1500
const RISE_AFTER_MS = 1000
const ROLL_AFTER_MS = FILL_ANIM_MS + 500

type Phase = 'typing' | 'ready' | 'listening' | 'completing' | 'done'

export const showListeningRefusal = () => showToast('마이크·음성 인식 권한을 허용해 주세요', 'error')

export type Reading = ReturnType<typeof useReading>

/** The course of reading aloud: a phrase is typed, read and paid for. After each miss there is another. */
export function useReading(isPractice: boolean) {
  const scene = useVeluLiquidScene()
  const pill = useFlipPill()
  const later = useLater()
  const today = useDailyEvent()
  const { mutate: complete } = useCompleteDailyEvent()
  const [phase, setPhase] = useState<Phase>('typing')
  const [shown, setShown] = useState<string[]>([])
  const [typedLength, setTypedLength] = useState(0)
  const [transcript, setTranscript] = useState('')
  const [hasRetried, setRetried] = useState(false)
  const phrase = shown.at(-1) ?? ''

  // What is cached may be yesterday's.
  const [day, setDay] = useState<typeof today.data>()
  // Setting state during the render is allowed here because the check on `day` lets it happen
  // once. Later fetches leave `day` alone, so the date sent stays the one the reading began with.
  if (!day && today.isFetchedAfterMount && today.isSuccess) setDay(today.data)
  // The catch stands before the then, so a failed request yields the day itself, whose phrase is
  // taken in the same way.
  useEffect(() => {
    if (!day) return
    dailyEventService
      .retryPhrase()
      .catch(() => day)
      .then(first => setShown([first.phrase]))
  }, [day])

  const invite = () => {
    setPhase('ready')
    pill.setLabel(hasRetried ? '다시 읽어보기' : '소리 내어 읽어보기')
    pill.pop(16, 18)
  }
  // A phrase of three characters takes four ticks: three to show it, and one at 360 ms that finds
  // it complete and invites. That changes the phase, which clears the interval.
  const typeOn = useEffectEvent(() => (typedLength < phrase.length ? setTypedLength(typedLength + 1) : invite()))
  // Typing waits for both the first fill of the liquid and a phrase, whichever comes later.
  const isTyping = phase === 'typing' && scene.firstFillDone && phrase !== ''
  useEffect(() => {
    if (!isTyping) return
    const typing = setInterval(() => typeOn(), TYPE_STEP_MS)
    return () => clearInterval(typing)
  }, [isTyping])

  /** Without a grant it was a practice. */
  const celebrate = (grant?: Grant) => {
    successHaptic()
    setPhase('done')
    pill.setLabel('😁 잘했어요!')
    pill.pop()
    // A practice rolls to the balance already held, so the figure ends where it was.
    const roll = () => scene.rollBalanceTo(grant?.veluTotal ?? balanceMl())
    // The steps are nested so that each waits for the one before: praise, reward text, rising
    // liquid, rolling figure. The pill is asked again after the flip because the screen may have
    // been closed meanwhile.
    later(PRAISE_MS, async () => {
      await pill.flipTo(rewardText(grant))
      if (pill.isGone()) return
      later(RISE_AFTER_MS, () => {
        if (grant) scene.bumpFill(BONUS_FILL_PCT)
        later(ROLL_AFTER_MS, roll)
      })
    })
  }
  const close = () => backOr('/(tabs)')
  // A changed day closes the screen, since its date can no longer be completed. Other failures
  // offer the same phrase again, which is still typed out in full.
  const onError = (error: unknown) => {
    if (isDayChanged(error)) {
      showFailure(error)
      return close()
    }
    showTryLater('완료 처리에 실패했어요')
    invite()
  }

  return {
    scene,
    pill,
    phase,
    phrase,
    typed: phrase.slice(0, typedLength),
    transcript,
    setTranscript,
    close,
    onPressReadAloud: async () => {
      mediumHaptic()
      pill.bounce()
      setTranscript('')
      // An error while asking counts as a refusal. The answer may come late, so listening starts
      // only if the phase is still ready; a second press or a finished reading does not set it
      // back.
      if (await mayListen().catch(() => false)) setPhase(now => (now === 'ready' ? 'listening' : now))
      else showListeningRefusal()
    },
    goToRetry: () => {
      warningHaptic()
      setRetried(true)
      // The phrase and the typed length change together; with the old length, the beginning of the
      // new phrase would show before it is typed.
      setShown(withNextPhrase(shown, DAILY_EVENT_PHRASES))
      setTypedLength(0)
      setPhase('typing')
    },
    onMatched: () => {
      // In a practice there is nothing to send, and the celebration runs without a grant.
      if (isPractice || !day) return celebrate()
      setPhase('completing')
      complete({ date: day.date, phrase }, { onSuccess: grant => celebrate(grant), onError })
    },
  }
}

/*
 * Listens from mounting to unmounting and draws the loudness as bars that move to the left. A
 * decisive transcript, the end of listening, the time limit, leaving the app and a press all lead
 * to one judge, which lets the first verdict through and passes it on to the reading. Unmounting
 * stops the listening and removes the timer and the app listener.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { AppState, Pressable, StyleSheet, View } from 'react-native'
import { FLIP_PILL_H } from '@/components/kit/buttons/FlipPill'
import { lightColors, radius } from '@/components/kit/theme'
import { refreshVoiceSession } from '@/components/voice/voiceCues'
import { listen } from '@/device/media/speech'
import { mediumHaptic } from '@/device/system/haptics'
import { DAILY_READ_COLOR } from '@/domain/games/chargeContents'
import { verdictOn } from '@/domain/games/readAloud'
import { clamp } from '@/domain/math/clamp'
import { type Reading, showListeningRefusal } from './useReading'

const LISTEN_LIMIT_MS = 7000
const SESSION_FREE_AFTER_MS = 400
const SILENCE = Array.from({ length: 24 }, (_, id) => ({ id, height: 4 }))

/** Listens for as long as it is shown, draws the voice, and judges the reading once. */
export function ListeningPill({ reading }: { reading: Reading }) {
  const [bars, setBars] = useState(SILENCE)
  const isJudged = useRef(false)
  const judge = (verdict: 'match' | 'miss' | null) => {
    // A null verdict means that nothing is decided yet. The mark is a ref because several events
    // can arrive before the next render, and a state would still read false for the second.
    if (!verdict || isJudged.current) return
    isJudged.current = true
    if (verdict === 'match') reading.onMatched()
    else reading.goToRetry()
  }
  // Effect events, because the effect below subscribes once but has to judge against the reading
  // of the latest render.
  const miss = useEffectEvent(() => judge('miss'))
  const hear = useEffectEvent((transcript: string, isFinal: boolean) => {
    if (isJudged.current) return
    reading.setTranscript(transcript)
    judge(verdictOn(reading.phrase, transcript, isFinal))
  })

  useEffect(() => {
    const stop = listen({
      onVolume: volume => {
        // Volumes from -2 to 8 are spread over the height: 3 gives 0.5 and so 28. The lower bound
        // of 0.08 gives 4, the height of a silent bar, and the upper one gives 56.
        const height = Math.round(56 * clamp((volume + 2) / 10, 0.08, 1))
        // One bar leaves at the front and one joins at the end, so there are 24 throughout. The id
        // goes on counting, so the bars that stay keep their keys.
        setBars(earlier => [...earlier.slice(1), { id: (earlier.at(-1)?.id ?? 0) + 1, height }])
      },
      onResult: (transcript, isFinal) => hear(transcript, isFinal),
      // A refusal is told but does not judge by itself; the verdict is left to the end of
      // listening or to the limit.
      onError: isRefused => (isRefused ? showListeningRefusal() : miss()),
      onEnd: () => miss(),
    })
    const limit = setTimeout(() => miss(), LISTEN_LIMIT_MS)
    // Only a change counts: the app may not be in front yet after the phone has asked for the permission.
    const leaving = AppState.addEventListener('change', state => state === 'active' || miss())
    // The last timer is not kept, because it has to fire after the component has gone: the voice
    // session is refreshed 400 ms after listening was told to stop.
    return () => {
      stop()
      clearTimeout(limit)
      leaving.remove()
      setTimeout(refreshVoiceSession, SESSION_FREE_AFTER_MS)
    }
  }, [])

  // Stopping by hand counts as a miss, so the reading moves on to another phrase.
  const cancel = () => {
    mediumHaptic()
    judge('miss')
  }
  return (
    <Pressable role="button" aria-label="듣고 있어요. 그만 읽기" onPress={cancel} style={styles.pill}>
      <View style={styles.wave}>
        {bars.map(({ id, height }) => (
          <View key={id} style={[styles.bar, { height }]} />
        ))}
      </View>
    </Pressable>
  )
}

/**
 * The bars need 24 × 4 + 23 × 3 = 165 points, while the padding leaves 150 − 48 = 102. Aligned to
 * the end and clipped, the row shows the newest 15.
 */
const styles = StyleSheet.create({
  pill: {
    alignSelf: 'center',
    width: 150,
    height: FLIP_PILL_H,
    paddingHorizontal: 24,
    borderRadius: radius.full,
    backgroundColor: lightColors.soil[900],
  },
  wave: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 3, overflow: 'hidden' },
  bar: { width: 4, borderRadius: 2, backgroundColor: DAILY_READ_COLOR },
})

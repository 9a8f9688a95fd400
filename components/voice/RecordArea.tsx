/*
 * Starts and ends a voice take with one round button, and shows the time and loudness while it
 * runs. `isRecording` decides the whole picture: it swaps the hint for the meter, the microphone
 * for the stop sign, and what a press does. The meter polls the recorder into its own state, so
 * new readings leave the button and its pulse alone. It mounts with each take and so begins at
 * zero.
 */
import { useEffect, useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { usePressBounce } from '@/components/kit/buttons/press'
import { useLoop } from '@/components/kit/motion/loop'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { tapHaptic } from '@/device/system/haptics'
import { clamp } from '@/domain/math/clamp'
import { minutesAndSeconds } from '@/domain/time/minutesAndSeconds'
import type { Recording } from './useRecording'

const RED = '#FF3B30'
const READ_EVERY_MS = 100
/**
 * The hint stands in a line of this same least height, so a hint of one line gives way to the wave
 * without moving the button.
 */
const WAVE_HEIGHT = 28
const SILENT = 0.05
/**
 * Sixty readings at 100 ms apart show the last six seconds. The array is shared by all takes, so a
 * reading must build a new one and never write into it.
 */
const AT_START = { seconds: 0, levels: Array<number>(60).fill(SILENT) }

const Timer = ({ seconds }: { seconds: number }) => (
  <Text role="timer" style={[styles.timer, { color: useColors().soil[900] }]}>
    {minutesAndSeconds(seconds)}
  </Text>
)

/** The time and the wave of a running take. Nothing else is drawn anew while it runs. */
function Meter({ read }: Pick<Recording, 'read'>) {
  const [{ seconds, levels }, setReading] = useState(AT_START)
  useEffect(() => {
    const timer = setInterval(() => {
      // A recorder that gives no level counts as silent.
      const { durationMillis, metering = -50 } = read()
      // Maps -50 to 0 onto 0 to 1: -20 gives 0.6, a bar 17 high. Silence stops at 0.05, which
      // would round to a height of 1 and is drawn as 3.
      const level = clamp((metering + 50) / 50, SILENT, 1)
      // The oldest level leaves on the left as the new one joins on the right, so the count stays
      // at sixty and the wave runs leftwards.
      setReading(before => ({ seconds: durationMillis / 1000, levels: [...before.levels.slice(1), level] }))
    }, READ_EVERY_MS)
    return () => clearInterval(timer)
  }, [read])
  return (
    <>
      <Timer seconds={seconds} />
      <View role="img" aria-label="녹음 중" collapsable={false} style={styles.line}>
        {levels.map((level, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place
          <View key={place} style={[styles.bar, { height: Math.max(3, Math.round(level * WAVE_HEIGHT)) }]} />
        ))}
      </View>
    </>
  )
}

function StopDisc() {
  const beat = useLoop({ toValue: 2, duration: 1400 })
  // The scale is 1 at both ends, so a beat that starts over shows no jump. Halfway, the disc of
  // 104 fills the button of 110 exactly.
  const scale = beat.interpolate({ inputRange: [0, 1, 2], outputRange: [1, 110 / 104, 1] })
  return (
    <Animated.View style={[styles.disc, { backgroundColor: RED, transform: [{ scale }] }]}>
      <FontIcon name="stop" size={vs(48)} color="#FFFFFF" />
    </Animated.View>
  )
}

type Props = {
  recording: Recording
  hint: string
  compact: boolean
  onStop: () => void
  /**
   * Without it there is no link to the keyboard, and during a take the link is hidden anyway.
   */
  onTypeInstead?: () => void
}

/** The round button that starts and ends a take, under the timer. */
export function RecordArea({ recording: { isRecording, start, read }, hint, compact, onStop, onTypeInstead }: Props) {
  const { sage, stone, white } = useColors()
  const { scale, bounce } = usePressBounce(undefined, true)
  const press = () => {
    bounce()
    tapHaptic()
    // A stop goes through the owner, who decides what becomes of the take, while a start goes
    // straight to the recorder. Until the take really runs this is still false, so an impatient
    // second press calls `start` again, which ignores it.
    if (isRecording) onStop()
    else start()
  }
  return (
    <View style={[styles.area, { paddingVertical: pv(compact ? 8 : 28) }]}>
      {isRecording ? (
        <Meter read={read} />
      ) : (
        <>
          <Timer seconds={0} />
          <View style={styles.line}>
            <Text style={[styles.hint, { color: stone[500] }]}>{hint}</Text>
          </View>
        </>
      )}
      <Animated.View style={{ marginTop: pv(compact ? 8 : 24), transform: [{ scale }] }}>
        <Pressable
          role="button"
          aria-label={isRecording ? '녹음 끝내기' : '녹음 시작'}
          onPress={press}
          style={styles.button}
        >
          {isRecording ? (
            <StopDisc />
          ) : (
            <View style={[styles.disc, { backgroundColor: sage[500] }]}>
              <FontIcon name="mic" size={vs(48)} color={white} />
            </View>
          )}
        </Pressable>
      </Animated.View>
      {onTypeInstead && !isRecording && (
        <TapScale onPress={onTypeInstead} style={styles.link}>
          <Text style={[styles.hint, { color: stone[500] }]}>키보드로 입력하기</Text>
          <FontIcon name="chevron-down" size={16} color={stone[500]} />
        </TapScale>
      )}
    </View>
  )
}

/**
 * `as const` keeps the words as literal types, which the styles that spread this need.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const

const styles = StyleSheet.create({
  area: { alignItems: 'center', gap: pv(4) },
  timer: { fontSize: 36, lineHeight: 44, fontWeight: 600, fontVariant: ['tabular-nums'] },
  line: { ...centred, flexDirection: 'row', gap: 1, minHeight: WAVE_HEIGHT },
  bar: { width: 3, borderRadius: 1.5, backgroundColor: RED },
  hint: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
  button: { ...centred, width: vs(110), height: vs(110), borderRadius: vs(55) },
  disc: { ...centred, width: vs(104), height: vs(104), borderRadius: vs(52) },
  link: { ...centred, flexDirection: 'row', gap: 4, marginTop: pv(12), padding: 10 },
})

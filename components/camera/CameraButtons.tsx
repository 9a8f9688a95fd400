/*
 * Draws the buttons, mode tabs and recording clock of a camera screen. The clock alone holds
 * state, its current time; the rest draws from props and reports presses through callbacks, so the
 * owner decides what a press does. Mode and recording flag go to both the tabs and the shutter,
 * and must agree for the two to show the same thing. All of it shares one style sheet, in which
 * `styles.off` is the look of a control that can't be used.
 */
import { type ComponentProps, useEffect, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { Text } from '@/components/kit/text/Text'
import type { CameraMode } from '@/device/media/camera'
import { twoDigits } from '@/domain/time/isoDate'
import { BLACK, GLASS, RED, WHITE } from './colors'

/**
 * Shorter than the second that the clock shows, so a late tick delays a digit slightly instead of
 * skipping one.
 */
const CLOCK_MS = 200
export const ROUND_BUTTON = 48

type RoundProps = ComponentProps<typeof PressCard> & { icon: ComponentProps<typeof FontIcon>['name']; isBare?: boolean }

/**
 * The style is set after the spread, so a `style` from the caller has no effect, while `disabled`
 * both reaches the card and dims it.
 */
export const RoundButton = ({ icon, isBare, ...button }: RoundProps) => (
  <PressCard {...button} style={[styles.round, !isBare && styles.glass, button.disabled && styles.off]}>
    <FontIcon name={icon} size={isBare ? 26 : 24} color={WHITE} />
  </PressCard>
)

/**
 * Rounds down, so 75.9 seconds give minute 1 and second 15. Minutes aren't carried into hours: an
 * hour is minute 60.
 */
const mmss = (seconds: number) => `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(Math.floor(seconds % 60))}`

export function RecordingClock({ since }: { since: number }) {
  // Starting at `since` makes the first drawing show zero, before any tick has come.
  const [now, setNow] = useState(since)
  useEffect(() => {
    const ticking = setInterval(() => setNow(Date.now()), CLOCK_MS)
    return () => clearInterval(ticking)
  }, [])
  return (
    <View role="timer" style={[styles.clock, styles.glass]}>
      <View style={styles.dot} />
      <Text style={[styles.text, styles.digits]}>{mmss((now - since) / 1000)}</Text>
    </View>
  )
}

const MODES: [CameraMode, string][] = [
  ['picture', '사진'],
  ['video', '영상'],
]

type ModeProps = { mode: CameraMode; isRecording: boolean }

/**
 * While a recording runs, both tabs are locked and the other one fades to 0.3 instead of its usual
 * 0.55.
 */
export const ModeSwitch = ({ mode, isRecording, onChoose }: ModeProps & { onChoose: (mode: CameraMode) => void }) => (
  <View role="tablist" style={styles.modes}>
    {MODES.map(([offered, label]) => (
      <Pressable
        key={offered}
        role="tab"
        aria-selected={offered === mode}
        disabled={isRecording}
        onPress={() => onChoose(offered)}
        style={[styles.mode, offered !== mode && (isRecording ? styles.off : styles.otherMode)]}
      >
        <Text style={styles.text}>{label}</Text>
      </Pressable>
    ))}
  </View>
)

export function ShutterButton({
  mode,
  isRecording,
  ...button
}: ModeProps & { disabled: boolean; onPress: () => void }) {
  // The recording flag counts only in video mode here; in picture mode the label stays the same.
  const label = mode === 'picture' ? '사진 찍기' : isRecording ? '녹화 끝내기' : '녹화 시작'
  return (
    <PressCard aria-label={label} {...button} style={styles.ring}>
      <View style={[isRecording ? styles.stop : styles.disc, { backgroundColor: mode === 'video' ? RED : WHITE }]} />
    </PressCard>
  )
}

export const TakeButtons = ({ onRetake, onUse }: { onRetake: () => void; onUse: () => void }) => (
  <View style={styles.choices}>
    <PressCard onPress={onRetake} style={[styles.choice, styles.glass]}>
      <Text style={styles.text}>다시 찍기</Text>
    </PressCard>
    <PressCard onPress={onUse} style={[styles.choice, { backgroundColor: WHITE }]}>
      <Text style={[styles.text, { color: BLACK }]}>사용</Text>
    </PressCard>
  </View>
)

const centred = { alignItems: 'center', justifyContent: 'center' } as const
const styles = StyleSheet.create({
  text: { fontSize: 16, lineHeight: 22, fontWeight: 600, color: WHITE },
  glass: { backgroundColor: GLASS },
  off: { opacity: 0.3 },
  round: { width: ROUND_BUTTON, height: ROUND_BUTTON, borderRadius: ROUND_BUTTON / 2, ...centred },
  clock: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 32, paddingHorizontal: 12, borderRadius: 16 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: RED },
  digits: { fontVariant: ['tabular-nums'] },
  modes: { flexDirection: 'row' },
  mode: { height: 40, paddingHorizontal: 16, ...centred },
  otherMode: { opacity: 0.55 },
  ring: { width: 76, height: 76, borderRadius: 38, borderWidth: 4, borderColor: WHITE, ...centred },
  disc: { width: 60, height: 60, borderRadius: 30 },
  stop: { width: 30, height: 30, borderRadius: 7 },
  choices: { flexDirection: 'row', gap: 12, paddingHorizontal: 20 },
  choice: { flex: 1, height: 54, borderRadius: 16, ...centred },
})

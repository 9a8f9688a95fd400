/*
 * Shows a voice memo as a card with a play button, a progress bar and a time. The playback hook
 * holds the state for the given `uri`; the card draws what it reports and passes presses back to
 * `toggle`.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { isLight, radius, useColors } from '@/components/kit/theme'
import { minutesAndSeconds } from '@/domain/time/minutesAndSeconds'
import { useVoicePlayback } from './useVoicePlayback'

/**
 * A `VoiceTake` can be spread into these, with `duration` in seconds. `style` is applied after the
 * card's own and wins over it.
 */
type Props = { uri: string; duration?: number; style?: StyleProp<ViewStyle> }

/** The card that plays a voice memo. */
export function VoiceNote({ uri, duration = 0, style }: Props) {
  const colors = useColors()
  const { soil, sage, white } = colors
  // `progress` is a share of the whole: 0.25 fills 25% of the track. `seconds` may be a fraction
  // and is rounded for display, so 7.6 shows as 8.
  const { isPlaying, progress, seconds, toggle } = useVoicePlayback(uri, duration)
  return (
    <View style={[styles.card, { backgroundColor: soil[isLight(colors) ? 25 : 75] }, style]}>
      <PressCard
        aria-label={isPlaying ? '음성 메모 일시정지' : '음성 메모 재생'}
        onPress={toggle}
        style={[styles.button, { backgroundColor: sage[500] }]}
      >
        <FontIcon name={isPlaying ? 'pause' : 'play'} size={vs(20)} color={white} style={!isPlaying && styles.play} />
      </PressCard>
      <View style={styles.middle}>
        <Text style={[styles.label, { color: soil[800] }]}>음성 메모</Text>
        <View style={[styles.track, { backgroundColor: soil[200] }]}>
          <View style={[styles.track, { width: `${progress * 100}%`, backgroundColor: soil[900] }]} />
        </View>
      </View>
      <Text style={[styles.time, { color: soil[700] }]}>{minutesAndSeconds(Math.round(seconds))}</Text>
    </View>
  )
}

/**
 * The fill reuses `track` for the same height and round ends. Digits of equal width keep the time
 * from nudging the flexible middle, and the bar in it, as it counts.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: vs(14), padding: vs(14), borderRadius: radius.lg },
  button: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  // A triangle in the very middle looks as if it stood to the left.
  play: { marginLeft: 3 },
  middle: { flex: 1, gap: 8 },
  label: { fontSize: 14, lineHeight: 18, fontWeight: 600 },
  track: { height: 4, borderRadius: 2 },
  time: { fontSize: 14, fontVariant: ['tabular-nums'] },
})

/*
 * Plays one recording, with its time, a progress bar and a single button for play and pause. The
 * playback hook holds the state of the sound; this component only draws it and smooths the bar
 * between the hook's updates.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { pv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { colors, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { useVoicePlayback } from '@/components/voice/useVoicePlayback'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import type { VoiceTake } from '@/domain/media/voiceTake'
import { minutesAndSeconds } from '@/domain/time/minutesAndSeconds'

/**
 * Taken from the imported palette, not from `useColors`, like the sparkle colour that lies beneath
 * it.
 */
const INK = colors.soil[900]
const PLAY = 'M9.5 6.5v15l12.5-7.5Z'
const PAUSE = 'M8 6.5h1.5v15H8ZM18.5 6.5H20v15h-1.5Z'

/** The large player of one of the user's own recordings. */
export function VoicePreviewPlayer({ uri, duration, isShown }: VoiceTake & { isShown: boolean }) {
  const { soil } = useColors()
  const { isPlaying, progress, seconds, toggle } = useVoicePlayback(uri, duration, isShown)
  // Made lazily and never replaced, so each new glide starts from where the bar stands.
  const [filled] = useState(() => new Animated.Value(0))
  useEffect(() => {
    // While playing, the bar takes 280 ms to reach each new progress, which hides the steps.
    // Otherwise it takes 0, so a stop or a reset shows at once.
    const glide = { toValue: progress, duration: isPlaying ? 280 : 0, easing: Easing.linear }
    Animated.timing(filled, { ...glide, useNativeDriver: NATIVE_DRIVER }).start()
  }, [filled, progress, isPlaying])
  return (
    <View style={styles.player}>
      <Text style={[styles.time, { color: soil[900] }]}>{minutesAndSeconds(seconds)}</Text>
      <View style={[styles.track, { backgroundColor: soil[100] }]}>
        <Animated.View style={[styles.fill, { transform: [{ scaleX: filled }] }]} />
      </View>
      <PressCard aria-label={isPlaying ? '일시정지' : '재생'} onPress={toggle} style={styles.button}>
        <Svg width={32} height={32} viewBox="0 0 28 28">
          <Path d={isPlaying ? PAUSE : PLAY} fill={INK} stroke={INK} strokeWidth={3.5} strokeLinejoin="round" />
        </Svg>
      </PressCard>
    </View>
  )
}

/**
 * The fill is full width and scaled from its left edge: a progress of 0.25 covers the left
 * quarter. With the default origin it would grow from the middle. Scaling, unlike width, can also
 * run on the native driver.
 */
const styles = StyleSheet.create({
  player: { alignItems: 'center', gap: pv(22) },
  time: { fontSize: 36, lineHeight: 44, fontWeight: 600, fontVariant: ['tabular-nums'] },
  track: { alignSelf: 'stretch', height: 20, borderRadius: 10, overflow: 'hidden' },
  fill: { flex: 1, transformOrigin: 'left', backgroundColor: SPARKLE_COLOR },
  button: {
    width: 72,
    height: 72,
    borderRadius: 36,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SPARKLE_COLOR,
  },
})

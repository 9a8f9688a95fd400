/*
 * Draws one saved voice as a square thumb with its length, day and time. A voice that has just
 * been saved is covered by a colour that soon fades.
 */
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { VoiceProfileDrawn } from '@/components/kit/pictures/icons'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { VaultThumb } from '@/components/media/vault/VaultThumb'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import type { VoiceRecord } from '@/domain/records/account/user'
import { historyDate, historyTime } from '@/domain/time/dateTexts'

/** Marks a new voice for a moment. */
function Highlight() {
  // Starts fully opaque, so the colour is there from the first frame.
  const [opacity] = useState(() => new Animated.Value(1))
  useEffect(() => {
    // Holds for 2 seconds, then fades over 0.7. It runs once per mount, so drawing the thumb again
    // doesn't repeat it.
    Animated.timing(opacity, { toValue: 0, delay: 2000, duration: 700, useNativeDriver: NATIVE_DRIVER }).start()
  }, [opacity])
  return <Animated.View style={[StyleSheet.absoluteFill, styles.highlight, { opacity }]} />
}

type Props = { voice: VoiceRecord; isActive: boolean; isNew: boolean; onPress: () => void }

export function VoiceThumb({ voice: { duration, createdAt }, isActive, isNew, onPress }: Props) {
  const { soil, stone } = useColors()
  // Whole seconds, but at least 1: 5.4 gives 5, and a duration of 0 still reads as 1.
  const length = `${Math.max(1, Math.round(duration))}초`
  // Drops the year and its dot: 2026.03.05 becomes 03.05.
  const [day, time] = [historyDate(createdAt).slice(5), historyTime(createdAt)]
  return (
    <VaultThumb label={`${length} 목소리, ${day} ${time}`} isActive={isActive} style={styles.card} onPress={onPress}>
      <Text style={[styles.length, { color: soil[900] }]}>{length}</Text>
      <View style={styles.foot}>
        <Text style={[styles.when, { color: stone[500] }]}>{`${day}\n${time}`}</Text>
        <VoiceProfileDrawn size={vs(28)} color={soil[700]} />
      </View>
      {isNew && <Highlight />}
    </VaultThumb>
  )
}

/**
 * The highlight stays mounted at opacity 0 once it has faded, so it must let touches through to
 * the thumb.
 */
const styles = StyleSheet.create({
  card: { width: vs(120), height: vs(120), justifyContent: 'space-between', padding: vs(12) },
  length: { fontSize: 18, lineHeight: 24, fontWeight: 700 },
  foot: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  when: { fontSize: 13, lineHeight: 17, fontVariant: ['tabular-nums'] },
  highlight: { borderRadius: radius.lg - 2, backgroundColor: SPARKLE_COLOR, pointerEvents: 'none' },
})

/*
 * Shows a spinner with a label for screen readers while letters are queued or being read, and
 * renders nothing when the state is idle, so callers can place it without a condition of their
 * own.
 */
import { StyleSheet, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { useColors } from '@/components/kit/theme'
import type { LearningState } from '@/domain/records/learned/letterMemory'

/** Tells that the server is still reading the user's letters. */
export function LearningStatus({ state }: { state: LearningState }) {
  // Called before the early return, since hooks must run in the same order on every render.
  const { stone } = useColors()
  if (state === 'idle') return null
  return (
    <View
      accessible
      aria-live="polite"
      aria-label={state === 'queued' ? '곧 편지를 읽기 시작해요' : '편지를 읽고 있어요'}
      style={styles.row}
    >
      <Spinner size={36} color={stone[300]} />
    </View>
  )
}

const styles = StyleSheet.create({ row: { alignItems: 'center', marginVertical: pv(30) } })

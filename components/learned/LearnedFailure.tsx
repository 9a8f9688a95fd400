import { StyleSheet, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { ErrorState } from '@/components/kit/states/ErrorState'

/** Stands where what was learned from letters could not be loaded. */
export function LearnedFailure({ message, onRetry }: { message: string; onRetry: () => void }) {
  return (
    <View style={styles.place}>
      <ErrorState message={message} messageScale={0.7} onAction={onRetry} />
    </View>
  )
}

const styles = StyleSheet.create({ place: { minHeight: pv(240) } })

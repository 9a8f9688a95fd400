/*
 * Stacks a small name above its children with an even gap, and leaves a margin below so that
 * samples placed one after another stay apart.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'

/** One piece of the kit in its states, under its name. */
export function Sample({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.sample}>
      <Text style={[styles.name, { color: useColors().stone[400] }]}>{name}</Text>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  sample: { gap: vs(10), marginBottom: pv(28) },
  name: { fontSize: 13 },
})

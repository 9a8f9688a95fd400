/*
 * Draws a number centred in a filled circle, with diameter and colours set by the caller.
 */
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/kit/text/Text'

type Props = { number: number; size: number; color: string; backgroundColor: string }

/**
 * At size 32 the corner radius and the font size both come to 16.
 */
export const NumberDisc = ({ number, size, color, backgroundColor }: Props) => (
  <View style={[styles.disc, { width: size, height: size, borderRadius: size / 2, backgroundColor }]}>
    <Text style={{ fontSize: Math.round(size / 2), fontWeight: 700, color }}>{number}</Text>
  </View>
)

const styles = StyleSheet.create({ disc: { alignItems: 'center', justifyContent: 'center' } })

/*
 * Draws an amount with its unit and a caption, all sized as shares of the art's square.
 */
import { StyleSheet, View } from 'react-native'
import { OdometerText } from '@/components/kit/text/OdometerText'
import { Text } from '@/components/kit/text/Text'
import { grouped } from '@/domain/korean/koreanNumbers'
import { useLettering } from './lettering'

/** The sender's balance as a number that rolls into place. */
export function AmountArt({ ml, size, bg }: { ml: number; size: number; bg: string }) {
  const lettering = useLettering(size)
  // Counts each character as 0.62 of the type size and lets the number take 0.9 of the square. Up
  // to five characters keep the cap of 0.26; the eleven of 999,999,999 get about 0.132.
  const share = Math.min(0.26, 0.9 / grouped(ml).length / 0.62)
  return (
    <>
      <View style={styles.row}>
        <OdometerText value={ml} fade={bg} style={[lettering('display', share), styles.number]} />
        <Text
          style={[lettering('display', share / 2), { marginLeft: 0.015 * size, marginBottom: 0.13 * share * size }]}
        >
          ml
        </Text>
      </View>
      <Text style={[lettering('body', 0.065), { marginTop: 0.03 * size, opacity: 0.8 }]}>내 벨루 용량</Text>
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  number: { letterSpacing: -1 },
})

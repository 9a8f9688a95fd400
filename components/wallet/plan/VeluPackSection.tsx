/*
 * Lists the packs on sale and owns the one sheet that sells them. A tap stores the pack and opens
 * BuyPackSheet; the sheet can then replace the pack through onSwitch or ask to be closed.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { fv, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { PackRow } from '@/components/wallet/PackRow'
import { VELU_KRW_PER_ML, VELU_PACKS, type VeluPack } from '@/domain/wallet/prices'
import { BuyPackSheet } from './BuyPackSheet'

/** The packs that the user can buy for themselves. */
export function VeluPackSection() {
  const { soil, stone } = useColors()
  // Starts with the first pack because the sheet is always mounted and needs one even while
  // hidden. The pack is kept apart from isOpen, so closing doesn't take the texts away from a
  // sheet that is still leaving. VELU_PACKS must not be empty.
  const [pack, setPack] = useState<VeluPack>(VELU_PACKS[0])
  const [isOpen, setOpen] = useState(false)
  const open = (chosen: VeluPack) => {
    setPack(chosen)
    setOpen(true)
  }
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text role="heading" style={[styles.title, { color: soil[900] }]}>
          벨루 채우기
        </Text>
        <Text style={[styles.line, { color: stone[500] }]}>
          {`1ml는 ${VELU_KRW_PER_ML}원이에요. 많이 채울수록 보너스 벨루가 조금씩 붙어요.`}
        </Text>
      </View>
      {VELU_PACKS.map(each => (
        <PackRow key={each.id} pack={each} onPress={() => open(each)} />
      ))}
      <BuyPackSheet visible={isOpen} pack={pack} onSwitch={setPack} onClose={() => setOpen(false)} />
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: pv(10) },
  head: { gap: pv(4), paddingTop: pv(14), paddingBottom: pv(4), paddingHorizontal: vs(4) },
  title: { fontSize: fv(20), lineHeight: fv(28), fontWeight: 700 },
  line: { fontSize: fv(14), lineHeight: fv(21) },
})

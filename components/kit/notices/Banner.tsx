import { View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { makeStyles, useBannerSizes } from './bannerStyles'
import { bannerLabel, CopyLines } from './CopyLines'

type Props = {
  /** They take turns, each on one line. */
  lines: readonly string[]
  /** Of the small button; the whole card can be pressed. */
  label: string
  onPress: () => void
}

/** A small card as wide as its place, with a line of copy and a short button. */
export function Banner({ lines, label, onPress }: Props) {
  const styles = makeStyles(useColors())
  const { itemH, paddingRight } = useBannerSizes()
  return (
    <PressCard aria-label={bannerLabel(lines, label)} onPress={onPress} style={[styles.card, { marginHorizontal: 0 }]}>
      <View style={[styles.row, { paddingRight }]}>
        <View style={styles.copyArea}>
          <CopyLines lines={lines} itemH={itemH} play />
        </View>
        <View style={styles.btn}>
          <Text numberOfLines={1} style={styles.btnTxt}>
            {label}
          </Text>
        </View>
      </View>
    </PressCard>
  )
}

import { StyleSheet, View } from 'react-native'
import { useMeasuredSize } from '@/components/kit/liquid/useMeasuredSize'
import { radius } from '@/components/kit/theme'
import { postmarkPlace, postmarkZone } from '@/domain/paper/postmark'
import { Postmark } from './Postmark'

/** How far above its place in the letter a tilted mark may reach. */
const HEADROOM = 300

type Props = {
  date: Date
  seed: string
  /** "sign" stands last in the sign-off; "gap" between the body and the sign-off. */
  zone?: 'sign' | 'gap'
  gapHeight?: number
  /** From the text's column to the edges of the paper, which cut the mark off. */
  bleedX?: number
  bleedBottom?: number
}

/** A letter has a layer in each zone, with the same date and seed. The seed decides which of the two is stamped. */
export function PostmarkLayer({ date, seed, zone = 'sign', gapHeight = 70, bleedX = 20, bleedBottom = 26 }: Props) {
  const [size, measure] = useMeasuredSize()
  const isSign = zone === 'sign'
  if (isSign !== (postmarkZone(seed) === 'sign')) return null
  const place = size && postmarkPlace(seed, size.width, gapHeight)
  const paper = (
    <View
      onLayout={measure}
      style={[
        styles.paper,
        { left: -bleedX, right: -bleedX },
        isSign ? [styles.foot, styles.above, { bottom: -bleedBottom }] : styles.gap,
      ]}
    >
      {place && (
        <View style={{ position: 'absolute', left: place.left, top: HEADROOM + place.top }}>
          <Postmark date={date} angle={place.angle} />
        </View>
      )}
    </View>
  )
  return isSign ? paper : <View style={styles.above}>{paper}</View>
}

const styles = StyleSheet.create({
  above: { zIndex: 10, elevation: 10, pointerEvents: 'none' },
  paper: { position: 'absolute', top: -HEADROOM, overflow: 'hidden' },
  foot: { borderBottomLeftRadius: radius.lg, borderBottomRightRadius: radius.lg },
  gap: { height: 520 },
})

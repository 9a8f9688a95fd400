import { StyleSheet, View } from 'react-native'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { type PostmarkZone, postmarkPlace } from '@/domain/paper/postmark'
import { Postmark } from './Postmark'

/** How far above its place in the letter a tilted mark may reach. */
const HEADROOM = 300

type Props = {
  date: Date
  seed: string
  /** "sign" stands last in the sign-off, the others between the body and the sign-off. */
  zone: PostmarkZone
  gapHeight: number
  /** From the text's column to the edges of the paper, which cut the mark off. */
  bleedX: number
  bleedBottom: number
  /** Of the paper's corners. */
  radius: number
}

export function PostmarkLayer({ date, seed, zone, gapHeight, bleedX, bleedBottom, radius }: Props) {
  const [size, measure] = useMeasuredSize()
  const place = size && postmarkPlace(seed, size.width, gapHeight, zone)
  const foot = { bottom: -bleedBottom, borderBottomLeftRadius: radius, borderBottomRightRadius: radius }
  const paper = (
    <View
      onLayout={measure}
      style={[styles.paper, { left: -bleedX, right: -bleedX }, zone === 'sign' ? [styles.above, foot] : styles.gap]}
    >
      {place && (
        <View style={{ position: 'absolute', left: place.left, top: HEADROOM + place.top }}>
          <Postmark date={date} angle={place.angle} />
        </View>
      )}
    </View>
  )
  return zone === 'sign' ? paper : <View style={styles.above}>{paper}</View>
}

const styles = StyleSheet.create({
  above: { zIndex: 10, elevation: 10, pointerEvents: 'none' },
  paper: { position: 'absolute', top: -HEADROOM, overflow: 'hidden' },
  gap: { height: 520 },
})

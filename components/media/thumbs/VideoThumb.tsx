/*
 * Shows a frame of a video with a play badge over it, either as a fixed square or as wide as its
 * parent in the ratio 3:2. The frame comes from `usePoster`, and until it arrives a skeleton fills
 * the same area, so the layout doesn't shift.
 */
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { Skeleton } from '@/components/kit/states/Skeleton'
import { radius } from '@/components/kit/theme'
import { usePoster } from './usePoster'

const POSTER_AT_MS = 800
const POSTER_QUALITY = 0.6

type Props = {
  uri: string
  /** A square, instead of as wide as there is room. */
  tile?: boolean
  size?: number
  badgeSize?: number
  style?: StyleProp<ViewStyle>
}

/** A still frame of a video, with the sign that it can be played. */
export function VideoThumb({ uri, tile = false, size = vs(52), badgeSize = tile ? 22 : 52, style }: Props) {
  // Null while the frame is being made, and also when none can be made; in that case the skeleton
  // stays.
  const poster = usePoster(uri, POSTER_AT_MS, POSTER_QUALITY)
  // The caller's style comes last and can override the size and corners. The play sign is moved
  // right by 0.06 of the badge, about 3 for a badge of 52, since a triangle centred by its box
  // looks too far left.
  return (
    <View style={[styles.frame, tile ? { width: size, height: size, borderRadius: 12 } : styles.wide, style]}>
      {poster ? (
        <Image source={{ uri: poster }} fadeDuration={0} style={StyleSheet.absoluteFill} />
      ) : (
        <Skeleton style={StyleSheet.absoluteFill} />
      )}
      <View style={[styles.badge, { width: badgeSize, height: badgeSize, borderRadius: badgeSize / 2 }]}>
        <FontIcon name="play" size={badgeSize / 2} color="#FFFFFF" style={{ left: 0.06 * badgeSize }} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  wide: { width: '100%', aspectRatio: 3 / 2, borderRadius: radius.md },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.45)',
    borderWidth: 1.5,
    borderColor: 'rgba(255,255,255,0.9)',
  },
})

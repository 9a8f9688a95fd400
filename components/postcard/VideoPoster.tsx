import { Image, StyleSheet, View } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { Skeleton } from '@/components/kit/states/Skeleton'
import { usePoster } from '@/components/media/thumbs/usePoster'
import { useVideoRange } from '@/stores/letters/videoRange'

/** The very first frame is often black. */
export const POSTER_AFTER_MS = 500
export const POSTER_QUALITY = 0.7

/** The moment whose frame stands for a video. */
export const usePosterMs = (uri: string) => Math.round((useVideoRange(uri)?.start ?? 0) * 1000) + POSTER_AFTER_MS

export function PlayBadge({ size }: { size: number }) {
  return (
    <View style={styles.layer}>
      <View style={[styles.badge, { width: size, height: size, borderRadius: size / 2 }]}>
        <FontIcon name="play" size={size / 2} color="#FFFFFF" style={{ left: 0.06 * size }} />
      </View>
    </View>
  )
}

/** Fills what holds it with a still from the chosen stretch of a video. */
export function VideoPoster({ uri, onLoad }: { uri: string; onLoad?: () => void }) {
  const poster = usePoster(uri, usePosterMs(uri), POSTER_QUALITY, onLoad)
  if (!poster) return <Skeleton style={StyleSheet.absoluteFill} />
  return <Image source={{ uri: poster }} fadeDuration={0} style={StyleSheet.absoluteFill} />
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  badge: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.38)' },
})

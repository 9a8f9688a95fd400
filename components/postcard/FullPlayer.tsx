/*
 * Plays one video with its sound and keeps a poster behind it whenever it isn't playing.
 * `isPlaying` follows the player's own events, while `isPausedByUser` records what the user last
 * asked for. The effect weighs that wish against the `paused` prop, so a video that was held by
 * the caller resumes by itself unless the user had stopped it.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'
import { usePoster } from '@/components/media/thumbs/usePoster'
import { useRangeLoop } from '@/device/media/rangeLoop'
import { CroppedVideo } from '@/device/media/videoPlayer'
import { useSoundingWhile } from '@/stores/app/soundOn'
import { useVideoRange } from '@/stores/letters/videoRange'
import { PlayBadge, POSTER_AFTER_MS, POSTER_QUALITY } from './VideoPoster'

type Props = { uri: string; badge: number; paused: boolean; onLoad?: () => void }

/** A video with its sound, which a tap on its middle stops and starts. Other touches go to what lies below. */
export function FullPlayer({ uri, badge, paused, onLoad }: Props) {
  const poster = usePoster(uri, POSTER_AFTER_MS, POSTER_QUALITY, onLoad)
  const player = useRangeLoop(uri, useVideoRange(uri), false)
  const [isPlaying, setPlaying] = useState(false)
  const [isPausedByUser, setPausedByUser] = useState(false)
  useSoundingWhile(isPlaying)

  // As an effect event this reads the latest `isPausedByUser` without being a dependency;
  // otherwise each tap on the video would run the effect again and renew its subscription.
  const resume = useEffectEvent(() => isPausedByUser || player.play())
  useEffect(() => {
    const subscription = player.addListener('playingChange', change => setPlaying(change.isPlaying))
    if (paused) player.pause()
    else resume()
    return () => subscription.remove()
  }, [player, paused])

  const toggle = () => {
    // `isPlaying` still has its value from before the tap: if true, the user wants a pause, and if
    // false, an earlier pause is lifted.
    setPausedByUser(isPlaying)
    if (isPlaying) player.pause()
    else player.play()
  }
  return (
    <View style={styles.player}>
      <View style={styles.picture}>
        {poster && !isPlaying && <Image source={{ uri: poster }} fadeDuration={0} style={StyleSheet.absoluteFill} />}
        <View style={StyleSheet.absoluteFill}>
          <CroppedVideo player={player} />
        </View>
      </View>
      <Pressable
        role="button"
        aria-label={isPlaying ? '일시정지' : '재생'}
        onPress={toggle}
        style={{ width: 1.8 * badge, height: 1.8 * badge }}
      />
      {isPausedByUser && !isPlaying && <PlayBadge size={badge} />}
    </View>
  )
}

const styles = StyleSheet.create({
  player: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  picture: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
})

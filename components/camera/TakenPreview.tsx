/*
 * Plays one video under a full-size button that switches between play and pause.
 */
import { useEvent } from 'expo'
import { useVideoPlayer } from 'expo-video'
import { Pressable, StyleSheet, View } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { CroppedVideo } from '@/device/media/videoPlayer'
import { SHADE, WHITE } from './colors'

/** The video that was just recorded. It waits for a tap, and then repeats with its sound. */
export function TakenPreview({ uri }: { uri: string }) {
  // The setup only turns looping on; nothing here calls `play` before the press.
  const player = useVideoPlayer(uri, made => {
    made.loop = true
  })
  // Follows the player's own events, so label and badge stay right even when playback changes
  // without a press. Until the first event it counts as paused.
  const { isPlaying } = useEvent(player, 'playingChange', { isPlaying: false })
  return (
    <>
      <CroppedVideo player={player} />
      <Pressable
        role="button"
        aria-label={isPlaying ? '일시정지' : '재생'}
        onPress={() => (isPlaying ? player.pause() : player.play())}
        style={styles.cover}
      >
        {!isPlaying && (
          <View style={styles.badge}>
            <FontIcon name="play" size={36} color={WHITE} style={styles.icon} />
          </View>
        )}
      </Pressable>
    </>
  )
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const
const styles = StyleSheet.create({
  cover: { position: 'absolute', inset: 0, ...centred },
  badge: { width: 72, height: 72, borderRadius: 36, backgroundColor: SHADE, ...centred },
  icon: { marginLeft: 4 },
})

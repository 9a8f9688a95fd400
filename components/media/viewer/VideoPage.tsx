import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { VideoPlayer } from '@/device/media/videoPlayer'
import { useSoundingWhile } from '@/stores/app/soundOn'

/** So high are the player's own controls, at its lower edge. */
const CONTROLS_HEIGHT = 80
/** Keeps them clear of the viewer's buttons. */
const ROOM_BELOW = 36
/** How far above the bottom inset they end. */
export const CONTROLS_TOP = ROOM_BELOW + CONTROLS_HEIGHT

type Props = Omit<ComponentProps<typeof VideoPlayer>, 'style'> & { height: number }

/** A video that fills the window. A finger on its controls moves the video, not the page. */
export function VideoPage({ height, ...video }: Props) {
  useSoundingWhile(video.isPlaying)
  const videoHeight = height - ROOM_BELOW - useSafeAreaInsets().bottom
  return (
    <View
      onStartShouldSetResponder={({ nativeEvent }) => nativeEvent.locationY > videoHeight - CONTROLS_HEIGHT}
      onResponderTerminationRequest={() => false}
    >
      <VideoPlayer {...video} style={[styles.video, { height: videoHeight }]} />
    </View>
  )
}

// A browser gives a video its own size unless it is told another.
const styles = StyleSheet.create({ video: { width: '100%' } })

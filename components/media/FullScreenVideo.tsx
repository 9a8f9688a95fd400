/*
 * Plays a single video over the whole screen until the user closes it. The viewer's swipe hook
 * turns a downward pull into the animated `drop`, which both moves the page and fades the screen.
 * Whether this screen is in front decides about playback and the status bar.
 */
import { Animated, Pressable, StatusBar, StyleSheet, useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { useScreenFocused } from '@/components/kit/screens/active'
import { VideoPage } from './VideoPage'
import { useViewerSwipe } from './viewerSwipe'

const nothing = () => {}
/**
 * The swipe hook serves viewers with several pages; here there is one, so paging, pulling and
 * tapping lead to nothing.
 */
const ONE_PAGE = { count: 1, startAt: 0, onPull: nothing, onPage: nothing, onTap: nothing }

/** One video on black, played once. Its button closes it, and so does a pull downwards. */
export function FullScreenVideo({ uri, onClose }: { uri: string; onClose: () => void }) {
  const { height } = useWindowDimensions()
  const { top } = useSafeAreaInsets()
  const { drop, handlers } = useViewerSwipe({ ...ONE_PAGE, onClose })
  // A pull of 150 gives an opacity of 0.95. From 300 on it stays at 0.9, and an upward pull leaves
  // it at 1.
  const opacity = drop.interpolate({ inputRange: [0, 300], outputRange: [1, 0.9], extrapolate: 'clamp' })
  // When another screen comes in front, the video gets isPlaying false and the light status bar is
  // given up.
  const isInFront = useScreenFocused()
  return (
    <Animated.View
      style={[styles.screen, { opacity }]}
      // A second finger ends the pull.
      onStartShouldSetResponderCapture={({ nativeEvent }) => nativeEvent.touches.length > 1}
    >
      {isInFront && <StatusBar barStyle="light-content" />}
      <Animated.View style={[styles.fill, { transform: [{ translateY: drop }] }]} {...handlers}>
        <VideoPage uri={uri} height={height} isPlaying={isInFront} repeats={false} />
      </Animated.View>
      <Pressable
        role="button"
        aria-label="닫기"
        hitSlop={12}
        onPress={onClose}
        style={[styles.close, { top: top + 10 }]}
      >
        <FontIcon name="close" size={26} color="#FFFFFF" />
      </Pressable>
    </Animated.View>
  )
}

/**
 * The button lies outside the moving view, so it keeps its place during a pull.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: '#000000' },
  fill: { flex: 1 },
  close: {
    position: 'absolute',
    right: 20,
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    // The video may be light where the button lies.
    backgroundColor: 'rgba(0,0,0,0.45)',
  },
})

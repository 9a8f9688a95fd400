/*
 * Fills the screen with one video that can be pulled down to close. It borrows the swipe logic of
 * the paged viewers, set to a single page, and uses only its downward drop. That drop moves the
 * video and slightly fades the whole screen, while the children and the close button stay in
 * place.
 */
import type { ReactNode } from 'react'
import { Animated, StatusBar, StyleSheet } from 'react-native'
import { useScreenFocused } from '@/components/kit/screens/active'
import { PaintedEdge } from '@/components/kit/screens/PaintedEdge'
import { useWindowSize } from '@/device/drawing/windowSize'
import { VideoPage } from './VideoPage'
import { ViewerClose } from './ViewerControls'
import { useViewerSwipe } from './viewerSwipe'

const nothing = () => {}
/**
 * With one page there is nowhere to turn to, so the callbacks for pages, pulls and taps do
 * nothing.
 */
const ONE_PAGE = { count: 1, startAt: 0, onPull: nothing, onPage: nothing, onTap: nothing }

type Props = {
  uri: string
  repeats?: boolean
  /**
   * Handed on to `VideoPage` untouched, together with `uri`.
   */
  onStall?: (isStalled: boolean) => void
  /** How far below the status bar its button stands. */
  closeBelow?: number
  onClose: () => void
  /** Lies over the video. */
  children?: ReactNode
}

/** One video on black. Its button closes it, and so does a pull downwards. */
export function FullScreenVideo({ repeats = false, closeBelow = 10, onClose, children, ...video }: Props) {
  const { height } = useWindowSize()
  const { drop, handlers } = useViewerSwipe({ ...ONE_PAGE, onClose })
  // A drop of 150 gives an opacity of 0.95. Clamping keeps it at 0.9 beyond 300, and at 1 for an
  // upward pull.
  const opacity = drop.interpolate({ inputRange: [0, 300], outputRange: [1, 0.9], extrapolate: 'clamp' })
  // The video plays, and the status bar has light text, only while this screen has the focus.
  // Another screen on top therefore pauses it.
  const isInFront = useScreenFocused()
  return (
    <Animated.View
      style={[styles.screen, { opacity }]}
      // A second finger ends the pull.
      onStartShouldSetResponderCapture={({ nativeEvent }) => nativeEvent.touches.length > 1}
    >
      {isInFront && <StatusBar barStyle="light-content" />}
      <PaintedEdge color="#000000" />
      <Animated.View style={[styles.fill, { transform: [{ translateY: drop }] }]} {...handlers}>
        <VideoPage {...video} height={height} isPlaying={isInFront} repeats={repeats} />
      </Animated.View>
      {children}
      <ViewerClose below={closeBelow} onPress={onClose} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: '#000000' },
  fill: { flex: 1 },
})

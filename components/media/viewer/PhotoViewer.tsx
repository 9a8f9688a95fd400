import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useArrowKeys } from '@/components/kit/motion/useArrowKeys'
import { usePopIn } from '@/components/kit/motion/usePopIn'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { useWindowSize } from '@/device/drawing/windowSize'
import { stepActions } from '@/device/input/touch/stepActions'
import { clamp } from '@/domain/math/clamp'
import { isVideoUri } from '@/services/media/mediaPaths'
import { useIntroPeek } from './introPeek'
import { usePictureZoom } from './pictureZoom'
import { VideoPage } from './VideoPage'
import { useFadingControls, ViewerClose, ViewerControls } from './ViewerControls'
import { type ViewerActions, ViewerFooter } from './ViewerFooter'
import { useViewerSwipe } from './viewerSwipe'
import { imageAreaHeight, ZoomableImage } from './ZoomableImage'

const NEIGHBOURS_AFTER_MS = 400

type PagesProps = ViewerActions & {
  /** Addresses of pictures and videos; for pages drawn by `renderPage` any texts that differ. */
  photos: string[]
  /** Asks the owner to hide the viewer. */
  onClose: () => void
  onIndexChange?: (index: number) => void
  /** Opens on the last page and glides back to the first, which shows that there are more. */
  introPeek?: boolean
  showDownload?: boolean
  /** AI has made the pictures. */
  aiPhotos?: boolean
  isVideo?: (uri: string) => boolean
  renderPage?: (index: number, width: number, height: number) => ReactNode
}

function Pages({
  startAt,
  isOpen,
  photos,
  onClose,
  onIndexChange,
  introPeek = false,
  showDownload = true,
  aiPhotos = false,
  isVideo = isVideoUri,
  renderPage,
  ...actions
}: PagesProps & { startAt: number; isOpen: boolean }) {
  const { width, height } = useWindowSize()
  const last = photos.length - 1
  const [isPeeking, setPeeking] = useState(introPeek && last > 0)
  const [index, setIndex] = useState(isPeeking ? last : startAt)
  /** How far from the current page others are drawn: they wait until it has appeared. */
  const [reach, setReach] = useState(0)
  const { scale: size } = usePopIn()
  const controls = useFadingControls()
  const zoom = usePictureZoom(width, imageAreaHeight(height))

  const showPage = (next: number) => {
    if (next === index) return
    zoom.reset()
    setIndex(next)
    onIndexChange?.(next)
  }
  const goTo = (to: number) => {
    const next = clamp(to, 0, last)
    setPeeking(false)
    swipe.turnTo(next)
    showPage(next)
    controls.show()
  }
  const isVideoAt = (page: number) => !renderPage && isVideo(photos[page] ?? '')
  const swipe = useViewerSwipe({
    count: photos.length,
    startAt: index,
    onPull: () => setPeeking(false),
    onPage: goTo,
    // A tap on a video is for its controls.
    onTap: (x, y) => !isVideoAt(index) && zoom.tap(x, y),
    onClose,
  })
  useIntroPeek({
    photos: photos.filter((_, page) => !isVideoAt(page)),
    isOn: isPeeking,
    position: swipe.position,
    onEnd: () => {
      setPeeking(false)
      showPage(0)
    },
  })

  const open = useEffectEvent(() => {
    onIndexChange?.(startAt)
    if (isPeeking) onIndexChange?.(last)
  })
  useEffect(() => {
    open()
    const timer = setTimeout(() => setReach(1), NEIGHBOURS_AFTER_MS)
    return () => clearTimeout(timer)
  }, [])

  const fitToList = useEffectEvent(() => {
    zoom.reset()
    if (last < 0) onClose()
    else if (index > last) {
      swipe.position.setValue(last)
      showPage(last)
    }
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page may have been taken away
  useEffect(() => fitToList(), [last])

  const turn = (by: number) => by && goTo(index + by)
  const view = useArrowKeys(turn, zoom.zoomBy)

  const darkness = swipe.drop.interpolate({ inputRange: [0, 300], outputRange: [1, 0.9], extrapolate: 'clamp' })
  /** What takes the place of a picture. */
  const contentOf = (page: number) => {
    if (renderPage) return (pageWidth: number, areaHeight: number) => renderPage(page, pageWidth, areaHeight)
    if (!isVideoAt(page)) return undefined
    const isPlaying = isOpen && page === index
    return (_: number, areaHeight: number) => (
      <VideoPage uri={photos[page] ?? ''} height={areaHeight} isPlaying={isPlaying} />
    )
  }
  return (
    <View
      ref={view}
      style={styles.window}
      onStartShouldSetResponderCapture={() => {
        controls.show()
        return false
      }}
    >
      <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: darkness }]} />
      <Animated.View style={[styles.window, { transform: [{ translateY: swipe.drop }, { scale: size }] }]}>
        <View style={styles.window} {...zoom.handlers}>
          <View
            accessible
            tabIndex={0}
            role="slider"
            aria-label="사진"
            aria-valuetext={`${index + 1} / ${photos.length}`}
            {...stepActions(turn)}
            style={styles.window}
            {...swipe.handlers}
            // Only the zoom may take the finger. On a phone the screen beneath is asked too, and may swipe as well.
            onResponderTerminationRequest={zoom.handlers.onMoveShouldSetResponderCapture}
          >
            <Animated.View style={{ transform: [{ translateX: Animated.multiply(swipe.position, -width) }] }}>
              {photos.map((uri, page) => {
                // While they glide by, all pages show.
                if (!isPeeking && Math.abs(page - index) > reach) return null
                const render = contentOf(page)
                return (
                  // biome-ignore lint/suspicious/noArrayIndexKey: a picture may be there twice
                  <View key={`${page} ${uri}`} style={[styles.page, { left: page * width }]}>
                    <ZoomableImage
                      uri={uri}
                      width={width}
                      height={height}
                      zoom={page === index && zoom.style}
                      render={render}
                      aiBadge={aiPhotos && !render}
                    />
                  </View>
                )
              })}
            </Animated.View>
          </View>
        </View>
        {last > 0 && <ViewerControls controls={controls} index={index} count={photos.length} onTurn={turn} />}
        <ViewerClose below={50} onPress={onClose} />
        <ViewerFooter index={index} saveUrl={showDownload ? photos[index] : undefined} {...actions} />
      </Animated.View>
    </View>
  )
}

/** Shows pictures and videos one by one over the whole window. */
export function PhotoViewer({
  visible,
  initialIndex,
  ...pages
}: PagesProps & { visible: boolean; initialIndex: number }) {
  // While it fades away, its owner may have forgotten the page already.
  const [startAt, setStartAt] = useState(initialIndex)
  if (visible && startAt !== initialIndex) setStartAt(initialIndex)
  return (
    <AppModal
      aria-label="사진 보기"
      visible={visible}
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      makesWay
      onRequestClose={pages.onClose}
    >
      <Pages key={startAt} startAt={startAt} isOpen={visible} {...pages} />
    </AppModal>
  )
}

const styles = StyleSheet.create({
  window: { flex: 1 },
  backdrop: { backgroundColor: '#000000' },
  page: { position: 'absolute', top: 0 },
})

/*
 * Lays out the full screen player of a song as a sheet over a dimmed window. The head holds the
 * title, the mood and, if there are lyrics, a switch between letter and lyrics; the page scrolls
 * beneath it, and the controls lie over its foot. Pulling the head down moves one animated value,
 * from which the sheet's place, its round corners and the dimming all follow. The chosen tab is
 * held outside the player and handed in.
 */
import { type ReactNode, useState } from 'react'
import { Animated, ScrollView, StatusBar, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { SegmentToggle } from '@/components/kit/buttons/SegmentToggle'
import { swipeHandlers } from '@/components/kit/motion/swipeHandlers'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fv, pv, vs } from '@/components/kit/scale'
import { PaintedEdge } from '@/components/kit/screens/PaintedEdge'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { Text } from '@/components/kit/text/Text'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { useWindowSize } from '@/device/drawing/windowSize'
import { BETWEEN_WORDS } from '@/device/drawing/wordBreak'
import { DRAGGABLE } from '@/device/input/touch/draggable'
import type { MusicLetter } from '@/domain/records/letters/media'
import { cleanLyrics, tonesOf } from '@/domain/studio/song'
import { Gradient, MusicBackdrop } from './MusicBackdrop'
import { PlayerControls } from './PlayerControls'
import { SongRule, songText, usePageWidth } from './songPage'

const CLOSING_PX = 80
const CLOSING_PX_PER_MS = 0.8
/**
 * The width of the close button, and of the empty space opposite that keeps the title in the
 * middle.
 */
const SLOT = 40

/** How far the sheet is pulled down by its head. Far or fast enough, it leaves. */
function usePullDown(height: number, onClose: () => void) {
  // Kept in state, so that the value and its handlers stay the same ones through every render,
  // also in the middle of a pull.
  const [pull] = useState(() => {
    const drag = new Animated.Value(0)
    const springBack = () =>
      Animated.spring(drag, { toValue: 0, bounciness: 0, useNativeDriver: NATIVE_DRIVER }).start()
    const panHandlers = swipeHandlers({
      // A mouse soon leaves the head, and is then followed only if it was taken at once.
      onStartShouldSetPanResponder: () => true,
      // Lets a pull that began on a button in the head still be taken over, once it has gone more
      // than 10 px up or down and at most 24 px sideways. Shorter moves stay with the button.
      onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dy) > 10 && Math.abs(dx) <= 24,
      // The sheet never rises above its place; a pull upwards counts as 0.
      onPanResponderMove: (_, { dy }) => drag.setValue(Math.max(0, dy)),
      onPanResponderRelease: (_, { dy, vy }) => {
        // Either distance or speed is enough: 90 px slowly closes, and so does 50 px at 1 px per
        // ms. Exactly 80 px at 0.8 still springs back.
        if (dy <= CLOSING_PX && vy <= CLOSING_PX_PER_MS) return springBack()
        // Slides out by the whole window height first, and calls onClose when that has ended.
        Animated.timing(drag, { toValue: height, duration: 180, useNativeDriver: NATIVE_DRIVER }).start(onClose)
      },
      onPanResponderTerminate: springBack,
    })
    return { drag, panHandlers }
  })
  return pull
}

type Props = {
  visible: boolean
  onClose: () => void
  music: Pick<MusicLetter, 'title' | 'lyrics' | 'mood'>
  /**
   * Goes to the controls for downloading; nothing in the player starts playback from it.
   */
  songUrl: string
  /** Stands above the lyrics. */
  caption: string
  /** The page with the letter, set in `songText`. */
  children: ReactNode
}

/**
 * Index 0 is the letter, 1 the lyrics. The names fit the props of SegmentToggle, to which the
 * whole object is spread.
 */
type Tab = { index: number; onChange: (index: number) => void }

function Player({ onClose, music, songUrl, caption, tab, children }: Omit<Props, 'visible'> & { tab: Tab }) {
  const { top, bottom } = useSafeAreaInsets()
  const { height } = useWindowSize()
  const width = usePageWidth()
  const { drag, panHandlers } = usePullDown(height, onClose)
  const title = music.title || '음악 편지'
  // Genre and keywords in one line, empty ones left out. Without a mood it is an empty string, and
  // the line isn't drawn.
  const moodLine = [music.mood?.genre, ...(music.mood?.keywords ?? [])].filter(Boolean).join(' · ')
  const lyrics = cleanLyrics(music.lyrics)
  // Without lyrics there is no switch to go back with, so the letter is shown even if the index is
  // still 1.
  const showLyrics = tab.index === 1 && !!lyrics
  // Also used as the top padding of the page, so that its first line starts below the head that
  // lies over it. The extra 60 make room for the switch, so both must depend on the lyrics alike.
  const headHeight = top + pv(84) + (lyrics ? pv(60) : 0)
  const { base } = tonesOf(music.mood)

  // Turns the pull into another measure, which stays at its last value beyond the range.
  const pulled = (to: number, outputRange: number[]) =>
    drag.interpolate({ inputRange: [0, to], outputRange, extrapolate: 'clamp' })
  // The corners are square at rest, 14 round after 20 px, and 28 from 40 px on.
  const corner = pulled(40, [0, 28])
  const sheet = { borderTopLeftRadius: corner, borderTopRightRadius: corner, transform: [{ translateY: drag }] }
  return (
    <>
      <StatusBar barStyle="light-content" />
      <PaintedEdge color={base} />
      <Animated.View style={[styles.dim, { opacity: pulled(height, [0.55, 0]) }]} />
      <Animated.View style={[styles.sheet, sheet]}>
        <MusicBackdrop mood={music.mood} />
        <View style={[styles.head, DRAGGABLE, { height: headHeight }]} {...panHandlers}>
          {/* The page passes beneath the head, whose words must stay readable. */}
          <Gradient
            stops={[
              [0, base, 1],
              [0.7, base, 0.9],
              [1, base, 0],
            ]}
          />
          <View style={[styles.headRow, { width: width + vs(16), marginTop: top + pv(12) }]}>
            <View style={styles.names}>
              <Text role="heading" numberOfLines={1} style={styles.songTitle}>
                {title}
              </Text>
              {!!moodLine && (
                <Text numberOfLines={1} style={styles.mood}>
                  {moodLine}
                </Text>
              )}
            </View>
            <TapScale aria-label="닫기" hitSlop={12} onPress={onClose} style={styles.close}>
              <FontIcon name="chevron-down" size={28} color="#FFFFFF" />
            </TapScale>
          </View>
          {!!lyrics && (
            <SegmentToggle
              labels={['편지 내용', '가사']}
              {...tab}
              scale={0.88}
              trackColor="rgba(255,255,255,0.14)"
              inactiveColor="#FFFFFF"
            />
          )}
        </View>
        <ScrollView key={tab.index} tabIndex={0} showsVerticalScrollIndicator={false}>
          <View style={[styles.page, { width, paddingTop: headHeight, paddingBottom: bottom + pv(205) }]}>
            {showLyrics ? (
              <>
                <Text style={[songText.caption, BETWEEN_WORDS]}>{caption}</Text>
                <SongRule />
                <Text style={[songText.title, BETWEEN_WORDS]}>{title}</Text>
                <SongRule />
                <Text style={[songText.body, BETWEEN_WORDS]}>{lyrics}</Text>
              </>
            ) : (
              children
            )}
          </View>
        </ScrollView>
        <PlayerControls songUrl={songUrl} width={width} />
      </Animated.View>
    </>
  )
}

/** The full player: the letter in large type or the lyrics. It plays nothing itself, so the song goes on without it. */
export function MusicLetterModal({ visible, ...player }: Props) {
  // Held beside the modal and not in its content, so the chosen tab lasts from one opening to the
  // next while this component stays mounted.
  const [index, onChange] = useState(0)
  return (
    <AppModal
      visible={visible}
      transparent
      statusBarTranslucent
      animationType="slide"
      makesWay
      onRequestClose={player.onClose}
    >
      <Player {...player} tab={{ index, onChange }} />
    </AppModal>
  )
}

/**
 * The head lies above the scrolling page through its zIndex. The left padding of its row equals
 * the close button's width, which centres the names.
 */
const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: '#000000' },
  sheet: { flex: 1, overflow: 'hidden' },
  head: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1, alignItems: 'center', gap: pv(10) },
  headRow: { flexDirection: 'row', alignItems: 'center', paddingLeft: SLOT },
  names: { flex: 1, alignItems: 'center', gap: 2 },
  songTitle: { fontSize: fv(17), lineHeight: fv(24), fontWeight: 600, color: '#FFFFFF' },
  mood: { fontSize: fv(13), lineHeight: fv(18), color: 'rgba(255,255,255,0.66)' },
  close: { width: SLOT, height: SLOT, alignItems: 'center', justifyContent: 'center' },
  page: { alignSelf: 'center' },
})

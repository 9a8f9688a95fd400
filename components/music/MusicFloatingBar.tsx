/*
 * Draws the floating pill in one of two states. While the song is being made, it is wide from the
 * start and shows a spinner, changing lines and a percentage. Once the song is done, it starts as
 * two circles side by side, waits for the audio to load, then springs open to show the title, the
 * progress and a play button. Loading and playing are read from the reading audio store; one
 * animated value drives both the width and the fading in of the progress track.
 */
import { useEffect, useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { usePressBounce } from '@/components/kit/buttons/press'
import { FadeUpText, FadeUpView } from '@/components/kit/motion/FadeUp'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { fv, pv, useContentWidth, vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { colors, isLight, radius, spacing, useColors } from '@/components/kit/theme'
import { MUSIC_PROGRESS_TAU_MS, useNarrationPercent } from '@/components/media/thumbs/useNarrationPercent'
import { LiveWave } from '@/components/voice/LiveWave'
import { tapHaptic } from '@/device/system/haptics'
import { useReadingAudioStore } from '@/stores/letters/readingAudio'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { PlaySign, playedShare, usePlayAction, useWaveMode } from './playback'

const TITLE_LINE = fv(20)
const SUB_LINE = fv(16)
const TRACK = 6
const AROUND_TRACK = pv(8) * 0.64 + 2
/**
 * As high as the three rows of text beside it: title, track with its margins, and second line.
 * Were all scales 1, that would be 20 + 6 + 14.24 + 16 = 56.24.
 */
const CIRCLE = TITLE_LINE + TRACK + 2 * AROUND_TRACK + SUB_LINE
const PADDING = pv(16) * 0.6
/**
 * Just the two circles with a gap between them, and the padding at both ends.
 */
const COLLAPSED_WIDTH = 2 * CIRCLE + vs(10) + 2 * PADDING
/**
 * What a circle takes from the texts on one side, with its padding and a gap.
 */
const BESIDE_TEXTS = CIRCLE + PADDING + vs(12)

export const MUSIC_BAR_HEIGHT = CIRCLE + 2 * PADDING

/**
 * The closed pill stays at least this long, so that a song which loads at once doesn't make it
 * flash open.
 */
const SETTLE_MS = 1500
/**
 * After this the pill stops waiting and opens even without a loaded song.
 */
const LOAD_LIMIT_MS = 8000

/**
 * The first line is also the label of the pill for screen readers while the song is being made.
 */
const MAKING_LINES = ['음악 편지를 만드는 중이에요', '편지 내용이 한글 가사 노래가 돼요', '다 되면 바로 들려 드려요']
const INVITATION = '음악 편지 들으면서 보기'

/** Shows one line after the other, round and round. */
function TakingTurns({ lines, turnMs }: { lines: string[]; turnMs: number }) {
  const [turn, setTurn] = useState(0)
  useEffect(() => {
    // Counting from the past value lets the timer run on without being set up again at each turn.
    const timer = setInterval(() => setTurn(past => past + 1), turnMs)
    return () => clearInterval(timer)
  }, [turnMs])
  // The count never goes back, so the remainder picks the line. It also holds when a title arrives
  // and one line becomes two.
  return (
    <FadeUpText numberOfLines={1} distance={8} style={styles.title}>
      {lines[turn % lines.length]}
    </FadeUpText>
  )
}

/**
 * A component of its own, so that the ticking percentage renders this text again and not the whole
 * pill.
 */
function Percent({ startedAt }: { startedAt?: string | null }) {
  return <Text style={styles.percent}>{useNarrationPercent(true, startedAt, 500, MUSIC_PROGRESS_TAU_MS)}%</Text>
}

/**
 * Subscribes to the share alone, for the same reason: 0.25 played gives a width of 25%.
 */
const Played = () => <View style={[styles.played, { width: `${100 * useReadingAudioStore(playedShare)}%` }]} />

function SongLines({ title, widening }: { title: string | undefined; widening: Animated.Value }) {
  const playing = useReadingAudioStore(store => store.playing)
  // The track stays hidden for the first 30% of the widening and is half visible at 0.65. The
  // clamp matters because the spring swings past 1.
  const opacity = widening.interpolate({ inputRange: [0.3, 1], outputRange: [0, 1], extrapolate: 'clamp' })
  return (
    <>
      <FadeUpView duration={420} distance={10} delay={180}>
        <TakingTurns lines={title ? [INVITATION, title] : [INVITATION]} turnMs={2000} />
      </FadeUpView>
      <Animated.View style={[styles.track, { opacity }]}>
        <Played />
      </Animated.View>
      <FadeUpView duration={420} distance={10} delay={260}>
        <Text numberOfLines={1} style={styles.sub}>
          {playing ? '노래가 나오고 있어요 · 눌러서 큰 글씨로 읽기' : '눌러서 큰 글씨로 읽어요'}
        </Text>
      </FadeUpView>
    </>
  )
}

function PlayButton({ isLoading, disabled }: { isLoading: boolean; disabled: boolean }) {
  const toggle = useReadingAudioStore(store => store.toggle)
  const action = usePlayAction()
  // The store may hold no toggle, and then there is nothing to play and the button is disabled.
  return (
    <TapScale
      aria-label={isLoading ? '불러오는 중' : action}
      disabled={disabled || isLoading || !toggle}
      onPress={() => toggle?.()}
      style={[styles.circle, styles.white]}
    >
      {isLoading ? (
        <Spinner size={0.546 * CIRCLE} color={colors.soil[900]} />
      ) : (
        <PlaySign size={0.44 * CIRCLE} color={colors.soil[900]} />
      )}
    </TapScale>
  )
}

type Props = {
  status: 'pending' | 'done'
  startedAt?: string | null
  /**
   * Missing, null or blank, it leaves the invitation standing alone.
   */
  songTitle?: string | null
  /** How far above the screen's lower edge it floats. */
  bottom: number
  onPress: () => void
}

/** The dark pill over a letter that has a song: how far that is made, or how far it has played. */
export function MusicFloatingBar({ status, startedAt, songTitle, bottom, onPress }: Props) {
  const isPending = status === 'pending'
  const loaded = useReadingAudioStore(store => store.loaded)
  // Counts only while a finished song is still not loaded.
  const isGivenUp = useElapsed(LOAD_LIMIT_MS, !isPending && !loaded)
  const isSettled = useElapsed(SETTLE_MS, !isPending)
  const isLoading = !isPending && !loaded && !isGivenUp
  // A pending song needs no closed state, so it is ready at once, and stays wide when the song
  // gets done.
  const [isReady, setReady] = useState(isPending)
  // Set while rendering, which React answers with a new render at once; the check of isReady keeps
  // that from looping. It never goes back to false. A song loaded after 400 ms opens the pill at
  // 1500 ms, one loaded after 3 s opens it then, one that never loads at 8 s.
  if (!isReady && (isPending || (isSettled && !isLoading))) setReady(true)

  const [widening] = useState(() => new Animated.Value(isReady ? 1 : 0))
  useEffect(() => {
    // The native driver can't animate a width, so this one runs in JavaScript.
    if (isReady) Animated.spring(widening, { toValue: 1, speed: 12, bounciness: 11, useNativeDriver: false }).start()
  }, [isReady, widening])
  // The texts get their room from this final width and not from the animated one, so they don't
  // wrap or shift while the pill grows.
  const fullWidth = useContentWidth() - 2 * 0.7 * spacing.lg
  const width = widening.interpolate({ inputRange: [0, 1], outputRange: [COLLAPSED_WIDTH, fullWidth] })

  const { scale, pressIn, pressOut } = usePressBounce(0.96, true)
  const waveMode = useWaveMode(isLoading)
  const palette = useColors()
  const press = () => {
    tapHaptic()
    // Without a song there is no player to open, so the press explains the wait instead.
    if (isPending) showToast('아직 음악 편지를 만들고 있어요\n조금만 기다려 주세요', 'info', LONG_TOAST_MS)
    else onPress()
  }
  return (
    <Animated.View style={[styles.place, { bottom, transform: [{ scale }] }]}>
      <Animated.View style={[styles.pill, !isLight(palette) && { backgroundColor: palette.soil[100] }, { width }]}>
        {/* Beside the play button, not around it: a button can't hold another. */}
        <Pressable
          role="button"
          aria-label={isPending ? MAKING_LINES[0] : INVITATION}
          disabled={!isReady}
          onPress={press}
          onPressIn={pressIn}
          onPressOut={pressOut}
          style={styles.face}
        >
          <View aria-hidden style={[styles.circle, styles.left, styles.faint]}>
            {isPending ? <Spinner size={0.546 * CIRCLE} color="#FFFFFF" /> : <LiveWave size={CIRCLE} mode={waveMode} />}
          </View>
          <View style={{ width: fullWidth - 2 * BESIDE_TEXTS }}>
            {isPending && <TakingTurns lines={MAKING_LINES} turnMs={2600} />}
            {!isPending && isReady && <SongLines title={songTitle?.trim()} widening={widening} />}
          </View>
          {isPending && (
            <View style={[styles.circle, styles.right, styles.faint]}>
              <Percent startedAt={startedAt} />
            </View>
          )}
        </Pressable>
        {!isPending && (
          <View style={styles.right}>
            <PlayButton isLoading={isLoading} disabled={!isReady} />
          </View>
        )}
      </Animated.View>
    </Animated.View>
  )
}

/**
 * The outer place spans the whole screen width, and box-none lets touches beside the pill reach
 * the letter. Digits of equal width keep the percentage from trembling as it counts.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'box-none' },
  pill: {
    height: MUSIC_BAR_HEIGHT,
    borderRadius: radius.full,
    backgroundColor: colors.soil[900],
    boxShadow: '0 8px 24px rgba(0,0,0,0.22)',
  },
  face: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: radius.full, overflow: 'hidden' },
  circle: { width: CIRCLE, height: CIRCLE, borderRadius: CIRCLE / 2, alignItems: 'center', justifyContent: 'center' },
  left: { position: 'absolute', top: PADDING, left: PADDING },
  right: { position: 'absolute', top: PADDING, right: PADDING },
  faint: { backgroundColor: 'rgba(255,255,255,0.12)' },
  white: { backgroundColor: '#FFFFFF' },
  title: { fontSize: fv(15), lineHeight: TITLE_LINE, fontWeight: 600, color: '#FFFFFF', textAlign: 'center' },
  sub: { fontSize: fv(12), lineHeight: SUB_LINE, color: 'rgba(255,255,255,0.72)', textAlign: 'center' },
  percent: { fontSize: fv(15), fontWeight: 700, fontVariant: ['tabular-nums'], color: '#FFFFFF' },
  track: {
    height: TRACK,
    marginVertical: AROUND_TRACK,
    borderRadius: TRACK / 2,
    overflow: 'hidden',
    backgroundColor: 'rgba(255,255,255,0.18)',
  },
  played: { height: TRACK, borderRadius: TRACK / 2, backgroundColor: '#FFFFFF' },
})

/*
 * Draws the row that leads to a letter's narration video, the gauge beneath it and the banner that
 * offers a new video. `NarrationVideo` decides on state, title and line; the row works out only
 * the percentage, once, and gives it to both the text and the gauge. The gauge stays mounted when
 * nothing is being made and folds to no height, so that it can open and shut smoothly.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, Pressable, StyleSheet, View } from 'react-native'
import { Path, Svg } from 'react-native-svg'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { spring } from '@/components/kit/motion/animations'
import { SparkleIcon } from '@/components/kit/pictures/icons'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { fvf, vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { colors, radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { BETWEEN_WORDS } from '@/device/drawing/wordBreak'
import { useNarrationProgress } from './NarrationTile'

/**
 * The styles below reckon the star's place and the disc's radius from these sizes.
 */
const THUMB = vs(60)
const STAR = vs(24)
const DISC = vs(48)
/**
 * Drawn for a box of 48 by 48, which the `Svg` scales to the disc. The left edge stands at 18.75
 * and the rounded tip reaches about 33.2, so the shape sits a little right of the middle at 24.
 */
const TRIANGLE =
  'M 21.3 15.8 Q 18.75 14.25 18.75 17.25 L 18.75 30.75 Q 18.75 33.75 21.3 32.2 L 31.9 25.6 Q 34.5 24 31.9 22.4 L 21.3 15.8 Z'

/** A value that follows its goal in so much time. It sizes a view, which only the script can. */
function useFollowing(goal: number, duration: number) {
  // Made once and kept for the component's life. It starts at 0, so the first goal is approached
  // gradually too.
  const [value] = useState(() => new Animated.Value(0))
  // A new goal stops the animation under way and sets out from wherever the value stands, without
  // a jump.
  useEffect(() => {
    Animated.timing(value, { toValue: goal, duration, easing: Easing.linear, useNativeDriver: false }).start()
  }, [value, goal, duration])
  return value
}

/**
 * One value drives both opacity and height: halfway, at 0.5, the gauge is half opaque and 14 of
 * its 28 high. The track is 16 high and sits at the bottom, which leaves a gap of 12 above it when
 * open.
 */
function Gauge({ isShown, percent }: { isShown: boolean; percent: number }) {
  const { soil } = useColors()
  const presence = useFollowing(isShown ? 1 : 0, 220)
  // Turns the number into a width relative to the track, so 45 becomes '45%' and the track needs
  // no measuring.
  const width = useFollowing(percent, 200).interpolate({ inputRange: [0, 100], outputRange: ['0%', '100%'] })
  return (
    <Animated.View style={[styles.gauge, { opacity: presence, height: Animated.multiply(presence, 28) }]}>
      <View style={[styles.track, { backgroundColor: soil[75] }]}>
        <Animated.View style={[styles.track, { width, backgroundColor: SPARKLE_COLOR }]} />
      </View>
    </Animated.View>
  )
}

type Props = {
  /**
   * A failed video is also 'waiting'; only its `line` tells the difference.
   */
  state: 'waiting' | 'busy' | 'done'
  /**
   * Null while no start time is known, as between a press and the service's answer.
   */
  startedAt: string | null
  posterUrl: string | null | undefined
  title: string
  /** Under the title, unless the video is being made. */
  line?: string
  onPress: () => void
}

/** The row at the end of a letter that leads to its narration video. */
export function NarrationRow({ state, startedAt, posterUrl, title, line, onPress }: Props) {
  const { soil, stone, hairlineStrong } = useColors()
  const isBusy = state === 'busy'
  const percent = useNarrationProgress(isBusy, startedAt)
  const [scale] = useState(() => new Animated.Value(1))
  // The disc swells to 1.15 and springs back, while `onPress` is called at once and doesn't wait
  // for that.
  const press = () => {
    Animated.sequence([
      Animated.timing(scale, { toValue: 1.15, duration: 80, useNativeDriver: NATIVE_DRIVER }),
      spring(scale, 1, { speed: 30, bounciness: 16 }),
    ]).start()
    onPress()
  }
  // While the video is being made, the percentage takes the place of any line given.
  const sub = isBusy ? `${percent}% 생성 중` : line
  // The sparkle colour doesn't come from `useColors`, so what is drawn on it takes its dark tone
  // from the fixed `colors` as well.
  const disc = { backgroundColor: state === 'waiting' ? soil[200] : SPARKLE_COLOR, transform: [{ scale }] }
  return (
    <View style={[styles.ruled, { borderColor: hairlineStrong }]}>
      <Pressable role="button" onPress={press} style={styles.row}>
        <View style={[styles.thumb, { backgroundColor: soil[100] }]}>
          {!!posterUrl && <RetryImage uri={posterUrl} style={styles.thumb} />}
          <View style={styles.star}>
            <SparkleIcon size={STAR} color={SPARKLE_COLOR} />
          </View>
        </View>
        <View style={styles.words}>
          <Text style={[styles.title, BETWEEN_WORDS, { color: soil[900] }]}>{title}</Text>
          {!!sub && <Text style={[styles.line, { color: stone[500] }]}>{sub}</Text>}
        </View>
        <Animated.View aria-hidden style={[styles.disc, disc]}>
          {isBusy ? (
            <Spinner size={vs(26)} color={colors.soil[900]} />
          ) : (
            <Svg width={DISC} height={DISC} viewBox="0 0 48 48">
              <Path d={TRIANGLE} fill={state === 'done' ? colors.soil[900] : '#FFFFFF'} />
            </Svg>
          )}
        </Animated.View>
      </Pressable>
      <Gauge isShown={isBusy} percent={percent} />
    </View>
  )
}

/**
 * The sign is a node because it differs by reason: a warning icon after a failure, the current
 * portrait when that is what a new video would show.
 */
type BannerProps = { sign: ReactNode; text: string; onRemake: () => void }

/** Tells why a video could be made again, and offers that. */
export function RemakeBanner({ sign, text, onRemake }: BannerProps) {
  const { soil, sage, white } = useColors()
  return (
    <View style={[styles.banner, { backgroundColor: soil[25] }]}>
      {sign}
      <Text style={[styles.words, styles.line, BETWEEN_WORDS, { color: soil[700] }]}>{text}</Text>
      <TapScale onPress={onRemake} style={[styles.remake, { backgroundColor: sage[500] }]}>
        <Text style={[styles.remakeLabel, { color: white }]}>다시 생성</Text>
      </TapScale>
    </View>
  )
}

/**
 * The star hangs half over the thumb's left edge, at mid-height: with sizes of 60 and 24 that is
 * left -12 and top 18. `words` takes the free width, so long text wraps and leaves the disc or
 * button its room. `track` serves both the groove and its filling.
 */
const styles = StyleSheet.create({
  ruled: { marginTop: vs(40), paddingTop: vs(24), borderTopWidth: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(14) },
  thumb: { width: THUMB, height: THUMB, borderRadius: radius.md },
  star: { position: 'absolute', left: -STAR / 2, top: (THUMB - STAR) / 2 },
  words: { flex: 1 },
  title: { fontSize: fvf(16), lineHeight: fvf(22), fontWeight: 600 },
  line: { fontSize: fvf(14), lineHeight: fvf(20) },
  disc: { width: DISC, height: DISC, borderRadius: DISC / 2, alignItems: 'center', justifyContent: 'center' },
  gauge: { justifyContent: 'flex-end', overflow: 'hidden' },
  track: { height: 16, borderRadius: 8, overflow: 'hidden' },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(8),
    marginTop: vs(16),
    padding: vs(10),
    paddingLeft: vs(12),
    borderRadius: radius.md,
  },
  remake: { paddingHorizontal: vs(14), paddingVertical: vs(8), borderRadius: radius.full },
  remakeLabel: { fontSize: fvf(13), lineHeight: fvf(18), fontWeight: 600 },
})

/*
 * Fills a square in a letter or card with its narration: the video if there is an address,
 * otherwise the picture that fills up while the video is made. The tile measures itself and hands
 * its width down, because the number and the caption are sized as shares of it. Until the first
 * layout that width is 0. The inline video and the full player may carry the same voice, so the
 * inline sound is switched off before the player opens.
 */
import { Animated, Pressable, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { VeluLevelPreview } from '@/components/kit/liquid/VeluLevelPreview'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { fvf } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { colors, fonts, TEXT_ON_PHOTO, useColors } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { useNarrationPercent } from '@/components/media/thumbs/useNarrationPercent'
import { usePinchChrome } from '@/components/media/usePinchChrome'
import { PostcardMedia } from '@/components/postcard/PostcardMedia'
import { PostcardPinchMedia } from '@/components/postcard/PostcardPinchMedia'
import { PostcardSoundButton } from '@/components/postcard/PostcardSoundButton'
import { veluBrightness } from '@/domain/wallet/veluColor'
import { setSoundOn } from '@/stores/app/soundOn'
import { useVeluColor } from '@/stores/look/veluColor'

const RADIUS = 10
const RISE_AFTER_MS = 500
/**
 * One constant for the chip's height, its round ends and its distance from the bottom, which must
 * agree.
 */
const CHIP = fvf(26)

type Busy = { imageUri: string; startedAt: string | null }

/** What stands for its narration within a letter or a card. */
export type ShownNarration = {
  /**
   * Wins over `narrationBusy` when both are given.
   */
  narrationUrl?: string | null
  /** While the video is being made. */
  narrationBusy?: Busy | null
  /**
   * Without it, no button for opening is laid over the video.
   */
  onNarrationOpen?: () => void
  /** Whose voice it is. */
  narrationCaption?: string
  /**
   * Without it, the caption is plain text that lets touches through.
   */
  onNarrationCaptionPress?: () => void
}

/**
 * Used by the row as well, so that tile and row reckon their percentage in the same way from the
 * same start.
 */
export const useNarrationProgress = (isRunning: boolean, startedAt: string | null) =>
  useNarrationPercent(isRunning, startedAt, 200)

/**
 * The number is drawn twice in the same place and size, once on the picture and once as the
 * liquid's overlay, each in a colour for what lies behind it. Both are hidden from screen readers,
 * as the progress bar around them already tells the value.
 */
function NarrationProgressSquare({ imageUri, startedAt, width }: Busy & { width: number }) {
  const progress = useNarrationProgress(true, startedAt)
  // A liquid with a brightness of 0.3 or less gets a white number, a brighter one a dark number.
  const inLiquid = veluBrightness(useVeluColor()) <= 0.3 ? '#FFFFFF' : colors.soil[900]
  const rises = useElapsed(RISE_AFTER_MS)
  // Draws nothing before the width is known, when the font size would come to 0. A tile 200 wide
  // gives a size of 28 and a line height of 36.
  const number = (look: TextStyle) =>
    width > 0 && (
      <View aria-hidden style={styles.middle}>
        <Text style={[styles.percent, { fontSize: 0.14 * width, lineHeight: 0.18 * width }, look]}>{progress}%</Text>
      </View>
    )
  return (
    <View accessible role="progressbar" aria-label="낭독 영상 생성 중" aria-valuenow={progress} style={styles.fill}>
      <RetryImage uri={imageUri} style={StyleSheet.absoluteFill} />
      {number(TEXT_ON_PHOTO)}
      <VeluLevelPreview
        fillPct={progress}
        smoothFill
        lively
        veluOpacity={0.9}
        riseWhen={rises}
        overlay={number({ color: inLiquid })}
      />
    </View>
  )
}

/**
 * The offsets are shares of the tile's width. If the chip is 26 high, a width of 400 puts it at
 * 22.4 - 13 = 9.4 from the bottom, while 200 would give 11.2 - 13 = -1.8, so 4 is used. At 200 its
 * width ends at 124.
 */
function Caption({ text, onPress, width }: { text: string; onPress?: () => void; width: number }) {
  // On a small tile the chip would hang over the edge.
  const place = { left: 0.094 * width, bottom: Math.max(4, 0.056 * width - CHIP / 2), maxWidth: 0.62 * width }
  const words = (
    <Text numberOfLines={1} style={[styles.caption, TEXT_ON_PHOTO]}>
      {text}
    </Text>
  )
  // Without a handler the chip takes no touches, so a press on it reaches the button that opens
  // the video.
  return onPress ? (
    <Pressable role="button" hitSlop={8} onPress={onPress} style={[styles.chip, place]}>
      {words}
      <FontIcon name="chevron-forward" size={12} color="#FFFFFF" />
    </Pressable>
  ) : (
    <View style={[styles.chip, styles.untouchable, place]}>{words}</View>
  )
}

/**
 * The address is passed beside `shown`, where it may be null; here it is known to be there.
 */
type VideoProps = { uri: string; shown: ShownNarration; width: number; isCovered: boolean }

function NarrationInlineVideo({ uri, shown, width, isCovered }: VideoProps) {
  const { onNarrationOpen, narrationCaption, onNarrationCaptionPress } = shown
  // Ties the two layers together: the pinch reports whether it is active, and the style for the
  // controls comes from the same hook.
  const chrome = usePinchChrome()
  const open = () => {
    // The full player has the same voice.
    setSoundOn(uri, false)
    onNarrationOpen?.()
  }
  // The controls come second and so lie above the video. Under a cover the video is only a poster,
  // and the sound button goes away with it.
  return (
    <>
      <PostcardPinchMedia uri={uri} video radius={RADIUS} onActiveChange={chrome.onActiveChange}>
        <PostcardMedia uri={uri} video mode={isCovered ? 'poster' : 'auto'} badge={0} />
        {onNarrationOpen && (
          <Pressable role="button" aria-label="낭독 영상 크게 보기" onPress={open} style={styles.fill} />
        )}
      </PostcardPinchMedia>
      <Animated.View style={[styles.controls, chrome.style]}>
        {!isCovered && <PostcardSoundButton uri={uri} />}
        {!!narrationCaption && <Caption text={narrationCaption} onPress={onNarrationCaptionPress} width={width} />}
      </Animated.View>
    </>
  )
}

type Props = {
  shown: ShownNarration
  /** In a card that is shut or turned over: the video stands still. */
  isCovered?: boolean
  /**
   * Comes last in the list, so it can override the square's shape and background.
   */
  style?: StyleProp<ViewStyle>
}

/** The square in which a narration video repeats without sound, or fills up while it is made. Nothing without one. */
export function NarrationTile({ shown, isCovered = false, style }: Props) {
  const { soil } = useColors()
  // Stands before the early return, since hooks must run in the same order on every render.
  const [size, measure] = useMeasuredSize()
  const { narrationUrl: uri, narrationBusy: busy } = shown
  if (!uri && !busy) return null
  const width = Math.round(size?.width ?? 0)
  return (
    <View onLayout={measure} style={[styles.square, { backgroundColor: soil[100] }, style]}>
      {uri ? (
        <NarrationInlineVideo uri={uri} shown={shown} width={width} isCovered={isCovered} />
      ) : (
        busy && <NarrationProgressSquare {...busy} width={width} />
      )}
    </View>
  )
}

/**
 * `controls` spans the whole square, but with 'box-none' only its children take touches; elsewhere
 * they go on to the video beneath. `square` clips whatever reaches past its rounded corners.
 */
const styles = StyleSheet.create({
  square: { aspectRatio: 1, borderRadius: RADIUS, overflow: 'hidden' },
  fill: { flex: 1 },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  percent: { fontFamily: fonts.display, fontVariant: ['tabular-nums'] },
  controls: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  chip: {
    position: 'absolute',
    height: CHIP,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: 10,
    borderRadius: CHIP / 2,
    backgroundColor: 'rgba(26,26,26,0.55)',
  },
  untouchable: { pointerEvents: 'none' },
  caption: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: fvf(11) },
})

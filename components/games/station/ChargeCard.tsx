/*
 * Draws one way to earn ml as a tappable card: a large shape at the back, then badges, title,
 * description and chips, with a status pill at the foot. Pressing the card opens the content's
 * route. The pill follows `isDone`: none while it is undefined, a plain label inside the card for
 * most states, and a separate pressable pill over the card when today's run is done and a practice
 * route exists. `isCentred` starts that pill's timer, and `playing` is only passed on to the
 * shape. The width of a card is exported because the row that holds the cards measures its
 * scrolling by it.
 */
import { router } from 'expo-router'
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { PressCard, TapScale } from '@/components/kit/buttons/PressCard'
import { spring } from '@/components/kit/motion/animations'
import { FONT_SCALE, hs, pv, useContentWidth, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, isLight, lightColors, radius, useColors } from '@/components/kit/theme'
import { useTimeNow } from '@/device/system/clock'
import { isNewContent } from '@/domain/games/chargeBanner'
import type { ChargeContent } from '@/domain/games/chargeContents'
import { contrastOf } from '@/domain/math/contrast'
import { halfwayTo, readableOn, withAlpha } from '@/domain/wallet/shades'
import { ChargeShape } from './ChargeShape'

/**
 * Cards stand side by side without a gap, so this is also the distance between two neighbours. A
 * margin around the card would put the row's snapping and its count of the current card out of
 * step.
 */
export const SLOT_WIDTH = vs(340)
const PRACTICE_AFTER_MS = 1000
/**
 * One 24-unit line of text, grown with the font scale, plus 17 above and below. The same number
 * sets the pill's height and the room the card keeps free for it, so the two can't drift apart.
 */
const STATUS_HEIGHT = Math.round(24 * FONT_SCALE) + 2 * pv(17)

const Badge = ({ text, fill, ink }: { text: string; fill: string; ink: string }) => (
  <Text style={[styles.badge, { backgroundColor: fill, color: ink }]}>{text}</Text>
)

/**
 * The label's colour is derived from the fill, so a new card colour needs no text colour of its
 * own.
 */
const StatusChip = ({ label, color }: { label: string; color: string }) => (
  <View style={[styles.status, { backgroundColor: color }]}>
    <Text style={[styles.statusLabel, { color: readableOn(color) }]}>{label}</Text>
  </View>
)

/**
 * `onEnd` is what a press does until the practice is offered; from then on the same pill calls
 * `onPractice`.
 */
type PracticeProps = { active: boolean; color: string; onPractice: () => void; onEnd: () => void }

/** Says that today's run is over and, once its card has stood in the middle for a moment, offers a practice. */
function PracticeStatusChip({ active, color, onPractice, onEnd }: PracticeProps) {
  // The initialiser runs once, so the same animated value lasts through all re-renders. It rests
  // at 1, which shows the pill at full size before any offer.
  const [scale] = useState(() => new Animated.Value(1))
  const [isOffering, setOffering] = useState(false)
  // The wait starts anew each time the card comes to the middle. Swiping past in under a second
  // clears the timer, so the label doesn't change on cards that are only passing.
  useEffect(() => {
    if (!active) return
    const timer = setTimeout(() => {
      setOffering(true)
      // The jump down to 0.85 comes right before the spring, since a spring from 1 to 1 would show
      // no movement as the label changes.
      scale.setValue(0.85)
      spring(scale, 1, { speed: 14, bounciness: 18 }).start()
    }, PRACTICE_AFTER_MS)
    // Runs when the card leaves the middle as well as on unmounting. Taking back the offer makes a
    // returning card say again that today's part is over before it offers practice.
    return () => {
      clearTimeout(timer)
      setOffering(false)
    }
  }, [active, scale])
  return (
    <Animated.View style={[styles.statusPlace, { transform: [{ scale }] }]}>
      <TapScale activeOpacity={0.85} hitSlop={8} onPress={isOffering ? onPractice : onEnd}>
        <StatusChip label={isOffering ? '연습하기' : '오늘치 끝'} color={color} />
      </TapScale>
    </Animated.View>
  )
}

type Props = {
  content: ChargeContent
  /**
   * Fills the status pill as it is, but the large shape may get a paler version of it.
   */
  color: string
  /** For today; no value until that is known. */
  isDone?: boolean
  isPopular: boolean
  /**
   * Kept apart from `playing`, which can be false for a centred card: the practice offer depends
   * on the position alone.
   */
  isCentred: boolean
  playing: boolean
}

/** One way to earn ml, written over its shape. */
export function ChargeCard({ content, color, isDone, isPopular, isCentred, playing }: Props) {
  // The default label is built from `rewardMl`, which must therefore come before it in this
  // pattern: 5 gives "+5ml". A content with its own `rewardLabel` overrides that.
  const { titleLines, descLines, rewardMl, rewardLabel = `+${rewardMl}ml`, route, practiceRoute } = content
  // The two labels are replaced as a pair; a content that sets `statusLabels` gets neither
  // default.
  const { pending, done } = content.statusLabels ?? { pending: '오늘치 남음', done: '오늘치 끝' }
  const palette = useColors()
  const now = useTimeNow().getTime()
  // At most vs(280), and on narrow screens 24 less than the content width: a width of 290 allows
  // no more than 266.
  const size = Math.min(vs(280), useContentWidth() - 24)
  // The title lies on both the page and the shape, so a shape that would swallow it fades towards the page.
  const isClear = isLight(palette) && contrastOf(palette.soil[900], color) >= 3
  // In a dark palette `isClear` is always false, so each shape is mixed halfway with the page
  // colour. In a light one this happens only below a contrast of 3 with the title: 2.9 is mixed, 3
  // keeps its full colour.
  const fill = isClear ? color : halfwayTo(color, palette.soil[25])
  const ink = { color: palette.soil[900] }
  const description = {
    color: isLight(palette) ? 'rgba(26,29,33,0.7)' : 'rgba(255,255,255,0.72)',
    // No small text could be read both on the page and on a deep-coloured shape.
    backgroundColor: withAlpha(palette.soil[25], 0.84),
  }
  // Shared by the card and by the practice pill before its offer, so that a press on the pill in
  // that first second does the same as a press beside it.
  const open = () => router.push(route)
  return (
    <>
      <PressCard onPress={open} style={styles.card}>
        <ChargeShape shape={content.shape} size={size} fill={fill} playing={playing} />
        <View style={styles.badges}>
          {isNewContent(content, now) && <Badge text="새로운" fill="#FFE234" ink={lightColors.soil[900]} />}
          {isPopular && <Badge text="인기" fill="#E93423" ink={palette.white} />}
        </View>
        <Text style={[styles.title, ink]}>{titleLines.join('\n')}</Text>
        <Text style={[styles.description, description]}>{descLines.join('\n')}</Text>
        <View style={styles.chips}>
          {[content.cycleLabel, rewardLabel].map(label => (
            <Text key={label} style={[styles.chip, ink, { backgroundColor: palette.card }]}>
              {label}
            </Text>
          ))}
        </View>
        {isDone !== undefined && !(isDone && practiceRoute) && (
          <View style={styles.statusPlace}>
            <StatusChip label={isDone ? done : pending} color={color} />
          </View>
        )}
      </PressCard>
      {/* Over the card and not in it: a button can't hold another. */}
      {isDone && practiceRoute && (
        <PracticeStatusChip
          active={isCentred}
          color={color}
          onPractice={() => router.push(practiceRoute)}
          onEnd={open}
        />
      )}
    </>
  )
}

/**
 * `statusPlace` serves both pills. The practice pill is positioned against the view around the
 * card and not the card itself, so the two line up only as long as the card alone gives that view
 * its size.
 */
const styles = StyleSheet.create({
  card: {
    width: SLOT_WIDTH,
    minHeight: vs(30) + SLOT_WIDTH,
    paddingTop: vs(30),
    paddingBottom: STATUS_HEIGHT + 8, // its place stays free however large the text is
    paddingHorizontal: vs(14),
  },
  badges: { position: 'absolute', top: vs(30) - 28, left: vs(14), flexDirection: 'row', gap: 4 },
  badge: {
    paddingHorizontal: 9,
    paddingVertical: 3,
    borderRadius: radius.full,
    fontSize: 13,
    lineHeight: 18,
    fontWeight: 700,
  },
  title: { fontFamily: fonts.display, fontSize: 38, lineHeight: 46, letterSpacing: -0.8, textAlign: 'left' },
  description: {
    alignSelf: 'flex-start',
    marginTop: pv(10),
    marginHorizontal: -10,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: radius.md,
    fontSize: 14,
    lineHeight: 21,
    fontWeight: 500,
    textAlign: 'left',
  },
  chips: { flexDirection: 'row', gap: 6, marginTop: pv(10) },
  chip: {
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: radius.full,
    fontSize: 14,
    lineHeight: 18,
    fontWeight: 600,
  },
  statusPlace: { position: 'absolute', bottom: 0, alignSelf: 'center' },
  status: {
    height: STATUS_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: hs(32),
    borderRadius: radius.full,
  },
  statusLabel: { fontSize: 18, fontWeight: 600 },
})

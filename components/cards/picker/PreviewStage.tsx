/*
 * Shows the card being picked, scaled down to fit the measured room. The outer animated view has
 * the small size and carries the swipe and the slide, while the inner view has the full size and
 * is shrunk by a transform. Opening the card reports back through `onPhase`, which turns swiping
 * off, and `onOpen` ends the tap hint shown in the balloon.
 */
import { useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { CardStage } from '@/components/cards/viewer/CardStage'
import type { CardStageData } from '@/components/cards/viewer/cardStageData'
import { SpeechBubble } from '@/components/kit/notices/SpeechBubble'
import { useContentWidth, vs } from '@/components/kit/scale'
import { spacing } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { DRAGGABLE } from '@/device/input/touch/draggable'
import { cardSize, previewSize } from '@/domain/cards/picking'
import type { Direction } from './useCardSlide'
import { useCardSwipe } from './useCardSwipe'
import { CARD_TAP_BALLOON_TEXT, useTapHint } from './useTapHint'

const BALLOON_HEIGHT = vs(26) + 22

type Props = { data: CardStageData; offset: Animated.Value; onSwipe?: (direction: Direction) => void }

/** The card in small, in whatever room is left. It is laid out as large as it will be read, so that its lines break alike. */
export function PreviewStage({ data, offset, onSwipe }: Props) {
  const width = useContentWidth()
  const [room, measure] = useMeasuredSize()
  const [isOpen, setOpen] = useState(false)
  // While the card is open it gets no swipe handler, so a drag on it does not move on to another
  // art.
  const swipe = useCardSwipe(isOpen ? undefined : onSwipe)
  // Until the first layout the height is 0. The checks on `small.width` below keep the card and
  // its hint back until there is room.
  const height = room?.height ?? 0
  const small = previewSize(width, height - vs(8))
  const full = cardSize(width - 2 * spacing.lg)
  // A transform scales about the centre and leaves the layout size alone, hence the negative
  // offsets below. With a small width of 180 and a full one of 360 the scale is 0.5 and `left` is
  // -90, so the shrunken card fills 0 to 180. `spreadW` is divided by the scale for the same
  // reason: 400 on the screen is 800 inside.
  const scale = small.width / full.width
  // A third of the balloon lies over the card; more on a low stage, where it would cover the heading.
  const balloonBottom = Math.min((height + small.height) / 2 - 0.35 * BALLOON_HEIGHT, height + vs(8) - BALLOON_HEIGHT)
  // The hint is told that the card is there only once it has a size.
  const hint = useTapHint(small.width > 0)
  return (
    <View onLayout={measure} style={styles.stage}>
      {small.width > 0 && (
        <Animated.View {...swipe} style={[small, !isOpen && DRAGGABLE, { transform: [{ translateX: offset }] }]}>
          <View
            style={[
              styles.card,
              full,
              { left: (small.width - full.width) / 2, top: (small.height - full.height) / 2, transform: [{ scale }] },
            ]}
          >
            <CardStage
              key={`${data.event} ${data.art}`}
              d={data}
              preview
              spreadW={Math.ceil(width / scale)}
              onPhase={setOpen}
              onOpen={hint.end}
            />
          </View>
        </Animated.View>
      )}
      <SpeechBubble
        visible={hint.isShown}
        text={CARD_TAP_BALLOON_TEXT}
        position={{ bottom: balloonBottom, left: (width - small.width) / 2 + 8 }}
        tailOffset={34}
        hideAfterMs={8000}
        onDismiss={hint.hide}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  card: { position: 'absolute' },
})

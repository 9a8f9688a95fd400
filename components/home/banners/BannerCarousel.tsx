import { type ReactNode, useEffect, useMemo, useState } from 'react'
import { Animated, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { BannerPreviewContext } from '@/components/kit/notices/bannerPreview'
import { radius } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { SWIPED_PAGES, sideKeys } from '@/device/input/scrolling/swipedPages'
import { tapHaptic } from '@/device/system/haptics'
import { BannerStackIntro } from './BannerStackIntro'
import { createCardThrow, type Step } from './cardThrow'

const DEFAULT_WIDTH = 360
const THROW_ACTIONS = [
  { name: 'next', label: '다음 카드' },
  { name: 'prev', label: '이전 카드' },
]

type Props = {
  /** `name` is what a screen reader says. */
  cards: { content: ReactNode; name: string; onPress: () => void }[]
  /** Of the top card. */
  index: number
  cardStyle: StyleProp<ViewStyle>
  /** Both must stay the same functions from drawing to drawing, as the setters of a state do. */
  onIndexChange: (index: number) => void
  onDragStateChange: (isDragged: boolean) => void
}

/** A ring of cards that are dealt onto a stack. The top one is tapped, or thrown aside for the next or the one before. */
export function BannerCarousel({ cards, index, cardStyle, onIndexChange, onDragStateChange }: Props) {
  const [size, measure] = useMeasuredSize()
  const [intro, setIntro] = useState<'dealing' | 'fading' | 'done'>('dealing')
  const [peeked, setPeeked] = useState<Step | null>(null)
  const width = size?.width ?? DEFAULT_WIDTH
  const count = cards.length

  const { panHandlers, top, beneath, toss } = useMemo(
    () =>
      createCardThrow(width, {
        isAlone: count < 2,
        onPeek: setPeeked,
        onThrown: step => {
          setPeeked(null)
          onIndexChange((index + step + count) % count)
        },
        onDragStateChange,
      }),
    [width, count, index, onIndexChange, onDragStateChange],
  )
  // A stack that is taken from under the finger must not leave the page held.
  useEffect(() => () => onDragStateChange(false), [onDragStateChange])

  // By its key the card beneath stays the same view when it comes to the top.
  const layers = peeked && count > 1 ? [(index + peeked + count) % count, index] : [index]
  const front = cards[index]
  const press = () => {
    tapHaptic()
    front?.onPress()
  }
  return (
    <View style={StyleSheet.absoluteFill} onLayout={measure}>
      {front && (
        <View
          {...panHandlers}
          {...sideKeys(intro === 'done' ? toss : null)}
          style={[styles.fill, SWIPED_PAGES, intro === 'dealing' && styles.unseen]}
        >
          <Pressable
            testID="banner-stack"
            role="button"
            aria-label={`${front.name}, ${count}장 중 ${index + 1}번째`}
            accessibilityActions={THROW_ACTIONS}
            onAccessibilityAction={({ nativeEvent }) => toss(nativeEvent.actionName === 'next' ? 1 : -1)}
            onPress={press}
            style={styles.button}
          >
            {layers.map(at => (
              <Animated.View key={at} style={[StyleSheet.absoluteFill, cardStyle, at === index ? top : beneath]}>
                <BannerPreviewContext value={at !== index}>{cards[at]?.content}</BannerPreviewContext>
              </Animated.View>
            ))}
          </Pressable>
        </View>
      )}
      {intro !== 'done' && (
        <BannerStackIntro
          nodes={cards.map(({ content }) => content)}
          cardStyle={cardStyle}
          onFadeStart={() => setIntro('fading')}
          onDone={() => setIntro('done')}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  button: { flex: 1, borderRadius: radius.xl },
  unseen: { opacity: 0 },
})

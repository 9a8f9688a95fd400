/*
 * Shows the letter's text on a page that scrolls, and reports whether the text is taller than the
 * page. The measured overflow is kept in a ref, which the intro effect reads when its number
 * changes. The effect then jumps to the end and plays an animated value back to 0, and a moving
 * finger stops it.
 */
import { useEffect, useRef, useState } from 'react'
import { Animated, Easing, ScrollView, StyleSheet } from 'react-native'
import { VELU_CARD_FONT } from '@/components/cards/veluCardFont'
import { vs } from '@/components/kit/scale'
import { PostcardBack } from '@/components/paper/PostcardBack'
import { isVeluCard } from '@/domain/cards/cardEvents'
import { type CardStageData, hasNarration } from './cardStageData'
import { TapArea } from './pages'

const INTRO_WAIT_MS = 1100
const INTRO_FROM_PX = 8

type Props = {
  d: CardStageData
  height: number
  /** Each new number above 0 shows the end of a long text, with its signature, and then scrolls to the beginning. */
  intro?: number
  onScrolls: (overflows: boolean) => void
  onTap: () => void
}

/** The page with the letter's text. */
export function TextFace({ d, height, intro = 0, onScrolls, onTap }: Props) {
  const view = useRef<ScrollView>(null)
  const overflow = useRef(0)
  const [offset] = useState(() => new Animated.Value(0))

  useEffect(() => {
    // The content must have been measured by now: the ref doesn't restart the effect, and an end
    // of 8 px or less plays nothing.
    const end = overflow.current
    if (intro === 0 || end <= INTRO_FROM_PX) return
    const listener = offset.addListener(({ value }) => view.current?.scrollTo({ y: value, animated: false }))
    // Setting the value calls the listener, so the view stands at the end during the delay. The
    // way back takes 900 ms for 300 px, and 1500 ms from 900 px on.
    offset.setValue(end)
    Animated.timing(offset, {
      toValue: 0,
      delay: INTRO_WAIT_MS,
      duration: Math.min(1500, 600 + end),
      easing: Easing.inOut(Easing.cubic),
      useNativeDriver: false,
    }).start()
    return () => {
      offset.stopAnimation()
      offset.removeListener(listener)
    }
  }, [intro, offset])

  const stopIntro = () => offset.stopAnimation()
  return (
    <ScrollView
      ref={view}
      tabIndex={0}
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.grow}
      onScrollBeginDrag={stopIntro}
      onTouchMove={stopIntro}
      onContentSizeChange={(_, contentHeight) => {
        // This is negative for a text shorter than the page. A difference of up to one pixel
        // doesn't count as scrolling.
        overflow.current = contentHeight - height
        onScrolls(overflow.current > 1)
      }}
    >
      <TapArea onPress={onTap} style={styles.grow}>
        <PostcardBack
          body={d.body}
          signText={d.signText}
          signature={d.signature}
          postmarkDate={d.postmarkDate}
          seed={d.seed}
          letterLike
          font={isVeluCard(d.event) && VELU_CARD_FONT}
          style={[styles.grow, hasNarration(d) && styles.aboveTurnButton]}
        />
      </TapArea>
    </ScrollView>
  )
}

/**
 * The turn button ends about 62 above the page's bottom before scaling (20 below it, 22 of
 * padding, a 20 line), so 72 keeps the last words clear of it.
 */
const styles = StyleSheet.create({ grow: { flexGrow: 1 }, aboveTurnButton: { paddingBottom: vs(72) } })

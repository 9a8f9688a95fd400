/*
 * Shows the reading paragraphs as pages to swipe, with dots below. The parent owns the index:
 * swipes, side keys and the slider's actions all ask for a page through `turnTo`, and the new
 * index comes back as a prop that scrolls the pages into place. Scrolling waits until the pages
 * have been laid out at a known width.
 */
import { useEffect, useRef, useState } from 'react'
import { type NativeScrollEvent, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { vs } from '@/components/kit/scale'
import { fonts, useColors } from '@/components/kit/theme'
import { WrapText } from '@/components/letters/text/WrapText'
import { VOICE_SCRIPTS } from '@/data/voiceScripts'
import { sideKeys } from '@/device/input/scrolling/swipedPages'
import { stepActions } from '@/device/input/touch/stepActions'
import { clamp } from '@/domain/math/clamp'

const LAST = VOICE_SCRIPTS.length - 1
const AT_REST_PX = 2

export type PagerProps = { index: number; onIndexChange: (index: number) => void; onPressPage?: () => void }

/** The paragraphs to read aloud, one to a page. */
export function VoiceScriptPager({ index, onIndexChange, onPressPage }: PagerProps) {
  const { soil } = useColors()
  const pages = useRef<ScrollView>(null)
  const [width, setWidth] = useState(0)
  /** The width that the pages were last laid out with: only then can they be scrolled to. */
  const [laidOutAt, setLaidOutAt] = useState(0)
  // Runs again when the width changes, to keep the same page in view: page 2 lies at 640 when
  // pages are 320 wide, but at 800 when they are 400 wide.
  useEffect(() => pages.current?.scrollTo({ x: index * laidOutAt, animated: false }), [index, laidOutAt])

  const turnTo = (page: number) => {
    const next = clamp(page, 0, LAST)
    // A scroll set off by the effect above ends on the current page and so isn't reported back.
    if (next !== index) onIndexChange(next)
  }
  // A browser never tells that a swipe has ended; but pages come to rest only at a page's edge.
  const follow = ({ contentOffset: { x } }: NativeScrollEvent) => {
    // At width 320, an offset of 639 is 1 px from page 2 and counts as at rest; 500 also rounds to
    // page 2 but is 140 px off and is ignored.
    const page = Math.round(x / width)
    // After a resize the offset still belongs to the old layout until both widths agree. At width
    // 0 the page is no finite number, so the comparison fails and nothing is turned.
    if (Math.abs(laidOutAt - width) < 1 && Math.abs(x - page * width) <= AT_REST_PX) turnTo(page)
  }
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} {...sideKeys(by => turnTo(index + by))}>
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        directionalLockEnabled
        nestedScrollEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        tabIndex={0}
        onScroll={({ nativeEvent }) => follow(nativeEvent)}
        onContentSizeChange={total => width > 0 && setLaidOutAt(total / VOICE_SCRIPTS.length)}
        style={laidOutAt === 0 && styles.unseen}
      >
        {VOICE_SCRIPTS.map((script, page) => (
          <Pressable
            key={script}
            aria-hidden={page !== index}
            tabIndex={-1}
            onPress={onPressPage}
            style={[{ width }, !onPressPage && styles.plain]}
          >
            {width > 0 && <WrapText text={script} gap={7} style={[styles.script, { color: soil[900] }]} />}
          </Pressable>
        ))}
      </ScrollView>
      <View
        accessible
        tabIndex={0}
        role="slider"
        aria-label={`문단 ${index + 1} / ${VOICE_SCRIPTS.length}`}
        aria-valuemin={1}
        aria-valuemax={VOICE_SCRIPTS.length}
        aria-valuenow={index + 1}
        {...stepActions(by => turnTo(index + by))}
        style={styles.dots}
      >
        {VOICE_SCRIPTS.map((script, page) => (
          <View key={script} style={[styles.dot, { backgroundColor: soil[page === index ? 900 : 200] }]} />
        ))}
      </View>
    </View>
  )
}

/**
 * Before the first layout the pages are transparent, not left out, because they must be laid out
 * to be measured. The 6 taken from the dots' margin makes up for their padding, which enlarges the
 * touch area without moving them.
 */
const styles = StyleSheet.create({
  unseen: { opacity: 0 },
  plain: { cursor: 'auto' },
  script: { fontFamily: fonts.letter, fontSize: 22, lineHeight: 32, letterSpacing: -1 },
  dots: { flexDirection: 'row', alignSelf: 'center', gap: vs(4), marginTop: vs(18) - 6, padding: 6 },
  dot: { width: 4, height: 4, borderRadius: 2 },
})

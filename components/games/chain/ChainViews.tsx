/*
 * Draws the word chain game: the score and chances on top, a chip for quitting, the running line
 * of words and the full chain at the end. The header, the chip and the line take their places from
 * the same safe top and header measures, so that the line begins right below the header. In the
 * line, the newest word reports its layout, and from that the whole row is shifted to bring the
 * word to the middle. The summary uses a scrolling row instead, which starts at its end.
 */
import { useRef, useState } from 'react'
import { Animated, type LayoutChangeEvent, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { useBarPlace } from '@/components/games/kit/barPlace'
import { INK } from '@/components/games/kit/GameScaffold'
import { HintChip } from '@/components/games/kit/HintChip'
import { PopIn, SummaryIn } from '@/components/games/kit/PopIn'
import { spring } from '@/components/kit/motion/animations'
import { useSpringIn } from '@/components/kit/motion/useSpringIn'
import { gv, hs, useContentWidth } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts } from '@/components/kit/theme'
import { CHAIN_CHANCES } from '@/domain/games/chain'
import { linkCount } from '@/domain/games/gameTexts'
import type { ChainWord, WordChainDay } from '@/domain/records/wallet/games'

const HEADER_TOP = gv(68)
const HEADER_H = gv(40)
/**
 * Opacity by age, with the newest word at index 0. Ages from 5 on fall back to OLD.
 */
const FADE_BY_AGE = [1, 0.6, 0.38, 0.22, 0.12]
const OLD = 0.06

/**
 * The hearts are filled up to CHAIN_CHANCES with hollow ones: with a maximum of 3, 2 chances would
 * read ♥♥♡. The count must not be negative, since repeat throws on that.
 */
export function ChainHeader({ chain: { links, chances }, ink }: { chain: WordChainDay; ink: string }) {
  const { safeTop } = useBarPlace()
  return (
    <PopIn style={[styles.header, { top: safeTop + HEADER_TOP }]}>
      <Text style={[styles.score, { color: ink }]}>{linkCount(links)} 이음</Text>
      <Text aria-label={`기회 ${chances}번`} style={[styles.score, { color: ink }]}>
        기회 {'♥'.repeat(chances).padEnd(CHAIN_CHANCES, '♡')}
      </Text>
    </PopIn>
  )
}

/**
 * Shares the header's top and is centred, which puts it between the header's two texts.
 */
export function QuitChip({ onPress }: { onPress: () => void }) {
  const { safeTop } = useBarPlace()
  return (
    <Pressable role="button" hitSlop={8} onPress={onPress} style={[styles.quit, { top: safeTop + HEADER_TOP }]}>
      <HintChip text="그만하기" color={INK} />
    </Pressable>
  )
}

type WordProps = { link: ChainWord; age: number; pops: boolean; onLayout?: (event: LayoutChangeEvent) => void }

function ChainWordView({ link: { by, word }, age, pops, onLayout }: WordProps) {
  const scale = useSpringIn(pops ? 0.3 : 1, 1, { speed: 14, bounciness: 20 })
  // The player's own words are a little fainter: at age 1 theirs has 0.6 * 0.85 = 0.51, the other
  // side's 0.6.
  const opacity = (FADE_BY_AGE[age] ?? OLD) * (by === 'me' ? 0.85 : 1)
  return (
    <Animated.View onLayout={onLayout} style={{ opacity, transform: [{ scale }] }}>
      <Text style={[styles.word, styles.large]}>{word}</Text>
    </Animated.View>
  )
}

/** The words in one row, which slides so that the newest stands in the middle. */
export function ChainLine({ words }: { words: ChainWord[] }) {
  const { safeTop, pillTop } = useBarPlace()
  const [shift] = useState(() => new Animated.Value(0))
  // The row stays transparent until the newest word has been measured, so that it is never seen
  // off its place.
  const [isPlaced, setPlaced] = useState(false)
  const centre = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // The row's left edge stands at the middle of its parent, so it has to move back by the
    // distance to the word's centre: a word at x 300 that is 100 wide gives -350. The layout
    // ignores transforms, so the pop's scaling does not disturb this.
    const toValue = -layout.x - layout.width / 2
    // The first placing is a jump, as the row is still hidden; from then on each new word slides
    // in.
    if (isPlaced) spring(shift, toValue, { speed: 10, bounciness: 8 }).start()
    else shift.setValue(toValue)
    setPlaced(true)
  }
  const top = safeTop + HEADER_TOP + HEADER_H
  // Wide enough for no word ever to be squeezed.
  const width = useContentWidth() * 2 * words.length
  return (
    <Animated.View
      style={[
        styles.line,
        { top, width, height: pillTop - top, opacity: isPlaced ? 1 : 0, transform: [{ translateX: shift }] },
      ]}
    >
      {words.map((link, i) => {
        // Words are keyed by their text, so a chain must not hold the same word twice. Just the
        // newest gets onLayout, and the very first word does not pop.
        const age = words.length - 1 - i
        return (
          <ChainWordView
            key={link.word}
            link={link}
            age={age}
            pops={age === 0 && i > 0}
            onLayout={age === 0 ? centre : undefined}
          />
        )
      })}
    </Animated.View>
  )
}

/** The whole chain, scrolled to its end. */
export function SummaryChain({ words }: { words: ChainWord[] }) {
  const { safeTop } = useBarPlace()
  // Used to jump to the end whenever the content changes its size, the first measuring included,
  // without a visible scroll.
  const row = useRef<ScrollView>(null)
  return (
    <View style={[styles.summary, { top: safeTop + 50 }]}>
      <SummaryIn>
        <ScrollView
          ref={row}
          horizontal
          tabIndex={0}
          accessibilityLabel="이은 말"
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.chain}
          onContentSizeChange={() => row.current?.scrollToEnd({ animated: false })}
        >
          {words.map(({ by, word }) => (
            <Text key={word} style={[styles.word, by === 'app' && styles.reply]}>
              {word}
            </Text>
          ))}
        </ScrollView>
      </SummaryIn>
    </View>
  )
}

/**
 * In the summary, flexGrow with centring keeps a short chain in the middle while a long one can
 * still scroll, and box-none lets touches beside the row pass through. The line takes no touches
 * at all.
 */
const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    left: hs(24),
    right: hs(24),
    height: HEADER_H,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  score: { fontFamily: fonts.medium, fontSize: 16 },
  quit: { position: 'absolute', alignSelf: 'center' },
  line: {
    position: 'absolute',
    left: '50%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    pointerEvents: 'none',
  },
  word: { fontFamily: fonts.letter, fontSize: 44, lineHeight: 57, letterSpacing: -1.5, color: INK },
  large: { fontSize: 56, lineHeight: 70 },
  reply: { opacity: 0.3 },
  summary: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 260,
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  chain: { flexGrow: 1, justifyContent: 'center', gap: 14, paddingHorizontal: hs(24) },
})

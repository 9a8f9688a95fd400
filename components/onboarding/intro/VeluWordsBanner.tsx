/*
 * Shows a question that shrinks away, words that surface around it, and then four sentences in
 * turn, all on one clock. The size of the banner decides where the words go, and having words is
 * what starts the clock. Words turn their look at a given moment into opacity and, where the
 * device allows it, blur; the question and sentences follow the fixed times below. The last
 * sentence stays, so the end of the show is its resting picture.
 */
import { type ReactNode, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'
import { BLUR_OK } from '@/device/drawing/viewBlur'
import { goneAt, layoutWords, maxBlur, type PlacedWord, WORD_LETTER_SPACING, wordLook } from './floatingWords'
import { COPY_IN_MS, copyStyle, RisingCopy } from './RisingCopy'
import { curved, EASE, eased, easedOut, useClockState, useShowClock } from './showClock'

const QUESTION = '오늘 하루는\n어땠나요?'
const QUESTION_IN_AT = 400
const QUESTION_IN_MS = 800
const QUESTION_OUT_AT = 1500
const QUESTION_OUT_MS = 12000

const WORD_SENTENCES = [
  '오늘의 이 감정도\n내일이면 흐려져요',
  '별것 아닌 하루에도\n의미 있는 순간이 있어요',
  '기억과\n사진첩에만 두면\n잊혀집니다',
  '지금의 마음을\n한 장의 편지로\n남겨 보세요',
]
const SENT_AT = 22200
const SENT_STEP_MS = 2300
const SENT_OUT_MS = 500
const LINE_STAGGER_MS = 550
/** The lines of the first sentence come one by one, those of the last one slowly, and the others together. */
const STAGGERS_MS = [LINE_STAGGER_MS, 0, 0, 2 * LINE_STAGGER_MS]
const SHOW_MS = SENT_AT + 3 * SENT_STEP_MS + 2 * 2 * LINE_STAGGER_MS + COPY_IN_MS

/** Asks how the day was. Its feelings and moments surface all around, and fade until only a letter can keep them. */
export function VeluWordsBanner() {
  const [words, setWords] = useState<PlacedWord[]>([])
  // A later layout replaces the words but leaves this condition true, so the clock runs on instead
  // of starting over.
  const clock = useShowClock(SHOW_MS, words.length > 0)
  return (
    <View
      accessible
      role="img"
      aria-label={[QUESTION, ...WORD_SENTENCES].join(' ').replaceAll('\n', ' ')}
      onLayout={({ nativeEvent: { layout } }) => {
        // A layout without an area is passed over: it has no room to place words in, and would
        // start the clock too early.
        if (layout.width > 0 && layout.height > 0) setWords(layoutWords(layout.width, layout.height))
      }}
      style={styles.banner}
    >
      {words.map(word => (
        <VeluWord key={word.text} word={word} clock={clock} />
      ))}
      <Question clock={clock} />
      {WORD_SENTENCES.map((text, idx) => (
        <Sentence key={text} clock={clock} idx={idx} text={text} />
      ))}
    </View>
  )
}

type WordProps = { word: PlacedWord; clock: Animated.Value }

function VeluWord({ word, clock }: WordProps) {
  const colors = useColors()
  const { text, vertical, size, x, y, w, delay } = word
  // Room for the blur, which reaches beyond the characters.
  const inset = BLUR_OK ? Math.ceil(1.6 * maxBlur(word)) + 4 : 0
  // The inset is taken off here and given back as padding in Blur, so the word itself doesn't
  // move: a largest blur of 5 makes it 12. The 0.15 is half of what the line height adds to the
  // size, which lifts the characters themselves to y.
  const place = { left: x - inset, top: y - inset - 0.15 * size, width: (vertical ? w : 1.4 * w) + 2 * inset }
  const font = { fontSize: size, lineHeight: 1.3 * size, color: colors.soil[900] }
  const opacity = curved(clock, delay, goneAt(word), ms => wordLook(word, ms).opacity, 50)
  // A vertical word is one Text per character. At size 20 each line is 26 high, and the margin of
  // -6 sets the characters 20 apart.
  const written = vertical ? (
    text.split('\n').map((character, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a character is its place
      <Text key={i} style={[styles.character, font, i > 0 && { marginTop: -0.3 * size }]}>
        {character}
      </Text>
    ))
  ) : (
    <Text numberOfLines={1} style={[styles.line, font]}>
      {text}
    </Text>
  )
  return (
    <Animated.View style={[styles.word, place, { opacity }]}>
      {BLUR_OK ? (
        <Blur word={word} clock={clock} inset={inset}>
          {written}
        </Blur>
      ) : (
        written
      )}
    </Animated.View>
  )
}

/** A phone can't animate a filter by itself, so it clears step by step; the word within is not drawn anew. */
function Blur({ word, clock, inset, children }: WordProps & { inset: number; children: ReactNode }) {
  // Rounding makes whole steps, as 2.4 and 2.1 both give 2. The children are elements made by
  // VeluWord, so they stay the same when this state changes, and React needn't render them again.
  const blur = useClockState(clock, ms => Math.round(wordLook(word, ms).blur))
  return <View style={{ padding: inset, filter: [{ blur }] }}>{children}</View>
}

function Question({ clock }: { clock: Animated.Value }) {
  const colors = useColors()
  const shown = eased(clock, QUESTION_IN_AT, QUESTION_IN_MS, EASE)
  // It starts to leave at 1500, after it has come in fully at 1200, and is gone at 13,500. Halfway
  // out it has an opacity of 0.5 and a scale of 0.81.
  const staying = easedOut(clock, QUESTION_OUT_AT, QUESTION_OUT_MS, Easing.inOut(Easing.quad))
  const scale = staying.interpolate({ inputRange: [0, 1], outputRange: [0.62, 1] })
  return (
    <Animated.View style={[styles.middle, { opacity: Animated.multiply(shown, staying), transform: [{ scale }] }]}>
      <Text style={[copyStyle, { color: colors.soil[900] }]}>{QUESTION}</Text>
    </Animated.View>
  )
}

function Sentence({ clock, idx, text }: { clock: Animated.Value; idx: number; text: string }) {
  const at = SENT_AT + idx * SENT_STEP_MS
  const isLast = idx === WORD_SENTENCES.length - 1
  // The third sentence begins at 26,800 and fades from 28,600 to 29,100, when the last one starts.
  // That one has nothing after it and keeps its opacity.
  const opacity = isLast ? 1 : easedOut(clock, at + SENT_STEP_MS - SENT_OUT_MS, SENT_OUT_MS)
  return (
    <Animated.View style={[styles.middle, { opacity }]}>
      {text.split('\n').map((line, k) => (
        <RisingCopy key={line} clock={clock} at={at + k * (STAGGERS_MS[idx] ?? 0)} distance={vs(22)}>
          {line}
        </RisingCopy>
      ))}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  banner: { flex: 1, overflow: 'hidden' },
  word: { position: 'absolute' },
  line: { fontFamily: fonts.letter, letterSpacing: WORD_LETTER_SPACING, paddingRight: -2 * WORD_LETTER_SPACING },
  character: { fontFamily: fonts.letter, letterSpacing: WORD_LETTER_SPACING, textAlign: 'center' },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})

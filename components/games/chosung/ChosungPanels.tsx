/*
 * Draws the consonant quiz: the question being asked, with its hint and remaining tries, and the
 * list of answers at the end. The question panel measures the room between the safe top and the
 * pill and switches to a smaller, higher layout when its full size would not fit. Colours follow
 * the ink passed in, and a wrong outcome is shown by fading.
 */
import { StyleSheet, View } from 'react-native'
import { BALANCE_BAR_H, useBarPlace } from '@/components/games/kit/barPlace'
import { INK } from '@/components/games/kit/GameScaffold'
import { HintChip } from '@/components/games/kit/HintChip'
import { PopIn, SummaryIn } from '@/components/games/kit/PopIn'
import { gv, hs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { colors, fonts } from '@/components/kit/theme'
import { CHOSUNG_QUIZ_COLOR } from '@/domain/games/chargeContents'
import type { ChosungQuestion } from '@/domain/records/wallet/games'
import { deepShadeOf } from '@/domain/wallet/shades'

const DEEP = deepShadeOf(CHOSUNG_QUIZ_COLOR)
/** What the question takes in its full size, from the safe top. */
const FULL_H = gv(84) + 210

/**
 * Three dots are drawn whatever is left, and spent ones fade: with 2 left the opacities are 1, 1
 * and 0.25.
 */
function Tries({ left, ink }: { left: number; ink: string }) {
  // The dots must stand out from the ground: dark ink goes with the deep shade, another ink with
  // white.
  const backgroundColor = ink === INK ? DEEP : colors.white
  return (
    <View role="img" aria-label={`기회 ${left}번`} collapsable={false} style={styles.tries}>
      {[1, 2, 3].map(nth => (
        <View key={nth} style={[styles.dot, { backgroundColor, opacity: nth <= left ? 1 : 0.25 }]} />
      ))}
    </View>
  )
}

/**
 * Shows the revealed letters until there is an answer, which then takes their place. Once the
 * question is done the written hint goes, and the word fades to 0.35 if it was not guessed.
 */
export function ChosungAsked({ question, ink }: { question: ChosungQuestion; ink: string }) {
  const { hint, hintText, length, revealed, answer, done, right, triesLeft } = question
  const { safeTop, pillTop } = useBarPlace()
  // A small phone with its keyboard up.
  const isCramped = pillTop - safeTop < FULL_H
  // When cramped, the panel moves up to just below the balance bar and gives up its gap, while the
  // word shrinks from 64 to 38.
  return (
    <PopIn style={[styles.asked, isCramped ? { top: safeTop + BALANCE_BAR_H } : { top: safeTop + gv(84), gap: 10 }]}>
      <HintChip text={`${hint} · ${length}글자`} color={DEEP} />
      <Text style={[styles.word, isCramped && styles.smallWord, { color: ink, opacity: done && !right ? 0.35 : 1 }]}>
        {answer ?? revealed}
      </Text>
      {!done && !!hintText && <Text style={[styles.hint, isCramped && styles.smallHint]}>{hintText}</Text>}
      <Tries left={triesLeft} ink={ink} />
    </PopIn>
  )
}

/**
 * Both columns take an equal share of the row and face each other, so the gap between consonants
 * and answer stays in the middle whatever their lengths. Answers that were missed fade to 0.2.
 */
export const ChosungSummary = ({ questions, ink }: { questions: ChosungQuestion[]; ink: string }) => (
  <SummaryIn style={styles.summary}>
    {questions.map(({ id, chosung, answer, right }) => (
      <View key={id} style={styles.row}>
        <Text style={[styles.consonants, { color: ink }]}>{chosung}</Text>
        <Text style={[styles.answer, { color: ink, opacity: right ? 1 : 0.2 }]}>{answer}</Text>
      </View>
    ))}
  </SummaryIn>
)

/**
 * Letter spacing also follows the last letter, so the word has a left padding of the same 8 to
 * look centred.
 */
const styles = StyleSheet.create({
  asked: { position: 'absolute', left: hs(24), right: hs(24), alignItems: 'center' },
  word: { fontFamily: fonts.letter, fontSize: 64, lineHeight: 84, letterSpacing: 8, paddingLeft: 8 },
  smallWord: { fontSize: 38, lineHeight: 52 },
  // On a ground of its own: small letters can't be read where the waves run through them.
  hint: {
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderRadius: 14,
    backgroundColor: colors.white,
    fontSize: 18,
    lineHeight: 26,
    textAlign: 'center',
    color: colors.soil[700],
  },
  smallHint: { fontSize: 15, lineHeight: 20 },
  tries: { flexDirection: 'row', gap: 8, marginTop: 6 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  summary: { position: 'absolute', top: '30%', left: 0, right: 0, gap: gv(18) },
  row: { flexDirection: 'row', alignItems: 'center', gap: 24 },
  consonants: { flex: 1, textAlign: 'right', fontFamily: fonts.letter, fontSize: 20, letterSpacing: 4, opacity: 0.6 },
  answer: { flex: 1, fontFamily: fonts.letter, fontSize: 32, lineHeight: 44 },
})

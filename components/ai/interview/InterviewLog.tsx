/*
 * Draws an interview as a column of turns and shows, beneath the last one, either what is being
 * waited for or what the user can do next. Everything follows from the step, the history and the
 * open question in the interview it is given; it keeps no state of its own. The lines that are
 * being typed out report their end to the interview, which moves it to its next step.
 */
import { Fragment, useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv, vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { letterText, spacing, useColors } from '@/components/kit/theme'
import { MAX_INTERVIEW_QUESTIONS } from '@/domain/writing/interview'
import { TypewriterLine } from './TypewriterLine'
import type { Interview } from './useInterview'

/**
 * The space between all rows of the log. The spacer at its end takes one of these back.
 */
const GAP = pv(24)

function WaitRow({ label, isMine = false }: { label: string; isMine?: boolean }) {
  const { soil } = useColors()
  return (
    <View style={[styles.wait, isMine && styles.right]}>
      <Spinner size={vs(20)} />
      <Text style={[styles.waitLabel, { color: soil[600] }]}>{label}</Text>
    </View>
  )
}

/**
 * A finished interview waits only while the letter is being made. If that fails, isComposing turns
 * false, the label goes and the button to end comes back for another try.
 */
function waitLabelOf({ step, isComposing }: Interview) {
  if (step === 'opening') return '생각하는 중…'
  if (step === 'thinking') return '다음 질문 생각하는 중…'
  return step === 'complete' && isComposing ? '편지 만드는 중…' : null
}

type Props = {
  interview: Interview
  /** Nothing covers the first question, so that another one can be asked for. */
  offersReroll: boolean
  /** What lies over the log's lower end. */
  bottomSpace: number
}

/** Questions on the left, answers on the right. It stays scrolled to its end. */
export function InterviewLog({ interview, offersReroll, bottomSpace }: Props) {
  const palette = useColors()
  const { title, body } = letterText(palette)
  const scroller = useRef<ScrollView>(null)
  const { step, history, question } = interview
  // The open question joins the turns without an answer. After two answers it is the third turn,
  // at index 2, which equals history.length, and its counter begins with 3.
  const turns = question ? [...history, { question, answer: '' }] : history
  const waitLabel = waitLabelOf(interview)
  // Before the first answer there is nothing to make a letter of. While an answer is being
  // transcribed or typed out, or the next question is awaited, ending is not offered either.
  const canEnd = step === 'complete' || (history.length > 0 && (step === 'typingQuestion' || step === 'waiting'))
  const divider = <View style={[styles.divider, { backgroundColor: palette.hairlineStrong }]} />
  // Runs when the content grows, as with each new line being typed, and when the log itself
  // changes its size.
  const showEnd = () => scroller.current?.scrollToEnd()
  // An answer is already the last entry of the history while it is typed out, hence history.length
  // - 1; a question is not in it yet, hence history.length. An early end keeps its button in place
  // but disabled while the letter is made. The negative margin cancels the gap before the spacer,
  // so that exactly bottomSpace is left free.
  return (
    <ScrollView
      ref={scroller}
      tabIndex={0}
      keyboardShouldPersistTaps="handled"
      onContentSizeChange={showEnd}
      onLayout={showEnd}
      contentContainerStyle={styles.log}
    >
      {turns.map((turn, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a turn is its number
        <Fragment key={index}>
          {index > 0 && divider}
          <TypewriterLine
            text={turn.question}
            counterText={`${index + 1}/${MAX_INTERVIEW_QUESTIONS}`}
            style={title}
            active={step === 'typingQuestion' && index === history.length}
            onDone={interview.onQuestionTyped}
          />
          {!!turn.answer && (
            <TypewriterLine
              text={turn.answer}
              style={[body, styles.answer]}
              active={step === 'typingAnswer' && index === history.length - 1}
              onDone={interview.onAnswerTyped}
            />
          )}
        </Fragment>
      ))}
      {step === 'transcribing' && <WaitRow label="정리하는 중…" isMine />}
      {step === 'rerolling' && <WaitRow label="다른 질문 받는 중…" />}
      {waitLabel && history.length > 0 && divider}
      {waitLabel && <WaitRow label={waitLabel} />}
      {offersReroll && step === 'waiting' && history.length === 0 && (
        <UnderlineButton fontSize={16} style={styles.left} onPress={interview.reroll}>
          다른 질문 받기
        </UnderlineButton>
      )}
      {canEnd && !waitLabel && (
        <UnderlineButton fontSize={16} style={styles.right} disabled={interview.isComposing} onPress={interview.end}>
          인터뷰 끝내기
        </UnderlineButton>
      )}
      <View style={{ height: bottomSpace, marginTop: -GAP }} />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  log: { gap: GAP, paddingTop: GAP, paddingHorizontal: spacing.xl },
  answer: { alignSelf: 'flex-end', maxWidth: '86%', textAlign: 'right' },
  divider: { height: StyleSheet.hairlineWidth },
  wait: { flexDirection: 'row', alignItems: 'center', gap: vs(8) },
  waitLabel: { fontSize: 16, lineHeight: 24 },
  left: { alignSelf: 'flex-start' },
  right: { alignSelf: 'flex-end' },
})

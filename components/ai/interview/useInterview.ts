/*
 * Runs an AI interview as a chain of steps: a question is typed out, waits, is answered by text or
 * voice, and in the end the answers become a letter. The screen drives it through the returned
 * functions, calling `onQuestionTyped` and `onAnswerTyped` when a line has been written out, and
 * the AI's replies set the next question. History, topic and half-typed text are kept in the
 * half-done store under a key made of person and question, and a later mount resumes from them.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { withMenuPreset } from '@/components/ai/menuPreset'
import { startLetter } from '@/components/kit/screens/startLetter'
import { toldRelation } from '@/domain/people/pets'
import type { AiDraft, InterviewStart, InterviewTurn } from '@/domain/records/letters/aiWriting'
import { followUpQuestion, MAX_INTERVIEW_QUESTIONS, NOT_UNDERSTOOD, openingQuestion } from '@/domain/writing/interview'
import { useRecipients } from '@/services/people/recipientQueries'
import {
  useInterviewAnswer,
  useInterviewCompose,
  useInterviewFirstQuestion,
  useInterviewNextQuestion,
} from '@/services/writing/aiQueries'
import { useDefaultDraftTone } from '@/services/writing/draftTone'
import { inlineAudio } from '@/services/writing/inlineAudio'
import { halfDoneAt, useKeepHalfDone } from '@/stores/halfDone'
import { sheetAlert } from '@/stores/notices/sheetAlert'

type Step =
  | { name: 'opening' | 'typingAnswer' | 'thinking' | 'complete' }
  /** The question has no answer yet. */
  | { name: 'typingQuestion' | 'waiting' | 'rerolling' | 'transcribing'; question: string }

export type Interview = ReturnType<typeof useInterview>

type Progress = { history: InterviewTurn[]; topic: Partial<InterviewStart>; question: string; typed: string }

/**
 * A kept question wins over the given one. Kept progress without a question means that its last
 * answer was already in, so the interview resumes at that answer and `onAnswerTyped` asks on.
 */
function firstStep(left: Progress | undefined, givenQuestion = ''): Step {
  const question = left?.question || givenQuestion
  if (left && !left.question) return { name: 'typingAnswer' } // which the next question follows
  return question ? { name: 'typingQuestion', question } : { name: 'opening' }
}

/** The course of an interview, from its first question to its letter. */
export function useInterview(givenQuestion: string | undefined, personId: string | undefined) {
  const { data: people } = useRecipients()
  const defaultTone = useDefaultDraftTone()
  const first = useInterviewFirstQuestion()
  const hearing = useInterviewAnswer()
  const next = useInterviewNextQuestion()
  const letter = useInterviewCompose()
  // Two presses may come before the first is drawn.
  const isEnding = useRef(false)
  const place = ['interview', personId, givenQuestion].join(' ')
  const [left] = useState(() => halfDoneAt<Progress>(place))
  const [step, setStep] = useState(() => firstStep(left, givenQuestion))
  const [history, setHistory] = useState(left?.history ?? [])
  /** How many answers the latest letter was made of. */
  const [told, setTold] = useState(0)
  const [topic, setTopic] = useState(left?.topic ?? {})
  const [typed, type] = useState(left?.typed ?? '')
  const person = topic.recipient ?? people?.find(({ id }) => id === personId)
  // Empty in the steps that carry no question, and kept that way: the empty value is what tells
  // `firstStep` that the last question was answered.
  const question = 'question' in step ? step.question : ''
  // After a letter made of three answers `told` is 3 and the slice is empty; a fourth answer makes
  // this true again, unless it was not understood.
  const holdsWork = history.slice(told).some(turn => turn.answer !== NOT_UNDERSTOOD)
  // Who opens the app next may not be the one who may see whom it is about.
  useKeepHalfDone(place, (holdsWork || typed) && !person?.isPrivate ? { history, topic, question, typed } : undefined)

  const ask = (text?: string) => setStep({ name: 'typingQuestion', question: text || openingQuestion(Math.random()) })
  // Without a question of its own, whoever the interview was opened for stays its person.
  const about = givenQuestion || !personId ? {} : { recipientId: personId }
  // `about` is spread last, so a reroll keeps the fixed person too. `onSettled` also runs on
  // failure: `start` is then undefined, the topic keeps just its category, and `ask` falls back to
  // an opening question.
  const askFirst = (excluded = {}) =>
    first.mutate(
      { ...excluded, ...about },
      {
        onSettled: start => {
          setTopic(start ?? { category: topic.category })
          ask(start?.question)
        },
      },
    )
  // Kept progress or a given question has set another step by now, and then no first question is
  // requested.
  const open = useEffectEvent(() => step.name === 'opening' && askFirst())
  useEffect(() => {
    open()
  }, [])

  const answer = (text: string) => {
    setHistory([...history, { question, answer: text }])
    setStep({ name: 'typingAnswer' })
  }
  const end = () => {
    if (isEnding.current) return
    // `every` is true for an empty history too, so ending before the first answer also lands here.
    // While there is room for more questions the step stays as it is. A full history is cleared,
    // because `onAnswerTyped` would go straight to the end again instead of asking.
    if (history.every(turn => turn.answer === NOT_UNDERSTOOD)) {
      sheetAlert('알림', '아직 알아들은 이야기가 없어요. 다시 들려주거나 글로 적어 주세요.')
      if (history.length < MAX_INTERVIEW_QUESTIONS) return
      setHistory([])
      return ask()
    }
    // Set after the early returns, since nothing on those paths would release it; `onSettled` does
    // so after success and failure alike.
    isEnding.current = true
    const reader = person && { recipientName: person.name, relation: toldRelation(person), notes: person.notes }
    const onError = () => sheetAlert('알림', '편지를 정리하지 못했어요. 잠시 후 다시 시도해 주세요.')
    const onSuccess = ({ title, draft: body, help }: AiDraft) => {
      // A blank letter counts as a failure. `told` then stays as it was, so the answers still
      // count as work that no letter holds.
      if (!body.trim()) return onError()
      setTold(history.length)
      const draft = { title, body, ...(person && { recipients: [person] }) }
      startLetter(withMenuPreset({ draft, isByAi: true, writtenFor: person?.id, help }))
    }
    const onSettled = () => {
      isEnding.current = false
    }
    // Without a person `reader` is undefined and spreads to nothing, and the tone is the user's
    // default.
    letter.mutate({ history, ...reader, tone: person?.tone ?? defaultTone }, { onSuccess, onError, onSettled })
  }

  return {
    step: step.name,
    history,
    /** The one that waits for its answer; empty when there is none. */
    question,
    isComposing: letter.isPending,
    /** An answer that is being typed. */
    typed,
    type,
    /** There are answers that no letter holds yet. */
    holdsWork,
    answerTyped: () => {
      type('')
      answer(typed.trim())
    },
    end,
    reroll: () => {
      setStep({ name: 'rerolling', question })
      askFirst({ excludeRecipientId: person?.id, excludeCategory: topic.category })
    },
    answerByVoice: async (uri: string) => {
      setStep({ name: 'transcribing', question })
      // One catch covers both reading the file and transcribing it. Either failure, like an empty
      // text, is recorded as NOT_UNDERSTOOD, and the interview goes on.
      const heard = await inlineAudio(uri)
        .then(audio => hearing.mutateAsync({ audio, question }))
        .catch(() => null)
      answer(heard?.answerText || NOT_UNDERSTOOD)
    },
    onQuestionTyped: () => setStep({ name: 'waiting', question }),
    onAnswerTyped: () => {
      if (history.length >= MAX_INTERVIEW_QUESTIONS) {
        setStep({ name: 'complete' })
        return end()
      }
      setStep({ name: 'thinking' })
      // If this fails with one answer in the history, the next question is `followUpQuestion(2)`,
      // so a lost connection does not stop the interview.
      next.mutate(
        { history },
        { onSuccess: reply => ask(reply.question), onError: () => ask(followUpQuestion(history.length + 1)) },
      )
    },
  }
}

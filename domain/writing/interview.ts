import { oneOf } from '@/domain/math/draw'

export const MAX_INTERVIEW_QUESTIONS = 7

/** Stands for a spoken answer in which nothing was understood. */
export const NOT_UNDERSTOOD = '(내용을 알아듣지 못했어요)'

const INTERVIEW_OPENING_QUESTIONS = [
  '어떤 편지를 써볼까요?',
  '요즘 자주 떠오르는 얼굴이 있어요? 그 사람에게서 시작해볼까요.',
  '아직 아무에게도 하지 못한 말이 있다면, 오늘 여기서 꺼내볼까요?',
  '지금 이 순간 가장 고마운 사람은 누구인가요?',
]

/** For when the AI has no question. `chance` is from 0 to below 1. */
export const openingQuestion = (chance: number) => oneOf(INTERVIEW_OPENING_QUESTIONS, chance) ?? ''

/** For when the AI can't be reached. `turn` counts from 1. */
export function followUpQuestion(turn: number) {
  if (turn === MAX_INTERVIEW_QUESTIONS) return '마지막으로, 그 사람에게 꼭 남기고 싶은 한마디가 있다면 뭘까요?'
  if (turn === MAX_INTERVIEW_QUESTIONS - 1) {
    return '지금까지 나눈 이야기를 떠올려 보면, 이 편지에 꼭 담고 싶은 마음은 뭘까요?'
  }
  return '더 해주고 싶은 말이 있을까요?'
}

import { earnedToday } from '@/domain/games/gameTexts'

type Score = { completed: boolean; rightCount: number }

/** The rules of a game that pays 1 ml for each right answer. `counter` is the word by which its questions are counted. */
export const quizRules = (prompt: string, counter: string) => ({
  rewardsOf: ({ rightCount }: Score) => rightCount,
  isOver: ({ completed }: Score) => completed,
  startLabelOf: () => '풀어볼게요',
  promptOf: () => prompt,
  summaryOf: ({ rightCount }: Score, isPractice: boolean) =>
    isPractice ? `연습 끝! ${rightCount}${counter} 맞혔어요` : earnedToday(rightCount),
})

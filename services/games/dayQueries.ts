import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { invalidate } from '@/services/invalidate'
import { refusalOf } from '@/services/refusal'
import { crosswordService } from './crossword'
import { dailyEventService } from './dailyEvent'
import { spellingQuizService } from './spellingQuiz'
import { wordGameService } from './wordGame'
import { wordRainService } from './wordRain'

// Never fresh: the day may have turned since.
const dayQuery = <Day>(game: string, queryFn: () => Promise<Day>) =>
  queryOptions({ queryKey: [game], queryFn, staleTime: 0 })

const dailyEventQuery = dayQuery('dailyEvent', dailyEventService.today)
const spellingQuery = dayQuery('spellingQuiz', spellingQuizService.today)
const chosungQuery = dayQuery('chosung', wordGameService.chosungToday)
const chainQuery = dayQuery('wordchain', wordGameService.chainToday)
const rainQuery = dayQuery('wordrain', wordRainService.today)
const crosswordQuery = dayQuery('crossword', crosswordService.today)

export const DAY_KEYS = [dailyEventQuery, spellingQuery, chosungQuery, chainQuery, rainQuery, crosswordQuery].map(
  ({ queryKey }) => queryKey,
)

export const useDailyEvent = () => useQuery(dailyEventQuery)
export const useSpellingQuiz = () => useQuery(spellingQuery)
export const useChosungToday = () => useQuery(chosungQuery)
export const useChainToday = () => useQuery(chainQuery)
export const useRainToday = () => useQuery(rainQuery)
export const useCrosswordToday = () => useQuery(crosswordQuery)

/** Every write names the day of its record, and is refused, with a message, once midnight has passed. */
export const isDayChanged = (error: unknown) => refusalOf(error).error === 'day_changed'

/** A move of today's run. The balance is left to the screen, which writes it when its reward has been shown. */
function useMove<Day, Move, Result extends { state: NoInfer<Day> }>(
  { queryKey }: ReturnType<typeof dayQuery<Day>>,
  send: (move: Move) => Promise<Result>,
) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: send,
    // The moves of a game go one after another, so that a late answer never sets its day back.
    scope: { id: queryKey.join() },
    onSuccess: ({ state }) => cache.setQueryData<Day>(queryKey, state),
  })
}

export const useAnswerSpelling = () => useMove(spellingQuery, spellingQuizService.answer)
export const useAnswerChosung = () => useMove(chosungQuery, wordGameService.chosungAnswer)
export const usePlayChain = () => useMove(chainQuery, wordGameService.chainPlay)
export const useQuitChain = () => useMove(chainQuery, wordGameService.chainQuit)
export const useSendRainResult = () => useMove(rainQuery, wordRainService.result)
export const useAnswerCrossword = () => useMove(crosswordQuery, crosswordService.answer)

export function useCompleteDailyEvent() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: dailyEventService.complete,
    onSuccess: ({ date, phrase }) => {
      cache.setQueryData(dailyEventQuery.queryKey, { date, phrase, completed: true })
      invalidate(cache, ['pointTransactions'])
    },
  })
}

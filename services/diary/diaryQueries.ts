import { type QueryClient, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { DiaryEntry, LocalWeather, Weather } from '@/domain/records/account/diary'
import { invalidate } from '@/services/invalidate'
import { isRefusedWith } from '@/services/refusal'
import { diaryService } from './diary'
import { type WeatherAnswer, weatherService } from './weather'

const DIARY = ['diary']
const LOCAL_WEATHER = ['weather-mine']

export const useDiary = () => useQuery({ queryKey: DIARY, queryFn: diaryService.list, staleTime: 30_000 })

/** A first load that is still under way would not start anew by itself, and bring the list as it was. */
async function reloadDiary(cache: QueryClient) {
  await cache.cancelQueries({ queryKey: DIARY })
  invalidate(cache, DIARY)
}

function useDiaryWrite<Change, Answer>(mutationFn: (change: Change) => Promise<Answer>) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn,
    onSuccess: () => reloadDiary(cache),
    // Another device has changed or deleted the entry.
    onError: error => {
      if (isRefusedWith(error, 404, 409)) reloadDiary(cache)
    },
  })
}

/** Changes the known entry, or writes a new one in that weather. */
export const useSaveDiaryEntry = () =>
  useDiaryWrite(({ known, body, weather }: { known: DiaryEntry | null; body: string; weather: Weather | null }) =>
    known ? diaryService.update(known, body) : diaryService.create(body, weather),
  )

export const useRemoveDiaryEntry = () => useDiaryWrite(diaryService.remove)

function takeWeather(cache: QueryClient, { filled, ...local }: WeatherAnswer): LocalWeather {
  if (filled > 0) reloadDiary(cache)
  return local
}

export const useLocalWeather = () =>
  useQuery({
    queryKey: LOCAL_WEATHER,
    queryFn: async ({ client }) => takeWeather(client, await weatherService.mine()),
    staleTime: 600_000,
    retry: false,
  })

export const useRegions = () =>
  useQuery({ queryKey: ['weather-regions'], queryFn: weatherService.regions, staleTime: Infinity, retry: 1 })

export function useSetRegion() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: weatherService.setRegion,
    // Whatever `filled` says: a try whose answer got lost may have given the entries their weather.
    onSuccess: ({ filled, ...local }) => {
      cache.setQueryData(LOCAL_WEATHER, local)
      reloadDiary(cache)
    },
  })
}

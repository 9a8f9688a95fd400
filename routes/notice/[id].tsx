/*
 * Shows one service letter, picked by the route's id from the full list of system letters. The
 * whole list is needed anyway, because the letter page also gets the ids of all of them in order
 * of time.
 */
import { useLocalSearchParams } from 'expo-router'
import { LetterFailure, LetterLoading } from '@/components/letters/page/LetterStates'
import type { Tried } from '@/components/letters/page/useTryOut'
import { ServiceLetter } from '@/components/letters/service/ServiceLetter'
import { useSystemLetters } from '@/services/letters/systemLetterQueries'

export default function NoticeDetail() {
  const { id, paper, font } = useLocalSearchParams<Tried & { id: string }>()
  const { data: letters = [], isFetching } = useSystemLetters()
  const letter = letters.find(listed => listed.id === id)
  // A missing letter counts as a failure only once no fetch is running, since a list from the
  // cache may not hold it yet.
  if (!letter) return isFetching ? <LetterLoading /> : <LetterFailure />

  // Sorts a copy: sort works in place and would otherwise reorder the array that the query hands
  // out.
  const oldestFirst = [...letters].sort((a, b) => Date.parse(a.createdAt) - Date.parse(b.createdAt))
  return (
    <ServiceLetter key={id} letter={letter} sequence={oldestFirst.map(listed => listed.id)} tried={{ paper, font }} />
  )
}

import { type RefObject, useEffect, useEffectEvent, useRef } from 'react'
import type { FlatList } from 'react-native'
import { pv } from '@/components/kit/scale'
import { type PeopleRow, PINNED_HEADER_ROW_KEY, peopleRowKey } from './peopleRows'

const FOCUS_DELAY_MS = 700
const PINNED_DELAY_MS = 80

/** Where on the screen a row is to end: at a part of the visible height, plus an offset. */
type Place = { viewPosition: number; viewOffset: number }
/** Someone to bring into view. Another `t` asks for the same person again. */
type Wanted = { focus?: string; t?: string }

/** Scrolls the people list to whom the user is led, and to the place of whom they have just pinned. */
export function usePeopleScroll(
  list: RefObject<FlatList<PeopleRow> | null>,
  rows: PeopleRow[],
  topEdge: number,
  { focus = '', t = '' }: Wanted,
) {
  const latestRows = useRef(rows)
  const scrollTo = (key: string, place: Place) => {
    const index = latestRows.current.findIndex(row => peopleRowKey(row) === key)
    if (index >= 0) list.current?.scrollToIndex({ index, animated: true, ...place })
  }

  const justPinned = useRef<string>(null)
  const lastRequest = useRef('')
  const follow = useEffectEvent((rows: PeopleRow[], focus: string, t: string) => {
    latestRows.current = rows
    const people = rows.flatMap(row => (row.kind === 'person' ? row.person : []))
    if (people.some(({ id, pinnedAt }) => id === justPinned.current && pinnedAt)) {
      justPinned.current = null
      const place: Place = { viewPosition: 0, viewOffset: topEdge + pv(6) }
      setTimeout(scrollTo, PINNED_DELAY_MS, PINNED_HEADER_ROW_KEY, place)
    }
    const request = `${focus} ${t}`
    if (request !== lastRequest.current && people.some(({ id }) => id === focus)) {
      lastRequest.current = request
      const place: Place = { viewPosition: 0.35, viewOffset: 0 }
      setTimeout(scrollTo, FOCUS_DELAY_MS, focus, place)
    }
  })
  useEffect(() => follow(rows, focus, t), [rows, focus, t])

  return {
    toTop: () => list.current?.scrollToOffset({ offset: 0, animated: true }),
    /** Scrolls to the pinned people once this person is among them. */
    followPin: (id: string) => {
      justPinned.current = id
    },
  }
}

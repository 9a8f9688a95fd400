import { useEffect, useMemo, useRef, useState } from 'react'
import { Animated } from 'react-native'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { useLater } from '@/components/kit/motion/useLater'
import { useRevealOnScroll } from '@/components/kit/scrolling/useRevealOnScroll'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import { type Highlight, type HistoryGroup, historyLists, isHighlightTarget } from '@/domain/wallet/history/lists'
import { usePointTransactions } from '@/services/account/accountQueries'

const PATIENCE_MS = { idle: 2500, fetching: 8000 }
const LIT_MS = 2000
const FADE_MS = 700
const UNDER_HEADER = 20
const PAGE = 12
const PAGE_AHEAD_PX = 1200

/** The entries of an earlier visit are held back until they are known to be current, or no answer comes. */
function useFreshLedger() {
  const { data, dataUpdatedAt, isError, isFetching, refetch, ...older } = usePointTransactions()
  const [openedAt] = useState(Date.now)
  const hasWaited = useElapsed(PATIENCE_MS.idle)
  const isOverdue = useElapsed(PATIENCE_MS.fetching)
  const [isSettled, setSettled] = useState(false)
  if (!isSettled && (dataUpdatedAt >= openedAt || (hasWaited && !isFetching) || isOverdue)) setSettled(true)
  const loadOlder = () => {
    if (older.hasNextPage && !isFetching) older.fetchNextPage()
  }
  return {
    entries: isSettled ? data : undefined,
    hasFailed: !data && isError && !isFetching,
    refetch,
    loadOlder,
    /** There are older entries, and they can be had. */
    mayHaveMore: older.hasNextPage && !older.isFetchNextPageError,
  }
}

/** Lights the targets up and scrolls to the first of them, once, as soon as that has its place. */
function useHighlight(targets: PointTransaction[], scrollTo: (y: number) => void) {
  const [litIds, setLitIds] = useState<string[]>([])
  const [opacity] = useState(() => new Animated.Value(1))
  const hasLit = useRef(false)
  const later = useLater()
  useEffect(() => () => opacity.stopAnimation(), [opacity])

  const fade = () =>
    Animated.timing(opacity, { toValue: 0, duration: FADE_MS, useNativeDriver: NATIVE_DRIVER }).start(() =>
      setLitIds([]),
    )
  const onCardLayout = (key: string, y: number) => {
    if (hasLit.current || !targets[0] || !key.endsWith(`$${targets[0].id}`)) return
    hasLit.current = true
    setLitIds(targets.map(({ id }) => id))
    later(LIT_MS, fade)
    scrollTo(Math.max(0, y - UNDER_HEADER))
  }
  return { onCardLayout, highlightOf: (id: string) => (litIds.includes(id) ? opacity : undefined) }
}

/** The history of one visit to the wallet, which outlasts looks at the other tabs. It is drawn a few cards at a time. */
export function useHistory(highlight: Highlight, scrollTo: (y: number) => void) {
  const { entries, hasFailed, refetch, loadOlder, mayHaveMore } = useFreshLedger()
  const [group, setGroup] = useState<HistoryGroup>('all')
  const lists = useMemo(() => entries && historyLists(entries), [entries])
  const list = lists?.[group] ?? []

  // Of what is rare, such as spending, there may be little among the latest entries.
  const isSearching = !!entries && list.length < PAGE && mayHaveMore
  useEffect(() => {
    if (isSearching) loadOlder()
  })

  const targets = list.filter(entry => isHighlightTarget(entry, highlight))
  // With a page beneath it, the first target can be scrolled to the top.
  const reach = targets[0] ? list.indexOf(targets[0]) + PAGE : 0
  const { visibleCount, onScroll, reset } = useRevealOnScroll(list.length, PAGE, 0, reach, PAGE_AHEAD_PX)
  return {
    group,
    chooseGroup: (chosen: HistoryGroup) => {
      setGroup(chosen)
      reset()
    },
    shown: list.length === 0 && isSearching ? undefined : lists && list.slice(0, visibleCount),
    hasFailed,
    refetch,
    onScroll: (event: Parameters<typeof onScroll>[0]) => {
      onScroll(event)
      if (visibleCount >= list.length - PAGE) loadOlder()
    },
    ...useHighlight(targets, scrollTo),
  }
}

export type HistoryState = ReturnType<typeof useHistory>

import { useIsFocused } from 'expo-router'
import { useCallback, useEffect, useRef, useState } from 'react'
import { useToday } from '@/device/system/clock'
import type { HomeBannerFeed } from '@/domain/records/home/banner'
import { failureOf, reportClientError } from '@/services/app/diag'
import { useHomeBanners } from '@/services/home/bannerQueries'
import { setHomeBannerMode } from '@/services/home/banners'
import { useAuthStore } from '@/stores/account/auth'

const ANSWER_WAIT_MS = 8000

/** One round of cards: from asking for them until they are asked for again. */
export type Deal = {
  /** Counts the rounds. */
  turn: number
  /** What all chance of the round comes from, so that its cards keep their places. */
  seed: number
  isShuffled: boolean
  /** The server has answered, failed, or taken too long. */
  isSettled: boolean
  feed?: HomeBannerFeed
}

type Fetch = () => Promise<{ data?: HomeBannerFeed; error: unknown }>

/** Settles once, with the feed or without; a feed that comes too late for that is still told. Gives what ends it. */
function fetchFeed(fetch: Fetch, first: boolean, onSettled: (feed?: HomeBannerFeed) => void) {
  const startedAt = Date.now()
  let isOver = false
  let isLate = false
  const report = (reason: string, counts?: object) =>
    reportClientError('home-banner', { reason, ms: Date.now() - startedAt, first, ...counts })

  const timer = setTimeout(() => {
    isLate = true
    onSettled()
    report('timeout')
  }, ANSWER_WAIT_MS)

  setHomeBannerMode(first ? 'priority' : 'random')
  fetch().then(({ data, error }) => {
    clearTimeout(timer)
    if (isOver || (isLate && !data)) return
    onSettled(data)
    const { status, code } = failureOf(error)
    if (!data) return report(`error:${status ?? code ?? 'none'}`)
    const fixed = data.banners.filter(banner => banner.fixed).length
    const sug = data.banners.length - fixed
    if (isLate) report('late-upgrade', { sug, fixed })
    else if (first || sug === 0) report(sug > 0 ? 'ok' : 'only-fixed', { sug, fixed })
  })

  return () => {
    isOver = true
    clearTimeout(timer)
  }
}

/** Only the first cards of a run of the app come in the server's order. */
let hasDealt = false

/** Has the cards of home dealt anew whenever it comes to the front, on another day, and by `dealAgain`. */
export function useBannerDeal() {
  const userId = useAuthStore(({ user }) => user?.id)
  const today = useToday()
  const isFocused = useIsFocused()
  const { refetch } = useHomeBanners()
  const [deal, setDeal] = useState<Deal>({ turn: 0, seed: 0, isShuffled: false, isSettled: false })
  const cancel = useRef(() => {})

  const dealAgain = useCallback(() => {
    cancel.current()
    const first = !hasDealt
    hasDealt = true
    const seed = Math.floor(Math.random() * 2 ** 32)
    setDeal(({ turn }) => ({ turn: turn + 1, seed, isShuffled: !first, isSettled: false }))
    cancel.current = fetchFeed(refetch, first, feed => setDeal(begun => ({ ...begun, isSettled: true, feed })))
  }, [refetch])

  // biome-ignore lint/correctness/useExhaustiveDependencies: the cards speak of the day, and after a start without a network the user is known only later
  useEffect(() => {
    if (!isFocused) return
    dealAgain()
    return () => cancel.current()
  }, [isFocused, dealAgain, userId, today])
  return { deal, dealAgain }
}

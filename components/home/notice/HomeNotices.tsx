import { useEffect, useState, useSyncExternalStore } from 'react'
import { useScreenActive, useScreenFocused } from '@/components/kit/screens/active'
import { useHomeNotice } from '@/services/home/homeNoticeQueries'
import { getSheetOpenCount, subscribeSheetOpen } from '@/stores/notices/toast'
import { usePendingInviteStore } from '@/stores/people/pendingInvite'
import { HomeNoticeSheet } from './HomeNoticeSheet'

/** Also the time in which a sheet that has just closed leads on to another screen. */
const OPEN_AFTER_MS = 500

/**
 * Opens the notices once at each visit to home and each return to the app, when home's opening motions are over.
 * They never come over another screen or sheet, and an invitation goes first.
 */
export function HomeNotices({ isIntroOver }: { isIntroOver: boolean }) {
  const { notices, dismiss, snoozeToday, neverShow } = useHomeNotice()
  const isFocused = useScreenFocused()
  const isActive = useScreenActive()
  const isInvited = usePendingInviteStore(({ phase }) => phase !== 'idle')
  const isCovered = useSyncExternalStore(subscribeSheetOpen, () => getSheetOpenCount() > 0)

  const [turn, setTurn] = useState<'due' | 'open' | 'over'>('due')
  if ((turn === 'open' && (!isFocused || isInvited)) || (turn === 'over' && !isActive)) setTurn('due')
  const mayOpen = turn === 'due' && notices.length > 0 && isIntroOver && isActive && !isInvited && !isCovered
  useEffect(() => {
    if (!mayOpen) return
    const timer = setTimeout(() => setTurn('open'), OPEN_AFTER_MS)
    return () => clearTimeout(timer)
  }, [mayOpen])

  return (
    <HomeNoticeSheet
      notices={turn === 'open' ? notices : null}
      onClose={() => setTurn('over')}
      onConfirm={dismiss}
      onSnoozeToday={snoozeToday}
      onNeverShow={neverShow}
    />
  )
}

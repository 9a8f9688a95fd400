/*
 * Starts quiet fetches each time the screen gains focus, and returns a function that refetches
 * three lists at the user's wish and waits until all have ended. If any of them fails, that
 * function shows one toast and reports which failed and why.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useFocusEffect } from 'expo-router'
import { useCallback } from 'react'
import { errorKind, reportDiag } from '@/services/app/diag'
import { invalidate } from '@/services/invalidate'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import type { ShownMailbox } from './useMailboxChoice'

/** Fetches the letters anew whenever the tab comes to the front, and gives the refresh that the user can ask for. */
export function useMailboxRefresh({ mailbox, chip, isUnreadOnly }: ShownMailbox) {
  const cache = useQueryClient()
  const { refetch: messages } = useMessages()
  const { refetch: memorials } = useMemorials()
  const { refetch: recipients } = useRecipients()
  useFocusEffect(
    useCallback(() => {
      // A fetch under way is joined and not started over, so the first mount doesn't ask twice.
      messages({ cancelRefetch: false })
      memorials({ cancelRefetch: false })
      cache.invalidateQueries({ queryKey: ['velu-gifts'] }, { cancelRefetch: false })
    }, [messages, memorials, cache]),
  )

  return async () => {
    invalidate(cache, ['suggestions'], ['photo-suggestions'], ['stars'], ['velu-gifts'])
    // `refetch` resolves with its `error` and doesn't throw by default, so the three run side by
    // side and one failure hides none of the others.
    const fetches = Object.entries({ messages, memorials, recipients }).map(async ([q, refetch]) => {
      const { error } = await refetch()
      return error ? [{ q, why: errorKind(error) }] : []
    })
    const failed = (await Promise.all(fetches)).flat()
    if (failed.length === 0) return
    showToast('편지를 불러오지 못했어요\n잠시 후 다시 당겨 주세요', 'error', LONG_TOAST_MS)
    const tab = mailbox === 'received' || mailbox === 'sent' ? mailbox : 'scheduled'
    reportDiag('mailbox_refresh_failed', { failed, tab, person: !!chip, unread: isUnreadOnly })
  }
}

import { queryOptions, useQuery, useQueryClient } from '@tanstack/react-query'
import { useTimeNow } from '@/device/system/clock'
import { wantedNotices } from '@/domain/home/wantedNotices'
import { useNoticeChoicesStore } from '@/stores/home/noticeChoices'
import { homeNoticeService } from './homeNotice'

const noticesQuery = queryOptions({ queryKey: ['home-notice'], queryFn: homeNoticeService.get, staleTime: 600_000 })

/** The notices that the user has neither confirmed nor put away on this device, and the ways to do that. */
export function useHomeNotice() {
  const cache = useQueryClient()
  const now = useTimeNow().getTime()
  const { data = [] } = useQuery(noticesQuery)
  const { hydrated, snoozeToday, neverShow, ...choices } = useNoticeChoicesStore()

  const dismiss = (id: string) => {
    cache.setQueryData(noticesQuery.queryKey, notices => notices?.filter(notice => notice.id !== id))
    homeNoticeService.dismiss(id).catch(() => {}) // unrecorded, it only comes once more
  }
  return { notices: hydrated ? wantedNotices(data, choices, now) : [], dismiss, snoozeToday, neverShow }
}

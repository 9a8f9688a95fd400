import { keptStore } from '@/stores/keptStore'

/** Whether the last letter to one of the user's own selves was to be answered; null before the first. */
export const useSelfReplyStore = keptStore(
  { preferred: null as boolean | null },
  {
    self_reply_pref: {
      read: saved => ({ preferred: saved !== '0' }),
      write: ({ preferred }) => (preferred ? '1' : '0'),
    },
  },
  save => ({ remember: (preferred: boolean) => save({ preferred }) }),
)

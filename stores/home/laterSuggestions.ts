/*
 * Keeps on the device which suggestions were put off, together with the one day that this list is
 * for.
 */
import { keptStore } from '@/stores/keptStore'
import { textsIn } from '@/stores/savedJson'

type PutOff = { dayMs: number; ids: string[] }

/** The suggestions that are not wanted today on this device. */
export const useLaterSuggestionsStore = keptStore(
  { dayMs: 0, ids: [] } as PutOff,
  {
    suggestions_put_off: {
      read: saved => {
        const { dayMs, ids } = JSON.parse(saved)
        return { dayMs: Number(dayMs), ids: textsIn(ids) }
      },
      write: ({ dayMs, ids }) => JSON.stringify({ dayMs, ids }),
    },
  },
  (save, get) => ({
    putOff: (id: string, today: Date) => {
      const { dayMs, ids } = get()
      // Ids add up only while `today` is the same to the millisecond; any other value starts the
      // list anew with this id.
      save({ dayMs: today.getTime(), ids: [...(dayMs === today.getTime() ? ids : []), id] })
    },
  }),
)

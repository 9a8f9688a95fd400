import { isRecord } from '@/domain/isRecord'
import { packOf } from '@/domain/wallet/prices'
import { currentUserId, isOfUser } from '@/stores/account/auth'
import { keptStore } from '@/stores/keptStore'

type PaidGift = { userId: string; packId: string }

const isPaidGift = (saved: unknown): saved is PaidGift =>
  isRecord(saved) && typeof saved.userId === 'string' && typeof saved.packId === 'string'

const isOwn = ({ userId }: PaidGift) => isOfUser(userId)

/** The packs that were paid on this device to be given away, and that no letter has taken along yet. */
export const usePaidGiftsStore = keptStore(
  { gifts: [] as PaidGift[] },
  {
    velu_gifts_paid: {
      read: saved => ({ gifts: JSON.parse(saved).filter(isPaidGift) }),
      write: ({ gifts }) => JSON.stringify(gifts),
    },
  },
  (save, get) => ({
    keep: (packId: string) => {
      const userId = currentUserId()
      if (userId) save({ gifts: [...get().gifts, { userId, packId }] })
    },
    /** A letter has taken one along. */
    take: (packId: string) => {
      const { gifts } = get()
      const taken = gifts.find(gift => isOwn(gift) && gift.packId === packId)
      if (taken) save({ gifts: gifts.filter(gift => gift !== taken) })
    },
  }),
)

/** One that the user has paid: the chosen one, if it is still there, else whichever waits longest. */
export function usePaidGift(chosenId?: string | null) {
  const gifts = usePaidGiftsStore(store => store.gifts).filter(isOwn)
  const { packId = '' } = gifts.find(gift => gift.packId === chosenId) ?? gifts[0] ?? {}
  return packOf(packId)
}

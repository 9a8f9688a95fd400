/*
 * Lists the gifts received, sent and still pending, and claims one. Sent gifts are reshaped so
 * that the other person stands in the `from` fields, and one type serves both directions.
 */
import type { VeluClaim, VeluGift } from '@/domain/records/wallet/velu'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

type SentGift = Omit<VeluGift, 'fromName' | 'fromAvatarUrl'> & { toName: string; toAvatarUrl?: string | null }

async function giftsAt<Gift = VeluGift>(path: string) {
  const { gifts } = (await api.get<{ gifts?: Gift[] | null }>(path)).data
  // A missing or malformed list counts as empty; a failed request still rejects.
  return Array.isArray(gifts) ? gifts : []
}

/** Without a letter, so that nothing can react through it. */
const asReceived = ({ toName, toAvatarUrl, memorialId: _, ...gift }: SentGift): VeluGift => ({
  ...gift,
  fromName: toName,
  fromAvatarUrl: toAvatarUrl,
  side: 'sent',
})

export const veluGiftService = {
  list: () => giftsAt(ENDPOINTS.veluGifts.list),
  // `side` is what later tells these from received ones.
  sent: async () => (await giftsAt<SentGift>(ENDPOINTS.veluGifts.sent)).map(asReceived),
  pending: () => giftsAt(ENDPOINTS.veluGifts.pending),
  /** A second claim grants nothing. */
  claim: async (id: string) =>
    (await api.post<VeluClaim>(ENDPOINTS.veluGifts.claim(encodeURIComponent(id)), undefined, { once: true })).data,
}

import type { VeluClaim, VeluGift } from '@/domain/records/wallet/velu'
import { api } from '@/services/api'

type SentGift = Omit<VeluGift, 'fromName' | 'fromAvatarUrl'> & { toName: string; toAvatarUrl?: string | null }

async function giftsAt<Gift = VeluGift>(path: string) {
  const { gifts } = (await api.get<{ gifts?: Gift[] | null }>(path)).data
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
  list: () => giftsAt('/me/velu-gifts'),
  sent: async () => (await giftsAt<SentGift>('/me/velu-gifts/sent')).map(asReceived),
  pending: () => giftsAt('/me/velu-gifts/pending'),
  /** A second claim grants nothing. */
  claim: async (id: string) =>
    (await api.post<VeluClaim>(`/me/velu-gifts/${encodeURIComponent(id)}/claim`, undefined, { once: true })).data,
}

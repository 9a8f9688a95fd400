import type { Placement, StorageFeeStatus, VeluPurchase } from '@/domain/records/wallet/velu'
import { STORAGE_FEE_ML } from '@/domain/wallet/prices'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

/** An answer may leave out any field. */
const UNSAID: StorageFeeStatus = {
  enabled: false,
  stored: 0,
  quota: null,
  billable: 0,
  nextMonthMl: 0,
  balance: 0,
  arrearsMl: 0,
  feePerLetterMl: STORAGE_FEE_ML,
  prepaid: { items: [], totalMl: 0 },
  newLetterMl: 0,
  newLetterDays: 0,
  newLetterToMonthEnd: true,
  packAdvice: {},
}

export const storageFeeService = {
  /** A letter that is named pays only for the days that it hasn't paid for yet. */
  get: async (placement?: Placement, letterId?: string): Promise<StorageFeeStatus> => {
    const { data } = await api.get<Partial<StorageFeeStatus>>(ENDPOINTS.me.storageFee, {
      params: { ...placement, letterId },
    })
    return { ...UNSAID, ...data, prepaid: { ...UNSAID.prepaid, ...data.prepaid } }
  },

  /** Refused with status 501 as long as purchases are not open. */
  buyVelu: async (packId: string) =>
    (await api.post<VeluPurchase>(ENDPOINTS.me.veluPurchase, { packId }, { once: true })).data,
}

import type { GuardianChoice, Guardians } from '@/domain/records/legacy/legacy'
import type { NoticeShare } from '@/domain/records/legacy/noticeShare'
import { withPhoneOnDemand } from '@/services/account/phoneOnDemand'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { from } from '@/services/onPresent'

const { guardians: paths } = ENDPOINTS

/** Those who can confirm the user's death, and what others have shared with the user as their guardian. */
export const guardianService = {
  list: async () => (await api.get<Guardians>(paths.list)).data,
  /** Replaces the whole set that is `known`: whoever is not named is a guardian no longer. */
  setByRecipients: async (choice: GuardianChoice, known: Guardians) =>
    (await withPhoneOnDemand(() => api.put<Guardians>(paths.byRecipients, choice, { params: from(known) }))).data,
  /** `sent` is the number of guardians reached. Refused with `cooldown` when it was sent a moment ago. */
  shareNoticeList: async () => (await api.post<{ sent: number }>(paths.shareNoticeList)).data,
  listNoticeShares: async () => (await api.get<{ noticeShares: NoticeShare[] }>(paths.noticeShares)).data.noticeShares,
}

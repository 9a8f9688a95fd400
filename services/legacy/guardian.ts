import type { Guardian } from '@/domain/records/account/user'
import type { GuardianChoice } from '@/domain/records/legacy/legacy'
import type { NoticeShare } from '@/domain/records/legacy/noticeShare'
import { withPhoneOnDemand } from '@/services/account/phoneOnDemand'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const { guardians: paths } = ENDPOINTS

/** Those who can confirm the user's death, and what others have shared with the user as their guardian. */
export const guardianService = {
  list: async () => (await api.get<{ guardians: Guardian[] }>(paths.list)).data.guardians,
  /** Replaces the whole set: whoever is not named is a guardian no longer. */
  setByRecipients: async (choice: GuardianChoice) =>
    (await withPhoneOnDemand(() => api.put<{ guardians: Guardian[] }>(paths.byRecipients, choice))).data.guardians,
  /** `sent` is the number of guardians reached. Refused with `cooldown` when it was sent a moment ago. */
  shareNoticeList: async () => (await api.post<{ sent: number }>(paths.shareNoticeList)).data,
  listNoticeShares: async () => (await api.get<{ noticeShares: NoticeShare[] }>(paths.noticeShares)).data.noticeShares,
}

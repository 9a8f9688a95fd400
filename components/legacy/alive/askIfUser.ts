import type { TriggerState } from '@/domain/records/account/user'
import { sheetAlert } from '@/stores/notices/sheetAlert'

/**
 * Belongs before every sign of life. Once others have heard of the death, the family may be holding the phone: nobody must
 * be told by mistake that the dead live.
 */
export function askIfUser(state: TriggerState | undefined, goOn: () => void) {
  if (state !== 'confirmed') return goOn()
  sheetAlert('본인이신가요?', '부고가 잘못된 소식이었다고 인연들에게 알려요.', [
    { text: '닫기', style: 'cancel' },
    { text: '네, 저예요', onPress: goOn },
  ])
}

import type { DraftSeal } from '@/domain/records/letters/draft'
import { formatSealCode } from '@/formats/sealCode'
import { sheetAlert } from '@/stores/notices/sheetAlert'

/** For a letter that has been saved after its screen had gone, and with it the place of the `SealCodeSheet`. */
export function tellSealCode(seal?: DraftSeal | null) {
  if (seal?.isUnshown) sheetAlert('편지를 봉인했어요', `받는 분께 알려 줄 코드: ${formatSealCode(seal.code)}`)
}

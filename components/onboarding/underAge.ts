import { startAt } from '@/components/kit/screens/startAt'
import { timeNow } from '@/device/system/clock'
import { fullAgeOf } from '@/domain/time/age'
import { toISODate } from '@/domain/time/isoDate'
import { authService } from '@/services/account/auth'
import { userService } from '@/services/account/user'
import { useAuthStore } from '@/stores/account/auth'
import { forgetUserName } from '@/stores/account/lastUser'
import { moveWithSession } from '@/stores/account/sessionMove'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { sheetAlert } from '@/stores/notices/sheetAlert'

const TITLE = '이용 안내'
const NOTICE = '벨루는 만 14세 이상부터 이용할 수 있어요.\n소중한 사람에게 쓰는 편지는 보호자와 함께 이용해 주세요.'
/** Perhaps a letter of a mother who has died led here. */
const KEPT = '\n받은 편지가 있다면 그대로 있어요.'
/** The alert comes over the sign-in screen, once that has arrived. */
const NOTICE_DELAY_MS = 400

/** Turns away someone who is too young: their account goes, and they are signed out. */
export async function blockUnderAge(birthdate: Date) {
  // The wheels start on today, and nobody's account may go because they were left there by mistake.
  const isMistake = fullAgeOf(birthdate, timeNow()) < 1
  const isReported =
    !isMistake &&
    !useSignupTestStore.getState().active &&
    (await userService.reportUnderage(toISODate(birthdate)).then(
      () => true,
      () => false,
    ))
  // The account is still there, and another date can be picked.
  if (!isReported) return sheetAlert(TITLE, NOTICE)

  await Promise.all([authService.logout().catch(() => {}), forgetUserName()])
  moveWithSession(useAuthStore.getState().logout, () => startAt('/(auth)/login'))
  setTimeout(() => sheetAlert(TITLE, `${NOTICE}\n입력하신 정보는 모두 삭제했어요.${KEPT}`), NOTICE_DELAY_MS)
}

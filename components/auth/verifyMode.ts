import { lacksPhone } from '@/domain/app/routeGuard'
import type { User } from '@/domain/records/account/user'
import type { PendingSignup } from '@/stores/account/auth'

/** Why a number is verified: the account has none, an e-mail or Google needs one, a user comes back or is new. */
type VerifyMode = 'link' | 'provider' | 'login' | 'signup'

type Session = { user: User | null; pendingSignup: PendingSignup | null }

export function verifyMode({ user, pendingSignup }: Session, asked?: string): VerifyMode {
  if (pendingSignup) return 'provider'
  if (lacksPhone(user)) return 'link'
  return asked === 'login' ? 'login' : 'signup'
}

/** What the page says in a mode; coming back, it greets instead of giving a title. */
export function verifyTexts(mode: VerifyMode, provider?: PendingSignup['provider']) {
  const confirm = '휴대폰 번호를\n확인할게요'
  const proved = provider === 'google' ? '구글' : '이메일'
  return {
    link: {
      title: '휴대폰 번호를\n등록해 주세요',
      subtitle: '편지를 전하려면 휴대폰 번호 확인이 필요해요\n문자로 받은 인증번호를 입력해 주세요',
    },
    provider: { title: confirm, subtitle: `${proved} 확인을 마쳤어요\n이어서 휴대폰 번호를 확인할게요` },
    login: { title: '', subtitle: '가입할 때 쓴 휴대폰 번호를 넣고\n문자로 받은 인증번호를 입력해 주세요' },
    signup: { title: confirm, subtitle: '번호를 입력하면\n문자로 인증번호를 보내 드려요' },
  }[mode]
}

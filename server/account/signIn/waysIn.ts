import type { Service } from '@/server/service'
import { addEmail, addressesOf } from '@/server/users/addresses'

// Whoever holds the phone for a minute can change how its owner signs in. So those who could sign in before hear of each
// change, with what to do if it wasn't theirs.

const isEmail = (address: string) => address.includes('@')
/** A whole number is told only to those who know it. */
const shown = (address: string) => (isEmail(address) ? address : `끝자리가 ${address.slice(-4)}인 번호`)

const REMOVE_IT = '직접 하신 일이 아니라면 벨루 프로필에서 그 이메일을 지워 주세요. 다른 기기도 모두 로그아웃돼요.'
/** Whose number was taken away can still sign up with it, and ask from there. */
const ASK_FOR_HELP = '직접 하신 일이 아니라면 벨루 앱의 나 › 문의하기로 바로 알려 주세요.'
const ENDED = '다른 기기는 모두 로그아웃했어요.'

const changes = {
  emailAdded: (email: string) => [`이제 이 이메일로도 내 벨루에 로그인할 수 있어요: ${email}`, REMOVE_IT],
  emailRemoved: (email: string) => [
    `이 이메일로는 이제 벨루에 로그인할 수 없어요: ${email}`,
    `${ENDED} ${ASK_FOR_HELP}`,
  ],
  phoneAdded: (phone: string) => [`이제 ${shown(phone)}로도 내 벨루에 로그인할 수 있어요.`, ASK_FOR_HELP],
  phoneChanged: (phone: string) => [
    `벨루에 로그인하는 번호가 ${shown(phone)}로 바뀌었어요.`,
    `${ENDED} ${ASK_FOR_HELP}`,
  ],
  /** Names no address: whoever comes by mail may no longer have the number. */
  enteredByEmail: () => ['방금 이메일이나 구글로 내 벨루에 로그인했어요.', REMOVE_IT],
  provenByEmail: () => ['문자 대신 이메일로 벨루 보안 확인을 마쳤어요.', ASK_FOR_HELP],
  /** For the owner of the account that took another in. */
  accountAdded: (address: string) => [
    `다른 벨루 계정이 내 계정에 합쳐졌어요: ${shown(address)}`,
    isEmail(address) ? REMOVE_IT : ASK_FOR_HELP,
  ],
  accountJoined: (phone: string) => [`내 벨루 계정이 ${shown(phone)}의 계정에 합쳐졌어요.`, ASK_FOR_HELP],
}

export function tellOfWaysIn({ outbox }: Service, holders: string[], change: keyof typeof changes, address: string) {
  const text = changes[change](address).join('\n')
  for (const holder of holders) {
    if (isEmail(holder)) outbox.mail(null, holder, '벨루에 로그인하는 방법이 바뀌었어요', text)
    else outbox.sms(null, holder, text)
  }
}

/** Adds an address that was proven just now. */
export function addWayIn(service: Service, userId: string, email: string) {
  const before = addressesOf(service.db, userId)
  addEmail(service, userId, email)
  if (!before.includes(email)) tellOfWaysIn(service, before, 'emailAdded', email)
}

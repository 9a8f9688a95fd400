import { TZDate } from '@date-fns/tz'
import { nim, withNimGa } from '@/domain/korean/koreanParticles'
import type { CareInstruction, NoticesPreview } from '@/domain/records/legacy/legacy'
import { dayText, timeText } from '@/domain/time/dateTexts'
import { KOREA_ZONE } from '@/domain/time/koreaDay'
import type { UserRow } from '@/server/core/requests/auth'
import { NAMELESS } from '@/server/people/people'
import type { Notice } from './tell'

// Everything that the service says, outside the app, about a user's life and death.

export const nameOf = ({ data }: UserRow) => data.name || NAMELESS

export function momentText(moment: Date, zone = KOREA_ZONE) {
  const there = new TZDate(moment, zone)
  return `${dayText(there)} ${timeText(there.getHours(), there.getMinutes())}`
}

const notice = (subject: string, ...lines: string[]): Notice => ({ subject, text: lines.join('\n') })

export const toUser = {
  due: (graceHours: number) =>
    notice(
      '오늘의 안부',
      '잘 지내고 계신가요? 벨루 앱에서 안부를 남겨 주세요.',
      `${graceHours}시간 동안 답이 없으면 확인인에게 안부를 대신 여쭤요.`,
    ),
  verifying: () =>
    notice(
      '안부 확인',
      '응답이 없어 확인 절차가 시작됐어요. 확인인에게 안부를 여쭙고 있어요.',
      '잘 지내고 계시다면 지금 벨루 앱에서 응답해 주세요. 바로 멈춰요.',
    ),
  confirmed: (until: string) =>
    notice(
      '지금 응답해 주세요',
      '확인인이 사망을 확인해서 인연들에게 부고를 전했어요.',
      `잘못된 확인이라면 ${until} 전에 벨루 앱에서 응답해 주세요. 모두 되돌리고 정정 안내를 보내요.`,
      '그 뒤에는 남겨 둔 편지와 유언장, 금고가 전해지고 되돌릴 수 없어요.',
    ),
}

export const toGuardian = {
  question: (name: string, url: string) =>
    notice(
      `${nim(name)}의 안부를 확인해 주세요`,
      `${withNimGa(name)} 벨루의 안부 확인에 답하지 않고 있어요.`,
      '확인인으로 지정되신 분께 여쭤요. 먼저 직접 연락해 보신 뒤 아래에서 알려 주세요.',
      url,
    ),
  approved: (name: string, until: string, url: string) =>
    notice(
      `${nim(name)}의 사망이 확인됐어요`,
      `다른 확인인이 ${nim(name)}의 사망을 확인했어요.`,
      `사실과 다르다면 ${until} 전에 아래에서 꼭 알려 주세요. 그때까지는 되돌릴 수 있어요.`,
      url,
    ),
  noticeList: (name: string, url: string) =>
    notice(
      `${withNimGa(name)} 부고 알림 명단을 맡겼어요`,
      `${withNimGa(name)} 훗날을 위해 부고 알림 명단을 미리 맡겼어요. 지금 하실 일은 없어요.`,
      url,
    ),
  withdrawal: (name: string) =>
    notice('확인인 안내', `${withNimGa(name)} 벨루를 떠나요. 앞으로는 확인을 부탁드리지 않아요.`),
}

export const deathNotices = (name: string): NoticesPreview => ({
  funeralNotice: notice(
    `[부고] ${nim(name)} 별세`,
    `[부고] ${nim(name)}께서 별세하셨기에 삼가 알려 드립니다.`,
    '고인이 생전에 꼭 소식을 전해 달라고 남기신 분들께 보내 드립니다.',
    '삼가 고인의 명복을 빕니다.',
  ),
  recipientDeathSms: notice(
    `${nim(name)}의 부고를 전합니다`,
    `${nim(name)}께서 세상을 떠나셨다는 소식을 전합니다.`,
    '고인이 벨루에 소중한 인연으로 간직하신 분께 알려 드립니다.',
    '삼가 고인의 명복을 빕니다.',
  ),
  recipientDeathEmail: notice(
    `${nim(name)}의 부고를 전합니다`,
    '갑작스러운 소식을 글로 전하게 되어 마음이 무겁습니다.',
    '',
    `${nim(name)}께서 세상을 떠나셨습니다. 고인이 생전에 정해 두신 확인인이 벨루에 알려 주었고, 소중한 인연으로 간직하신 분들께 이 소식을 전합니다.`,
    '',
    '고인이 남기신 편지가 있다면, 정해 두신 때에 따로 전해 드리겠습니다.',
    '',
    '삼가 고인의 명복을 빕니다.',
  ),
})

export const correction = (name: string): Notice => ({
  ...notice(
    `[정정] ${nim(name)}의 부고는 잘못된 소식이었습니다`,
    `[정정] 앞서 보내 드린 ${nim(name)}의 부고는 잘못된 소식이었습니다.`,
    `${nim(name)}께서 살아 계신 것을 확인했습니다. 큰 놀라움과 슬픔을 드려 진심으로 죄송합니다.`,
  ),
  context: '부고 안내',
})

const PRIVATE_LINK = '받으신 분만을 위한 링크이니 다른 곳에 전하지 말아 주세요.'

export const toReader = {
  wills: (name: string, url: string) =>
    notice(`${withNimGa(name)} 남긴 유언장`, `${withNimGa(name)} 남긴 유언장을 전해 드립니다.`, PRIVATE_LINK, url),
  vault: (name: string, url: string) =>
    notice(
      `${withNimGa(name)} 맡긴 자산 정보`,
      `${withNimGa(name)} 맡긴 자산 정보를 전해 드립니다.`,
      PRIVATE_LINK,
      url,
    ),
}

export const toCaretaker = (name: string, ward: string, { notes, links }: CareInstruction): Notice => ({
  ...notice(
    `${ward} 돌봄 부탁`,
    `${withNimGa(name)} 생전에 돌봄을 부탁하셨습니다.`,
    `돌봐 주실 대상: ${ward}`,
    ...notes.map(note => `· ${note}`),
    ...links.map(({ label, url }) => `· ${label} ${url}`),
  ),
  context: '떠난 후 안내',
})

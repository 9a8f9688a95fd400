import { TZDate } from '@date-fns/tz'
import { nim, withNimGa, withObjParticle, withTopicParticle } from '@/domain/korean/koreanParticles'
import { isPetRecipient } from '@/domain/people/pets'
import type { CareInstruction, NoticesPreview } from '@/domain/records/legacy/legacy'
import { dayText, hourText } from '@/domain/time/dateTexts'
import { KOREA_ZONE } from '@/domain/time/koreaDay'
import type { UserRow } from '@/server/core/requests/auth'
import { NAMELESS, type PersonRow } from '@/server/people/people'
import type { Notice } from './tell'

// Everything that the service says, outside the app, about a user's life and death. Many who read it have never heard of
// the service, and some read it on the worst day of their lives. So each text tells who writes, why to them, and what to
// do, even if that is nothing; and a text that speaks of a confirmed death keeps to the formal level throughout.

export const nameOf = ({ data }: UserRow) => data.name || NAMELESS

/** Many take 오후 12시 for midnight, and a death can be undone until such a moment. */
const CLEAR_HOURS: Record<number, string> = { 0: '0시', 12: '낮 12시' }

export function momentText(moment: Date, zone = KOREA_ZONE) {
  const there = new TZDate(moment, zone)
  const [hours, minutes] = [there.getHours(), there.getMinutes()]
  return `${dayText(there)} ${CLEAR_HOURS[hours] ?? hourText(hours)}${minutes ? ` ${minutes}분` : ''}`
}

/** On the page of a link that a guardian can't use any more. */
export const LINK_ENDED = '받은 문자나 메일에서 주소를 다시 눌러 주세요. 그래도 이 글이 보이면 지금 하실 일은 없어요.'

/** For members and others alike. */
const FINDS_ITS_READER = '벨루에 가입해 두신 분은 연락처가 바뀌어도 받으실 수 있습니다.'

const notice = (subject: string, ...lines: string[]): Notice => ({ subject, text: lines.join('\n') })

export const toUser = {
  due: (graceHours: number) =>
    notice(
      '오늘의 안부',
      '잘 지내고 계신가요? 벨루 앱에서 안부를 남겨 주세요.',
      `${graceHours}시간 안에 답이 없으면 정해 두신 확인인께 대신 안부를 여쭤요.`,
    ),
  verifying: () =>
    notice(
      '안부 확인',
      '아직 답이 없으셔서 확인인께 안부를 여쭙고 있어요.',
      '잘 지내고 계시면 벨루 앱에서 알려 주세요. 바로 멈출게요.',
    ),
  /** The family may be the first to read it on the phone of someone who has died. */
  confirmed: (name: string, until: string) =>
    notice(
      '부고가 전해졌습니다',
      `${nim(name)}께서 세상을 떠나셨다고 확인인이 알려 와서 인연들께 부고를 전했습니다.`,
      `사실이 아니라면 ${until} 전에 벨루 앱에서 알려 주세요. 모두 되돌리고, 부고를 받으신 분들께 잘못된 소식이었다고 알려 드립니다.`,
      '그 뒤에는 남겨 두신 편지와 유언장, 금고가 전해지고 되돌릴 수 없습니다.',
      '가족분이 보고 계신다면 하실 일은 없습니다. 깊은 위로의 마음을 전합니다.',
    ),
}

/** Why a guardian is asked, as part of a sentence. */
export const namedAsGuardian = (name: string) =>
  `연락이 닿지 않을 때 대신 안부를 확인해 주실 분으로 ${withNimGa(name)} 정해 두셔서`

/** What a guardian may do to find out. Nobody is sent to somebody whom they have blocked. */
export const howToFindOut = (isApart: boolean) =>
  `요즘 앱의 안부 확인에 답이 없으세요. ${
    isApart ? '직접 연락하지 않으셔도 돼요.' : '앱을 열지 않으셨을 뿐일 수도 있으니, 먼저 직접 연락해 보세요.'
  }`

/** Whom something was left for that finds no way to them. */
export const notReached = (names: string[]) =>
  `다만 ${names.map(nim).join(', ')}께는 전할 길이 없습니다. 연락이 닿는 분이 계시면 벨루 앱의 나 › 문의하기로 알려 주세요. 앱이 없으시거나 어려우시면 그대로 두셔도 됩니다.`

export const toGuardian = {
  /** For most the first they ever hear of the service, and of what they were named for. */
  question: (name: string, url: string, isApart: boolean) =>
    notice(
      `${nim(name)}의 안부를 확인해 주세요`,
      `${nim(name)}의 안부를 여쭤요.`,
      `벨루는 편지를 맡아 전하는 서비스예요. ${namedAsGuardian(name)} 연락드려요.`,
      howToFindOut(isApart),
      '아시게 되면 아래에서 알려 주시면 돼요. 비용도, 책임질 일도 없어요.',
      url,
    ),
  relief: (name: string) =>
    notice(
      `${withTopicParticle(nim(name))} 잘 계세요`,
      `${withTopicParticle(nim(name))} 잘 계세요. 앞서 벨루가 여쭌 안부가 확인됐어요.`,
      '이제 하실 일은 없어요. 마음 써 주셔서 고마워요.',
    ),
  /** For who has confirmed the death: they needn't be told of it, but should know if it was somebody else with their link. */
  confirmed: (name: string, until: string, url: string) =>
    notice(
      `${nim(name)}의 부고를 전했습니다`,
      `알려 주신 대로, 고인이 벨루에 적어 두신 분들께 ${nim(name)}의 부고를 전했습니다. 깊은 위로의 마음을 전합니다.`,
      `남기신 편지가 있다면 정해 두신 때에 전해 드리니, 따로 하실 일은 없습니다.`,
      `직접 알리신 것이 아니거나 사실과 다르다면 ${until} 전에 아래에서 알려 주세요. 그때까지는 되돌릴 수 있습니다.`,
      url,
    ),
  approved: (name: string, until: string, url: string) =>
    notice(
      `${nim(name)}의 소식을 전합니다`,
      `${nim(name)}께서 세상을 떠나셨다고, 함께 안부를 여쭌 다른 분이 벨루에 알려 주셨습니다. 깊은 위로의 마음을 전합니다.`,
      '남기신 편지가 있다면 정해 두신 때에 전해 드리니, 따로 하실 일은 없습니다.',
      `사실과 다르다면 ${until} 전에 아래에서 꼭 알려 주세요. 그때까지는 되돌릴 수 있습니다.`,
      url,
    ),
  /** For who has confirmed the death, once what was left is on its way. */
  unreached: (name: string, names: string[], url: string) =>
    notice(
      `${nim(name)}께서 남기신 것을 전하고 있습니다`,
      `${nim(name)}께서 남기신 편지와 글을 정해 두신 분들께 전하고 있습니다.`,
      notReached(names),
      url,
    ),
  /** Without a link for those who get it in the app. */
  noticeList: (name: string, url?: string) =>
    notice(
      `${withNimGa(name)} 미리 맡긴 명단`,
      `${withTopicParticle(nim(name))} 잘 계세요. 훗날 부고를 전할 분들의 명단을 편지 서비스 벨루에 적고, 믿는 분께 미리 맡기셨어요.`,
      '지금 하실 일은 없어요.',
      ...(url ? ['명단은 아래에서 언제든 보실 수 있어요.', url] : []),
    ),
  withdrawal: (name: string) =>
    notice(
      `${withNimGa(name)} 벨루를 그만 쓰세요`,
      `${withTopicParticle(nim(name))} 잘 계세요. 편지 서비스 벨루를 그만 쓰기로 하셔서 알려 드려요.`,
      '연락이 닿지 않을 때 대신 안부를 확인해 주실 분으로 정해 두셨는데, 이제 여쭐 일이 없어요. 하실 일도 없어요.',
    ),
}

export const deathNotices = (name: string): NoticesPreview => ({
  // A guardian can also send it from their own phone.
  funeralNotice: notice(
    `[부고] ${nim(name)} 별세`,
    `${nim(name)}께서 별세하셨기에 삼가 알려 드립니다.`,
    '고인이 생전에 소식을 전해 달라고 편지 서비스 벨루에 부탁해 두신 분들께 보내 드립니다.',
    '삼가 고인의 명복을 빕니다.',
  ),
  recipientDeathSms: notice(
    `${nim(name)}의 부고를 전합니다`,
    `${nim(name)}께서 세상을 떠나셨다는 소식을 전합니다.`,
    '고인이 편지 서비스 벨루에 소중한 인연으로 적어 두신 분께 알려 드립니다.',
    `남기신 편지가 있다면 정해 두신 때에 전해 드리니, 따로 하실 일은 없습니다. ${FINDS_ITS_READER}`,
    '삼가 고인의 명복을 빕니다.',
  ),
  recipientDeathEmail: notice(
    `${nim(name)}의 부고를 전합니다`,
    '갑작스러운 소식을 글로 전하게 되어 마음이 무겁습니다.',
    '',
    `${nim(name)}께서 세상을 떠나셨습니다. 고인이 생전에 정해 두신 분이 편지 서비스 벨루에 알려 주셨고, 고인이 소중한 인연으로 적어 두신 분들께 이 소식을 전합니다.`,
    '',
    `남기신 편지가 있다면 정해 두신 때에 전해 드리니, 따로 하실 일은 없습니다. ${FINDS_ITS_READER}`,
    '',
    '삼가 고인의 명복을 빕니다.',
  ),
})

/** To a child, whose noted number may be a parent's: either way somebody close should be the one to tell them. */
export const parentFirst = (news: Notice): Notice => ({
  ...news,
  text: `보호자께서 먼저 읽어 주세요. 아직 어린 분께 보내는 소식입니다.\n\n${news.text}`,
})

export const correction = (name: string): Notice => ({
  ...notice(
    `[정정] ${nim(name)}의 부고는 잘못된 소식이었습니다`,
    `${withTopicParticle(nim(name))} 살아 계십니다. 앞서 전해 드린 부고는 잘못된 소식이었습니다.`,
    '벨루가 큰 놀라움과 슬픔을 드려 진심으로 죄송합니다.',
  ),
  context: '부고 안내',
})

export const ABOUT_LINK =
  '벨루는 비밀번호나 돈을 묻지 않습니다. 받으신 분만을 위한 주소이니 다른 곳에 전하지 말아 주세요.'

/** What the vault holds is called by a homely name: news of somebody's assets reads like a fraud. */
export const leftBy = (name: string, kind: 'wills' | 'vault') =>
  `${nim(name)}께서 남기신 ${kind === 'wills' ? '유언장' : '살림 메모'}`

export const toReader = (name: string, kind: 'wills' | 'vault', url: string) =>
  notice(
    leftBy(name, kind),
    `${withObjParticle(leftBy(name, kind), true)} 전해 드립니다.`,
    '고인이 생전에 편지 서비스 벨루에 맡기시며, 읽으실 분으로 정해 두셨습니다.',
    ABOUT_LINK,
    url,
  )

/** `others` have been asked for the same. */
export const toCaretaker = (
  name: string,
  ward: PersonRow,
  { notes, links }: CareInstruction,
  others: Pick<PersonRow, 'name'>[],
): Notice => ({
  ...notice(
    `${ward.name} 돌봄 부탁`,
    `${nim(name)}께서 ${withObjParticle(ward.name, isPetRecipient(ward.data))} 돌봐 달라고 부탁하셨습니다. 생전에 편지 서비스 벨루에 남기신 당부입니다.`,
    ...(others.length > 0 ? [`${others.map(({ name }) => nim(name)).join(', ')}께도 함께 부탁하셨습니다.`] : []),
    ...notes.map(note => `· ${note}`),
    ...links.map(({ label, url }) => `· ${label} ${url}`),
  ),
  context: '떠난 후 안내',
})

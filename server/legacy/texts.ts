import { TZDate } from '@date-fns/tz'
import { nativeKoreanNumber } from '@/domain/korean/koreanNumbers'
import { withObj, withTopicParticle } from '@/domain/korean/koreanParticles'
import { aloud } from '@/domain/people/entries'
import { isYounger, kinIn } from '@/domain/people/kin'
import { nim, withNimGa, withObjParticle } from '@/domain/people/names'
import type { CareInstruction, NoticesPreview, NoticeText } from '@/domain/records/legacy/legacy'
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

/** What a swindler would want, and the service never does. */
export const NO_MONEY = '벨루는 비밀번호를 묻거나 돈을 요구하지 않아요.'

const notice = (subject: string, ...lines: string[]): Notice => ({ subject, text: lines.join('\n') })

export const toUser = {
  due: (until: string) =>
    notice(
      '오늘의 안부',
      '잘 지내고 계신가요? 벨루 앱에서 안부를 남겨 주세요.',
      `${until}까지 소식이 없으면 정해 두신 확인인께 대신 안부를 여쭤 볼게요.`,
    ),
  verifying: () =>
    notice(
      '안부 확인',
      '아직 답이 없으셔서 확인인께 안부를 여쭙고 있어요.',
      '잘 지내고 계시면 벨루 앱에서 알려 주세요. 바로 멈출게요.',
    ),
  /**
   * Whoever lives reads first what to do, not that they have died. The family may be the first to read it on the phone of
   * someone who has, and nobody who holds that phone learns what was left.
   */
  confirmed: (name: string, until: string) =>
    notice(
      '안부 확인이 꼭 필요합니다',
      `${nim(name)} 본인이시라면 ${until} 전에 벨루 앱에서 안부를 남겨 주세요.`,
      '세상을 떠나셨다는 소식을 받고, 벨루에 적어 두신 분들께 부고를 전했습니다. 잘못된 소식이라면 놀라게 해 드려 죄송합니다. 알려 주시는 대로 모두 바로잡겠습니다.',
      '그 시각이 지나면 맡겨 두신 것이 전해져 되돌릴 수 없습니다.',
      '가족분이시라면 하실 일은 없습니다. 깊은 위로의 마음을 전합니다.',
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

/** Who reads of an 엄마 has one, too: 김철수님의 엄마. */
const asTheirs = (whose: string, name: string, called = nim(name)) =>
  kinIn(aloud(name)) ? `${whose}의 ${called.replace(/^(우리 ?|울(?!산|릉) ?|(내|나의) )/, '')}` : called

/** Whom something was left for that finds no way to them. */
export const notReached = (name: string, names: string[]) =>
  `다만 ${names.map(each => asTheirs(nim(name), each)).join(', ')}께는 전할 길이 없습니다. 연락처(아이라면 보호자의 번호)를 벨루 앱의 나 › 문의하기로 알려 주세요. 늦어도 괜찮습니다. 남기신 것은 그때까지 간직하겠습니다.`

/** Those on the dead's own list, who hear of the death only when a guardian says so. */
export const notYetTold = (count: number) =>
  `고인이 부고를 알려 달라고 따로 적어 두신 ${nativeKoreanNumber(count)} 분께는 아직 전하지 않았습니다. 아래에서 ‘발송’을 누르시면 전해 드립니다.`

const whatFollows = (untold: number) =>
  untold > 0
    ? ['남기신 편지가 있다면 정해 두신 때에 전해 드립니다.', notYetTold(untold)]
    : ['남기신 편지가 있다면 정해 두신 때에 전해 드리니, 따로 하실 일은 없습니다.']

export const toGuardian = {
  /** For most the first they ever hear of the service, and of what they were named for. */
  question: (name: string, url: string, isApart: boolean) =>
    notice(
      `${nim(name)}의 안부를 확인해 주세요`,
      `${nim(name)}의 안부를 여쭤요.`,
      `벨루는 편지를 맡아 전하는 서비스예요. ${namedAsGuardian(name)} 연락드려요.`,
      howToFindOut(isApart),
      `아시게 되면 아래에서 알려 주세요. 모르시면 답하지 않으셔도 돼요. ${NO_MONEY}`,
      url,
    ),
  relief: (name: string) =>
    notice(
      `${withTopicParticle(nim(name))} 잘 계세요`,
      `${withTopicParticle(nim(name))} 잘 계세요. 앞서 벨루가 여쭌 안부가 확인됐어요.`,
      '이제 하실 일은 없어요. 마음 써 주셔서 고마워요.',
    ),
  /** For who has confirmed the death: they needn't be told of it, but should know if it was somebody else with their link. */
  confirmed: (name: string, until: string, untold: number, url: string) =>
    notice(
      `${nim(name)}의 부고를 전했습니다`,
      `깊은 위로의 마음을 전합니다. 알려 주신 대로, 고인이 벨루에 적어 두신 분들께 ${nim(name)}의 부고를 전했습니다.`,
      ...whatFollows(untold),
      `직접 알리신 것이 아니거나 사실과 다르다면 ${until} 전에 아래에서 알려 주세요. 그때까지는 되돌릴 수 있습니다.`,
      url,
    ),
  approved: (name: string, until: string, untold: number, url: string) =>
    notice(
      `${nim(name)}의 소식을 전합니다`,
      `${nim(name)}께서 세상을 떠나셨다고, 벨루가 함께 안부를 부탁드렸던 다른 분이 알려 주셨습니다. 깊은 위로의 마음을 전합니다.`,
      ...whatFollows(untold),
      `사실과 다르다면 ${until} 전에 아래에서 꼭 알려 주세요. 그때까지는 되돌릴 수 있습니다.`,
      url,
    ),
  /** For who has confirmed the death, once what was left is on its way. */
  unreached: (name: string, names: string[], url: string) =>
    notice(
      `${nim(name)}께서 남기신 것을 전하고 있습니다`,
      `${nim(name)}께서 남기신 편지와 글을 정해 두신 분들께 전하고 있습니다.`,
      notReached(name, names),
      url,
    ),
  /** Without a link for those who get it in the app. */
  noticeList: (name: string, url?: string) =>
    notice(
      `${withNimGa(name)} 미리 맡기신 명단`,
      `${withNimGa(name)} 먼 훗날을 위해 준비해 두신 것이 있어, 믿고 고르신 분께 알려 드려요.`,
      '그때 소식을 전할 분들의 명단을 편지 서비스 벨루에 적어 맡기셨어요.',
      `지금 하실 일은 없어요. 궁금하시면 ${nim(name)}께 직접 물어보세요.`,
      ...(url ? ['명단은 아래에서 언제든 보실 수 있어요.', url] : []),
    ),
  /** Whoever comes back within the grace keeps their guardians, who may be asked after all. */
  withdrawal: (name: string, graceDays: number) =>
    notice(
      `${withNimGa(name)} 벨루를 그만 쓰세요`,
      `${withTopicParticle(nim(name))} 잘 계세요. 편지 서비스 벨루를 그만 쓰기로 하셔서 알려 드려요.`,
      '연락이 닿지 않을 때 대신 안부를 확인해 주실 분으로 정해 두셨는데, 이제 여쭐 일이 없어요. 하실 일도 없어요.',
      `${graceDays}일 안에 다시 돌아오시면, 그때는 안부를 여쭐 수도 있어요.`,
    ),
}

/**
 * The news goes to a widow as to an old colleague, and some of them don't know yet. So what a locked phone shows of it, the
 * subject and the first line, only prepares for it.
 */
export function deathNotices(user: UserRow): NoticesPreview {
  const name = nim(nameOf(user))
  // Many know more than one 김민수, and anybody can call themselves so.
  const theDead = user.phone ? `고인(전화번호 끝자리 ${user.phone.slice(-4)})` : '고인'
  return {
    // A guardian can also send it from their own phone.
    funeralNotice: notice(
      `[부고] ${name} 별세`,
      `${name}께서 별세하셨기에 삼가 알려 드립니다.`,
      `${theDead}이 생전에 소식을 전해 달라고 편지 서비스 벨루에 부탁해 두신 분들께 보내 드립니다. 장례에 관해서는 유족께 여쭤 주세요.`,
      '삼가 고인의 명복을 빕니다.',
    ),
    recipientDeathSms: notice(
      `${name}의 소식을 전합니다`,
      `${name}의 소식을 전합니다. 편하실 때 천천히 읽어 주세요.`,
      '',
      `${name}께서 세상을 떠나셨다는 소식을 받았습니다. 깊은 위로의 마음을 전합니다.`,
      `${theDead}이 편지 서비스 벨루에 연락처를 적어 두신 분께 드리는 글입니다. 지금 하실 일은 없습니다.`,
      '남기신 편지가 있다면 정해 두신 때에 전해 드리겠습니다.',
    ),
    recipientDeathEmail: notice(
      `${name}의 소식을 전합니다`,
      '편하실 때 천천히 읽어 주세요.',
      '',
      `${name}께서 세상을 떠나셨다는 소식을 받았습니다. 깊은 위로의 마음을 전합니다.`,
      '',
      `${theDead}이 생전에 정해 두신 분이 편지 서비스 벨루에 알려 주셨고, 고인이 적어 두신 분들께 이 소식을 전합니다. 지금 하실 일은 없습니다.`,
      '',
      '남기신 편지가 있다면 정해 두신 때에 전해 드리겠습니다.',
    ),
  }
}

/** What the app shows to a guardian, whose own text or mail may well ask for something. */
export const forGuardian = (news: NoticeText): NoticeText => ({
  ...news,
  text: news.text.replace('지금 하실 일은 없습니다.', '따로 보내 드린 글도 읽어 주세요.'),
})

/** To where a child reads, who should hear of a death from somebody close and not from here: it doesn't tell of one. */
export const toChildsFamily = {
  death: (name: string) =>
    notice(
      '보호자께 드리는 글입니다',
      `보호자께 드리는 글입니다. ${withNimGa(name)} 편지 서비스 벨루에 아이의 연락처를 적어 두셨습니다.`,
      `전해 드릴 소식이 있으니 ${nim(name)}의 가족께 여쭤봐 주세요. 아이에게는 가까운 어른께서 직접 이야기해 주시는 것이 좋겠습니다.`,
    ),
  correction: (name: string) =>
    notice(
      '보호자께 드리는 글입니다',
      `보호자께 드리는 글입니다. ${withTopicParticle(nim(name))} 잘 계십니다.`,
      '앞서 가족께 여쭤봐 주시기를 부탁드린 것은 잘못된 소식 때문이었습니다. 놀라게 해 드려 진심으로 죄송합니다.',
    ),
}

/** A push shows the subject and the first line. */
export const correction = (name: string, isOwnWord: boolean) =>
  notice(
    `${withTopicParticle(nim(name))} 살아 계십니다`,
    `${withTopicParticle(nim(name))} 살아 계십니다. 앞서 전해 드린 부고는 잘못된 소식이었습니다. 큰 놀라움과 슬픔을 드려 진심으로 죄송합니다.`,
    ...(isOwnWord ? [`${nim(name)}께서 직접 알려 주셨습니다.`] : []),
  )

export const ABOUT_LINK =
  '벨루는 비밀번호를 묻거나 돈을 요구하지 않습니다. 받으신 분만을 위한 주소이니 다른 곳에 전하지 말아 주세요. 열기 어려우시면 믿는 가족께 부탁하셔도 됩니다.'

/** Nobody signs up so young, and the number is often a parent's. */
export const OTHER_NUMBER = '다른 번호로 받으시려면 벨루 앱의 나 › 문의하기로 알려 주세요.'

/** What the vault holds is called by a homely name: news of somebody's assets reads like a fraud. */
export const leftBy = (name: string, kind: 'wills' | 'vault') =>
  `${nim(name)}께서 남기신 ${kind === 'wills' ? '유언장' : '살림 메모'}`

export const toReader = (name: string, kind: 'wills' | 'vault', url: string) =>
  notice(
    leftBy(name, kind),
    `앞서 ${nim(name)}의 소식으로 연락드린 편지 서비스 벨루입니다.`,
    `${withObj(leftBy(name, kind))} 전해 드립니다. 생전에 벨루에 맡기시며, 읽으실 분으로 정해 두셨습니다.`,
    ABOUT_LINK,
    url,
  )

/** `others` have been asked for the same. It comes with the news of the death, and doesn't tell of it before that is read. */
export function toCaretaker(
  name: string,
  ward: PersonRow,
  { notes, links }: CareInstruction,
  others: Pick<PersonRow, 'name'>[],
): Notice {
  const person = { ...ward.data, name: ward.name }
  // 딸 may well be the reader's, too.
  const asWard = (whose: string, called: string) => (isYounger(person) ? called : asTheirs(whose, ward.name, called))
  const askedToo = others.map(other => asTheirs(nim(name), other.name)).join(', ')
  return {
    ...notice(
      `${asWard(nim(name), ward.name)} 돌봄 부탁`,
      `${nim(name)}께서 ${asWard('본인', withObjParticle(person))} 돌봐 달라고 부탁하셨습니다.`,
      '편지 서비스 벨루에 미리 적어 두신 부탁입니다.',
      ...(askedToo ? [`${askedToo}께도 함께 부탁하셨으니, 의논해 정하시면 됩니다.`] : []),
      ...notes.map(note => `· ${note}`),
      ...links.map(({ label, url }) => `· ${label} ${url}`),
    ),
    context: '떠난 후 안내',
  }
}

/*
 * Holds the texts, amounts and destinations of the guide's cards, as one list for what adds to the
 * balance and one for what takes from it. The strings are filled from the price constants when the
 * module loads, so a changed price reaches them without an edit here. Some figures stand in the
 * wording itself, such as 1ml for each right answer, and have to be kept in step by hand. The
 * switches named by needs and unless are mere data here; Guide weighs them against the features
 * when it draws.
 */
import type { FeatureName } from '@/domain/records/account/features'
import { WORDS_PATH } from '@/domain/wallet/history/cards'
import {
  AI_CALL_ML,
  AI_GAUGE_ML,
  ALIVE_HELLO_ML,
  DAILY_MEMO_ML,
  GAMES_DAILY_MAX_ML,
  INVITE_REWARD_ML,
  INVITEE_BONUS_ML,
  LETTER_SEND_COST_ML,
  MUSIC_LETTER_COST_ML,
  NARRATION_MIN_ML,
  NARRATION_RATE,
  PHOTO_FIRST_ML,
  PORTRAIT_GENERATION_COST_ML,
  priceLabel,
  proratedStorageMl,
  SIGNATURE_FIRST_ML,
  SIGNUP_BONUS_ML,
  STORAGE_FEE_ML,
  VELU_KRW_PER_ML,
  VOICE_FIRST_ML,
  WORD_REWARD_ML,
} from '@/domain/wallet/prices'
import type { GuideKind } from './GuideIcon'

/**
 * The const assertion keeps the group values literal, so the type below is 'earn' | 'spend' and
 * not any string.
 */
export const GUIDE_CHIPS = [
  { group: 'earn', label: '늘어나요' },
  { group: 'spend', label: '줄어들어요' },
] as const

export type GuideGroup = (typeof GUIDE_CHIPS)[number]['group']

/**
 * The kind picks the drawing and is also the React key in Guide, so two cards of one group may
 * share a kind only if they are never shown together. A card without a path can't be pressed.
 */
export type GuideCard = {
  kind: GuideKind
  title: string
  amount: string
  description: string
  /** Where this is earned or spent. */
  path?: string
  /** The switch without which there is no such thing. */
  needs?: FeatureName
  /** The switch with which another card tells it. */
  unless?: FeatureName
}

/**
 * More than a route: Guide compares a card's path with this value and starts a new letter on a
 * match. A card that leads to writing has to use the constant, since a variant with a query, say,
 * would be pushed as an ordinary route.
 */
export const COMPOSE_PATH = '/message/compose'

/**
 * The cards appear in the order written here. None of them depends on a switch, so this side is
 * the same whatever the features are.
 */
const EARNING: GuideCard[] = [
  {
    kind: 'signupBonus',
    title: '가입 보너스',
    amount: `+${SIGNUP_BONUS_ML}ml`,
    description: '벨루를 시작하면 처음부터 들어 있어요. 한 번만 받아요',
  },
  {
    kind: 'addRecipient',
    title: '인연 초대하기',
    amount: `+${INVITE_REWARD_ML}ml`,
    description: `초대한 분이 벨루를 시작해 첫 편지를 쓰면 늘어나요. 초대받은 분도 가입 보너스에 +${INVITEE_BONUS_ML}ml를 더 받아요. '내가 보낸 편지로 시작'과 같은 분에게 중복으로 지급되지는 않아요`,
    path: '/people',
  },
  {
    kind: 'letterStart',
    title: '내가 보낸 편지로 시작',
    amount: `+${INVITE_REWARD_ML}ml`,
    description: `벨루를 안 쓰던 분께 보낸 편지를 받고, 그분이 같은 번호로 시작해 첫 편지를 쓰면 늘어나요. 받은 분도 가입 보너스에 +${INVITEE_BONUS_ML}ml를 더 받아요. '초대하기'와 같은 분에게 중복으로 지급되지는 않아요`,
    path: COMPOSE_PATH,
  },
  {
    kind: 'photoFirst',
    title: '내 사진 최초 등록',
    amount: `+${PHOTO_FIRST_ML}ml`,
    description: '일상 사진이든 정장 사진이든, 내 사진을 처음 등록하면 한 번만 늘어나요',
    path: '/settings/portrait',
  },
  {
    kind: 'voiceFirst',
    title: '내 목소리 최초 등록',
    amount: `+${VOICE_FIRST_ML}ml`,
    description:
      '짧게 목소리를 남겨두면 기본 목소리 대신 내 목소리로 낭독 영상을 만들어드려요. 처음 등록할 때 한 번만 늘어나요',
    path: '/settings/voice',
  },
  {
    kind: 'signatureFirst',
    title: '내 서명 최초 등록',
    amount: `+${SIGNATURE_FIRST_ML}ml`,
    description: '손으로 쓴 서명을 저장해 두면 편지 하단 서명 줄에 내 손글씨로 찍혀요. 처음 등록할 때 한 번만 늘어나요',
    path: '/settings/signature',
  },
  {
    kind: 'dailyMemo',
    title: '하루 한 줄 메모',
    amount: `+${DAILY_MEMO_ML}ml`,
    description: '인연 화면에서 하루 한 번 묻는 질문에 한 줄을 남기면 늘어나요. 하루에 한 번만 받아요',
    path: '/people',
  },
  {
    kind: 'games',
    title: '충전소 게임',
    amount: `+최대 ${GAMES_DAILY_MAX_ML}ml`,
    description: `충전소에서 맞춤법 퀴즈·초성 퀴즈·끝말 이어 가기·말 받아쓰기·낱말 퍼즐을 풀면 맞힐 때마다 1ml씩 늘어나요. 게임마다 하루에 한 번씩이고, 하루에 최대 ${GAMES_DAILY_MAX_ML}ml까지 받아요`,
    path: '/settings/points?tab=charge',
  },
  {
    kind: 'alive',
    title: '오늘의 안부',
    amount: `+${ALIVE_HELLO_ML}ml`,
    description: '‘오늘도 잘 있어요’에 안부를 남기면 늘어나요. 하루에 한 번만 받아요',
    path: '/trigger/alive',
  },
  {
    kind: 'wordsFirst',
    title: '단어 남기기',
    amount: `+${WORD_REWARD_ML}ml / 개`,
    description:
      '평소 입에 붙은 말이나 표현을 하나 남길 때마다 늘어나요. 열 개까지 받을 수 있고, 남긴 말은 편지 초안에 내 말투로 살아나요. 나중에 지워서 개수가 줄어도 이미 받은 벨루는 다시 줄어들지 않아요',
    path: WORDS_PATH,
  },
]

/**
 * Builds the worked example within the storage fee text, so that its numbers follow the fee.
 */
function storageExample(day: number, monthDays: number) {
  // The day of saving counts as a day left, hence the added 1. Day 20 of a 30-day month leaves 30
  // - 20 + 1 = 11 days, and the last day still leaves 1.
  const daysLeft = monthDays - day + 1
  // This is the share before rounding, for show only; the final figure comes from
  // proratedStorageMl. With a fee of 10, for instance, 10 * 11 / 30 would read 3.7. The line above
  // the example in the card describes the rounding as downward, with at least 1ml.
  const quotient = ((STORAGE_FEE_ML * daysLeft) / monthDays).toFixed(1)
  return `예) ${monthDays}일 달의 ${day}일에 저장 → ${STORAGE_FEE_ML} × ${daysLeft} ÷ ${monthDays} = ${quotient} → ${proratedStorageMl(daysLeft, monthDays)}ml`
}

/**
 * What the two cards for scheduled letters have in common. They differ in their description and in
 * their switch: one needs storageFees, the other stands unless it is on. The const assertion keeps
 * the kind a literal, so that the spread copies still fit GuideCard.
 */
const POSTAGE_LATER = {
  kind: 'sendLater',
  title: '편지 우편료 - 예약한 편지',
  amount: `-${LETTER_SEND_COST_ML}ml`,
  path: COMPOSE_PATH,
} as const
/**
 * Serves as the third step of the long description and as the whole of the short one, so both tell
 * the same about the day of delivery.
 */
const POSTAGE_ON_THE_DAY = `전달되는 날 — 편지 우편료로 한 통에 ${LETTER_SEND_COST_ML}ml를 사용해요. 모자라도 편지는 그대로 전달돼요`

/**
 * With storageFees on, the long sendLater card and the schedule card are shown; with it off, the
 * short sendLater card stands alone for both. The wordsFirst drawing is used again here for AI
 * writing help, which doesn't clash with the card of that kind among the earnings, as the two
 * lists are never drawn together. The portrait card reads as free when its cost is 0, instead of
 * showing a minus before nothing.
 */
const SPENDING: GuideCard[] = [
  {
    kind: 'send',
    title: '편지 우편료 - 지금',
    amount: `-${LETTER_SEND_COST_ML}ml`,
    description: `지금 보내기를 누르면 편지가 바로 전달되면서 편지 우편료로 한 통에 ${LETTER_SEND_COST_ML}ml를 사용해요. 받는 사람이 여러 명이어도, 나에게 보내는 편지여도 한 통이에요. 벨루가 모자라면 보내기 전에 알려 드려요`,
    path: COMPOSE_PATH,
  },
  {
    ...POSTAGE_LATER,
    description: [
      '예약한 편지(곧·약속·마지막 편지)는 세 가지로 써요.\n',
      '① 저장할 때 — 그 달 남은 날만큼 편지 보관료를 일할로 먼저 써요.',
      `   ${STORAGE_FEE_ML}ml × 남은 날 ÷ 그 달 일수(내림, 최소 1ml)`,
      `   ${storageExample(20, 30)}\n`,
      `② 매월 1일 — 기다리는 동안 편지 보관료로 한 달에 ${STORAGE_FEE_ML}ml를 써요.\n`,
      `③ ${POSTAGE_ON_THE_DAY}`,
    ].join('\n'),
    needs: 'storageFees',
  },
  { ...POSTAGE_LATER, description: POSTAGE_ON_THE_DAY, unless: 'storageFees' },
  {
    kind: 'schedule',
    title: '편지 보관료',
    amount: `-${STORAGE_FEE_ML}ml / 통·월`,
    description: [
      `전달을 기다리는 예약 편지를 맡아 두는 값이에요. 한 통이 한 달에 ${STORAGE_FEE_ML}ml(약 ${priceLabel(STORAGE_FEE_ML * VELU_KRW_PER_ML)})예요.`,
      '· 보낸 편지·임시 저장·받은 편지는 세지 않아요',
      '매월 1일에 써요. 모자라도 편지는 그대로 전달돼요',
    ].join('\n\n'),
    path: '/settings/plan',
    needs: 'storageFees',
  },
  {
    kind: 'narration',
    title: 'AI 낭독 영상 생성',
    amount: `-${NARRATION_RATE}`,
    description: `내가 쓴 편지를 내 사진과 목소리로 읽어주는 낭독 영상을 만들 때마다, 영상 길이(편지 길이에 비례)만큼 1초당 1ml씩, 적어도 ${NARRATION_MIN_ML}ml가 줄어들어요. 새로운 사진으로 다시 만들 때도 똑같이 줄어들어요`,
  },
  {
    kind: 'musicLetter',
    needs: 'musicLetter',
    title: '음악 편지 만들기',
    amount: `-${MUSIC_LETTER_COST_ML}ml`,
    description: `내가 쓴 편지를 한글 가사의 노래로 만들 때마다 ${MUSIC_LETTER_COST_ML}ml씩 줄어들어요. 편지를 보낼 때 음악 편지를 고르면 돼요. 노래를 만들지 못하면 그대로 돌려드려요`,
  },
  {
    kind: 'wordsFirst',
    title: 'AI 글쓰기 도움',
    amount: `-${AI_CALL_ML}ml / 회`,
    description: `초안 쓰기, 다듬기, 제목 추천, 맞춤법, 이모지처럼 AI가 글을 도울 때마다 ${AI_CALL_ML}ml씩 쌓여요. ${AI_GAUGE_ML}ml가 차면 벨루에서 한 번에 나가고 알림이 가요`,
    path: '/settings/plan?go=ai-usage',
  },
  {
    kind: 'photoGen',
    title: '내 사진 생성',
    amount: PORTRAIT_GENERATION_COST_ML > 0 ? `-${PORTRAIT_GENERATION_COST_ML}ml` : '무료',
    description:
      'AI가 사진 속 얼굴을 분석해서, 낭독 영상에 쓸 일상 사진과 정장 사진을 새로 그려줘요. 한 번에 일상 사진 4장, 정장 사진 1장이 만들어지고, 3D나 일러스트 캐릭터로도 만들 수 있어요',
  },
]

/**
 * The Record type demands a list for each group, so a new chip above won't compile until its cards
 * are given.
 */
export const GUIDE_CARDS: Record<GuideGroup, GuideCard[]> = { earn: EARNING, spend: SPENDING }

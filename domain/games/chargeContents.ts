/*
 * Describes the daily ways to earn ml: their texts, rewards, looks and routes, as one list. The
 * ids come from the keys of `CHARGE_REASON_OF`, and the amounts from the wallet's prices, so
 * neither is defined here. The entries spread in `playedAt` and `upTo` for the fields that go
 * together, and the banner adds up `rewardMl` over the list to say what a day still holds.
 */
import { NARRATION_VOICE } from '@/domain/menuNames'
import { ALIVE_HELLO_ML, DAILY_READ_ML, GAME_REWARD_ML } from '@/domain/wallet/prices'
import type { CHARGE_REASON_OF } from './chargeReasons'

export const DAILY_READ_COLOR = '#00FFA8'
export const SPELLING_QUIZ_COLOR = '#E95966'
export const CHOSUNG_QUIZ_COLOR = '#4D5A8C'
export const WORD_CHAIN_COLOR = '#C75937'
export const WORD_RAIN_COLOR = '#F6FF00'
export const CROSSWORD_COLOR = '#8E6CF2'

/**
 * A new id starts in `CHARGE_REASON_OF`. The compiler then asks for a name in the banner's
 * `CHARGE_NAME_OF`, but not for an entry in `CHARGE_CONTENTS`, which is a plain array.
 */
export type ChargeId = keyof typeof CHARGE_REASON_OF

/** One of the daily ways to earn ml. */
export type ChargeContent = {
  /**
   * Also the key by which the banner looks up whether it is done and, through its reason, what it
   * has paid today.
   */
  id: ChargeId
  titleLines: [string, string]
  descLines: [string, string]
  /** The most that it earns in a day. */
  rewardMl: number
  /** In place of the plain amount. */
  rewardLabel?: string
  cycleLabel: string
  /** Of its card's shape, and of the liquid on its screen. */
  circleColor: string
  /** Without one it is a circle. */
  shape?: 'quad' | 'semis' | 'quarter' | 'star4' | 'triangle' | 'grid'
  /**
   * Only `ALIVE_HELLO` sets its own labels for the two states.
   */
  statusLabels?: { pending: string; done: string }
  route: string
  /**
   * `playedAt` fills it in; `ALIVE_HELLO` has no practice and leaves it out.
   */
  practiceRoute?: string
  /** The service day on which it appeared. */
  launchedAt?: string
}

/**
 * Adds the practice flag as the first query parameter, so `route` must not have a query of its
 * own: "/settings/wordchain" becomes "/settings/wordchain?practice=1".
 */
const playedAt = (route: string) => ({ cycleLabel: '매일', route, practiceRoute: `${route}?practice=1` })
/**
 * Keeps the number and its label in step: `upTo(5)` gives 5 and "+최대 5ml".
 */
const upTo = (rewardMl: number) => ({ rewardMl, rewardLabel: `+최대 ${rewardMl}ml` })

/** Home has a card for this one, too. */
export const ALIVE_HELLO = {
  id: 'alive-hello',
  titleLines: ['오늘도', '잘 있어요'],
  descLines: ['오늘도 잘 지낸다고 남겨 주세요', `하루 한 번, 벨루가 ${ALIVE_HELLO_ML}ml 모여요`],
  rewardMl: ALIVE_HELLO_ML,
  circleColor: '#FDFF00',
  shape: 'quad',
  statusLabels: { pending: '안부 남기기', done: '안부 남겼어요' },
  cycleLabel: '매일',
  route: '/trigger/alive',
} satisfies ChargeContent

/**
 * The order matters to the banner, which picks from the open contents in this order and with a
 * `pick` of 0 names the first. An entry without `launchedAt` never counts as new.
 */
export const CHARGE_CONTENTS: ChargeContent[] = [
  {
    id: 'daily-read',
    titleLines: ['따라 읽기', '한 줄'],
    descLines: ['오늘의 한마디를 내 목소리로 또박또박 읽어요', `남길 목소리는 ‘${NARRATION_VOICE}’에 담아요`],
    rewardMl: DAILY_READ_ML,
    circleColor: DAILY_READ_COLOR,
    ...playedAt('/settings/daily-event'),
  },
  ALIVE_HELLO,
  {
    id: 'spelling-quiz',
    titleLines: ['둘 중', '하나만'],
    descLines: ['헷갈리는 맞춤법을 골라 보세요', '바르게 쓴 글이 마음을 더 또렷이 전해요'],
    ...upTo(GAME_REWARD_ML['spelling-quiz']),
    circleColor: SPELLING_QUIZ_COLOR,
    shape: 'semis',
    ...playedAt('/settings/spelling-quiz'),
  },
  {
    id: 'chosung-quiz',
    titleLines: ['초성만 보고', '맞혀 봐'],
    descLines: ['ㅅㄹㅎ 하나만 보고도', '사랑해를 떠올려요'],
    ...upTo(GAME_REWARD_ML['chosung-quiz']),
    circleColor: CHOSUNG_QUIZ_COLOR,
    shape: 'quarter',
    ...playedAt('/settings/chosung-quiz'),
  },
  {
    id: 'word-chain',
    titleLines: ['끝말', '이어 가기'],
    descLines: ['앱이 항복할 때까지 이어 가요', '이을 때마다 벨루가 쌓여요'],
    ...upTo(GAME_REWARD_ML['word-chain']),
    circleColor: WORD_CHAIN_COLOR,
    shape: 'star4',
    ...playedAt('/settings/wordchain'),
  },
  {
    id: 'word-rain',
    titleLines: ['떨어지는', '말 받아쓰기'],
    descLines: ['위에서 내려오는 말을 닿기 전에', '똑같이 쳐서 막아 보세요'],
    ...upTo(GAME_REWARD_ML['word-rain']),
    circleColor: WORD_RAIN_COLOR,
    shape: 'triangle',
    ...playedAt('/settings/wordrain'),
  },
  {
    id: 'crossword',
    titleLines: ['칸을 채우는', '낱말 퍼즐'],
    descLines: ['가로세로 뜻풀이를 보고 칸을 채워요', '맞힌 글자가 다른 낱말의 실마리가 돼요'],
    ...upTo(GAME_REWARD_ML.crossword),
    circleColor: CROSSWORD_COLOR,
    shape: 'grid',
    ...playedAt('/settings/crossword'),
    launchedAt: '2026-10-16',
  },
]

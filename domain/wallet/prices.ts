import { grouped } from '@/domain/korean/koreanNumbers'
import { clamp } from '@/domain/math/clamp'
import { sum } from '@/domain/math/sum'

// What things earn and cost in 벨루, the app's currency, counted in ml. The service books by these same numbers.

export const SIGNUP_BONUS_ML = 100
/** For the user who brought someone, and for that someone, when they write their first letter. */
export const INVITE_REWARD_ML = 100
export const INVITEE_BONUS_ML = 50
export const PHOTO_FIRST_ML = 50
export const VOICE_FIRST_ML = 50
export const SIGNATURE_FIRST_ML = 30
export const DAILY_MEMO_ML = 3
/** For each frequent word in the profile. */
export const WORD_REWARD_ML = 3
export const ALIVE_HELLO_ML = 3
export const DAILY_READ_ML = 5

/** The most that each game gives in a day, at 1 ml for a hit. */
export const GAME_REWARD_ML = { 'spelling-quiz': 3, 'chosung-quiz': 3, 'word-chain': 3, 'word-rain': 10, crossword: 5 }
export const GAMES_DAILY_MAX_ML = sum(Object.values(GAME_REWARD_ML))

/** For any letter: a card, a postcard or one by hand as well. */
export const LETTER_SEND_COST_ML = 7
/** For each month that a letter waits to be delivered. */
export const STORAGE_FEE_ML = 3
export const MUSIC_LETTER_COST_ML = 30
export const PORTRAIT_GENERATION_COST_ML = 10
export const NARRATION_MIN_ML = 5
export const NARRATION_SECONDS_PER_ML = 1
export const NARRATION_RATE = `1ml/${NARRATION_SECONDS_PER_ML === 1 ? '' : NARRATION_SECONDS_PER_ML}초`

/** One call of writing help fills the gauge by this much; a full gauge is charged and starts again. */
export const AI_CALL_ML = 1
export const AI_GAUGE_ML = 30

/** What keeping a letter costs for some days of a month. */
export const proratedStorageMl = (days: number, monthDays: number) =>
  clamp(Math.floor((STORAGE_FEE_ML * days) / monthDays), 1, STORAGE_FEE_ML)

export const VELU_KRW_PER_ML = 10

export const priceLabel = (won: number) => `${grouped(won)}원`

const pack = (baseMl: number, bonusPct: number) => {
  const bonusMl = Math.floor((baseMl * bonusPct) / 100)
  return {
    id: `velu_${baseMl}`,
    priceKrw: baseMl * VELU_KRW_PER_ML,
    baseMl,
    bonusPct,
    bonusMl,
    totalMl: baseMl + bonusMl,
  }
}

export type VeluPack = ReturnType<typeof pack>

export const bonusLabel = ({ baseMl, bonusMl }: VeluPack) => `기본 ${grouped(baseMl)}ml + 보너스 ${grouped(bonusMl)}ml`

/** All that a pack holds, with its parts where it has a bonus. */
export const packAmountLabel = ({ totalMl, baseMl, bonusMl }: VeluPack) =>
  `${grouped(totalMl)}ml${bonusMl > 0 ? ` (기본 ${grouped(baseMl)} + 보너스 ${grouped(bonusMl)})` : ''}`

/** The packs on sale, smallest first, so that the first that covers an amount is the cheapest that does. */
export const VELU_PACKS = [
  pack(100, 0),
  pack(300, 0),
  pack(500, 0),
  pack(1000, 3),
  pack(2000, 5),
  pack(3000, 8),
  pack(5000, 10),
] as const

export const packOf = (id: string) => VELU_PACKS.find(pack => pack.id === id)

/** The cheapest pack that holds so much, or the largest. */
export const packFor = (ml: number) => VELU_PACKS.reduce((pack, larger) => (pack.totalMl >= ml ? pack : larger))

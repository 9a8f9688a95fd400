import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'

/** The reasons of entries that belong to one letter, whose people they show. */
export const LETTER_REASONS = new Set([
  'letter_send',
  'delivery_reward',
  'schedule_reward',
  'schedule_reward_reverted',
  'narration_generation',
  'narration_refund',
])

export const GAME_REASONS = new Set(['spelling_quiz', 'chosung_quiz', 'wordchain', 'word_rain', 'crossword'])

/** Followed by the number of words, so that each milestone has a reason of its own. */
export const WORDS_MILESTONE = 'words_milestone_'

export const chipLabelOf = ({ reason, label }: PointTransaction) => (reason === 'daily_event' ? '따라 읽기' : label)

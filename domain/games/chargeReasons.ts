/** The ledger's reason for each of the daily ways to earn ml. */
export const CHARGE_REASON_OF = {
  'daily-read': 'daily_event',
  'alive-hello': 'alive_check',
  'spelling-quiz': 'spelling_quiz',
  'chosung-quiz': 'chosung_quiz',
  'word-chain': 'wordchain',
  'word-rain': 'word_rain',
  crossword: 'crossword',
} as const

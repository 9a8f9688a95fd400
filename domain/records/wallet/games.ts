// The daily games. A `date` is the service day, the calendar date in Korea, to which a record belongs.

/** What a write of today's run has earned. */
export type Grant = {
  /** 0 also when a right answer had been paid before. */
  grantedMl: number
  /** The balance after it. */
  veluTotal: number
}

/** The answer to a write of today's run, with the whole day as it stands now. */
type Played<Day> = Grant & { state: Day }

export type DailyEventToday = { date: string; phrase: string; completed: boolean }
export type DailyEventCompletion = Grant & { date: string; phrase: string }

type QuizDay = { date: string; completed: boolean; rightCount: number; grantedMl: number }

export type SpellingQuestion = {
  id: string
  options: string[]
  answered: boolean
  /** These three once it is answered. */
  chosen?: string
  correct?: string
  right?: boolean
}
export type SpellingQuizDay = QuizDay & { questions: SpellingQuestion[] }
export type SpellingAnswerResult = Played<SpellingQuizDay> & { right: boolean; correct: string }
export type SpellingQuizPractice = { questions: { id: string; options: string[]; correct: string }[] }

/** How far the guessing of one word has come. */
export type GuessProgress = {
  /** Wrong answers so far. */
  tries: number
  triesLeft: number
  /** Guessed, or out of tries. */
  done: boolean
  right: boolean
  /** Once it is done. */
  answer?: string
}

type Clue = {
  /** In syllables. */
  length: number
  /** Short enough for a chip. */
  hint: string
  hintText?: string
}

export type GuessResult<Day> = Played<Day> &
  Pick<GuessProgress, 'right' | 'done' | 'triesLeft'> & {
    /** Once the word is done. */
    correct?: string
  }

/** `correct` comes with a wrong answer too: in practice the app counts the tries. */
export type PracticeCheck = { right: boolean; correct: string }

export type ChosungClue = Clue & {
  id: string
  /** One initial consonant for each syllable. */
  chosung: string
  /** The consonants, with the leading syllables that misses have given away. */
  revealed: string
}
export type ChosungQuestion = ChosungClue & GuessProgress
export type ChosungQuizDay = QuizDay & { questions: ChosungQuestion[] }
export type ChosungAnswerResult = GuessResult<ChosungQuizDay>
export type ChosungPractice = { questions: ChosungClue[] }

export type CrosswordClue = Clue & {
  /** Its place among the words of the puzzle. */
  index: number
  /** The number in its first cell, which words that start there share. */
  n: number
  dir: 'across' | 'down'
  /** Row and column of its first cell. */
  r: number
  c: number
}
export type CrosswordWord = CrosswordClue & GuessProgress
export type CrosswordDay = QuizDay & { puzzleId: string; size: number; words: CrosswordWord[] }
export type CrosswordAnswerResult = GuessResult<CrosswordDay>
export type CrosswordPractice = { puzzleId: string; size: number; words: CrosswordClue[] }

export type ChainWord = { by: 'me' | 'app'; word: string }
export type WordChainDay = {
  date: string
  /** Oldest first; the app begins. */
  words: ChainWord[]
  chances: number
  /** The user's accepted words. */
  links: number
  finished: boolean
  /** The app had no answer, the chances are used up, or the user stopped. */
  result: 'win' | 'out' | 'quit' | null
  grantedMl: number
}
export type ChainRefusal = 'not_hangul' | 'too_short' | 'wrong_start' | 'already_used' | 'unknown_word' | 'check_failed'
/** An accepted word without a `reply` has made the app give up. A finished chain refuses without a `reason`. */
export type ChainVerdict = { ok: boolean; reason?: ChainRefusal; reply?: string }
export type ChainPlayResult = ChainVerdict & Played<WordChainDay>
export type ChainPracticeStart = { word: string }

export type WordRainDay = {
  date: string
  /** In the order in which they fall. */
  words: string[]
  /** For each word: caught, missed, or not yet played. */
  results: (boolean | null)[]
  completed: boolean
}
export type WordRainResult = Played<WordRainDay>
export type WordRainPractice = { words: string[] }

/** What the daily ways to earn ml have brought. */
export type ChargeStats = {
  todayMl: number
  todayByReason: Partial<Record<string, number>>
  /** The last seven, today last. */
  days: { date: string; ml: number }[]
  /** The reason by which most people have earned in those days. */
  popularReason?: string
}

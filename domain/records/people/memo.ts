import type { Recipient } from './recipient'

/** A question about one of the user's people, or about one of their own selves. */
export type DailyMemoPrompt = {
  /** Of one of the user's own selves, the id is "self:" and the persona's id. */
  recipient: Pick<Recipient, 'id' | 'name' | 'avatarUrl' | 'isPet' | 'relation' | 'gender'> & { isSelf: boolean }
  question: string
  example?: string
}

/** A line that was left about someone whose notes were full. */
export type MemoLine = { id: string; text: string; createdAt: string }

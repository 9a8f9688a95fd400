/** How a receiver answers a letter. */
type Reaction = {
  key: string
  emoji: string
  label: string
  /** Follows the letter's title in a feed. */
  sentence: string
  push: string
}

/** In the order of the reaction bar. */
export const REACTIONS = [
  { key: 'heart', emoji: '❤️', label: '좋아요', sentence: '편지를 좋아해요', push: '좋아해요' },
  { key: 'smile', emoji: '😄', label: '기뻐요', sentence: '편지를 읽고 기뻐해요', push: '기뻐해요' },
  { key: 'wow', emoji: '😲', label: '놀랐어요', sentence: '편지를 읽고 놀랐어요', push: '깜짝 놀랐어요' },
  { key: 'touched', emoji: '🥹', label: '뭉클해요', sentence: '편지를 읽고 뭉클했어요', push: '뭉클했어요' },
  { key: 'cry', emoji: '😢', label: '눈물나요', sentence: '편지를 읽고 눈물이 났어요', push: '눈물이 났어요' },
  {
    key: 'hug',
    emoji: '🫂',
    label: '안아주고 싶어요',
    sentence: '편지를 읽고 안아주고 싶어 해요',
    push: '안아주고 싶어 해요',
  },
  { key: 'clap', emoji: '👏', label: '응원해요', sentence: '편지에 응원의 박수를 보냈어요', push: '박수를 보냈어요' },
] as const satisfies readonly Reaction[]

export const reactionOf = (key: string | null | undefined): Reaction | null =>
  REACTIONS.find(reaction => reaction.key === key) ?? null

/** Whether and how the reader of a letter has reacted to it. */
export type ReactionState = { likedAt?: string | null; reaction?: string | null }

/** The key of a reader's reaction. One from the time when there were only hearts names none. */
export const currentReaction = ({ likedAt, reaction }: ReactionState) => (likedAt ? reaction || 'heart' : null)

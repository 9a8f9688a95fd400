import type { DailyMemoPrompt, MemoLine } from '@/domain/records/people/memo'
import { DAILY_MEMO_ML } from '@/domain/wallet/prices'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { hydrateAvatar } from '@/services/media/mediaPaths'

const { memos, recipients } = ENDPOINTS

type PromptAnswer = { prompt?: DailyMemoPrompt | null; rewardMl?: number }

const readPrompt = async (answer: Promise<{ data: PromptAnswer }>) => {
  const { prompt, rewardMl = DAILY_MEMO_ML } = (await answer).data
  return { prompt: prompt ? { ...prompt, recipient: hydrateAvatar(prompt.recipient) } : null, rewardMl }
}

/** One line to save: whom it is about, and the question that it answers. */
type MemoDraft = { recipientId: string; text: string; question: string }

export type SavedMemo = {
  rewardMl: number
  /** All notes about that person now; null when the answer doesn't tell. */
  notes: string[] | null
  /** False when the notes were full. */
  noteAdded: boolean
}

/** The question of the day about one of the user's people or own selves, and the lines left in answer. */
export const dailyMemoService = {
  prompt: () => readPrompt(api.get(memos.prompt)),
  /** Asks for another person or question. */
  refresh: () => readPrompt(api.post(memos.refresh, {})),
  save: async (memo: MemoDraft): Promise<SavedMemo> => {
    const { data } = await api.post<Partial<SavedMemo>>(memos.save, memo)
    return {
      rewardMl: data.rewardMl ?? 0,
      notes: Array.isArray(data.notes) ? data.notes : null,
      noteAdded: data.noteAdded !== false,
    }
  },
  /** The lines for which somebody's notes had no room, newest first, a page at a time. `next` is before when there are more. */
  ofRecipient: async (id: string, before?: string) => {
    type Page = { memos?: MemoLine[]; next?: string | null }
    const { data } = await api.get<Page>(recipients.memos(encodeURIComponent(id)), { params: { before } })
    return { memos: data.memos ?? [], next: data.next ?? undefined }
  },
  remove: async (id: string, memoId: string) => {
    await api.delete(recipients.memo(encodeURIComponent(id), memoId), { once: true })
  },
  /** No more questions today. */
  dismiss: async () => (await api.post<unknown>(memos.dismiss, {})).data,
}

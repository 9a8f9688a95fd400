/*
 * Turns the sentence from onboarding into a letter and delivers it at once. The body is made
 * first, then the title from that body, and both have a fallback, so trouble with the AI doesn't
 * hold the letter back. `deliverLetter` then creates and shares it, noting its progress as it
 * goes. If that fails, the user sees a toast and the caller gets null instead of an error.
 */
import { deliverLetter } from '@/components/delivery/save/deliverLetter'
import { applyMarks, splitUnits } from '@/domain/letters/text/emojiMarks'
import { hasEmoji } from '@/domain/letters/text/emojiRuns'
import type { LetterNotes, LetterProgress } from '@/domain/records/letters/draft'
import type { ComposeDraft, Message } from '@/domain/records/letters/message'
import { messageService } from '@/services/letters/message'
import type { LetterCalls } from '@/services/letters/messageQueries'
import { queryClient } from '@/services/lifecycle/queryClient'
import { aiService } from '@/services/writing/ai'
import { useAuthStore } from '@/stores/account/auth'
import { useOnboardingLetterStore } from '@/stores/account/onboardingLetter'
import { notesInFile } from '@/stores/letters/composeAutosave'
import { showToast } from '@/stores/notices/toast'
import { selfRecipient } from '@/stores/people/selfPersona'

const MAX_TITLE_LENGTH = 14
const NOT_SENT_SHOWN_MS = 5000

/**
 * The marks refer to the units that were sent, so the same `units` must be used to apply them. A
 * failure is left to `bodyFor`.
 */
async function withEmojis(sentence: string): Promise<string> {
  const units = splitUnits(sentence)
  const { marks } = await aiService.emojify(
    units.map(({ text }) => text),
    0,
    [],
    true,
  )
  return applyMarks(sentence, units, marks).text
}

async function bodyFor(sentence: string): Promise<string> {
  const body = await withEmojis(sentence).catch(() => sentence)
  // The seedling follows the plain sentence when neither the user nor the AI supplied an emoji.
  return hasEmoji(body) ? body : `${sentence} 🌱`
}

/**
 * The ellipsis counts towards the limit: 15 letters give the first 13 and '…', which is 14.
 */
function beginningOf(sentence: string): string {
  if (sentence.length <= MAX_TITLE_LENGTH) return sentence
  // `slice` counts UTF-16 units, and many emojis take two. A cut between them leaves a lone first
  // half, which wouldn't display properly.
  const halfEmoji = /[\uD800-\uDBFF]$/
  return `${sentence.slice(0, MAX_TITLE_LENGTH - 1).replace(halfEmoji, '')}…`
}

async function titleFor(body: string, sentence: string): Promise<string> {
  // A failed request and a blank title end alike: the start of the sentence becomes the title.
  const title = await aiService.title({ body, auto: true }).catch(() => '')
  return title.trim() || beginningOf(sentence)
}

/** A rehearsal leaves nothing for compose to offer. */
function rehearsalNotes(): LetterNotes {
  // Held in memory for this one delivery, so it can read back what it noted.
  let progress: LetterProgress = { saveKey: null, written: null }
  return {
    read: () => progress,
    note: news => {
      progress = { ...progress, ...news }
    },
    close: () => {},
  }
}

/** Sends the sentence of onboarding as a letter to the user's present self. Gives null when that wasn't possible. */
export async function sendFirstLetter(testRun = false): Promise<Pick<Message, 'id'> | null> {
  const sentence = useOnboardingLetterStore.getState().sentence.trim()
  const { user } = useAuthStore.getState()
  // Without a sentence or a signed-in user nothing is requested and no toast appears.
  if (!sentence || !user) return null

  const body = await bodyFor(sentence)
  const title = await titleFor(body, sentence)
  const draft = { title, body, recipients: [selfRecipient(user)] }
  const calls: LetterCalls = {
    cache: queryClient,
    create: messageService.create,
    update: ({ id, data, from }) => messageService.update(id, data, from),
    // Each share from here asks for the free first letter; `testRun` marks a rehearsal.
    shareNow: ({ id, from }) => messageService.shareNow(id, from, { firstFree: true, testRun }),
  }
  const record: ComposeDraft = { ...draft, deliveryMode: 'live_share' }
  const notes = testRun ? rehearsalNotes() : notesInFile({ draft, side: {} })
  try {
    // The `await` is needed: a bare returned promise would reject outside this `try`, and the
    // caller would get the error.
    return await deliverLetter(calls, { record, options: {}, isNow: true }, notes)
  } catch (error) {
    console.warn('[onboarding] 첫 편지 보내기 실패(무시하고 진행):', error)
    // A rehearsal kept no notes, so it can't promise that the letter can be continued in compose.
    const where = testRun ? '' : '\n‘쓰기’에서 이어서 보낼 수 있어요'
    showToast(`첫 편지를 보내지 못했어요${where}`, 'error', NOT_SENT_SHOWN_MS)
    return null
  }
}

import { draftOfKey } from '@/domain/agent/entries'
import { messageService } from '@/services/letters/message'
import { isNotFound, isUnanswered } from '@/services/refusal'
import { agentService } from '@/services/writing/agent'
import { agentNotes, forgetAgentLetter, useAgentLetters } from '@/stores/letters/agentLetters'

/**
 * What has become of a draft that an earlier try has written: only the server knows. One that was deleted, or that goes
 * its own way since somebody has changed it, is "new" again.
 */
export async function whereabouts(key: string): Promise<'new' | 'written' | 'sent'> {
  const { saveKey, written } = agentNotes(key).read()
  if (!written) return 'new'
  const letter = await messageService.get(written.id).catch(error => {
    if (isNotFound(error)) return null
    throw error
  })
  const to = draftOfKey(key)?.recipientId
  const isToThem = to === undefined || letter?.recipients.some(({ id }) => id === to)
  if (letter?.status === 'sent' && isToThem) return 'sent'
  if (letter && letter.status !== 'sent' && (letter.saveKey ?? saveKey) === saveKey) return 'written'
  forgetAgentLetter(key)
  return 'new'
}

/** Has the talk's history tell what was sent at earlier visits, also when its answer was lost. Never fails. */
export async function settleEarlier() {
  const { letters, sendingKey } = useAgentLetters.getState()
  const settle = async (key: string) => {
    const draft = draftOfKey(key)
    // A postcard is gone with its visit.
    if (!draft) return forgetAgentLetter(key)
    const isSent = letters[key]?.isSent || (await whereabouts(key)) === 'sent'
    if (!isSent) return
    await agentService.draftSent(draft.recipientId, draft.draft).catch(error => {
      if (isUnanswered(error)) throw error
    })
    forgetAgentLetter(key)
  }
  const earlier = Object.keys(letters).filter(key => key !== sendingKey)
  await Promise.allSettled(earlier.map(settle))
}

import { defaultDraftTone } from '@/domain/letters/text/tones'
import { useMessages } from '@/services/letters/messageQueries'
import { useRecipients } from '@/services/people/recipientQueries'

/** The tone of an AI draft that is for no one yet. */
export function useDefaultDraftTone() {
  const { data: recipients = [] } = useRecipients()
  const { data: letters = [] } = useMessages()
  return defaultDraftTone(
    recipients,
    letters.filter(({ status }) => status === 'sent'),
  )
}

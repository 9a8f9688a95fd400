import { defaultDraftTone } from '../domain/tones'
import { useMessages } from './messageQueries'
import { useRecipients } from './recipientQueries'

/** The tone of an AI draft that is for no one yet. */
export function useDefaultDraftTone() {
  const { data: recipients = [] } = useRecipients()
  const { data: letters = [] } = useMessages()
  return defaultDraftTone(
    recipients,
    letters.filter(({ status }) => status === 'sent'),
  )
}

import type { Beginning } from '@/components/kit/screens/startLetter'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'

/** A letter that is for nobody yet goes to whom the write menu was opened for, if the way to it led through the menu. */
export function withMenuPreset(beginning: Beginning): Beginning {
  const { returnOnBack, recipient, replyTo } = useComposeSheetStore.getState()
  if (!returnOnBack || !recipient || beginning.draft.recipients?.length) return beginning
  return { ...beginning, draft: { ...beginning.draft, recipients: [recipient] }, replyTo }
}

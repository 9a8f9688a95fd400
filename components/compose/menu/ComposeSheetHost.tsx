import { useComposeSheetStore } from '@/stores/letters/composeSheet'
import { ComposeSheet } from './ComposeSheet'

/** The write menu over whatever is on screen. */
export function ComposeSheetHost() {
  const { open, action, closeSheet } = useComposeSheetStore()
  return <ComposeSheet visible={open} initialAction={action} onClose={closeSheet} />
}

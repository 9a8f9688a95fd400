import { useComposeSheetStore } from '../../stores/composeSheet'
import { ComposeSheet } from '../compose/ComposeSheet'

/** The write menu over whatever is on screen. */
export function ComposeSheetHost() {
  const { open, action, closeSheet } = useComposeSheetStore()
  return <ComposeSheet visible={open} initialAction={action} onClose={closeSheet} />
}

/*
 * Puts the outside panel into the kit's common screen frame.
 */
import { OutsidePanel } from '@/components/dev/OutsidePanel'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevOutsideScreen() {
  return (
    <Screen>
      <OutsidePanel />
    </Screen>
  )
}

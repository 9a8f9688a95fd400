/*
 * Shows the small control samples inside the kit's common screen frame.
 */
import { ControlSamples } from '@/components/dev/ControlSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevControlsScreen() {
  return (
    <Screen>
      <ControlSamples />
    </Screen>
  )
}

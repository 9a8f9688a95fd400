/*
 * Shows the waiting samples inside the kit's common screen frame.
 */
import { WaitSamples } from '@/components/dev/WaitSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevWaitsScreen() {
  return (
    <Screen>
      <WaitSamples />
    </Screen>
  )
}

/*
 * Shows the sealing and sending samples inside the kit's screen frame.
 */
import { SendingSamples } from '@/components/dev/SendingSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevSendingScreen() {
  return (
    <Screen>
      <SendingSamples />
    </Screen>
  )
}

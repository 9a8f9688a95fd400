/*
 * Shows the phone proof samples inside the kit's common screen frame.
 */
import { PhoneProofSamples } from '@/components/dev/PhoneProofSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevPhoneScreen() {
  return (
    <Screen>
      <PhoneProofSamples />
    </Screen>
  )
}

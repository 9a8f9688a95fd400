import { PhoneProofSamples } from '../../components/dev/PhoneProofSamples'
import { Screen } from '../../components/kit/Screen'

export default function DevPhoneScreen() {
  return (
    <Screen>
      <PhoneProofSamples />
    </Screen>
  )
}

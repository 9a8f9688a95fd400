import { WaitSamples } from '../../components/dev/WaitSamples'
import { Screen } from '../../components/kit/Screen'

export default function DevWaitsScreen() {
  return (
    <Screen>
      <WaitSamples />
    </Screen>
  )
}

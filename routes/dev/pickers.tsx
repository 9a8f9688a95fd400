import { PickerSamples } from '../../components/dev/PickerSamples'
import { Screen } from '../../components/kit/Screen'

export default function DevPickersScreen() {
  return (
    <Screen>
      <PickerSamples />
    </Screen>
  )
}

/*
 * Puts the wheel and date picker samples into the kit's screen frame.
 */
import { PickerSamples } from '@/components/dev/PickerSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevPickersScreen() {
  return (
    <Screen>
      <PickerSamples />
    </Screen>
  )
}

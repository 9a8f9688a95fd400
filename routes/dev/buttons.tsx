/*
 * Shows the button samples inside the kit's common screen frame.
 */
import { ButtonSamples } from '@/components/dev/ButtonSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevButtonsScreen() {
  return (
    <Screen>
      <ButtonSamples />
    </Screen>
  )
}

/*
 * Shows the text samples inside the kit's common screen frame.
 */
import { TextSamples } from '@/components/dev/TextSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevTextScreen() {
  return (
    <Screen>
      <TextSamples />
    </Screen>
  )
}

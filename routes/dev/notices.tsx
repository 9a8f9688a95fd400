/*
 * Shows the toast and notice samples inside the kit's common screen frame.
 */
import { NoticeSamples } from '@/components/dev/NoticeSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevNoticesScreen() {
  return (
    <Screen>
      <NoticeSamples />
    </Screen>
  )
}

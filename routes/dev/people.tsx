/*
 * Shows the people sheet samples inside the kit's common screen frame.
 */
import { PeopleSheetSamples } from '@/components/dev/PeopleSheetSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevPeopleScreen() {
  return (
    <Screen>
      <PeopleSheetSamples />
    </Screen>
  )
}

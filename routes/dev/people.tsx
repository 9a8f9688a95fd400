import { PeopleSheetSamples } from '../../components/dev/PeopleSheetSamples'
import { Screen } from '../../components/kit/Screen'

export default function DevPeopleScreen() {
  return (
    <Screen>
      <PeopleSheetSamples />
    </Screen>
  )
}

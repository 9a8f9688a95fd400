import { PeopleSheetSamples } from '../../components/dev/PeopleSheetSamples'
import { PersonPieceSamples } from '../../components/dev/PersonPieceSamples'
import { PersonSamples } from '../../components/dev/PersonSamples'
import { Screen } from '../../components/kit/Screen'

export default function DevPeopleScreen() {
  return (
    <Screen>
      <PeopleSheetSamples />
      <PersonPieceSamples />
      <PersonSamples />
    </Screen>
  )
}

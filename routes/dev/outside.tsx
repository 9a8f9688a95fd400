import { OutsidePanel } from '../../components/dev/OutsidePanel'
import { Screen } from '../../components/kit/Screen'

export default function DevOutsideScreen() {
  return (
    <Screen>
      <OutsidePanel />
    </Screen>
  )
}

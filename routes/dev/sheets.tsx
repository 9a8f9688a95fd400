/*
 * Puts the sheet samples into the kit's common screen frame.
 */
import { SheetSamples } from '@/components/dev/SheetSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevSheetsScreen() {
  return (
    <Screen>
      <SheetSamples />
    </Screen>
  )
}

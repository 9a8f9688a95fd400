/*
 * Puts the media samples into the kit's common screen frame.
 */
import { MediaSamples } from '@/components/dev/MediaSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevMediaScreen() {
  return (
    <Screen>
      <MediaSamples />
    </Screen>
  )
}

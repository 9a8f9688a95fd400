/*
 * Puts the image samples into the kit's common screen frame.
 */
import { ImageSamples } from '@/components/dev/ImageSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevImagesScreen() {
  return (
    <Screen>
      <ImageSamples />
    </Screen>
  )
}

import { ImageSamples } from '../../components/dev/ImageSamples'
import { Screen } from '../../components/kit/Screen'

export default function DevImagesScreen() {
  return (
    <Screen>
      <ImageSamples />
    </Screen>
  )
}

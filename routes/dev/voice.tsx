/*
 * Puts the voice samples into the kit's common screen frame.
 */
import { VoiceSamples } from '@/components/dev/VoiceSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevVoiceScreen() {
  return (
    <Screen>
      <VoiceSamples />
    </Screen>
  )
}

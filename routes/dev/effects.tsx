/*
 * Puts the effect samples into the kit's common screen frame.
 */
import { EffectSamples } from '@/components/dev/EffectSamples'
import { Screen } from '@/components/kit/screens/Screen'

export default function DevEffectsScreen() {
  return (
    <Screen>
      <EffectSamples />
    </Screen>
  )
}

import { EffectSamples } from '../../components/dev/EffectSamples'
import { Screen } from '../../components/kit/Screen'

export default function DevEffectsScreen() {
  return (
    <Screen>
      <EffectSamples />
    </Screen>
  )
}

/*
 * Closes the sign-up with a scene whose start button sets off the finishing work. `hasStarted`
 * drives the whole page: once it is true the scene goes, the background turns from white to black
 * and the overlay shows the progress with its labels.
 */
import { View } from 'react-native'
import { AiGeneratingOverlay } from '@/components/kit/states/AiGeneratingOverlay'
import { useAnalyzingProgress } from '@/components/kit/states/useAnalyzingProgress'
import { CompletionScene } from '@/components/onboarding/CompletionScene'
import { useFinishOnboarding } from '@/components/onboarding/useFinishOnboarding'

const PROGRESS_LABELS = ['벨루를 준비하고 있어요…', '지금의 나에게 보낼 편지를 만들고 있어요…', '편지를 보내고 있어요…']

export default function Complete() {
  const { hasStarted, start } = useFinishOnboarding()
  const progress = useAnalyzingProgress(hasStarted, PROGRESS_LABELS)
  return (
    <View style={{ flex: 1, backgroundColor: hasStarted ? '#000000' : '#FFFFFF' }}>
      {!hasStarted && <CompletionScene onStart={start} />}
      <AiGeneratingOverlay visible={hasStarted} {...progress} />
    </View>
  )
}

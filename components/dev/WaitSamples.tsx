/*
 * Tries out the overlay for AI waiting in three looks. A button stores its look and starts the
 * wait; the progress hook and the overlay both follow isWaiting, which ends after 12 seconds or
 * when the overlay is closed.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { AiGeneratingOverlay } from '@/components/kit/states/AiGeneratingOverlay'
import { DRAFT_EXPECTED_MS, useAnalyzingProgress } from '@/components/kit/states/useAnalyzingProgress'
import { radius, useColors } from '@/components/kit/theme'
import { Sample } from './Sample'

const WAIT_MS = 12_000

/**
 * The props of a form are spread over the overlay after the progress, so a form wins where both
 * carry the same name.
 */
const FORMS = [
  { name: '검은 창', props: {} },
  { name: '비치는 창', props: { dim: true } },
  { name: '화면 안', props: { inline: true } },
]

/** What covers the screen while the AI writes. */
export function WaitSamples() {
  // The chosen form outlives the wait, so the overlay keeps its props when visible turns false.
  const [form, setForm] = useState(FORMS[0])
  const [isWaiting, setWaiting] = useState(false)
  const progress = useAnalyzingProgress(isWaiting, undefined, DRAFT_EXPECTED_MS, true)
  useEffect(() => {
    if (!isWaiting) return
    const end = setTimeout(() => setWaiting(false), WAIT_MS)
    // Closing early must also drop the timer. Otherwise a wait closed after 5 seconds and begun
    // again at 6 would be ended at 12, only 6 seconds into its run.
    return () => clearTimeout(end)
  }, [isWaiting])
  return (
    <Sample name="AiGeneratingOverlay">
      <View style={[styles.screen, { backgroundColor: useColors().card }]}>
        {FORMS.map(choice => (
          <PrimaryButton
            key={choice.name}
            variant="light"
            onPress={() => {
              setForm(choice)
              setWaiting(true)
            }}
          >
            {choice.name}
          </PrimaryButton>
        ))}
        <AiGeneratingOverlay visible={isWaiting} {...progress} {...form?.props} onClose={() => setWaiting(false)} />
      </View>
    </Sample>
  )
}

const styles = StyleSheet.create({
  screen: { height: 640, padding: 20, gap: 10, borderRadius: radius.lg, overflow: 'hidden' },
})

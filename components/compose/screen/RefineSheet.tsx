/*
 * Collects an optional tone and an optional style in local state, and on confirming hands them to
 * the AiHelp it was given. The rewriting itself happens there, after this sheet has been told to
 * close.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { ChoiceChips } from '@/components/kit/chips/ChoiceChips'
import { pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { TONES } from '@/domain/letters/text/tones'
import type { Tone } from '@/domain/records/people/recipient'
import { REFINE_MODES } from '@/domain/writing/refineModes'
import type { AiHelp } from './useAiHelp'

/**
 * ChoiceChips takes value and label, so the key of each mode becomes its value.
 */
const STYLES = REFINE_MODES.map(({ key, label }) => ({ value: key, label }))

/** Has the letter rewritten in another tone, in a style, or in both. A second tap lets go of a choice. */
export function RefineSheet({ visible, onClose, ai }: { visible: boolean; onClose: () => void; ai: AiHelp }) {
  const heading = [styles.heading, { color: useColors().soil[700] }]
  const [tone, setTone] = useState<Tone | null>(null)
  const [mode, setMode] = useState<string | null>(null)
  // Does nothing once the sheet is no longer visible, so a second press while it closes starts no
  // second rewrite. A chosen style takes the lead and carries the tone along if there is one; a
  // tone by itself goes to rewriteInTone.
  const refine = () => {
    if (!visible) return
    onClose()
    if (mode) ai.rewriteInStyle(mode, tone ?? undefined)
    else if (tone) ai.rewriteInTone(tone)
  }
  // Runs from onClosed, whichever way the sheet was closed, so the next opening starts with no
  // choice and a disabled button.
  const forget = () => {
    setTone(null)
    setMode(null)
  }
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={forget} dragWholeArea={false}>
      <BottomSheetPrompt>어떤 느낌으로 다듬을까요?</BottomSheetPrompt>
      <ScrollView style={styles.choices}>
        <Text style={heading}>말투</Text>
        <ChoiceChips
          onCard
          name="말투"
          choices={TONES}
          chosen={tone}
          onChoose={to => setTone(to === tone ? null : to)}
        />
        <Text style={[heading, styles.second]}>담을 마음</Text>
        <ChoiceChips
          onCard
          name="담을 마음"
          choices={STYLES}
          chosen={mode}
          onChoose={to => setMode(to === mode ? null : to)}
        />
      </ScrollView>
      <BottomSheetButton onPress={refine} disabled={!tone && !mode}>
        다듬기
      </BottomSheetButton>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  choices: { marginBottom: pv(24) },
  heading: { fontSize: 15, lineHeight: 22, fontWeight: 600, marginHorizontal: vs(6), marginBottom: pv(10) },
  second: { marginTop: pv(22) },
})

/*
 * Takes one sentence in a bottom sheet, with a hint above the input and rolling examples inside it
 * while it is empty. A very short sentence isn't passed on at the first confirmation: the form
 * nudges, changes the button's label and waits. A second confirmation without an edit sends it as
 * it is.
 */
import { useRef, useState } from 'react'
import { type TextInput, View } from 'react-native'
import { vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { HintSlot } from './HintSlot'
import { RollingExample } from './RollingExample'
import { hintFor, isVeryShort } from './sentenceHint'

const MAX_LENGTH = 120
/** Above and below the lines of the input. */
const PADDING = Math.round((vs(56) - 28) / 2)

export const SENTENCE_PLACEHOLDER = '지금의 나에게 하고 싶은 말'

type Props = { visible: boolean; sentence: string; onClose: () => void; onConfirm: (sentence: string) => void }

/** Where a new user writes one sentence to themselves, and is helped along. */
export function SentenceSheet({ visible, onClose, ...form }: Props) {
  return (
    <BottomSheet visible={visible} onClose={onClose}>
      <SentenceForm {...form} />
    </BottomSheet>
  )
}

function SentenceForm({ sentence, onConfirm }: Pick<Props, 'sentence' | 'onConfirm'>) {
  const [draft, setDraft] = useState(sentence)
  // True between a confirmation that was held back and the next edit.
  const [isNudged, setNudged] = useState(false)
  const input = useRef<TextInput>(null)
  const trimmed = draft.trim()

  const confirm = () => {
    // Any sentence that isn't very short passes at once; a very short one passes only after the
    // nudge.
    if (isNudged || !isVeryShort(trimmed)) return onConfirm(trimmed)
    setNudged(true)
    // Back to the input, so that the user can go on writing without tapping it.
    input.current?.focus()
  }
  return (
    <>
      <HintSlot hint={hintFor(draft, isNudged)} />
      <View>
        <BottomSheetInput
          inputRef={input}
          aria-label={SENTENCE_PLACEHOLDER}
          value={draft}
          onChangeText={text => {
            setDraft(text)
            // The edited text is a new sentence, so it has to earn its own nudge.
            setNudged(false)
          }}
          maxLength={MAX_LENGTH}
          maxLines={4}
          autoFocus
          style={{ minHeight: 2 * 28 + 2 * PADDING }}
        />
        {draft === '' && <RollingExample style={{ top: PADDING, left: vs(18), right: vs(18) }} />}
      </View>
      <BottomSheetButton onPress={confirm} disabled={!trimmed}>
        {isNudged ? '이대로 보낼게요' : '확인'}
      </BottomSheetButton>
    </>
  )
}

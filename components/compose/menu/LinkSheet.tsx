/*
 * Asks for a pasted link and hands it on together with the text around it. What is typed is read
 * anew at each render, and that decides whether the button can be pressed.
 */
import { useState } from 'react'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { readSharedLink } from '@/domain/media/sharedLink'

type Props = {
  visible: boolean
  onClose: () => void
  /** The hint is what was pasted along with the link. */
  onLink: (link: string, hint: string) => void
}

/** Takes the link that a letter is to be about. */
export function LinkSheet({ visible, onClose, onLink }: Props) {
  const [text, setText] = useState('')
  const { link, hint } = readSharedLink({ text, webUrl: null, title: null })
  // The keyboard's submit key comes here as well and knows nothing of the disabled button, hence
  // the check for a link. The check of `visible` stops a second submit while the sheet slides
  // away. The text is cleared only once the sheet has closed, so it doesn't vanish before the
  // user's eyes.
  const submit = () => {
    if (!link || !visible) return
    onClose()
    onLink(link, hint)
  }
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={() => setText('')}>
      <BottomSheetPrompt>{'나누고 싶은 글이나 영상의\n링크를 붙여 넣어 주세요'}</BottomSheetPrompt>
      <BottomSheetInput
        aria-label="링크"
        placeholder="https://"
        value={text}
        onChangeText={setText}
        onSubmitEditing={submit}
        inputMode="url"
        autoCapitalize="none"
        autoCorrect={false}
        autoFocus
        clearable
      />
      <BottomSheetButton onPress={submit} disabled={!link}>
        편지 만들기
      </BottomSheetButton>
    </BottomSheet>
  )
}

/*
 * Holds the draft of a link while it is written, and hands a trimmed label and address to the
 * parent on confirming. Saving, removing and closing are the parent's work; isBusy blocks both
 * buttons while it is at it. Whether a link was passed decides if the remove button appears and
 * how the save button reads.
 */
import { useState } from 'react'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { CARE_LINK_LABEL_MAX_LENGTH, isLikelyUrl } from '@/domain/legacy/wards'
import type { CareLink } from '@/domain/records/legacy/legacy'

type Props = {
  /** As it stands; none while a new one is written. */
  link?: CareLink
  example: string
  isBusy: boolean
  onSave: (link: CareLink) => void
  onRemove: () => void
}

/** The part of a sheet in which one link is written or corrected. */
export function LinkEntry({ link, example, isBusy, onSave, onRemove }: Props) {
  // The link is read on mount alone, so a parent that switches to another link must change the
  // key, or the old draft stays.
  const [label, setLabel] = useState(link?.label ?? '')
  const [url, setUrl] = useState(link?.url ?? '')
  const isReady = !isBusy && label.trim() !== '' && isLikelyUrl(url)
  const confirm = () => {
    // Checked here as well as on the button, because submitting from the keyboard calls confirm
    // without passing the disabled button.
    if (isReady) onSave({ label: label.trim(), url: url.trim() })
  }
  return (
    <>
      <BottomSheetInput
        aria-label="링크 이름"
        value={label}
        onChangeText={setLabel}
        placeholder={example}
        maxLength={CARE_LINK_LABEL_MAX_LENGTH}
        autoFocus
      />
      <BottomSheetInput
        aria-label="링크 주소"
        value={url}
        onChangeText={setUrl}
        placeholder="https://..."
        inputMode="url"
        autoCapitalize="none"
        autoCorrect={false}
        onSubmitEditing={confirm}
      />
      <BottomSheetButtonRow>
        {link && (
          <BottomSheetSecondaryButton onPress={onRemove} disabled={isBusy}>
            삭제
          </BottomSheetSecondaryButton>
        )}
        <BottomSheetButton onPress={confirm} disabled={!isReady}>
          {link ? '저장하기' : '추가하기'}
        </BottomSheetButton>
      </BottomSheetButtonRow>
    </>
  )
}

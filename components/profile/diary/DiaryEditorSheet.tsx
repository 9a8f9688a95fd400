import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { pv } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { SaveConfirmSheet } from '@/components/kit/sheets/SaveConfirmSheet'
import { useEditedText } from '@/components/kit/text/useEditedText'
import { promptColorOf, useColors } from '@/components/kit/theme'
import { DIARY_MAX_LENGTH, dayLabel } from '@/domain/diary/diaryDays'
import type { DiaryEntry, Weather } from '@/domain/records/account/diary'
import { useRemoveDiaryEntry, useSaveDiaryEntry } from '@/services/diary/diaryQueries'
import { isNotFound, refusalOf } from '@/services/refusal'
import { noteChange } from '@/stores/notices/blindPress'
import { showTryLater } from '@/stores/notices/failure'
import { modalAlert } from '@/stores/notices/sheetAlert'
import { dismissToast } from '@/stores/notices/toast'

type Props = {
  /** None while a new one is written. */
  entry?: DiaryEntry
  /** What the empty field asks. */
  prompt?: string
  /** What a new entry is stamped with. */
  weather: Weather | null
  onSaved: (id: string) => void
  /** Once the sheet has gone. */
  onClosed: () => void
}

/** Writes, changes or deletes one entry. It opens when it is first drawn, and a failure leaves it as it was. */
export function DiaryEditorSheet({ entry, prompt, weather, onSaved, onClosed }: Props) {
  const colors = useColors()
  /** A touch beside the sheet is soon made: whoever was writing is asked, and a second slip leads back to the text. */
  const [stage, setStage] = useState<'writing' | 'asking' | 'done'>('writing')
  const draft = useEditedText(entry ?? null, ({ body }) => body, `diary ${entry?.id ?? 'new'}`)
  const [isArmed, setArmed] = useState(false)
  const saving = useSaveDiaryEntry()
  const removing = useRemoveDiaryEntry()
  const isBusy = saving.isPending || removing.isPending
  const body = draft.text.trim()
  const isUnsaved = !!body && body !== draft.base?.body

  const done = () => {
    dismissToast() // of an earlier try that failed
    setStage('done')
  }
  const onGone = () => stage === 'done' && onClosed()
  const save = (asNew = !entry) =>
    draft
      .save((_, known) => saving.mutateAsync({ known: asNew ? null : known, body, weather }))
      .then(saved => {
        done()
        if (saved) onSaved(saved.id)
      })
      .catch(error => {
        if (!asNew && isNotFound(error)) offerAsNew()
        else if (refusalOf(error).error !== 'changed_since')
          showTryLater(asNew ? '저장하지 못했어요' : '고치지 못했어요', error)
      })
  const offerAsNew = () =>
    modalAlert('다른 기기에서 지운 일기예요', '쓴 글을 오늘의 일기로 남길까요?', [
      { text: '취소', style: 'cancel' },
      { text: '남기기', onPress: () => save(true) },
    ])
  const askToRemove = () => {
    setArmed(true)
    noteChange()
  }
  const remove = () => {
    if (!draft.base) return
    removing.mutate(draft.base, {
      onSuccess: done,
      onError: error => (isNotFound(error) ? done() : showTryLater('지우지 못했어요', error)),
    })
  }

  return (
    <>
      {/* A long text is scrolled with a finger, which must not drag the draft away. */}
      <BottomSheet
        visible={stage === 'writing'}
        onClose={() => (isUnsaved ? setStage('asking') : onClosed())}
        onClosed={onGone}
        keepOpen={isBusy}
        dragWholeArea={false}
      >
        <BottomSheetPrompt>{entry ? `${dayLabel(entry.day)}의 일기` : '오늘의 일기'}</BottomSheetPrompt>
        <BottomSheetInput
          aria-label="일기"
          value={draft.text}
          onChangeText={draft.type}
          placeholder={prompt}
          placeholderTextColor={promptColorOf(colors)}
          // What was written on two devices may be longer, and none of it is cut off.
          maxLength={Math.max(DIARY_MAX_LENGTH, draft.text.length)}
          multiline
          autoFocus
          style={styles.input}
        />
        <BottomSheetButtonRow lastShare={isArmed ? 1 : 2}>
          {entry && (
            <BottomSheetSecondaryButton
              onPress={isArmed ? remove : askToRemove}
              textColor={isArmed ? colors.red[700] : undefined}
              disabled={isBusy}
            >
              {isArmed ? '정말 지울까요?' : '지우기'}
            </BottomSheetSecondaryButton>
          )}
          <BottomSheetButton
            onPress={() => save()}
            disabled={!isUnsaved || isBusy || stage !== 'writing'}
            loading={saving.isPending}
            loadingLabel={entry ? '고치는 중이에요…' : '남기는 중이에요…'}
          >
            {entry ? '고치기' : '남기기'}
          </BottomSheetButton>
        </BottomSheetButtonRow>
      </BottomSheet>
      <SaveConfirmSheet
        visible={stage === 'asking'}
        saving={isBusy}
        onSave={() => save()}
        onDiscard={done}
        onClose={() => setStage('writing')}
        onClosed={onGone}
      />
    </>
  )
}

const styles = StyleSheet.create({
  input: { height: 150, paddingVertical: pv(14), fontSize: 19, fontWeight: 500, textAlignVertical: 'top' },
})

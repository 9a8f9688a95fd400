/*
 * Draws the sheets in which a word is typed, changed, deleted or warned about, and the question
 * head that `WordCandidates` uses as well. It keeps no state: the `editor` from `useWordEditor`
 * holds the text and the warning, and its one `sheet` value decides which sheet is visible, so the
 * two are never asked for together. Both pass the same `onClosed` back to the editor, which moves
 * from one sheet to the other by closing first.
 */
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
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'
import { MAX_WORD_LENGTH } from '@/domain/account/frequentWords'
import type { WordEditor } from './useWordEditor'

/** The head of a sheet that asks what becomes of a word. */
export function WordQuestion({ title, word, lines }: { title: string; word: string; lines: string[] }) {
  // Empty lines are dropped before joining, so a warning whose reason is '' shows its two fixed
  // lines without a blank one above them.
  const { soil, stone } = useColors()
  return (
    <>
      <BottomSheetPrompt>{title}</BottomSheetPrompt>
      <Text style={[styles.word, { color: soil[900] }]}>{`‘${word}’`}</Text>
      <Text style={[styles.lines, { color: stone[500] }]}>{lines.filter(Boolean).join('\n')}</Text>
    </>
  )
}

/** Where a word is typed, and where the user is warned of one that suits no letter. */
export function WordSheets({ editor, examples }: { editor: WordEditor; examples: string }) {
  // Closing the typing sheet ends the edit, but closing the warning counts as thinking better of
  // it and leads back to the typed text. The keyboard's submit key calls `confirm` directly, past
  // the button's `disabled`, so `confirm` has to check readiness itself. `submitBehavior="submit"`
  // keeps the field focused, which lets the user correct a refused word straight away. Deleting is
  // offered only for a word that is already saved.
  const { sheet, isAdding, warning, confirm, onClosed } = editor
  return (
    <>
      <BottomSheet visible={sheet === 'word'} onClose={editor.close} onClosed={onClosed}>
        <BottomSheetInput
          autoFocus
          aria-label="자주 쓰는 단어"
          placeholder={examples}
          value={editor.typed}
          onChangeText={editor.setTyped}
          maxLength={MAX_WORD_LENGTH}
          onSubmitEditing={confirm}
          submitBehavior="submit"
        />
        <BottomSheetButtonRow lastShare={2}>
          {!isAdding && <BottomSheetSecondaryButton onPress={editor.remove}>삭제</BottomSheetSecondaryButton>}
          <BottomSheetButton
            onPress={confirm}
            disabled={!editor.isReady}
            loading={editor.isChecking}
            loadingLabel="살펴보는 중이에요…"
          >
            {isAdding ? '추가하기' : '저장하기'}
          </BottomSheetButton>
        </BottomSheetButtonRow>
      </BottomSheet>
      <BottomSheet visible={sheet === 'warning'} onClose={editor.backToTyping} onClosed={onClosed}>
        <WordQuestion
          title="편지에 넣기 어려운 말이에요"
          word={warning.word}
          lines={[warning.reason, '그래도 올려 두면 단어 목록에는 남지만,', '편지 초안에는 쓰이지 않아요.']}
        />
        <BottomSheetButtonRow>
          <BottomSheetSecondaryButton onPress={editor.backToTyping}>안 올릴게요</BottomSheetSecondaryButton>
          <BottomSheetButton onPress={editor.keepAnyway}>그냥 올리기</BottomSheetButton>
        </BottomSheetButtonRow>
      </BottomSheet>
    </>
  )
}

const styles = StyleSheet.create({
  word: { fontFamily: fonts.letter, fontSize: 30, lineHeight: 42, textAlign: 'center' },
  lines: { marginTop: pv(18), marginBottom: pv(28), fontSize: 15, lineHeight: 23, textAlign: 'center' },
})

/*
 * Lists a person's leftover memo lines as chips, page by page. Pressing a chip asks before the
 * line is removed, and both the list and the removal are tied to the same `recipientId`.
 */
import { StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { EntryHint } from '@/components/kit/fields/Entry'
import { NoteChip, NoteChips } from '@/components/kit/fields/NoteChips'
import { pv } from '@/components/kit/scale'
import type { MemoLine } from '@/domain/records/people/memo'
import { useMemoLines, useRemoveMemoLine } from '@/services/people/memoQueries'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'

/** The answers to questions of the day for which someone's notes had no room. Nothing where there are none. */
export function MemoLines({ recipientId }: { recipientId: string }) {
  // The empty default covers loading and a failed first load as well, so in those cases the
  // section with its hint stays away instead of standing there without chips.
  const { data: lines = [], hasNextPage, fetchNextPage } = useMemoLines(recipientId)
  const { mutate: remove } = useRemoveMemoLine(recipientId)
  if (lines.length === 0) return null

  // The alert repeats the line's full text, so the user sees which one is about to go.
  const askToRemove = ({ id, text }: MemoLine) =>
    sheetAlert('이 한 줄을 지울까요?', text, [
      { text: '취소', style: 'cancel' },
      {
        text: '지우기',
        style: 'destructive',
        // Only a failure is reported from here; a success shows no notice of its own.
        onPress: () => remove(id, { onError: () => showTryLater('지우지 못했어요') }),
      },
    ])
  return (
    <View style={styles.section}>
      <EntryHint>{'메모가 가득 찬 뒤에 남긴 한 줄이에요.\n편지 초안을 쓸 때는 참고하지 않아요.'}</EntryHint>
      <NoteChips>
        {lines.map(line => (
          <NoteChip key={line.id} onPress={() => askToRemove(line)}>
            {line.text}
          </NoteChip>
        ))}
      </NoteChips>
      {hasNextPage && <UnderlineButton onPress={() => fetchNextPage()}>더 보기</UnderlineButton>}
    </View>
  )
}

const styles = StyleSheet.create({ section: { marginTop: pv(34), gap: pv(4) } })

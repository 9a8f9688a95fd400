/*
 * Connects one list of readers to its banner and its sheet. The saved ids feed both: the banner
 * counts them without the dead, and the sheet ticks candidates against them. Confirming merges the
 * ticks into the list and saves that.
 */
import { peopleOf, withoutTheDead } from '@/domain/legacy/trustedPeople'
import type { Readers } from '@/domain/records/legacy/legacy'
import type { Recipient } from '@/domain/records/people/recipient'
import { useSetReaders } from '@/services/legacy/legacyQueries'
import { showTryLater } from '@/stores/notices/failure'
import { PeopleChoiceSheet, usePeopleChoice } from './PeopleChoiceSheet'
import { ReaderBanner } from './ReaderBanner'

const TEXTS = {
  willReaders: { task: '유언장을\n확인할', question: '누구에게 유언장을 공개할까요?', title: '유언장 열람인' },
  vaultReaders: {
    task: '정리해 둔 자산을\n확인할',
    question: '누구에게 정리해 둔 자산을 공개할까요?',
    title: '자산 열람인',
  },
}

type Props = { group: keyof Readers; readers: Readers; candidates: readonly Recipient[] }

/** Who may read the wills, or the vault, after the user's death. */
export function ReaderGroup({ group, readers, candidates }: Props) {
  const { task, ...texts } = TEXTS[group]
  const ids = readers[group]
  // An id that has no candidate still counts as living, so the count can be higher than the number
  // of faces.
  const living = withoutTheDead(ids, candidates)
  const choice = usePeopleChoice(ids)
  const { mutateAsync: setReaders, isPending } = useSetReaders()
  // The ticks go onto the list that the mutation hands in, not onto the rendered one. Only success
  // closes the sheet, so a failure leaves the ticks for another try.
  const save = () =>
    setReaders(readers => ({ [group]: choice.madeTo(readers[group]) })).then(choice.close, error =>
      showTryLater('저장에 실패했어요', error),
    )
  return (
    <>
      <ReaderBanner task={task} count={living.length} people={peopleOf(living, candidates)} onPress={choice.open} />
      <PeopleChoiceSheet {...texts} choice={choice} candidates={candidates} isSaving={isPending} onConfirm={save} />
    </>
  )
}

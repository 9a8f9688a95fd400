/*
 * Holds the two sheets that change which wards exist: one picks a person to add, the other asks
 * before removing. Both close first and send afterwards, so a failure can no longer be shown in
 * the sheet and is told as a notice instead. The parent controls whether either is open.
 */
import { PersonList, PersonRow } from '@/components/kit/pickers/PersonList'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { SheetAbout } from '@/components/kit/sheets/SheetAbout'
import { NO_CANDIDATES } from '@/components/legacy/trusted/PeopleChoiceSheet'
import type { Ward } from '@/domain/legacy/wards'
import { withObjParticle } from '@/domain/people/names'
import type { Recipient } from '@/domain/records/people/recipient'
import { useRemoveCareInstruction, useSetCareInstruction } from '@/services/legacy/careInstructionQueries'
import { showTryLater } from '@/stores/notices/failure'

type AddProps = {
  visible: boolean
  candidates: readonly Recipient[]
  onClose: () => void
  onAdded: (id: string) => void
}

export function AddWardSheet({ visible, candidates, onClose, onAdded }: AddProps) {
  const { mutateAsync: set } = useSetCareInstruction()
  // The empty change creates a record without touching any list. onAdded runs after the save has
  // succeeded, so the parent does not select a ward that was never stored.
  const add = (id: string) => {
    onClose()
    set({ wardRecipientId: id, change: () => ({}) }).then(
      () => onAdded(id),
      error => showTryLater('추가하지 못했어요', error),
    )
  }
  return (
    <BottomSheet visible={visible} onClose={onClose} dragWholeArea={false} tightBottom>
      <BottomSheetPrompt>누구를 돌봄 대상으로 추가할까요?</BottomSheetPrompt>
      <PersonList emptyMessage={NO_CANDIDATES} hasButton={false}>
        {candidates.map(person => (
          <PersonRow key={person.id} person={person} onPress={() => add(person.id)} />
        ))}
      </PersonList>
    </BottomSheet>
  )
}

/**
 * The ward doubles as the open state: without one there is nothing to ask about, and the sheet is
 * closed.
 */
export function RemoveWardSheet({ ward, onClose }: { ward?: Ward; onClose: () => void }) {
  const { mutateAsync: remove, isPending } = useRemoveCareInstruction()
  const confirm = ({ record }: Ward) => {
    onClose()
    // A ward can be listed without a stored record, as a pet is. Then there is nothing to delete
    // on the server, and confirming merely closes the sheet.
    if (record) remove(record).catch(error => showTryLater('삭제하지 못했어요', error))
  }
  return (
    <SheetAbout about={ward} onClose={onClose}>
      {ward => (
        <>
          <BottomSheetPrompt>{`${withObjParticle(ward.person)} 돌봄에서 삭제할까요?`}</BottomSheetPrompt>
          <BottomSheetButton onPress={() => confirm(ward)} loading={isPending} loadingLabel="삭제하는 중…">
            삭제하기
          </BottomSheetButton>
        </>
      )}
    </SheetAbout>
  )
}

/*
 * Builds the menu of a received letter and carries out what is chosen there. Hiding and deleting
 * are handed to the removal that the screen passes in, blocking asks first and then sends its
 * request from here, and reporting opens a second sheet. Each row's action is wrapped by the
 * sheet's choose, which holds it until the menu reports that it has closed. Which rows appear
 * depends on the account's private view and on the kind of sender.
 */
import { useState } from 'react'
import { BanIcon, FlagIcon, LockIcon, TrashIcon } from '@/components/kit/pictures/icons'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { SheetMenu } from '@/components/kit/sheets/SheetMenu'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { askToBlock } from '@/components/letters/askDespiteLetters'
import type { LetterRemoval } from '@/components/letters/page/useLetterRemoval'
import { nim } from '@/domain/people/names'
import { lettersStillGoing } from '@/domain/people/waitingLetters'
import type { Memorial } from '@/domain/records/letters/memorial'
import { usePrivateView } from '@/services/account/privateViewQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useAddBlock } from '@/services/people/blockQueries'
import { wait } from '@/services/wait'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'
import { ReportSheet } from './ReportSheet'
import type { ShownSender } from './useSender'

/** By then the question has left the screen. */
const BLOCK_TOAST_AFTER_MS = 400

/**
 * Returns a function that asks the question and leaves the blocking to its confirmation. The hooks
 * run on render, so the function itself can be called from a press.
 */
function useAskToBlock({ id, senderPhone }: Memorial, { name, person, who }: ShownSender) {
  const { data: letters } = useMessages()
  const { mutateAsync } = useAddBlock()
  // Success and failure both become a boolean, so the wait and the message that follow run either
  // way. A sender without a number is passed with an empty phone, and the letter's id tells who is
  // meant.
  const block = async () => {
    // By the letter, since its number may have another holder by now.
    const isBlocked = await mutateAsync({ phone: senderPhone ?? '', name, memorialId: id }).then(
      () => true,
      () => false,
    )
    await wait(BLOCK_TOAST_AFTER_MS)
    if (isBlocked) showToast('차단했어요')
    else showTryLater('차단하지 못했어요')
  }
  // Waiting letters are looked up only for a sender who is one of the user's people. For anybody
  // else the question is asked with an empty list.
  return () => askToBlock(who, person ? lettersStillGoing(letters, person) : [], block)
}

type Props = { letter: Memorial; sender: ShownSender; removal: LetterRemoval; visible: boolean; onClose: () => void }

/** What can be done with a received letter. Whatever is chosen begins once the menu has gone. */
export function ReceivedMenu({ letter, sender, removal, visible, onClose }: Props) {
  const { enabled: canHide } = usePrivateView()
  const { choose, onClosed } = useSheetChoice(onClose)
  // Apart from the menu's own visibility, as the report opens after the menu has closed.
  const [isReporting, setReporting] = useState(false)
  const askToBlock = useAskToBlock(letter, sender)
  // The user's own letters, pets and the service can be neither blocked nor reported.
  const isFromAccount = sender.kind === 'other' || sender.kind === 'account'
  // Either a number or the mark that the account can be blocked will do, so a sender with a null
  // phone and senderBlockable set still gets both rows.
  const canBlock = isFromAccount && (!!letter.senderPhone || !!letter.senderBlockable)

  // Rows whose condition fails leave a falsy entry, which the filter drops. A letter from the
  // service with private view on keeps two rows, to hide and to delete.
  const actions = [
    canHide && {
      label: letter.isPrivate ? '이 편지는 나만 보기 풀기' : '이 편지는 나만 보기',
      Icon: LockIcon,
      onPress: choose(() => removal.togglePrivate(letter.isPrivate)),
    },
    canBlock && { label: `${nim(sender.who)} 차단하기`, Icon: BanIcon, isRed: true, onPress: choose(askToBlock) },
    canBlock && { label: '신고하기', Icon: FlagIcon, isRed: true, onPress: choose(() => setReporting(true)) },
    { label: '이 편지 삭제하기', Icon: TrashIcon, isRed: true, onPress: choose(removal.askToDelete) },
  ].filter(action => !!action)
  return (
    <>
      <BottomSheet label="편지 메뉴" visible={visible} onClose={onClose} onClosed={onClosed}>
        <SheetMenu actions={actions} />
      </BottomSheet>
      <ReportSheet letterId={letter.id} sender={sender} visible={isReporting} onClose={() => setReporting(false)} />
    </>
  )
}

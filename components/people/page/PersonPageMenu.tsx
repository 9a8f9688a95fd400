/*
 * Offers what can be done with a person in a bottom sheet: write, hide, invite, block or delete. A
 * choice closes the sheet first and runs once it has gone, so two sheets never compete. Deleting
 * brings the same sheet back with a question in place of the menu, and isAsking tells the two
 * apart. Hiding has a second half that waits until the page unmounts.
 */
import { useNavigation } from 'expo-router'
import { useEffect, useEffectEvent, useState } from 'react'
import { useLater } from '@/components/kit/motion/useLater'
import { InviteIcon } from '@/components/kit/pictures/addIcons'
import { BanIcon, DoubleCheckIcon, LockIcon, PencilLineIcon, TrashIcon } from '@/components/kit/pictures/icons'
import { vs } from '@/components/kit/scale'
import { backOr } from '@/components/kit/screens/startAt'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { FinalAnswers } from '@/components/kit/sheets/FinalAnswers'
import { SheetMenu } from '@/components/kit/sheets/SheetMenu'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { useColors } from '@/components/kit/theme'
import { SHOW_WAITING, showWaiting } from '@/components/letters/askDespiteLetters'
import { usePersonQuickActions } from '@/components/people/list/usePersonQuickActions'
import { warningHaptic } from '@/device/system/haptics'
import { withCasualEge, withCasualTopic, withCasualWaUi, withGa } from '@/domain/people/names'
import type { Recipient } from '@/domain/records/people/recipient'
import { usePrivateView } from '@/services/account/privateViewQueries'
import { useIsPrivate } from './useIsPrivate'

/**
 * How long the sheet stays away before it comes back with the question about deleting.
 */
const QUESTION_MS = 140
/**
 * How long writing waits after this sheet has closed, as it opens a menu of its own.
 */
const WRITE_MENU_MS = 180

/** Hides someone while their page is open, or shows them again. They stay in the lists until the page has gone. */
function useHiding(person: Recipient) {
  const { id } = person
  const navigation = useNavigation()
  const { togglePrivate } = usePersonQuickActions()
  const { unlocked, hideNow } = usePrivateView()
  const isPrivate = useIsPrivate(person)

  // An effect event, so the cleanup below sees the latest isPrivate and unlocked. A plain closure
  // would keep those of the first render and miss a change made on this page.
  const hideFromLists = useEffectEvent(() => {
    if (isPrivate && !unlocked) hideNow('recipient', id)
  })
  // Does nothing on mounting; its cleanup runs once, when the page goes. Someone made private and
  // shown again before that is not hidden.
  useEffect(() => () => hideFromLists(), [])
  // Sends the person with the current isPrivate, which may differ from the one in the record.
  const togglePrivatePerson = () =>
    togglePrivate({ ...person, isPrivate }, () => {
      // Leaves only if this page is still in front, so that a late callback does not move the user
      // away from another one.
      if (navigation.isFocused()) backOr('/(tabs)/people')
    })
  return { isPrivate, togglePrivatePerson }
}

type Props = {
  person: Recipient
  isOpen: boolean
  /**
   * Used to close the sheet, and also to open it again for the question.
   */
  setOpen: (isOpen: boolean) => void
  onWrite: () => void
  /** Missing where there is nobody to invite. */
  onInvite?: () => void
  onDelete: () => void
}

/** What can be done with the person of a page. Whatever is chosen begins once the menu has gone. */
export function PersonPageMenu({ person, isOpen, setOpen, onWrite, onInvite, onDelete }: Props) {
  const { name, phone } = person
  const { red } = useColors()
  const { pvEnabled, blockedEntryOf, toggleBlock, deletionOf } = usePersonQuickActions()
  const { isPrivate, togglePrivatePerson } = useHiding(person)
  const isBlocked = blockedEntryOf(person) !== undefined
  const later = useLater()
  const [isAsking, setAsking] = useState(false)
  // Worked out only while asking; null means that the sheet shows the menu.
  const deletion = isAsking ? deletionOf(person) : null
  const close = () => setOpen(false)
  const { choose, onClosed } = useSheetChoice(close)
  // Runs when the menu has already closed. The question is set first, so the sheet has it ready
  // when it opens 140 ms later.
  const ask = () => {
    setAsking(true)
    later(QUESTION_MS, () => setOpen(true))
  }

  // Entries that do not apply come out as false, undefined or an empty phone, and the filter at
  // the end drops them. Blocking thus needs a phone number, and inviting needs onInvite.
  const actions = [
    {
      label: `${withCasualEge(person)} 편지 보내기`,
      Icon: PencilLineIcon,
      onPress: choose(() => later(WRITE_MENU_MS, onWrite)),
    },
    pvEnabled && {
      label: `${withCasualTopic(person)} ${isPrivate ? '나만 보기 풀기' : '나만 보기'}`,
      Icon: LockIcon,
      onPress: choose(togglePrivatePerson),
    },
    onInvite && { label: `${withCasualEge(person)} 벨루 초대하기`, Icon: InviteIcon, onPress: choose(onInvite) },
    phone && {
      label: `${withGa(person)} ${isBlocked ? '보내는 편지 차단 해제하기' : '보내는 편지 차단하기'}`,
      Icon: isBlocked ? DoubleCheckIcon : BanIcon,
      isRed: !isBlocked,
      onPress: choose(() => toggleBlock(person)),
    },
    {
      label: `${withCasualWaUi(person)} 인연 삭제하기`,
      Icon: TrashIcon,
      isRed: true,
      // The haptic answers the press at once, while ask waits for the sheet to close. choose
      // returns a function, hence the second call.
      onPress: () => {
        warningHaptic()
        choose(ask)()
      },
    },
  ].filter(action => !!action)
  // Cancelling uses close without choose, so nothing follows. The question stays in the sheet
  // until it has fully closed, which keeps the menu from flashing up on the way out.
  return (
    <BottomSheet
      label={`${name} 메뉴`}
      visible={isOpen}
      onClose={close}
      onClosed={() => {
        // Must come before onClosed, which may run ask: the other way round, the true that ask
        // sets would be overwritten and the sheet would return with the menu.
        setAsking(false)
        onClosed()
      }}
    >
      {deletion ? (
        <>
          <BottomSheetPrompt>수신자 삭제</BottomSheetPrompt>
          <BottomSheetSub>{deletion.question}</BottomSheetSub>
          {deletion.hasWaiting && (
            <BottomSheetButton onPress={choose(showWaiting)} style={{ marginBottom: vs(8) }}>
              {SHOW_WAITING}
            </BottomSheetButton>
          )}
          <FinalAnswers>
            <BottomSheetButtonRow>
              <BottomSheetSecondaryButton onPress={close}>취소</BottomSheetSecondaryButton>
              <BottomSheetButton onPress={choose(onDelete)} style={{ backgroundColor: red[600] }}>
                삭제
              </BottomSheetButton>
            </BottomSheetButtonRow>
          </FinalAnswers>
        </>
      ) : (
        <SheetMenu actions={actions} />
      )}
    </BottomSheet>
  )
}

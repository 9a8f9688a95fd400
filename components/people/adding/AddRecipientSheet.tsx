/*
 * Shows a bottom sheet of ways to add a person and leads on to a route, the persona sheet or an
 * invitation link. A chosen option is tracked, the sheet is asked to close, and then the option's
 * own action runs. Routes open at once, the persona sheet after a short delay, and the invitation
 * when this sheet reports that it has closed or a timer runs out. The link is fetched before its
 * sheet is asked to open, and a failed fetch ends in a toast.
 */
import { router } from 'expo-router'
import { useRef, useState } from 'react'
import {
  ContactAddIcon,
  InviteAddIcon,
  ManualAddIcon,
  PetAddIcon,
  SelfAddIcon,
} from '@/components/kit/pictures/addIcons'
import { useScreenFocused } from '@/components/kit/screens/active'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { SheetOptions } from '@/components/kit/sheets/SheetOptions'
import { useSheetTurn } from '@/components/kit/sheets/useSheetTurn'
import { InviteLinkSheet } from '@/components/people/inviting/InviteLinkSheet'
import type { InviteLink } from '@/domain/records/people/invite'
import { INVITE_REWARD_ML } from '@/domain/wallet/prices'
import { trackEvent } from '@/services/app/analytics'
import { useAppFeatures } from '@/services/app/features'
import { recipientInviteService } from '@/services/people/recipientInvite'
import { showToast } from '@/stores/notices/toast'
import { AddPersonaSheet } from './AddPersonaSheet'

const PERSONA_DELAY_MS = 350
const CLOSED_AT_THE_LATEST_MS = 1200

type Props = {
  visible: boolean
  onClose: () => void
  /** Where the flow returns after someone has been added, such as "compose". */
  returnTo?: string
}

/** The ways to add someone to the user's people. */
export function AddRecipientSheet({ visible, onClose, returnTo }: Props) {
  // A flow with a returnTo is never offered the persona: that option leads to a sheet, which has
  // no route parameter to carry the way back.
  const offersSelf = useAppFeatures().selfReply && !returnTo
  const [isPersonaOpen, setPersonaOpen] = useState(false)
  const [link, setLink] = useState<InviteLink | null>(null)
  const [isInviting, setInviting] = useState(false)
  const isLinkOpen = useSheetTurn(isInviting)
  const isFocused = useScreenFocused()
  // A link may take its time: whoever has gone on meanwhile isn't called back.
  if (isInviting && (visible || !isFocused)) setInviting(false)

  /** Runs while an invitation waits for this sheet to leave. */
  const inviteTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  // The sheet's onClosed and the timer both lead here, and the first to come wins. Clearing the
  // timer and emptying the ref stops the other, so one tap asks for one link.
  const openInvitation = () => {
    clearTimeout(inviteTimer.current)
    inviteTimer.current = undefined
    recipientInviteService.openLink().then(
      fetched => {
        // The link is set along with the opening, so the sheet has it when it appears.
        setLink(fetched)
        setInviting(true)
      },
      () => showToast('초대 링크를 만들 수 없어요', 'error'),
    )
  }

  const push = (pathname: string, params = {}) =>
    router.push({ pathname, params: { ...params, ...(returnTo && { from: returnTo }) } })

  const choose = (label: string, act: () => void) => {
    trackEvent('recipient_add_entry_tap', label)
    onClose()
    act()
  }
  const options = [
    {
      label: '초대하기',
      Icon: InviteAddIcon,
      chip: `${INVITE_REWARD_ML}ml 받기`,
      act: () => {
        // The timer's id doubles as the mark that an invitation is pending: onClosed does nothing
        // without it. If onClosed hasn't come after 1200 ms, the timer opens the invitation
        // itself.
        inviteTimer.current = setTimeout(openInvitation, CLOSED_AT_THE_LATEST_MS)
      },
    },
    offersSelf && {
      label: '새로운 나 추가하기',
      Icon: SelfAddIcon,
      // The third argument of setTimeout is handed to the setter, so this calls
      // setPersonaOpen(true) after 350 ms.
      act: () => setTimeout(setPersonaOpen, PERSONA_DELAY_MS, true),
    },
    { label: '내 연락처에서 가져오기', Icon: ContactAddIcon, act: () => push('/people/pick-contact') },
    { label: '직접 입력하기', Icon: ManualAddIcon, act: () => push('/people/add') },
    { label: '반려동물 추가하기', Icon: PetAddIcon, act: () => push('/people/add', { kind: 'pet' }) },
  ].filter(option => option !== false)
  return (
    <>
      <BottomSheet
        visible={visible}
        onClose={onClose}
        onClosed={() => {
          if (inviteTimer.current) openInvitation()
        }}
        tone="home"
      >
        <BottomSheetPrompt fixed>{'추가해도 알림은 가지 않아요\n편하게 등록해 두셔도 괜찮아요'}</BottomSheetPrompt>
        <SheetOptions
          options={options.map(({ act, ...option }) => ({ ...option, onPress: () => choose(option.label, act) }))}
        />
      </BottomSheet>
      {offersSelf && <AddPersonaSheet visible={isPersonaOpen} onClose={() => setPersonaOpen(false)} />}
      <InviteLinkSheet visible={isLinkOpen} onClose={() => setInviting(false)} link={link} />
    </>
  )
}

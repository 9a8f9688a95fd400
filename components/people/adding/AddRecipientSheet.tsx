import { router } from 'expo-router'
import { type ComponentType, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { ModeChip } from '@/components/kit/chips/ModeChip'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import type { IconProps } from '@/components/kit/pictures/icons'
import { hs, pv, vs } from '@/components/kit/scale'
import { useScreenFocused } from '@/components/kit/screens/active'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetTurn } from '@/components/kit/sheets/useSheetTurn'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { InviteLinkSheet } from '@/components/people/inviting/InviteLinkSheet'
import type { InviteLink } from '@/domain/records/invite'
import { trackEvent } from '@/services/app/analytics'
import { useAppFeatures } from '@/services/app/features'
import { recipientInviteService } from '@/services/people/recipientInvite'
import { showToast } from '@/stores/notices/toast'
import { AddPersonaSheet } from './AddPersonaSheet'
import { ContactAddIcon, InviteAddIcon, ManualAddIcon, PetAddIcon, SelfAddIcon } from './addIcons'

const INVITE_REWARD_ML = 100
const PERSONA_DELAY_MS = 350
const CLOSED_AT_THE_LATEST_MS = 1200

type OptionProps = { label: string; Icon: ComponentType<IconProps>; chip?: string; onPress: () => void }

function Option({ label, Icon, chip, onPress }: OptionProps) {
  const colors = useColors()
  return (
    <PressCard onPress={onPress} style={[styles.option, { backgroundColor: colors.soil[25] }]}>
      <Icon color={colors.soil[900]} />
      <View style={styles.label}>
        <Text numberOfLines={1} style={[styles.labelText, { color: colors.soil[900] }]}>
          {label}
        </Text>
        {chip && <ModeChip sparkle label={chip} />}
      </View>
      <FontIcon name="chevron-forward" size={vs(20)} color={colors.stone[300]} />
    </PressCard>
  )
}

type Props = {
  visible: boolean
  onClose: () => void
  /** Where the flow returns after someone has been added, such as "compose". */
  returnTo?: string
}

/** The ways to add someone to the user's people. */
export function AddRecipientSheet({ visible, onClose, returnTo }: Props) {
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
  const openInvitation = () => {
    clearTimeout(inviteTimer.current)
    inviteTimer.current = undefined
    recipientInviteService.openLink().then(
      fetched => {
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
        inviteTimer.current = setTimeout(openInvitation, CLOSED_AT_THE_LATEST_MS)
      },
    },
    offersSelf && {
      label: '새로운 나 추가하기',
      Icon: SelfAddIcon,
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
        <View style={styles.options}>
          {options.map(({ act, ...option }) => (
            <Option key={option.label} {...option} onPress={() => choose(option.label, act)} />
          ))}
        </View>
      </BottomSheet>
      {offersSelf && <AddPersonaSheet visible={isPersonaOpen} onClose={() => setPersonaOpen(false)} />}
      <InviteLinkSheet visible={isLinkOpen} onClose={() => setInviting(false)} link={link} />
    </>
  )
}

const styles = StyleSheet.create({
  options: { gap: pv(10) },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(14),
    minHeight: pv(72),
    paddingVertical: pv(14),
    paddingHorizontal: hs(18),
    borderRadius: radius.lg,
  },
  label: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: vs(8) },
  labelText: { flexShrink: 1, fontSize: 17, fontWeight: 600 },
})

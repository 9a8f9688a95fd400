/*
 * Shows a bottom sheet from which a letter is begun. The recipient and the letter being answered
 * come from the compose sheet's store, and a tap carries them into the message store's draft
 * before the compose screen opens. While the server is down, an error with a retry takes the place
 * of these choices.
 */
import { router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { PencilLineIcon } from '@/components/kit/pictures/icons'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { useOpenLetter } from '@/components/kit/screens/useOpenLetter'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'
import { withCasualEge } from '@/domain/korean/koreanParticles'
import type { Recipient } from '@/domain/records/recipient'
import { trackEvent } from '@/services/app/analytics'
import { useServerDown } from '@/services/app/features'
import { recipientAvatar } from '@/services/people/avatars'
import { type ComposeAction, useComposeSheetStore } from '@/stores/letters/composeSheet'
import { useMessageStore } from '@/stores/letters/message'

/**
 * The avatar's radius is half of this, which makes the square picture a circle.
 */
const AVATAR = vs(56)

/**
 * Stands in place of the general prompt when a recipient is already set, so the user sees whom the
 * draft will be addressed to before beginning it.
 */
function PresetRecipient({ person }: { person: Recipient }) {
  const { soil } = useColors()
  return (
    <View style={styles.head}>
      <RetryImage uri={recipientAvatar(person)} style={styles.avatar} />
      <Text role="heading" style={[styles.to, { color: soil[900] }]}>
        {withCasualEge(person.name)} 보내는 편지로 이어져요
      </Text>
    </View>
  )
}

type TileProps = { title: string; name: string; onPress: () => void }

/**
 * The label joins both texts, so a screen reader reads the tile as one phrase and not as two
 * separate lines.
 */
function Tile({ title, name, onPress }: TileProps) {
  const { card, sage, soil } = useColors()
  return (
    <PressCard
      tension
      aria-label={`${title} ${name}`}
      onPress={onPress}
      style={[styles.tile, { backgroundColor: soil[25] }]}
    >
      <View>
        <Text style={[styles.title, { color: soil[600] }]}>{title}</Text>
        <Text style={[styles.name, { color: soil[900] }]}>{name}</Text>
      </View>
      <View style={[styles.pencil, { backgroundColor: card }]}>
        <PencilLineIcon size={vs(28)} color={sage[600]} />
      </View>
    </PressCard>
  )
}

function Ways({ onLeave }: { onLeave: () => void }) {
  // All hooks must stay above the early return for a server that is down; otherwise their number
  // would change between renders when the connection comes or goes.
  const { recipient, replyTo, markReturn } = useComposeSheetStore()
  const { down, retry } = useServerDown()
  const openLetter = useOpenLetter()
  if (down) {
    return (
      <View style={styles.failure}>
        <ErrorState message={'연결을\n다시\n이어볼게요'} onAction={retry} />
      </View>
    )
  }
  // The sheet is left before any navigation, so it doesn't stay open over the next screen. If a
  // letter is already open, the function returns to its screen before the draft is touched, and
  // neither replyTo nor recipient is carried over.
  const writeLetter = () => {
    // getState reads the store at the moment of the tap, without making this component render
    // again whenever a draft changes.
    const { clearDraft, setDraft, setDraftReplyTo } = useMessageStore.getState()
    trackEvent('compose_action_tap', '직접 마음을 담아')
    markReturn()
    onLeave()
    // Its screen asks what becomes of it, before another letter is begun.
    if (openLetter) return router.dismissTo(openLetter)
    // The old draft is cleared before the new fields go in, so that clearing can't take them away
    // again. replyTo is set even when it is empty, while recipients are set only when there is
    // one, as a list of a single person.
    clearDraft()
    setDraftReplyTo(replyTo)
    if (recipient) setDraft({ recipients: [recipient] })
    router.navigate('/message/compose?balloon=1')
  }
  return (
    <>
      {recipient ? <PresetRecipient person={recipient} /> : <BottomSheetPrompt>편지 쓰기</BottomSheetPrompt>}
      <Tile title="직접 마음을 담아" name="편지로" onPress={writeLetter} />
    </>
  )
}

type Props = {
  visible: boolean
  onClose: () => void
  /** A way of writing to begin with at once. */
  initialAction?: ComposeAction | null
}

/** The write menu: the ways to begin a letter. */
export function ComposeSheet({ visible, onClose }: Props) {
  // onClose serves both ways out: dismissing the sheet, and leaving it to write.
  return (
    <BottomSheet visible={visible} onClose={onClose}>
      <Ways onLeave={onClose} />
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  failure: { height: vs(360) },
  head: { alignItems: 'center', gap: vs(12), paddingBottom: pv(28) },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  to: { fontSize: 18, lineHeight: 26, fontWeight: 600, textAlign: 'center' },
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: radius.xl,
    paddingVertical: pv(24),
    paddingHorizontal: vs(24),
  },
  title: { fontSize: 14, lineHeight: 20, fontWeight: 500 },
  name: { fontFamily: fonts.letterBold, fontSize: 28, lineHeight: 38, letterSpacing: -1 },
  pencil: { width: vs(60), height: vs(60), borderRadius: vs(30), alignItems: 'center', justifyContent: 'center' },
})

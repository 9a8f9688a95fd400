/*
 * Asks the user, one sheet at a time, whether to take over the email, birthday or picture that a
 * person keeps in their own account. Three sheets are mounted together and read the same invite
 * data; firstOffer names the one whose turn it is, and the others stay hidden. Taking a value
 * sends the answer and puts what comes back into the form, where it waits for the user to save.
 * Once an offer is answered and the data shows it settled, the next sheet finds its own kind in
 * front.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetRoom } from '@/components/kit/sheets/useSheetTurn'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { nim } from '@/domain/people/names'
import type { RecipientInviteInfo } from '@/domain/records/people/invite'
import type { Recipient } from '@/domain/records/people/recipient'
import { birthday } from '@/domain/time/age'
import { toAbsolute } from '@/services/media/mediaPaths'
import { recipientInviteService } from '@/services/people/recipientInvite'
import { useAnswerOffer, useRecipientInvite } from '@/services/people/recipientInviteQueries'
import { showTryLater } from '@/stores/notices/failure'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import type { PersonForm } from './usePersonForm'

const OFFERS = {
  email: {
    what: '이메일을',
    apply: recipientInviteService.applyEmailSync,
    dismiss: recipientInviteService.dismissEmailSync,
  },
  birthdate: {
    what: '생일을',
    apply: recipientInviteService.applyBirthdateSync,
    dismiss: recipientInviteService.dismissBirthdateSync,
  },
  avatar: {
    what: '새 사진을',
    apply: recipientInviteService.applyAvatarSync,
    dismiss: recipientInviteService.dismissAvatarSync,
  },
}
type Kind = keyof typeof OFFERS

/**
 * Any other status, such as "none", and a missing offer both count as nothing to ask.
 */
const isOpenOffer = (offer?: { status: string }) => offer?.status === 'fill' || offer?.status === 'change'

/** They are made one at a time; the next one follows once the first is answered. */
function firstOffer({ emailSync, birthdateSync, avatarSync }: RecipientInviteInfo) {
  // The order of this list is the order of asking. With the email at "none" and the birthday at
  // "change", the birthday comes first.
  const offers: [Kind, { status: string } | undefined, string | undefined][] = [
    ['email', emailSync, emailSync?.emailMasked],
    ['birthdate', birthdateSync, birthdateSync?.birthdateMasked],
    ['avatar', avatarSync, toAbsolute(avatarSync?.newAvatarUrl)],
  ]
  // When nothing is open, the empty array leaves kind undefined, which matches no sheet. The
  // default turns missing text into "", because SyncSheet reads undefined as not yet shown.
  const [kind, , shown = ''] = offers.find(([, offer]) => isOpenOffer(offer)) ?? []
  return { kind, shown }
}

type Props = {
  recipient: Recipient
  /** Gets the value that the user takes over. */
  onApply: (value: string) => void
}

/** Offers what a person keeps in their own account. Closed without an answer, it comes again with the next visit. */
function SyncSheet({ kind, recipient, onApply }: Props & { kind: Kind }) {
  const { id, name } = recipient
  const { soil } = useColors()
  const { data: info } = useRecipientInvite(recipient)
  const { mutate, isPending } = useAnswerOffer(id)
  const offer = info && firstOffer(info)

  // What it showed stays while it slides away, and it waits for every other sheet.
  const hasRoom = useSheetRoom()
  // Undefined until this sheet has had its turn. From then on it keeps its text, even when the
  // data has moved on to the next offer.
  const [shown, setShown] = useState<string>()
  // It is not set back, so a closed sheet stays closed until the component is mounted anew. An
  // offer closed without an answer also remains the first one, which holds back those behind it.
  const [isOver, setOver] = useState(false)
  // State is set during rendering here. The check for undefined lets it happen once only; without
  // it each render would ask for another.
  if (shown === undefined && hasRoom && offer?.kind === kind) setShown(offer.shown)

  const { what, apply, dismiss } = OFFERS[kind]
  const close = () => setOver(true)
  const take = () =>
    mutate(apply, {
      // The sheet closes in both cases. Only a string counts as a value to take over; for any
      // other answer the form is left alone and the user is told to try later.
      onSuccess: value => {
        close()
        if (typeof value === 'string') onApply(value)
        else showTryLater('가져오지 못했어요')
      },
    })
  return (
    <BottomSheet visible={shown !== undefined && !isOver} onClose={close} keepOpen={isPending}>
      <BottomSheetPrompt>{`${nim(name)}의 ${what} 가져올까요?`}</BottomSheetPrompt>
      {kind === 'avatar' ? (
        <RetryImage uri={shown} style={styles.picture} />
      ) : (
        <Text style={[styles.value, { color: soil[900] }]}>{shown}</Text>
      )}
      <BottomSheetButtonRow>
        <BottomSheetSecondaryButton
          disabled={isPending}
          onPress={() => {
            // Declining does not wait for the reply: the request is sent and the sheet closes at
            // once. Taking keeps it open while the request runs, since the reply carries the
            // value.
            mutate(dismiss)
            close()
          }}
        >
          그대로 두기
        </BottomSheetSecondaryButton>
        <BottomSheetButton onPress={take} loading={isPending}>
          가져오기
        </BottomSheetButton>
      </BottomSheetButtonRow>
    </BottomSheet>
  )
}

/**
 * One component for each kind gives each sheet its own state, so the old one can slide away with
 * its text while another prepares.
 */
const EmailSyncSheet = (props: Props) => <SyncSheet kind="email" {...props} />
const BirthdateSyncSheet = (props: Props) => <SyncSheet kind="birthdate" {...props} />
const AvatarSyncSheet = (props: Props) => <SyncSheet kind="avatar" {...props} />

/** Brings what the page's person keeps themselves into the form. */
export function SyncSheets({ recipient, change }: { recipient: Recipient; change: PersonForm['change'] }) {
  return (
    <>
      <EmailSyncSheet
        recipient={recipient}
        onApply={email => {
          // Only the form changes here, which is why the toast says that it takes effect on
          // saving.
          change({ email })
          showToast('이메일을 입력했어요\n저장하면 반영돼요', 'success', LONG_TOAST_MS)
        }}
      />
      <BirthdateSyncSheet
        recipient={recipient}
        onApply={birthdate => {
          // A text that birthday cannot read as a date is dropped without a word, and the form
          // keeps the birthdate it had.
          if (!birthday(birthdate)) return
          change({ birthdate })
          showToast('생일을 입력했어요\n저장하면 반영돼요', 'success', LONG_TOAST_MS)
        }}
      />
      <AvatarSyncSheet recipient={recipient} onApply={path => change({ avatarUrl: toAbsolute(path) })} />
    </>
  )
}

const PICTURE = vs(144)

const styles = StyleSheet.create({
  value: { marginBottom: pv(28), fontSize: 22, lineHeight: 30, fontWeight: 700, textAlign: 'center' },
  picture: { alignSelf: 'center', width: PICTURE, height: PICTURE, borderRadius: PICTURE / 2, marginBottom: pv(28) },
})

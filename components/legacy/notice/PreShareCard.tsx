/*
 * A card that opens a sheet for sending the death notice list to the guardians ahead of time. With
 * at least one guardian the sheet shows their faces and a button to send, which is disabled while
 * the list is empty. Without guardians it explains what sharing is and leads to the page where
 * they are named. `PreShareCard` owns the open state and hands its `close` to `Sharing`, which
 * calls it after the request has succeeded.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { CheckLines } from '@/components/legacy/room/CheckLines'
import { Panel } from '@/components/legacy/room/Panel'
import type { Guardian } from '@/domain/records/account/user'
import type { Recipient } from '@/domain/records/people/recipient'
import { useShareNoticeList } from '@/services/legacy/guardianQueries'
import { recipientAvatar } from '@/services/people/avatars'
import { refusalOf } from '@/services/refusal'
import { showTryLater } from '@/stores/notices/failure'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { personOf } from './noticeContacts'

/**
 * Limits the faces only: the button still counts every guardian it was given, so with seven of
 * them it shows five faces and says 7명.
 */
const MOST_AVATARS = 5

/**
 * `CheckLines` uses each sentence as its React key, so no two of these may be the same.
 */
const WHAT_SHARING_IS = [
  '부고 알림 명단을 확인인에게 미리 공유해 둘 수 있어요.',
  '앱을 쓰면 알림으로, 아니면 문자 링크로 받아요.',
  '확인인이 명단을 보고, 필요한 때 직접 문자를 보내요.',
]

/**
 * A refusal with the code `cooldown` means the list went out a short while ago, so it gets a
 * message of its own. Other errors take the usual "try later" path.
 */
const tellFailure = (error: unknown) =>
  refusalOf(error).error === 'cooldown'
    ? showToast('방금 보냈어요\n잠시 후 다시 보낼 수 있어요', 'error', LONG_TOAST_MS)
    : showTryLater('보내지 못했어요', error)

type Props = { guardians: Guardian[]; people: Recipient[]; isListEmpty: boolean }

/**
 * Mounted only when there is a guardian, so the count on its button is at least 1.
 */
function Sharing({ guardians, people, isListEmpty, onShared }: Props & { onShared: () => void }) {
  const { card } = useColors()
  const { mutateAsync, isPending } = useShareNoticeList()
  // Sending takes no arguments: neither the list nor the guardians are passed on from here. The
  // number in the toast is the `sent` of the answer and may differ from the one on the button.
  const share = () =>
    mutateAsync().then(({ sent }) => {
      onShared()
      showToast(`확인인 ${sent}명에게 공유했어요`)
    }, tellFailure)
  // Looks for the person by the guardian's `recipientId`, then by number or name through
  // `personOf`, and at last draws the guardian's own data. A guardian with no `recipientId` but
  // the phone 01033334444 still gets the picture of the person who has that number.
  const avatarOf = (guardian: Guardian) =>
    recipientAvatar(people.find(({ id }) => id === guardian.recipientId) ?? personOf(guardian, people) ?? guardian)
  return (
    <>
      <View style={styles.avatars}>
        {guardians.slice(0, MOST_AVATARS).map((guardian, place) => (
          <View key={guardian.id} style={[styles.ring, { backgroundColor: card, zIndex: MOST_AVATARS - place }]}>
            <RetryImage uri={avatarOf(guardian)} style={styles.avatar} />
          </View>
        ))}
      </View>
      <BottomSheetPrompt>부고 알림 명단을 미리 보내요</BottomSheetPrompt>
      <BottomSheetSub>
        {isListEmpty
          ? '먼저 부고를 알릴 사람을 추가해 주세요.'
          : '앱을 쓰는 확인인은 알림으로, 아니면 문자 링크로 보내 둬요.'}
      </BottomSheetSub>
      <BottomSheetButton onPress={share} disabled={isListEmpty} loading={isPending} loadingLabel="보내는 중…">
        {`확인인 ${guardians.length}명에게 보내기`}
      </BottomSheetButton>
    </>
  )
}

/** Hands the death notice list to the guardians beforehand. */
export function PreShareCard(props: Props) {
  const { sage, soil, white } = useColors()
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  // `choose` and `onClosed` work as a pair: the move to the other page goes through the first, and
  // the sheet reports that it has closed through the second. Both must stay wired to this one
  // sheet.
  const { choose, onClosed } = useSheetChoice(close)
  return (
    <>
      <PressCard onPress={() => setOpen(true)}>
        <Panel style={styles.card}>
          <Text style={[styles.title, { color: soil[900] }]}>{'떠나기 전에\n부고 알릴 사람들\n미리 공유하기'}</Text>
          <View style={[styles.arrow, { backgroundColor: sage[500] }]}>
            <FontIcon name="arrow-forward" size={20} color={white} />
          </View>
        </Panel>
      </PressCard>
      <BottomSheet visible={isOpen} onClose={close} onClosed={onClosed}>
        {props.guardians.length > 0 ? (
          <Sharing {...props} onShared={close} />
        ) : (
          <>
            <BottomSheetPrompt>먼저 확인인을 지정해 주세요</BottomSheetPrompt>
            <CheckLines lines={WHAT_SHARING_IS} />
            <BottomSheetButton onPress={choose(() => router.push('/legacy/disclosure'))}>
              확인인 지정하러 가기
            </BottomSheetButton>
          </>
        )}
      </BottomSheet>
    </>
  )
}

/**
 * A ring is 58 + 2 × 3 = 64 wide, hence its radius of 32. The margins of -8 make neighbours
 * overlap by 16, and the falling `zIndex` (5, 4, 3…) keeps each face above the next one.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  title: { fontSize: 20, lineHeight: 28, fontWeight: 600 },
  arrow: { width: vs(40), height: vs(40), borderRadius: vs(20), alignItems: 'center', justifyContent: 'center' },
  avatars: { flexDirection: 'row', justifyContent: 'center', marginBottom: pv(16) },
  ring: { padding: 3, marginHorizontal: -8, borderRadius: 32 },
  avatar: { width: 58, height: 58, borderRadius: 29 },
})

/*
 * Gives a caller the consent sheet for opening the last room and a function to show it. A yes
 * sends the change; success calls `onOpened`, and a refusal is explained by its code. The caller
 * must render `sheet`, or `ask` has no visible effect.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { LAST_ROOM_MIN_AGE } from '@/domain/legacy/lastRoom'
import { useLastRoom, useSetLastRoom } from '@/services/legacy/lastRoomQueries'
import { refusalOf } from '@/services/refusal'
import { showFailure } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { LastRoomOpenSheet } from './LastRoomSheets'

/**
 * Only `under_age` and `birthdate_required` have texts of their own; the latter also offers the
 * way to the profile.
 */
function explainRefusal(error: unknown, minAge = LAST_ROOM_MIN_AGE) {
  const code = refusalOf(error).error
  if (code === 'under_age') return sheetAlert('아직 열 수 없어요', `마지막 편지는 만 ${minAge}세부터 준비할 수 있어요.`)
  if (code !== 'birthdate_required') return showFailure(error)
  sheetAlert(
    '생년월일을 먼저 알려 주세요',
    '마지막 편지는 만 19세 이상부터 준비할 수 있어요.\n내 프로필에서 생년월일을 입력해 주세요.',
    [
      { text: '닫기', style: 'cancel' },
      { text: '프로필로', onPress: () => router.push('/settings/profile?go=birthdate') },
    ],
  )
}

/** `ask` shows the `sheet`, which the caller draws; a yes opens the last room, or tells why it can't be opened. */
export function useLastRoomOpener(onOpened?: () => void) {
  const [visible, setVisible] = useState(false)
  const { data: room } = useLastRoom()
  const { mutate: setOpen } = useSetLastRoom()
  // If the room hasn't loaded, `minAge` is undefined here and the default LAST_ROOM_MIN_AGE steps
  // in.
  const open = () => setOpen(true, { onSuccess: onOpened, onError: error => explainRefusal(error, room?.minAge) })
  return {
    ask: () => setVisible(true),
    sheet: <LastRoomOpenSheet visible={visible} onClose={() => setVisible(false)} onConfirm={open} />,
  }
}

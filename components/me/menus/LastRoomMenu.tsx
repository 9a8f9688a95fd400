/*
 * Shows either the list of end-of-life settings or a single row that opens them, depending on the
 * last room's state. useRoomRows builds the list, and each row's suffix waits for its own queries,
 * so one slow answer does not hold back the others. Opening goes through the opener's sheet and
 * closing through LastRoomCloseSheet. Both report to the parent after a short delay, when the card
 * has been redrawn.
 */
import { router } from 'expo-router'
import { useRef, useState } from 'react'
import { StyleSheet, type View } from 'react-native'
import { useLater } from '@/components/kit/motion/useLater'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { AliveCountdownChip, StatePill } from '@/components/legacy/room/AliveCountdownChip'
import { LastRoomCloseSheet } from '@/components/legacy/room/LastRoomSheets'
import { useLastRoomOpener } from '@/components/legacy/room/useLastRoomOpener'
import { DrawnSuffix, MenuCard, type MenuRow, PendingSuffix, valueSuffixTextStyle } from '@/components/me/MenuCard'
import { useTimeNow } from '@/device/system/clock'
import { aliveTimes } from '@/domain/legacy/aliveCheck'
import { careText, noticeListText, trustedText, willsText } from '@/domain/legacy/progressTexts'
import { useCareInstructions } from '@/services/legacy/careInstructionQueries'
import { useLastRoom, useLastRoomState, useSetLastRoom } from '@/services/legacy/lastRoomQueries'
import { useLegacy } from '@/services/legacy/legacyQueries'
import { useLegacyWills } from '@/services/legacy/legacyWillsQueries'
import { useNotifyContacts } from '@/services/legacy/notifyContactQueries'
import { useTriggerStatus } from '@/services/legacy/triggerQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { useAuthStore } from '@/stores/account/auth'
import { showTryLater } from '@/stores/notices/failure'

const ROOM_ICON = require('@/assets/images/icons/me/me-icon-death.png')
/** Until the card has its new size. */
const RESHAPE_MS = 250

/**
 * The cases are checked in order: failed status, still loading, no guardian chosen, then the
 * countdown or the no-response pill. Moving the loading check first would leave a failed request
 * pending for good.
 */
function AliveSuffix() {
  const colors = useColors()
  const user = useAuthStore(store => store.user)
  const { data: status, isError } = useTriggerStatus()
  // Called before the status is known, since the period is still wanted when the request fails.
  const { periodDays, waitDays } = aliveTimes(status, user)
  const now = useTimeNow()
  const style = valueSuffixTextStyle(colors)
  // An error with an earlier status still at hand does not stop here; the row goes on with that
  // status.
  if (user && !status && isError) return <Text style={style}>{periodDays}일</Text>
  if (!status || !user) return <PendingSuffix />
  const isActive = status.state === 'active'
  // Only the active state asks for a guardian. A user without one whose check is already past that
  // state still sees the no-response pill.
  if (isActive && !user.guardians?.length) return <Text style={style}>확인인 지정 전</Text>
  // Without a base time the countdown is measured from now.
  const baseMs = status.aliveBaseAt ? Date.parse(status.aliveBaseAt) : now.getTime()
  return (
    <DrawnSuffix>
      {isActive ? (
        <AliveCountdownChip baseMs={baseMs} totalDays={waitDays} style={styles.pill} />
      ) : (
        <StatePill text="무응답 감지" color={colors.amber[700]} backgroundColor={colors.soil[25]} style={styles.pill} />
      )}
    </DrawnSuffix>
  )
}

/**
 * Its hooks run in every state of the room, even when these rows are not drawn, because hooks may
 * not be called conditionally.
 */
function useRoomRows(): MenuRow[] {
  const user = useAuthStore(store => store.user)
  const { data: people } = useRecipients()
  const { data: legacy } = useLegacy()
  const { data: contacts } = useNotifyContacts()
  const { data: care } = useCareInstructions()
  const { data: wills } = useLegacyWills()
  return [
    {
      title: '안부 확인',
      image: ROOM_ICON,
      valueSuffix: <AliveSuffix />,
      onPress: () => router.navigate('/settings/death-confirm'),
    },
    {
      title: '믿는 사람',
      image: require('@/assets/images/icons/legacy/legacy-icon-eye.png'),
      valueSuffix: legacy && user && people ? trustedText(legacy, people, user.guardians) : <PendingSuffix />,
      onPress: () => router.navigate('/legacy/disclosure'),
    },
    {
      title: '부고 알림',
      image: require('@/assets/images/icons/me/me-icon-notice.png'),
      valueSuffix: contacts ? noticeListText(contacts.length) : <PendingSuffix />,
      onPress: () => router.navigate('/people/death-notice'),
    },
    {
      title: '돌봄 부탁',
      image: require('@/assets/images/icons/legacy/legacy-icon-care.png'),
      valueSuffix: care ? careText(care) : <PendingSuffix />,
      onPress: () => router.navigate('/legacy/care'),
    },
    {
      title: '유언장',
      image: require('@/assets/images/icons/legacy/legacy-icon-will.png'),
      valueSuffix: wills ? willsText(wills) : <PendingSuffix />,
      onPress: () => router.navigate('/legacy/will'),
    },
    {
      title: '법적 효력 안내',
      image: require('@/assets/images/icons/legacy/legacy-icon-legal.png'),
      valueSuffix: '공증 연계 예정',
      onPress: () => router.navigate('/legacy/legal'),
    },
  ]
}

type Props = {
  onOpened: () => void
  /** Gets the row that is left. */
  onClosed: (row: View | null) => void
}

/** The rows for the time after the user's death, or the one row that opens them. */
export function LastRoomMenu({ onOpened, onClosed }: Props) {
  // The result is used as a key into rows below, except for 'blocked', which shows no card.
  const state = useLastRoomState()
  const { data: room } = useLastRoom()
  const { mutate: setOpen } = useSetLastRoom()
  const roomRows = useRoomRows()
  const later = useLater()
  const opener = useLastRoomOpener(() => later(RESHAPE_MS, onOpened))
  const [isClosing, setClosing] = useState(false)
  // Filled through the door row's rowRef, so it is null until the closed card has been drawn.
  const doorRow = useRef<View>(null)

  const close = () =>
    setOpen(false, {
      // The ref is read when the timer fires and not at the moment of success, since the open rows
      // may still be on screen then and the door row not yet mounted.
      onSuccess: () => later(RESHAPE_MS, () => onClosed(doorRow.current)),
      // Nothing is undone here: the rows follow the room's state, so they stay as they were when
      // the request fails.
      onError: () => showTryLater('닫지 못했어요'),
    })
  // While the room is unknown the row shows a pending suffix and has no onPress, so it cannot be
  // opened too early. Afterwards the suffix reads 다시 열기 if the room has after-letters and 준비하기 if
  // not.
  const door: MenuRow = {
    title: '마지막 편지',
    image: ROOM_ICON,
    valueSuffix: room ? room.hasAfterLetters ? '다시 열기' : '준비하기' : <PendingSuffix />,
    onPress: room && opener.ask,
    rowRef: doorRow,
  }
  // Only the open room gets the closing row; notOffered shows the same settings without it. There
  // is no entry for 'blocked', so that state has to be ruled out before the lookup.
  const rows = {
    notOffered: roomRows,
    open: [...roomRows, { title: '마지막 방 닫기', image: ROOM_ICON, onPress: () => setClosing(true) }],
    closed: [door],
  }
  return (
    <>
      {state !== 'blocked' && <MenuCard items={rows[state]} />}
      {opener.sheet}
      <LastRoomCloseSheet visible={isClosing} onClose={() => setClosing(false)} onConfirm={close} />
    </>
  )
}

const styles = StyleSheet.create({ pill: { alignSelf: 'center' } })

/*
 * Shows the settings rows for the time after the user's death, chosen by the state of the last
 * room. A closed room gives a single row that starts the opening; an open one gives the alive
 * check, the links and a row to close it. Closing goes through a sheet that asks first, and a
 * failure is told in a toast.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { SkeletonDots } from '@/components/kit/states/Skeleton'
import { useColors } from '@/components/kit/theme'
import { AliveCountdownChip, StatePill } from '@/components/legacy/room/AliveCountdownChip'
import { LastRoomCloseSheet } from '@/components/legacy/room/LastRoomSheets'
import { useLastRoomOpener } from '@/components/legacy/room/useLastRoomOpener'
import { aliveTimes } from '@/domain/legacy/aliveCheck'
import { useLastRoom, useLastRoomState, useSetLastRoom } from '@/services/legacy/lastRoomQueries'
import { useTriggerStatus } from '@/services/legacy/triggerQueries'
import { useAliveReal } from '@/stores/account/auth'
import { showTryLater } from '@/stores/notices/failure'
import { SettingRow } from './SettingRow'

/**
 * `as const` keeps each path a literal, so that `router.navigate` can check it where typed routes
 * are on. The path also serves as the row's key and must stay unique.
 */
const PAGES = [
  { title: '믿는 사람', path: '/legacy/disclosure' },
  { title: '부고 알림', path: '/people/death-notice' },
  { title: '돌봄 부탁', path: '/legacy/care' },
  { title: '유언장', path: '/legacy/will' },
  { title: '법적 효력 안내', path: '/legacy/legal' },
] as const

function AliveRow() {
  const { amber, soil } = useColors()
  const { data: status } = useTriggerStatus()
  const hasGuardians = useAliveReal()
  // False while the status is still loading too. That is why the pill below also asks for
  // `status`: otherwise it would report silence before anything is known.
  const isActive = status?.state === 'active'
  // While active, the row shows either the hint that no guardian is named or the countdown, never
  // both. Without an `aliveBaseAt` the countdown starts from now and so shows the whole period.
  return (
    <SettingRow
      title="안부 확인"
      sub={isActive && !hasGuardians ? '확인인 지정 전' : undefined}
      onPress={() => router.navigate('/settings/death-confirm')}
    >
      {isActive && hasGuardians && (
        <AliveCountdownChip
          baseMs={status.aliveBaseAt ? Date.parse(status.aliveBaseAt) : Date.now()}
          totalDays={aliveTimes(status).periodDays}
          style={styles.pill}
        />
      )}
      {status && !isActive && (
        <StatePill text="무응답 감지" color={amber[700]} backgroundColor={soil[25]} style={styles.pill} />
      )}
    </SettingRow>
  )
}

/** The rows of the 나 tab for the time after the user's death, or the one row that opens them. */
export function LastRoomRows() {
  const state = useLastRoomState()
  // While this is pending, the closed row shows dots and can't be pressed, as its wording depends
  // on the room.
  const { data: room, isPending } = useLastRoom()
  const { mutateAsync: setOpen } = useSetLastRoom()
  const opener = useLastRoomOpener()
  const [isClosing, setClosing] = useState(false)
  // If the room could not be loaded, `room` is undefined and the row falls back to '준비하기'.
  const invitation = room?.hasAfterLetters ? '다시 열기' : '준비하기'
  // 'notOffered' shows the same pages as 'open' but no row to close the room. A state other than
  // these three draws no rows, though both sheets stay mounted. The closing catches its own
  // failure, so the sheet's `onConfirm` never gets a rejected promise.
  return (
    <>
      {state === 'closed' && (
        <SettingRow
          title="마지막 편지"
          sub={isPending ? undefined : invitation}
          onPress={isPending ? undefined : opener.ask}
        >
          {isPending && <SkeletonDots />}
        </SettingRow>
      )}
      {(state === 'open' || state === 'notOffered') && (
        <>
          <AliveRow />
          {PAGES.map(({ title, path }) => (
            <SettingRow key={path} title={title} onPress={() => router.navigate(path)} />
          ))}
        </>
      )}
      {state === 'open' && <SettingRow title="마지막 방 닫기" onPress={() => setClosing(true)} />}
      {opener.sheet}
      <LastRoomCloseSheet
        visible={isClosing}
        onClose={() => setClosing(false)}
        onConfirm={() => setOpen(false).catch(() => showTryLater('닫지 못했어요'))}
      />
    </>
  )
}

const styles = StyleSheet.create({ pill: { alignSelf: 'center' } })

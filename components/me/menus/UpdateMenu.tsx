/*
 * Shows rows for newer code, a newer build and, for developers, the update channel. Each row has
 * its own hook that holds its state and returns a MenuRow, and UpdateMenu puts them together. The
 * first two look again whenever the screen gains focus; the channel is read once on mount.
 * Installing code or switching the channel runs as a mutation, and its row cannot be pressed while
 * that is pending.
 */
import { useMutation } from '@tanstack/react-query'
import { useFocusEffect } from 'expo-router'
import { useCallback, useEffect, useState } from 'react'
import { Spinner } from '@/components/kit/states/Spinner'
import { useColors } from '@/components/kit/theme'
import { DrawnSuffix, MenuCard, type MenuRow } from '@/components/me/MenuCard'
import { openOutside } from '@/device/sharing/browser'
import { readAppFacts } from '@/device/system/appFacts'
import { downloadUpdate, isUpdateAvailable, isUpdateWaiting } from '@/device/system/updates'
import { shortDateTime } from '@/domain/time/dateTexts'
import { loadTestChannelOn, switchTestChannel } from '@/services/app/appUpdate'
import { useBuildUpdateAvailable } from '@/services/app/appUpdateQueries'
import { restartForUpdate } from '@/services/restart'
import { APP_DOWNLOAD_URL } from '@/services/support/addresses'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'

function useCodeRow(): MenuRow {
  const { blue, red } = useColors()
  const [hasUpdate, setHasUpdate] = useState(false)
  // The callback must stay the same between renders, or the focus effect would run the check again
  // after each one.
  useFocusEffect(
    useCallback(() => {
      // Code that is already downloaded counts as an update without a new check. A failed check is
      // ignored here, so the row keeps what it last showed; pressing the row does report errors.
      if (isUpdateWaiting()) setHasUpdate(true)
      else isUpdateAvailable().then(setHasUpdate, () => {})
    }, []),
  )
  const { mutate: update, isPending } = useMutation({
    mutationFn: async () => {
      // Code that is waiting needs only the restart, so the check and the download are skipped.
      // Otherwise the check is made afresh, as the row may be out of date, and its answer also
      // corrects the row.
      if (!isUpdateWaiting()) {
        const isAvailable = await isUpdateAvailable()
        setHasUpdate(isAvailable)
        // Returning here keeps the app from restarting when there is nothing to install.
        if (!isAvailable) return sheetAlert('업데이트 확인', '이미 최신 버전이에요.')
        await downloadUpdate()
      }
      await restartForUpdate()
    },
    // An error from any step above lands here, including a failed download. An empty message falls
    // back to the error as text.
    onError: error => sheetAlert('업데이트 확인 실패', error.message || String(error)),
  })
  const valueColor = hasUpdate ? red[600] : blue[600]
  return {
    title: 'OTA 업데이트 확인',
    value: hasUpdate ? 'OTA 업데이트가 있어요' : 'OTA 최신 상태예요',
    valueColor,
    image: require('@/assets/images/icons/me/me-icon-ota.png'),
    valueSuffix: isPending && (
      <DrawnSuffix>
        <Spinner size={22} color={valueColor} />
      </DrawnSuffix>
    ),
    onPress: isPending ? undefined : update,
  }
}

function useBuildRow(): MenuRow {
  const { blue, red } = useColors()
  const { available, newFileOnly, latestBuild, refetch } = useBuildUpdateAvailable()
  useFocusEffect(
    useCallback(() => {
      // The braces matter: an effect may return only a cleanup function, so the result of refetch
      // must not be returned.
      refetch()
    }, [refetch]),
  )
  const { build } = readAppFacts()
  const next = newFileOnly ? '새 파일' : `#${latestBuild}`
  // With build 41 installed and 42 available the suffix reads "#41 → #42", or "#41 → 새 파일" when
  // newFileOnly is set. Up to date it is just "#41", and without a build number there is no
  // suffix.
  return {
    title: '빌드 업데이트 확인',
    value: available ? '새 빌드가 있어요' : '최신 빌드예요',
    valueColor: available ? red[600] : blue[600],
    image: require('@/assets/images/icons/me/me-icon-build.png'),
    valueSuffix: build && (available ? `#${build} → ${next}` : `#${build}`),
    onPress: () => openOutside(APP_DOWNLOAD_URL),
  }
}

const TO_TEST_CHANNEL = {
  title: '테스트 채널로 받을까요?',
  message: '개발 중인 최신 업데이트를 이 폰만 먼저 받아요. 다른 사용자는 영향이 없어요. 앱이 다시 시작돼요.',
  yes: '켜기',
}
const TO_USUAL_CHANNEL = {
  title: '운영 채널로 돌아갈까요?',
  message: '사용자와 같은 배포를 받아요. 앱이 다시 시작돼요.',
  yes: '돌아가기',
}

function useChannelRow(): MenuRow {
  const { blue, red } = useColors()
  // Reads as off until the stored setting has been loaded.
  const [isOn, setOn] = useState(false)
  useEffect(() => {
    loadTestChannelOn().then(setOn)
  }, [])
  const { mutate: switchTo, isPending } = useMutation({
    mutationFn: switchTestChannel,
    // The row changes only after the switch has reported ok; wanted is the value that was passed
    // to switchTo. A refusal leaves isOn alone and shows the given message, or a general one if
    // that is empty.
    onSuccess: ({ ok, message }, wanted) => (ok ? setOn(wanted) : showToast(message || '바꾸지 못했어요', 'error')),
  })
  const ask = () => {
    // The question describes the channel being moved to, so it is the opposite of the present
    // state, just like the !isOn passed on by the yes button.
    const { title, message, yes } = isOn ? TO_USUAL_CHANNEL : TO_TEST_CHANNEL
    sheetAlert(title, message, [
      { text: '취소', style: 'cancel' },
      { text: yes, onPress: () => switchTo(!isOn) },
    ])
  }
  const { updateId, updateCreatedAt } = readAppFacts()
  // An update id such as "abcdef123" is cut to "번들 abcdef", and without an id it reads "번들 내장". A
  // missing date is dropped by the filter below, so no stray separator is left.
  const facts = [
    isOn ? '켜짐' : '꺼짐',
    `번들 ${updateId?.slice(0, 6) ?? '내장'}`,
    updateCreatedAt && shortDateTime(updateCreatedAt),
  ]
  return {
    title: '테스트 채널로 받기',
    value: facts.filter(Boolean).join(' · '),
    valueColor: isOn ? blue[600] : red[600],
    glyph: 'flask-outline',
    onPress: isPending ? undefined : ask,
  }
}

/** Whether there is newer code or a newer package. Developers may take their code from the test channel. */
export function UpdateMenu({ isDeveloper }: { isDeveloper: boolean }) {
  const rows = [useCodeRow(), useBuildRow()]
  // Called for all users because hooks must run in the same order on every render; only developers
  // get to see the row.
  const channel = useChannelRow()
  return <MenuCard items={isDeveloper ? [...rows, channel] : rows} />
}

/*
 * Lets the user pick up to five screenshots and has the AI draft a letter from them. The query
 * asks for photo access and then reads the library; its result decides whether the body shows
 * waiting, a missing permission, an empty album or the grid. The grid changes pickedIds through
 * toggle, and the header's title and write button follow from that list. Writing itself is left to
 * useScreenshotDraft, whose isBusy blocks the button and raises the overlay.
 */
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SourceHeader, SourceNotice } from '@/components/ai/DraftSourceParts'
import { ScreenshotGrid } from '@/components/ai/screenshots/ScreenshotGrid'
import { useScreenshotDraft } from '@/components/ai/screenshots/useScreenshotDraft'
import { useYieldToOpenLetter } from '@/components/ai/useYieldToOpenLetter'
import { WAIT_LINES } from '@/components/ai/waitLines'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { radius, useColors } from '@/components/kit/theme'
import { readScreenshots } from '@/device/media/libraryAssets'
import { requestPhotoAccess } from '@/device/media/photoLibrary'
import { isPhotoAccessUsable } from '@/stores/home/deviceLinks'

const SCREENSHOTS_MAX = 200
const PICKS_MAX = 5

/** Read once for each opening of the screen; null when the user doesn't allow it. */
const useScreenshots = () =>
  useQuery({
    queryKey: ['deviceScreenshots'],
    // Access is asked for before anything is read. A refusal resolves to null instead of throwing,
    // so it counts as a successful result and can be told apart from undefined, which means still
    // loading or failed. With gcTime 0 the result is dropped after the screen closes, so the next
    // opening asks and reads again, for instance after access was granted in the settings.
    queryFn: async () =>
      isPhotoAccessUsable((await requestPhotoAccess()).access) ? readScreenshots(SCREENSHOTS_MAX) : null,
    staleTime: Infinity,
    gcTime: 0,
    retry: false,
  })

/** Has the AI draft a letter from screenshots of a chat. */
export default function FromScreenshots() {
  useYieldToOpenLetter()
  const { card, sage, soil, white } = useColors()
  const library = useScreenshots()
  const screenshots = library.data
  const { write, isBusy } = useScreenshotDraft()
  const [pickedIds, setPickedIds] = useState<string[]>([])

  // A second tap removes the id. A new id goes to the end and the list is cut to PICKS_MAX, so
  // with five picked a sixth tap changes nothing: the new one is what gets cut off.
  const toggle = (id: string) =>
    setPickedIds(ids => (ids.includes(id) ? ids.filter(other => other !== id) : [...ids, id].slice(0, PICKS_MAX)))
  const canWrite = pickedIds.length > 0 && !isBusy
  // The filter runs over the library's list, so the pictures are passed on in that list's order,
  // not in the order they were tapped.
  const writeButton = (
    <TapScale
      aria-label="초안 만들기"
      disabled={!canWrite}
      onPress={() => write(screenshots?.filter(({ id }) => pickedIds.includes(id)) ?? [])}
      style={[styles.write, { backgroundColor: canWrite ? sage[500] : card }]}
    >
      <FontIcon name="checkmark" size={vs(24)} color={canWrite ? white : soil[400]} />
    </TapScale>
  )
  // The order of the checks matters: undefined and null must be ruled out before length can be
  // read.
  const body = () => {
    if (screenshots === undefined) return <Awaiting queries={[library]} failure={'스크린샷을\n읽지 못했어요'} />
    if (screenshots === null) {
      const text = '사진 접근 권한이 필요해요.\n설정에서 벨루의 사진 접근을 허용해 주세요.'
      return <SourceNotice icon="images-outline" text={text} />
    }
    if (screenshots.length === 0) return <SourceNotice icon="images-outline" text="스크린샷 앨범에 사진이 없어요." />
    return <ScreenshotGrid screenshots={screenshots} pickedIds={pickedIds} onToggle={toggle} />
  }
  return (
    <View style={styles.screen}>
      <SourceHeader title={pickedIds.length > 0 ? `${pickedIds.length}장 선택` : '스크린샷'} action={writeButton} />
      {body()}
      <AiBusyOverlay active={isBusy} delayMs={0} messages={WAIT_LINES.screenshots} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  write: { width: vs(44), height: vs(44), borderRadius: radius.full, alignItems: 'center', justifyContent: 'center' },
})

/*
 * Shows the favourites in a sheet where dragging gives them a new order, which one press then
 * saves. `favorites` holds the saved order, and `dragged` is a local draft that overrides it until
 * `onClosed` clears it. SortableList reports the ids after a drag, the comparison with the saved
 * ids enables the button, and the whole list goes out in one request. Whether that succeeds or
 * fails, the sheet closes afterwards.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'
import type { PortraitHistoryItem } from '@/domain/records/account/portrait'
import { useReorderPortraitFavorites } from '@/services/media/portraitQueries'
import { refusalOf } from '@/services/refusal'
import { showTryLater } from '@/stores/notices/failure'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { SortableList } from './SortableList'

/**
 * Only `favorites_changed` means that the order on screen was out of date, so it gets a message of
 * its own, shown for longer. Other errors are told as something to try again later.
 */
function tellFailure(error: unknown) {
  if (refusalOf(error).error !== 'favorites_changed') showTryLater('순서를 바꾸지 못했어요')
  else showToast('다른 기기에서 먼저 바뀌었어요\n최신 순서로 다시 보여 드릴게요', 'error', LONG_TOAST_MS)
}

type Props = { visible: boolean; favorites: PortraitHistoryItem[]; onClose: () => void }

/** Lets the user put the favourites in order; the first is the default. */
export function ReorderSheet({ visible, favorites, onClose }: Props) {
  const { soil } = useColors()
  const { height } = useWindowSize()
  const { mutate, isPending } = useReorderPortraitFavorites()
  // Null means that nothing has been dragged, so a change of `favorites` shows through at once. A
  // draft hides such a change until it is cleared.
  const [dragged, setDragged] = useState<string[] | null>(null)
  const saved = favorites.map(({ id }) => id)
  const order = dragged ?? saved
  // Compares the ids in order, so a drag that is undone by hand counts as no change: with a,b,c
  // saved, a,c,b enables the button and a,b,c disables it again.
  const isChanged = order.join() !== saved.join()
  const save = () =>
    mutate(order, { onSuccess: () => showToast('순서를 바꿨어요'), onError: tellFailure, onSettled: onClose })
  return (
    <BottomSheet visible={visible} dragWholeArea={false} onClose={onClose} onClosed={() => setDragged(null)}>
      <BottomSheetPrompt>자주 쓰는 사진 순서</BottomSheetPrompt>
      <BottomSheetSub>{'맨 위 사진이 기본 사진이에요\n오른쪽 손잡이를 잡고 끌어서 순서를 바꿔 보세요'}</BottomSheetSub>
      <SortableList
        ids={order}
        rowHeight={vs(68)}
        maxHeight={Math.round(0.42 * height)}
        onChange={setDragged}
        renderRow={(id, place) => (
          <View style={styles.row}>
            <RetryImage uri={favorites.find(photo => photo.id === id)?.url} style={styles.photo} />
            <Text style={[styles.label, { color: soil[900] }, place === 0 && styles.first]}>
              {place === 0 ? '기본 사진' : `${place + 1}번째`}
            </Text>
          </View>
        )}
      />
      <BottomSheetButton disabled={!isChanged} loading={isPending} loadingLabel="저장하는 중…" onPress={save}>
        {isChanged ? '순서 저장' : '순서를 바꾸면 저장할 수 있어요'}
      </BottomSheetButton>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(14), paddingLeft: vs(6) },
  photo: { width: vs(56), height: vs(56), borderRadius: radius.md },
  label: { fontSize: 16 },
  first: { fontWeight: 700 },
})

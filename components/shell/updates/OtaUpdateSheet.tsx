/*
 * Lists the notes of an update in a bottom sheet, with a line below that counts those left out.
 * The store holds both the notes and whether the sheet is shown, so whoever opens it there needs
 * no props here. The button and the sheet's own closing both call the store's close.
 */
import { StyleSheet, View } from 'react-native'
import { vs } from '@/components/kit/scale'
import { SHEET_SCROLL_GAP, ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { useOtaSheetStore } from '@/stores/app/otaSheet'

const SHOWN_MAX = 12

/** Tells after an update what it has changed. */
export function OtaUpdateSheet() {
  const { soil } = useColors()
  const { visible, notes, close } = useOtaSheetStore()
  // 15 notes give 3, and the line about the rest appears. 12 give 0 and 5 give -7, which is why
  // the checks below ask for more than 0.
  const rest = notes.length - SHOWN_MAX
  return (
    <BottomSheet visible={visible} onClose={close} dragWholeArea={false}>
      <BottomSheetPrompt>업데이트됐어요</BottomSheetPrompt>
      <BottomSheetSub>이번에 바뀐 내용이에요</BottomSheetSub>
      <ShadowScrollView style={styles.list} gap={rest > 0 ? vs(14) : undefined}>
        {notes.slice(0, SHOWN_MAX).map((note, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the notes never change places
          <View key={i} style={styles.note}>
            <View style={[styles.bullet, { backgroundColor: soil[400] }]} />
            <Text style={[styles.text, { color: soil[700] }]}>{note}</Text>
          </View>
        ))}
      </ShadowScrollView>
      {rest > 0 && <Text style={[styles.text, styles.rest, { color: soil[600] }]}>{`외 ${rest}가지`}</Text>}
      <BottomSheetButton onPress={close}>확인</BottomSheetButton>
    </BottomSheet>
  )
}

const BULLET = vs(6)
/**
 * The line height of the note text, which the bullet's offset also goes by, so the two have to
 * change together.
 */
const LINE = 24

/**
 * The bullet is pushed down by half of what the line is taller, (24 - 6) / 2 = 9 before scaling,
 * which centres it on the first line of a note. The left margin of rest adds up the note's
 * padding, bullet and gap, 4 + 6 + 12, so that it starts where the note texts do; a change to one
 * of these belongs there too.
 */
const styles = StyleSheet.create({
  list: { maxHeight: 300 },
  note: { flexDirection: 'row', gap: vs(12), paddingVertical: vs(6), paddingHorizontal: vs(4) },
  bullet: { width: BULLET, height: BULLET, borderRadius: BULLET / 2, marginTop: (LINE - BULLET) / 2 },
  text: { flexShrink: 1, fontSize: 16, lineHeight: LINE },
  rest: { marginLeft: vs(4) + BULLET + vs(12), marginBottom: SHEET_SCROLL_GAP },
})

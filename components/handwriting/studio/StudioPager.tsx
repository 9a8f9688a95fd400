/*
 * Shows which page of the letter is open and lets the user turn pages or add one. It holds no
 * state of its own: place and count come from `studio`, and each press that changes something goes
 * out as a step through `dispatch`. The number on screen therefore moves only when a new `studio`
 * is passed in.
 */
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import type { Studio, StudioStep } from '@/domain/handwriting/studio'
import { HW_MAX_PAGES } from '@/formats/handwritten/document'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { ToolButton } from './ToolButton'
import { ToolIcon } from './ToolIcon'

export const PAGER_HEIGHT = 56

export function StudioPager({
  studio: { doc, index },
  dispatch,
}: {
  /**
   * `index` counts from 0. With 3 pages it runs from 0 to 2 and reads 1 / 3 to 3 / 3; at either
   * end the matching button is disabled, so no turn past the first or last page is sent from here.
   */
  studio: Studio
  dispatch: (step: StudioStep) => void
}) {
  const { card, soil } = useColors()
  const count = doc.pages.length
  // Stays pressable at the limit, so that the user learns why nothing is added. One page short of
  // HW_MAX_PAGES still adds one.
  const addPage = () => {
    if (count < HW_MAX_PAGES) dispatch({ type: 'addPage' })
    else sheetAlert('더 이을 수 없어요', `한 편지는 ${HW_MAX_PAGES}장까지 쓸 수 있어요`)
  }
  return (
    <View style={styles.pager}>
      <View style={[styles.pill, { backgroundColor: card }]}>
        <ToolButton label="이전 장" disabled={index === 0} onPress={() => dispatch({ type: 'turn', by: -1 })}>
          {color => <ToolIcon name="previous" color={color} size={20} />}
        </ToolButton>
        <Text aria-live="polite" style={[styles.label, styles.place, { color: soil[800] }]}>
          {`${index + 1} / ${count}`}
        </Text>
        <ToolButton label="다음 장" disabled={index === count - 1} onPress={() => dispatch({ type: 'turn', by: 1 })}>
          {color => <ToolIcon name="next" color={color} size={20} />}
        </ToolButton>
      </View>
      <View style={[styles.pill, { backgroundColor: card }]}>
        <ToolButton label="장 추가" onPress={addPage}>
          {color => (
            <View style={styles.add}>
              <ToolIcon name="plus" color={color} size={18} />
              <Text style={[styles.label, { color }]}>장 추가</Text>
            </View>
          )}
        </ToolButton>
      </View>
    </View>
  )
}

/**
 * `place` has a least width and digits of equal width, so the arrows hardly shift while the number
 * changes.
 */
const styles = StyleSheet.create({
  pager: { height: PAGER_HEIGHT, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  pill: { flexDirection: 'row', alignItems: 'center', borderRadius: radius.full },
  label: { fontSize: 15, lineHeight: 20, fontWeight: 600 },
  place: { minWidth: 52, textAlign: 'center', fontVariant: ['tabular-nums'] },
  add: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingLeft: 14, paddingRight: 18 },
})

/*
 * Draws the stickers beneath the canvas and, while active, lays a clear touch target over the
 * canvas for each of them. The order of the array is the stacking order, the last on top, and
 * `selected` is an index into it. The toolbar and the arrow keys change the chosen sticker in its
 * place, while a released gesture also moves it to the end. All of these pass through `commit`,
 * which tells the owner only of real changes.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { shallow } from 'zustand/shallow'
import { StickerGlyph, stickerBox, stickerKeys } from '@/components/handwriting/page/StickerGlyph'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { useArrowKeys } from '@/components/kit/motion/useArrowKeys'
import { darkOutlineOf, lightColors, radius, useColors } from '@/components/kit/theme'
import { settledSticker } from '@/domain/handwriting/stickers'
import { type HandwrittenSticker, HW_PAGE_W } from '@/formats/handwritten/document'
import { ToolIcon, type ToolIconName } from './ToolIcon'
import { useStickerGestures } from './useStickerGestures'

/**
 * A sticker drawn 20 pixels wide still gets a target of 44, around the same middle.
 */
const LEAST_TOUCH_PX = 44
/**
 * A factor, not a sum: one step up and one down cancel out, as in 100 to 115 and back to 100.
 */
const SIZE_STEP = 1.15
const TURN_STEP = 15
const KEY_STEP = 20

type BarProps = {
  sticker: HandwrittenSticker
  onChange: (change: Partial<HandwrittenSticker>) => void
  onToBack: () => void
  onDelete: () => void
}

/**
 * Sends up raw values for size and angle, with no limits of its own; `changed` puts them through
 * `settledSticker`.
 */
function StickerBar({ sticker: { z, a }, onChange, onToBack, onDelete }: BarProps) {
  const button = (label: string, icon: ToolIconName, onPress: () => void) => (
    <PressCard tension aria-label={label} onPress={onPress} style={styles.barButton}>
      <ToolIcon name={icon} color={lightColors.white} size={20} />
    </PressCard>
  )
  return (
    <View role="toolbar" aria-label="고른 스티커" collapsable={false} style={[styles.bar, darkOutlineOf(useColors())]}>
      {button('작게', 'minus', () => onChange({ z: z / SIZE_STEP }))}
      {button('크게', 'plus', () => onChange({ z: z * SIZE_STEP }))}
      {button('왼쪽으로 돌리기', 'turnLeft', () => onChange({ a: a - TURN_STEP }))}
      {button('오른쪽으로 돌리기', 'turnRight', () => onChange({ a: a + TURN_STEP }))}
      {button('맨 뒤로 보내기', 'toBack', onToBack)}
      {button('삭제', 'bin', onDelete)}
    </View>
  )
}

type Props = {
  width: number
  ratio: number
  stickers: HandwrittenSticker[]
  /** Fingers arrange the stickers, instead of reaching `children`. */
  active: boolean
  /**
   * An index, so it holds only for the present order. Whatever reorders or removes stickers has to
   * select anew.
   */
  selected: number | null
  onSelect: (selected: number | null) => void
  /** Gets all stickers of the page, once for each change. */
  onCommit: (stickers: HandwrittenSticker[]) => void
  /** The canvas: strokes run over the stickers, and beneath what arranges them. */
  children: ReactNode
}

/** The stickers of the page on the desk. */
export function StickerLayer({ width, ratio, stickers, active, selected, onSelect, onCommit, children }: Props) {
  const { soil } = useColors()
  const scale = width / HW_PAGE_W
  // Undefined as well when the index points past the end. The toolbar, the arrow keys and the
  // outline all depend on this.
  const chosen = active && selected !== null ? stickers[selected] : undefined
  // Compares objects, not contents, so of two stickers that look alike only the given one is left
  // out.
  const without = (sticker: HandwrittenSticker) => stickers.filter(other => other !== sticker)
  // `shallow` compares the lists item by item, so sending the rearmost sticker to the back commits
  // nothing. This works only as long as unchanged stickers stay the same objects.
  const commit = (next: HandwrittenSticker[]) => shallow(next, stickers) || onCommit(next)
  // Returns the very same object when settling leaves nothing different, which is what lets
  // `commit` notice that nothing changed. The second argument is the height of the page in page
  // units.
  const changed = (sticker: HandwrittenSticker, change: Partial<HandwrittenSticker>) => {
    const next = settledSticker({ ...sticker, ...change }, HW_PAGE_W * ratio)
    return shallow(next, sticker) ? sticker : next
  }
  const changeChosen = (change: Partial<HandwrittenSticker>) =>
    commit(stickers.map(sticker => (sticker === chosen ? changed(sticker, change) : sticker)))
  // The order has shifted, so the old index would now name another sticker: after deleting number
  // 1 of three, it would point at the former number 2.
  const commitAndLetGo = (next: HandwrittenSticker[]) => {
    commit(next)
    onSelect(null)
  }

  const select = (sticker: HandwrittenSticker) => onSelect(stickers.indexOf(sticker))
  const { handlersOf, shownOf } = useStickerGestures({
    scale,
    onTouch: select,
    // The sticker goes to the end even if `moved` changes nothing. One is taken out and one put
    // in, so the length stays the same and the new index is known beforehand: 4 for five stickers.
    onRelease: (sticker, moved) => {
      const raised = changed(sticker, moved)
      commit([...without(sticker), raised])
      onSelect(stickers.length - 1)
      return raised
    },
  })

  // Steps are in page units, not pixels, so a press moves a sticker by the same share of the page
  // on every screen.
  const view = useArrowKeys((right, down) => {
    if (chosen) changeChosen({ x: chosen.x + KEY_STEP * right, y: chosen.y + KEY_STEP * down })
  })

  // Worked out once for the stored order and then looked up by object, because the glyphs below
  // may be drawn in another order.
  const keys = stickerKeys(stickers)
  const keyOf = (sticker: HandwrittenSticker) => keys[stickers.indexOf(sticker)]
  // The chosen sticker is drawn last without a commit: of A, B and C with A chosen, B, C, A are
  // drawn. The targets keep the stored order, so the focus order does not shift on selecting. The
  // ground lies under them, and a tap that misses them all lets go of the choice.
  return (
    <View ref={view}>
      {(chosen ? [...without(chosen), chosen] : stickers).map(sticker => (
        <StickerGlyph key={keyOf(sticker)} sk={shownOf(sticker)} scale={scale} />
      ))}
      {children}
      {active && (
        <View style={StyleSheet.absoluteFill}>
          <Pressable aria-hidden tabIndex={-1} onPress={() => onSelect(null)} style={styles.ground} />
          {stickers.map(sticker => (
            <View
              key={keyOf(sticker)}
              accessible
              tabIndex={0}
              role="button"
              aria-label={`${sticker.e || '사진'} 스티커`}
              accessibilityActions={[{ name: 'activate' }]}
              onAccessibilityAction={() => select(sticker)}
              onFocus={() => select(sticker)}
              {...handlersOf(sticker)}
              style={[
                stickerBox(shownOf(sticker), scale, LEAST_TOUCH_PX),
                sticker === chosen && [styles.chosen, { borderColor: soil[600] }],
              ]}
            />
          ))}
          {chosen && (
            <StickerBar
              sticker={chosen}
              onChange={changeChosen}
              onToBack={() => commitAndLetGo([chosen, ...without(chosen)])}
              onDelete={() => commitAndLetGo(without(chosen))}
            />
          )}
        </View>
      )}
    </View>
  )
}

/**
 * The chosen target lies over the others, and the bar over that, so its buttons can be reached
 * where they overlap. Six buttons of 44 and the padding of 12 need 276 pixels; on a page narrower
 * than about 288 the buttons shrink.
 */
const styles = StyleSheet.create({
  ground: { position: 'absolute', inset: 0, cursor: 'auto' },
  chosen: { zIndex: 1, borderWidth: 1.5, borderStyle: 'dashed', borderRadius: radius.sm },
  bar: {
    zIndex: 2,
    flexDirection: 'row',
    alignSelf: 'center',
    maxWidth: '96%',
    marginTop: 8,
    paddingHorizontal: 6,
    borderRadius: radius.full,
    backgroundColor: 'rgba(26,29,33,0.92)',
  },
  barButton: { width: 44, height: 44, flexShrink: 1, alignItems: 'center', justifyContent: 'center' },
})

/*
 * Draws the studio's row of tools: choice of tool, stickers, pen colour, pen width and the actions
 * on the page. Which buttons are on or disabled is worked out from `studio` and `pen` at each
 * render; presses go back either as steps through `dispatch` or through the callbacks of the
 * caller. The row scrolls sideways, and its wrapper holds the only state here, which decides when
 * a phone user is told that tablets suit better.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { useIsTablet } from '@/components/kit/scale'
import { useSheetTurn } from '@/components/kit/sheets/useSheetTurn'
import { radius, useColors } from '@/components/kit/theme'
import { hwDisplayColor } from '@/domain/handwriting/penColors'
import { currentPage, type Studio, type StudioStep, type Tool } from '@/domain/handwriting/studio'
import { HW_PEN_WIDTHS, isBlankPage } from '@/formats/handwritten/document'
import { useThemeMode } from '@/stores/look/theme'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { getToast, showToast } from '@/stores/notices/toast'
import type { Pen } from './HandwritingCanvas'
import { ToolButton } from './ToolButton'
import { ToolIcon, type ToolIconName } from './ToolIcon'

export const TOOLBAR_HEIGHT = 64
const MARGIN = 12
/**
 * Diameters on screen, matched by position to HW_PEN_WIDTHS and not equal to the widths
 * themselves. A width without a partner here is drawn at its own size.
 */
const WIDTH_DOTS = [4, 10, 18]
/**
 * The tip falls due at the end of the intro or after this time, whichever comes first, so it does
 * not depend on the intro completing.
 */
const TIP_AT_THE_LATEST_MS = 4000
const TIP_MS = 3200

/** On a phone the row shows its far end first and glides back to the pen; then it is told that tablets suit better. */
function ScrollingTools({ children }: { children: ReactNode }) {
  const isTablet = useIsTablet()
  const [isTipDue, setTipDue] = useState(false)
  const row = useAutoScrollChip({
    introPeek: !isTablet,
    introPad: MARGIN,
    introEaseOutMs: 1000,
    onIntroComplete: () => setTipDue(true),
  })
  // Runs again whenever `row` is a new object, not only on mount.
  useEffect(() => row.scrollToChip('pen', MARGIN), [row])
  useEffect(() => {
    const timer = setTimeout(() => setTipDue(true), TIP_AT_THE_LATEST_MS)
    return () => clearTimeout(timer)
  }, [])
  // It would cover what a sheet asks, and what is said of the answer.
  const isTipShown = useSheetTurn(isTipDue)
  // The timer runs on tablets too, so the check for a phone has to be here. A toast that is
  // already up wins: `getToast` is read once and not watched, so its end does not bring the tip
  // back.
  useEffect(() => {
    if (isTipShown && !isTablet && !getToast()) showToast('손글씨는 태블릿에서 더 편하게 쓸 수 있어요', 'info', TIP_MS)
  }, [isTipShown, isTablet])

  // `collapsable={false}` keeps the inner view from being flattened away on Android, as its layout
  // is what gives the 'pen' chip its place.
  return (
    <ScrollView
      ref={row.scrollRef}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
      contentContainerStyle={styles.row}
      onLayout={row.onScrollViewLayout}
      onContentSizeChange={row.onContentSizeChange}
    >
      <View
        role="toolbar"
        aria-label="손글씨 도구"
        collapsable={false}
        style={styles.groups}
        onLayout={row.onChipLayout('pen')}
      >
        {children}
      </View>
    </ScrollView>
  )
}

/**
 * Takes the card colour at render, since the style sheet below is built once and cannot follow the
 * theme.
 */
const Group = ({ children }: { children: ReactNode }) => (
  <View style={[styles.group, { backgroundColor: useColors().card }]}>{children}</View>
)

const Dot = ({ side, color }: { side: number; color: string }) => (
  <View style={{ width: side, height: side, borderRadius: side / 2, backgroundColor: color }} />
)

/**
 * The pen comes apart from `studio`: its width and colour change through callbacks and not as
 * steps of the studio.
 */
type Props = {
  studio: Studio
  dispatch: (step: StudioStep) => void
  pen: Pen
  onPenWidth: (width: number) => void
  onPalette: () => void
  onEmoji: () => void
  /** Without it the button waits. */
  onPhoto?: () => void
  /** Without it there is no such button. */
  onOwnerUpload?: () => void
}

export function StudioToolbar({
  studio,
  dispatch,
  pen,
  onPenWidth,
  onPalette,
  onEmoji,
  onPhoto,
  onOwnerUpload,
}: Props) {
  const { hairlineStrong } = useColors()
  // Only the swatch uses this colour, which depends on the theme; `pen.color` itself is left as it
  // is.
  const ink = hwDisplayColor(pen.color, useThemeMode() === 'dark')
  // The sticker tool and the bin depend on this page alone, while undo and redo look at the lists
  // of the whole studio.
  const page = currentPage(studio)

  // A missing `onPress` falls back to doing nothing, which lets `onPhoto` be passed on while it is
  // undefined. Without `state`, `isOn` stays undefined and ToolButton takes the role of a plain
  // button.
  const button = (
    label: string,
    icon: ToolIconName,
    onPress = () => {},
    state?: { isOn?: boolean; disabled: boolean },
  ) => (
    <ToolButton label={label} onPress={onPress} {...state}>
      {color => <ToolIcon name={icon} color={color} />}
    </ToolButton>
  )
  // `isOn` is a boolean here even when false, so these buttons are announced as radio choices.
  const toolButton = (label: string, icon: ToolIconName, tool: Tool, disabled = false) =>
    button(label, icon, () => dispatch({ type: 'tool', tool }), { isOn: studio.tool === tool, disabled })
  // The step is sent only from the destructive answer; cancelling leaves the page as it was.
  const askToClear = () =>
    sheetAlert('이 장을 지울까요?', '지금 보고 있는 장에 쓴 글씨와 스티커가 모두 지워져요', [
      { text: '취소', style: 'cancel' },
      { text: '지우기', style: 'destructive', onPress: () => dispatch({ type: 'clearPage' }) },
    ])

  return (
    <ScrollingTools>
      <Group>
        {toolButton('펜', 'pen', 'pen')}
        {toolButton('지우개', 'eraser', 'eraser')}
        {toolButton('스티커 옮기기·크기 조절', 'move', 'sticker', !page.stickers.length)}
        {button('이모지 스티커 추가', 'emoji', onEmoji)}
        {button('내 사진을 스티커로 추가', 'photo', onPhoto, { disabled: !onPhoto })}
      </Group>
      <Group>
        <ToolButton label="펜 색 고르기" onPress={onPalette}>
          {color => (
            <View style={styles.color}>
              <View style={[styles.ink, { backgroundColor: ink, borderColor: hairlineStrong }]} />
              <ToolIcon name="down" color={color} size={14} />
            </View>
          )}
        </ToolButton>
      </Group>
      <Group>
        {HW_PEN_WIDTHS.map((width, i) => (
          <ToolButton key={width} label={`굵기 ${i + 1}`} isOn={width === pen.width} onPress={() => onPenWidth(width)}>
            {color => <Dot side={WIDTH_DOTS[i] ?? width} color={color} />}
          </ToolButton>
        ))}
      </Group>
      <Group>
        {button('되돌리기', 'undo', () => dispatch({ type: 'undo' }), { disabled: !studio.undo.length })}
        {button('다시 하기', 'redo', () => dispatch({ type: 'redo' }), { disabled: !studio.redo.length })}
        {button('이 장 지우기', 'bin', askToClear, { disabled: isBlankPage(page) })}
        {onOwnerUpload && button('관리자 초안으로 보내기', 'cloud', onOwnerUpload)}
      </Group>
    </ScrollingTools>
  )
}

/**
 * `flexGrow: 1` on the content centres the groups where the screen is wider than they are; where
 * it is narrower, the content outgrows it and scrolls.
 */
const styles = StyleSheet.create({
  scroller: { flexGrow: 0 },
  row: {
    flexGrow: 1,
    height: TOOLBAR_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: MARGIN,
  },
  groups: { flexDirection: 'row', gap: 8 },
  group: { flexDirection: 'row', padding: 3, borderRadius: radius.full },
  color: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingLeft: 10, paddingRight: 8 },
  ink: { width: 24, height: 24, borderRadius: 12, borderWidth: 1 },
})

import type { ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { pv } from '@/components/kit/scale'
import { homeCardOf, spacing, useColors } from '@/components/kit/theme'
import { AutoFocusModal } from './AutoFocusModal'
import { usePanelMotion } from './panelMotion'
import { SlidingPanel } from './SlidingPanel'
import { SheetDragContext, SheetKeyboardContext } from './sheetContext'
import { useSheetKeyboard } from './sheetKeyboard'

export type BottomSheetFooter = {
  /** Without the bottom inset. */
  height: number
  bg?: string
  /** `textRise` runs from 0 to 1 while the strip rises. */
  render: (strip: { textRise: Animated.Value; close: () => void }) => ReactNode
}

type Props = {
  visible: boolean
  /** For screen readers, where the sheet has neither a title nor a field to be named after. */
  label?: string
  /** After the user has closed the sheet and it has gone; clear `visible` then. */
  onClose: () => void
  /** Whenever the sheet has gone, after `onClose`. */
  onClosed?: () => void
  onShown?: () => void
  /** While true, the user can't close the sheet: it springs back. */
  keepOpen?: boolean
  /** Off for what must be read or answered: it stays when a push or a link leads elsewhere. */
  makesWay?: boolean
  /** Off, only the handle and the titles drag the sheet, so that its content can scroll. */
  dragWholeArea?: boolean
  tightBottom?: boolean
  /** The room between content and keyboard. */
  keyboardGap?: number
  tone?: 'home'
  /** A strip under the content, which rises once the sheet has arrived. */
  footer?: BottomSheetFooter
  /** Drawn over everything; takes no touches. */
  overlay?: ReactNode
  children?: ReactNode
}

/**
 * The panel from the bottom edge in which nearly every choice, question and short form of the app lives. One about a
 * chosen thing is a `SheetAbout`.
 */
export function BottomSheet({
  visible,
  label,
  onClose,
  onClosed,
  onShown,
  keepOpen,
  makesWay = true,
  dragWholeArea = true,
  tightBottom = false,
  keyboardGap = 18,
  tone,
  footer,
  overlay,
  children,
}: Props) {
  const colors = useColors()
  const { bottom } = useSafeAreaInsets()
  const motion = usePanelMotion({ visible, onClose, onClosed, keepOpen })
  const spaceBelow = footer ? pv(20) : bottom + (tightBottom ? 0 : 20)
  const keyboard = useSheetKeyboard(footer ? 0 : keyboardGap - spaceBelow)
  if (!motion.mounted) return null

  const { slide, rise, requestClose } = motion
  const down = (from: number) => rise.interpolate({ inputRange: [0, 1], outputRange: [from, 0] })
  return (
    <AutoFocusModal
      aria-label={label}
      visible
      transparent
      animationType="none"
      makesWay={makesWay}
      onRequestClose={requestClose}
      onShow={onShown}
    >
      <SlidingPanel
        motion={motion}
        offset={Animated.add(slide, down(footer?.height ?? 0))}
        spaceUnderHandle={pv(20)}
        style={tone === 'home' && { backgroundColor: homeCardOf(colors) }}
        overlay={overlay}
      >
        <Animated.View style={[styles.shrinking, { paddingBottom: keyboard.padding }]}>
          <SheetKeyboardContext value={keyboard}>
            <SheetDragContext value={motion.handleDrag}>
              <View
                style={[styles.shrinking, styles.content, { paddingBottom: spaceBelow }]}
                {...(dragWholeArea && motion.contentDrag)}
              >
                {children}
              </View>
            </SheetDragContext>
          </SheetKeyboardContext>
          {footer && (
            <Animated.View
              style={{
                height: footer.height + bottom,
                backgroundColor: footer.bg ?? colors.soil[25],
                transform: [{ translateY: down(bottom) }],
              }}
            >
              <View style={[styles.footer, { height: footer.height }]}>
                {footer.render({ textRise: rise, close: requestClose })}
              </View>
            </Animated.View>
          )}
        </Animated.View>
      </SlidingPanel>
    </AutoFocusModal>
  )
}

const styles = StyleSheet.create({
  shrinking: { flexShrink: 1 },
  content: { paddingHorizontal: spacing.lg, paddingTop: pv(20) },
  footer: { alignItems: 'center', justifyContent: 'center' },
})

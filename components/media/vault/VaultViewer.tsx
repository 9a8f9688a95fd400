/*
 * Shows a list of entries as pages side by side in a modal, with actions to use or remove the one
 * on show. Swipes, arrow keys and the slider badge all end in `goTo`, which sets the page number
 * and moves the strip. The list belongs to the caller: removing only reports an id, and the pages
 * adapt once a shorter list comes back.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useArrowKeys } from '@/components/kit/motion/useArrowKeys'
import { usePopIn } from '@/components/kit/motion/usePopIn'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { PageBadge, ViewerClose } from '@/components/media/viewer/ViewerControls'
import { ViewerFooter } from '@/components/media/viewer/ViewerFooter'
import { useViewerSwipe } from '@/components/media/viewer/viewerSwipe'
import { useWindowSize } from '@/device/drawing/windowSize'
import { stepActions } from '@/device/input/touch/stepActions'
import { clamp } from '@/domain/math/clamp'

type Entry = { id: string }

/** Something that is done to the entry on show. */
type Action = { isPending: boolean; run: (id: string) => void }

type Props<T> = {
  /** Such as "서명 보기", "이 서명으로 사용" and "지금 사용 중인 서명이에요". */
  texts: { name: string; use: string; inUse: string }
  entries: T[]
  /**
   * Null when no entry is in use; then every page offers the use button.
   */
  activeId: string | null
  select: Action
  remove: Action
  onClose: () => void
  /** The page of an entry, which stands in the middle of the window. */
  children: (entry: T, isShown: boolean) => ReactNode
}

/**
 * `startAt` sets the page only on mount; a later change doesn't turn it.
 */
function Pages<T extends Entry>(props: Props<T> & { startAt: number; isOpen: boolean }) {
  const { texts, entries, activeId, select, remove, onClose, children, startAt, isOpen } = props
  const { width } = useWindowSize()
  const { scale } = usePopIn()
  const last = entries.length - 1
  const [turnedTo, setTurnedTo] = useState(startAt)
  // Clamped on every render, because the list may shrink beneath the page. If the third of three
  // entries is removed, `last` falls to 1 and the second is shown at once.
  const index = Math.min(turnedTo, last)

  // A step past either end is clamped, so the strip glides back to the page it is on. `swipe` is
  // declared further down, which works because this runs only after the render has finished.
  const goTo = (to: number) => {
    const next = clamp(to, 0, last)
    setTurnedTo(next)
    swipe.turnTo(next)
  }
  const swipe = useViewerSwipe({ count: entries.length, startAt, onPage: goTo, onClose })

  // An effect event, so it sees the current `index` and `onClose` without making the effect run on
  // every page turn. An emptied list closes the viewer; otherwise the strip jumps to its page
  // without gliding.
  const fitToList = useEffectEvent((lastPage: number) => {
    if (lastPage < 0) onClose()
    else swipe.position.setValue(index)
  })
  useEffect(() => fitToList(last), [last])

  const view = useArrowKeys(by => goTo(index + by))

  // Undefined once the list is empty, which also takes the footer away until the viewer has
  // closed.
  const shown = entries[index]
  const isActive = shown?.id === activeId
  // The position is counted in pages: 2 at a width of 400 shifts the strip by -800.
  const translateX = Animated.multiply(swipe.position, -width)
  // Every entry keeps a slot of full width, but only the page on show and its neighbours have
  // content; dropping the empty slots would break the offset. The termination handler stands after
  // the swipe handlers to override theirs, so a swipe is not given up to another view.
  return (
    <View ref={view} style={styles.backdrop}>
      <Animated.View style={[styles.window, { transform: [{ translateY: swipe.drop }, { scale }] }]}>
        <View style={styles.window} {...swipe.handlers} onResponderTerminationRequest={() => false}>
          <Animated.View style={[styles.pages, { width: width * entries.length, transform: [{ translateX }] }]}>
            {entries.map((entry, page) => (
              <View key={entry.id} aria-hidden={page !== index} style={[styles.page, { width }]}>
                {Math.abs(page - index) <= 1 && children(entry, isOpen && page === index)}
              </View>
            ))}
          </Animated.View>
        </View>
        {last > 0 && (
          <PageBadge
            index={index}
            count={entries.length}
            below={14}
            accessible
            tabIndex={0}
            role="slider"
            aria-label={texts.name}
            aria-valuemin={1}
            aria-valuemax={entries.length}
            aria-valuenow={index + 1}
            {...stepActions(by => goTo(index + by))}
          />
        )}
        <ViewerClose below={10} onPress={onClose} />
        {shown && (
          <ViewerFooter
            index={index}
            primaryAction={{
              label: isActive ? texts.inUse : texts.use,
              muted: isActive,
              disabled: isActive,
              pending: select.isPending,
              pendingLabel: '적용하는 중…',
              onPress: () => select.run(shown.id),
            }}
            secondaryAction={{
              label: '삭제',
              pending: remove.isPending,
              pendingLabel: '삭제하는 중…',
              onPress: () => remove.run(shown.id),
            }}
          />
        )}
      </Animated.View>
    </View>
  )
}

/** Shows the user's signatures or voices one by one, to be used or deleted. Without `openAt` it is closed. */
export function VaultViewer<T extends Entry>({ openAt, ...props }: Props<T> & { openAt: number | null }) {
  const isOpen = openAt !== null
  return (
    <AppModal
      aria-label={props.texts.name}
      visible={isOpen}
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      makesWay
      onRequestClose={props.onClose}
    >
      <Pages {...props} startAt={openAt ?? 0} isOpen={isOpen} />
    </AppModal>
  )
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, overflow: 'hidden', backgroundColor: '#000000' },
  window: { flex: 1 },
  pages: { flex: 1, flexDirection: 'row' },
  page: { justifyContent: 'center' },
})

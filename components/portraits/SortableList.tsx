/*
 * Draws rows at animated offsets and lets each be moved by its handle, by touch, arrow keys or
 * accessibility actions. The handles call start, move and end on one sorting object, which owns
 * the offsets and the order and reports both the order and the dragged id back as state. That
 * state picks the raised row, numbers the places and stops normal scrolling during a drag.
 * `onChange` is called when a row has landed, and ids that then come in from the parent go back to
 * the sorting through `reset`.
 */
import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { Animated, type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { useArrowKeys } from '@/components/kit/motion/useArrowKeys'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { useColors } from '@/components/kit/theme'
import { stepActions } from '@/device/input/touch/stepActions'
import { createSorting, type Sorted } from './sorting'

/**
 * `place` counts from 0, and the label and slider values add 1. `onMove` gets the whole distance
 * since the grab, not the distance since the last move.
 */
type HandleProps = {
  place: number
  count: number
  onStart: () => void
  onMove: (dy: number) => void
  onEnd: () => void
  /** For keys and screen readers: a whole drag, by one row. */
  onStep: (by: number) => void
}

function Handle({ place, count, onStart, onMove, onEnd, onStep }: HandleProps) {
  // Page position of the finger at the grab. Grabbed at 600 and now at 625, it makes `onMove`
  // report 25. Nothing drawn depends on it, so a ref saves a render.
  const grabbedAt = useRef(0)
  const view = useArrowKeys((_, down) => onStep(down))
  const grab = ({ nativeEvent }: GestureResponderEvent) => {
    grabbedAt.current = nativeEvent.pageY
    onStart()
    // Keeps a phone's list from scrolling under the finger.
    return true
  }
  return (
    <View
      ref={view}
      accessible
      tabIndex={0}
      role="slider"
      aria-label={`${place + 1}번째 사진 순서 옮기기`}
      aria-valuemin={1}
      aria-valuemax={count}
      aria-valuenow={place + 1}
      {...stepActions(onStep)}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={grab}
      onResponderMove={({ nativeEvent }) => onMove(nativeEvent.pageY - grabbedAt.current)}
      onResponderRelease={onEnd}
      onResponderTerminate={onEnd}
      style={styles.handle}
    >
      <FontIcon name="reorder-two" size={26} color={useColors().soil[500]} />
    </View>
  )
}

/**
 * The ids must be unique, since they serve as keys, and free of '|', since they are joined and
 * split by it below.
 */
type Props = {
  ids: string[]
  rowHeight: number
  /** Beyond it the list scrolls. */
  maxHeight: number
  /** After every drag. */
  onChange: (ids: string[]) => void
  /**
   * `place` is where the row stands at the moment, so it changes during a drag.
   */
  renderRow: (id: string, place: number) => ReactNode
}

/** Rows that the user puts in order by their handles. */
export function SortableList({ ids, rowHeight, maxHeight, onChange, renderRow }: Props) {
  const { card } = useColors()
  const [{ order, draggedId }, setSorted] = useState<Sorted>({ order: ids, draggedId: null })
  // Created once and kept for the life of the component, so that a drag survives renders. It goes
  // on using the `rowHeight` of the first render.
  const [sorting] = useState(() => createSorting(rowHeight, setSorted))
  // A string, because the parent may pass a new array with the same ids on each render, which as a
  // dependency would run the reset every time.
  const given = ids.join('|')
  // Before the first reset the sorting knows no order, so the offsets made while rendering are all
  // 0. A layout effect puts the rows in place before they are painted on top of each other.
  useLayoutEffect(() => sorting.reset(given.split('|')), [sorting, given])
  useEffect(() => sorting.dispose, [sorting])

  // Goes through the same clamping as a finger: a step up from the first row leaves the order as
  // it is, yet still ends in `onChange`.
  const step = (id: string, by: number) => {
    sorting.start(id)
    sorting.move(id, by * rowHeight)
    sorting.end(id, onChange)
  }
  return (
    <ShadowScrollView
      {...sorting.list}
      scrollEnabled={draggedId === null}
      showsVerticalScrollIndicator={false}
      style={{ maxHeight }}
      contentContainerStyle={[styles.content, { height: ids.length * rowHeight }]}
    >
      {/* In the given order: a view that changed places among its siblings would lose the finger. */}
      {ids.map(id => (
        <Animated.View
          key={id}
          style={[
            styles.row,
            id === draggedId && [styles.dragged, { backgroundColor: card }],
            {
              height: rowHeight,
              transform: [{ translateY: sorting.offsetOf(id) }, { scale: id === draggedId ? 1.02 : 1 }],
            },
          ]}
        >
          <View style={styles.fill}>{renderRow(id, order.indexOf(id))}</View>
          <Handle
            place={order.indexOf(id)}
            count={ids.length}
            onStart={() => sorting.start(id)}
            onMove={dy => sorting.move(id, dy)}
            onEnd={() => sorting.end(id, onChange)}
            onStep={by => step(id, by)}
          />
        </Animated.View>
      ))}
    </ShadowScrollView>
  )
}

const styles = StyleSheet.create({
  // Room for the dragged row, which grows.
  content: { marginHorizontal: 8 },
  row: { position: 'absolute', left: 0, right: 0, flexDirection: 'row', borderRadius: 14 },
  dragged: { zIndex: 1, boxShadow: '0 4px 12px rgba(0,0,0,0.16)' },
  fill: { flex: 1, justifyContent: 'center' },
  handle: { width: 56, alignItems: 'center', justifyContent: 'center', cursor: 'pointer' },
})

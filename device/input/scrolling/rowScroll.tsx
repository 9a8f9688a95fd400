import type { RefObject } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, type ScrollViewProps, View } from 'react-native'
import { stepActions } from '@/device/input/touch/stepActions'

type Props = Omit<ScrollViewProps, 'style'> & {
  ref: RefObject<ScrollView | null>
  height: number
  rowHeight: number
  /** For screen readers: what is chosen here, and the present choice. */
  label?: string
  value?: string
  /** The user has taken hold of the rows. */
  onGrab: () => void
  /** The user has let go, or the rows have come to rest: one gesture may report both. */
  onRest: (offset: number) => void
  /** A screen reader asks for the next row or the one before. */
  onStep: (by: 1 | -1) => void
}

/** Rows that scroll under the finger and stop at a whole row. */
export function RowScroll({ height, rowHeight, label, value, onGrab, onRest, onStep, ...props }: Props) {
  const rest = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => onRest(nativeEvent.contentOffset.y)
  return (
    <View
      accessible
      role="slider"
      aria-label={label}
      aria-valuetext={value}
      {...stepActions(onStep)}
      style={{ height }}
    >
      <ScrollView
        snapToInterval={rowHeight}
        decelerationRate="fast"
        bounces={false}
        overScrollMode="never"
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        onScrollBeginDrag={onGrab}
        onScrollEndDrag={rest}
        onMomentumScrollEnd={rest}
        {...props}
      />
    </View>
  )
}

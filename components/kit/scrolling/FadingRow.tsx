import type { Ref } from 'react'
import { ScrollView, type ScrollViewProps, View } from 'react-native'
import { EdgeFade } from './EdgeFade'
import { useBeyondEdges } from './useBeyondEdges'

/** Wider than the gap between two items, so that one of them always fades. */
const END_FADE = 72
/** No wider than the margin at which a chosen item comes to rest. */
const START_FADE = 20

/** A row that scrolls sideways, and fades into the `color` around it at each edge beyond which more lies. */
export function FadingRow({ color, ...props }: ScrollViewProps & { ref?: Ref<ScrollView>; color: string }) {
  const { beyond, listeners } = useBeyondEdges({ ...props, horizontal: true })
  return (
    <View>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        {...props}
        {...listeners}
      />
      {beyond.start && <EdgeFade edge="left" size={START_FADE} color={color} />}
      {beyond.end && <EdgeFade edge="right" size={END_FADE} color={color} />}
    </View>
  )
}

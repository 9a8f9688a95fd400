import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { FadeUpText } from '@/components/kit/motion/FadeUp'
import { pv } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'

/** The last line reaches this far into the space above the slot. */
const OVERLAP = 10

/** The room above the input of a sheet, which opens for a hint and closes without one. */
export function HintSlot({ hint }: { hint: string | null }) {
  const colors = useColors()
  const [textHeight, setTextHeight] = useState(0)
  const [height] = useState(() => new Animated.Value(0))
  const toValue = hint ? Math.max(0, textHeight - OVERLAP) : 0
  useEffect(() => {
    Animated.timing(height, {
      toValue,
      duration: 320,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    }).start()
  }, [toValue, height])
  return (
    <Animated.View aria-live="polite" style={{ height }}>
      {hint && (
        <View style={styles.hint}>
          <FadeUpText
            distance={36}
            style={[styles.text, { color: colors.stone[500] }]}
            onLayout={({ nativeEvent }) => setTextHeight(nativeEvent.layout.height)}
          >
            {hint}
          </FadeUpText>
        </View>
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  hint: { position: 'absolute', left: 18, right: 0, bottom: pv(8) },
  text: { fontSize: 14, lineHeight: 20 },
})

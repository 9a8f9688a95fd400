/*
 * Fills the wait for the agent's words with bouncing dots in the user's velu colour, placed at the
 * left edge and announced to screen readers as progress with a label.
 */
import { StyleSheet, View } from 'react-native'
import { SCREEN_SCALE, vs } from '@/components/kit/scale'
import { BouncingDots } from '@/components/kit/states/BouncingDots'
import { useVeluColor } from '@/stores/look/veluColor'

/** The agent is thinking. */
export function Dots() {
  return (
    <View role="progressbar" aria-label="뎁이 생각하는 중" collapsable={false} style={styles.dots}>
      <BouncingDots color={useVeluColor()} gap={7.8} speed={1.3} scale={SCREEN_SCALE} />
    </View>
  )
}

const styles = StyleSheet.create({
  dots: { alignSelf: 'flex-start', marginTop: vs(12), marginLeft: 2, paddingVertical: 4 },
})

/*
 * Draws a small round "AI" label that a caller lays over a picture.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { fonts } from '@/components/kit/theme'

/**
 * The corner radius is half of this, 10.5, which keeps the badge a circle.
 */
const AI_BADGE = 21

/** Lies on pictures that AI has made. */
export function AiBadge({ style }: { style?: StyleProp<ViewStyle> }) {
  // The caller's style comes last, so it can place the badge and override its defaults.
  return (
    <View style={[styles.badge, style]}>
      <Text style={styles.text}>AI</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    width: AI_BADGE,
    height: AI_BADGE,
    borderRadius: AI_BADGE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(40,40,40,0.2)',
    pointerEvents: 'none',
  },
  text: { fontFamily: fonts.semibold, fontSize: 10, lineHeight: 12, color: '#FFFFFF' },
})

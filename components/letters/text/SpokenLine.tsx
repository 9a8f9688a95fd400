import { StyleSheet, Text } from 'react-native'
import { textStyle } from '@/components/kit/text/textStyle'

/** Lies unseen over a line that is drawn in pieces. A screen reader says this instead of stopping at each of them. */
export const SpokenLine = ({ children }: { children: string }) => <Text style={styles.unseen}>{children}</Text>

const unseen = textStyle(
  {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    fontSize: 1,
    color: 'transparent',
    userSelect: 'none',
    pointerEvents: 'none',
  },
  1,
  false,
)
const styles = StyleSheet.create({ unseen })

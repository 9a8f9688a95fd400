import { StyleSheet, Text } from 'react-native'

/** Lies unseen over a line that is drawn in pieces. A screen reader says this instead of stopping at each of them. */
export const SpokenLine = ({ children }: { children: string }) => <Text style={styles.unseen}>{children}</Text>

const styles = StyleSheet.create({
  unseen: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    fontSize: 1,
    color: 'transparent',
    userSelect: 'none',
    pointerEvents: 'none',
  },
})

import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { Text } from './Text'

/**
 * Words that are heard but not seen. A button whose text rolls or runs by is named by what it holds, since no fixed
 * label would say what stands on it; these words complete that name.
 */
export const SpokenText = ({ style, children }: { style?: StyleProp<TextStyle>; children: string }) => (
  <Text numberOfLines={1} style={[style, styles.unseen]}>
    {children}
  </Text>
)

const styles = StyleSheet.create({ unseen: { position: 'absolute', color: 'transparent', pointerEvents: 'none' } })

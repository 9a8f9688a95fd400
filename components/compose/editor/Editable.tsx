import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

type Props = { label: string; onPress?: () => void; style: StyleProp<ViewStyle>; children: ReactNode }

/** The button lies over the text, which stays readable for a screen reader, and whose links don't take the tap. */
export const Editable = ({ label, onPress, style, children }: Props) => (
  <View style={style}>
    {children}
    {onPress && <Pressable role="button" aria-label={label} onPress={onPress} style={StyleSheet.absoluteFill} />}
  </View>
)

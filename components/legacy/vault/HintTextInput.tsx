/*
 * Lays a scrolling hint over a text field. The hint measures itself and reports whether it
 * overflows, and that decides which of the two shows the placeholder.
 */
import { useState } from 'react'
import { StyleSheet, type TextInputProps, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { MarqueeHint } from '@/components/kit/text/MarqueeText'
import { TextInput } from '@/components/kit/text/TextInput'
import { promptColorOf, radius, useColors } from '@/components/kit/theme'

/**
 * The field's padding and the hint's insets both come from here, so the two texts start at the
 * same point. The field reads only `top` and `left`, so `bottom` and `right` must equal them.
 */
const INSETS = { top: pv(15), bottom: pv(15), left: 13, right: 13 }

/** A small field of one line on a card. A placeholder that is too long for it scrolls by. */
export function HintTextInput({ placeholder, ...props }: TextInputProps & { value: string; placeholder: string }) {
  const colors = useColors()
  // Once the hint overflows, the field drops its own placeholder, or both would be drawn on top of
  // each other.
  const [hintScrolls, setHintScrolls] = useState(false)
  return (
    <View style={[styles.box, { backgroundColor: colors.soil[25] }]}>
      <TextInput
        {...props}
        placeholder={hintScrolls ? undefined : placeholder}
        style={[styles.text, styles.input, { color: colors.soil[900] }]}
      />
      <MarqueeHint
        text={placeholder}
        visible={props.value === ''}
        insets={INSETS}
        fadeColor={colors.soil[25]}
        style={[styles.text, { color: promptColorOf(colors) }]}
        onOverflowChange={setHintScrolls}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderRadius: radius.md },
  text: { fontSize: 14 },
  input: { paddingVertical: INSETS.top, paddingHorizontal: INSETS.left },
})

/*
 * A bar at the bottom of the screen with a growing field, a button to send and one to go over to
 * the voice. It stays mounted and only slides out of sight, while the typed text belongs to the
 * caller. Showing the bar and focusing its field are separate signals, so that the caller can hold
 * the focus back until the bar can receive it.
 */
import { useEffect, useRef, useState } from 'react'
import { Animated, type TextInput as Field, StyleSheet, type TextStyle, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { TextInput } from '@/components/kit/text/TextInput'
import { mainButtonFill, SOFT_BOX_SHADOW, spacing, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { Inert } from '@/device/input/focus/inert'

/**
 * How far the hidden bar is pushed down. It has to be more than the bar's full height with its
 * inset, or an edge would stay in view.
 */
const BELOW_THE_WINDOW = 320
const CHIP = 36

type Props = {
  visible: boolean
  /** The field takes the focus when this turns true. */
  wantsFocus: boolean
  bottomInset: number
  text: string
  onChangeText: (text: string) => void
  onSubmit: () => void
  onSwitchToVoice: () => void
  /**
   * Gets the height with the bottom inset in it. Sliding is a transform and does not change the
   * layout, so it causes no call.
   */
  onBarHeightChange: (height: number) => void
}

/** Where an answer is typed. What was typed stays in it while it is hidden. */
export function InterviewKeyboardBar({ visible, wantsFocus, bottomInset, text, ...on }: Props) {
  const palette = useColors()
  const { card, soil, white } = palette
  const field = useRef<Field>(null)
  // Made once in the state's initialiser, so renders do not reset the movement; it starts hidden,
  // and a bar that is visible from the start slides in.
  const [translateY] = useState(() => new Animated.Value(BELOW_THE_WINDOW))
  useEffect(() => {
    // A field that kept the focus would go on taking keys while out of sight.
    if (!visible) field.current?.blur()
    const toValue = visible ? 0 : BELOW_THE_WINDOW
    Animated.spring(translateY, { toValue, tension: 60, friction: 12, useNativeDriver: NATIVE_DRIVER }).start()
  }, [visible, translateY])
  // Turning false does not blur the field; only hiding the bar does.
  useEffect(() => {
    if (wantsFocus) field.current?.focus()
  }, [wantsFocus])

  // Spaces and line breaks alone count as empty and cannot be sent.
  const isEmpty = !text.trim()
  return (
    <Animated.View
      aria-hidden={!visible}
      onLayout={({ nativeEvent: { layout } }) => on.onBarHeightChange(layout.height)}
      style={[
        styles.place,
        { paddingBottom: bottomInset + spacing.md, pointerEvents: visible ? 'auto' : 'none' },
        { transform: [{ translateY }] },
      ]}
    >
      <Inert when={!visible}>
        <View style={[styles.bar, { backgroundColor: card }]}>
          <TapScale
            aria-label="음성으로 답하기"
            hitSlop={6}
            onPress={on.onSwitchToVoice}
            style={[styles.chip, { backgroundColor: soil[25] }]}
          >
            <FontIcon name="mic" size={20} color={soil[800]} />
          </TapScale>
          <TextInput
            ref={field}
            aria-label="답변"
            multiline
            placeholder="답변을 입력해주세요"
            value={text}
            onChangeText={on.onChangeText}
            style={[styles.field, GROWING, { color: soil[900] }]}
          />
          <TapScale
            aria-label="답변 보내기"
            hitSlop={6}
            disabled={isEmpty}
            onPress={on.onSubmit}
            style={[styles.chip, mainButtonFill(palette, isEmpty)]}
          >
            <FontIcon name="arrow-up" size={20} color={white} />
          </TapScale>
        </View>
      </Inert>
    </Animated.View>
  )
}

/** A browser's field grows with its text only when told to. */
const GROWING: TextStyle & { fieldSizing: string } = { fieldSizing: 'content', minHeight: 34, maxHeight: 122 }

/**
 * One line of 24 with 5 of padding above and below makes the field's least height, 34. The chips
 * stay at the lower edge while the field grows.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, bottom: 0, paddingHorizontal: spacing.md },
  bar: { flexDirection: 'row', alignItems: 'flex-end', gap: 8, padding: 8, borderRadius: 26, ...SOFT_BOX_SHADOW },
  chip: { width: CHIP, height: CHIP, borderRadius: CHIP / 2, alignItems: 'center', justifyContent: 'center' },
  field: {
    flex: 1,
    alignSelf: 'center',
    padding: 5,
    paddingHorizontal: 10,
    borderRadius: 17,
    fontSize: 18,
    lineHeight: 24,
  },
})

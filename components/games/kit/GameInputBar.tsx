/*
 * The text field of the word games with an optional send button, placed by the bar's bottom and
 * shaken through the offset of the shared input. It takes the focus when the screen is active, the
 * field is editable and useSheetRoom agrees, and with keepFocus it takes it back after a blur.
 * Enter calls onSubmit directly; the button first returns the focus to the field and then does the
 * same.
 */
import { useEffect, useEffectEvent, useRef } from 'react'
import { Animated, Pressable, StyleSheet } from 'react-native'
import { kickAndroidKeyboard } from '@/components/kit/fields/keyboard'
import { useLater } from '@/components/kit/motion/useLater'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { gv, hs } from '@/components/kit/scale'
import { useScreenActive } from '@/components/kit/screens/active'
import { useSheetRoom } from '@/components/kit/sheets/useSheetTurn'
import { TextInput } from '@/components/kit/text/TextInput'
import { colors, fonts, promptColorOf, radius } from '@/components/kit/theme'
import { isFocusFree } from '@/device/input/focus/keyboard'
import { GAME_BAR_H, useBarPlace } from './barPlace'
import { INK } from './GameScaffold'
import type { useGameInput } from './useGameInput'

const REFOCUS_MS = 30

/** Sends at touch-down, before the keyboard can move it away. A screen reader presses without one. */
function SendButton({ isReady, disabled, onSend }: { isReady: boolean; disabled: boolean; onSend: () => void }) {
  // A ref, because the press has to see what the touch-down has just set without waiting for a
  // render.
  const wasTouched = useRef(false)
  return (
    <Pressable
      role="button"
      aria-label="보내기"
      disabled={disabled}
      hitSlop={{ top: 14, bottom: 14, left: 18, right: 14 }}
      onPressIn={() => {
        wasTouched.current = true
        onSend()
      }}
      onPress={() => {
        // A touch has already sent at press-in, so its press only resets the flag. A press without
        // a touch-down finds the flag unset and sends here, so either way it is sent once.
        if (!wasTouched.current) onSend()
        wasTouched.current = false
      }}
      style={({ pressed }) => [styles.send, !isReady && styles.idle, pressed && styles.pressed]}
    >
      <FontIcon name="arrow-up" size={26} color={colors.white} />
    </Pressable>
  )
}

type Props = {
  /**
   * The field's text, ref and offset belong to the hook's result, so the game can clear, focus or
   * shake the field from outside.
   */
  input: ReturnType<typeof useGameInput>
  placeholder: string
  /** Without it there is no send button. */
  onSubmit?: () => void
  editable?: boolean
  /** Takes the focus back whenever it has lost it. */
  keepFocus?: boolean
}

/** The field of a word game, which rides above the keyboard. */
export function GameInputBar({ input, placeholder, onSubmit, editable = true, keepFocus }: Props) {
  const { typed, setTyped, field, offset } = input
  const { barBottom } = useBarPlace()
  const later = useLater()
  const isActive = useScreenActive()
  // The hook has to stay first: behind another condition of the && it would be skipped on some
  // renders.
  const wantsKeys = useSheetRoom() && isActive && editable
  // With real keys no keyboard comes, and a new focus would break the syllable that is being composed.
  const emptyField = useEffectEvent(() => (typed ? null : field.current))
  useEffect(() => {
    if (!wantsKeys) return
    field.current?.focus()
    // What kickAndroidKeyboard returns becomes the effect's cleanup, run when the keys are no
    // longer wanted or the bar goes.
    return kickAndroidKeyboard(() => emptyField())
  }, [wantsKeys, field])

  // Waits 30 ms before asking whether the focus is free, so that another field that is just taking
  // it gets the chance to do so and keeps it.
  const refocus = () => later(REFOCUS_MS, () => isFocusFree() && field.current?.focus())
  const submit = () => {
    // In a browser the send button has taken the focus.
    field.current?.focus()
    onSubmit?.()
  }
  return (
    <Animated.View
      style={[styles.bar, { bottom: barBottom, paddingRight: onSubmit ? 10 : 24, transform: [{ translateX: offset }] }]}
    >
      <TextInput
        ref={field}
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={promptColorOf(colors)}
        value={typed}
        onChangeText={setTyped}
        onSubmitEditing={onSubmit}
        onBlur={keepFocus && wantsKeys ? refocus : undefined}
        editable={editable}
        maxLength={40}
        autoCorrect={false}
        autoCapitalize="none"
        autoComplete="off"
        spellCheck={false}
        returnKeyType="done"
        blurOnSubmit={false}
        style={styles.field}
      />
      {onSubmit && <SendButton isReady={editable && !!typed.trim()} disabled={!editable} onSend={submit} />}
    </Animated.View>
  )
}

/**
 * A minimum width of 0 lets the field shrink in a browser, where an input would otherwise keep its
 * own width and push the button out.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: hs(16),
    right: hs(16),
    height: GAME_BAR_H,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 24,
    borderRadius: radius.full,
    backgroundColor: colors.white,
    boxShadow: '0 6px 16px rgba(13,11,9,0.12)',
  },
  field: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    padding: 0,
    fontFamily: fonts.medium,
    fontSize: 20,
    color: INK,
  },
  send: {
    width: gv(48),
    height: gv(48),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    backgroundColor: INK,
  },
  idle: { opacity: 0.25 },
  pressed: { transform: [{ scale: 0.92 }] },
})

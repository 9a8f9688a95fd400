/*
 * Lets the user type a message and passes it, trimmed, to `onSend`, from the button or from the
 * keyboard's own send key. The words live in local state, so they stay in the field while the talk
 * is busy or loading and only the sending is held back. When a 'write_line' act is waiting in the
 * talk, the prompt names its person and the field takes the focus.
 */
import { useEffect, useRef, useState } from 'react'
import { type TextInput as Field, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useStore } from 'zustand'
import type { Talk } from '@/components/agent/talk'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { useKeyboardHeight } from '@/components/kit/fields/keyboard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { TextInput } from '@/components/kit/text/TextInput'
import { spacing, useColors } from '@/components/kit/theme'

const FOCUS_AFTER_MS = 80
/**
 * The least height is one line of 22 with a padding of 12 above and below, 22 + 24 = 46, and it
 * also sizes the round button. At 120 there is room for (120 - 24) / 22, a little over four lines,
 * before the box stops growing.
 */
const HEIGHT = { min: 46, max: 120 }

/** Where the user types. Words can be typed at any time, and wait there until the agent can take them. */
export function InputBar({ talk, onSend }: { talk: Talk; onSend: (text: string) => void }) {
  const { card, soil } = useColors()
  const { bottom } = useSafeAreaInsets()
  const isKeyboardUp = useKeyboardHeight() > 0
  const field = useRef<Field>(null)
  const [input, setInput] = useState('')
  const isWaiting = useStore(talk, ({ isBusy, isLoading }) => isBusy || isLoading)
  // Gives the act itself and not a boolean, so that a change to another person's act runs the
  // focus effect again.
  const lineFor = useStore(talk, ({ pendingAct }) => (pendingAct?.act === 'write_line' ? pendingAct : null))

  // The cleanup stops a focus that is still due when the act changes or the bar goes away.
  useEffect(() => {
    if (!lineFor) return
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER_MS)
    return () => clearTimeout(timer)
  }, [lineFor])

  const canSend = input.trim() !== '' && !isWaiting
  // The keyboard's send key doesn't pass through the disabled button, so the condition is checked
  // here again.
  const send = () => {
    if (!canSend) return
    // Clearing the state doesn't alter `input` within this call, so the next line still sends the
    // typed words.
    setInput('')
    onSend(input.trim())
  }
  // An empty name falls back to '그 분' as well, not just a missing one.
  const prompt = lineFor ? `${lineFor.name || '그 분'}에게 전할 이야기를 한 줄로` : '무엇이든 말씀해 보세요'
  // With the keyboard up, the inset at the screen's edge needs no room. Otherwise an inset of 34
  // gives 34 + vs(14), and none at all gives 12 + vs(14).
  return (
    <View style={[styles.bar, { paddingBottom: isKeyboardUp ? vs(2) : Math.max(bottom, 12) + vs(14) }]}>
      <View style={styles.box}>
        {/* A browser's field doesn't grow with its text, so an unseen copy gives it its height. */}
        <Text aria-hidden style={[styles.words, styles.copy]}>{`${input || prompt}\u200B`}</Text>
        <TextInput
          ref={field}
          aria-label={prompt}
          placeholder={prompt}
          value={input}
          multiline
          maxLength={500}
          returnKeyType="send"
          submitBehavior="blurAndSubmit"
          blurOnSubmit
          style={[StyleSheet.absoluteFill, styles.words, { backgroundColor: card, color: soil[900] }]}
          onChangeText={setInput}
          onSubmitEditing={send}
        />
      </View>
      <PressCard
        aria-label="보내기"
        disabled={!canSend}
        style={[styles.send, { backgroundColor: soil[900], opacity: canSend ? 1 : 0.35 }]}
        onPress={send}
      >
        <FontIcon name="arrow-up" size={22} color={soil[25]} />
      </PressCard>
    </View>
  )
}

/**
 * The unseen copy and the field share `words`: a different font size, line height or padding in
 * one of them would make the box too high or too low for the text.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'flex-end', gap: vs(8), paddingHorizontal: spacing.lg, paddingTop: vs(8) },
  box: { flex: 1 },
  words: { paddingHorizontal: 18, paddingVertical: 12, borderRadius: HEIGHT.min / 2, fontSize: fv(16), lineHeight: 22 },
  copy: { minHeight: HEIGHT.min, maxHeight: HEIGHT.max, overflow: 'hidden', opacity: 0 },
  send: {
    width: HEIGHT.min,
    height: HEIGHT.min,
    borderRadius: HEIGHT.min / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
})

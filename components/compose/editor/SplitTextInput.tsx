import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react'
import {
  type TextInput as PlatformInput,
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native'
import { useTapOnlyFocus } from '@/components/kit/fields/useTapOnlyFocus'
import { pv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { TextInput } from '@/components/kit/text/TextInput'
import { isLight, useColors } from '@/components/kit/theme'
import { putCaret } from '@/device/input/focus/caret'
import type { Span } from '@/domain/writing/corrections'

/** While a syllable is being composed, Android tells of the key only after what it has done. */
const KEY_AFTER_EDIT_MS = 20

/** A copy of a field's text that lies behind it, of which only the backgrounds of some places show. */
function Highlights({ text, places, style }: { text: string; places: Span[]; style: StyleProp<TextStyle> }) {
  const backgroundColor = isLight(useColors()) ? 'rgba(57,255,20,0.35)' : 'rgba(57,255,20,0.25)'
  return (
    <Text aria-hidden textBreakStrategy="simple" style={[style, styles.behind]}>
      {places.flatMap(({ start, end }, i) => [
        text.slice(places[i - 1]?.end ?? 0, start),
        <Text key={start} style={[style, styles.unseen, { backgroundColor }]}>
          {text.slice(start, end)}
        </Text>,
      ])}
      {text.slice(places.at(-1)?.end)}
    </Text>
  )
}

type PartProps = TextInputProps & {
  field: RefObject<PlatformInput | null>
  value: string
  /** Where it begins in the whole text. */
  offset: number
  highlights: Span[]
}

function Part({ field, offset, highlights, style, ...input }: PartProps) {
  const tapOnly = useTapOnlyFocus(field)
  const places = highlights
    .map(({ start, end }) => ({ start: start - offset, end: end - offset }))
    .filter(({ start, end }) => start >= 0 && start < end && start < input.value.length)
  return (
    <View>
      {places.length > 0 && <Highlights text={input.value} places={places} style={style} />}
      <TextInput
        ref={field}
        multiline
        scrollEnabled={false}
        textBreakStrategy="simple"
        style={[style, FIELD]}
        {...tapOnly}
        {...input}
      />
    </View>
  )
}

/** How much of its end an edit has left as it was: what stands behind the caret. */
function keptEnd(before: string, after: string) {
  const shorter = Math.min(before.length, after.length)
  let start = 0
  while (start < shorter && before[start] === after[start]) start++
  let end = 0
  while (end < shorter - start && before.at(-1 - end) === after.at(-1 - end)) end++
  return end
}

type Props = {
  label: string
  text: string
  onChange: (text: string) => void
  placeholder?: string
  style: StyleProp<TextStyle>
  maxLength?: number
  highlights: Span[]
  /** Stands within the text, at the end of one of its lines. */
  inset?: { at: number; view: ReactNode }
}

/**
 * A text field that grows with its text, and can hold a view between two lines. It is then two fields, between which
 * the caret passes as if they were one.
 */
export function SplitTextInput({ label, text, onChange, placeholder, inset, ...shared }: Props) {
  const upper = useRef<PlatformInput>(null)
  const lower = useRef<PlatformInput>(null)
  const fields = { upper, lower }
  const parts = { upper: text.slice(0, inset?.at), lower: inset ? text.slice(inset.at + 1) : '' }
  const offsets = { upper: 0, lower: parts.upper.length + 1 }
  type Side = keyof typeof parts

  /** Where the user writes: in which field, what that held when last heard of, and how much text follows the caret. */
  const caret = useRef<{ side: Side; held: string; fromEnd: number }>(undefined)
  const latestText = useRef(text)
  const changedAt = useRef(0)

  const moveCaret = (fromEnd: number) => {
    const at = Math.max(0, text.length - fromEnd)
    const side = at < offsets.lower ? 'upper' : 'lower'
    caret.current = { side, held: parts[side], fromEnd }
    const field = fields[side].current
    if (field) putCaret(field, at - offsets[side])
  }
  // A field that holds what the user typed is left alone: moving its caret would end the syllable being composed.
  useLayoutEffect(() => {
    latestText.current = text
    const { side = 'upper', held, fromEnd = 0 } = caret.current ?? {}
    if (held !== parts[side] || !fields[side].current) moveCaret(fromEnd)
  })

  const change = (side: Side, held: string, before: string, after: string) => {
    caret.current = { side, held, fromEnd: keptEnd(parts[side], held) + after.length }
    changedAt.current = Date.now()
    latestText.current = before + held + after
    onChange(latestText.current)
  }
  const partProps = (side: Side) => ({
    ...shared,
    field: fields[side],
    value: parts[side],
    offset: offsets[side],
    onSelectionChange: ({ nativeEvent: { selection } }: { nativeEvent: { selection: Span } }) => {
      if (!fields[side].current?.isFocused()) return
      const held = caret.current?.side === side ? caret.current.held : parts[side]
      caret.current = { side, held, fromEnd: Math.max(0, latestText.current.length - offsets[side] - selection.end) }
    },
  })
  const joinOnBackspace: TextInputProps['onKeyPress'] = event => {
    if (event.nativeEvent.key !== 'Backspace' || caret.current?.fromEnd !== parts.lower.length) return
    if (Date.now() - changedAt.current < KEY_AFTER_EDIT_MS) return
    event.preventDefault()
    moveCaret(text.length - parts.upper.length)
    change('upper', parts.upper, '', parts.lower)
  }
  return (
    <>
      <Part
        {...partProps('upper')}
        aria-label={label}
        placeholder={placeholder}
        autoFocus
        onChangeText={held => change('upper', held, '', text.slice(parts.upper.length))}
      />
      {inset?.view}
      {inset && (
        <Part
          {...partProps('lower')}
          aria-label={`${label}, 링크 아래`}
          onChangeText={held => change('lower', held, `${parts.upper}\n`, '')}
          onKeyPress={joinOnBackspace}
        />
      )}
      <Pressable aria-hidden tabIndex={-1} onPress={() => moveCaret(0)} style={styles.rest} />
    </>
  )
}

/** A browser has to be told to grow; and on paper the caret is enough to show where one writes. */
const FIELD = {
  padding: 0,
  textAlignVertical: 'top',
  fieldSizing: 'content',
} as const

const styles = StyleSheet.create({
  behind: { position: 'absolute', top: 0, left: 0, right: 0, color: 'transparent', pointerEvents: 'none' },
  unseen: { color: 'transparent' },
  rest: { flexGrow: 1, minHeight: pv(96), cursor: 'auto' },
})

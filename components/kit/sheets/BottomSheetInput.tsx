/*
 * Renders a sheet's text field, with a moving hint under it and a button to clear it on top. The
 * caller's style is flattened first, because these extra layers are placed by the field's own
 * height, margins and paddings. While the field is empty and its hint too long, it gives up its
 * placeholder and background to let the hint show through. On mount, a field with auto-focus tells
 * the sheet around it to expect the keyboard.
 */
import { type Ref, useContext, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import {
  type TextInput as PlatformInput,
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { MarqueeHint } from '@/components/kit/text/MarqueeText'
import { TextInput } from '@/components/kit/text/TextInput'
import { radius, useColors } from '@/components/kit/theme'
import { SheetKeyboardContext } from './sheetContext'

const HEIGHT = vs(56)
const LINE_HEIGHT = 28

/**
 * Spread before the caller's props, which can therefore override each of these.
 */
const KINDS = {
  phone: { inputMode: 'tel', autoComplete: 'tel' },
  email: { inputMode: 'email', autoComplete: 'email', autoCapitalize: 'none', autoCorrect: false },
  otp: { inputMode: 'numeric', autoComplete: 'one-time-code' },
} satisfies Record<string, TextInputProps>

/** Grows with its text up to so many lines. A browser has to be told; phones do it by themselves. */
const growingTo = (lines: number) => {
  // Centres a single line: with a `HEIGHT` of 56 it is (56 - 28) / 2 = 14, and three lines may
  // then grow to 3 * 28 + 2 * 14 = 112. It stops at 0 should `HEIGHT` be less than a line.
  const paddingVertical = Math.max(0, Math.round((HEIGHT - LINE_HEIGHT) / 2))
  const maxHeight = LINE_HEIGHT * lines + 2 * paddingVertical
  return {
    height: undefined,
    minHeight: HEIGHT,
    maxHeight,
    paddingVertical,
    textAlignVertical: 'top',
    fieldSizing: 'content',
  } as const
}

/** The first that is given in pixels. */
const pixels = (...lengths: TextStyle['margin'][]) => lengths.find(length => typeof length === 'number') ?? 0

type Props = Omit<TextInputProps, 'style'> & {
  kind?: keyof typeof KINDS
  style?: StyleProp<TextStyle>
  inputRef?: Ref<PlatformInput | null>
  /**
   * Makes the field multiline, even without `multiline`.
   */
  maxLines?: number
  /**
   * Has an effect only on a single line that is editable and whose `value` the caller holds.
   */
  clearable?: boolean
}

/** The large text field of a sheet. A hint that is too long for it scrolls by. */
export function BottomSheetInput({ kind, style, inputRef, maxLines, clearable = false, ...props }: Props) {
  const { value, placeholder, onChangeText, editable = true, autoFocus, numberOfLines } = props
  const colors = useColors()
  const field = useRef<PlatformInput>(null)
  // The clear button needs the field as well, so the ref is kept here and passed on to the caller.
  useImperativeHandle<PlatformInput | null, PlatformInput | null>(inputRef, () => field.current)
  const [hintScrolls, setHintScrolls] = useState(false)

  const { expectKeyboard } = useContext(SheetKeyboardContext)
  const makeRoom = useEffectEvent(() => {
    if (autoFocus) expectKeyboard?.()
  })
  // Only on mount: turning `autoFocus` on later doesn't announce a keyboard.
  useEffect(() => makeRoom(), [])

  const isMultiline = props.multiline || maxLines !== undefined
  // Later ones win, the caller's style last. The `height: undefined` of `growingTo` has to come
  // after `styles.input`, or the fixed height would keep the field from growing. The background is
  // taken out because the cover carries it while the field is transparent.
  const { backgroundColor, ...look }: TextStyle = {
    backgroundColor: colors.soil[25],
    ...styles.input,
    ...(isMultiline && styles.lines),
    ...(maxLines && growingTo(maxLines)),
    ...StyleSheet.flatten(style),
  }
  const height = look.height ?? HEIGHT
  // The narrower setting wins, as in the layout itself: a `marginLeft` of 10 beats a
  // `marginHorizontal` of 4. Percentages and `auto` are passed over.
  const marginLeft = pixels(look.marginLeft, look.marginHorizontal, look.margin)
  const marginRight = pixels(look.marginRight, look.marginHorizontal, look.margin)
  const paddingLeft = pixels(look.paddingLeft, look.paddingHorizontal, look.padding)
  const paddingRight = pixels(look.paddingRight, look.paddingHorizontal, look.padding)

  // Without a `value` from the caller there is no telling whether the field is empty, so it keeps
  // its ordinary placeholder, as a multiline one does.
  const hint = (!isMultiline && value !== undefined && placeholder) || undefined
  const canClear = clearable && !isMultiline && editable && !!value
  // Until an overflow is reported, the ordinary placeholder shows.
  const showsHint = value === '' && hintScrolls
  return (
    <View>
      {hint && showsHint && (
        <View
          style={[
            styles.cover,
            { height, left: marginLeft, right: marginRight, borderRadius: look.borderRadius, backgroundColor },
          ]}
        />
      )}
      {hint && (
        <MarqueeHint
          text={hint}
          visible={value === ''}
          insets={{ top: 0, height, left: marginLeft + paddingLeft, right: marginRight + paddingRight }}
          fadeColor={typeof backgroundColor === 'string' ? backgroundColor : undefined}
          style={{
            fontSize: look.fontSize,
            fontWeight: look.fontWeight,
            letterSpacing: look.letterSpacing,
            color: colors.stone[300],
          }}
          onOverflowChange={setHintScrolls}
        />
      )}
      <TextInput
        // Stands in for the placeholder that is withheld below.
        aria-label={showsHint ? placeholder : undefined}
        placeholderTextColor={colors.stone[300]}
        returnKeyType={isMultiline ? 'default' : 'done'}
        {...(kind && KINDS[kind])}
        {...props}
        ref={field}
        placeholder={showsHint ? undefined : placeholder}
        multiline={isMultiline}
        numberOfLines={isMultiline ? numberOfLines : (numberOfLines ?? 1)}
        style={[
          { color: colors.soil[900], backgroundColor: showsHint ? 'transparent' : backgroundColor },
          look,
          clearable && styles.clearable,
        ]}
      />
      {canClear && onChangeText && (
        <Pressable
          role="button"
          aria-label="입력한 내용 모두 지우기"
          hitSlop={8}
          onPress={() => {
            // The caller holds the text, so clearing goes through it. The focus then returns to
            // the field, ready for typing.
            onChangeText('')
            field.current?.focus()
          }}
          style={({ pressed }) => [styles.clear, { height, right: marginRight + vs(6) }, pressed && styles.pressed]}
        >
          <FontIcon name="close-circle" size={vs(22)} color={colors.stone[400]} />
        </Pressable>
      )}
    </View>
  )
}

/**
 * The clear button takes up vs(6) + vs(40) at the right edge, which the vs(48) of `clearable`
 * keeps free. That padding is there even while the button isn't, so the text doesn't shift when it
 * appears.
 */
const styles = StyleSheet.create({
  input: {
    height: HEIGHT,
    fontSize: 22,
    fontWeight: 700,
    borderRadius: radius.md,
    paddingHorizontal: vs(14),
    paddingVertical: 0,
    marginHorizontal: vs(4),
    marginBottom: pv(14),
    textAlignVertical: 'center',
    includeFontPadding: false,
  },
  lines: { lineHeight: LINE_HEIGHT },
  clearable: { paddingRight: vs(48) },
  cover: { position: 'absolute', top: 0, pointerEvents: 'none' },
  clear: { position: 'absolute', top: 0, width: vs(40), alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
})

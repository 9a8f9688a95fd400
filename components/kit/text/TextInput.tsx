import { type Ref, type RefObject, use, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { TextInput as PlatformInput, type TextInputProps } from 'react-native'
import { kickAndroidKeyboard } from '@/components/kit/fields/keyboard'
import { HoldsTextContext, useModalShown } from '@/components/kit/sheets/modalShown'
import { SheetKeyboardContext } from '@/components/kit/sheets/sheetContext'
import { promptColorOf, useColors } from '@/components/kit/theme'
import { textStyle, useEffectiveFontScale } from './textStyle'

/**
 * A modal that is still opening often swallows the focus: the field asks again until the keyboard is up. With real keys
 * none comes, so this also ends when the returned function tells that the user is at work.
 */
function useRefocusInModal(field: RefObject<PlatformInput | null>, autoFocus: boolean) {
  const modal = useModalShown()
  useEffect(() => {
    if (!autoFocus || !modal) return
    let stop = () => {}
    const schedule = () => {
      stop()
      const uses = modal.uses()
      stop = kickAndroidKeyboard(() => (modal.uses() === uses ? field.current : null))
    }
    if (modal.isShown()) schedule()
    const unsubscribe = modal.subscribe(schedule)
    return () => {
      unsubscribe()
      stop()
    }
  }, [modal, autoFocus, field])
  return () => modal?.noteUse()
}

/** The sheet around a field keeps its room for the keyboard while this is told of the focus. */
function useRoomInSheet() {
  const { holdRoom } = use(SheetKeyboardContext)
  const [isFocused, setFocused] = useState(false)
  const hold = useEffectEvent(() => holdRoom?.())
  useEffect(() => (isFocused ? hold() : undefined), [isFocused])
  return setFocused
}

/** Every text field of the app. */
export function TextInput({
  ref,
  style,
  allowFontScaling: _,
  maxFontSizeMultiplier: __,
  ...props
}: TextInputProps & { ref?: Ref<PlatformInput | null> }) {
  const fontScale = useEffectiveFontScale()
  const colors = useColors()
  const field = useRef<PlatformInput>(null)
  useImperativeHandle<PlatformInput | null, PlatformInput | null>(ref, () => field.current, [])
  const noteUse = useRefocusInModal(field, props.autoFocus === true)
  const setFocused = useRoomInSheet()
  const holdText = use(HoldsTextContext)
  const hasText = !!props.value
  useEffect(() => (hasText ? holdText() : undefined), [hasText, holdText])
  return (
    <PlatformInput
      lineBreakStrategyIOS="hangul-word"
      placeholderTextColor={promptColorOf(colors)}
      {...props}
      ref={field}
      onFocus={event => {
        setFocused(true)
        if (!props.autoFocus) noteUse()
        props.onFocus?.(event)
      }}
      onBlur={event => {
        setFocused(false)
        props.onBlur?.(event)
      }}
      onChange={event => {
        noteUse()
        props.onChange?.(event)
      }}
      style={textStyle(style, fontScale, false)}
      allowFontScaling={false}
    />
  )
}

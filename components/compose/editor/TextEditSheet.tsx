/*
 * Shows one text on a full screen, lets the user and the AI tools change it, and hands it back
 * when it is saved. The working text lives in `useAssistedText`, and the card of its link in
 * `useLinkCard`, which follows that text. The incoming `value` stays the measure of whether
 * anything has changed, and so decides whether saving, going back or making way confirms, asks or
 * just closes. Saving first waits for the card to settle, then calls `onConfirm` and after it
 * `onClose`.
 */
import { type RefObject, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { Animated, ScrollView, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ToolPill } from '@/components/compose/ToolPill'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FRAME_MAX_W, hs, pv, vs } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { FullScreenSheet } from '@/components/kit/sheets/FullScreenSheet'
import { SaveConfirmSheet } from '@/components/kit/sheets/SaveConfirmSheet'
import { SheetKeyboardContext } from '@/components/kit/sheets/sheetContext'
import { useSheetKeyboard } from '@/components/kit/sheets/sheetKeyboard'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { BusyLabel } from '@/components/kit/states/BusyLabel'
import { Text } from '@/components/kit/text/Text'
import { radius, spacing, useColors } from '@/components/kit/theme'
import { LinkPreviewCard } from '@/components/letters/text/LinkPreviewCard'
import { releaseKeys } from '@/device/input/focus/keyboard'
import { endOfLinkLine } from '@/domain/letters/text/bodyLinks'
import type { LinkPreview } from '@/domain/records/letters/linkPreview'
import { useMakeWay } from '@/stores/notices/makeWay'
import { showToast } from '@/stores/notices/toast'
import { SplitTextInput } from './SplitTextInput'
import { useAssistedText } from './useAssistedText'
import { useLinkCard } from './useLinkCard'

type EditorProps = {
  /** What is written here, such as 제목. */
  label: string
  /**
   * Has to stay the same while the editor is open: a parent that passes the text from `onType`
   * back in here would make each edit look unchanged, and it could then not be saved.
   */
  value: string
  placeholder?: string
  textStyle: StyleProp<TextStyle>
  textLeftInset?: number
  maxLength?: number
  /** The first link of the text gets a card. */
  linkPreviewEnabled?: boolean
  /** The card that `value` has already. */
  linkPreview?: LinkPreview | null
  /** Stands before each help of the AI, which reads the text. */
  beforeAssist?: (goOn: () => void) => void
  /** Hears of the text at each change, long before it is confirmed. */
  onType?: (text: string, linkPreview: LinkPreview | null) => void
  /** Gets the text exactly as typed; `onClose` follows. */
  onConfirm: (text: string, linkPreview: LinkPreview | null) => void
  onClose: () => void
}

/**
 * The accessible name is set on the button itself, so it stays the same while the busy label
 * stands in for the text. Being disabled while busy keeps a second tap from confirming twice.
 */
function SaveButton({ isBusy, onPress }: { isBusy: boolean; onPress: () => void }) {
  const { sage, white } = useColors()
  const face = [styles.saveLabel, { color: white }]
  return (
    <PressCard
      aria-label="저장"
      disabled={isBusy}
      onPress={onPress}
      style={[styles.save, { backgroundColor: sage[500] }]}
    >
      {isBusy ? <BusyLabel label="저장" color={white} textStyle={face} /> : <Text style={face}>저장</Text>}
    </PressCard>
  )
}

function Editor({ backRef, ...props }: EditorProps & { backRef: RefObject<(() => void) | null> }) {
  // Without `beforeAssist`, a tool starts at once.
  const { value, maxLength, textLeftInset = 10, beforeAssist = goOn => goOn(), onType, onConfirm, onClose } = props
  const { card } = useColors()
  const { top, bottom } = useSafeAreaInsets()
  // The row of tools already pads itself by `bottom`, hence the negative offset.
  const keyboard = useSheetKeyboard(-bottom)
  const { text, type, corrected, running, assist, undo } = useAssistedText(value, maxLength)
  // Hooks can't be called on a condition, so this one runs even where previews are off, but then
  // it isn't given the text.
  const link = useLinkCard(props.linkPreviewEnabled ? text : '', props.linkPreview)
  const [isAsking, setAsking] = useState(false)
  const [isSaving, setSaving] = useState(false)
  const { choose, onClosed } = useSheetChoice(() => setAsking(false))

  // Always calls the latest `onType`, yet a parent that passes a new function at each render
  // doesn't set off the effect below.
  const tell = useEffectEvent((typed: string, card: LinkPreview | null) => onType?.(typed, card))
  // Runs after the first render too, so `onType` also hears of the text as it was at the start.
  useEffect(() => tell(text, link.knownCard), [text, link.knownCard])

  // The caret starts at the end, which no field brings into view by itself, nor keeps there as the keyboard comes.
  const page = useRef<ScrollView>(null)
  // A ref, since a touch has to be remembered but nothing needs to render for it.
  const wasTouched = useRef(false)
  // Runs at each layout of the page, so also when the keyboard makes it smaller. It stops once the
  // user has touched the page or changed the text, or it would pull them away from where they read
  // or write.
  const showEnd = () => {
    if (!wasTouched.current && text === value) page.current?.scrollToEnd({ animated: false })
  }

  const save = async () => {
    // Leaves the editor open, unlike going back with an unchanged text, which closes it.
    if (text === value) return showToast('바뀐 내용이 없어요', 'info')
    // Has to come before the wait below: it locks the buttons, the page and the way back, so that
    // the text can't change after the one being saved was taken.
    setSaving(true)
    releaseKeys()
    // The card is awaited before `onConfirm` is called, so text and card arrive together. A card
    // still loading can delay this, and may end up as null.
    onConfirm(text, await link.settledCard())
    onClose()
  }
  // Serves both the arrow in the header and the sheet's own back, so both ask the same question.
  const goBack = () => {
    if (isSaving) return
    releaseKeys()
    if (text === value) onClose()
    else setAsking(true)
  }
  // Has no dependency list, so it is renewed at each render. With an older `goBack` the sheet
  // would compare an earlier text and could close over unsaved changes.
  useImperativeHandle(backRef, () => goBack)
  // Nobody is asked here: changed text is saved, as the app is about to lead elsewhere.
  // `!isSaving` keeps a save that is under way from being started again.
  useMakeWay(() => (text === value ? onClose() : save()), !isSaving)

  const cardAt = link.card || link.isLoading ? endOfLinkLine(text) : null
  const cardView = <LinkPreviewCard preview={link.card} loading={link.isLoading} style={styles.card} />
  // One tool at a time: while one runs, both are disabled, and only the other fades, since a busy
  // pill doesn't.
  const isIdle = running === null && !isSaving && text.trim() !== ''
  return (
    <Animated.View style={[styles.fill, { backgroundColor: card, paddingTop: top, paddingBottom: keyboard.padding }]}>
      <View style={[styles.column, styles.header]}>
        <NavBack onPress={goBack} />
        <SaveButton isBusy={isSaving} onPress={save} />
      </View>
      <ScrollView
        ref={page}
        onLayout={showEnd}
        onTouchStart={() => {
          // Set at the start of a touch, before a scroll can move the page.
          wasTouched.current = true
        }}
        keyboardShouldPersistTaps="always"
        style={isSaving && styles.resting}
        contentContainerStyle={[styles.column, styles.page, { paddingHorizontal: spacing.lg + textLeftInset }]}
      >
        <SheetKeyboardContext value={keyboard}>
          <SplitTextInput
            label={props.label}
            text={text}
            onChange={type}
            placeholder={props.placeholder}
            style={props.textStyle}
            maxLength={maxLength}
            highlights={corrected}
            inset={cardAt === null ? undefined : { at: cardAt, view: cardView }}
          />
        </SheetKeyboardContext>
      </ScrollView>
      <View style={[styles.column, styles.tools, { paddingBottom: bottom + pv(10) }]}>
        <ToolPill
          onCard
          label="이모지"
          icon="happy-outline"
          isBusy={running === 'emoji'}
          disabled={!isIdle}
          onPress={() => beforeAssist(() => assist('emoji'))}
        />
        <ToolPill
          onCard
          label="맞춤법"
          icon="checkmark-done"
          isBusy={running === 'spelling'}
          disabled={!isIdle}
          onPress={() => beforeAssist(() => assist('spelling'))}
        />
        {undo && <ToolPill onCard label="되돌리기" icon="arrow-undo-outline" onPress={undo} />}
      </View>
      <SaveConfirmSheet
        visible={isAsking}
        onClose={() => setAsking(false)}
        onClosed={onClosed}
        onSave={choose(save)}
        onDiscard={choose(onClose)}
      />
    </Animated.View>
  )
}

/** A whole screen for one text, with emojis and corrections from the AI. Nothing changes until it is saved. */
export function TextEditSheet({ visible, ...editor }: EditorProps & { visible: boolean }) {
  // The sheet hears of going back, but the text to check lives in `Editor` inside it; through this
  // ref the editor lends out its `goBack`. Until it has done so, going back does nothing.
  const back = useRef<() => void>(null)
  return (
    <FullScreenSheet label={`${editor.label} 쓰기`} visible={visible} onBack={() => back.current?.()}>
      <Editor backRef={back} {...editor} />
    </FullScreenSheet>
  )
}

/**
 * `resting` keeps touches off the page during a save. `page` grows to the full height, so that the
 * empty area below the text can take taps that put the caret at the end.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  resting: { pointerEvents: 'none' },
  column: { width: '100%', maxWidth: FRAME_MAX_W, alignSelf: 'center', paddingHorizontal: spacing.lg },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingVertical: pv(8) },
  save: { height: vs(44), paddingHorizontal: hs(20), borderRadius: radius.full, justifyContent: 'center' },
  saveLabel: { fontSize: 16, fontWeight: 600 },
  page: { flexGrow: 1, paddingTop: pv(16) },
  card: { marginTop: vs(10), marginBottom: vs(6) },
  tools: { flexDirection: 'row', gap: vs(8), paddingTop: pv(10) },
})

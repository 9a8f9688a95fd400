/*
 * Shows one person's will full screen, as a text field while it is open and as a read-only page
 * once it has a sealing time. What is typed and each request to the server live in useWillDraft,
 * while the editor here keeps only which small sheet is up and whether a seal was seen. The way
 * out runs through one check, whether it starts at the bar's button or at the full-screen sheet,
 * so unsaved text is asked about first.
 */
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { Animated, Keyboard, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { MoreButton } from '@/components/kit/buttons/MoreButton'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { TrashIcon } from '@/components/kit/pictures/icons'
import { pv, useContentWidth } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { PrivateCover } from '@/components/kit/screens/PrivateCover'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButtonRow } from '@/components/kit/sheets/BottomSheetButton'
import { FullScreenSheet } from '@/components/kit/sheets/FullScreenSheet'
import { SaveConfirmSheet } from '@/components/kit/sheets/SaveConfirmSheet'
import { SheetMenu } from '@/components/kit/sheets/SheetMenu'
import { SheetKeyboardContext } from '@/components/kit/sheets/sheetContext'
import { useSheetKeyboard } from '@/components/kit/sheets/sheetKeyboard'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { TextInput } from '@/components/kit/text/TextInput'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import { askBeforeClosing } from '@/device/input/browserBack'
import type { Addressee } from '@/domain/legacy/willBoxes'
import { withCasualEge } from '@/domain/people/names'
import { useMakeWay } from '@/stores/notices/makeWay'
import { SealedWill } from './SealedWill'
import { useWillDraft } from './useWillDraft'

type Props = Addressee & { onClose: () => void }

/**
 * The will from the list is taken in as `listed`, because the one to draw is the draft's own: that
 * one stays when the list comes up empty for a while.
 */
function Editor({ person, will: listed, onClose, backRef }: Props & { backRef: Ref<() => void> }) {
  const { card, soil } = useColors()
  const { top, bottom } = useSafeAreaInsets()
  const width = useContentWidth()
  const keyboard = useSheetKeyboard(-bottom)
  const draft = useWillDraft(person.id, listed, onClose)
  const { will, text, isDirty, isBusy } = draft
  // One value for both sheets, so the menu and the save prompt can not be up together; undefined
  // means neither.
  const [sheet, setSheet] = useState<'menu' | 'prompt'>()
  const closeSheet = () => setSheet(undefined)
  const { choose, onClosed } = useSheetChoice(closeSheet)

  const sealedAt = will?.willSealedAt
  // Turns true at the first sealed render and is never set back. The text field that appears after
  // unsealing therefore does not take the focus, while the field of a will that was open from the
  // start does.
  const [wasSealed, setWasSealed] = useState(false)
  // State may be set during rendering here because the check for !wasSealed lets it happen once;
  // without that check it would render for ever.
  if (sealedAt && !wasSealed) setWasSealed(true)

  // The keyboard goes first, so that it does not stand over the sheet that comes up.
  const openSheet = (which: typeof sheet) => {
    Keyboard.dismiss()
    setSheet(which)
  }
  // While a request runs, going back does nothing, so its result still finds the editor open.
  // Otherwise unsaved text brings up the prompt, whose choices are to save or to discard, and
  // unchanged text closes at once.
  const goBack = () => {
    if (isBusy) return
    if (isDirty) openSheet('prompt')
    else onClose()
  }
  // There is no dependency list on purpose: the handle is renewed after each render, so the sheet
  // outside calls a goBack that knows the present isDirty and isBusy. A handle kept from the first
  // render would close over typed text without asking.
  useImperativeHandle(backRef, () => goBack)
  // The editor may be closed from elsewhere only under this condition: nothing is unsaved and no
  // request is running.
  useMakeWay(onClose, !isDirty && !isBusy)
  // What askBeforeClosing returns serves as the effect's cleanup, so the question ends once the
  // text is saved or the editor goes. As isDirty is the one dependency, further typing does not
  // set it up again.
  useEffect(() => (isDirty ? askBeforeClosing() : undefined), [isDirty])

  const backgroundColor = sealedAt ? soil[25] : card
  return (
    <Animated.View style={[styles.window, { backgroundColor, paddingTop: top, paddingBottom: keyboard.padding }]}>
      <View style={[styles.column, { width }]}>
        <View style={styles.bar}>
          <NavBack label="유언장" onPress={goBack} />
          {will && <MoreButton onPress={() => openSheet('menu')} disabled={isBusy} />}
        </View>
        {sealedAt ? (
          <SealedWill person={person} text={will.willText} sealedAt={sealedAt} onClose={onClose} />
        ) : (
          <SheetKeyboardContext value={keyboard}>
            <TextInput
              aria-label="유언장 내용"
              multiline
              autoFocus={!wasSealed}
              readOnly={isBusy}
              value={text}
              onChangeText={draft.type}
              placeholder={`사랑하는\n${withCasualEge(person)}…`}
              style={[styles.input, { color: soil[900] }]}
            />
          </SheetKeyboardContext>
        )}
        <View style={[styles.footer, { paddingBottom: bottom + pv(sealedAt ? 24 : 12) }]}>
          {sealedAt ? (
            <PrimaryButton onPress={draft.confirmUnseal} disabled={isBusy} loading={draft.isUnsealing}>
              봉인 해제하고 수정
            </PrimaryButton>
          ) : (
            <BottomSheetButtonRow>
              <PrimaryButton
                variant="outline"
                onPress={draft.save}
                disabled={isBusy || !isDirty}
                loading={draft.isSaving}
              >
                저장하기
              </PrimaryButton>
              <PrimaryButton onPress={draft.confirmSeal} disabled={isBusy || !text.trim()} loading={draft.isSealing}>
                봉인하기
              </PrimaryButton>
            </BottomSheetButtonRow>
          )}
        </View>
      </View>
      <SaveConfirmSheet
        visible={sheet === 'prompt'}
        onClose={closeSheet}
        onClosed={onClosed}
        onSave={choose(draft.save)}
        onDiscard={choose(onClose)}
      />
      <BottomSheet label="유언장 메뉴" visible={sheet === 'menu'} onClose={closeSheet} onClosed={onClosed}>
        <SheetMenu
          actions={[{ label: '삭제하기', Icon: TrashIcon, isRed: true, onPress: choose(draft.confirmDelete) }]}
        />
      </BottomSheet>
      <PrivateCover isPrivate={person.isPrivate === true} holdsWork={isDirty} leave={onClose} />
    </Animated.View>
  )
}

/** The whole screen for one person's will: to write, save, seal, unseal and delete it. */
export function WillEditSheet({ visible, ...editor }: Props & { visible: boolean }) {
  // Carries the editor's goBack up to the sheet that wraps it. It is null until the editor is
  // mounted, and then a back press does nothing.
  const back = useRef<() => void>(null)
  const label = `${withCasualEge(editor.person)} 남기는 유언장`
  return (
    <FullScreenSheet slides label={label} visible={visible} onBack={() => back.current?.()}>
      <Editor backRef={back} {...editor} />
    </FullScreenSheet>
  )
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center' },
  column: { flex: 1 },
  bar: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: pv(8), paddingHorizontal: spacing.lg },
  input: {
    flex: 1,
    paddingVertical: pv(12),
    paddingHorizontal: spacing.xl,
    fontFamily: fonts.letter,
    fontSize: 22,
    lineHeight: 34,
    letterSpacing: -1,
    textAlignVertical: 'top',
  },
  footer: { paddingTop: pv(12), paddingHorizontal: spacing.lg },
})

/*
 * Hosts the handwriting studio: the page, its pager, the toolbar and the sheets around them. The
 * document and the active tool live in useStudioDraft, and the children change them through the
 * same dispatch; pen colour, pen width and the open sheet are kept beside it on this screen.
 * Stickers are added by useNewStickers, which gets the stickers of the current page and that
 * dispatch. Finishing goes through the hook's finish, while its prompt, unfinished letter and
 * saving state feed the sheets and overlay at the end.
 */
import { Stack, useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SavingOverlay } from '@/components/compose/SavingOverlay'
import { RestoreSheet } from '@/components/compose/screen/RestoreSheet'
import { EmojiStickerSheet } from '@/components/handwriting/studio/EmojiStickerSheet'
import { OwnerDraftSheet } from '@/components/handwriting/studio/OwnerDraftSheet'
import { PenPaletteSheet } from '@/components/handwriting/studio/PenPaletteSheet'
import { StudioPage } from '@/components/handwriting/studio/StudioPage'
import { StudioPager } from '@/components/handwriting/studio/StudioPager'
import { StudioToolbar } from '@/components/handwriting/studio/StudioToolbar'
import { StudioTopBar } from '@/components/handwriting/studio/StudioTopBar'
import { useNewStickers } from '@/components/handwriting/studio/useNewStickers'
import { usePenColors } from '@/components/handwriting/studio/usePenColors'
import { useStudioDraft } from '@/components/handwriting/studio/useStudioDraft'
import { SaveConfirmSheet } from '@/components/kit/sheets/SaveConfirmSheet'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { currentPage } from '@/domain/handwriting/studio'
import { HW_PEN_WIDTHS, isBlankHandwritten } from '@/formats/handwritten/document'
import { useAuthStore } from '@/stores/account/auth'

const FETCHING_PHOTO = [
  '사진을 가져오고 있어요',
  '크기를 맞추고 있어요',
  '자를 준비를 하고 있어요',
  '잠시만 기다려 주세요',
]
/**
 * Passed to the overlay as the expected duration, nine seconds; nothing here ends the fetch after
 * that time.
 */
const FETCHING_MS = 9000

/** Where a letter is written by hand. Its pages become the body of the compose draft. */
export default function HandwritingStudio() {
  const { next } = useLocalSearchParams<{ next?: string }>()
  const insets = useSafeAreaInsets()
  // Without a signed-in user this is false, so the upload button gets no handler and the owner's
  // sheet isn't mounted.
  const isOwner = useAuthStore(store => !!store.user?.isOwner)
  const { studio, dispatch, unfinished, goToCompose, finish, isSaving, prompt } = useStudioDraft(next === 'compose')
  // Uses the page that is current in this render, so after a turn of the page new stickers are
  // handled with the stickers of the page now shown.
  const { addEmoji, addPhoto, photoStage, cropModal } = useNewStickers(currentPage(studio).stickers, dispatch)
  const colors = usePenColors()
  const [width, setWidth] = useState<number>(HW_PEN_WIDTHS[1])
  // One value for three sheets, so opening one closes another; null means that none of them is
  // open.
  const [sheet, setSheet] = useState<'palette' | 'emoji' | 'owner' | null>(null)

  const pen = { color: colors.color, width }
  // Choosing a width or a colour also calls this, so that the choice applies to the next stroke
  // even if another tool was active before.
  const takePen = () => dispatch({ type: 'tool', tool: 'pen' })
  const closeSheet = () => setSheet(null)
  // The stack's back gesture is turned off, since a stroke drawn from the edge of the screen could
  // otherwise leave the studio. The photo button has a handler only while photoStage is 'idle', so
  // a second photo can't be started while one is still being fetched or cropped.
  return (
    <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <Stack.Screen options={{ gestureEnabled: false }} />
      <StudioTopBar isBlank={isBlankHandwritten(studio.doc)} onFinish={finish} />
      <StudioToolbar
        studio={studio}
        dispatch={dispatch}
        pen={pen}
        onPenWidth={chosen => {
          setWidth(chosen)
          takePen()
        }}
        onPalette={() => setSheet('palette')}
        onEmoji={() => setSheet('emoji')}
        onPhoto={photoStage === 'idle' ? addPhoto : undefined}
        onOwnerUpload={isOwner ? () => setSheet('owner') : undefined}
      />
      <View style={styles.desk}>
        <StudioPage studio={studio} dispatch={dispatch} pen={pen} />
        <StudioPager studio={studio} dispatch={dispatch} />
      </View>

      <PenPaletteSheet
        visible={sheet === 'palette'}
        color={colors.color}
        recent={colors.recent}
        onChoose={color => {
          // The colour is stored by usePenColors and reaches both the toolbar and the page through
          // pen. The sheet isn't closed here, so several colours can be tried in a row.
          colors.choose(color)
          takePen()
        }}
        onClose={closeSheet}
      />
      <EmojiStickerSheet
        visible={sheet === 'emoji'}
        onClose={closeSheet}
        onPick={emoji => {
          // The cells take presses as long as the sheet slides away.
          if (sheet) addEmoji(emoji)
          // Closing sets sheet to null, so after the next render a further press on a cell fails
          // the check above: two quick presses don't leave two stickers once the first has closed
          // the sheet.
          closeSheet()
        }}
      />
      {isOwner && <OwnerDraftSheet doc={studio.doc} visible={sheet === 'owner'} onClose={closeSheet} />}
      {unfinished && <RestoreSheet letter={unfinished} onTakenUp={goToCompose} />}
      <SaveConfirmSheet {...prompt} />
      <SavingOverlay active={isSaving} />
      {cropModal}
      <AiBusyOverlay
        active={photoStage === 'fetching'}
        inline
        delayMs={0}
        expectedMs={FETCHING_MS}
        messages={FETCHING_PHOTO}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  desk: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8 },
})

/*
 * Renders the desk where a letter is composed, drawing on the draft in the message store. The
 * draft decides which pieces appear, such as the postcard, the practice hint and the floating AI
 * button, which needs isPlainText(draft). One useAiHelp object goes to the header, the paper, the
 * fit offer and the draft keeper, so they work with the same AI state. The footer button leads on
 * to /message/schedule once isSendable(draft) holds; before that it is disabled, and its label
 * comes from nextToDo.
 */
import { router, useLocalSearchParams } from 'expo-router'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AiHelpButton } from '@/components/ai/AiHelpButton'
import { WAIT_LINES } from '@/components/ai/waitLines'
import { PostcardDesk } from '@/components/compose/postcard/PostcardDesk'
import { CardChip } from '@/components/compose/screen/CardChip'
import { ComposeHeader } from '@/components/compose/screen/ComposeHeader'
import { DraftKeeper } from '@/components/compose/screen/DraftKeeper'
import { FitOffer } from '@/components/compose/screen/FitOffer'
import { MusicChip } from '@/components/compose/screen/MusicChip'
import { PracticeHint } from '@/components/compose/screen/PracticeHint'
import { RecipientPicker } from '@/components/compose/screen/RecipientPicker'
import { useAiHelp } from '@/components/compose/screen/useAiHelp'
import { WritingPaper } from '@/components/compose/screen/WritingPaper'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { pv } from '@/components/kit/scale'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { spacing } from '@/components/kit/theme'
import { isPlainText, isSendable, nextToDo } from '@/domain/writing/draftState'
import { useMessageStore } from '@/stores/letters/message'

const FOOTER_GAP = pv(12)
/**
 * Adds the footer's padding on both sides to pv(64). The AI button is lifted by this, the bottom
 * inset and 12 more, so it floats clear of the footer. The footer style takes its padding from the
 * same FOOTER_GAP, which keeps the two in step.
 */
const FOOTER_HEIGHT = pv(64) + 2 * FOOTER_GAP

/** The desk: the letter being written, and whom it is for. */
export default function Compose() {
  // Route params arrive as strings, so the balloon is forced by exactly '1'; 'true' or a missing
  // param leaves it unforced.
  const { balloon } = useLocalSearchParams<{ balloon?: string }>()
  const { bottom } = useSafeAreaInsets()
  const draft = useMessageStore(store => store.draft)
  // ai.running raises the overlay for 'refine' and 'reply' alone, with separate waiting lines for
  // 'reply'.
  const ai = useAiHelp()
  return (
    <View style={styles.page}>
      <ComposeHeader ai={ai} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.desk}>
        <RecipientPicker />
        <CardChip card={draft.card} />
        {draft.postcard && <PostcardDesk postcard={draft.postcard} />}
        <MusicChip />
        {draft.isPractice && <PracticeHint />}
        <WritingPaper ai={ai} />
      </ScrollView>
      <View style={[styles.footer, { marginBottom: bottom }]}>
        <PrimaryButton disabled={!isSendable(draft)} onPress={() => router.navigate('/message/schedule')}>
          {nextToDo(draft) ?? '다음'}
        </PrimaryButton>
      </View>
      {isPlainText(draft) && (
        <AiHelpButton
          bottom={bottom + FOOTER_HEIGHT + 12}
          draft={draft}
          balloonForce={balloon === '1'}
          onGenerated={ai.takeDraft}
          onRefined={ai.takeBody}
        />
      )}
      <AiBusyOverlay
        active={ai.running === 'refine' || ai.running === 'reply'}
        messages={ai.running === 'reply' ? WAIT_LINES.reply : WAIT_LINES.refine}
      />
      <FitOffer onFit={ai.fitTo} />
      <DraftKeeper ai={ai} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  desk: { flexGrow: 1, paddingBottom: pv(4) },
  footer: { paddingHorizontal: spacing.lg, paddingVertical: FOOTER_GAP },
})

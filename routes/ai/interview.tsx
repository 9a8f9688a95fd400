/*
 * Runs a spoken or typed interview and turns it into a letter. useInterview holds the talk itself,
 * useAnswering decides whether the voice sheet, the keyboard bar or neither is open, and
 * useLeaveGuard steps in when the user leaves with work at hand. Answers from either input go to
 * the interview, whose step in turn tells useAnswering when one is awaited. The log above keeps
 * free whatever space the open input covers.
 */
import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { InterviewKeyboardBar } from '@/components/ai/interview/InterviewKeyboardBar'
import { InterviewLog } from '@/components/ai/interview/InterviewLog'
import { useAnswering } from '@/components/ai/interview/useAnswering'
import { useInterview } from '@/components/ai/interview/useInterview'
import { useYieldToOpenLetter } from '@/components/ai/useYieldToOpenLetter'
import { WAIT_LINES } from '@/components/ai/waitLines'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv } from '@/components/kit/scale'
import { useScreenFocused } from '@/components/kit/screens/active'
import { NavBack } from '@/components/kit/screens/NavBack'
import { useLeaveGuard } from '@/components/kit/screens/useLeaveGuard'
import { SaveConfirmSheet } from '@/components/kit/sheets/SaveConfirmSheet'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { spacing, useColors } from '@/components/kit/theme'
import { VoiceRecordSheet } from '@/components/voice/VoiceRecordSheet'
import { useVoiceCueWarm } from '@/components/voice/voiceCues'

/**
 * Room the log leaves for the voice sheet, to which the bottom inset is added: 360 + 34 = 394 on a
 * phone with an inset of 34. With the keyboard bar open its measured height plus 12 counts
 * instead, so a bar of 60 gives 72.
 */
const SHEET_SPACE = 360
/**
 * Room left when neither input is open, which is where the button for answering again appears.
 */
const FOOTER_SPACE = 96

/** The AI asks, the user answers, and a letter is made of it. `q` is a first question, `rid` whom it is about. */
export default function AiInterview() {
  useYieldToOpenLetter()
  useVoiceCueWarm(true)
  const { q, rid } = useLocalSearchParams<{ q?: string; rid?: string }>()
  const { soil } = useColors()
  const { bottom } = useSafeAreaInsets()
  const isFocused = useScreenFocused()
  const interview = useInterview(q, rid)
  // The guard asks only while the interview holds work.
  const guard = useLeaveGuard(interview.holdsWork, { parent: '/(tabs)' })
  // Answering pauses while the letter is being made, while the leave question is open and while
  // another screen is in front, so that no input opens over or behind those.
  const isPaused = interview.isComposing || guard.isAsking || !isFocused
  // What was being typed when the phone ended the app is there to be seen.
  const answering = useAnswering(interview.step === 'waiting', isPaused, interview.typed ? 'keyboard' : 'voice')
  const { showsSheet, showsBar, dimsScreen } = answering
  // Reported by the keyboard bar. It starts at 0, so until the first report the log leaves only
  // the 12 of extra space for the bar.
  const [barHeight, setBarHeight] = useState(0)

  return (
    <View style={styles.screen}>
      <View style={styles.header}>
        <NavBack />
      </View>
      <InterviewLog
        interview={interview}
        offersReroll={answering.isUncovered}
        bottomSpace={showsSheet ? SHEET_SPACE + bottom : showsBar ? barHeight + 12 : FOOTER_SPACE}
      />
      {answering.offersSheet && (
        <View style={[styles.footer, { paddingBottom: bottom + pv(24), backgroundColor: soil[25] }]}>
          <UnderlineButton fontSize={16} onPress={() => answering.switchTo('voice')}>
            다시 답하기
          </UnderlineButton>
        </View>
      )}
      {dimsScreen && (
        <Pressable role="button" aria-label="키보드 닫기" onPress={answering.putAway} style={styles.dim} />
      )}
      <InterviewKeyboardBar
        visible={showsBar}
        wantsFocus={answering.focusesBar}
        bottomInset={dimsScreen ? 0 : bottom}
        text={interview.typed}
        onChangeText={interview.type}
        onSubmit={interview.answerTyped}
        onSwitchToVoice={() => answering.switchTo('voice')}
        onBarHeightChange={setBarHeight}
      />
      <VoiceRecordSheet
        visible={showsSheet}
        warm
        confirmOnStop
        backdropOpacity={0.2}
        hint="질문에 대한 답을 편하게 들려주세요"
        onAttach={({ uri }) => interview.answerByVoice(uri)}
        onTypeInstead={() => answering.switchTo('keyboard')}
        onClose={answering.putAway}
        onDismissed={answering.onSheetGone}
      />
      <SaveConfirmSheet
        visible={guard.isAsking}
        title="지금까지 들려준 이야기로 편지를 만들까요?"
        discardLabel="그만두기"
        saveLabel="편지 만들기"
        onSave={() => {
          // Saving first takes back the wish to leave, just as closing the sheet does, and then
          // ends the interview, so the letter is made while this screen stays. Only discarding
          // goes on with the leaving.
          guard.stay()
          interview.end()
        }}
        onDiscard={guard.goOn}
        onClose={guard.stay}
        onClosed={guard.onClosed}
      />
      <AiBusyOverlay active={interview.isComposing} delayMs={0} messages={WAIT_LINES.interview} />
    </View>
  )
}

/**
 * footer and dim are positioned absolutely and take no room from the log, which is why it needs
 * bottomSpace. The dim layer comes before the bar and the voice sheet in the tree, so it covers
 * the log but leaves the bar within reach.
 */
const styles = StyleSheet.create({
  // The hidden bar lies below its edge.
  screen: { flex: 1, overflow: 'hidden' },
  header: { alignItems: 'flex-start', paddingHorizontal: spacing.lg, paddingVertical: pv(8) },
  footer: { position: 'absolute', left: 0, right: 0, bottom: 0, paddingTop: pv(16) },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.2)' },
})

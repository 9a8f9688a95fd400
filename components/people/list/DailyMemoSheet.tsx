/*
 * Shows a bottom sheet with one question about a person and saves the line typed in reply.
 * useMemoOffer decides when there is an offer and whether the sheet is visible; MemoForm holds the
 * current question and text and hands both up on saving. A saved line hides the sheet and shows a
 * toast, and if it became a note, the page with that note opens after the sheet has closed.
 * Skipping also tells the server, while plain closing just hides.
 */
import { useMutation } from '@tanstack/react-query'
import { router } from 'expo-router'
import { useState } from 'react'
import { Animated, Easing, Pressable, StyleSheet, View } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { useAfterSheetClosed } from '@/components/kit/sheets/useAfterSheetClosed'
import { useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { mediumHaptic } from '@/device/system/haptics'
import { oneLine } from '@/domain/oneLine'
import { nim } from '@/domain/people/names'
import { personaIdOf } from '@/domain/people/selfPersona'
import type { DailyMemoPrompt } from '@/domain/records/people/memo'
import { recipientAvatar } from '@/services/people/avatars'
import { dailyMemoService, type SavedMemo } from '@/services/people/memo'
import { useSaveMemo } from '@/services/people/memoQueries'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'
import { type MemoPhase, useMemoOffer } from './useMemoOffer'

const MIN_LENGTH = 2
const MAX_LENGTH = 200
const MAX_SELF_LENGTH = 80
const TURN_MS = 520

type MemoRecipient = DailyMemoPrompt['recipient']

/**
 * A full memo list wins over the reward: the message then says that the note was not added and
 * leaves the amount out, even when it is above zero.
 */
function savedText({ noteAdded, rewardMl }: SavedMemo, { name, isSelf }: MemoRecipient) {
  if (!noteAdded) {
    return `한 줄을 남겼어요 · 메모가 가득 차서 ${isSelf ? name : nim(name)}의 메모 칩에는 넣지 못했어요`
  }
  return rewardMl > 0 ? `한 줄을 남겼어요 · 벨루 ${rewardMl}ml가 늘어났어요` : '한 줄을 남겼어요'
}

/** The page on which the new note is found. */
const pageOf = ({ id }: MemoRecipient, focusNote: string) => {
  // The id tells the two kinds apart: 'self:sp1' leads to the self page with id 'sp1', while 'p1'
  // has no persona id and leads to the person page.
  const personaId = personaIdOf(id)
  return personaId
    ? { pathname: '/people/self', params: { id: personaId, tab: 'memo', focusNote } }
    : { pathname: '/people/add', params: { id, focusNote } }
}

function SwapButton({ onPress, disabled }: { onPress: () => void; disabled: boolean }) {
  const colors = useColors()
  const [turn] = useState(() => new Animated.Value(0))
  const press = () => {
    mediumHaptic()
    // The value rests at 1 after a turn, so without this a second press would have nothing to
    // animate.
    turn.setValue(0)
    Animated.timing(turn, {
      toValue: 1,
      duration: TURN_MS,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: NATIVE_DRIVER,
    }).start()
    onPress()
  }
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] })
  return (
    <Pressable
      role="button"
      aria-label="다른 사람·질문으로 바꾸기"
      disabled={disabled}
      onPress={press}
      style={({ pressed }) => [styles.swap, { backgroundColor: colors.soil[25] }, pressed && styles.pressed]}
    >
      <Animated.View style={{ transform: [{ rotate }] }}>
        <FontIcon name="refresh" size={vs(24)} color={colors.soil[700]} />
      </Animated.View>
    </Pressable>
  )
}

type FormProps = {
  offer: { prompt: DailyMemoPrompt; rewardMl: number }
  isSaving: boolean
  onSave: (prompt: DailyMemoPrompt, text: string) => void
  onSkip: () => void
}

function MemoForm({ offer, isSaving, onSave, onSkip }: FormProps) {
  // The offer gives just the first question. After that the form keeps its own, so a swap changes
  // the prompt here while the reward on the button stays that of the offer.
  const [prompt, setPrompt] = useState(offer.prompt)
  const [text, setText] = useState('')
  const { recipient, question, example } = prompt
  // Length is judged on the tidied line, which is also what gets saved: ' 떡 ' counts as one
  // character and is refused.
  const line = oneLine(text)
  const canSave = line.length >= MIN_LENGTH && !isSaving

  const swap = useMutation({ mutationFn: dailyMemoService.refresh })
  const ask = () =>
    swap.mutate(undefined, {
      onSuccess: ({ prompt: next }) => {
        // Without another question the current one stays, together with the text already typed.
        if (!next) return
        setPrompt(next)
        setText('')
      },
      onError: () => showTryLater('바꾸지 못했어요'),
    })
  const save = () => {
    // The keyboard's submit key gets here without passing the disabled button, so the check has to
    // be repeated.
    if (!canSave) return
    swap.reset() // a question that is still on its way would take the place of the line
    onSave(prompt, line)
  }
  return (
    <>
      <View style={styles.person}>
        <RetryImage uri={recipientAvatar(recipient)} style={styles.avatar} />
        <SwapButton onPress={ask} disabled={swap.isPending || isSaving} />
      </View>
      <BottomSheetPrompt>{question}</BottomSheetPrompt>
      <BottomSheetInput
        aria-label={question}
        value={text}
        onChangeText={setText}
        placeholder={example ? `예) ${example}` : '짧게 한 줄이면 돼요'}
        maxLength={recipient.isSelf ? MAX_SELF_LENGTH : MAX_LENGTH}
        submitBehavior="submit"
        onSubmitEditing={save}
        autoFocus
      />
      <BottomSheetButtonRow>
        <BottomSheetSecondaryButton onPress={onSkip} disabled={isSaving}>
          오늘은 건너뛰기
        </BottomSheetSecondaryButton>
        <BottomSheetButton onPress={save} disabled={!canSave} loading={isSaving} loadingLabel="남기는 중">
          {`메모 남기기 +${offer.rewardMl}ml`}
        </BottomSheetButton>
      </BottomSheetButtonRow>
    </>
  )
}

type Props = { enabled: boolean; onPhase?: (phase: MemoPhase) => void }

/** Asks for one line about one of the user's people, once a day. */
export function DailyMemoSheet({ enabled, onPhase }: Props) {
  const { offer, visible, hide } = useMemoOffer(enabled, onPhase)
  const { mutate, isPending } = useSaveMemo()
  const afterClosing = useAfterSheetClosed()

  const save = ({ recipient, question }: DailyMemoPrompt, text: string) => {
    mutate(
      { recipientId: recipient.id, text, question },
      {
        onSuccess: saved => {
          // The page is lined up before hide, so that it is already waiting when leave reports the
          // sheet as closed. Without an added note there is nothing to focus on, and no page
          // opens.
          if (saved.noteAdded) {
            afterClosing.begin()
            afterClosing.run(() => router.push(pageOf(recipient, text)))
          }
          hide()
          showToast(savedText(saved, recipient))
        },
        // The sheet is not hidden on failure, so the form keeps its text for another try.
        onError: () => showTryLater('저장하지 못했어요'),
      },
    )
  }
  // The sheet goes at once and does not wait for the server. A failed dismissal is ignored, and
  // the user is not told.
  const skip = () => {
    hide()
    dailyMemoService.dismiss().catch(() => {})
  }
  // Runs when the sheet has finished closing, whichever way it was closed; 'done' is reported
  // before the lined-up page can open.
  const leave = () => {
    onPhase?.('done')
    afterClosing.onClosed()
  }
  // While a save is pending keepOpen holds the sheet, so its outcome still finds the form and the
  // typed line.
  return (
    <BottomSheet visible={visible} onClose={hide} onClosed={leave} keepOpen={isPending}>
      {offer && <MemoForm offer={offer} isSaving={isPending} onSave={save} onSkip={skip} />}
    </BottomSheet>
  )
}

const AVATAR = vs(72)
/**
 * The avatar's left margin is this width plus the gap, matching the button and gap on its right.
 * With sizes unscaled that is 58 + 72 + 10 + 48, which puts the avatar's middle at 94 of 188.
 */
const SWAP = vs(48)

const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', marginBottom: pv(18) },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2, marginLeft: SWAP + vs(10), marginRight: vs(10) },
  swap: { width: SWAP, height: SWAP, borderRadius: SWAP / 2, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
})

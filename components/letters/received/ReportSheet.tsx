/*
 * Takes a report on a letter in a sheet and sends it, with the sender's blocking if that is
 * wanted. The form holds the choices and briefly gives way to a text entry for a reason in the
 * user's own words. After sending, it closes the sheet and tells the outcome: by a toast, or by an
 * alert when letters to a blocked person are still waiting. If sending fails the form stays as it
 * was.
 */
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { AppSwitch } from '@/components/kit/buttons/AppSwitch'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fvf, pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { SHOW_WAITING, showWaiting } from '@/components/letters/askDespiteLetters'
import { RoundPicture } from '@/components/letters/page/Faces'
import { withNimGa, withObjParticle } from '@/domain/people/names'
import { lettersStillGoing, withWaitingLetters } from '@/domain/people/waitingLetters'
import { useMessages } from '@/services/letters/messageQueries'
import { type ReportReason, useAddReport } from '@/services/letters/report'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'
import type { ShownSender } from './useSender'

/**
 * The reason "other" is left out, since its row opens the text entry instead of being chosen at
 * once.
 */
const REASONS: { reason: ReportReason; label: string }[] = [
  { reason: 'spam', label: '스팸·광고성 내용이에요' },
  { reason: 'harassment', label: '욕설·비방·괴롭힘이에요' },
  { reason: 'fraud', label: '사기·피싱이 의심돼요' },
  { reason: 'sexual', label: '성적으로 부적절해요' },
  { reason: 'privacy', label: '개인정보가 무단으로 담겨 있어요' },
]
/**
 * Both the visible line and the switch's spoken label, which has none of its own.
 */
const ALSO_BLOCK = '이 사람이 보내는 편지도 함께 차단'
const REPORTED = '신고가 접수됐어요'

function ReasonRow({ label, isChosen, onPress }: { label: string; isChosen: boolean; onPress: () => void }) {
  const { card, sage, soil } = useColors()
  // A row that isn't chosen keeps its border, only transparent, so choosing it moves nothing.
  const look = isChosen
    ? { backgroundColor: card, borderColor: sage[500] }
    : { backgroundColor: soil[25], borderColor: 'transparent' }
  return (
    <Pressable role="radio" aria-checked={isChosen} onPress={onPress} style={[styles.reason, look]}>
      <Text
        numberOfLines={1}
        style={[styles.label, isChosen ? { color: soil[900], fontWeight: 600 } : { color: soil[700] }]}
      >
        {label}
      </Text>
      {isChosen && <FontIcon name="checkmark-circle" size={20} color={sage[500]} />}
    </Pressable>
  )
}

/**
 * Keeps a draft of its own and hands it over on confirmation, so the form never holds a half-typed
 * reason. It starts from the known text, which lets an earlier reason be edited.
 */
function OwnReasonEntry({ known, onConfirm }: { known: string; onConfirm: (text: string) => void }) {
  const [typed, setTyped] = useState(known)
  const text = typed.trim()
  // The keyboard's submit key comes here too, past the disabled button, so blank text has to be
  // stopped again. " 자꾸 와요 " is handed on as "자꾸 와요".
  const confirm = () => text && onConfirm(text)
  return (
    <View style={styles.entry}>
      <BottomSheetInput
        value={typed}
        onChangeText={setTyped}
        placeholder="어떤 문제가 있었는지 적어주세요"
        maxLength={200}
        autoFocus
        onSubmitEditing={confirm}
      />
      <BottomSheetButton onPress={confirm} disabled={!text}>
        확인
      </BottomSheetButton>
    </View>
  )
}

type FormProps = { letterId: string; sender: ShownSender; onClose: () => void }

/** Lives only while the sheet is up, so each report begins afresh. */
function ReportForm({ letterId, sender, onClose }: FormProps) {
  const { soil } = useColors()
  // Null until a reason is chosen, which keeps the report button disabled.
  const [chosen, setChosen] = useState<ReportReason | null>(null)
  const [ownReason, setOwnReason] = useState('')
  const [isTyping, setTyping] = useState(false)
  // On from the start, so a report also blocks unless the user turns it off.
  const [alsoBlock, setAlsoBlock] = useState(true)
  const { mutateAsync, isPending, isSuccess } = useAddReport()
  const { data: letters } = useMessages()

  // Awaited, so that the outcome is told also when the sheet was closed meanwhile.
  const submitReport = async (reason: ReportReason) => {
    try {
      // The typed reason goes along only with "other". Whoever types one and then picks spam sends
      // a null detail, though the text is kept in the form.
      await mutateAsync({ memorialId: letterId, reason, detail: reason === 'other' ? ownReason : null, alsoBlock })
    } catch {
      // Returns before the sheet is closed, so the choices remain and the report can be sent
      // again.
      return showTryLater('신고하지 못했어요')
    }
    // Closed ahead of the toast or alert, so that neither comes up over the form.
    onClose()
    // Without blocking, or with a sender who is none of the user's people, there is nothing to
    // tell about waiting letters and the short toast is enough.
    const waiting = alsoBlock && sender.person ? lettersStillGoing(letters, sender.person) : []
    if (waiting.length === 0) return showToast(REPORTED)
    const blocked = `${withNimGa(sender.who)} 보내는 편지는 이제 받지 않아요.`
    // The user may just close this alert or go on to the letters that still wait for the person.
    sheetAlert(REPORTED, withWaitingLetters(blocked, waiting), [
      { text: '닫기', style: 'cancel' },
      { text: SHOW_WAITING, onPress: showWaiting },
    ])
  }
  // Confirming the text is what chooses "other". Leaving it unconfirmed would change neither the
  // reason nor the text.
  const keepOwnReason = (text: string) => {
    setOwnReason(text)
    setChosen('other')
    setTyping(false)
  }

  // Takes the form's place within the same component, so the choice and the switch outlast the
  // typing. It stands after the hooks, whose order must not change.
  if (isTyping) return <OwnReasonEntry known={ownReason} onConfirm={keepOwnReason} />
  // Pressing a chosen reason clears it, while pressing the row for an own reason opens the entry
  // again. The button stays in its loading state after success as well, since the form can still
  // be on screen while the sheet closes and a second press would send the report twice.
  return (
    <>
      <View style={styles.prompt}>
        <RoundPicture picture={sender.picture} size={28} />
        <Text role="heading" style={[styles.question, { color: soil[900] }]}>
          {withObjParticle(sender.who)} 신고하는 이유를 알려주세요
        </Text>
      </View>
      <ScrollView role="radiogroup" accessibilityLabel="신고하는 이유" contentContainerStyle={styles.reasons}>
        {REASONS.map(({ reason, label }) => (
          <ReasonRow
            key={reason}
            label={label}
            isChosen={reason === chosen}
            onPress={() => setChosen(reason === chosen ? null : reason)}
          />
        ))}
        <ReasonRow label={ownReason || '기타'} isChosen={chosen === 'other'} onPress={() => setTyping(true)} />
      </ScrollView>
      <View style={styles.alsoBlock}>
        <Text style={[styles.label, { color: soil[800] }]}>{ALSO_BLOCK}</Text>
        <AppSwitch aria-label={ALSO_BLOCK} value={alsoBlock} onValueChange={setAlsoBlock} />
      </View>
      <BottomSheetButton
        onPress={() => chosen && submitReport(chosen)}
        disabled={!chosen}
        loading={isPending || isSuccess}
      >
        신고하기
      </BottomSheetButton>
    </>
  )
}

/** Asks why a letter is reported, and whether its sender is to be blocked with it. */
export const ReportSheet = ({ visible, ...form }: FormProps & { visible: boolean }) => (
  <BottomSheet label="편지 신고" visible={visible} onClose={form.onClose} dragWholeArea={false}>
    <ReportForm {...form} />
  </BottomSheet>
)

/**
 * The label's flex fills its row and pushes the check mark, or the switch, to the far end.
 */
const styles = StyleSheet.create({
  prompt: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: vs(8), paddingBottom: pv(24) },
  question: { flexShrink: 1, fontSize: fvf(21), lineHeight: fvf(30), fontWeight: 600 },
  reasons: { gap: pv(8) },
  reason: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(8),
    minHeight: pv(54),
    paddingHorizontal: vs(18),
    borderRadius: radius.lg,
    borderWidth: 1.5,
  },
  label: { flex: 1, fontSize: 16, fontWeight: 500 },
  alsoBlock: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(12),
    paddingVertical: pv(20),
    paddingHorizontal: vs(6),
  },
  entry: { gap: pv(14) },
})

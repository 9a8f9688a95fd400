import { type Href, router } from 'expo-router'
import { useRef, useState } from 'react'
import { type TextInput as PlatformInput, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Enclosures } from '@/components/compose/Enclosures'
import { RecipientRow } from '@/components/compose/RecipientRow'
import { UnsavedLetterSheet } from '@/components/compose/UnsavedLetterSheet'
import { useLetterDelivery } from '@/components/compose/useLetterDelivery'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { useKeyboardHeight } from '@/components/kit/fields/keyboard'
import { pv, vs } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { Text } from '@/components/kit/text/Text'
import { TextInput } from '@/components/kit/text/TextInput'
import { CARD_SHADOW, fonts, letterText, radius, spacing, useColors } from '@/components/kit/theme'
import { successHaptic } from '@/device/system/haptics'
import { withCasualEge } from '@/domain/korean/koreanParticles'
import type { ComposeDraft } from '@/domain/records/message'
import { LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import { useMessageStore } from '@/stores/letters/message'
import { markLeavingSendFlow } from '@/stores/letters/sendFlow'
import { showToast } from '@/stores/notices/toast'

/** On paper the caret is enough to show where one writes. */
const NO_FOCUS_RING = { outlineStyle: 'solid', outlineWidth: 0 } as const

/** The desk: the letter being written, whom it is for, and the way it leaves. */
export default function Compose() {
  const colors = useColors()
  const { bottom } = useSafeAreaInsets()
  const isTyping = useKeyboardHeight() > 0
  const bodyField = useRef<PlatformInput>(null)
  const { draft, setDraft, clearDraft } = useMessageStore()
  const { isBusy, keep, send, discard } = useLetterDelivery(draft)
  // The letter stays on the desk while the screen slides away.
  const [finished, setFinished] = useState<ComposeDraft | null>(null)
  const letter = finished ?? draft
  const { title = '', body = '', recipients = [] } = letter
  const style = letterText(colors)

  const finish = () => {
    setFinished(draft)
    // Where nobody was asked before leaving, the next letter may have been begun already.
    if (useMessageStore.getState().draft === draft) clearDraft()
  }
  const save = async () => {
    const id = await keep()
    if (!id) return
    showToast('임시 저장했어요')
    finish()
    return id
  }
  const leaveTo = (place: Href) => {
    markLeavingSendFlow()
    router.dismissTo(place)
  }
  const saveAndLeave = async () => {
    const id = await save()
    if (id) leaveTo(`/(tabs)/calendar?focus=${id}`)
  }
  const sendAndLeave = async () => {
    const id = await send()
    if (!id) return
    successHaptic()
    finish()
    leaveTo(`/(tabs)/calendar?focus=${id}&mailbox=sent`)
  }
  const isReady = recipients.length > 0 && body.trim() !== ''
  const [first] = recipients
  return (
    <View style={[styles.page, { paddingBottom: bottom + pv(12), pointerEvents: isBusy ? 'none' : 'auto' }]}>
      <View style={styles.top}>
        <NavBack />
      </View>
      {!isTyping && (
        <>
          <Text role="heading" style={[styles.question, { color: colors.soil[900] }]}>
            누구에게 쓸까요?
          </Text>
          <RecipientRow chosen={recipients} onChange={recipients => setDraft({ recipients })} />
        </>
      )}
      <View style={[styles.paper, { backgroundColor: colors.card }]}>
        <TextInput
          aria-label="제목"
          placeholder="제목"
          value={title}
          onChangeText={title => setDraft({ title })}
          editable={!isBusy}
          maxLength={100}
          returnKeyType="next"
          onSubmitEditing={() => bodyField.current?.focus()}
          submitBehavior="submit"
          style={[style.title, styles.title]}
        />
        <View style={[styles.rule, { backgroundColor: colors.soil[100] }]} />
        <TextInput
          ref={bodyField}
          aria-label="편지"
          placeholder={`${first ? `${withCasualEge(first.name)} ` : ''}하고 싶은 말을 적어 보세요`}
          value={body}
          onChangeText={body => setDraft({ body })}
          editable={!isBusy}
          multiline
          style={[style.body, styles.body]}
        />
        {!isTyping && <Enclosures letter={letter} onChange={setDraft} />}
      </View>
      <View style={styles.footer}>
        {!isTyping && (
          <Text style={[styles.postage, { color: colors.stone[500] }]}>
            지금 바로 전해져요 · 우편료 {LETTER_SEND_COST_ML}ml
          </Text>
        )}
        <PrimaryButton onPress={sendAndLeave} disabled={!isReady || isBusy} loading={isBusy}>
          보내기
        </PrimaryButton>
      </View>
      <UnsavedLetterSheet
        isBusy={isBusy}
        onSave={saveAndLeave}
        onDiscard={() => {
          discard()
          finish()
        }}
        onAbandon={save}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  top: { paddingHorizontal: spacing.lg, paddingVertical: pv(8) },
  question: {
    fontFamily: fonts.display,
    fontSize: 24,
    lineHeight: 34,
    marginTop: pv(8),
    marginBottom: pv(12),
    marginHorizontal: spacing.xl,
  },
  paper: {
    flex: 1,
    marginHorizontal: spacing.lg,
    marginTop: pv(12),
    padding: vs(24),
    borderRadius: radius.xl,
    ...CARD_SHADOW,
  },
  title: { padding: 0, ...NO_FOCUS_RING },
  rule: { height: 1, marginVertical: pv(16) },
  body: { flex: 1, padding: 0, ...NO_FOCUS_RING, textAlignVertical: 'top' },
  footer: { gap: pv(12), paddingHorizontal: spacing.lg, paddingTop: pv(16) },
  postage: { fontSize: 14, lineHeight: 20, textAlign: 'center' },
})

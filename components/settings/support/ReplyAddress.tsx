/*
 * Shows the reply address on a card and edits it in a bottom sheet. The parent owns the address;
 * the sheet works on a draft of its own, which reaches the parent only when it is confirmed and
 * valid.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { emailValid } from '@/components/auth/codeTargets'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { Text } from '@/components/kit/text/Text'
import { promptColorOf, radius, useColors } from '@/components/kit/theme'
import { SettingNote } from '@/components/settings/SettingRow'

/**
 * Counts the draft as typed, with any spaces around the address.
 */
const EMAIL_MAX = 120

/** Where the answer shall go. */
export function ReplyAddress({ email, onChange }: { email: string; onChange: (email: string) => void }) {
  const colors = useColors()
  const [isOpen, setOpen] = useState(false)
  const [draft, setDraft] = useState('')
  // Judged without outer spaces, just as it is handed on, so a space left by the keyboard does not
  // block the button.
  const isValid = emailValid(draft.trim())
  const open = () => {
    // Each opening starts from the parent's address, so a draft that was closed without confirming
    // is forgotten.
    setDraft(email)
    setOpen(true)
  }
  const confirm = () => {
    // The disabled button does not cover the keyboard's submit key, which calls this directly.
    if (!isValid) return
    onChange(draft.trim())
    setOpen(false)
  }
  return (
    <View>
      <PressCard
        aria-label={`이메일 ${email}`.trim()}
        onPress={open}
        style={[styles.box, { backgroundColor: colors.card }]}
      >
        <Text numberOfLines={1} style={[styles.email, { color: email ? colors.soil[900] : promptColorOf(colors) }]}>
          {email || '이메일'}
        </Text>
      </PressCard>
      <SettingNote text="접수되면 이 이메일로 안내를 보내 드려요" />
      <BottomSheet visible={isOpen} onClose={() => setOpen(false)}>
        <BottomSheetPrompt>답변 받을 이메일</BottomSheetPrompt>
        <BottomSheetInput
          kind="email"
          autoFocus
          placeholder="이메일"
          maxLength={EMAIL_MAX}
          value={draft}
          onChangeText={setDraft}
          onSubmitEditing={confirm}
        />
        <BottomSheetButton disabled={!isValid} onPress={confirm}>
          확인
        </BottomSheetButton>
      </BottomSheet>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { marginBottom: pv(10), paddingVertical: pv(18), paddingHorizontal: vs(20), borderRadius: radius.lg },
  email: { fontSize: 22, fontWeight: 700 },
})

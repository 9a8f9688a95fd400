/*
 * Collects a category, a name and a memo, and sends them as a new note for the vault. The fields
 * live in local state until the save succeeds; then the two texts are emptied and a toast confirms
 * it.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { ChoiceChips } from '@/components/kit/chips/ChoiceChips'
import { EntryTitle } from '@/components/kit/fields/Entry'
import { pv, vs } from '@/components/kit/scale'
import { radius, useColors } from '@/components/kit/theme'
import { VAULT_CATEGORIES, type VaultCategory } from '@/domain/records/legacy/legacy'
import { useAddVaultItem } from '@/services/legacy/legacyQueries'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'
import { HintTextInput } from './HintTextInput'

const CHOICES = VAULT_CATEGORIES.map(value => ({ value, label: value }))

/** Adds a note to the vault. Its category stays chosen for the next one. */
export function VaultForm() {
  const { card } = useColors()
  const [category, setCategory] = useState<VaultCategory>('계좌')
  // The only field that must be filled: the button stays disabled while it holds nothing but
  // spaces. The memo may be empty.
  const [label, setLabel] = useState('')
  const [detail, setDetail] = useState('')
  const { mutateAsync: addItem, isPending } = useAddVaultItem()

  // Catches its own failure, so the button can call it without handling a rejection.
  const add = async () => {
    try {
      await addItem({ category, label: label.trim(), detail: detail.trim() })
      // Comes after the await on purpose. A failed save skips these lines, and what was typed is
      // still there for the next try.
      setLabel('')
      setDetail('')
      showToast('자산 정보가 저장됐어요')
    } catch (error) {
      showTryLater('저장에 실패했어요', error)
    }
  }
  return (
    <View style={[styles.card, { backgroundColor: card }]}>
      <EntryTitle title="새 항목" />
      <ChoiceChips onCard name="종류" choices={CHOICES} chosen={category} onChoose={setCategory} />
      <HintTextInput aria-label="이름" placeholder="이름 (예: 국민은행 주거래)" value={label} onChangeText={setLabel} />
      <HintTextInput
        aria-label="메모"
        placeholder="메모 (예: 급여·공과금 자동이체 계좌)"
        value={detail}
        onChangeText={setDetail}
      />
      <PrimaryButton onPress={add} disabled={isPending || !label.trim()} loading={isPending} loadingLabel="맡기는 중…">
        + 맡기기
      </PrimaryButton>
    </View>
  )
}

const styles = StyleSheet.create({ card: { gap: pv(12), padding: vs(20), borderRadius: radius.xl } })

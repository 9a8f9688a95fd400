/*
 * Lists the notes it is given, with their number above and a hint below. A long press asks first,
 * and only the answer to that question deletes. The list keeps no copy of its own, so a row goes
 * when the caller passes items without it.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'
import { menuPress } from '@/device/input/touch/menuPress'
import { warningHaptic } from '@/device/system/haptics'
import type { VaultItem } from '@/domain/records/legacy/legacy'
import { useRemoveVaultItem } from '@/services/legacy/legacyQueries'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { VaultNote } from './VaultNote'

/**
 * Milliseconds until a press counts as long, a little sooner than React Native's default of 500.
 */
const HOLD_MS = 350

/** The notes in the user's vault. A long press deletes one. */
export function VaultList({ items }: { items: VaultItem[] }) {
  const { card, stone } = useColors()
  const { mutateAsync: remove } = useRemoveVaultItem()
  // Only asks. The label is quoted so that the user sees which note was pressed, and cancelling
  // has no handler because nothing has happened yet.
  const askRemove = ({ id, label }: VaultItem) => {
    warningHaptic()
    sheetAlert('삭제', `‘${label}’을 지울까요?`, [
      { text: '취소', style: 'cancel' },
      {
        text: '삭제',
        style: 'destructive',
        // The rejection is caught here, as nothing waits for this promise.
        onPress: () => remove(id).catch(error => showTryLater('삭제하지 못했어요', error)),
      },
    ])
  }
  return (
    <View style={styles.list}>
      <Text role="heading" style={[styles.count, { color: stone[500] }]}>{`맡겨둔 것 · ${items.length}`}</Text>
      {items.map(item => (
        <Pressable
          key={item.id}
          role="button"
          delayLongPress={HOLD_MS}
          {...menuPress(() => askRemove(item), '삭제')}
          style={[styles.card, { backgroundColor: card }]}
        >
          <VaultNote item={item} />
        </Pressable>
      ))}
      <Text style={[styles.hint, { color: stone[500] }]}>
        {items.length > 0 ? '길게 눌러 삭제할 수 있어요.' : '아직 맡겨둔 정보가 없어요.'}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: pv(10) },
  count: { fontFamily: fonts.mono, fontSize: 14 },
  card: { padding: vs(20), borderRadius: radius.lg },
  hint: { marginTop: pv(12), fontSize: 14, textAlign: 'center' },
})

/*
 * Shows what a link to a legacy releases: a heading with the owner's name, and below it one will,
 * several wills or the notes of the vault. The `kind` of the data picks both the wording and the
 * cards. Nothing here loads or changes data.
 */
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'
import { withCasualEge, withNimGa } from '@/domain/people/names'
import type { LegacyLinkData, LegacyLinkWill, VaultItem } from '@/domain/records/legacy/legacy'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { VaultNote } from './VaultNote'

/**
 * Takes a partial will because a link to a single one carries the will's fields on the legacy
 * itself. Without a name or a time of sealing, that line is left out.
 */
function WillCard({ will: { toName, willText, willSealedAt } }: { will: Partial<LegacyLinkWill> }) {
  const { card, soil, stone } = useColors()
  return (
    <View style={[styles.card, { backgroundColor: card }]}>
      {!!toName && <Text style={[styles.small, { color: stone[400] }]}>{withCasualEge({ name: toName })}</Text>}
      <Text style={[styles.will, { color: soil[700] }]}>{willText}</Text>
      {!!willSealedAt && (
        <Text style={[styles.sealed, { color: stone[400] }]}>{`${formatFullDateTime(willSealedAt)}에 봉인됨`}</Text>
      )}
    </View>
  )
}

/**
 * Every note but the first gets a line and some space above it, so three notes have two dividers.
 * With no notes a sentence fills the card.
 */
function VaultCard({ items }: { items: VaultItem[] }) {
  const { card, soil, stone } = useColors()
  return (
    <View style={[styles.card, { backgroundColor: card }]}>
      {items.map((item, i) => (
        <View key={item.id} style={[i > 0 && styles.next, { borderColor: soil[75] }]}>
          <VaultNote item={item} />
        </View>
      ))}
      {items.length === 0 && <Text style={[styles.empty, { color: stone[400] }]}>맡겨둔 정보가 없어요.</Text>}
    </View>
  )
}

/** The wills or the vault of someone who has died, as their reader sees them. */
export function ReleasedLegacy({ legacy }: { legacy: LegacyLinkData }) {
  const { soil, stone } = useColors()
  // The defaults stand in for missing fields, so `{ kind: 'vault' }` alone gives an empty vault
  // rather than a crash. They don't cover null.
  const { ownerName = '', kind, wills = [], vaultItems = [] } = legacy
  // Whatever isn't one of the two kinds of will is shown as a vault, a missing kind included. A
  // new kind therefore needs its own case here.
  const isVault = kind !== 'will' && kind !== 'wills'
  return (
    <View style={styles.page}>
      <View style={styles.head}>
        <Text style={[styles.small, { color: stone[400] }]}>
          {`${withNimGa(ownerName)} ${isVault ? '맡긴 자산 정보' : '남긴 유언장'}`}
        </Text>
        <Text role="heading" style={[styles.title, { color: soil[900] }]}>
          {isVault ? '유산 금고' : '유언장'}
        </Text>
      </View>
      {kind === 'will' && <WillCard will={legacy} />}
      {kind === 'wills' && wills.map(will => <WillCard key={will.id} will={will} />)}
      {isVault && <VaultCard items={vaultItems} />}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { gap: vs(14) },
  head: { gap: pv(6), marginTop: pv(20), marginBottom: pv(8) },
  small: { fontSize: 13, fontWeight: 600 },
  title: { fontFamily: fonts.display, fontSize: 28, lineHeight: 38 },
  card: { gap: pv(16), padding: vs(24), borderRadius: radius.lg },
  will: { fontFamily: fonts.letter, fontSize: 19, lineHeight: 32, letterSpacing: -0.3 },
  sealed: { fontSize: 12.5, textAlign: 'right' },
  next: { paddingTop: pv(16), borderTopWidth: 1 },
  empty: { fontSize: 15, textAlign: 'center' },
})

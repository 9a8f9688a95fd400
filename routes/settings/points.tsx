import { useLocalSearchParams } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { relativeTimeKo } from '@/domain/time/dateTexts'
import { usePointTransactions } from '@/services/account/accountQueries'
import { useAuthStore } from '@/stores/account/auth'

export default function PointsScreen() {
  const { highlight } = useLocalSearchParams<{ highlight?: string }>()
  const { card, soil, stone } = useColors()
  const balance = useAuthStore(({ user }) => user?.narrationPoints)
  const { data: entries, isError, refetch } = usePointTransactions()
  return (
    <Screen title="내 벨루" back="나">
      {balance !== undefined && (
        <Text style={[styles.balance, { color: soil[900] }]}>{balance.toLocaleString()}ml</Text>
      )}
      {entries?.map(({ id, label, amount, createdAt, messageId }) => (
        <View
          key={id}
          style={[
            styles.entry,
            { backgroundColor: card },
            !!highlight && [id, messageId].includes(highlight) && styles.highlight,
          ]}
        >
          <View style={styles.texts}>
            <Text style={[styles.label, { color: soil[900] }]}>{label}</Text>
            <Text style={{ color: stone[500] }}>{relativeTimeKo(createdAt)}</Text>
          </View>
          <Text style={[styles.amount, { color: soil[900] }]}>{amount > 0 ? `+${amount}` : amount}ml</Text>
        </View>
      ))}
      {entries?.length === 0 && <Text style={{ color: stone[500] }}>아직 오간 벨루가 없어요</Text>}
      {!entries && (
        <View style={styles.waiting}>
          {isError ? <ErrorState message={'벨루를\n세지\n못했어요'} onAction={refetch} /> : <Spinner size={42} />}
        </View>
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  balance: { fontFamily: fonts.display, fontSize: 40, lineHeight: 52, marginVertical: pv(20) },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(12),
    borderRadius: radius.lg,
    padding: vs(18),
    marginBottom: pv(10),
  },
  highlight: { outlineWidth: 2, outlineColor: SPARKLE_COLOR, outlineStyle: 'solid' },
  texts: { flex: 1, gap: 3 },
  label: { fontSize: 16, fontWeight: 600 },
  amount: { fontSize: 17, fontWeight: 700 },
  waiting: { minHeight: vs(440), alignItems: 'center', justifyContent: 'center' },
})

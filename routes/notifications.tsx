import { type Href, router } from 'expo-router'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'
import { LetterRow } from '@/components/letters/LetterRow'
import { arrivedMemorials } from '@/domain/letters/arrival'
import { relativeTimeKo } from '@/domain/time/dateTexts'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useSystemLetters } from '@/services/letters/systemLetterQueries'
import { useNotificationSeenStore } from '@/services/notifications/notificationSeen'

/** What has arrived, the latest first. */
function useArrivals() {
  const received = useMemorials()
  const fromService = useSystemLetters()
  const retry = () => {
    received.refetch()
    fromService.refetch()
  }
  if (!received.data || !fromService.data) return { isError: received.isError || fromService.isError, retry }
  const arrivals = [
    ...arrivedMemorials(received.data).map(({ id, title, fromName, arrivedAt, createdAt }) => {
      return { id: `memorial:${id}`, title, from: fromName, at: arrivedAt ?? createdAt, path: `/memorial/${id}` }
    }),
    ...fromService.data.map(({ id, title, createdAt }) => {
      return { id: `system_letter:${id}`, title, from: '벨루', at: createdAt, path: `/notice/${id}` }
    }),
  ]
  return { arrivals: arrivals.sort((a, b) => b.at.localeCompare(a.at)), isError: false, retry }
}

export default function NotificationsScreen() {
  const { soil } = useColors()
  const { arrivals, isError, retry } = useArrivals()
  const ids = arrivals?.map(({ id }) => id).join(' ')
  useEffect(() => {
    if (ids) useNotificationSeenStore.getState().markSeen(ids.split(' '))
  }, [ids])
  return (
    <Screen title="알림" back="홈">
      <View style={styles.list}>
        {arrivals?.map(({ id, title, from, at, path }) => (
          <LetterRow
            key={id}
            title={title}
            facts={`${from} · ${relativeTimeKo(at)}`}
            onPress={() => router.navigate(path as Href)}
          />
        ))}
      </View>
      {arrivals?.length === 0 && <Text style={[styles.empty, { color: soil[900] }]}>아직은 조용해요</Text>}
      {!arrivals && (
        <View style={styles.waiting}>
          {isError ? <ErrorState message={'알림을\n살피지\n못했어요'} onAction={retry} /> : <Spinner size={42} />}
        </View>
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  list: { marginTop: pv(24) },
  empty: { fontFamily: fonts.letter, fontSize: 28, textAlign: 'center', marginTop: pv(120) },
  waiting: { minHeight: vs(440), alignItems: 'center', justifyContent: 'center' },
})

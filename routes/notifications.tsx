import { type Href, router } from 'expo-router'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { Screen } from '../components/kit/Screen'
import { Spinner } from '../components/kit/Spinner'
import { pv, vs } from '../components/kit/scale'
import { Text } from '../components/kit/Text'
import { fonts, useColors } from '../components/kit/theme'
import { LetterRow } from '../components/letters/LetterRow'
import { arrivedMemorials } from '../domain/arrival'
import { relativeTimeKo } from '../domain/dateTexts'
import { useMemorials } from '../services/memorialQueries'
import { useNotificationSeenStore } from '../services/notificationSeen'
import { useSystemLetters } from '../services/systemLetterQueries'

/** What has arrived, the latest first. */
function useArrivals() {
  const received = useMemorials().data
  const fromService = useSystemLetters().data
  if (!received || !fromService) return null
  const arrivals = [
    ...arrivedMemorials(received).map(({ id, title, fromName, arrivedAt, createdAt }) => {
      return { id: `memorial:${id}`, title, from: fromName, at: arrivedAt ?? createdAt, path: `/memorial/${id}` }
    }),
    ...fromService.map(({ id, title, createdAt }) => {
      return { id: `system_letter:${id}`, title, from: '벨루', at: createdAt, path: `/notice/${id}` }
    }),
  ]
  return arrivals.sort((a, b) => b.at.localeCompare(a.at))
}

export default function NotificationsScreen() {
  const { soil } = useColors()
  const arrivals = useArrivals()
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
            onPress={() => router.push(path as Href)}
          />
        ))}
      </View>
      {arrivals?.length === 0 && <Text style={[styles.empty, { color: soil[900] }]}>아직은 조용해요</Text>}
      {!arrivals && <Spinner size={42} style={styles.centre} />}
    </Screen>
  )
}

const styles = StyleSheet.create({
  list: { marginTop: pv(24) },
  empty: { fontFamily: fonts.letter, fontSize: 28, textAlign: 'center', marginTop: pv(120) },
  centre: { alignSelf: 'center', marginTop: vs(160) },
})

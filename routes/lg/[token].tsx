/*
 * Opens a released legacy from the token in its link. One query decides between a spinner, an
 * error that can be retried, a dead link with a way back, and the legacy itself.
 */
import { router, useLocalSearchParams } from 'expo-router'
import { ScrollView, StyleSheet, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { backOr } from '@/components/kit/screens/startAt'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { spacing } from '@/components/kit/theme'
import { ReleasedLegacy } from '@/components/legacy/vault/ReleasedLegacy'
import { useLegacyLink } from '@/services/legacy/legacyLink'
import { isUnanswered } from '@/services/refusal'

export default function LegacyLinkDetail() {
  const { token } = useLocalSearchParams<{ token: string }>()
  const { data: legacy, error, isFetching, refetch } = useLegacyLink(token)

  // `isFetching` is true on every fetch, not just the first, so a retry shows the spinner in place
  // of the old error.
  if (isFetching) {
    return (
      <View style={styles.waiting}>
        <Spinner size={42} />
      </View>
    )
  }
  // Comes before the test for a missing legacy, or a request without an answer would be shown as a
  // link that can't be read.
  if (isUnanswered(error)) return <ErrorState message={'남긴 글을\n펼치지\n못했어요'} onAction={() => refetch()} />
  if (!legacy)
    return <ErrorState message={'열람할 수\n없는 링크예요'} actionLabel="돌아가기" onAction={() => backOr('/(tabs)')} />
  // The home button replaces this page rather than pushing over it, so going back doesn't lead
  // here again.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <NavBack label="홈" onPress={() => router.replace('/(tabs)')} />
      <ReleasedLegacy legacy={legacy} />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  page: { paddingTop: pv(8), paddingBottom: pv(72), paddingHorizontal: spacing.xl },
})

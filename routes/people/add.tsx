import { useQuery } from '@tanstack/react-query'
import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { pv } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { spacing } from '@/components/kit/theme'
import type { PersonParams } from '@/components/people/form/personForm'
import { PersonPage } from '@/components/profile/pages'
import { recipientsQuery } from '@/services/people/recipientQueries'

/** Where someone is added to the user's people, and where they are looked at and changed afterwards. */
export default function AddRecipient() {
  const params = useLocalSearchParams<PersonParams>()
  const { top } = useSafeAreaInsets()
  // A save sends the whole record: it must not begin with one that another device has changed since.
  const { data: people, isFetching, refetch } = useQuery({ ...recipientsQuery, refetchOnMount: 'always' })
  const listed = people?.find(({ id }) => id === params.id)
  // Whoever leaves the list meanwhile, hidden or deleted elsewhere, is still the one whom this page is about.
  const [lastSeen, setLastSeen] = useState(listed)
  if (listed && listed !== lastSeen) setLastSeen(listed)
  // A link can lead from one person to another in the same place: what was changed there must not come along.
  const person = lastSeen?.id === params.id ? lastSeen : undefined

  if (!params.id || person) return <PersonPage key={params.id} params={params} person={person} />
  return (
    <View style={[styles.page, { paddingTop: top + 6 }]}>
      <NavBack label="뒤로" />
      {/* Another device may have added them since the list was read. */}
      {isFetching && <Spinner size={42} style={styles.spinner} />}
      {!isFetching && people && <ErrorState message={'이 인연을\n찾을 수\n없어요'} />}
      {!isFetching && !people && <ErrorState message={'마음을\n다시\n여며볼게요'} onAction={refetch} />}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: spacing.lg },
  spinner: { alignSelf: 'center', marginTop: pv(160) },
})

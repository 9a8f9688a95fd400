import { useQuery } from '@tanstack/react-query'
import { Stack, useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ErrorState } from '../../components/kit/ErrorState'
import { NavBack } from '../../components/kit/NavBack'
import { Spinner } from '../../components/kit/Spinner'
import { pv } from '../../components/kit/scale'
import { Text } from '../../components/kit/Text'
import { spacing, useColors } from '../../components/kit/theme'
import { PersonAvatar } from '../../components/people/PersonAvatar'
import { PersonIntro } from '../../components/people/PersonIntro'
import { PersonSaveBar } from '../../components/people/PersonSaveBar'
import { PersonSheets } from '../../components/people/PersonSheets'
import { PrivatePersonCover } from '../../components/people/PrivatePersonCover'
import type { PersonParams } from '../../components/people/personForm'
import { SyncSheets } from '../../components/people/SyncSheets'
import { usePersonForm } from '../../components/people/usePersonForm'
import type { Recipient } from '../../domain/records/recipient'
import { recipientsQuery } from '../../services/recipientQueries'

const useTopSpace = () => ({ paddingTop: useSafeAreaInsets().top + pv(8) })

function PersonPage({ params, person }: { params: PersonParams; person?: Recipient }) {
  const { soil } = useColors()
  const topSpace = useTopSpace()
  const form = usePersonForm(params, person)
  return (
    <View style={styles.page}>
      <Stack.Screen options={{ gestureEnabled: !form.hasChanges }} />
      <ScrollView contentContainerStyle={[styles.content, topSpace]}>
        <NavBack label="뒤로" />
        <PersonAvatar form={form} />
        {person && (
          <Text role="heading" numberOfLines={1} style={[styles.name, { color: soil[900] }]}>
            {person.name}
          </Text>
        )}
        <View style={styles.intro}>
          <PersonIntro form={form} />
        </View>
      </ScrollView>
      <PersonSaveBar form={form} />
      <PersonSheets form={form} />
      {person && !person.isPet && <SyncSheets recipient={person} change={form.change} />}
      <PrivatePersonCover form={form} />
    </View>
  )
}

/** Where someone is added to the user's people, and where they are looked at and changed afterwards. */
export default function AddRecipient() {
  const params = useLocalSearchParams<PersonParams>()
  const topSpace = useTopSpace()
  // A save sends the whole record: it must not begin with one that another device has changed since.
  const { data: people, isError, refetch } = useQuery({ ...recipientsQuery, refetchOnMount: 'always' })
  const listed = people?.find(({ id }) => id === params.id)
  // Whoever leaves the list meanwhile, hidden or deleted elsewhere, is still the one whom this page is about.
  const [person, setPerson] = useState(listed)
  if (listed && listed !== person) setPerson(listed)

  if (!params.id || person) return <PersonPage params={params} person={person} />
  return (
    <View style={[styles.page, styles.content, topSpace]}>
      <NavBack label="뒤로" />
      {people && <ErrorState message={'이 인연을\n찾을 수\n없어요'} />}
      {!people && isError && <ErrorState message={'마음을\n다시\n여며볼게요'} onAction={refetch} />}
      {!people && !isError && <Spinner size={42} style={styles.spinner} />}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingHorizontal: spacing.lg },
  spinner: { alignSelf: 'center', marginTop: pv(160) },
  name: { marginTop: pv(16), fontSize: 24, lineHeight: 32, fontWeight: 700, textAlign: 'center' },
  intro: { marginTop: pv(32) },
})

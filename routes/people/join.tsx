/*
 * Without an id in the route this lists the joins, and a tap pushes the same route again with that
 * join's id, which then shows the single one. From there the add button carries the join's name,
 * phone and gender into the form for a new person, together with the join's own id. List and
 * single join are two separate queries. The single view consults both when its own has no data, to
 * tell a join that is no longer listed from a request that failed.
 */
import { router, useLocalSearchParams } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'
import type { PersonParams } from '@/components/people/form/personForm'
import { CardAvatar, CardHint, CardName, CardRound, PeopleCard } from '@/components/people/list/PeopleCard'
import { withNimGa } from '@/domain/people/names'
import type { InviteJoin, InviteJoinDetail } from '@/domain/records/people/invite'
import { dayText } from '@/domain/time/dateTexts'
import { nameAvatar } from '@/services/people/avatars'
import { useInviteJoin, useInviteJoins } from '@/services/people/recipientInviteQueries'

const joinedOn = ({ createdAt }: InviteJoin) => dayText(new Date(createdAt))

function Joined({ join }: { join: InviteJoinDetail }) {
  const { soil, stone } = useColors()
  const { id, name, phone, gender } = join
  // A null phone or gender becomes undefined here, so that the param counts as left out instead of
  // travelling along as a null.
  const add = () => {
    const params: PersonParams = {
      cName: name,
      cPhone: phone ?? undefined,
      cGender: gender ?? undefined,
      inviteJoinId: id,
    }
    router.push({ pathname: '/people/add', params })
  }
  return (
    <>
      <View style={styles.joined}>
        <RetryImage uri={nameAvatar(name, gender)} style={styles.avatar} />
        <Text role="heading" style={[styles.title, { color: soil[900] }]}>
          {`${withNimGa(name)}\n내 초대로 시작했어요`}
        </Text>
        <Text style={{ color: stone[500] }}>{joinedOn(join)}</Text>
      </View>
      <PrimaryButton onPress={add}>인연으로 추가하기</PrimaryButton>
    </>
  )
}

/**
 * Replaces instead of pushing, so that going back from the people tab doesn't return to a join
 * that is no longer listed.
 */
const showPeople = () => router.replace('/(tabs)/people')

const NoneLeft = () => <ErrorState message={'이미\n인연이\n되었어요'} actionLabel="인연 보기" onAction={showPeople} />
const Failed = ({ onRetry }: { onRetry: () => void }) => (
  <ErrorState message={'마음을\n다시\n여며볼게요'} onAction={onRetry} />
)

function OneJoin({ id }: { id: string }) {
  const joins = useInviteJoins()
  const join = useInviteJoin(id)
  // Data comes before the other states, so a join already at hand stays on screen while it is
  // fetched again or when that fails.
  if (join.data) return <Joined join={join.data} />
  // The list is waited for as well, even when it is only being refreshed, since the check below
  // would otherwise judge by an outdated one.
  if (join.isPending || joins.isFetching) return <Spinner size={42} style={styles.wait} />
  // The server may not have been reached. Only the list tells whether this one has been added meanwhile.
  const isStillOpen = joins.isError || joins.data?.some(each => each.id === id)
  // If the list holds a and b and c was asked for, c counts as done and the ending is shown; for
  // a, or when the list failed too, a retry is offered.
  if (!isStillOpen) return <NoneLeft />
  // Both queries are asked again because the verdict above rests on both. While the list is
  // fetching, the spinner is back.
  const retry = () => {
    joins.refetch()
    join.refetch()
  }
  return <Failed onRetry={retry} />
}

function AllJoins() {
  const { stone } = useColors()
  const { data: joins, isError, refetch } = useInviteJoins()
  // Only a missing list leads to the failure or the spinner, so one loaded earlier outlives a
  // failed refresh. An empty list is an answer of its own and handled next.
  if (!joins) return isError ? <Failed onRetry={refetch} /> : <Spinner size={42} style={styles.wait} />
  if (joins.length === 0) return <NoneLeft />
  return joins.map(join => (
    <PeopleCard
      key={join.id}
      label={`${join.name}, ${joinedOn(join)}`}
      avatar={<CardAvatar uri={nameAvatar(join.name, join.gender)} />}
      side={
        <CardRound>
          <FontIcon name="chevron-forward" size={vs(20)} color={stone[300]} />
        </CardRound>
      }
      onPress={() => router.push({ pathname: '/people/join', params: { id: join.id } })}
    >
      <CardName name={join.name} />
      <CardHint>{joinedOn(join)}</CardHint>
    </PeopleCard>
  ))
}

/** Who has joined through the user's invitation and is not yet among their people: one of them, or without an id all. */
export default function InviteJoinScreen() {
  const { id } = useLocalSearchParams<{ id?: string }>()
  return (
    <Screen back="인연" title={id ? undefined : '내 초대로 시작했어요'}>
      <View style={styles.content}>{id ? <OneJoin id={id} /> : <AllJoins />}</View>
    </Screen>
  )
}

/**
 * Kept as a constant because the corner radius must be half the side for the picture to be round.
 */
const AVATAR = vs(104)

const styles = StyleSheet.create({
  content: { minHeight: vs(560), marginTop: pv(24) },
  wait: { alignSelf: 'center', marginTop: pv(160) },
  joined: { alignItems: 'center', gap: pv(16), marginTop: pv(96), marginBottom: pv(56) },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  title: { alignSelf: 'stretch', fontFamily: fonts.letter, fontSize: 30, lineHeight: 42, textAlign: 'center' },
})

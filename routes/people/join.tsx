import { skipToken, useQuery } from '@tanstack/react-query'
import { router, useLocalSearchParams } from 'expo-router'
import { Image, StyleSheet, View } from 'react-native'
import { ErrorState } from '../../components/kit/ErrorState'
import { NavBack } from '../../components/kit/NavBack'
import { PrimaryButton } from '../../components/kit/PrimaryButton'
import { Spinner } from '../../components/kit/Spinner'
import { pv, vs } from '../../components/kit/scale'
import { Text } from '../../components/kit/Text'
import { fonts, spacing, useColors } from '../../components/kit/theme'
import { relativeTimeKo } from '../../domain/dateTexts'
import { withNimGa } from '../../domain/koreanParticles'
import type { InviteJoinDetail } from '../../domain/records/invite'
import { recipientAvatar } from '../../services/avatars'
import { recipientInviteService } from '../../services/recipientInvite'
import { useAddRecipient } from '../../services/recipientQueries'
import { showFailure } from '../../stores/failure'
import { showToast } from '../../stores/toast'

const showPeople = () => router.replace('/(tabs)/people')

function Joined({ join }: { join: InviteJoinDetail }) {
  const { soil, stone } = useColors()
  const { mutate, isPending } = useAddRecipient()
  const { id, name, phone, gender, createdAt } = join
  const add = () =>
    mutate(
      { name, phone, gender, relation: '', inviteJoinId: id },
      {
        onSuccess: () => {
          showToast('인연으로 추가했어요')
          showPeople()
        },
        onError: error => showFailure(error),
      },
    )
  return (
    <View style={styles.joined}>
      <Image source={{ uri: recipientAvatar({ name, gender, relation: '' }) }} style={styles.avatar} />
      <Text
        role="heading"
        style={[styles.title, { color: soil[900] }]}
      >{`${withNimGa(name)}\n내 초대로 시작했어요`}</Text>
      <Text style={{ color: stone[400] }}>{relativeTimeKo(createdAt)}</Text>
      <View style={styles.add}>
        <PrimaryButton onPress={add} loading={isPending}>
          인연으로 추가하기
        </PrimaryButton>
      </View>
    </View>
  )
}

export default function InviteJoinScreen() {
  const { id } = useLocalSearchParams<{ id?: string }>()
  const { data: join, isLoading } = useQuery({
    queryKey: ['inviteJoin', id],
    queryFn: id ? () => recipientInviteService.joinDetail(id) : skipToken,
  })
  return (
    <View style={styles.page}>
      <NavBack label="인연" />
      {isLoading && <Spinner size={42} style={styles.centre} />}
      {join && <Joined join={join} />}
      {!join && !isLoading && (
        <ErrorState message={'이미\n인연이\n되었어요'} actionLabel="인연 보기" onAction={showPeople} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: spacing.xl },
  centre: { alignSelf: 'center', marginTop: pv(160) },
  joined: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: vs(16) },
  avatar: { width: vs(96), height: vs(96), borderRadius: vs(48) },
  title: { fontFamily: fonts.letter, fontSize: 30, lineHeight: 42, textAlign: 'center' },
  add: { alignSelf: 'stretch', marginTop: pv(24) },
})

import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { fv, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, fonts, homeCardOf, radius, useColors } from '@/components/kit/theme'
import { BETWEEN_WORDS } from '@/device/drawing/wordBreak'
import { canRevert } from '@/domain/legacy/aliveCheck'
import { useAliveCheck, useTriggerStatus } from '@/services/legacy/triggerQueries'
import { useAuthStore } from '@/stores/account/auth'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'
import { askIfUser } from './askIfUser'

/** For a user who is being taken for dead: what has happened, and the button that ends it. */
export function StillHereCard({ style }: { style?: StyleProp<ViewStyle> }) {
  const colors = useColors()
  const { data: status } = useTriggerStatus()
  const known = useAuthStore(({ user }) => user?.triggerStatus)
  const { mutate, isPending } = useAliveCheck()
  const state = status?.state ?? known ?? 'active'
  if (!canRevert(state)) return null

  const answer = () =>
    mutate(undefined, {
      onSuccess: () => showToast('모두 되돌렸어요. 맡긴 편지는 그대로 있어요'),
      onError: error => showTryLater('안부를 전하지 못했어요', error),
    })
  const isConfirmed = state === 'confirmed'
  return (
    <View
      role="group"
      style={[styles.card, { backgroundColor: homeCardOf(colors), borderColor: colors.hairline }, style]}
    >
      <Text role="heading" style={[styles.title, { color: colors.soil[900] }]}>
        {isConfirmed ? '세상을 떠나신 것으로\n알려졌어요' : '안부를\n기다리고 있어요'}
      </Text>
      <Text style={[styles.text, { color: colors.soil[700] }]}>
        {isConfirmed
          ? '인연들에게 부고가 전해졌어요. 지금 응답하시면 모두 되돌리고 바로잡는 소식을 보내요.'
          : '응답이 없어 믿는 사람에게 안부를 여쭙고 있어요. 지금 응답하시면 바로 멈춰요.'}
      </Text>
      <PrimaryButton bounce onPress={() => askIfUser(state, answer)} disabled={isPending} loading={isPending}>
        {isConfirmed ? '지금 응답해서 되돌리기' : '잘 지내고 있어요'}
      </PrimaryButton>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: pv(14),
    padding: vs(24),
    borderRadius: radius.xl,
    borderWidth: 1,
    ...CARD_SHADOW,
  },
  title: { fontFamily: fonts.letter, fontSize: fv(26), lineHeight: fv(36), letterSpacing: -1.3 },
  text: { marginBottom: pv(6), fontSize: 16, lineHeight: 24, ...BETWEEN_WORDS },
})

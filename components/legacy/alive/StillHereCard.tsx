/*
 * Shows a card when the user's silence has lasted too long or others have already been asked about
 * them, and nothing otherwise. The trigger status, the clock and whether there are guardians
 * decide between three wordings. The button goes through `askIfUser` before the answer is sent,
 * and the outcome is told in a toast.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { fv, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, fonts, homeCardOf, radius, useColors } from '@/components/kit/theme'
import { BETWEEN_WORDS } from '@/device/drawing/wordBreak'
import { useTimeNow } from '@/device/system/clock'
import { aliveTimes, canRevert, isAnswerDue } from '@/domain/legacy/aliveCheck'
import { useAliveCheck, useTriggerStatus } from '@/services/legacy/triggerQueries'
import { useAliveReal, useAuthStore } from '@/stores/account/auth'
import { noteChange } from '@/stores/notices/blindPress'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'
import { askIfUser } from './askIfUser'

/**
 * `due` and `verifying` share title and button; they differ in whether the trusted people are
 * still to be asked or are being asked already. `done` is the toast after a successful answer.
 */
const STATES = {
  due: {
    title: '안부를\n기다리고 있어요',
    text: '답이 없으면 믿는 사람에게 안부를 여쭤볼게요. 지금 알려 주시면 아무에게도 연락하지 않아요.',
    button: '잘 지내고 있어요',
    done: '안부를 남겼어요',
  },
  verifying: {
    title: '안부를\n기다리고 있어요',
    text: '응답이 없어 믿는 사람에게 안부를 여쭙고 있어요. 지금 응답하시면 바로 멈춰요.',
    button: '잘 지내고 있어요',
    done: '모두 되돌렸어요. 맡긴 편지는 그대로 있어요',
  },
  confirmed: {
    title: '세상을 떠나신 것으로\n알려졌어요',
    text: '인연들에게 부고가 전해졌어요. 지금 응답하시면 모두 되돌리고 바로잡는 소식을 보내요.',
    button: '지금 응답해서 되돌리기',
    done: '모두 되돌렸어요. 맡긴 편지는 그대로 있어요',
  },
}

/** For a user who is missed, or taken for dead: what happens without an answer, and the button that gives it. */
export function StillHereCard({ style }: { style?: StyleProp<ViewStyle> }) {
  const colors = useColors()
  const { data: status } = useTriggerStatus()
  const known = useAuthStore(({ user }) => user?.triggerStatus)
  const { mutate, isPending } = useAliveCheck()
  const hasGuardians = useAliveReal()
  const now = useTimeNow().getTime()
  // Until the status has loaded, the state kept with the user stands in, so a card for someone
  // already asked about needn't wait. Being due can't be told without the loaded status.
  const state = status?.state ?? known ?? 'active'
  const isDue = !!status && hasGuardians && isAnswerDue(status, now)
  // Has to stay below the hooks, which must run in the same order on each render.
  if (!isDue && !canRevert(state)) return null

  // By then the guardians have been asked, though the service hasn't been heard since.
  const isAsked = isDue && now >= (aliveTimes(status).verifyAtMs ?? 0)
  // With a period of 60 days and the state still "active", 61 days of silence give `due` and 64
  // give `verifying`. A missing `verifyAtMs` counts as 0, hence as asked.
  const { title, text, button, done } = STATES[isDue && !isAsked ? 'due' : state === 'confirmed' ? state : 'verifying']
  const answer = () =>
    mutate(undefined, {
      // `title` to `done` come from the render in which the button was pressed, so the toast fits
      // the state that was answered, not the one that follows.
      onSuccess: () => {
        noteChange() // what stood below comes under the finger
        showToast(done)
      },
      onError: error => showTryLater('안부를 전하지 못했어요', error),
    })
  // `askIfUser` gets the state because someone taken for dead has to confirm first; only then does
  // `answer` run.
  return (
    <View
      role="group"
      style={[styles.card, { backgroundColor: homeCardOf(colors), borderColor: colors.hairline }, style]}
    >
      <Text role="heading" style={[styles.title, { color: colors.soil[900] }]}>
        {title}
      </Text>
      <Text style={[styles.text, { color: colors.soil[700] }]}>{text}</Text>
      <PrimaryButton bounce onPress={() => askIfUser(state, answer)} disabled={isPending} loading={isPending}>
        {button}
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

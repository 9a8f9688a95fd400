/*
 * Covers the locked app, brings up the phone's own check when the app is active, and offers a
 * sign-out to those who can't pass it. Both ways out end in the lock store: a successful check
 * unlocks it at once, a sign-out after the session has been dropped. The sign-out first needs a
 * confirmation and then goes through the keeping of unfinished letters, which is handed the final
 * step to run.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useKeepingLetters } from '@/components/compose/useKeepingLetters'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { STABLE_BOTTOM_INSET } from '@/components/kit/scale'
import { useAppActive } from '@/components/kit/screens/active'
import { PaintedEdge } from '@/components/kit/screens/PaintedEdge'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { useColors } from '@/components/kit/theme'
import { authenticateDevice } from '@/device/security/authentication'
import { steadyMs } from '@/device/system/clock'
import { mediumHaptic } from '@/device/system/haptics'
import { systemAlert } from '@/device/system/systemAlert'
import { authService } from '@/services/account/auth'
import { useAuthStore } from '@/stores/account/auth'
import { useLockStore } from '@/stores/account/lock'

/** Older phones ask for the passcode on a screen of their own; coming back from it is no return to the app. */
const PASSCODE_RETURN_MS = 1000

/** Asks for the phone's lock whenever the user comes to the locked app, and when they want to try again. */
function useUnlocking() {
  const [state, setState] = useState<'locked' | 'asking' | 'failed'>('locked')
  // A ref changes at once, while state waits for the next render; two calls in between would
  // otherwise open two prompts.
  const isAsking = useRef(false)
  // Makes the first difference infinite, so the first arrival asks whatever the clock reads.
  const askedAt = useRef(Number.NEGATIVE_INFINITY)

  const ask = async () => {
    if (isAsking.current) return
    isAsking.current = true
    setState('asking')
    const result = await authenticateDevice('벨루 잠금 해제')
    isAsking.current = false
    // Taken when the prompt closes, so it doesn't matter how long the passcode took. Back 300 ms
    // after cancelling, the user isn't asked again; back after 5000 ms, they are.
    askedAt.current = steadyMs()
    if (result === 'ok') useLockStore.getState().unlock()
    else setState('failed')
  }

  const isActive = useAppActive()
  // An effect event sees the current `ask` without being a dependency, so the effect runs when the
  // activity changes and not on each render.
  const askOnArrival = useEffectEvent(() => {
    if (steadyMs() - askedAt.current > PASSCODE_RETURN_MS) ask()
  })
  useEffect(() => {
    if (isActive) askOnArrival()
  }, [isActive])

  return { state, ask }
}

async function logOut() {
  // A failed request is swallowed, so that signing out on the phone also works without the server.
  await authService.logout().catch(() => {})
  useAuthStore.getState().logout()
  // Comes last: the other way round, the app would be unlocked while the user is still signed in.
  useLockStore.getState().unlock()
}

/** Keeps everybody out who can't unlock the phone itself. */
export function LockScreen() {
  const colors = useColors()
  const { state, ask } = useUnlocking()
  // While there is a waitText, it replaces the label of the sign-out button and disables it, so a
  // second sign-out can't be started.
  const { waitText, keepAndLeave } = useKeepingLetters('로그아웃', systemAlert)
  const confirmLogOut = () =>
    systemAlert('로그아웃', '로그아웃하면 처음 화면부터 다시 인증을 해야 해요. 계속할까요?', [
      { text: '취소', style: 'cancel' },
      { text: '로그아웃', style: 'destructive', onPress: () => keepAndLeave(logOut) },
    ])
  return (
    <View style={[styles.screen, { backgroundColor: colors.soil[25] }]}>
      <PaintedEdge color={colors.soil[25]} />
      <ErrorState
        message={'잠겨\n있어요'}
        sub={
          state === 'failed'
            ? 'Face ID/지문 인증에 실패했어요.\n다시 시도해 주세요.'
            : 'Face ID, 지문 또는 기기 암호로\n잠금을 해제해 주세요.'
        }
        actionLabel={state === 'asking' ? '확인 중…' : '잠금 해제'}
        onAction={() => {
          mediumHaptic()
          // The button stays enabled during a check; `ask` itself turns such a press away.
          ask()
        }}
      />
      <UnderlineButton
        underline={false}
        fontSize={13}
        color={colors.stone[500]}
        style={styles.logOut}
        disabled={waitText !== null}
        onPress={confirmLogOut}
      >
        {waitText ?? '다른 방법이 없나요? 로그아웃'}
      </UnderlineButton>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  logOut: { position: 'absolute', alignSelf: 'center', bottom: STABLE_BOTTOM_INSET + 24 },
})

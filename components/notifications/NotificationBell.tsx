/*
 * Puts the animated bell in a button that opens the notifications page, and draws nothing for
 * users who aren't members. State comes from useBell, and the spoken label gives the unread count
 * while the dot is shown.
 */
import { router } from 'expo-router'
import { StyleSheet } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { vs } from '@/components/kit/scale'
import { BELL_BOX } from '@/components/kit/screens/tabHeader'
import { useColors } from '@/components/kit/theme'
import { useIsMember } from '@/stores/account/auth'
import { AnimatedBell } from './AnimatedBell'
import { useBell } from './useBell'

/**
 * Kept apart from NotificationBell so that useBell runs for members alone, since a hook can't be
 * called conditionally within one component.
 */
function Bell() {
  const { red, soil } = useColors()
  const { dot, ringSignal, unreadCount } = useBell()
  return (
    <TapScale
      aria-label={dot ? `알림, 안 읽음 ${unreadCount}개` : '알림'}
      activeOpacity={0.7}
      hitSlop={6}
      onPress={() => router.navigate('/notifications')}
      style={styles.button}
    >
      <AnimatedBell
        size={vs(26)}
        color={soil[900]}
        dot={dot}
        ringSignal={ringSignal}
        dotStyle={[styles.dot, { backgroundColor: red[600] }]}
      />
    </TapScale>
  )
}

/** The button of a tab's header that leads to the notifications, and tells when there are new ones. */
export const NotificationBell = () => (useIsMember() ? <Bell /> : null)

/**
 * The dot is placed against the bell drawing and not the larger button, so it sits at the icon's
 * own corner.
 */
const styles = StyleSheet.create({
  button: { width: BELL_BOX, height: BELL_BOX, alignItems: 'center', justifyContent: 'center' },
  dot: { position: 'absolute', top: 0, right: 0, width: vs(6), height: vs(6), borderRadius: vs(3) },
})

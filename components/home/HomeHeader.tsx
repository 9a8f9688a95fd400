/*
 * Lays the profile picture and the buttons over the top of home, in a bar that floats above the
 * scrolling content. The height of the bar comes from `useTopEdge`, which others can call too, so
 * that content can start where the bar ends. The handwriting shortcut depends on the device, a
 * feature switch and a delay, while the bell and the bottle are wrapped in `AfterSplash`.
 */
import { router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { HandwritingShortcut } from '@/components/icons/HandwritingShortcut'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, useIsTablet, vs } from '@/components/kit/scale'
import { AfterSplash } from '@/components/kit/screens/AfterSplash'
import { HeaderVeil } from '@/components/kit/screens/BlurHeader'
import { BELL_BOX, GREETING_RAISE, HEADER_TOP } from '@/components/kit/screens/tabHeader'
import { useVisits } from '@/components/kit/screens/useVisits'
import { homeBgOf, spacing, useColors } from '@/components/kit/theme'
import { NotificationBell } from '@/components/notifications/NotificationBell'
import { honorificCall } from '@/domain/people/names'
import { useAppFeatures } from '@/services/app/features'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'

/**
 * Counted in `useTopEdge` as well: a larger picture also moves the end of the header down.
 */
const AVATAR = vs(48)
const SHORTCUT_AFTER_MS = 600

/** Where the header ends, from the top of the window. */
export const useTopEdge = () => useSafeAreaInsets().top + HEADER_TOP + AVATAR + pv(16) - pv(20)

/** The user, the bell and the bottle, which fills anew at each visit. */
export function HomeHeader({ hasBanners }: { hasBanners: boolean }) {
  const colors = useColors()
  // May be missing or have no name yet; the profile button then gets the general label "내 프로필".
  const user = useAuthStore(store => store.user)
  const { handwrittenLetters } = useAppFeatures()
  const isTablet = useIsTablet()
  // Only the padding is lessened by `GREETING_RAISE`, not the height, so the row moves up while
  // the lower edge of the header stays put.
  const paddingTop = useSafeAreaInsets().top + HEADER_TOP - GREETING_RAISE
  // Serves as the bottle's key: a new count mounts a new bottle, whose filling then starts over.
  const visits = useVisits()
  // It waits for the banners, so that it doesn't write itself while all else moves.
  const isShortcutDue = useElapsed(SHORTCUT_AFTER_MS, isTablet && hasBanners)

  return (
    <View style={[styles.header, { height: useTopEdge(), paddingTop }]}>
      <HeaderVeil color={homeBgOf(colors)} />
      <View style={styles.row}>
        <TapScale
          aria-label={user?.name ? `${honorificCall(user.name)} 프로필` : '내 프로필'}
          activeOpacity={0.7}
          onPress={() => router.push('/settings/profile')}
        >
          <RetryImage uri={meAvatar(user)} style={styles.avatar} />
        </TapScale>
        <View style={styles.buttons}>
          {isTablet && handwrittenLetters && isShortcutDue && <HandwritingShortcut />}
          <AfterSplash>
            <NotificationBell />
            <TapScale
              aria-label="내 벨루"
              activeOpacity={0.7}
              hitSlop={6}
              onPress={() => router.push('/settings/points')}
              style={styles.button}
            >
              <AnimatedVeluBottle key={visits} width={vs(26)} bold riseFromBottom />
            </TapScale>
          </AfterSplash>
        </View>
      </View>
    </View>
  )
}

/**
 * Being absolute, the header takes no room in the layout; whatever scrolls beneath must keep that
 * space free itself, as with a top padding of `useTopEdge()`.
 */
const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 10, paddingHorizontal: spacing.lg },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  // The headers of the other tabs line up with the bell, by `homeBellCenter`.
  buttons: { flexDirection: 'row', gap: vs(6) + vs(8), marginTop: vs(6), marginRight: vs(8) },
  button: { width: BELL_BOX, height: BELL_BOX, alignItems: 'center', justifyContent: 'center' },
})

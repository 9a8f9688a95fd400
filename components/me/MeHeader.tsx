/*
 * Draws the bar at the top of a screen: the user's name, which opens the profile, then the bell
 * and the settings button, with a handwriting shortcut on tablets where that feature is on. Its
 * places are worked out from the centre of the home tab's bell. The bar lies over the content,
 * which can learn from `useMeHeaderHeight` how much room to leave.
 */
import { router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Path, Polygon } from 'react-native-svg'
import { HandwritingShortcut } from '@/components/icons/HandwritingShortcut'
import { PressCard, TapScale } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { Drawing } from '@/components/kit/pictures/icons'
import { pv, SCREEN_SCALE, useIsTablet, vs } from '@/components/kit/scale'
import { HeaderVeil } from '@/components/kit/screens/BlurHeader'
import { BELL_BOX, homeBellCenter, SETTINGS_FROM_BELL, TITLE_LEFT } from '@/components/kit/screens/tabHeader'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'
import { NotificationBell } from '@/components/notifications/NotificationBell'
import { useAppFeatures } from '@/services/app/features'
import { useAuthStore } from '@/stores/account/auth'

const SHORTCUT_FROM_BELL = vs(56)
const BELOW_ROW = pv(14)

/**
 * The row sits at the bottom of the bar, so half a box and the room below it, added to the bell's
 * centre, put the middle of the row right on that centre. `BELOW_ROW` is also the bar's bottom
 * padding, and the two must stay the same.
 */
export const useMeHeaderHeight = () => homeBellCenter(useSafeAreaInsets().top).y + BELL_BOX / 2 + BELOW_ROW

const PencilPlainIcon = ({ size, color }: { size: number; color: string }) => (
  <Drawing box={[0, 0, 87.01, 87.01]} size={size} color={color} stroke={6} style={styles.pencil}>
    <Polygon points="60.97,12.56 74.46,26.06 23.55,76.97 10.05,63.48" />
    <Polygon points="3,84.01 23.54,76.96 10.05,63.48" />
    <Path d="M48.58 24.94 67.67 5.85C71.18 2.34 76.58 2.03 79.71 5.16L81.24 6.69" />
    <Path d="M80.56 6.01 81.85 7.3C84.98 10.43 84.67 15.83 81.16 19.34L62.07 38.43" />
    <Polygon points="7.44,74.67 12.68,79.91 5.46,81.88" fill={color} stroke="none" />
  </Drawing>
)

/** The user's name and the tab's buttons, on one line with the bell of home. */
export function MeHeader() {
  const { soil } = useColors()
  // An empty name falls back as well, not just a missing one.
  const name = useAuthStore(({ user }) => user?.name) || '나'
  const { handwrittenLetters } = useAppFeatures()
  const isTablet = useIsTablet()
  // The gear stands last, its centre `SETTINGS_FROM_BELL` to the right of the bell's. With a bell
  // 90 from the edge, a distance of 40 and a box of 44, the padding would be 90 - 40 - 22 = 28.
  const paddingRight = homeBellCenter(0).fromRight - SETTINGS_FROM_BELL - BELL_BOX / 2
  return (
    <View style={[styles.header, { height: useMeHeaderHeight() }]}>
      <HeaderVeil />
      <View style={[styles.row, { paddingRight }]}>
        <PressCard
          aria-label={`${name} 내 정보`}
          onPress={() => router.navigate('/settings/profile?tab=info')}
          style={styles.nameLine}
        >
          <Text numberOfLines={1} style={[styles.name, { color: soil[900] }]}>
            {name}
          </Text>
          <PencilPlainIcon size={20.7 * SCREEN_SCALE} color={soil[900]} />
        </PressCard>
        {isTablet && handwrittenLetters && <HandwritingShortcut style={styles.shortcut} />}
        <NotificationBell />
        <TapScale
          aria-label="설정"
          hitSlop={6}
          onPress={() => router.navigate('/settings/general')}
          style={[styles.button, styles.gear]}
        >
          <FontIcon name="settings-outline" size={vs(26)} color={soil[900]} />
        </TapScale>
      </View>
    </View>
  )
}

/**
 * The margins between buttons are distances of centres less one box, as half a box lies on either
 * side: centres 56 apart with boxes of 44 leave 12. A long name shrinks, and its automatic margin
 * pushes the buttons to the right.
 */
const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 10,
    justifyContent: 'flex-end',
    paddingBottom: BELOW_ROW,
  },
  row: { height: BELL_BOX, flexDirection: 'row', alignItems: 'center', paddingLeft: TITLE_LEFT },
  nameLine: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(8),
    marginRight: 'auto',
    paddingRight: vs(8),
  },
  name: { flexShrink: 1, fontFamily: fonts.display, fontSize: 26, letterSpacing: -0.4 },
  pencil: { flexShrink: 0, top: -1 },
  button: { width: BELL_BOX, height: BELL_BOX, alignItems: 'center', justifyContent: 'center' },
  shortcut: { marginRight: SHORTCUT_FROM_BELL - BELL_BOX },
  gear: { marginLeft: SETTINGS_FROM_BELL - BELL_BOX },
})

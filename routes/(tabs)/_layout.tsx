/*
 * Lays out the signed-in tabs behind a custom pill bar and decides when their content may mount.
 * The TABS table feeds the Tabs.Screen entries, while one shared tabPress listener gives the
 * haptic, passes the route name on to the screens through emitTabPress, and turns a press of the
 * write tab into opening the compose sheet. Screen content passes through screenLayout, which
 * holds it back without a token or while the splash still covers the app. The invite sheet and the
 * app badge stand beside the navigator, for members and after the splash.
 */
import { Tabs } from 'expo-router/js-tabs'
import { PlatformPressable } from 'expo-router/react-navigation'
import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { fvf, pv, vs } from '@/components/kit/scale'
import { AfterSplash, useIsBehindSplash } from '@/components/kit/screens/AfterSplash'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { AppBadge } from '@/components/notifications/AppBadge'
import { InviteSheet } from '@/components/people/inviting/InviteSheet'
import { InertWhenCovered } from '@/components/shell/InertWhenCovered'
import { ScreenBoundary } from '@/components/shell/ScreenBoundary'
import { PillTabBar } from '@/components/shell/tabs/PillTabBar'
import { TabIcon } from '@/components/shell/tabs/TabIcon'
import { emitTabPress } from '@/components/shell/tabs/tabPress'
import { useReturningWriteMenu } from '@/components/shell/tabs/useReturningWriteMenu'
import { useTimeZoneKey } from '@/components/shell/tabs/useTimeZoneKey'
import { TAB_BACK_BEHAVIOR } from '@/device/input/browserBack'
import { tapHaptic } from '@/device/system/haptics'
import { useAuthStore, useIsMember } from '@/stores/account/auth'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'

/**
 * Each name must match a route in this folder. Two of them are also compared as strings below,
 * 'index' in mayStand and 'write' in the press listener, so a rename has to reach those places
 * too.
 */
const TABS: { name: string; title: string; art: ComponentProps<typeof TabIcon>['art'] }[] = [
  { name: 'index', title: '홈', art: 'home' },
  { name: 'calendar', title: '편지함', art: 'mail' },
  { name: 'write', title: '쓰기', art: 'write' },
  { name: 'people', title: '인연', art: 'people' },
  { name: 'settings', title: '나', art: 'me' },
]
/**
 * Height of the bar without its bottom padding. If vs left its argument unchanged, this would be
 * 17 + 45 = 62 and the pill below would get 62 - 8 + 2 = 56.
 */
const BAR_HEIGHT = 17 + vs(45)

/** The screens of a signed-in user. */
export default function TabLayout() {
  const { card, sage, soil } = useColors()
  // An inset of 34 stays 34, while an inset of 0 becomes 12. The value is added to the bar's
  // height as well as used as its padding, so the room for icons and labels stays the same on
  // every device.
  const paddingBottom = Math.max(useSafeAreaInsets().bottom, 12)
  const tint = (focused: boolean) => (focused ? sage[600] : soil[700])
  // The tabs outlast a session by a moment, in which they would ask the server for all that was just forgotten.
  const isSignedIn = useAuthStore(({ token }) => token !== null)
  const isMember = useIsMember()
  const isBehindSplash = useIsBehindSplash()
  // Behind the splash only home is mounted; the other tabs render nothing until it has gone.
  const mayStand = (tab: string) => !isBehindSplash || tab === 'index'
  // Used as the key of each ScreenBoundary, so a new value remounts the tab contents and drops
  // their local state.
  const timeZone = useTimeZoneKey()
  useReturningWriteMenu()
  return (
    <View style={[styles.page, { backgroundColor: card }]}>
      <Tabs
        backBehavior={TAB_BACK_BEHAVIOR}
        tabBar={bar => (
          <PillTabBar {...bar} pillColor={soil[25]} barColor={card} top={vs(5)} height={BAR_HEIGHT - vs(8) + 2} />
        )}
        screenListeners={({ route }) => ({
          // The haptic and the signal come before the check for 'write', so that tab gives them
          // too. Screens hear the signal by subscribing with onTabPress under their own route
          // name.
          tabPress: event => {
            tapHaptic()
            emitTabPress(route.name)
            if (route.name !== 'write') return
            // Without this the navigator would switch to the write route; the sheet is meant to
            // open over the tab the user is on.
            event.preventDefault()
            useComposeSheetStore.getState().openSheet()
          },
        })}
        screenLayout={({ route, children }) => (
          <InertWhenCovered>
            {isSignedIn && mayStand(route.name) && <ScreenBoundary key={timeZone}>{children}</ScreenBoundary>}
          </InertWhenCovered>
        )}
        screenOptions={{
          headerShown: false,
          sceneStyle: styles.scene,
          tabBarStyle: [styles.bar, { borderColor: soil[100], height: BAR_HEIGHT + paddingBottom, paddingBottom }],
          tabBarIconStyle: styles.icon,
          tabBarLabelPosition: 'below-icon',
          tabBarLabel: ({ focused, children }) => (
            <Text style={[styles.label, { color: tint(focused) }]}>{children}</Text>
          ),
          // The icon's jump answers the press.
          tabBarButton: button => <PlatformPressable {...button} android_ripple={{ color: 'transparent' }} />,
        }}
      >
        {TABS.map(({ name, title, art }) => (
          <Tabs.Screen
            key={name}
            name={name}
            options={{
              title,
              tabBarIcon: ({ focused }) => <TabIcon tab={name} art={art} color={tint(focused)} focused={focused} />,
            }}
          />
        ))}
      </Tabs>
      {isMember && (
        <AfterSplash>
          <InviteSheet />
          <AppBadge />
        </AfterSplash>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  scene: { backgroundColor: 'transparent' },
  bar: { backgroundColor: 'transparent', borderTopWidth: 0.5, paddingTop: pv(4), elevation: 0 },
  icon: { width: vs(31), height: vs(28) },
  label: {
    width: vs(60),
    marginTop: 2,
    fontSize: fvf(14),
    lineHeight: fvf(17),
    fontWeight: 600,
    textAlign: 'center',
  },
})

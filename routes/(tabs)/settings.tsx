/*
 * Shows the user's own page: a profile card, a banner for the next action and a column of menus,
 * all in one scroll view under a header. Pulling runs the refresh from useMeRefresh, and the same
 * refresh is used beside a retry on the page shown when the server is down. The menus mount
 * through InTurn wrappers and rise in by index. Opening or closing the last room menu scrolls the
 * page through useScrollToRow.
 */
import { useScrollToTop } from 'expo-router'
import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AgentFab } from '@/components/agent/AgentFab'
import { InTurn } from '@/components/kit/motion/InTurn'
import { RiseIn } from '@/components/kit/motion/RiseIn'
import { PullRefreshSpinner, usePullRefreshSpinner } from '@/components/kit/scrolling/pullRefresh'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { useColors } from '@/components/kit/theme'
import { MeHeader, useMeHeaderHeight } from '@/components/me/MeHeader'
import { DeveloperMenu } from '@/components/me/menus/DeveloperMenu'
import { LastRoomMenu } from '@/components/me/menus/LastRoomMenu'
import { MaterialsMenu } from '@/components/me/menus/MaterialsMenu'
import { SupportMenu } from '@/components/me/menus/SupportMenu'
import { UpdateMenu } from '@/components/me/menus/UpdateMenu'
import { WalletMenu } from '@/components/me/menus/WalletMenu'
import { ProfileCard } from '@/components/me/ProfileCard'
import { useMeRefresh } from '@/components/me/useMeRefresh'
import { useScrollToRow } from '@/components/me/useScrollToRow'
import { MyActionBanner } from '@/components/nextAction/MyActionBanner'
import { useReentryRiseKey } from '@/components/shell/tabs/useReentryRiseKey'
import { useWindowSize } from '@/device/drawing/windowSize'
import { useAppFeatures, useServerDown } from '@/services/app/features'
import { useAuthStore } from '@/stores/account/auth'

export default function SettingsScreen() {
  const { soil } = useColors()
  const { height } = useWindowSize()
  const { agentChat } = useAppFeatures()
  const { down, retry } = useServerDown()
  // Either flag is enough. It adds the developer menu and is also handed to UpdateMenu; with no
  // user loaded it is false.
  const isDeveloper = useAuthStore(({ user }) => !!(user?.isOwner || user?.isTestAccount))
  // Date.now is passed as a function, so React calls it once at mount and the time stays the same
  // over later renders.
  const [mountedAt] = useState(Date.now)
  const topEdge = useMeHeaderHeight()
  const rising = { playKey: useReentryRiseKey(), topEdge }

  // pulls goes to the banner as its refresh signal, so the banner can notice a pull without being
  // called directly.
  const { pulls, refresh } = useMeRefresh()
  // spacerHeight and pullOpacity are left out of pull because the rest is spread onto the
  // ScrollView as props.
  const { pullOpacity, touchProps, spacerHeight: _, ...pull } = usePullRefreshSpinner(refresh)
  // scroll belongs on the ScrollView and content on the view directly inside it; both have to stay
  // attached for scrollToRow to have something to work with.
  const { scroll, content, scrollToRow } = useScrollToRow()
  useScrollToTop(scroll)
  // Links two sibling menus: MaterialsMenu receives the ref, and opening LastRoomMenu scrolls to
  // the row it holds. The ref is read inside the callback, at the time of opening, because
  // MaterialsMenu may mount later than this screen.
  const paperRow = useRef<View>(null)

  const page = [styles.page, { backgroundColor: soil[25] }]
  // Kept below the hooks, whose order must not change between renders. The button starts the retry
  // and the refresh together and is done when both are.
  if (down) {
    return (
      <View style={page}>
        <ErrorState message={'잠시\n길을 잃었어요'} onAction={() => Promise.all([retry(), refresh()])} />
      </View>
    )
  }
  // Opening the last room passes topEdge to scrollToRow, so the header's height is taken into
  // account; closing it passes half the window, 400 for a window 800 high. The support, update and
  // developer menus share one InTurn and so take a single turn.
  return (
    <View style={page}>
      <MeHeader />
      <ScrollView ref={scroll} alwaysBounceVertical scrollEventThrottle={16} {...pull} {...touchProps}>
        <View ref={content} style={{ paddingTop: topEdge }}>
          <RiseIn index={0} {...rising}>
            <ProfileCard />
          </RiseIn>
          <MyActionBanner mountedAt={mountedAt} refreshSignal={pulls} />
          <InTurn>
            <RiseIn index={1} {...rising}>
              <WalletMenu />
            </RiseIn>
          </InTurn>
          <InTurn>
            <RiseIn index={2} {...rising}>
              <MaterialsMenu paperRow={paperRow} />
            </RiseIn>
          </InTurn>
          <InTurn>
            <RiseIn index={3} {...rising}>
              <LastRoomMenu
                onOpened={() => scrollToRow(paperRow.current, topEdge)}
                onClosed={row => scrollToRow(row, height / 2)}
              />
            </RiseIn>
          </InTurn>
          <InTurn>
            <RiseIn index={4} {...rising}>
              <SupportMenu />
            </RiseIn>
            <RiseIn index={5} {...rising}>
              <UpdateMenu isDeveloper={isDeveloper} />
            </RiseIn>
            {isDeveloper && (
              <RiseIn index={6} {...rising}>
                <DeveloperMenu />
              </RiseIn>
            )}
          </InTurn>
          <CopyrightFooter />
        </View>
      </ScrollView>
      <PullRefreshSpinner pullOpacity={pullOpacity} top={topEdge + 8} />
      {agentChat && <AgentFab />}
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })

/*
 * Builds the home page from the user's records, with a spinner until there are letters to show and
 * an error page when the records are lost. Banners, the people row, suggestions and the alive
 * banner rise in by index, sharing one play key and top edge. The banner panel and the people row
 * each report the end of their intro, and the notices learn that the intro is over once both have.
 * A single refresh function serves both the pull gesture and the error page.
 */
import { useFocusEffect } from 'expo-router'
import { useCallback, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AgentFab } from '@/components/agent/AgentFab'
import { AliveHomeBanner } from '@/components/home/alive/AliveHomeBanner'
import { BannerPanel } from '@/components/home/banners/BannerPanel'
import { useBannerDeal } from '@/components/home/banners/useBannerDeal'
import { HomeHeader, useTopEdge } from '@/components/home/HomeHeader'
import { HomePage } from '@/components/home/HomePage'
import { HomeNotices } from '@/components/home/notice/HomeNotices'
import { OwnerStats } from '@/components/home/OwnerStats'
import { type QuickPeopleHandle, QuickPeopleRow } from '@/components/home/people/QuickPeopleRow'
import { SuggestionSection, type SuggestionsHandle } from '@/components/home/suggestions/SuggestionSection'
import { useHomeRecords } from '@/components/home/useHomeRecords'
import { useHomeRequest } from '@/components/home/useHomeRequest'
import { useHomeScroll } from '@/components/home/useHomeScroll'
import { RiseIn } from '@/components/kit/motion/RiseIn'
import { vs } from '@/components/kit/scale'
import { AfterSplash } from '@/components/kit/screens/AfterSplash'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { homeBgOf, spacing, useColors } from '@/components/kit/theme'
import { StillHereCard } from '@/components/legacy/alive/StillHereCard'
import { AddRecipientSheet } from '@/components/people/adding/AddRecipientSheet'
import { onTabPress } from '@/components/shell/tabs/tabPress'
import { useReentryRiseKey } from '@/components/shell/tabs/useReentryRiseKey'
import { tapHaptic } from '@/device/system/haptics'
import { useAppFeatures } from '@/services/app/features'
import { recheckSession } from '@/services/lifecycle/launch'

export default function HomeScreen() {
  const colors = useColors()
  const { agentChat } = useAppFeatures()
  const { hasLetters, isLost, stats, refetch } = useHomeRecords()
  const { deal, dealAgain } = useBannerDeal()
  // Kept here because both the banner panel and the people row can open the one AddRecipientSheet
  // below.
  const [isAddingPerson, setAddingPerson] = useState(false)
  const addPerson = () => setAddingPerson(true)
  // This and hasGlided only ever turn true, so a later spin or glide does not put the notices back
  // into waiting. With the banner spun but the people row still gliding, isIntroOver is true &&
  // false, which is false.
  const [hasSpun, setSpun] = useState(false)
  const [hasGlided, setGlided] = useState(false)

  const topEdge = useTopEdge()
  // Spread into each RiseIn, so a new play key reaches all the sections together and their indexes
  // 0 to 3 tell them apart.
  const rising = { playKey: useReentryRiseKey(), topEdge }
  const { page, onScroll, isAtTop, onPeopleLayout, scrollToPeople } = useHomeScroll(topEdge)
  useHomeRequest(scrollToPeople)
  const people = useRef<QuickPeopleHandle>(null)
  // A press of the home tab rewinds the people row only if the page is already at its top. The
  // subscription is renewed when isAtTop changes identity, and the value returned by onTabPress
  // serves as the cleanup on blur.
  useFocusEffect(useCallback(() => onTabPress('index', () => isAtTop() && people.current?.scrollToStart()), [isAtTop]))

  // Empty until the suggestions mount, which waits for both the letters and the splash. That is
  // why refresh reaches it with an optional call.
  const suggestions = useRef<SuggestionsHandle>(null)
  // The haptic and the new banner deal happen at once; the returned promise then waits for the
  // records, the suggestions and the session check. When the suggestions are not mounted,
  // undefined takes their place in Promise.all and counts as already done. If one of the three
  // rejects, the whole promise rejects.
  const refresh = () => {
    tapHaptic()
    dealAgain()
    return Promise.all([refetch(), suggestions.current?.refresh(), recheckSession()])
  }

  const screen = [styles.screen, { backgroundColor: homeBgOf(colors) }]
  // This return must stay below the hooks above, since React needs the same hooks in the same
  // order on every render. On this page refresh finds no suggestions and simply passes over them.
  if (isLost) {
    return (
      <View style={screen}>
        <ErrorState message={'잠시\n길을 잃었어요'} onAction={refresh} />
      </View>
    )
  }
  // The header exists only when there are letters, so the page reserves topEdge only then; with 0
  // the spinner is centred in the full height. AddRecipientSheet stands outside the scrolled page
  // and does not depend on the letters.
  return (
    <View style={screen}>
      {hasLetters && <HomeHeader hasBanners={!!deal.feed} />}
      <HomePage ref={page} topEdge={hasLetters ? topEdge : 0} onScroll={onScroll} onRefresh={refresh}>
        {hasLetters ? (
          <>
            <StillHereCard style={styles.stillHere} />
            <RiseIn index={0} {...rising}>
              <BannerPanel deal={deal} onAddPerson={addPerson} onSpun={() => setSpun(true)} />
            </RiseIn>
            <View style={[styles.lower, { backgroundColor: colors.soil[25] }]} onLayout={onPeopleLayout}>
              <RiseIn index={1} {...rising}>
                <QuickPeopleRow ref={people} onAddPerson={addPerson} onIntroComplete={() => setGlided(true)} />
              </RiseIn>
              <AfterSplash>
                <RiseIn index={2} {...rising}>
                  <SuggestionSection ref={suggestions} />
                </RiseIn>
              </AfterSplash>
              <AfterSplash>
                <RiseIn index={3} {...rising}>
                  <AliveHomeBanner />
                </RiseIn>
              </AfterSplash>
              {stats ? <OwnerStats stats={stats} /> : <CopyrightFooter />}
            </View>
          </>
        ) : (
          <Spinner size={52} style={styles.waiting} />
        )}
      </HomePage>
      <AddRecipientSheet visible={isAddingPerson} onClose={() => setAddingPerson(false)} />
      <AfterSplash>
        <HomeNotices isIntroOver={hasSpun && hasGlided} />
        {hasLetters && agentChat && <AgentFab />}
      </AfterSplash>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  stillHere: { marginTop: vs(16), marginHorizontal: spacing.lg },
  lower: { flexGrow: 1 },
  waiting: { margin: 'auto' },
})

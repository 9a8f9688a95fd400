/*
 * Shows the user's selves and people as a scrolling row that ends in a chip for adding somebody.
 * The people hook gives the entries and the number still awaited; each place in the row is drawn
 * as a person if its entry is there, and as a skeleton if not. The scroll hook holds the row at
 * its far end until nobody is awaited and the app has been ready for a moment. A parent can send
 * the row back to its start through the ref.
 */
import { type Ref, useEffect, useImperativeHandle, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { HomeLead } from '@/components/home/HomeLead'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { useLater } from '@/components/kit/motion/useLater'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { PlusIcon } from '@/components/kit/pictures/icons'
import { hs, pv, vs } from '@/components/kit/scale'
import { FadingRow } from '@/components/kit/scrolling/FadingRow'
import { useColors } from '@/components/kit/theme'
import { useAppReadyStore } from '@/stores/app/appReady'
import { QuickAvatarItem, QuickAvatarSkeleton, SignChip } from './QuickChips'
import { useQuickPeople } from './useQuickPeople'

const SHOWN_AT_FIRST = 20
const SHOWN_MORE = 10
const PAD = 16
/**
 * The wait between asking for more chips and scrolling to them: the target has to be laid out
 * before its place is known.
 */
const MORE_DRAWN_MS = 160
const READY_AFTER_REVEAL_MS = 600
const READY_AT_THE_LATEST_MS = 6000

/** Turns true a moment after the splash has gone: what moves before that is not seen. */
function useIsReady() {
  const revealed = useAppReadyStore(store => store.revealed)
  const [isReady, setReady] = useState(false)
  // The reveal clears the long timer and starts the short one. With a reveal 2000 ms after
  // mounting, the row is ready at 2600 ms; with none, at 6000 ms. The last argument of setTimeout
  // is what setReady receives.
  useEffect(() => {
    const timer = setTimeout(setReady, revealed ? READY_AFTER_REVEAL_MS : READY_AT_THE_LATEST_MS, true)
    return () => clearTimeout(timer)
  }, [revealed])
  return isReady
}

export type QuickPeopleHandle = { scrollToStart: () => void }

type Props = { ref?: Ref<QuickPeopleHandle>; onAddPerson: () => void; onIntroComplete?: () => void }

/** Those whom the user may be thinking of. At first the row shows its far end, and glides back from there. */
export function QuickPeopleRow({ ref, onAddPerson, onIntroComplete }: Props) {
  const { soil } = useColors()
  const { entries, awaited, sources, retry } = useQuickPeople()
  const [shown, setShown] = useState(SHOWN_AT_FIRST)
  const isReady = useIsReady()
  const later = useLater()

  // The row knows its chips by their places: a browser doesn't tell when one has only moved to another.
  const { scrollRef, scrollToChip, onChipLayout, ...row } = useAutoScrollChip({
    introPeek: true,
    introPad: PAD,
    introEaseOutMs: 1000,
    holdAtEnd: awaited > 0 || !isReady,
    onIntroComplete,
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: somebody else may stand first now
  useEffect(() => scrollToChip('0', PAD), [scrollToChip, sources.people, sources.letters, sources.userId])
  useImperativeHandle(ref, () => ({ scrollToStart: () => scrollRef.current?.scrollTo({ x: 0 }) }), [scrollRef])

  // Here `shown` is still the count from before the press, which is also the place of the first
  // new chip. With 20 shown, the row grows to 30 and then scrolls to chip '20'.
  const showMore = () => {
    setShown(shown + SHOWN_MORE)
    later(MORE_DRAWN_MS, () => scrollToChip(String(shown), PAD, true))
  }
  // With one self known and 12 people awaited there are 13 places: one avatar and 12 skeletons.
  // The button for more compares the entries alone with `shown`, so skeletons don't bring it up.
  const places = Array.from({ length: Math.min(entries.length + awaited, shown) }, (_, place) => place)

  return (
    <View style={[styles.block, { backgroundColor: soil[25] }]}>
      <HomeLead text={'누가\n생각나세요?'} style={styles.lead} />
      <FadingRow
        ref={scrollRef}
        color={soil[25]}
        contentContainerStyle={styles.chips}
        onScroll={row.onScroll}
        onLayout={row.onScrollViewLayout}
        onContentSizeChange={row.onContentSizeChange}
      >
        {places.map(place => (
          <View key={place} onLayout={onChipLayout(String(place))}>
            {entries[place] ? <QuickAvatarItem person={entries[place]} /> : <QuickAvatarSkeleton />}
          </View>
        ))}
        {entries.length > shown && (
          <SignChip label="더보기" onPress={showMore}>
            <FontIcon name="ellipsis-horizontal" size={vs(26)} color={soil[700]} />
          </SignChip>
        )}
        <SignChip label="새 인연 더하기" onPress={onAddPerson}>
          <PlusIcon size={vs(30)} color={soil[700]} />
        </SignChip>
      </FadingRow>
      {retry && (
        <UnderlineButton onPress={() => retry()} style={styles.retry}>
          인연을 불러오지 못했어요 · 다시 시도
        </UnderlineButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { paddingTop: pv(16), paddingBottom: pv(24) },
  lead: { marginBottom: pv(20) },
  chips: { paddingHorizontal: vs(22), gap: vs(4) },
  retry: { alignSelf: 'flex-start', marginTop: pv(12), marginHorizontal: hs(26) },
})

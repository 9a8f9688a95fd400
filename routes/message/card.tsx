/*
 * Lets the user choose a card's occasion and picture, seen on a sample, before writing it.
 * `useCardChoice` starts from the route's `event` and `art`, and the chips, the tiles and swipes
 * on the stage all feed back into it. The button puts the card into the message store's draft and
 * goes on to the compose page.
 */
import { router, useLocalSearchParams } from 'expo-router'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ArtTiles } from '@/components/cards/picker/ArtTiles'
import { EventChips } from '@/components/cards/picker/EventChips'
import { PreviewStage } from '@/components/cards/picker/PreviewStage'
import { useCardChoice } from '@/components/cards/picker/useCardChoice'
import { useSampleCard } from '@/components/cards/picker/useSampleCard'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { pv } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { startAt } from '@/components/kit/screens/startAt'
import { Text } from '@/components/kit/text/Text'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import { useAppFeatures } from '@/services/app/features'
import { useMessageStore } from '@/stores/letters/message'

/** Where a greeting card begins: its occasion and its picture. */
export default function CardPicker() {
  const { soil } = useColors()
  const { bottom } = useSafeAreaInsets()
  const { card, event, arts, ...choice } = useCardChoice(useLocalSearchParams<{ event?: string; art?: string }>())
  const sample = useSampleCard(card, event.sample)

  const features = useAppFeatures()
  // Waits for `loaded`, so features that are not known yet don't count as switched off and send
  // the user away.
  const isSwitchedOff = features.loaded && !features.card
  // Leaving is a side effect and so waits for the render to finish; it runs again only when the
  // flag changes.
  useEffect(() => {
    if (isSwitchedOff) startAt('/(tabs)/write')
  }, [isSwitchedOff])

  // The desk clears the draft when it is left. Whoever comes back for another card still writes to the same person.
  const [begun] = useState(() => useMessageStore.getState())
  // Builds the new draft from the recipients in that snapshot and the card chosen now; nothing
  // else of the old draft is passed on. The reply target is kept apart from the draft and so is
  // put back by a call of its own. Both are set before navigating, so the compose page finds them
  // in place.
  const write = () => {
    const { setDraft, setDraftReplyTo } = useMessageStore.getState()
    setDraft({ recipients: begun.draft.recipients, card })
    setDraftReplyTo(begun.draftReplyTo)
    router.navigate('/message/compose')
  }
  // A bottom inset of 34 gives a padding of 54. With a single picture the stage gets no swipe
  // handler, and with none the row of tiles is left out. The tiles take the card's own color if it
  // has one, else the occasion's.
  return (
    <View style={[styles.page, { paddingBottom: bottom + 20 }]}>
      <View style={styles.header}>
        <NavBack label="쓰기" />
        <Text role="heading" style={[styles.title, { color: soil[900] }]}>
          어떤 날의 카드인가요
        </Text>
      </View>
      <PreviewStage data={sample} offset={choice.offset} onSwipe={arts.length > 1 ? choice.goArt : undefined} />
      <View style={styles.rows}>
        <EventChips events={choice.events} chosen={event.id} row={choice.eventRow} onChoose={choice.chooseEvent} />
        {arts.length > 0 && (
          <ArtTiles
            arts={arts}
            chosen={card.art}
            color={card.bg ?? event.bg}
            row={choice.artRow}
            onChoose={choice.chooseArt}
          />
        )}
      </View>
      <View style={styles.footer}>
        <PrimaryButton bounce onPress={write}>
          이 카드로 쓰기
        </PrimaryButton>
      </View>
    </View>
  )
}

/**
 * `overflow: 'hidden'` clips whatever reaches past the edges of the page.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  header: { gap: pv(16), paddingHorizontal: spacing.lg, paddingVertical: pv(8) },
  title: { fontFamily: fonts.display, fontSize: 30, lineHeight: 40, letterSpacing: -0.4 },
  rows: { gap: pv(12) },
  footer: { paddingHorizontal: spacing.lg, paddingTop: pv(20) },
})

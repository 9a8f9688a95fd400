/*
 * Draws one choice of how letters are received as a square radio card in a row. When its place in
 * the row changes, the card slides there from the old place. The contacts card has two additions:
 * while selected it shows the last sync with a button to repeat it, and during a sync a veil
 * covers it. Selection and syncing are owned by the parent, which gets both presses through
 * callbacks.
 */
import { useLayoutEffect, useRef, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { PressCard, TapScale } from '@/components/kit/buttons/PressCard'
import { BoldCheck } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { SQUARE_CARD, SQUARE_CARD_ROW } from '@/components/kit/scrolling/squareCards'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { lightColors, radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { useTimeNow } from '@/device/system/clock'
import { relativeTimeKo } from '@/domain/time/dateTexts'
import { useAuthStore } from '@/stores/account/auth'
import type { ReceiveOption } from './receiveOptions'

const CHECK = vs(36)
/**
 * The target is always 0, the card's real place in the layout; only the starting offset differs
 * from move to move.
 */
const SLIDE = { toValue: 0, duration: 300, easing: Easing.inOut(Easing.ease), useNativeDriver: NATIVE_DRIVER }

/** An offset by which a card that has a new place in the row slides there from its old one. */
function useSlideTo(place: number) {
  // Created once and kept for the card's lifetime, since a new value on each render would lose the
  // running animation.
  const [offset] = useState(() => new Animated.Value(0))
  const before = useRef(place)
  // A layout effect runs before the new layout is painted, so the card isn't seen at its new place
  // before the slide begins.
  useLayoutEffect(() => {
    // Ends the first run as well, so a card doesn't slide when it first appears.
    if (before.current === place) return
    // Puts the card back where it was. Going from place 2 to place 0 gives 2 - 0 = 2 intervals to
    // the right, and the slide then takes that down to 0.
    offset.setValue((before.current - place) * SQUARE_CARD_ROW.snapToInterval)
    before.current = place
    Animated.timing(offset, SLIDE).start()
  }, [place, offset])
  return offset
}

function LastSync({ disabled, onResync }: { disabled: boolean; onResync: () => void }) {
  const { soil, stone } = useColors()
  // Selects just this one field, so other changes to the user don't render the line again. Without
  // a time, the text says that no sync has been made.
  const syncedAt = useAuthStore(({ user }) => user?.contactsSyncedAt)
  const now = useTimeNow()
  return (
    <View style={styles.sync}>
      <Text style={[styles.syncHint, { color: stone[500] }]}>
        {syncedAt ? `마지막 동기화 · ${relativeTimeKo(syncedAt, now)}` : '아직 동기화하지 않았어요'}
      </Text>
      <TapScale disabled={disabled} onPress={onResync} style={[styles.chip, { backgroundColor: soil[25] }]}>
        <Text style={[styles.chipText, { color: soil[900] }]}>다시 동기화</Text>
      </TapScale>
    </View>
  )
}

/**
 * The place is the card's current position in the row, counted in whole cards, as the slide
 * multiplies it by the snap interval.
 */
type Props = {
  option: ReceiveOption
  place: number
  isSelected: boolean
  isSyncing: boolean
  onPress: () => void
  onResync: () => void
}

export function ReceiveModeCard({ option, place, isSelected, isSyncing, onPress, onResync }: Props) {
  const { card, soil, stone, white } = useColors()
  const translateX = useSlideTo(place)
  const isContacts = option.key === 'contacts'
  // The sync line needs both: another card never shows it, and the contacts card hides it while
  // unselected.
  const showsSync = isContacts && isSelected
  // The sync line is a sibling of the pressable part, so its button isn't nested inside the radio.
  // The veil comes last and so lies on top. Its color is the card color with D9 appended as alpha,
  // 217 of 255 or about 85 percent, which requires the card color to be a six-digit hex value. The
  // selected check takes its color from the light palette in every theme, as its background is a
  // fixed color too.
  return (
    <Animated.View style={[SQUARE_CARD, styles.card, { backgroundColor: card, transform: [{ translateX }] }]}>
      <PressCard
        role="radio"
        aria-checked={isSelected}
        disabled={isSyncing}
        onPress={onPress}
        style={[styles.choice, showsSync && styles.aboveSync]}
      >
        <View style={styles.top}>
          <Text style={[styles.title, { color: soil[900] }]}>{option.title}</Text>
          <View style={[styles.check, { backgroundColor: isSelected ? SPARKLE_COLOR : soil[100] }]}>
            <BoldCheck size={vs(18)} color={isSelected ? lightColors.soil[900] : white} />
          </View>
        </View>
        <Text style={[styles.description, { color: stone[500] }]}>{option.description}</Text>
      </PressCard>
      {showsSync && <LastSync disabled={isSyncing} onResync={onResync} />}
      {isContacts && isSyncing && (
        <View
          role="status"
          aria-live="polite"
          collapsable={false}
          style={[StyleSheet.absoluteFill, styles.veil, { backgroundColor: `${card}D9` }]}
        >
          <Spinner size={42} />
          <Text style={[styles.chipText, { color: soil[900] }]}>연락처 동기화 중</Text>
        </View>
      )}
    </Animated.View>
  )
}

/**
 * The square card's padding is moved from the outer view to the parts inside, so the pressable
 * area reaches the card's edges. The radius is repeated on the choice and the veil to match the
 * card's corners.
 */
const { padding, borderRadius } = SQUARE_CARD
const styles = StyleSheet.create({
  card: { padding: 0 },
  choice: { flexGrow: 1, justifyContent: 'space-between', gap: pv(14), padding, borderRadius },
  aboveSync: { paddingBottom: pv(12) },
  top: { flexDirection: 'row', justifyContent: 'space-between', gap: vs(8) },
  title: { flexShrink: 1, fontSize: 24, lineHeight: 32, fontWeight: 700, letterSpacing: -0.4 },
  check: { width: CHECK, height: CHECK, borderRadius: radius.full, alignItems: 'center', justifyContent: 'center' },
  description: { fontSize: 14, lineHeight: 20, fontWeight: 500 },
  sync: { flexDirection: 'row', alignItems: 'center', gap: vs(8), padding, paddingTop: 0 },
  syncHint: { flex: 1, fontSize: 13 },
  chip: { paddingVertical: pv(9), paddingHorizontal: vs(14), borderRadius: radius.full },
  chipText: { fontSize: 14, fontWeight: 600 },
  veil: { alignItems: 'center', justifyContent: 'center', gap: pv(12), borderRadius },
})

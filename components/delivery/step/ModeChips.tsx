/*
 * Shows a scrolling row of chips and, under `promise` or `afterlife`, a second row with that
 * group's modes. A press passes `choose` a copy of the choice with one part changed; the new
 * `chip` returns through `choosing`, and an effect scrolls to it. Any truthy `gate` hides the
 * `afterlife` chip, and `closed` puts a link in its place, whose success chooses that chip and
 * slides it in.
 */
import { Fragment, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { Animated, type LayoutChangeEvent, Pressable, StyleSheet, View } from 'react-native'
import type { DeliveryChoosing } from '@/components/delivery/useDeliveryChoice'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { spring } from '@/components/kit/motion/animations'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fv, vs } from '@/components/kit/scale'
import { FadingRow } from '@/components/kit/scrolling/FadingRow'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { useLastRoomOpener } from '@/components/legacy/room/useLastRoomOpener'
import { useWindowSize } from '@/device/drawing/windowSize'
import { withGroupMode } from '@/domain/delivery/choice'
import { AFTERLIFE_SUB_CHIPS, MODE_CHIPS, type ModeChipKey, PROMISE_SUB_CHIPS } from '@/domain/delivery/modes'
import { showToast } from '@/stores/notices/toast'
import { PILL_GAP, PILL_HEIGHT, Pill } from './Pill'
import { STEP_MARGIN } from './Question'
import { SubChipRow } from './SubChipRow'

const INTRO = { introPeek: true, introPad: 25, introCenter: true, introMaxPeekChips: 10, introEaseOutMs: 1000 }

function Dot() {
  const { soil } = useColors()
  return <View style={[styles.dot, { backgroundColor: soil[400] }]} />
}

/**
 * Brings a dot of its own, because the one before the `afterlife` chip is not drawn while this
 * link stands there.
 */
function LastRoomLink({ onPress }: { onPress: () => void }) {
  const { sage, soil, white } = useColors()
  return (
    <Pressable role="button" onPress={onPress} style={styles.link}>
      <Dot />
      <Text style={[styles.linkText, { color: soil[700] }]}>{'마지막 편지를\n준비하고 싶으세요?'}</Text>
      <View style={[styles.badge, { backgroundColor: sage[500] }]}>
        <FontIcon name="chevron-forward" size={vs(14)} color={white} />
      </View>
    </Pressable>
  )
}

/** Asks to open the last room; once it is open, `slide` brings its chip in from the right. */
function useRoomOpening(onOpened: () => void) {
  const { width } = useWindowSize()
  // Kept in state so that every render draws the same animated value; a new one would leave the
  // running spring behind. It starts at 0, so a chip that is there from the beginning stands in
  // its place.
  const [slide] = useState(() => new Animated.Value(0))
  const opener = useLastRoomOpener(() => {
    // The jump has to come before the spring: in a window 390 wide the chip starts 390 to the
    // right and runs back to 0. `onOpened` doesn't wait for the end of that run.
    slide.setValue(width)
    spring(slide, 0, { speed: 10, bounciness: 2 }).start()
    onOpened()
  })
  return { ...opener, slide }
}

/** The chips by which the way of delivery is chosen, and under a group's chip its modes. */
export function ModeChips({ choosing, isUnreachable }: { choosing: DeliveryChoosing; isUnreachable: boolean }) {
  const { choice, choose, gate } = choosing
  const { chip } = choice
  const { soil } = useColors()
  const row = useAutoScrollChip(INTRO)
  // Refreshed after every commit, since the effect below has no dependency list. The callback for
  // the opened room reads it because the `choice` in its own closure may be older, and spreading
  // that would undo later picks.
  const latest = useRef(choosing)
  useLayoutEffect(() => {
    latest.current = choosing
  })
  // Whoever opens the room from here writes a last letter, which must not leave at once because 지금 is still chosen. It
  // takes a moment to open: a day that has been chosen meanwhile stays.
  const room = useRoomOpening(() => {
    const { choice, choose } = latest.current
    choose({ ...choice, chip: 'afterlife' })
  })
  // The middle of each chip by its key. One that has not been laid out yet is absent, and the
  // second row then gets 0.
  const [centres, setCentres] = useState<Partial<Record<ModeChipKey, number>>>({})

  // Tells the first scroll, to the chip already chosen on arrival, from the later ones that centre
  // a new choice. As a ref it changes without another render.
  const isFirst = useRef(true)
  useEffect(() => {
    if (isFirst.current) row.scrollToChip(chip, 25)
    else row.centerChip(chip)
    isFirst.current = false
  }, [chip, row])

  // Makes a layout handler for one chip, which serves the scrolling and the second row. A chip at
  // x 100 with a width of 80 has its centre at 140. The updater form matters: several chips may
  // report in one batch, and each must add to what the others stored.
  const measure = (key: ModeChipKey) => (event: LayoutChangeEvent) => {
    const { x, width } = event.nativeEvent.layout
    row.onChipLayout(key)(event)
    setCentres(centres => ({ ...centres, [key]: x + width / 2 }))
  }
  // Only `live_share` can be refused. Its pill is dimmed but still takes the press, which then
  // gives the reason in a toast and leaves the choice as it was.
  const isRefused = (key: ModeChipKey) => key === 'live_share' && isUnreachable
  const press = (key: ModeChipKey) => {
    if (isRefused(key)) showToast('연락처가 없는 인연에게는 지금 보낼 수 없어요', 'info')
    else choose({ ...choice, chip: key })
  }
  // The second row is keyed by the chip, so going from one group to the other mounts a new row and
  // carries no state over.
  return (
    <View style={styles.rows}>
      <FadingRow
        ref={row.scrollRef}
        color={soil[25]}
        keyboardShouldPersistTaps="handled"
        onScroll={row.onScroll}
        onLayout={row.onScrollViewLayout}
        onContentSizeChange={row.onContentSizeChange}
        contentContainerStyle={styles.content}
      >
        <View role="radiogroup" aria-label="전달 방법" collapsable={false} style={styles.chips}>
          {MODE_CHIPS.filter(({ key }) => key !== 'afterlife' || !gate).map(({ key, label }) => (
            <Fragment key={key}>
              {key === 'afterlife' && <Dot />}
              <Animated.View
                onLayout={measure(key)}
                style={key === 'afterlife' && { transform: [{ translateX: room.slide }] }}
              >
                <Pill label={label} isActive={key === chip} isDimmed={isRefused(key)} onPress={() => press(key)} />
              </Animated.View>
            </Fragment>
          ))}
        </View>
        {gate === 'closed' && <LastRoomLink onPress={room.ask} />}
      </FadingRow>
      {(chip === 'promise' || chip === 'afterlife') && (
        <SubChipRow
          key={chip}
          chips={chip === 'promise' ? PROMISE_SUB_CHIPS : AFTERLIFE_SUB_CHIPS}
          active={chip === 'promise' ? choice.promiseMode : choice.afterlifeMode}
          centre={centres[chip] ?? 0}
          onChoose={mode => choose(withGroupMode(choice, mode))}
        />
      )}
      {room.sheet}
    </View>
  )
}

/**
 * The left margin is padding of `chips`, so it is counted in each chip's measured `x`.
 */
const styles = StyleSheet.create({
  rows: { gap: 10 },
  content: { gap: PILL_GAP, paddingRight: STEP_MARGIN },
  chips: { flexDirection: 'row', alignItems: 'center', gap: PILL_GAP, paddingLeft: STEP_MARGIN },
  dot: { width: 4, height: 4, borderRadius: 2, marginHorizontal: vs(2) },
  link: { flexDirection: 'row', alignItems: 'center', gap: vs(8), height: PILL_HEIGHT },
  linkText: { fontSize: fv(14), lineHeight: fv(20), fontWeight: 500 },
  badge: { width: vs(22), height: vs(22), borderRadius: vs(11), alignItems: 'center', justifyContent: 'center' },
})

/*
 * Shows the occasions as a row of chips with a small picture, a label and, for some, a badge. The
 * component holds no choice of its own: `chosen` decides the colours and the radio state, and a
 * press only reports the id. Each chip reports its layout to `row`, which lets the owner scroll to
 * it by id. The pictures wait in `InTurn` until drawing is possible.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { CardArt } from '@/components/cards/CardArt'
import { useCanDraw } from '@/components/cards/useDrawing'
import { InTurn } from '@/components/kit/motion/InTurn'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { colors, radius, useColors } from '@/components/kit/theme'
import type { OfferedEvent } from '@/domain/cards/offeredEvents'
import { type ChipRow, ChoiceRow } from './ChoiceRow'

/** How far a badge stands out above its chip. The row keeps this room, since it cuts off what leaves it. */
const BADGE_RISE = vs(11)
/**
 * The slot and the drawing in it share this size, so they have to change together.
 */
const ART_SIZE = vs(32)

type Props = { events: OfferedEvent[]; chosen: string; row: ChipRow; onChoose: (id: string) => void }

/** The occasions that a card can be for. */
export function EventChips({ events, chosen, row, onChoose }: Props) {
  const { card, sage, soil, white } = useColors()
  // One answer serves all chips.
  const canDraw = useCanDraw()
  // Only the chosen chip has a `tabIndex` of 0, so the keyboard enters the group at the current
  // choice and not at each chip in turn. The spoken label names the badge in brackets, because
  // `aria-label` stands in for the text inside the chip.
  return (
    <ChoiceRow label="카드 종류" row={row}>
      {events.map(({ id, label, repArt, popup }) => (
        <Pressable
          key={id}
          role="radio"
          aria-checked={id === chosen}
          aria-label={`${label} 카드${popup ? ' (팝업)' : ''}`}
          tabIndex={id === chosen ? 0 : -1}
          onLayout={row.onChipLayout(id)}
          onPress={() => onChoose(id)}
          style={[styles.chip, { backgroundColor: id === chosen ? sage[500] : card }]}
        >
          {/* Each builds all drawings of its family. */}
          <InTurn style={styles.art} isReady={canDraw}>
            <CardArt id={repArt} size={ART_SIZE} />
          </InTurn>
          <Text style={[styles.label, { color: id === chosen ? white : soil[800] }]}>{label}</Text>
          {popup && (
            <View style={styles.badge}>
              <Text style={styles.badgeLabel}>팝업</Text>
            </View>
          )}
        </Pressable>
      ))}
    </ChoiceRow>
  )
}

/**
 * The chip's top margin and the badge's negative top are the same `BADGE_RISE`. The badge thus
 * ends level with the top of the row's content, and changing one without the other would clip it
 * or leave a gap.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(6),
    height: vs(52),
    marginTop: BADGE_RISE,
    paddingLeft: vs(12),
    paddingRight: vs(18),
    borderRadius: radius.full,
  },
  art: { width: ART_SIZE, height: ART_SIZE },
  label: { fontSize: 17, fontWeight: 600, letterSpacing: -0.3 },
  badge: {
    position: 'absolute',
    top: -BADGE_RISE,
    right: 0,
    paddingVertical: 2,
    paddingHorizontal: vs(8),
    borderRadius: radius.full,
    backgroundColor: colors.red[700],
  },
  badgeLabel: { fontSize: 12, lineHeight: 16, fontWeight: 700, color: colors.white },
})

/*
 * Draws one row of the people list, whatever its kind, and calculates where every row lies before
 * it is drawn. The size constants feed both the styles and useRowLayouts, so a calculated height
 * matches what appears on the screen. Heights are summed from the top edge and the lead downwards,
 * which makes each offset depend on all rows before it. A change to the margins, line heights or
 * number of lines of a piece therefore needs the same change in the calculation.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { RiseIn } from '@/components/kit/motion/RiseIn'
import { pv, useContentWidth } from '@/components/kit/scale'
import { TITLE_LEFT } from '@/components/kit/screens/tabHeader'
import { Text } from '@/components/kit/text/Text'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import { PET_GROUP_LABEL } from '@/domain/people/peopleOrder'
import type { Recipient } from '@/domain/records/people/recipient'
import { useAppFeatures } from '@/services/app/features'
import { cardHeight } from './PeopleCard'
import type { Anchor, PersonAction } from './PersonActionMenu'
import { galleryHeight } from './PersonCard'
import { PersonRow } from './PersonRow'
import type { PeopleRow } from './peopleRows'
import { MissingSelfCard, SelfCard } from './SelfCard'

/**
 * Only line grows with the font scale; above and below are margins and stay as they are. The lead
 * has two lines, so at a scale of 1.2 its text takes 2 * 33 * 1.2 = 79.2.
 */
const LEAD = { above: pv(14), line: 33, below: pv(24) }
/**
 * Counted with a single line, which is why the label is cut by numberOfLines instead of wrapping.
 */
const SECTION = { above: pv(20), line: 24, below: pv(12) }
/**
 * Two lines, split by the line break in the text. There is no space below, as the section's own
 * margin follows.
 */
const NOTE = { above: pv(4), line: 21 }

/**
 * Asked by the calculation and by the drawing alike, so that a note is never drawn without being
 * counted.
 */
const hasNote = (label: string, petReply: boolean) => petReply && label === PET_GROUP_LABEL

/**
 * Turns heights into running offsets. Heights of 100 and 50 with a top of 10 give offsets 10 and
 * 110: the sum has already moved past the row when the object is made, hence the subtraction of
 * length.
 */
function stack(heights: number[], top: number) {
  let offset = top
  return heights.map((length, index) => {
    offset += length
    return { index, length, offset: offset - length }
  })
}

/**
 * Where each row lies, added up from the sizes of what it is made of. So the list knows its whole length before it has
 * drawn it, and reaches any row at once.
 */
export function useRowLayouts(rows: PeopleRow[], topEdge: number) {
  const fontScale = useEffectiveFontScale()
  // The width of a card: the list pads its content with spacing.lg on both sides. It decides how
  // many pictures fit in a line of the gallery.
  const width = useContentWidth() - 2 * spacing.lg
  const { petReply } = useAppFeatures()
  const heightOf = (row: PeopleRow) => {
    if (row.kind === 'person') return cardHeight(fontScale) + galleryHeight(row.person.gallery.length, width)
    // Both kinds of self cards end here. They have no gallery, so the plain card height is enough.
    if (row.kind !== 'header') return cardHeight(fontScale)
    const note = hasNote(row.label, petReply) ? NOTE.above + 2 * NOTE.line * fontScale : 0
    return SECTION.above + SECTION.line * fontScale + note + SECTION.below
  }
  const lead = LEAD.above + 2 * LEAD.line * fontScale + LEAD.below
  // Row 0 begins below the header's edge and the lead, because the lead is the list's header
  // component and not one of the rows.
  return stack(rows.map(heightOf), topEdge + lead)
}

/** What stands above all rows. */
export function Lead() {
  const { soil } = useColors()
  return <Text style={[styles.lead, { color: soil[700] }]}>{'지금도, 그 이후에도\n마음을 남기고 싶은 사람들'}</Text>
}

function SectionHeader({ label }: { label: string }) {
  const { soil, stone } = useColors()
  const { petReply } = useAppFeatures()
  return (
    <View style={styles.section}>
      <Text role="heading" aria-level={2} numberOfLines={1} style={[styles.label, { color: soil[900] }]}>
        {label}
      </Text>
      {hasNote(label, petReply) && (
        <Text style={[styles.note, { color: stone[500] }]}>
          {'말은 못 해도 괜찮아요\n편지를 보내면 우리 아이가 답장을 써 줘요'}
        </Text>
      )}
    </View>
  )
}

/**
 * Index 0 belongs to the lead; the list numbers its rows from 1.
 */
type RisingProps = { index: number; playKey: number; topEdge: number; children: ReactNode }

/** Rises in with the others on the screen. What is drawn only while the list scrolls is there at once. */
export function Rising({ playKey, ...props }: RisingProps) {
  // Keeps the playKey of the first render, so RiseIn receives the number of plays since this piece
  // was mounted. A row mounted at key 3 gets 0, and 1 once the key becomes 4.
  const [drawnAt] = useState(playKey)
  return <RiseIn playKey={playKey - drawnAt} {...props} />
}

type Props = Omit<RisingProps, 'children'> & {
  row: PeopleRow
  canHide: boolean
  onAction: (action: PersonAction, person: Recipient) => void
  onMenu: (person: Recipient, anchor: Anchor) => void
  onMissingSelf: (dir: 'past' | 'future') => void
}

/**
 * The conditions exclude one another, so a row draws one piece. A new kind needs a branch here and
 * a height in useRowLayouts.
 */
export function PeopleListRow({ row, index, playKey, topEdge, canHide, onAction, onMenu, onMissingSelf }: Props) {
  return (
    <Rising index={index} playKey={playKey} topEdge={topEdge}>
      {row.kind === 'header' && <SectionHeader label={row.label} />}
      {row.kind === 'self' && <SelfCard persona={row.persona} letters={row.letters} />}
      {row.kind === 'self_empty' && <MissingSelfCard dir={row.dir} onPress={() => onMissingSelf(row.dir)} />}
      {row.kind === 'person' && (
        <PersonRow person={row.person} letters={row.letters} canHide={canHide} onAction={onAction} onMenu={onMenu} />
      )}
    </Rising>
  )
}

const styles = StyleSheet.create({
  lead: {
    fontFamily: fonts.letter,
    fontSize: 22,
    lineHeight: LEAD.line,
    letterSpacing: -0.6,
    marginTop: LEAD.above,
    marginBottom: LEAD.below,
    marginLeft: TITLE_LEFT - spacing.lg,
  },
  section: { marginTop: SECTION.above, marginBottom: SECTION.below, marginLeft: TITLE_LEFT - spacing.lg },
  label: { fontSize: 17, lineHeight: SECTION.line, fontWeight: 700 },
  note: { fontSize: 14, lineHeight: NOTE.line, marginTop: NOTE.above },
})

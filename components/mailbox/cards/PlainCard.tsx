/*
 * Draws the shell of a letter's card and the row at its head. PlainCard stacks an optional trim, a
 * head made by its caller, a divider, the time line and the title inside one pressable card, then
 * whatever children it was given. CardHead is exported apart because cards with other grounds need
 * the same row, so its ink depends on the ground it is told. Neither keeps state; colours and
 * sizes come from hooks on each render.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { BounceCard } from '@/components/kit/buttons/PressCard'
import { ModeChip } from '@/components/kit/chips/ModeChip'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { LockIcon } from '@/components/kit/pictures/icons'
import { pv, useContentWidth, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { CARD_SHADOW, fonts, radius, spacing, TEXT_ON_PHOTO, useColors } from '@/components/kit/theme'
import { shownTitle } from '@/domain/delivery/letterRecord'
import { layoutTitle, TITLE_BUDGET } from '@/domain/letters/text/titleLayout'
import { type Ground, INK_ON_LIGHT } from './ground'

/**
 * Used for the content's side padding and again when the title's room is worked out, so both must
 * change together.
 */
const INSET = vs(16)
const TITLE_SIZE = 26

type HeadProps = {
  ground: Ground
  /** Tells letters of different kinds apart, in a list that mixes them. */
  typeChip?: string
  /** What the letter waits for. */
  stateChip: ReactNode
  time: string
  /** After the time. */
  children: ReactNode
}

/** The first row of a letter's card: when, and with whom. */
export function CardHead({ ground, typeChip, stateChip, time, children }: HeadProps) {
  const { soil } = useColors()
  // Paper ink follows the theme, while the other two stay fixed because what they lie on does not
  // change with it. TEXT_ON_PHOTO is a whole style, so the other two are wrapped as style objects
  // to match.
  const ink = { paper: { color: soil[900] }, light: { color: INK_ON_LIGHT }, picture: TEXT_ON_PHOTO }[ground]
  // With no chip in front of it, the time gets a small left margin. A stateChip of false counts as
  // none, but an element counts even if it would draw nothing.
  return (
    <View style={styles.head}>
      {typeChip && <ModeChip label={typeChip} translucent={ground === 'picture'} />}
      {stateChip}
      <Text numberOfLines={1} style={[styles.when, ink, !typeChip && !stateChip && styles.inset]}>
        {time}
      </Text>
      {children}
    </View>
  )
}

type Props = {
  /** Lies across the card's top, or beneath all of it. */
  trim?: ReactNode
  head: ReactNode
  timeLine: string
  /** Of the time line, where its grey would be lost on the trim. */
  ink?: string
  isPrivate?: boolean
  title: string
  onPress: () => void
  /** Beneath the title. */
  children: ReactNode
}

/** The card of a letter on paper. */
export function PlainCard({ trim, head, timeLine, ink, isPrivate, title, onPress, children }: Props) {
  const { card, hairline, soil, stone } = useColors()
  // One colour serves the clock, the time line and the lock, so an ink that suits the trim reaches
  // all three.
  const quiet = ink ?? stone[400]
  // Takes the spacing and the card's own padding off both sides.
  const room = useContentWidth() - 2 * (spacing.lg + INSET)
  // A line may be an eighth longer than its budget.
  const budget = Math.min(TITLE_BUDGET, room / (TITLE_SIZE * useEffectiveFontScale()) / 1.12)
  // The trim stays outside the padded content so that it can reach the card's edges.
  return (
    <BounceCard onPress={onPress} wrapStyle={styles.place} cardStyle={[styles.card, { backgroundColor: card }]}>
      {trim}
      <View style={styles.content}>
        {head}
        <View style={[styles.divider, { backgroundColor: hairline }]} />
        <View style={styles.timeRow}>
          <FontIcon name="time-outline" size={13} color={quiet} />
          <Text numberOfLines={1} style={[styles.timeLine, { color: quiet }]}>
            {timeLine}
          </Text>
          {isPrivate && (
            <View role="img" aria-label="비공개" collapsable={false} style={styles.lock}>
              <LockIcon size={12} color={quiet} />
            </View>
          )}
        </View>
        <Text style={[styles.title, { color: soil[900] }]}>{layoutTitle(shownTitle(title), budget).join('\n')}</Text>
        {children}
      </View>
    </BounceCard>
  )
}

const styles = StyleSheet.create({
  place: { paddingBottom: pv(14) },
  card: { borderRadius: radius.lg, ...CARD_SHADOW },
  content: { paddingTop: pv(16), paddingBottom: pv(20), paddingHorizontal: INSET },
  head: { flexDirection: 'row', alignItems: 'center', gap: vs(6) },
  when: { flexShrink: 0, fontFamily: fonts.semibold, fontSize: 16 },
  inset: { marginLeft: 3 },
  divider: { height: 1, marginTop: vs(12), marginBottom: vs(14) },
  timeRow: { flexDirection: 'row', alignItems: 'center', gap: 4, marginLeft: 2 },
  timeLine: { flexShrink: 1, fontSize: 13, lineHeight: 18 },
  lock: { marginLeft: 2 },
  title: {
    fontFamily: fonts.letter,
    fontSize: TITLE_SIZE,
    lineHeight: 36,
    letterSpacing: -1.3,
    marginTop: vs(8),
    marginLeft: 2,
  },
})

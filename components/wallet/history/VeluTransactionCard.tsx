/*
 * Shows one entry of the ledger as a card that can be pressed, with the wording, colours and
 * destination worked out by the wallet's domain functions. The entry is read together with the
 * current people and letters, both for what the card says and for what a press does. While the
 * entry is highlighted, a coloured layer lies behind the content, and its opacity is driven from
 * outside by an animated value. The card is memoised, so it relies on its parent to pass the same
 * objects from one render to the next.
 */
import { type Href, router } from 'expo-router'
import { memo } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { GroupAvatar } from '@/components/kit/pictures/GroupAvatar'
import { hs, pv, vs } from '@/components/kit/scale'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, isLight, radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { amountText, type Current, historyCard, historyTap } from '@/domain/wallet/history/cards'
import { chipColorsOf } from '@/domain/wallet/history/chipColors'
import { chipLabelOf } from '@/domain/wallet/history/reasons'
import { recipientAvatar } from '@/services/people/avatars'
import { showToast } from '@/stores/notices/toast'

type Props = {
  entry: PointTransaction
  current: Current
  /** Where earnings and spendings stand in one list. */
  isSigned: boolean
  /**
   * Given only while the entry is lit. The fade changes the value inside this object, so it runs
   * without new props, and the layer goes away once the prop is undefined again.
   */
  highlightOpacity?: Animated.Value
}

/** One change of the balance: how much, why, for whom and when. */
export const VeluTransactionCard = memo(function VeluTransactionCard(props: Props) {
  const { entry, current, isSigned, highlightOpacity } = props
  const colors = useColors()
  const { card, hairline, soil, stone } = colors
  // The optional parts each have their own condition below: firstLine and note are left out when
  // absent, and the avatars when faces is empty.
  const { firstLine, title, isQuoted, note, faces } = historyCard(entry, current)
  // The second argument says whether the theme is dark, which is judged by the colours themselves.
  const chip = chipColorsOf(entry, !isLight(colors))
  // Shared by the running first line and the title, so that the two read as one block of text.
  const line = [styles.line, { color: soil[800] }]

  // The destination is worked out at the press and not while drawing, so a long list doesn't pay
  // for it on each render.
  const press = () => {
    // The result is either a path or a toast, and the presence of path tells them apart. An entry
    // that leads nowhere thus still answers a press with a message.
    const tap = historyTap(entry, current)
    if ('path' in tap) router.push(tap.path as Href)
    else showToast(tap.toast, tap.variant)
  }
  // The highlight is the first child, so the texts that follow are painted over it. A quoted title
  // is cut to one line, while any other may wrap over as many as it needs.
  return (
    <PressCard onPress={press} style={[styles.card, { backgroundColor: card }]}>
      {highlightOpacity && (
        <Animated.View
          testID="highlight"
          style={[
            StyleSheet.absoluteFill,
            styles.light,
            !isLight(colors) && styles.dimLight,
            { opacity: highlightOpacity },
          ]}
        />
      )}
      <View style={styles.row}>
        <Text style={[styles.amount, { color: soil[900] }]}>{amountText(entry, isSigned)}</Text>
        <View style={[styles.chip, { backgroundColor: chip.background }]}>
          <Text numberOfLines={1} style={[styles.chipLabel, { color: chip.text }]}>
            {chipLabelOf(entry)}
          </Text>
        </View>
      </View>
      <View style={styles.row}>
        <View style={styles.texts}>
          {firstLine && (
            <MarqueeText fill={false} fadeColor={card} startDelay={1000} laps={2} style={line}>
              {firstLine}
            </MarqueeText>
          )}
          <Text numberOfLines={isQuoted ? 1 : undefined} style={line}>
            {title}
          </Text>
        </View>
        {faces.length > 0 && <GroupAvatar urls={faces.map(recipientAvatar)} />}
      </View>
      {note && <Text style={[styles.small, { color: stone[500] }]}>{note}</Text>}
      <Text style={[styles.small, styles.date, { color: stone[500], borderColor: hairline }]}>
        {formatFullDateTime(entry.createdAt)}
      </Text>
    </PressCard>
  )
})

/**
 * The highlight repeats the card's corner radius, as it fills the card to its edges, and lets
 * touches through to the card. In dimLight the 40 added to the colour is a hexadecimal alpha, 64
 * of 255 or about a quarter, which works as long as SPARKLE_COLOR is a six-digit hex colour. The
 * chip may shrink beside a long amount, and its label is then cut short.
 */
const styles = StyleSheet.create({
  card: { ...CARD_SHADOW, gap: pv(10), borderRadius: radius.xl, paddingVertical: pv(20), paddingHorizontal: hs(22) },
  light: { borderRadius: radius.xl, backgroundColor: SPARKLE_COLOR, pointerEvents: 'none' },
  // Light texts can't be read on the full neon.
  dimLight: { backgroundColor: `${SPARKLE_COLOR}40` },
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(10) },
  amount: { fontSize: 24, lineHeight: 32, fontWeight: 700, letterSpacing: -0.4 },
  chip: { flexShrink: 1, borderRadius: radius.full, paddingVertical: 5, paddingHorizontal: 10 },
  chipLabel: { fontSize: 13, lineHeight: 17, fontWeight: 600 },
  texts: { flex: 1 },
  line: { fontSize: 17, lineHeight: 24, fontWeight: 500 },
  small: { fontSize: 14, lineHeight: 19 },
  date: { borderTopWidth: 1, marginTop: pv(4), paddingTop: pv(12) },
})

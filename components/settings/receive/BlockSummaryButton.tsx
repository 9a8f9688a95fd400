/*
 * Shows a card with the number of blocked senders that opens their list when pressed. Until the
 * number is known, a spinner or a retry card takes its place.
 */
import { router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { RetryCard } from '@/components/kit/states/RetryCard'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { useBlocks } from '@/services/people/blockQueries'

/**
 * One size for width and height, which with the full radius makes the arrow's background a circle.
 */
const ARROW = vs(36)

/**
 * Zero gives '없어요', one gives '한 명 있어요', and from two on the digits are used: 3 gives '3명 있어요'.
 */
const howMany = (count: number) => (count === 0 ? '없어요' : `${count === 1 ? '한 명' : `${count}명`} 있어요`)

/** Tells how many senders are blocked, and leads to their list. */
export function BlockSummaryButton() {
  const { card, sage, soil, white } = useColors()
  const { data: blocks, isError, refetch } = useBlocks()
  // The error matters only without data, so a failed reload keeps the last known number on screen
  // instead of the retry card.
  if (!blocks && isError) return <RetryCard onRetry={refetch} />
  // Neither data nor an error means that the first load is still running.
  if (!blocks) {
    return (
      <View style={[styles.card, styles.waiting, { backgroundColor: card }]}>
        <Spinner size={28} />
      </View>
    )
  }
  // The text is one template string because its line breaks are part of the layout.
  return (
    <PressCard onPress={() => router.push('/settings/blocked')} style={[styles.card, { backgroundColor: card }]}>
      <Text
        style={[styles.text, { color: soil[900] }]}
      >{`편지를\n받고 싶지 않은 사람이\n${howMany(blocks.length)}`}</Text>
      <View style={[styles.arrow, { backgroundColor: sage[500] }]}>
        <FontIcon name="arrow-forward" size={vs(20)} color={white} />
      </View>
    </PressCard>
  )
}

/**
 * The waiting card shares the card style, so its minimum height of 190 before scaling keeps the
 * layout from jumping when the number arrives.
 */
const styles = StyleSheet.create({
  card: { minHeight: vs(190), justifyContent: 'space-between', padding: vs(24), borderRadius: radius.xl },
  waiting: { alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 24, lineHeight: 32, fontWeight: 700, letterSpacing: -0.4 },
  arrow: {
    alignSelf: 'flex-end',
    width: ARROW,
    height: ARROW,
    borderRadius: radius.full,
    alignItems: 'center',
    justifyContent: 'center',
  },
})

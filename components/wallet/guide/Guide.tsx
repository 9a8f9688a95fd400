/*
 * Draws one side of the wallet guide as a rising stack of cards, taken from the static lists in
 * guideCards. The feature switches decide which cards of the group remain, and each of those
 * becomes a row with its drawing, title, amount and description. A press goes up from the card to
 * one shared handler, which either starts a new letter or pushes a route. The drawing's top margin
 * is worked out in GuideIcon to fit the text padding set here.
 */
import { type Href, router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { RiseStack } from '@/components/kit/motion/RiseIn'
import { hs, pv, vs } from '@/components/kit/scale'
import { startLetter } from '@/components/kit/screens/startLetter'
import { useUnlessWriting } from '@/components/kit/screens/useUnlessWriting'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, radius, useColors } from '@/components/kit/theme'
import { useAppFeatures } from '@/services/app/features'
import { GuideIcon } from './GuideIcon'
import { COMPOSE_PATH, GUIDE_CARDS, type GuideCard, type GuideGroup } from './guideCards'

type CardProps = { card: GuideCard; isEarning: boolean; onOpen: (path: string) => void }

/**
 * The row is built once and then wrapped in one of two ways, so a card looks the same whether or
 * not it can be pressed.
 */
function Card({ card: { kind, title, amount, description, path }, isEarning, onOpen }: CardProps) {
  const { card, sage, soil, stone } = useColors()
  const style = [styles.card, { backgroundColor: card }]
  const row = (
    <>
      <GuideIcon kind={kind} />
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text style={[styles.title, { color: soil[900] }]}>{title}</Text>
          <Text style={[styles.amount, { color: isEarning ? sage[700] : soil[900] }]}>{amount}</Text>
        </View>
        <Text style={[styles.description, { color: stone[500] }]}>{description}</Text>
      </View>
    </>
  )
  // Without a path there is nowhere to go, so the card is a plain view and gives no press
  // feedback. The signup bonus is such a card.
  if (!path) return <View style={style}>{row}</View>
  return (
    <PressCard onPress={() => onOpen(path)} style={style}>
      {row}
    </PressCard>
  )
}

/** Every way in which the balance grows, or shrinks. */
export function Guide({ group }: { group: GuideGroup }) {
  const unlessWriting = useUnlessWriting()
  const features = useAppFeatures()
  // A card with neither switch always passes. With storageFees on, a card that needs it stays and
  // one marked unless it goes; with it off, the reverse. That leaves one sendLater card in either
  // case, which matters because kind is the React key below.
  const cards = GUIDE_CARDS[group].filter(
    ({ needs, unless }) => (!needs || features[needs]) && !(unless && features[unless]),
  )
  // The compose path is never pushed from here: it stands for starting an empty letter, and that
  // goes through unlessWriting first. Other paths are plain strings, so the cast silences the
  // typed routes and a misspelt path won't show up at compile time.
  const open = (path: string) => {
    if (path === COMPOSE_PATH) unlessWriting(() => startLetter({ draft: {} }))
    else router.push(path as Href)
  }
  // Keyed by group, the stack is mounted anew when the side changes, rather than reusing the cards
  // of the other side.
  return (
    <RiseStack key={group} style={styles.cards}>
      {cards.map(card => (
        <Card key={card.kind} card={card} isEarning={group === 'earn'} onOpen={open} />
      ))}
    </RiseStack>
  )
}

/**
 * In the head the title gives way and wraps while the amount keeps its full width. The top padding
 * of texts, vs(6), is repeated in the icon's margin sum and has to change together with it.
 */
const styles = StyleSheet.create({
  cards: { gap: pv(14), paddingTop: vs(10) },
  card: {
    ...CARD_SHADOW,
    flexDirection: 'row',
    gap: vs(14),
    borderRadius: radius.xl,
    paddingTop: pv(16),
    paddingBottom: pv(24),
    paddingLeft: hs(16),
    paddingRight: hs(22),
  },
  texts: { flex: 1, gap: vs(10), paddingTop: vs(6) },
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: vs(10) },
  title: { flexShrink: 1, fontSize: 18, lineHeight: 24, fontWeight: 600 },
  amount: { flexShrink: 0, fontSize: 18, lineHeight: 24, fontWeight: 700 },
  description: { fontSize: 14, lineHeight: 19 },
})

/*
 * Shows the banner icons in three settings: one card in front, a grid of tiles that play at once,
 * and a handwritten stroke that can be replayed. Pressing a tile puts its kind into state, and the
 * front card is drawn again from it. The tiles share one set of players made here, while the front
 * card gets its own from useBannerIcons, so the two do not drive each other.
 */
import { useRef, useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { BannerIcon } from '@/components/icons/BannerIcon'
import { iconGroupOf, KINDS_BY_GROUP } from '@/components/icons/iconGroups'
import { createIconPlayers, type IconPlayers } from '@/components/icons/iconPlayers'
import { HwShortcutIcon } from '@/components/icons/redrawn/HwShortcutIcon'
import { useBannerIcons, useIconLoop, useIsSeen } from '@/components/icons/useBannerIcons'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { SparkleIcon } from '@/components/kit/pictures/icons'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { Sample } from './Sample'
import { TiltPanel } from './TiltPanel'

/** One kind of each group, and one that has none. */
const KINDS = [...Object.values(KINDS_BY_GROUP).flatMap(kinds => kinds.slice(0, 1)), 'unknown']

/** A card of that kind in front, played as home plays it. */
export function FrontIconSample({ kind }: { kind: string }) {
  // The ref on the card goes to the hook, so it must stay on the outer view that holds the icon
  // and the sparkle. The position passed along is that of the kind in KINDS: the first is 0,
  // 'unknown' is the last, and a kind that is not listed gives -1.
  const colors = useColors()
  const stage = useRef<View>(null)
  const { players, sparkle } = useBannerIcons(stage, KINDS.indexOf(kind), kind)
  return (
    <View ref={stage} style={[styles.card, { backgroundColor: colors.card }]}>
      <View testID="front">
        <BannerIcon players={players} kind={kind} />
      </View>
      <Text style={[styles.kind, { color: colors.soil[900] }]}>{kind}</Text>
      <Animated.View style={{ transform: [{ rotate: sparkle }] }}>
        <SparkleIcon size={vs(18)} color={SPARKLE_COLOR} />
      </Animated.View>
    </View>
  )
}

/**
 * One tile plays the shared player of its own group, and the loop is told whether the tile is
 * seen.
 */
function Tile({ players, kind, onPress }: { players: IconPlayers; kind: string; onPress: () => void }) {
  const colors = useColors()
  const tile = useRef<View>(null)
  // A kind without a group, such as 'unknown', falls back to 'plus', so the player lookup, the
  // test id and the caption agree on one name.
  const group = iconGroupOf(kind) ?? 'plus'
  // The visibility comes from the ref on the Pressable, so the ref has to stay there for the loop
  // to know about its tile.
  useIconLoop(players[group], useIsSeen(tile))
  return (
    <Pressable ref={tile} role="button" onPress={onPress} style={[styles.tile, { backgroundColor: colors.card }]}>
      <View testID={`icon-${group}`}>
        <BannerIcon players={players} kind={kind} />
      </View>
      <Text style={[styles.name, { color: colors.soil[600] }]}>{group}</Text>
    </Pressable>
  )
}

/** The icons of home's banner cards, all playing at once, and the pen stroke. */
export function IconSamples() {
  const colors = useColors()
  // The function itself is passed, not its result, so React calls it on the first render and keeps
  // that set. Writing createIconPlayers() would build another set on each render and throw it
  // away.
  const [players] = useState(createIconPlayers)
  const [front, setFront] = useState('me_velu_color')
  // Counts the presses and is passed as playKey, so each press gives the stroke a new key to play
  // for.
  const [strokes, setStrokes] = useState(0)
  return (
    <>
      <Sample name="맨 앞 카드">
        <FrontIconSample kind={front} />
        <TiltPanel />
      </Sample>
      <Sample name="모든 아이콘 (누르면 맨 앞으로)">
        <View testID="tiles" style={styles.tiles}>
          {KINDS.map(kind => (
            <Tile key={kind} players={players} kind={kind} onPress={() => setFront(kind)} />
          ))}
        </View>
      </Sample>
      <Sample name="손글씨">
        <View style={[styles.card, { backgroundColor: colors.card }]}>
          <View testID="stroke">
            <HwShortcutIcon size={vs(31)} color={colors.soil[900]} show playKey={strokes} />
          </View>
          <UnderlineButton onPress={() => setStrokes(strokes + 1)}>다시 쓰기</UnderlineButton>
        </View>
      </Sample>
    </>
  )
}

/**
 * The caption in the card takes the free width (flex 1) and so pushes the sparkle to the far edge.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: vs(16), padding: vs(16), borderRadius: radius.lg },
  kind: { flex: 1, fontSize: 15 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: vs(6) },
  tile: { width: vs(72), alignItems: 'center', gap: 4, paddingTop: 12, paddingBottom: 6, borderRadius: radius.lg },
  name: { fontSize: 11 },
})

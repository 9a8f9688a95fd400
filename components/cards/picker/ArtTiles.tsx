import { Pressable, StyleSheet, View } from 'react-native'
import { CardArt } from '@/components/cards/CardArt'
import { vs } from '@/components/kit/scale'
import { radius, useColors } from '@/components/kit/theme'
import type { CardArtEntry } from '@/data/cardArt/registry'
import { type ChipRow, ChoiceRow } from './ChoiceRow'

const RING = 2.5

type Props = { arts: CardArtEntry[]; chosen?: string; color: string; row: ChipRow; onChoose: (id: string) => void }

/** The pictures of an occasion, each on the `color` of its card. */
export function ArtTiles({ arts, chosen, color, row, onChoose }: Props) {
  const { soil } = useColors()
  return (
    <ChoiceRow label="카드 그림" row={row}>
      {arts.map(({ id, label }) => (
        <Pressable
          // A browser doesn't report that a tile has only moved, as it does when a live art arrives before it.
          key={`${id} of ${arts.length}`}
          role="radio"
          aria-checked={id === chosen}
          aria-label={`${label} 그림`}
          tabIndex={id === chosen ? 0 : -1}
          onLayout={row.onChipLayout(id)}
          onPress={() => onChoose(id)}
          style={[styles.tile, { backgroundColor: color }]}
        >
          <CardArt id={id} size={vs(52)} />
          {id === chosen && (
            <View style={[styles.ring, { borderColor: soil[900] }]}>
              {/* The gap sets the ring off from a dark card. */}
              <View style={[styles.gap, { borderColor: soil[25] }]} />
            </View>
          )}
        </Pressable>
      ))}
    </ChoiceRow>
  )
}

const styles = StyleSheet.create({
  tile: { width: vs(68), height: vs(68), alignItems: 'center', justifyContent: 'center', borderRadius: radius.lg },
  ring: { position: 'absolute', inset: 0, borderWidth: RING, borderRadius: radius.lg },
  gap: { flex: 1, borderWidth: 2, borderRadius: radius.lg - RING },
})

import { memo, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { CardArt } from '@/components/cards/CardArt'
import { useContentWidth, vs } from '@/components/kit/scale'
import { radius, useColors } from '@/components/kit/theme'
import type { CardArtEntry } from '@/data/cardArt/registry'
import { type ChipRow, ChoiceRow } from './ChoiceRow'

const RING = 2.5
const SIDE = vs(68)

type TileProps = {
  art: CardArtEntry
  isChosen: boolean
  isNear: boolean
  color: string
  row: ChipRow
  onChoose: (id: string) => void
}

/** A picture is dozens of shapes: it is drawn when its tile first comes near the view. */
const Tile = memo(function Tile({ art: { id, label }, isChosen, isNear, color, row, onChoose }: TileProps) {
  const { soil } = useColors()
  const [isDrawn, setDrawn] = useState(isNear)
  if (isNear && !isDrawn) setDrawn(true)
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      aria-label={`${label} 그림`}
      tabIndex={isChosen ? 0 : -1}
      onLayout={row.onChipLayout(id)}
      onPress={() => onChoose(id)}
      style={[styles.tile, { backgroundColor: color }]}
    >
      {isDrawn && <CardArt id={id} size={vs(52)} />}
      {isChosen && (
        <View style={[styles.ring, { borderColor: soil[900] }]}>
          {/* The gap sets the ring off from a dark card. */}
          <View style={[styles.gap, { borderColor: soil[25] }]} />
        </View>
      )}
    </Pressable>
  )
})

type Props = { arts: CardArtEntry[]; chosen?: string; color: string; row: ChipRow; onChoose: (id: string) => void }

/** The pictures of an occasion, each on the `color` of its card. */
export function ArtTiles({ arts, chosen, color, row, onChoose }: Props) {
  const inView = Math.ceil(useContentWidth() / SIDE)
  const [passed, setPassed] = useState(0)
  const onScroll: ChipRow['onScroll'] = event => {
    row.onScroll(event)
    const { contentOffset, contentSize } = event.nativeEvent
    setPassed(Math.floor((arts.length * contentOffset.x) / contentSize.width))
  }
  return (
    <ChoiceRow label="카드 그림" row={{ ...row, onScroll }}>
      {arts.map((art, i) => (
        <Tile
          // A browser doesn't report that a tile has only moved, as it does when a live art arrives before it.
          key={`${art.id} of ${arts.length}`}
          art={art}
          isChosen={art.id === chosen}
          isNear={i > passed - inView / 2 && i < passed + 1.5 * inView}
          color={color}
          row={row}
          onChoose={onChoose}
        />
      ))}
    </ChoiceRow>
  )
}

const styles = StyleSheet.create({
  tile: { width: SIDE, height: SIDE, alignItems: 'center', justifyContent: 'center', borderRadius: radius.lg },
  ring: { position: 'absolute', inset: 0, borderWidth: RING, borderRadius: radius.lg },
  gap: { flex: 1, borderWidth: 2, borderRadius: radius.lg - RING },
})

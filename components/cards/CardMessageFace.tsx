import { StyleSheet } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts } from '@/components/kit/theme'
import { hasCardArt } from '@/data/cardArt/registry'
import { cardCopyrightColor, cardEventView, isVeluCard } from '@/domain/cards/cardEvents'
import { BrandLine } from './BrandLine'
import { CardArt } from './CardArt'
import { useCardLines } from './useCardLines'
import { VELU_CARD_FONT } from './veluCardFont'

/** Keeps the picture in its place until the lines have come. */
const TWO_EMPTY_LINES = '\u00a0\n\u00a0'

type Props = {
  event: string
  bg?: string | null
  art?: string | null
  /** The list that the lines are from. */
  lines?: string
  /** Decides which of them. */
  seed: string
  /** The width of the face. */
  w: number
}

/** A card's picture over two lines for its occasion. The caller centres it in a box of the card's colour. */
export function CardMessageFace({ event, bg, art, lines: list = event, seed, w }: Props) {
  const { icon, fg, line } = cardEventView(event, bg)
  const lines = useCardLines(list, seed)
  return (
    <>
      {hasCardArt(art) ? <CardArt id={art} size={0.33 * w} /> : <FontIcon name={icon} size={0.26 * w} color={fg} />}
      <Text style={[styles.message, isVeluCard(event) && VELU_CARD_FONT, { color: fg }]}>
        {lines ? lines.join('\n') || line : TWO_EMPTY_LINES}
      </Text>
      <BrandLine color={cardCopyrightColor(event, bg)} style={styles.brand} />
    </>
  )
}

const styles = StyleSheet.create({
  message: {
    fontFamily: fonts.letter,
    fontSize: fv(16),
    lineHeight: fv(25),
    opacity: 0.9,
    textAlign: 'center',
    marginTop: vs(14),
    marginHorizontal: vs(24),
  },
  brand: { position: 'absolute', bottom: vs(14) },
})

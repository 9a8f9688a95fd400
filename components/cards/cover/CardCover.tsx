/*
 * Stacks the layers of a card's front in a box that the caller sizes through its style. The box is
 * measured first and stays empty until then, because art, icon and text are fractions of its size.
 * Meanwhile useCardLive watches the same root view and decides whether the art is active and the
 * particles are mounted. Layers lie in the order they are written: art, particles, footer, center
 * and, on top, the occasion's text.
 */
import { type ReactNode, useRef } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { VeluLiveArt } from '@/components/cards/live/VeluLiveArt'
import { CardMotion } from '@/components/cards/motion/CardMotion'
import { VELU_CARD_FONT } from '@/components/cards/veluCardFont'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { Text } from '@/components/kit/text/Text'
import { fonts } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { hasCardArt } from '@/data/cardArt/registry'
import type { CardEvent } from '@/data/cards/cardEvents'
import { cardEventView, isVeluCard } from '@/domain/cards/cardEvents'
import type { CardSpec } from '@/domain/records/letters/card'
import { useCardLive } from './useCardLive'

function Occasion({ look: { id, icon, label, line, fg: color }, width }: { look: CardEvent; width: number }) {
  // At a width of 300 the tagline is set in 14.4, with 24 of padding on either side.
  const lineSize = { fontSize: 0.048 * width, marginTop: 0.02 * width, paddingHorizontal: 0.08 * width }
  return (
    <View style={styles.layer}>
      <FontIcon name={icon} size={0.2 * width} color={color} />
      <Text style={{ fontFamily: fonts.display, fontSize: 0.09 * width, marginTop: 0.03 * width, color }}>{label}</Text>
      <Text style={[styles.line, lineSize, { color }, isVeluCard(id) && VELU_CARD_FONT]}>{line}</Text>
    </View>
  )
}

type Props = {
  event: string
  bg?: string | null
  veluLive?: CardSpec['live'] | null
  art?: string | null
  /**
   * Only 'fill' changes anything: 'center' and no value give the same, smaller art.
   */
  artAlign?: 'center' | 'fill'
  /** The occasion's icon, name and tagline. */
  showText?: boolean
  /**
   * This and the footer are drawn in layers with pointerEvents 'none', so a button placed in them
   * would get no touches.
   */
  center?: ReactNode
  footer?: ReactNode
  /** In a list the cover has fewer particles, and rests while it can't be seen. */
  listMotion?: boolean
  /** Gives the cover its size. */
  style?: StyleProp<ViewStyle>
}

/** The front of a greeting card: its colour, its art, and the particles of its occasion. */
export function CardCover({
  event,
  bg,
  veluLive,
  art,
  artAlign,
  showText = true,
  center,
  footer,
  listMotion = false,
  style,
}: Props) {
  const look = cardEventView(event, bg)
  // useCardLive measures this view in the window. Without collapsable={false}, Android could
  // flatten it away and leave nothing to measure.
  const root = useRef<View>(null)
  const isLive = useCardLive(root, listMotion)
  const [size, measure] = useMeasuredSize()
  const { width, height } = size ?? { width: 0, height: 0 }
  // At 300 by 400 a filling art gets 0.94 × 300 = 282; otherwise it is the lesser of 222 and 240,
  // so 222.
  const artSize = artAlign === 'fill' ? 0.94 * Math.min(width, height) : Math.min(0.74 * width, 0.6 * height)
  return (
    <View ref={root} collapsable={false} onLayout={measure} style={[styles.cover, { backgroundColor: look.bg }, style]}>
      {size && (
        <>
          {art && hasCardArt(art) && (
            <View style={styles.layer}>
              <VeluLiveArt id={art} live={veluLive} size={artSize} bg={look.bg} active={isLive} />
            </View>
          )}
          {look.motion && isLive && <CardMotion kind={look.motion} height={height} lite={listMotion} />}
          {footer && <View style={[styles.layer, styles.foot]}>{footer}</View>}
          {center && <View style={styles.layer}>{center}</View>}
          {showText && <Occasion look={look} width={width} />}
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  cover: { overflow: 'hidden' },
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  foot: { justifyContent: 'flex-end' },
  line: { fontFamily: fonts.letter, textAlign: 'center', opacity: 0.9 },
})

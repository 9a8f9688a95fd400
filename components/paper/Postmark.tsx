/*
 * Draws a dated stamp on a fixed plane of 252 by 120 units, which the view box scales to the
 * wanted height. The ring's middle lies at (60, 60); two arcs that are defined but not painted
 * carry the curved lettering, and the date stands between them. The tilt belongs to the view
 * around the drawing, so it turns ring, waves and text as one.
 */
import { useId } from 'react'
import { View } from 'react-native'
import { Circle, Defs, G, Path, Svg, Text, TextPath } from 'react-native-svg'
import { fonts } from '@/components/kit/theme'
import {
  POST_OFFICE,
  POSTMARK_ASPECT,
  POSTMARK_HEIGHT,
  POSTMARK_INKS,
  POSTMARK_RING_DASHES,
  POSTMARK_WAVES,
} from '@/domain/paper/postmark'
import { twoDigits } from '@/domain/time/isoDate'
import { useThemeMode } from '@/stores/look/theme'

type Props = {
  /**
   * Read in the device's time zone, so one moment can show different days in different places.
   */
  date: Date
  /** The height. */
  size?: number
  /** In degrees, around the middle of the ring. */
  angle?: number
}

/** The round, dated stamp of a post office. */
export function Postmark({ date, size = POSTMARK_HEIGHT, angle = -8 }: Props) {
  const ink = POSTMARK_INKS[useThemeMode()]
  // The lettering finds its arc by id, and in a browser ids count for the whole page: two marks
  // must not share them.
  const uid = useId()
  // The aspect has to match the view box, or the drawing gets empty margins and the ring no longer
  // lies where `toRing` expects it.
  const width = size * POSTMARK_ASPECT
  // From the view's middle to the ring's, which is half the height from the left edge. At 252 by
  // 120 it is -66: 126 - 66 = 60.
  const toRing = (size - width) / 2
  // A view turns around its own middle. The last transform acts first: it brings the ring there,
  // then the view is turned and moved back.
  return (
    <View
      aria-hidden
      style={{
        width,
        height: size,
        transform: [{ translateX: toRing }, { rotate: `${angle}deg` }, { translateX: -toRing }],
      }}
    >
      <Svg width={width} height={size} viewBox="0 0 252 120">
        <Defs>
          <Path id={`${uid}top`} d="M27 60A33 33 0 0 1 93 60" />
          <Path id={`${uid}bottom`} d="M19 60A41 41 0 0 0 101 60" />
        </Defs>
        <G opacity={ink.opacity}>
          <G fill="none" stroke={ink.color}>
            <Circle cx={60} cy={60} r={54} strokeWidth={2.6} strokeDasharray={POSTMARK_RING_DASHES} />
            <Circle cx={60} cy={60} r={47} strokeWidth={1} />
            <Path d="M38 63H82" strokeWidth={0.9} />
            <Path d={POSTMARK_WAVES} strokeWidth={2} strokeLinecap="round" />
          </G>
          <G fill={ink.color}>
            <Text fontFamily={fonts.semibold} fontSize={11} letterSpacing={1.6} textAnchor="middle">
              <TextPath href={`#${uid}top`} startOffset="50%">
                {POST_OFFICE}
              </TextPath>
            </Text>
            <Text fontFamily={fonts.semibold} fontSize={9} letterSpacing={2.4} textAnchor="middle">
              <TextPath href={`#${uid}bottom`} startOffset="50%">
                DELIVERED
              </TextPath>
            </Text>
            <Text x={60} y={58} fontFamily={fonts.display} fontSize={11} letterSpacing={1} textAnchor="middle">
              {date.getFullYear()}
            </Text>
            <Text x={60} y={77} fontFamily={fonts.display} fontSize={19} textAnchor="middle">
              {`${twoDigits(date.getMonth() + 1)}.${twoDigits(date.getDate())}`}
            </Text>
          </G>
        </G>
      </Svg>
    </View>
  )
}

import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { vs } from '@/components/kit/scale'
import { DigitTightText } from '@/components/kit/text/DigitTightText'
import { Text } from '@/components/kit/text/Text'
import { fonts, letterText, useColors } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { SignatureView } from '@/components/media/SignatureView'
import type { WrittenSide } from '@/domain/letters/text/signOff'
import { POSTMARK_RISE, postcardPostmarkPlace } from '@/domain/paper/postmark'
import { Postmark } from './Postmark'

const POSTCARD_BACK_PAD = 20
const GAP = vs(24)

/** At the left of the sign-off, where neither the text nor a name is printed over. */
function PostcardPostmark({ date, seed }: { date: Date; seed: string }) {
  const [room, measure] = useMeasuredSize()
  const place = room && postcardPostmarkPlace(seed, room.height)
  return (
    <View onLayout={measure} style={styles.stamped}>
      {place && (
        <View style={{ position: 'absolute', left: place.left, top: place.top }}>
          <Postmark date={date} angle={place.angle} />
        </View>
      )}
    </View>
  )
}

/** As many whole lines as there is room for, the last with an ellipsis. */
function CutText({ text, style }: { text: string; style: StyleProp<TextStyle> }) {
  const [room, measureRoom] = useMeasuredSize()
  // How high a line is depends on the user's letter size.
  const [line, measureLine] = useMeasuredSize()
  return (
    <View onLayout={measureRoom} style={styles.room}>
      <Text numberOfLines={room && line ? Math.max(1, Math.floor(room.height / line.height)) : undefined} style={style}>
        {text}
      </Text>
      <Text aria-hidden onLayout={measureLine} style={[style, styles.probe]}>
        {'\u00A0'}
      </Text>
    </View>
  )
}

type Props = WrittenSide & {
  /** It fills what holds it, and a text that is too long for that gives way to the sign line. */
  fills?: boolean
  /** With a rule above the sign line, and more room below it. */
  letterLike?: boolean
  /** Goes over the letter font. */
  font?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
}

/** The written side of a postcard or a greeting card. */
export function PostcardBack({ body, signText, signature, postmarkDate, seed, fills, letterLike, font, style }: Props) {
  const palette = useColors()
  const { card, soil, stone, hairlineStrong } = palette
  const text = body?.trim() ? body : '(내용 없음)'
  const face = [letterText(palette).body, font]
  return (
    <View
      style={[
        styles.back,
        { backgroundColor: card },
        fills && StyleSheet.absoluteFill,
        letterLike && styles.letterLike,
        style,
      ]}
    >
      {fills ? <CutText text={text} style={face} /> : <Text style={face}>{text}</Text>}
      <View style={styles.foot}>
        {letterLike && <View style={[styles.rule, { backgroundColor: hairlineStrong }]} />}
        <DigitTightText text={signText} style={[styles.signLine, { color: stone[500] }, font]} />
        {signature && (
          <View style={styles.signature}>
            <SignatureView signature={signature} color={soil[800]} pullRight={11} />
          </View>
        )}
        {postmarkDate && <PostcardPostmark date={postmarkDate} seed={seed} />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  back: { padding: POSTCARD_BACK_PAD, justifyContent: 'space-between', gap: GAP, overflow: 'hidden' },
  letterLike: { paddingBottom: vs(40) },
  room: { flex: 1, overflow: 'hidden' },
  probe: { position: 'absolute' },
  foot: { alignItems: 'flex-end' },
  rule: { alignSelf: 'stretch', height: 1, marginTop: vs(46), marginBottom: vs(9) },
  signLine: { fontFamily: fonts.letter, fontSize: 14, lineHeight: 22, textAlign: 'right' },
  signature: { marginTop: vs(8) },
  // From the last words to the edges of the card, where the mark may be cut off.
  stamped: {
    position: 'absolute',
    top: -GAP - POSTMARK_RISE,
    bottom: -POSTCARD_BACK_PAD,
    left: -POSTCARD_BACK_PAD,
    right: -POSTCARD_BACK_PAD,
    pointerEvents: 'none',
  },
})

import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { useMeasuredSize } from '@/components/kit/liquid/useMeasuredSize'
import { vs } from '@/components/kit/scale'
import { DigitTightText } from '@/components/kit/text/DigitTightText'
import { Text } from '@/components/kit/text/Text'
import { fonts, letterText, useColors } from '@/components/kit/theme'
import { SignatureView } from '@/components/media/SignatureView'
import { postcardPostmarkPlace } from '@/domain/paper/postmark'
import type { Signature } from '@/formats/signature'
import { Postmark } from './Postmark'

const POSTCARD_BACK_PAD = 20

function PostcardPostmarkLayer({ date, seed }: { date: Date; seed: string }) {
  const [size, measure] = useMeasuredSize()
  const place = size && postcardPostmarkPlace(seed, size.width, size.height)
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

type Props = {
  body: string | null | undefined
  signText: string
  signature?: Signature | null
  postmarkDate?: Date | null
  /** Fixes the place of the postmark. */
  seed: string
  /** With a rule above the sign line, and more room below it. */
  letterLike?: boolean
  /** Goes over the letter font. */
  font?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
}

/** The written side of a postcard or a greeting card. */
export function PostcardBack({ body, signText, signature, postmarkDate, seed, letterLike, font, style }: Props) {
  const palette = useColors()
  const { card, soil, stone, hairlineStrong } = palette
  return (
    <View style={[styles.back, { backgroundColor: card }, letterLike && styles.letterLike, style]}>
      <Text style={[letterText(palette).body, font]}>{body?.trim() ? body : '(내용 없음)'}</Text>
      <View style={styles.foot}>
        {letterLike && <View style={[styles.rule, { backgroundColor: hairlineStrong }]} />}
        <DigitTightText text={signText} style={[styles.signLine, { color: stone[500] }, font]} />
        {signature && (
          <View style={styles.signature}>
            <SignatureView signature={signature} color={soil[800]} pullRight={11} />
          </View>
        )}
      </View>
      {postmarkDate && <PostcardPostmarkLayer date={postmarkDate} seed={seed} />}
    </View>
  )
}

const styles = StyleSheet.create({
  back: { padding: POSTCARD_BACK_PAD, justifyContent: 'space-between', gap: vs(24) },
  letterLike: { paddingBottom: vs(40) },
  foot: { alignItems: 'flex-end' },
  rule: { alignSelf: 'stretch', height: 1, marginTop: vs(46), marginBottom: vs(9) },
  signLine: { fontFamily: fonts.letter, fontSize: 14, lineHeight: 22, textAlign: 'right' },
  signature: { marginTop: vs(8) },
  stamped: { position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none' },
})

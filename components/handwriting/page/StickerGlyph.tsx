import { useState } from 'react'
// An emoji is a picture here: the kit's Text would scale it with the reader's text size.
import { Image, Text as PlatformText, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { ClipPath, Defs, Path, Svg, Image as SvgImage } from 'react-native-svg'
import { keyedTexts } from '@/domain/keyedTexts'
import { type HandwrittenSticker, stickerHeight } from '@/formats/handwritten/document'
import { hwShapePath } from '@/formats/handwritten/shapes'
import { toAbsolute } from '@/services/media/mediaPaths'

const FADE_IN_MS = 120

const stickerTextStyle = (size: number): TextStyle => ({
  width: size,
  fontSize: 0.78 * size,
  lineHeight: size,
  textAlign: 'center',
  textAlignVertical: 'center',
  includeFontPadding: false,
  // Some systems draw an emoji as faint as the colour of its text.
  color: '#000000',
})

/** Where a sticker lies on a page of `scale` pixels to the unit; with no side shorter than `leastSide`. */
export function stickerBox(sk: HandwrittenSticker, scale: number, leastSide = 0) {
  const [width, height] = [Math.max(leastSide, sk.z * scale), Math.max(leastSide, stickerHeight(sk) * scale)]
  return {
    position: 'absolute',
    left: sk.x * scale - width / 2,
    top: sk.y * scale - height / 2,
    width,
    height,
    transform: [{ rotate: `${sk.a}deg` }],
  } satisfies ViewStyle
}

/** Keys that stay with their stickers when the order changes, so that no photo is loaded anew. */
export const stickerKeys = (stickers: HandwrittenSticker[]) =>
  keyedTexts(stickers.map(({ e, u }) => u ?? e)).map(({ key }) => key)

let clips = 0
const newClipId = () => `hwc${++clips}`

function PhotoSticker({ sk, side, h }: { sk: HandwrittenSticker; side: number; h: number }) {
  const [clip] = useState(newClipId)
  const source = { uri: toAbsolute(sk.u) }
  const mask = hwShapePath(sk.m)
  if (!mask)
    return <Image source={source} resizeMode="contain" fadeDuration={FADE_IN_MS} style={{ width: side, height: h }} />
  return (
    <Svg width={side} height={side} viewBox="0 0 100 100">
      <Defs>
        <ClipPath id={clip}>
          <Path d={mask} />
        </ClipPath>
      </Defs>
      <SvgImage
        href={source}
        width={100}
        height={100}
        preserveAspectRatio="xMidYMid slice"
        clipPath={`url(#${clip})`}
      />
    </Svg>
  )
}

/** One sticker at its place on a page of `scale` pixels to the unit. */
export function StickerGlyph({ sk, scale }: { sk: HandwrittenSticker; scale: number }) {
  const box = stickerBox(sk, scale)
  return (
    <View aria-hidden style={[box, styles.sticker]}>
      {sk.u ? (
        <PhotoSticker sk={sk} side={box.width} h={box.height} />
      ) : (
        <PlatformText allowFontScaling={false} style={stickerTextStyle(box.width)}>
          {sk.e}
        </PlatformText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  sticker: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
})

/*
 * Decodes a handwritten body and draws its pages in a column as wide as the space it is given. The
 * body is decoded and trimmed first, then the layout event supplies the width, and only then are
 * pages drawn. With zoom on, the stack sits in a pinch area and a tapped page opens in the full
 * viewer; otherwise it is a plain column of images.
 */
import { type ReactNode, useMemo, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { PinchZoom } from '@/components/media/PinchZoom'
import { decodeHandwritten, type HandwrittenDoc, trimHandwritten } from '@/formats/handwritten/document'
import { HandwritingFullViewer } from './HandwritingFullViewer'
import { HandwritingPageView } from './HandwritingPageView'

type StackProps = { doc: HandwrittenDoc; width: number; gap: number; bleedX: number; bleedTop: number }

/**
 * With a handler the page is a button, without one an image, so a screen reader never announces a
 * button that does nothing.
 */
function Sheet({ name, onPress, children }: { name: string; onPress?: () => void; children: ReactNode }) {
  return onPress ? (
    <Pressable role="button" aria-label={`${name} 크게 보기`} onPress={onPress}>
      {children}
    </Pressable>
  ) : (
    <View accessible role="img" aria-label={name}>
      {children}
    </View>
  )
}

function Stack({
  doc,
  gap,
  bleedTop,
  onOpen,
  ...look
}: StackProps & { flat: boolean; onOpen?: (index: number) => void }) {
  // Only the first page gets bleedTop, since the others have a page above them. Unless flat, the
  // column is fixed to the measured width.
  return (
    <View style={[{ gap }, !look.flat && { width: look.width }]}>
      {doc.pages.map((page, index) => {
        // Counts from 1 for the reader, while onOpen gets the index from 0.
        const name = `손글씨 편지 ${index + 1}쪽`
        return (
          <Sheet key={name} name={name} onPress={onOpen && (() => onOpen(index))}>
            <HandwritingPageView {...page} {...look} ratio={doc.r} bleedTop={index ? 0 : bleedTop} />
          </Sheet>
        )
      })}
    </View>
  )
}

/**
 * The overlay draws a second stack without onOpen, so its pages aren't buttons.
 */
function ZoomableStack(stack: StackProps) {
  const { card } = useColors()
  // Null means closed. Page 0 is a valid index, so test against null and not for truthiness.
  const [open, setOpen] = useState<number | null>(null)
  // The pinch area is widened by the bleed on both sides and moved back by it: a width of 300 with
  // bleedX 10 gives 320, starting at -10.
  const { doc, width, bleedX, bleedTop } = stack
  return (
    <>
      <PinchZoom
        style={{ width: width + 2 * bleedX, marginLeft: -bleedX, marginTop: -bleedTop }}
        renderOverlay={() => (
          <View style={{ backgroundColor: card }}>
            <Stack {...stack} flat />
          </View>
        )}
      >
        <Stack {...stack} flat onOpen={setOpen} />
      </PinchZoom>
      <HandwritingFullViewer doc={doc} visible={open !== null} initialIndex={open ?? 0} onClose={() => setOpen(null)} />
    </>
  )
}

type Props = Partial<Pick<StackProps, 'gap' | 'bleedX' | 'bleedTop'>> & {
  body: string
  /** Two fingers enlarge the pages, and a tap opens one. */
  zoomable?: boolean
}

/** All pages of a handwritten body, one below the other. */
export function HandwritingLetterView({ body, gap = 14, bleedX = 0, bleedTop = 0, zoomable = true }: Props) {
  const { soil } = useColors()
  // Stays 0 until the first usable layout, and no page is drawn before that.
  const [room, setRoom] = useState(0)
  // Memoized on the body, so a new width or an opened page doesn't decode the letter again.
  const doc = useMemo(() => {
    const whole = decodeHandwritten(body)
    return whole && trimHandwritten(whole)
  }, [body])
  // This return must stay below the hooks, which have to run in the same order on each render.
  if (!doc) return <Text style={[styles.failure, { color: soil[700] }]}>(손글씨를 불러오지 못했어요)</Text>

  const stack = { doc, gap, width: room, bleedX, bleedTop }
  return (
    <View
      testID="handwriting"
      style={styles.pages}
      // A browser gives a covered screen no width: the pages keep theirs, and the reader their place.
      onLayout={({ nativeEvent: { layout } }) => layout.width >= 1 && setRoom(Math.floor(layout.width))}
    >
      {room > 0 && (zoomable ? <ZoomableStack {...stack} /> : <Stack {...stack} flat={false} />)}
    </View>
  )
}

const styles = StyleSheet.create({
  pages: { width: '100%' },
  failure: { fontSize: 16, lineHeight: 24 },
})

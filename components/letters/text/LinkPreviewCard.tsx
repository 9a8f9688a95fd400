/*
 * Shows the page behind a link as a card that opens it outside the app, or a row with a spinner
 * while the preview is still being fetched. `useCardImage` decides the card's shape: it returns
 * props for the image, or null, and then the card turns into a row with a link icon. A failed
 * picture goes through one delayed retry before it is reported and dropped, and the title and
 * domain stay throughout.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { openOutside } from '@/device/sharing/browser'
import type { LinkPreview } from '@/domain/records/letters/linkPreview'
import { reportImageFailure } from '@/services/letters/linkPreview'

const RETRY_AFTER_MS = 1500

/** A picture that fails is asked for once more, past every cache, and then given up. */
function useCardImage(image: string | null) {
  // Moves one way: a first error leads to `waiting`, the timer to `second`, and another error to
  // `failed`. Further errors while waiting set the same state, so they do not restart the timer.
  const [attempt, setAttempt] = useState<'first' | 'waiting' | 'second' | 'failed'>('first')
  useEffect(() => {
    if (attempt !== 'waiting') return
    const timer = setTimeout(() => setAttempt('second'), RETRY_AFTER_MS)
    // Stops the timer when the card goes away during the wait.
    return () => clearTimeout(timer)
  }, [attempt])

  if (!image || attempt === 'failed') return null
  // `waiting` returns the same source as `first`, so the address changes only when the pause is
  // over.
  if (attempt !== 'second') return { source: { uri: image }, onError: () => setAttempt('waiting') }
  // The extra parameter makes the address a new one for caches that go by address. It joins an
  // existing query with `&`: `/a?w=1` becomes `/a?w=1&r=1`, and `/a` becomes `/a?r=1`.
  return {
    source: { uri: `${image}${image.includes('?') ? '&' : '?'}r=1`, cache: 'reload' as const },
    // The report names the picture's own address, without the `r=1` of the retry.
    onError: () => {
      setAttempt('failed')
      reportImageFailure(image)
    },
  }
}

/**
 * Calls a hook, so it must run on every render of its component and never behind a condition.
 */
function useFrame() {
  const { card, soil } = useColors()
  return [styles.frame, { backgroundColor: card, borderColor: soil[100] }]
}

const Thumbnail = ({ children }: { children: ReactNode }) => (
  <View style={[styles.thumbnail, { backgroundColor: useColors().soil[75] }]}>{children}</View>
)

function LoadingRow({ style }: { style: StyleProp<ViewStyle> }) {
  const { stone } = useColors()
  return (
    <View style={[useFrame(), styles.row, style]}>
      <Thumbnail>
        <Spinner size={16} />
      </Thumbnail>
      <View style={styles.besideThumbnail}>
        <Text style={[styles.description, { color: stone[500] }]}>링크 미리보기를 가져오는 중</Text>
      </View>
    </View>
  )
}

function Card({ preview, style }: { preview: LinkPreview; style: StyleProp<ViewStyle> }) {
  const { soil, stone } = useColors()
  const image = useCardImage(preview.image)
  // Without a picture the frame is laid out as a row, with the icon beside the words. When a
  // picture is given up, the card changes to that shape while it is on screen.
  return (
    <PressCard role="link" onPress={() => openOutside(preview.url)} style={[useFrame(), !image && styles.row, style]}>
      {image ? (
        <Image {...image} aria-hidden style={[styles.image, { backgroundColor: soil[75] }]} />
      ) : (
        <Thumbnail>
          <FontIcon name="link" size={20} color={stone[400]} />
        </Thumbnail>
      )}
      <View style={image ? styles.belowImage : styles.besideThumbnail}>
        <Text numberOfLines={2} style={[styles.title, { color: soil[900] }]}>
          {preview.title}
        </Text>
        {!!preview.description && (
          <Text numberOfLines={2} style={[styles.description, { color: soil[700] }]}>
            {preview.description}
          </Text>
        )}
        <Text numberOfLines={1} style={[styles.domain, { color: stone[500] }]}>
          {preview.domain}
        </Text>
      </View>
    </PressCard>
  )
}

type Props = { preview: LinkPreview | null | undefined; loading?: boolean; style?: StyleProp<ViewStyle> }

/** The page that a letter links to: its picture, title and site. */
export function LinkPreviewCard({ preview, loading = false, style }: Props) {
  if (loading) return <LoadingRow style={style} />
  // The key gives a card with another picture a fresh state. Without it, a new picture would
  // inherit `failed` from the one before and never be tried. A missing preview draws nothing.
  return preview && <Card key={preview.image} preview={preview} style={style} />
}

/**
 * The picture's height follows from its width: 382 across gives 382 / 1.91 = 200. The frame's
 * hidden overflow clips it to the rounded corners.
 */
const styles = StyleSheet.create({
  frame: { borderRadius: radius.md, borderWidth: 1, overflow: 'hidden' },
  row: { flexDirection: 'row' },
  image: { width: '100%', aspectRatio: 1.91 },
  thumbnail: { width: 84, minHeight: 84, alignItems: 'center', justifyContent: 'center' },
  belowImage: { padding: vs(12), gap: vs(4) },
  besideThumbnail: { flex: 1, justifyContent: 'center', padding: vs(10), gap: vs(3) },
  title: { fontSize: 15, lineHeight: 20, fontWeight: '700' },
  description: { fontSize: 13, lineHeight: 18 },
  domain: { fontSize: 12, marginTop: vs(4) },
})

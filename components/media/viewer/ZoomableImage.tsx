import { type ReactNode, useState } from 'react'
import { Animated, Image, StyleSheet, View } from 'react-native'
import { Spinner } from '@/components/kit/states/Spinner'
import { AiBadge } from '@/components/media/AiBadge'
import { usePhotoRatio } from '@/components/media/photoRatio'
import type { PictureZoom } from './pictureZoom'

const AREA_SHARE = 0.78
/** The shape that the badge expects of the picture: its width by its height. */
const AI_PICTURE_RATIO = 4 / 3
const BADGE_INSET = 10

/** The height of what a page shows. */
export const imageAreaHeight = (pageHeight: number) => AREA_SHARE * pageHeight

/** White behind the picture alone: black lines on a clear ground would be lost in the black viewer. */
function ClearGround({ uri, width, height }: { uri: string; width: number; height: number }) {
  const ratio = usePhotoRatio(uri)
  if (!ratio) return null
  const ground = {
    width: Math.floor(Math.min(width, height * ratio)),
    height: Math.floor(Math.min(height, width / ratio)),
  }
  return (
    <View style={[styles.ground, ground, { left: (width - ground.width) / 2, top: (height - ground.height) / 2 }]} />
  )
}

type Props = {
  uri: string
  width: number
  height: number
  /** How the viewer has enlarged the page. */
  zoom?: PictureZoom['style'] | false
  /** Draws the page's content in place of the picture. */
  render?: (width: number, height: number) => ReactNode
  aiBadge?: boolean
}

/** One page of the photo viewer. */
export function ZoomableImage({ uri, width, height, zoom, render, aiBadge = false }: Props) {
  const [isLoading, setLoading] = useState(!render)
  const areaHeight = imageAreaHeight(height)
  const pictureWidth = Math.min(width, areaHeight * AI_PICTURE_RATIO)
  const badge = {
    top: (areaHeight - pictureWidth / AI_PICTURE_RATIO) / 2 + BADGE_INSET,
    right: (width - pictureWidth) / 2 + BADGE_INSET,
  }
  return (
    <View style={[styles.page, { width, height }]}>
      <Animated.View style={[{ width, height: areaHeight }, zoom]}>
        {render ? (
          render(width, areaHeight)
        ) : (
          <>
            <ClearGround uri={uri} width={width} height={areaHeight} />
            <Image
              source={{ uri }}
              resizeMode="contain"
              fadeDuration={0}
              style={StyleSheet.absoluteFill}
              onLoad={() => setLoading(false)}
              onError={() => setLoading(false)}
            />
          </>
        )}
        {aiBadge && <AiBadge style={[styles.badge, badge]} />}
      </Animated.View>
      {isLoading && <Spinner size={36} color="#FFFFFF" style={styles.spinner} />}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center' },
  ground: { position: 'absolute', backgroundColor: '#FFFFFF' },
  spinner: { position: 'absolute' },
  badge: { position: 'absolute' },
})

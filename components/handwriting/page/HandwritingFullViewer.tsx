/*
 * Shows the pages of a handwritten document in the photo viewer, which calls renderPage to draw a
 * sheet instead of loading an image.
 */
import { StyleSheet, View } from 'react-native'
import { useColors } from '@/components/kit/theme'
import { PhotoViewer } from '@/components/media/viewer/PhotoViewer'
import type { HandwrittenDoc } from '@/formats/handwritten/document'
import { HandwritingPageView } from './HandwritingPageView'

const MARGINS = 24

type Props = { doc: HandwrittenDoc; visible: boolean; initialIndex?: number; onClose: () => void }

/** Handwritten pages one by one over the whole window. */
export function HandwritingFullViewer({ doc: { r, pages }, initialIndex = 0, ...viewer }: Props) {
  const { card } = useColors()
  const renderPage = (index: number, areaWidth: number, areaHeight: number) => {
    const page = pages[index]
    // The ratio r is height over width, so the sheet takes the tighter of two limits. With r 1.3,
    // an area of 400 by 650 gives min(376, 500) = 376 wide and 488 high.
    const width = Math.floor(Math.min(areaWidth - MARGINS, areaHeight / r))
    return (
      <View style={[styles.sheet, { width, height: Math.floor(width * r), backgroundColor: card }]}>
        {page && <HandwritingPageView {...page} ratio={r} width={width} />}
      </View>
    )
  }
  // The photos are only distinct names, one for each page.
  return (
    <PhotoViewer
      {...viewer}
      photos={pages.map((_, index) => `hw-page-${index}`)}
      initialIndex={initialIndex}
      showDownload={false}
      renderPage={renderPage}
    />
  )
}

const styles = StyleSheet.create({ sheet: { margin: 'auto', borderRadius: 6, overflow: 'hidden' } })

/*
 * Shows one page of the letter at the largest size that fits the window, as paper with the sticker
 * layer and the canvas on it. It keeps no state of its own: the page, tool and selection come from
 * `studio`, and each change goes back as a step through `dispatch`. The tool decides whether
 * fingers reach the stickers or the canvas beneath them.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useIsTablet } from '@/components/kit/scale'
import { CARD_SHADOW, radius, useColors } from '@/components/kit/theme'
import { PaperLayer } from '@/components/paper/PaperLayer'
import { paperCardStyle } from '@/components/paper/paperCardStyle'
import { CLIPPED } from '@/device/drawing/clipped'
import { useWindowSize } from '@/device/drawing/windowSize'
import { currentPage, type Studio, type StudioStep } from '@/domain/handwriting/studio'
import { paperInfo, paperTopGap } from '@/domain/paper/papers'
import { HW_MAX_POINTS_TOTAL, pointCount } from '@/formats/handwritten/document'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { useThemeMode } from '@/stores/look/theme'
import { HandwritingCanvas, type Pen } from './HandwritingCanvas'
import { StickerLayer } from './StickerLayer'
import { PAGER_HEIGHT } from './StudioPager'
import { TOOLBAR_HEIGHT } from './StudioToolbar'
import { TOP_BAR_HEIGHT } from './StudioTopBar'

const MARGINS_ABOVE_AND_BELOW = 24
const PHONE = { margins: 24, widest: 640 }
const TABLET = { margins: 48, widest: 820 }

/** The whole page shows at once, however low the window: there is no finger left to scroll with. */
function usePageWidth(ratio: number, topGap: number) {
  const window = useWindowSize()
  const { top, bottom } = useSafeAreaInsets()
  const { margins, widest } = useIsTablet() ? TABLET : PHONE
  // Includes the gap above the paper, since the sheet's top margin uses up height as well.
  const taken = top + bottom + TOP_BAR_HEIGHT + TOOLBAR_HEIGHT + PAGER_HEIGHT + MARGINS_ABOVE_AND_BELOW + topGap
  // The tightest limit wins. On a phone window of 390 by 844 with 300 taken and a ratio of 1.4,
  // the width allows 366 and the height 388, so the page is 366 wide. Where the bars take more
  // than the whole height the result would be negative; the least width of 1 keeps it above zero,
  // as the canvas divides by it.
  return Math.max(1, Math.floor(Math.min(window.width - margins, (window.height - taken) / ratio, widest)))
}

type Props = { studio: Studio; dispatch: (step: StudioStep) => void; pen: Pen }

/** The sheet on the desk: the letter's stationery, with the stickers and strokes of one page. */
export function StudioPage({ studio, dispatch, pen }: Props) {
  const { card } = useColors()
  const ownPaper = useAuthStore(store => store.user?.stationery)
  // The stationery of the draft comes first, and the user's own is used only when the draft has
  // none.
  const paper = paperInfo(useMessageStore(store => store.draft.stationery) ?? ownPaper)
  const paperStyle = paperCardStyle(paper.id, useThemeMode())
  const { doc, index, tool, selected } = studio
  const { strokes, stickers } = currentPage(studio)
  const marginTop = paperTopGap(paper.id)
  // The gap has to be the same one that the sheet gets as its margin below, or the page would no
  // longer fit the height.
  const width = usePageWidth(doc.r, marginTop)
  const size = { width, height: width * doc.r }
  const corners = { borderRadius: paper.radius ?? radius.lg }
  // Later styles win: the paper may replace the card colour and corners, but not the side spacing
  // in `styles.sheet`, the size or the top margin. Keyed by `index`, the layers are mounted anew
  // on each page, so an unfinished stroke or erasure does not carry over. The clip is on the inner
  // view, as on the sheet itself it could cut off the shadow. With the sticker tool the canvas is
  // given the pen, but the active layer above it takes the touches.
  return (
    <View style={[{ backgroundColor: card }, CARD_SHADOW, corners, paperStyle, styles.sheet, size, { marginTop }]}>
      <PaperLayer id={paper.id} seed="handwriting" {...size} />
      <View key={index} style={[CLIPPED, corners]}>
        <StickerLayer
          width={width}
          ratio={doc.r}
          stickers={stickers}
          active={tool === 'sticker'}
          selected={selected}
          onSelect={selected => dispatch({ type: 'select', selected })}
          onCommit={stickers => dispatch({ type: 'stickers', stickers })}
        >
          <HandwritingCanvas
            width={width}
            ratio={doc.r}
            strokes={strokes}
            tool={tool === 'eraser' ? 'eraser' : 'pen'}
            pen={pen}
            pointsLeft={HW_MAX_POINTS_TOTAL - pointCount(doc.pages)}
            onCommit={strokes => dispatch({ type: 'strokes', strokes })}
          />
        </StickerLayer>
      </View>
    </View>
  )
}

// A paper that reaches over the margin beside a letter stays in the middle here.
const styles = StyleSheet.create({ sheet: { marginLeft: 0, paddingLeft: 0 } })

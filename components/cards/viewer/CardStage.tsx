/*
 * Shows a letter as a card that opens: it measures its container, then draws a FoldedCard while
 * the spread is shut and an OpenCard while it is open. Stage builds the pages for both, so the
 * same title, middle and last page appear during the folding and after it. The page and the open
 * state come from useSpread; useStageGestures supplies the tap, the pan handlers and the zoom, and
 * CardControls offers zooming and opening by button.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { Inert } from '@/device/input/focus/inert'
import { SWIPED_PAGES, sideKeys } from '@/device/input/scrolling/swipedPages'
import { cardSize } from '@/domain/cards/picking'
import { typedTitle } from '@/domain/delivery/letterRecord'
import { CardControls } from './CardControls'
import { type CardStageData, hasNarration } from './cardStageData'
import { FoldedCard } from './FoldedCard'
import { OpenCard } from './OpenCard'
import { MessageFace, NarrationFace, Page, PhotoFace, PreviewHint, TitleFace, TurnButton } from './pages'
import { TextFace } from './TextFace'
import { LAST_PAGE, MIDDLE_PAGE, TITLE_PAGE, useSpread } from './useSpread'
import { MIN_ZOOM, useStageGestures } from './useStageGestures'

const POSTER_HINT = '낭독 영상이 있을 때만 이렇게 나와요\n영상이 없으면 카드 본문이 나와요'
const PHOTO_HINT = '사진·영상을 첨부하면 이렇게 보여요\n첨부하지 않으면 카드에 어울리는\n기본 문구가 자동으로 나와요'

type Props = {
  d: CardStageData
  /** A sample: it answers a tap at once, explains its pages, and has neither zoom nor controls. */
  preview?: boolean
  /** How much of the open card shows; by default as much as fills the screen when it is zoomed out. */
  spreadW?: number
  /** An opening begins. */
  onOpen?: () => void
  onPhase?: (isOpen: boolean) => void
}

function Stage({ d, preview = false, spreadW, onOpen, onPhase, width }: Props & { width: number }) {
  // Without a title there is nothing to see before the letter.
  const hasTitle = typedTitle(d.title).trim() !== ''
  const spread = useSpread(hasTitle ? TITLE_PAGE : MIDDLE_PAGE, onOpen)
  const { isOpen, page, flip } = spread
  const [textOverflows, setTextOverflows] = useState(false)
  // A page whose content scrolls gives up the pinch. On an open card the last page counts as
  // scrolling in any case, the middle one only once its text has reported an overflow through
  // onScrolls.
  const pageScrolls = isOpen && (page === LAST_PAGE || (page === MIDDLE_PAGE && textOverflows))
  const gestures = useStageGestures({ spread, pageWidth: width, preview, canPinch: !preview && !pageScrolls })
  // Reads the latest onPhase without making it a dependency, so a parent that passes a new
  // function on a render causes no extra report. The effect also runs at mount and reports the
  // state the card starts in.
  const reportPhase = useEffectEvent((isOpen: boolean) => onPhase?.(isOpen))
  useEffect(() => void reportPhase(isOpen), [isOpen])

  const size = cardSize(width)
  // The stage is widened on both sides by a negative margin: a spreadW of 500 over a width of 300
  // gives (500 - 300) / 2 = 100. A spreadW below the width gives 0, so the stage doesn't become
  // narrower than the card.
  const margin = Math.round((Math.max(spreadW ?? (width + 40) / MIN_ZOOM, width) - width) / 2)
  const face = { d, onTap: gestures.tap }
  const text = { ...face, height: size.height, onScrolls: setTextOverflows }
  const hasBack = hasNarration(d)
  const hasPhotos = d.photos.length > 0

  // A card without a title begins at its middle page, and its first page is inert until it is the
  // page in view.
  const first = (
    <Page key="first" index={TITLE_PAGE} size={size}>
      <Inert when={!hasTitle && page !== TITLE_PAGE}>
        <TitleFace {...face} isOpen={isOpen} />
      </Inert>
    </Page>
  )
  const middle = (
    <Page key="middle" index={MIDDLE_PAGE} size={size}>
      {hasBack ? <NarrationFace {...face} isCovered={!isOpen || spread.isFlipped} /> : <TextFace {...text} />}
      {hasBack && <TurnButton label="내용 보기" onPress={() => flip(true)} />}
      {hasBack && preview && <PreviewHint text={POSTER_HINT} />}
    </Page>
  )
  const reverse = (
    <Page key="reverse" index={MIDDLE_PAGE} size={size}>
      <TextFace {...text} intro={spread.flipCount} />
      <TurnButton label="영상 보기" onPress={() => flip(false)} />
    </Page>
  )
  const last = (
    <Page key="last" index={LAST_PAGE} size={size}>
      {hasPhotos ? <PhotoFace {...face} /> : <MessageFace {...face} width={width} />}
      {hasPhotos && preview && <PreviewHint text={PHOTO_HINT} />}
    </Page>
  )
  const front = [first, middle, last]
  // Only the middle page has another side; the first and last are the same elements in both rows.
  const back = hasBack ? [first, reverse, last] : undefined
  const place = { height: size.height, marginHorizontal: -margin, transform: [{ scale: gestures.zoom }] }

  return (
    <View {...sideKeys(isOpen ? by => spread.slideTo(page + by) : null)}>
      <Animated.View style={[styles.stage, SWIPED_PAGES, place]} {...gestures.panHandlers}>
        {isOpen ? (
          <OpenCard size={size} spread={spread} front={front} back={back} flat={preview} />
        ) : (
          <FoldedCard {...face} size={size} spread={spread} pages={front} />
        )}
      </Animated.View>
      {!preview && <CardControls spread={spread} isZoomedOut={gestures.isZoomedOut} onZoom={gestures.toggleZoom} />}
    </View>
  )
}

/** A letter as a folded paper card, as wide as its container. A tap unfolds it into three pages. */
export function CardStage(props: Props) {
  const [size, measure] = useMeasuredSize()
  return (
    <View onLayout={measure} style={styles.viewer}>
      {size && <Stage {...props} width={Math.round(size.width)} />}
    </View>
  )
}

const styles = StyleSheet.create({
  viewer: { alignSelf: 'stretch', minHeight: 1 },
  stage: { zIndex: 1 },
})

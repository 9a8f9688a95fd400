import { createRef, useEffect, useState } from 'react'
import {
  Animated,
  Easing,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
} from 'react-native'
import { clamp } from '@/domain/math/clamp'

const CENTER_AFTER_MS = 60
/** So long after a chip was to be centred, the row may still be settling. */
const SETTLING_MS = 600
const RELEASE_MS = 150
const REPLAY_PAUSE_MS = 250

type Options = {
  /** Shows the far end of the row for a moment, then glides back to the chosen chip. */
  introPeek?: boolean
  introPad?: number
  introCenter?: boolean
  introPauseMs?: number
  /** How many chips the peek goes past at most. */
  introMaxPeekChips?: number
  /** The length of the glide; without it the row scrolls as usual and `onIntroComplete` is not called. */
  introEaseOutMs?: number
  /** Keeps the row at its end for now, and plays the intro afterwards. */
  holdAtEnd?: boolean
  onIntroComplete?: () => void
}

function createChipRow() {
  const scrollRef = createRef<ScrollView>()
  const chips = new Map<string, { x: number; width: number }>()
  let options: Options = {}
  let offset = 0
  let visibleWidth = 0
  let contentWidth = 0
  /** The chosen chip: where the intro ends. */
  let target: string | null = null
  let centered: { key: string; at: number; isWaiting: boolean } | null = null
  let isIntroDone = false
  let isReplay = false
  let wasHolding = false
  let centering: ReturnType<typeof setTimeout> | undefined
  let pause: ReturnType<typeof setTimeout> | undefined

  const scrollTo = (x: number, animated = true) => scrollRef.current?.scrollTo({ x, animated })
  const glide = new Animated.Value(0)
  glide.addListener(({ value }) => scrollTo(value, false))

  const endOffset = () => Math.max(0, contentWidth - visibleWidth)
  const centerOffset = ({ x, width }: { x: number; width: number }) =>
    clamp(x + width / 2 - visibleWidth / 2, 0, endOffset())
  const isHolding = () => !!options.holdAtEnd && !isIntroDone
  const jumpToEnd = () => {
    if (endOffset() > 0) scrollTo(endOffset(), false)
  }

  const scrollToChip = (key: string, pad = 16, alignStart = false) => {
    target = key
    const chip = chips.get(key)
    if (isHolding() || !chip || !visibleWidth) return
    const right = chip.x + chip.width
    if (alignStart || chip.x < offset) scrollTo(Math.max(0, chip.x - pad))
    else if (right > offset + visibleWidth) scrollTo(right - visibleWidth + pad)
  }

  const centerSoon = () => {
    clearTimeout(centering)
    centering = setTimeout(() => {
      const chip = centered && chips.get(centered.key)
      if (!centered || !chip || !visibleWidth) return
      centered.isWaiting = false
      scrollTo(centerOffset(chip))
    }, CENTER_AFTER_MS)
  }
  const centerAgain = () => {
    if (centered && (centered.isWaiting || Date.now() - centered.at < SETTLING_MS)) centerSoon()
  }

  const peekOffset = () => {
    const places = [...chips.values()].map(({ x }) => x).sort((a, b) => a - b)
    const farthest = options.introMaxPeekChips && !isReplay ? places.at(-1 - options.introMaxPeekChips) : undefined
    return clamp(farthest ?? endOffset(), 0, endOffset())
  }
  const glideBack = () => {
    const { introEaseOutMs, introPad = 16, introCenter } = options
    if (target === null) return
    if (!introEaseOutMs) return scrollToChip(target, introPad, true)
    const chip = chips.get(target)
    if (!chip) return
    Animated.timing(glide, {
      toValue: introCenter ? centerOffset(chip) : clamp(chip.x - introPad, 0, endOffset()),
      duration: introEaseOutMs,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    }).start(({ finished }) => {
      if (finished) options.onIntroComplete?.()
    })
  }
  const tryIntro = () => {
    if (!options.introPeek || isIntroDone || isHolding() || !visibleWidth || !contentWidth) return
    if (contentWidth <= visibleWidth) return options.onIntroComplete?.()
    isIntroDone = true
    glide.setValue(peekOffset())
    clearTimeout(pause)
    pause = setTimeout(glideBack, isReplay ? REPLAY_PAUSE_MS : (options.introPauseMs ?? 1000))
    isReplay = false
  }
  const onWidthChange = () => {
    if (isHolding()) jumpToEnd()
    tryIntro()
    centerAgain()
  }

  return {
    follow: (latest: Options) => {
      options = latest
    },
    hold: () => {
      wasHolding = true
      jumpToEnd()
    },
    /** Plays the intro when the row was held. */
    release: () => {
      if (!wasHolding) return
      wasHolding = false
      isReplay = true
      isIntroDone = false
      const timer = setTimeout(tryIntro, RELEASE_MS)
      return () => clearTimeout(timer)
    },
    stop: () => {
      clearTimeout(centering)
      clearTimeout(pause)
      glide.stopAnimation()
    },
    row: {
      scrollRef,
      onChipLayout:
        (key: string) =>
        ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
          chips.set(key, layout)
          if (key === centered?.key) centerAgain()
        },
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        offset = nativeEvent.contentOffset.x
      },
      onScrollViewLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        visibleWidth = nativeEvent.layout.width
        onWidthChange()
      },
      onContentSizeChange: (width: number) => {
        contentWidth = width
        onWidthChange()
      },
      /** Brings a chip into view; it becomes the chosen one. */
      scrollToChip,
      /** Centres a chip, as soon as the row has been laid out. */
      centerChip: (key: string) => {
        target = key
        centered = { key, at: Date.now(), isWaiting: true }
        centerSoon()
      },
      replayIntro: () => {
        isIntroDone = false
        tryIntro()
      },
    },
  }
}

/** Scrolls a row of chips to the chosen one. */
export function useAutoScrollChip(options: Options = {}) {
  const [{ follow, hold, release, stop, row }] = useState(createChipRow)
  useEffect(() => follow(options))
  useEffect(() => (options.holdAtEnd ? hold() : release()), [options.holdAtEnd, hold, release])
  useEffect(() => stop, [stop])
  return row
}

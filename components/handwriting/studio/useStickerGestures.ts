import { useEffect, useRef, useState } from 'react'
import type { GestureResponderEvent } from 'react-native'
import { followFingers } from '@/components/media/fingers'
import { elasticSize, springOffset } from '@/domain/handwriting/stickers'
import { type HandwrittenSticker, HW_STICKER_MAX, HW_STICKER_MIN } from '@/formats/handwritten/document'

const TAP_PX = 2

/** A sticker of the page, and how it shows for the moment. */
type Live = { of: HandwrittenSticker; shown: HandwrittenSticker }

type Owner = {
  /** Pixels to the page unit. */
  scale: number
  onTouch: (sticker: HandwrittenSticker) => void
  /** The fingers have left the sticker so. Gives the sticker that is on the page from now on. */
  onRelease: (sticker: HandwrittenSticker, moved: HandwrittenSticker) => HandwrittenSticker
}

const untouched = () => ({ follow: followFingers(), dx: 0, dy: 0, spread: 1, turn: 0, isMoving: false })

/** Lets one finger move a sticker, and two enlarge and turn it as well; the second may land anywhere. */
export function useStickerGestures({ scale, onTouch, onRelease }: Owner) {
  const [live, setLive] = useState<Live | null>(null)
  const touch = useRef(untouched())
  const frame = useRef(0)
  useEffect(() => () => cancelAnimationFrame(frame.current), [])

  const underFingers = (sticker: HandwrittenSticker): HandwrittenSticker => {
    const { dx, dy, spread, turn, isMoving } = touch.current
    if (!isMoving) return sticker
    const { x, y, z, a } = sticker
    return { ...sticker, x: x + dx / scale, y: y + dy / scale, z: elasticSize(z * spread), a: a + turn }
  }
  // Only for the eye: the sticker has its size already, and whatever changes it next ends this.
  const springBack = (sticker: HandwrittenSticker, stretch: number, since: number) => {
    const offset = springOffset(stretch, (Date.now() - since) / 1000)
    if (offset === null) return setLive(null)
    setLive({ of: sticker, shown: { ...sticker, z: Math.round(sticker.z + offset) } })
    frame.current = requestAnimationFrame(() => springBack(sticker, stretch, since))
  }

  const handlersOf = (sticker: HandwrittenSticker) => {
    const release = () => {
      const moved = underFingers(sticker)
      const settled = onRelease(sticker, moved)
      if (moved.z < HW_STICKER_MIN || moved.z > HW_STICKER_MAX) springBack(settled, moved.z - settled.z, Date.now())
      else setLive(null)
    }
    return {
      onStartShouldSetResponder: () => true,
      onResponderTerminationRequest: () => false,
      onResponderGrant: (event: GestureResponderEvent) => {
        cancelAnimationFrame(frame.current)
        setLive(null)
        touch.current = untouched()
        touch.current.follow(event)
        onTouch(sticker)
      },
      onResponderMove: (event: GestureResponderEvent) => {
        const sum = touch.current
        const { count, dx, dy, spread, turn } = sum.follow(event)
        sum.dx += dx
        sum.dy += dy
        sum.spread *= spread
        sum.turn += turn
        if (count > 1 || Math.hypot(sum.dx, sum.dy) >= TAP_PX) sum.isMoving = true
        setLive({ of: sticker, shown: underFingers(sticker) })
      },
      onResponderRelease: release,
      onResponderTerminate: release,
    }
  }
  return { handlersOf, shownOf: (sticker: HandwrittenSticker) => (live?.of === sticker ? live.shown : sticker) }
}

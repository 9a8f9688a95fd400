import { useRef, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { timing } from '@/components/kit/motion/animations'
import { useLater } from '@/components/kit/motion/useLater'
import { mediumHaptic } from '@/device/system/haptics'
import { clamp } from '@/domain/math/clamp'

export const TITLE_PAGE = 0
export const MIDDLE_PAGE = 1
export const LAST_PAGE = 2

const FOLD_MS = 850
const SECOND_FOLD_AFTER_MS = 650
const SETTLE_AFTER_MS = 280
const SLIDE_MS = 340
const GLIDE_MS = 420
const TURN_MS = 750

const UNFOLD = Easing.poly(2.6)

/** How a card moves unless it is told otherwise. */
export const glide = (value: Animated.Value, toValue: number, duration: number) =>
  timing(value, toValue, duration, Easing.inOut(Easing.cubic))

const played = (animation: Animated.CompositeAnimation) => new Promise(ended => animation.start(ended))

const fold = (hinges: Animated.Value[], to: number, easing: typeof UNFOLD) =>
  Animated.stagger(
    SECOND_FOLD_AFTER_MS,
    hinges.map(hinge => timing(hinge, to, FOLD_MS, easing)),
  )

/** How far a card is unfolded, slid and turned, and the movements that change it. It opens on `firstPage`. */
export function useSpread(firstPage: number, onOpen?: () => void) {
  const [cover] = useState(() => new Animated.Value(0))
  const [flap] = useState(() => new Animated.Value(0))
  const [hint] = useState(() => new Animated.Value(1))
  const [turn] = useState(() => new Animated.Value(0))
  // In pages. Front and back share it, so both always show the same one.
  const [position] = useState(() => new Animated.Value(MIDDLE_PAGE))
  const [isOpen, setOpen] = useState(false)
  const [page, setPage] = useState(MIDDLE_PAGE)
  const [isFlipped, setFlipped] = useState(false)
  const [flipCount, setFlipCount] = useState(0)
  const busy = useRef(false)
  const settle = useLater()
  const stayPut = () => settle(0, () => {})

  function slideTo(wanted: number) {
    if (busy.current) return
    stayPut()
    const to = clamp(wanted, TITLE_PAGE, LAST_PAGE)
    setPage(to)
    timing(position, to, SLIDE_MS, Easing.out(Easing.cubic)).start()
  }

  /** Follows a finger that has come so many pages from the present one. Beyond the ends it meets resistance. */
  function drag(pages: number) {
    if (busy.current) return
    stayPut()
    const wanted = page + pages
    const within = clamp(wanted, TITLE_PAGE, LAST_PAGE)
    position.setValue(within + (wanted - within) / 3)
  }

  function flip(toBack: boolean) {
    if (busy.current) return
    mediumHaptic()
    setFlipped(toBack)
    if (toBack) setFlipCount(count => count + 1)
    // The button may be pressed where its page only looks in from the side.
    slideTo(MIDDLE_PAGE)
    glide(turn, toBack ? 1 : 0, TURN_MS).start()
  }

  async function open() {
    onOpen?.()
    glide(hint, 0, 200).start()
    await played(fold([cover, flap], 1, UNFOLD))
    setOpen(true)
    settle(SETTLE_AFTER_MS, () => slideTo(firstPage))
  }

  async function close() {
    stayPut()
    setFlipped(false)
    if (isFlipped) await played(glide(turn, 0, TURN_MS))
    if (page !== MIDDLE_PAGE) await played(timing(position, MIDDLE_PAGE, GLIDE_MS, Easing.inOut(Easing.quad)))
    position.setValue(MIDDLE_PAGE)
    setPage(MIDDLE_PAGE)
    setOpen(false)
    await new Promise(requestAnimationFrame)
    await played(fold([flap, cover], 0, Easing.out(UNFOLD)))
    glide(hint, 1, 300).start()
  }

  async function toggle() {
    if (busy.current) return
    mediumHaptic()
    busy.current = true
    await (isOpen ? close() : open())
    busy.current = false
  }

  return { cover, flap, hint, turn, position, isOpen, page, isFlipped, flipCount, toggle, flip, slideTo, drag }
}

export type Spread = ReturnType<typeof useSpread>

import { type RefObject, useEffect, useState } from 'react'
import { Animated, Easing, type View } from 'react-native'
import { useOnScreen, useScreenActive } from '@/components/kit/screens/active'
import { useAppReadyStore } from '@/stores/app/appReady'
import { useHomeFrontStore } from '@/stores/app/homeFront'
import { iconGroupOf } from './iconGroups'
import { createIconPlayers, type IconPlayer } from './iconPlayers'
import { drive, KF_TOTAL, PAUSE_MS } from './motions'

const PLAY_EVERY_MS = 5100
const REWIND_AFTER_MS = 2600
const SPUN_AFTER_MS = PAUSE_MS + KF_TOTAL

/** Whether a view can be seen: the splash has gone, its screen is in front, and it isn't scrolled away. */
export function useIsSeen(view: RefObject<View | null>) {
  const revealed = useAppReadyStore(store => store.revealed)
  const isActive = useScreenActive()
  return useOnScreen(view) && isActive && revealed
}

/** Plays an icon now and then while it is seen. A new `turn` starts it over. */
export function useIconLoop(player: IconPlayer | undefined, isSeen: boolean, turn?: string | number) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new turn is the sign to start over
  useEffect(() => player?.reset, [player, turn])
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same
  useEffect(() => {
    if (!player || !isSeen) return
    let rewinding: ReturnType<typeof setTimeout>
    const play = () => {
      player.play()
      rewinding = setTimeout(player.rewind, REWIND_AFTER_MS)
    }
    play()
    const playing = setInterval(play, PLAY_EVERY_MS)
    // A gesture that has begun may end: a screen that slides away can still be seen.
    return () => {
      clearInterval(playing)
      clearTimeout(rewinding)
    }
  }, [player, isSeen, turn])
}

/** The rotation of the write card's star. It starts once the plus sign has spun, and turns twice now and then. */
function useSparkle(isSeen: boolean, turn: number) {
  const [progress] = useState(() => new Animated.Value(0))
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new turn is the sign to start over
  useEffect(() => {
    if (!isSeen) return
    const sparkleAfter = (ms: number) => {
      progress.setValue(0)
      drive(progress, ms, 2600, Easing.inOut(Easing.ease)).start(({ finished }) => finished && sparkleAfter(2000))
    }
    sparkleAfter(SPUN_AFTER_MS + 500)
    return () => progress.setValue(0)
  }, [progress, isSeen, turn])
  return progress.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '720deg'] })
}

/**
 * Plays the icons of a stack of banner cards on `stage`: that of the front card, and every plus sign. `frontKind` is
 * absent while no card shows, or when it has no kind. `hasSpun` turns true when the first spin has ended, and stays so.
 */
export function useBannerIcons(stage: RefObject<View | null>, frontIndex: number, frontKind?: string) {
  const [players] = useState(createIconPlayers)
  const isSeen = useIsSeen(stage)
  const group = iconGroupOf(frontKind)
  useIconLoop(group && players[group], isSeen, `${frontIndex} ${frontKind}`)
  useIconLoop(players.plus, isSeen, frontIndex)
  const sparkle = useSparkle(isSeen, frontIndex)

  const [hasSpun, setSpun] = useState(false)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each throw of a card starts the spin over
  useEffect(() => {
    if (!isSeen || hasSpun) return
    const timer = setTimeout(() => setSpun(true), SPUN_AFTER_MS)
    return () => clearTimeout(timer)
  }, [isSeen, hasSpun, frontIndex])

  useEffect(() => {
    if (!isSeen || !frontKind) return
    const { setKind } = useHomeFrontStore.getState()
    setKind(frontKind)
    return () => setKind(null)
  }, [isSeen, frontKind])

  return { players, sparkle, hasSpun }
}

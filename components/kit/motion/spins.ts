import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { mediumHaptic } from '@/device/system/haptics'
import { useLoop } from './loop'
import { useElapsed } from './useElapsed'

const turn = (progress: Animated.Value, turns: number) =>
  progress.interpolate({ inputRange: [0, 1], outputRange: ['0deg', `${360 * turns}deg`] })

const AVATAR_SPIN_MS = 1500
const AVATAR_SPIN_TURNS = 3
const ARMED_AFTER_MS = 600

/** When a spinning avatar stands edge-on after one and a quarter turns: then its picture can change unseen. */
export const AVATAR_SWAP_MS = Math.round(Math.cbrt(1.25 / AVATAR_SPIN_TURNS / 4) * AVATAR_SPIN_MS)

type Address = string | null | undefined

/**
 * Turns an avatar when another picture takes its place. `key` tells one picture from another; until `armed` has held
 * for a moment the picture just changes, since it is still loading.
 */
export function useAvatarSpin(key: Address, uri: Address, armed: boolean) {
  const [progress] = useState(() => new Animated.Value(0))
  const isArmed = useElapsed(ARMED_AFTER_MS, armed)
  const [seen, setSeen] = useState({ key, uri })
  /** The old picture while it can still be seen; each spin has an object of its own. */
  const [old, setOld] = useState<{ uri: Address } | null>(null)
  if (seen.key !== key || seen.uri !== uri) {
    setSeen({ key, uri })
    if (isArmed && key && seen.key !== key && seen.uri !== uri) setOld({ uri: seen.uri })
  }

  useEffect(() => {
    if (!old) return
    mediumHaptic()
    progress.setValue(0)
    Animated.timing(progress, {
      toValue: 1,
      duration: AVATAR_SPIN_MS,
      easing: Easing.inOut(Easing.cubic),
      useNativeDriver: NATIVE_DRIVER,
    }).start()
    const timer = setTimeout(() => setOld(null), AVATAR_SWAP_MS)
    return () => clearTimeout(timer)
  }, [old, progress])

  return {
    uri: old ? old.uri : uri,
    style: { transform: [{ perspective: 900 }, { rotateY: turn(progress, AVATAR_SPIN_TURNS) }] },
  }
}

/** A rotation that turns a coin-like badge a few times, rests, and begins again. */
export function useIconSpinLoop(turns = 3, ms?: number, pauseMs = 2000) {
  const progress = useLoop({ toValue: 1, duration: ms ?? (turns * 700) / 3, pauseMs })
  return { rotateY: turn(progress, turns) }
}

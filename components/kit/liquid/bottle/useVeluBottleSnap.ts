import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { bottleLiquidPath } from '@/components/kit/liquid/liquidPath'
import { BASE_ENERGY, frameSeconds } from '@/components/kit/liquid/motion/physics'
import { useAppActive, useScreenActive } from '@/components/kit/screens/active'
import { lastBottleLevel } from '@/domain/wallet/veluBottles'
import { useBalanceMl } from '@/stores/account/auth'
import { type LiquidFrame, subscribeVeluBottleEngine } from './bottleEngine'
import { fillYOf, liquidPivot } from './bottleShape'
import type { VeluBottleSnap } from './VeluBottleSvg'

const RISE_DELAY_MS = 350
const BACK_WAVE_MIN_WIDTH = 60
const MENISCUS = { front: 10, back: 20 }

export type BottleMotion = {
  width: number
  active?: boolean
  /** From 0 to 1; without it the bottle shows the last bottle of the user's balance. */
  level?: number
  riseFromBottom?: boolean
  /** Moves whenever the app is in front, whatever its screen. */
  alwaysActive?: boolean
  /** When the rise began, in ms: a bottle that is drawn again goes on with it. */
  riseStartedAt?: number
  /** The share of the way that is left, taken each second. */
  riseRate?: number
  maxFps?: number
}

let snapsOf: LiquidFrame | undefined
const snaps = new Map<string, VeluBottleSnap>()

/** All bottles get the same frame, so those at the same level share its shapes. */
export function sharedSnap(frame: LiquidFrame, y: number, hasBackWave: boolean) {
  const { angle, angleDeg, energy, phase } = frame
  if (frame !== snapsOf) {
    snapsOf = frame
    snaps.clear()
  }
  const key = `${y.toFixed(2)} ${hasBackWave}`
  const known = snaps.get(key)
  if (known) return known
  const pivot = liquidPivot(y, angle)
  const snap = {
    pivot,
    angleDeg,
    liquidD: bottleLiquidPath(energy, phase, angleDeg, pivot.y, MENISCUS.front),
    backD: hasBackWave ? bottleLiquidPath(energy, -phase, angleDeg, pivot.y, MENISCUS.back) : '',
  }
  snaps.set(key, snap)
  return snap
}

export const stillSnap = (y: number): VeluBottleSnap => {
  const pivot = liquidPivot(y, 0)
  return { pivot, liquidD: bottleLiquidPath(BASE_ENERGY, 0, 0, pivot.y), backD: '', angleDeg: 0 }
}

/** Small bottles take fewer frames: their movement is too small to see more. */
const frameGapOf = (width: number, maxFps?: number) => {
  if (maxFps) return Math.max(0, 1000 / maxFps - 3)
  return width > 100 ? 0 : width > 40 ? 33 : 50
}
const sensorMsOf = (width: number) => (width > 100 ? 16 : width > 40 ? 33 : 50)

/** Where the surface of a rise stands by now. */
const risenY = (targetY: number, riseRate: number, riseAt: number) => {
  const seconds = Math.max(0, Date.now() - riseAt) / 1000
  return fillYOf(0) + (targetY - fillYOf(0)) * (1 - Math.exp(-riseRate * seconds))
}

/** The shapes of a bottle whose liquid moves with the device. */
export function useVeluBottleSnap({
  width,
  active = true,
  level,
  riseFromBottom = false,
  alwaysActive = false,
  riseStartedAt,
  riseRate = 1.6,
  maxFps,
}: BottleMotion): VeluBottleSnap {
  const balance = useBalanceMl(100)
  const targetY = fillYOf(level ?? lastBottleLevel(balance))
  const [riseAt] = useState(() => (riseStartedAt ?? Date.now()) + RISE_DELAY_MS)
  const [firstY] = useState(() => (riseFromBottom ? risenY(targetY, riseRate, riseAt) : targetY))
  const [snap, setSnap] = useState(() => stillSnap(firstY))
  const y = useRef(firstY)
  const rising = useRef(riseFromBottom)
  const takenAt = useRef<number | null>(null)

  const isAppActive = useAppActive()
  const isScreenActive = useScreenActive()
  const running = active && (alwaysActive ? isAppActive : isScreenActive)

  const takeFrame = useEffectEvent((frame: LiquidFrame) => {
    if (takenAt.current !== null && frame.ts - takenAt.current < frameGapOf(width, maxFps)) return
    const seconds = frameSeconds(frame.ts, takenAt.current)
    takenAt.current = frame.ts
    if (!rising.current) y.current += (targetY - y.current) * Math.min(1, seconds * 5)
    else if (Date.now() >= riseAt) {
      y.current += (targetY - y.current) * Math.min(1, seconds * riseRate)
      rising.current = Math.abs(targetY - y.current) >= 0.5
    }
    setSnap(sharedSnap(frame, y.current, width >= BACK_WAVE_MIN_WIDTH))
  })
  const sensorMs = sensorMsOf(width)
  useEffect(() => (running ? subscribeVeluBottleEngine(takeFrame, sensorMs) : undefined), [running, sensorMs])
  return snap
}

import { DeviceMotion } from 'expo-sensors'

type Reading = { x: number; y: number; z: number }

export type MotionSample = {
  /** With gravity, in m/s²; the time in seconds. A phone held upright reads along −y. */
  accelerationIncludingGravity?: Reading & { timestamp?: number }
  /** Without gravity. */
  acceleration?: Reading | null
}

/** The phone's sense of how it is held and shaken. */
export const motionSensor = {
  isAvailable: (): Promise<boolean> => DeviceMotion.isAvailableAsync(),
  setInterval: (ms: number): void => DeviceMotion.setUpdateInterval(ms),
  addListener: (listener: (sample: MotionSample) => void): { remove: () => void } => DeviceMotion.addListener(listener),
}

/** Hands a made-up sample to every listener, where there is no real sensor. */
export const feedMotion: ((sample: MotionSample) => void) | null = null

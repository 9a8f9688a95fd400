import type * as phone from './motion'

type Listener = Parameters<typeof phone.motionSensor.addListener>[0]

const listeners = new Set<Listener>()

// A browser lies still, until the developer page or a test tilts it by hand.
export const motionSensor: typeof phone.motionSensor = {
  isAvailable: async () => true,
  setInterval: () => {},
  addListener: listener => {
    listeners.add(listener)
    return { remove: () => listeners.delete(listener) }
  },
}

export const feedMotion: typeof phone.feedMotion = sample => {
  for (const listener of [...listeners]) listener(sample)
}

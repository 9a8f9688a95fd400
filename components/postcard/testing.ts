import { useEffect, useState } from 'react'

type Listener = (event?: object) => void

class PlayerStandIn {
  playing = false
  muted = false
  loop = false
  currentTime = 0
  /**
   * Entries are wrapped in objects of their own, so one function added twice is called twice and
   * removed one at a time.
   */
  private listeners = new Set<{ name: string; listener: Listener }>()

  addListener(name: string, listener: Listener) {
    const entry = { name, listener }
    this.listeners.add(entry)
    return { remove: () => this.listeners.delete(entry) }
  }
  emit(name: string, event?: object) {
    for (const entry of this.listeners) if (entry.name === name) entry.listener(event)
  }
  private turn(isPlaying: boolean) {
    // Playing what already plays sends no event, so listeners hear of real changes alone.
    if (isPlaying === this.playing) return
    this.playing = isPlaying
    this.emit('playingChange', { isPlaying })
  }
  play = () => this.turn(true)
  pause = () => this.turn(false)
}

/** The players that exist now. */
export const players = new Set<PlayerStandIn>()

/** Stands in for `expo-video`. */
export const expoVideo = {
  VideoView: () => null,
  useVideoPlayer(_uri: string, setUp: (player: PlayerStandIn) => void) {
    // The set-up runs once, before the component can add a listener, and a later change of address
    // makes no new player.
    const [player] = useState(() => {
      const made = new PlayerStandIn()
      setUp(made)
      return made
    })
    useEffect(() => {
      players.add(player)
      return () => void players.delete(player)
    }, [player])
    return player
  },
}

import type { VideoPlayer } from 'expo-video'

const TICK_MS = 400
const STARTING_MS = 2500
const SHOW_AFTER_MS = 1200
const KICK_AFTER_MS = 1500
const BETWEEN_KICKS_MS = 2500

type Watched = Pick<VideoPlayer, 'playing' | 'status' | 'currentTime' | 'bufferedPosition' | 'play' | 'pause'>

/** Tells whether a video that should move stands still, and jogs one that has all it needs. Gives the function that ends it. */
export function watchStalls(player: Watched, tell: (isStalled: boolean) => void) {
  const createdAt = Date.now()
  let position = -1
  let movedAt = createdAt
  let kickedAt = 0

  function look() {
    const now = Date.now()
    if (now - createdAt < STARTING_MS && !player.playing) {
      kickedAt = now
      return player.play()
    }
    const isLoading = player.status === 'loading'
    const isLow = player.bufferedPosition - player.currentTime < 0.5
    const hasMoved = Math.abs(player.currentTime - position) > 0.05
    // Paused by the user, it may stand for as long as they like.
    if (hasMoved || !(player.playing || isLoading || isLow)) {
      position = player.currentTime
      movedAt = now
      return tell(false)
    }
    if (isLoading || now - movedAt > SHOW_AFTER_MS) tell(true)
    if (!isLow && now - movedAt > KICK_AFTER_MS && now - kickedAt > BETWEEN_KICKS_MS) {
      kickedAt = now
      player.pause()
      player.play()
    }
  }
  const timer = setInterval(look, TICK_MS)
  return () => clearInterval(timer)
}

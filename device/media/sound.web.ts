import type * as phone from './sound'

// A browser refuses until the page has been touched; the player's own controls then start it.
export const mayStartSound: typeof phone.mayStartSound = () => navigator.userActivation?.hasBeenActive ?? true

export const OUTPUT_FALLS_ASLEEP: typeof phone.OUTPUT_FALLS_ASLEEP = false

// The sound and video packages drop the promise that `play` gives. It fails for a missing file, a refusal, or a player
// that is paused or scrolled away before it has begun.
export const catchFailedPlays: typeof phone.catchFailedPlays = () => {
  for (const { prototype } of [HTMLAudioElement, HTMLVideoElement]) {
    prototype.play = function () {
      const playing = HTMLMediaElement.prototype.play.call(this)
      playing.catch(() => {})
      return playing
    }
  }
}

import type * as phone from './sound'

// A browser refuses until the page has been touched; the player's own controls then start it.
export const mayStartSound: typeof phone.mayStartSound = () => navigator.userActivation?.hasBeenActive ?? true

export const OUTPUT_FALLS_ASLEEP: typeof phone.OUTPUT_FALLS_ASLEEP = false

// The sound package drops the promise that `play` gives, which fails for a missing file, a refusal or an early pause.
export const catchFailedPlays: typeof phone.catchFailedPlays = () => {
  HTMLAudioElement.prototype.play = function () {
    const playing = HTMLMediaElement.prototype.play.call(this)
    playing.catch(() => {})
    return playing
  }
}

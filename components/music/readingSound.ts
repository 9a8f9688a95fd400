import { type AudioStatus, createPlayer, removePlayer, setAudioMode } from '@/device/media/audio'
import { readSilentSwitch } from '@/device/media/silentSwitch'
import { mayStartSound } from '@/device/media/sound'
import { useReadingAudioStore } from '@/stores/letters/readingAudio'

const FADE = { steps: 14, stepMs: 100 }
const DUCK = { steps: 8, stepMs: 50 }
const RESTART_AFTER_MS = 120
/** A player that stops more often than this has a reason, and is left alone. */
const MOST_RESTARTS = 6
const RESTARTS_WITHIN_MS = 3000
const END_SECONDS = 0.3

const setMode = (playsInSilentMode: boolean) => setAudioMode({ playsInSilentMode, mixesWithOthers: true })

/** Music that repeats under a letter. It is silent until it is wanted, and must be ended. */
export function readingSound(url: string) {
  const player = createPlayer(url, { updateInterval: 500, keepAudioSessionActive: true })
  player.loop = true
  let heard = { playing: false, position: 0, duration: 0, loaded: false }
  let level = 0
  let isWanted = false
  let isInFront = false
  let isSilenced = false
  let isAskedFor = false
  let isPausedByReader = false
  let stops = { since: Date.now(), count: 0 }
  let ramping: ReturnType<typeof setInterval> | undefined

  function ramp(goal: number, { steps, stepMs }: typeof FADE, then?: () => void) {
    clearInterval(ramping)
    const start = player.volume
    let step = 0
    ramping = setInterval(() => {
      player.volume = ++step < steps ? start + ((goal - start) * step) / steps : goal
      if (step < steps) return
      clearInterval(ramping)
      then?.()
    }, stepMs)
  }

  const soundOn = () => isAskedFor || !isSilenced
  const seekTo = (seconds: number) => void player.seekTo(seconds).catch(() => {})
  const publish = () => isInFront && useReadingAudioStore.setState({ ...heard, soundOn: soundOn(), toggle, seekTo })

  /** At the reader's own wish it sounds also on a phone that is set to vibrate. */
  async function play() {
    isAskedFor = true
    isPausedByReader = false
    await setMode(true)
    if (!isWanted) return
    clearInterval(ramping)
    player.volume = level
    player.play()
    publish()
  }

  function toggle() {
    if (heard.playing && soundOn()) {
      isPausedByReader = true
      return player.pause()
    }
    if (heard.duration > 0 && heard.position >= heard.duration - END_SECONDS) seekTo(0)
    play()
  }

  async function fadeIn() {
    clearInterval(ramping)
    await setMode(isAskedFor)
    if (!isWanted || !mayStartSound()) return
    player.volume = 0
    player.play()
    ramp(level, FADE)
  }

  /** A phone pauses a player when another sound begins or ends. */
  function restart() {
    if (Date.now() - stops.since > RESTARTS_WITHIN_MS) stops = { since: Date.now(), count: 0 }
    if (++stops.count > MOST_RESTARTS) return
    setTimeout(() => isWanted && !isPausedByReader && player.play(), RESTART_AFTER_MS)
  }

  const listening = player.addListener('playbackStatusUpdate', (status: AudioStatus) => {
    const duration = Number.isFinite(status.duration) ? status.duration : 0
    // A browser's status says "not playing" at the very beginning, also of each repeat, and "loaded" all along.
    const playing = status.playing || (player.paused === false && !status.error)
    if (heard.playing && !playing && !status.error && isWanted && !isPausedByReader) restart()
    heard = { playing, position: status.currentTime || 0, duration, loaded: status.isLoaded && duration > 0 }
    publish()
  })
  readSilentSwitch().then(isSilent => {
    isSilenced = isSilent
  })

  return {
    url,
    play,
    setLevel(volume: number) {
      level = volume
      if (isWanted) ramp(level, DUCK)
    },
    setWanted(wanted: boolean) {
      isWanted = wanted
      if (wanted) fadeIn()
      else ramp(0, FADE, () => player.pause())
    },
    /** Letters lie on one another: only the music of the one in front is shown and controlled. */
    setInFront(inFront: boolean) {
      isInFront = inFront
      publish()
    },
    /** It fades out even so, after its screen has gone. */
    end() {
      isWanted = false
      isInFront = false
      listening.remove()
      ramp(0, FADE, () => removePlayer(player))
      if (isAskedFor) setMode(false)
      const store = useReadingAudioStore
      if (store.getState().toggle === toggle) store.setState(store.getInitialState())
    },
  }
}

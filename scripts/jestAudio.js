// Stands in for expo-audio: players that tell what they do, and a recorder that is as strict as a phone's.
const { useEffect, useMemo, useState } = require('react')

/** The players that have not been released, oldest first. A test moves one on with `report`. */
const players = []
let made = 0

/**
 * A player's state lives in `currentStatus`, which `report` replaces; the getters read it anew at
 * each access. Nothing moves by itself: time and duration change only when reported.
 */
function createAudioPlayer(source) {
  const listeners = new Set()
  const id = String(made++)
  const player = {
    id,
    source,
    volume: 1,
    currentStatus: { id, playing: false, currentTime: 0, duration: 0, isLoaded: false, didJustFinish: false },
    get playing() {
      return player.currentStatus.playing
    },
    get currentTime() {
      return player.currentStatus.currentTime
    },
    get duration() {
      return player.currentStatus.duration
    },
    report: change => {
      // `didJustFinish` falls back to false unless this very change sets it, so an end is told
      // once.
      player.currentStatus = { ...player.currentStatus, didJustFinish: false, ...change }
      // The copy keeps a listener that is added during the round from being called before the next
      // report.
      for (const listener of [...listeners]) listener(player.currentStatus)
    },
    play: () => player.report({ playing: true }),
    pause: () => player.report({ playing: false }),
    seekTo: async currentTime => player.report({ currentTime }),
    addListener: (_, listener) => {
      listeners.add(listener)
      return { remove: () => listeners.delete(listener) }
    },
    remove: () => {},
    // Without the check, a second release would find index -1 and splice the last player out
    // instead.
    release: () => players.includes(player) && players.splice(players.indexOf(player), 1),
  }
  players.push(player)
  return player
}

function useAudioPlayer(source) {
  const player = useMemo(() => createAudioPlayer(source), [source])
  // Runs when the source changes or the component unmounts, so the replaced player leaves
  // `players`.
  useEffect(() => () => void player.release(), [player])
  return player
}

function useAudioPlayerStatus(player) {
  const [status, setStatus] = useState(player.currentStatus)
  useEffect(() => player.addListener('playbackStatusUpdate', setStatus).remove, [player])
  return status
}

/** Every recorder is this one. */
const recorder = {
  state: 'idle',
  uri: '',
  startedAt: 0,
  prepareToRecordAsync: async () => {
    // A second call without a `stop` between them rejects.
    if (recorder.state !== 'idle') throw new Error('Already prepared')
    recorder.state = 'prepared'
  },
  record: () => {
    // Unprepared, this does nothing and throws nothing, so the duration stays 0.
    if (recorder.state === 'prepared') Object.assign(recorder, { state: 'recording', startedAt: Date.now() })
  },
  getStatus: () => ({ durationMillis: recorder.state === 'recording' ? Date.now() - recorder.startedAt : 0 }),
  stop: async () => {
    // The old state is read before it is overwritten: stopping a recorder that was only prepared
    // leaves an empty `uri`.
    Object.assign(recorder, { state: 'idle', uri: recorder.state === 'recording' ? 'file:///take.m4a' : '' })
  },
}

module.exports = {
  players,
  recorder,
  RecordingPresets: {},
  createAudioPlayer,
  useAudioPlayer,
  useAudioPlayerStatus,
  useAudioRecorder: () => recorder,
  setAudioModeAsync: async () => {},
  getRecordingPermissionsAsync: async () => ({ granted: true }),
  requestRecordingPermissionsAsync: async () => ({ granted: true }),
}

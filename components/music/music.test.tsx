/*
 * Plays letter songs and background music on a mocked audio player under fake timers. The tests
 * push status reports into a player and then read its volume, the shared reading audio store or
 * the drawn buttons. The expected times and volumes follow from the fade, duck and restart
 * constants in `readingSound`, so a change there has to be matched here.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import * as audio from '@/device/media/audio'
import * as sound from '@/device/media/sound'
import { tokenStore } from '@/device/storage/tokenStore'
import { setSoundOn } from '@/stores/app/soundOn'
import { wakeKeptStores } from '@/stores/keptStore'
import { useReadingAudioStore } from '@/stores/letters/readingAudio'
import { getToast } from '@/stores/notices/toast'
import { BgmPill } from './BgmPill'
import { MusicFloatingBar } from './MusicFloatingBar'
import { ReadingBgm } from './ReadingBgm'
import { readingSound } from './readingSound'

jest.mock('@/device/storage/tokenStore')

/**
 * The mock's own list. A removed player leaves it, so a test that looks at one afterwards must
 * have taken hold of it before.
 */
const { players } = jest.requireMock('expo-audio')
/**
 * The async form lets promises settle between timers, as `fadeIn` and `play` both await the audio
 * mode before they go on.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * Goes to the player made last.
 */
const report = (status: object) => act(async () => players.at(-1).report(status))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait(0)
}
const BAR = '음악 편지 들으면서 보기'

const onPress = jest.fn()
/**
 * The two share no props about playback: the bar learns of the song through the store.
 */
const Song = ({ ducked = false }) => (
  <>
    <ReadingBgm songUrl="song" ducked={ducked} />
    <MusicFloatingBar status="done" songTitle="봄 노래" bottom={0} onPress={onPress} />
  </>
)

// Emptied in place, since the mock holds the same array.
beforeEach(() => {
  jest.useFakeTimers()
  players.length = 0
})
afterEach(() => {
  jest.restoreAllMocks()
  jest.useRealTimers()
})

test('a song fades in, steps back behind videos, and fades out after its letter has gone', async () => {
  render(<Song />)
  const [player] = players
  const volumeAfter = async (ms: number) => {
    await wait(ms)
    return Number(player.volume.toFixed(2))
  }
  // The fade takes 14 steps of 100 ms. After 700 ms it has done 7, so 0.9 * 7 / 14 = 0.45.
  expect([await volumeAfter(700), await volumeAfter(700)]).toEqual([0.45, 0.9])
  screen.rerender(<Song ducked />)
  // Ducking takes 8 steps of 50 ms, down to 0.9 * 0.3 = 0.27.
  expect(await volumeAfter(400)).toBe(0.27)
  screen.rerender(<Song />)
  expect(await volumeAfter(400)).toBe(0.9)
  act(() => setSoundOn('video', true))
  expect(await volumeAfter(400)).toBe(0.27)
  act(() => setSoundOn('video', false))
  await wait(400)

  screen.unmount()
  // `end` resets the store at once, while the sound is still fading.
  expect(useReadingAudioStore.getState()).toMatchObject({ playing: false, toggle: null })
  expect([await volumeAfter(700), await volumeAfter(700), players.length]).toEqual([0.45, 0, 0])
})

test('a song that may not start by itself starts at a press, also on a phone set to vibrate', async () => {
  jest.spyOn(sound, 'mayStartSound').mockReturnValue(false)
  const setMode = jest.spyOn(audio, 'setAudioMode')
  render(<Song />)
  // 19.8 lies past 20 - 0.3 = 19.7, so the press counts the song as over and starts it from 0.
  await report({ isLoaded: true, duration: 20, currentTime: 19.8 })
  await wait(2000)
  await press('재생')
  expect(setMode).toHaveBeenLastCalledWith(expect.objectContaining({ playsInSilentMode: true }))
  // A press brings the full volume at once, without a fade.
  expect(players[0]).toMatchObject({ playing: true, currentTime: 0, volume: 0.9 })

  await press('멈춤')
  // Longer than the 120 ms restart delay, to show that a pause by the reader is not undone.
  await wait(1000)
  expect(players[0].playing).toBe(false)
})

test('a song that stops by itself is started again, but not for ever', async () => {
  render(<Song />)
  await wait(0)
  const wentOn = []
  // Each round outlasts the restart delay, and all seven fit within the 3000 ms in which six
  // restarts are allowed.
  for (let stop = 0; stop < 7; stop++) {
    await report({ playing: false })
    await wait(150)
    wentOn.push(players[0].playing)
  }
  expect(wentOn).toEqual([true, true, true, true, true, true, false])
})

test('the song of a letter beneath neither shows nor clears what the one in front has published', async () => {
  const [lower, upper] = [readingSound('lower'), readingSound('upper')]
  lower.setInFront(true)
  lower.setInFront(false)
  upper.setInFront(true)
  await report({ currentTime: 7 })
  // The lower song takes this report in but doesn't publish it, as it is no longer in front.
  players[0].report({ currentTime: 99 })
  // The store's `toggle` is now the upper song's, so this end must leave the store alone.
  lower.end()
  expect(useReadingAudioStore.getState().position).toBe(7)
  upper.end()
  expect(useReadingAudioStore.getState().toggle).toBeNull()
})

// Each row gives when the song reports itself loaded, null for not at all, and when the bar must
// become ready. The test looks 100 ms before that moment and 100 ms after it.
test.each([
  ['at once', 0, 1500],
  ['late', 3000, 3000],
  ['never', null, 8000],
])('the bar of a song that loads %s opens the player from the right moment on', async (_, loadsAt, readyAt) => {
  const isReady = () => !!screen.queryByRole('button', { name: BAR, disabled: false })
  render(<Song />)
  if (loadsAt !== null) setTimeout(() => players[0].report({ isLoaded: true, duration: 20 }), loadsAt)
  await wait(readyAt - 100)
  expect(isReady()).toBe(false)
  await wait(200)
  expect(isReady()).toBe(true)
  await wait(2000)
  expect(screen.getByText('봄 노래')).toBeTruthy()
})

test('the bar of a song that is being made counts up and opens nothing', async () => {
  // Thirty seconds into the making, the bar is expected to stand at 60%.
  const startedAt = new Date(Date.now() - 30_000).toISOString()
  render(<MusicFloatingBar status="pending" startedAt={startedAt} bottom={0} onPress={onPress} />)
  expect(screen.getByText('60%')).toBeTruthy()
  await press('음악 편지를 만드는 중이에요')
  expect(getToast()?.message).toMatch('아직 음악 편지를 만들고 있어요')
  expect(onPress).not.toHaveBeenCalled()
})

test('background music that was switched off stays off until the next track is asked for', async () => {
  // Saved before the stores are woken and the pill is drawn, so that the pill starts out switched
  // off.
  await tokenStore.set('bgm_on', '0')
  wakeKeptStores()
  render(<BgmPill initialTrack="hopeful" top={0} />)
  await wait(2000)
  expect(players[0].playing).toBe(false)
  await press('음악 꺼짐')
  await wait(2000)
  // The press goes on to another track than `hopeful`, in the only player left, and the switch is
  // saved as on again.
  expect(players).toMatchObject([{ source: 'https://api.test/bgm/warm.mp3', playing: true, volume: 0.28 }])
  expect(await tokenStore.get('bgm_on')).toBe('1')
})

/*
 * Runs the record sheet, the cues and the voice memo on fake timers against the `audio` object of
 * `./testing`, whose `players` and `recorder` are read back to see what really sounds or records.
 * Most steps press a label and then let some milliseconds pass, so the numbers are chosen around
 * the cue's 380 ms and the release delay of 700 ms. The cue tests call the functions of
 * `voiceCues` directly, since its count of holds and its players live at module level and outlast
 * a component.
 */
import { act, cleanup, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { Alert } from 'react-native'
import { useAuthStore } from '@/stores/account/auth'
import { useLockStore } from '@/stores/account/lock'
import { getToast } from '@/stores/notices/toast'
import { audio, pass, press, speak } from './testing'
import { VoiceNote } from './VoiceNote'
import { VoiceRecordSheet } from './VoiceRecordSheet'
import { acquireRecorderCues, acquireVoiceCues, refreshVoiceSession, releaseVoiceCues } from './voiceCues'

jest.useFakeTimers()
// The order matters. Unmounting may leave a cue release waiting for 700 ms, and the 1000 ms let it
// run, so that no hold or player reaches the next test; only then do the mocks go.
afterEach(async () => {
  cleanup()
  await pass(1000)
  jest.restoreAllMocks()
})

describe('the recorder', () => {
  // Closing re-renders the sheet with `visible` false, as a parent would. `props` are spread last
  // and so can replace any of the defaults.
  async function open(props: Partial<ComponentProps<typeof VoiceRecordSheet>> = {}) {
    const onAttach = jest.fn()
    const sheet = (visible: boolean) => (
      <VoiceRecordSheet
        visible={visible}
        onClose={() => screen.rerender(sheet(false))}
        onAttach={onAttach}
        {...props}
      />
    )
    render(sheet(true))
    await pass(500)
    // Re-renders the same element in place, so whatever the sheet remembers lives on from one
    // opening to the next.
    const show = (visible: boolean) => act(async () => screen.rerender(sheet(visible)))
    return { onAttach, show, alert: jest.spyOn(Alert, 'alert') }
  }

  test('refuses a take that is too short, and hands over the next', async () => {
    const { onAttach, alert } = await open({ confirmOnStop: true, minSeconds: 2 })
    // The limit of 2 seconds meets whole seconds: 1400 ms is refused, while 1500 ms passes and is
    // handed over as a duration of 2.
    await speak(1400)
    expect(alert.mock.lastCall?.[1]).toContain('말씀이 너무 짧아요')
    await speak(1500)
    expect(onAttach.mock.calls).toEqual([[{ uri: 'file:///take.m4a', duration: 2 }]])
    expect(screen.queryByLabelText('음성 녹음')).toBeNull()
  })

  test('a thumb that slips beside the sheet leaves what is being said', async () => {
    const { onAttach } = await open({ confirmOnStop: true })
    await press('녹음 시작', 2000)
    // Takes the first element in the tree that handles a terminated touch; grant and then release
    // make up a tap on it.
    const backdrop = screen.UNSAFE_root.findAll(({ props }) => props.onResponderTerminate)[0]
    const touch = { nativeEvent: { pageX: 0, pageY: 0 } }
    for (const event of ['onResponderGrant', 'onResponderRelease']) act(() => backdrop?.props[event](touch))
    await pass(900)
    await press('녹음 끝내기')
    await pass(900)
    expect(onAttach).toHaveBeenCalledTimes(1)
  })

  test('plays the take first, and records anew when asked to', async () => {
    const { onAttach } = await open()
    await speak(3000)
    await press('다시 녹음')
    await pass(900)
    await speak(5000)
    // Without `confirmOnStop` a finished take waits for the attach button. The one call then
    // carries 5 seconds, so the first take of 3 is gone.
    expect(onAttach).not.toHaveBeenCalled()
    await press('이 음성 첨부하기')
    await pass(900)
    expect(onAttach.mock.calls).toMatchObject([[{ duration: 5 }]])
  })

  // Permission is answered after 100 ms and the start cue lasts 380 ms more. Closing after 0 ms
  // thus comes before the answer, and closing after 200 ms falls inside the cue.
  test.each([
    ['before the permission is given', 0],
    ['during the cue', 200],
  ])('records nothing when it is closed %s', async (_, afterMs) => {
    const record = jest.spyOn(audio.recorder, 'record')
    jest
      .spyOn(audio, 'requestRecordingPermissionsAsync')
      .mockImplementation(() => new Promise(answer => setTimeout(answer, 100, { granted: true })))
    const { show } = await open({ warm: true })
    await press('녹음 시작', afterMs)
    await show(false)
    // Long enough for both the answer and the cue to end, so a recording that starts late would be
    // noticed.
    await pass(2000)
    expect(record).not.toHaveBeenCalled()
  })

  test('starts once, however often it is pressed during the cue', async () => {
    const record = jest.spyOn(audio.recorder, 'record')
    await open()
    // The second press comes 100 ms after the first, while the cue still sounds.
    await press('녹음 시작', 100)
    await press('녹음 시작', 1000)
    expect(record).toHaveBeenCalledTimes(1)
  })

  test.each([true, false])('drops a running take when closed, and records the next (warm: %s)', async warm => {
    const { onAttach, show } = await open({ warm, confirmOnStop: true })
    await press('녹음 시작', 2000)
    await show(false)
    // Checked before any more time passes: the recorder must stop with the closing itself, not
    // after the closing motion.
    expect(audio.recorder.state).toBe('idle')
    await pass(900)
    await show(true)
    await speak(4000)
    expect(onAttach.mock.calls).toEqual([[{ uri: 'file:///take.m4a', duration: 4 }]])
  })

  test('closes the microphone when the app locks, and offers what was said until then', async () => {
    useAuthStore.setState({ token: 'signed in', onboarded: true })
    useLockStore.setState({ biometricEnabled: true })
    const { onAttach } = await open({ confirmOnStop: true })
    await press('녹음 시작', 2000)
    expect(audio.recorder.state).toBe('recording')
    await act(async () => useLockStore.getState().lock())
    // Five locked seconds go by, yet the take offered below lasts 2, so the time behind the lock
    // is not counted.
    await pass(5000)
    expect(audio.recorder.state).toBe('idle')
    await act(async () => useLockStore.getState().unlock())
    await pass(500)
    // Even with `confirmOnStop`, a take that was cut off by the lock waits for a press.
    expect(onAttach).not.toHaveBeenCalled()
    await press('이 음성 첨부하기', 900)
    expect(onAttach.mock.calls).toMatchObject([[{ duration: 2 }]])
  })

  test('says so when the microphone is refused', async () => {
    jest.spyOn(audio, 'requestRecordingPermissionsAsync').mockResolvedValue({ granted: false })
    const { alert } = await open()
    await press('녹음 시작', 1000)
    expect(alert.mock.lastCall?.[1]).toBe('마이크 접근 권한을 허용해 주세요.')
    expect(audio.recorder.state).not.toBe('recording')
  })
})

describe('the cues', () => {
  const looping = () => audio.players.filter(({ loop, playing }) => loop && playing)

  // The first holder's mode decides: the later one is ignored, and still is after one release,
  // when a refresh tries to start the loop again.
  test.each([
    ['recognition', 'game', 1],
    ['game', 'recognition', 0],
  ] as const)('held for %s and then for %s keep %i silent loops running', (first, second, loops) => {
    acquireVoiceCues(first)
    acquireVoiceCues(second)
    releaseVoiceCues()
    refreshVoiceSession()
    expect(looping()).toHaveLength(loops)
    releaseVoiceCues()
    expect(audio.players).toEqual([])
  })

  test('sound out after a recorder has left, and are never loaded for one that left at once', async () => {
    // Released before the promise of the audio mode has resolved, so the hold is never taken and
    // no player is made.
    acquireRecorderCues()()
    await pass(0)
    expect(audio.players).toEqual([])

    const release = acquireRecorderCues()
    await pass(0)
    release()
    // One millisecond short of the release delay, the start, end and warm players are still there;
    // the next one removes them.
    await pass(699)
    expect(audio.players).toHaveLength(3)
    await pass(1)
    expect(audio.players).toEqual([])
  })

  test('leave a voice memo playing when they go', async () => {
    render(<VoiceNote uri="memo.m4a" />)
    acquireVoiceCues()
    await press('음성 메모 재생')
    releaseVoiceCues()
    expect(audio.players).toMatchObject([{ source: 'memo.m4a', playing: true }])
  })
})

describe('a voice memo', () => {
  // 0.6 is under one second, so the given 12 stands. 61.4 is shown instead of the position 5
  // because nothing plays, and 59.6 rounds up to a full minute while it does.
  test.each([
    ['the given length while the player knows none', { duration: 0.6 }, '0:12'],
    ['the length that the player has found', { duration: 61.4, currentTime: 5 }, '1:01'],
    ['where it stands while it plays', { duration: 90, currentTime: 59.6, playing: true }, '1:00'],
  ])('shows %s', (_, status, shown) => {
    render(<VoiceNote uri="memo.m4a" duration={12} />)
    act(() => audio.players[0]?.report(status))
    expect(screen.getByText(shown)).toBeTruthy()
  })

  test('plays on a silenced phone, and from the start once it has ended', async () => {
    const setMode = jest.spyOn(audio, 'setAudioModeAsync')
    render(<VoiceNote uri="memo.m4a" duration={12} />)
    // 11.95 lies within 0.1 of the given 12 seconds, which counts as ended, so the press seeks to
    // 0 first.
    act(() => audio.players[0]?.report({ currentTime: 11.95 }))
    await press('음성 메모 재생')
    expect(setMode).toHaveBeenCalledWith(expect.objectContaining({ playsInSilentMode: true }))
    expect(audio.players[0]).toMatchObject({ playing: true, currentTime: 0 })

    // The failure is told only because play was pressed before; an error on an untouched memo
    // stays silent.
    act(() => audio.players[0]?.report({ playing: false, error: 'gone' }))
    expect(getToast()?.message).toContain('재생하지 못했어요')
  })
})

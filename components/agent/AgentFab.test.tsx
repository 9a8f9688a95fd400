/*
 * Runs the button and its balloon on a faked clock and checks when they come, and then checks the
 * lines themselves. The day of the last balloon and the last line are module state that the tests
 * leave standing, so the order of the visits matters.
 */
import { act, render, screen } from '@testing-library/react-native'
import { agentBalloonText } from '@/components/agent/balloon/agentBalloon'
import { AGENT_BALLOON_LINES } from '@/data/agentBalloonLines'
import { DAY_MS } from '@/domain/time/calendarDay'
import { markMotion } from '@/stores/notices/calm'
import { AgentFab } from './AgentFab'

jest.useFakeTimers({ now: new Date(2026, 2, 5, 9) })
jest.mock('@/device/storage/tokenStore')

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

/** Whether the balloon comes during a visit that lasts so long after the button has come. */
async function speaksWithin(ms: number) {
  render(<AgentFab />)
  // The last 300 ms count towards the balloon's own wait of 500 as well: a visit of 100 makes 400,
  // too short, and one of 600 makes 900.
  for (const step of [220, ms, 300]) await pass(step)
  const speaks = screen.queryByText(/뎁/) !== null
  screen.unmount()
  return speaks
}

test('the balloon comes once a day, and a visit too short for it does not count', async () => {
  expect([await speaksWithin(100), await speaksWithin(600), await speaksWithin(600)]).toEqual([false, true, false])
  jest.setSystemTime(Date.now() + DAY_MS)
  expect(await speaksWithin(600)).toBe(true)
})

test.each([
  [1000, 1000],
  [60_000, 4000],
])('after %i ms of motion on its screen, the button waits %i ms', async (motionMs, waitMs) => {
  markMotion(motionMs)
  render(<AgentFab />)
  await pass(waitMs - 50)
  expect(screen.queryByLabelText('뎁과 대화하기')).toBeNull()
  // Looks come at 220, 340 and so on, and the first past the limit of 4000 is at 4060, so the
  // button may be a little late.
  await pass(170)
  expect(screen.getByLabelText('뎁과 대화하기')).toBeTruthy()
})

test('a line is not said twice while chance offers another', async () => {
  await agentBalloonText(() => 0)
  expect(await agentBalloonText(jest.fn(() => 0.999).mockReturnValueOnce(0))).toBe(AGENT_BALLOON_LINES.at(-1))
})

test('the lines differ, name the agent and fit the balloon', () => {
  expect(new Set(AGENT_BALLOON_LINES).size).toBe(300)
  expect(AGENT_BALLOON_LINES.filter(line => !/^(?=.*뎁).{7,19}[가-힣]$/.test(line))).toEqual([])
})

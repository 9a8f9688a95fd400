/*
 * Moves a fake clock past a saved code request and checks which seconds remain.
 */
import { getOtpSession, saveOtpSession } from './otpSession'

jest.useFakeTimers()
const passSeconds = (seconds: number) => jest.advanceTimersByTime(seconds * 1000)

test('a code request is picked up until its code has aged', () => {
  saveOtpSession('phone', '01012345678', '123456')
  // Elapsed time is rounded down: 20.9 seconds count as 20, which leaves 180 - 20 = 160 and 30 -
  // 20 = 10.
  passSeconds(20.9)
  const session = { target: '01012345678', devCode: '123456' }
  expect(getOtpSession('phone', 180)).toEqual({ ...session, validLeft: 160, cooldownLeft: 10 })
  passSeconds(100)
  expect(getOtpSession('phone', 180)).toEqual({ ...session, validLeft: 60, cooldownLeft: 0 })
  passSeconds(60)
  expect(getOtpSession('phone', 180)).toBeNull()
  // With 600 seconds the request would still hold, but the call before has cleared it.
  expect(getOtpSession('phone', 600)).toBeNull()
})

test('a request of the other kind stays for its own screen', () => {
  saveOtpSession('email', 'me@example.com', null)
  expect(getOtpSession('phone', 180)).toBeNull()
  expect(getOtpSession('email', 600)).toMatchObject({ target: 'me@example.com', validLeft: 600, cooldownLeft: 30 })
})

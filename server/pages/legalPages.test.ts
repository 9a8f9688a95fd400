/*
 * Fetches both legal pages over HTTP with no sign-in; the routes `/terms` and `/privacy` are
 * reached below `/api`.
 */
import { testService } from '../testing'

test.each(['terms', 'privacy'])('/%s can be read without an account, and says that it is no final text', async name => {
  const service = await testService()
  const answer = await fetch(`${service.address}/api/${name}`)
  expect([answer.status, answer.headers.get('content-type')]).toEqual([200, 'text/html; charset=utf-8'])
  expect(await answer.text()).toContain('아직 정식 문서가 아니에요')
  await service.close()
})

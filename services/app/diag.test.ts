/*
 * Checks how often a diagnostic is sent, and which short name each kind of error gets.
 */
import { api } from '@/services/api'
import { errorKind, reportDiag } from './diag'

test('a diagnostic with a once-key is sent once, and its failure stays silent', () => {
  const post = jest.spyOn(api, 'post').mockRejectedValue(new Error('Network Error'))
  // The second "photo" is dropped, while an empty key is not remembered and both of its calls go
  // out: four posts of five.
  for (const onceKey of ['photo', 'photo', 'video', '', '']) reportDiag('slow', { ms: 900 }, onceKey)
  expect(post).toHaveBeenCalledTimes(4)
  expect(post).toHaveBeenCalledWith('/me/client-diag', { kind: 'slow', detail: { ms: 900 } }, { timeout: 8000 })
})

// A code wins over the message and is cut to 40 characters.
test.each([
  ['nothing', null, 'unknown'],
  ['a time-out outside the client', new Error('Upload Timeout'), 'timeout'],
  ['a refusal while restarting', new Error('app_restarting'), 'app_restarting'],
  ['a code before its message', Object.assign(new Error('No space left'), { code: 'E'.repeat(50) }), 'E'.repeat(40)],
  ['a message without a code', new Error('No space left'), 'No space left'],
])('the kind of %s', (_, error, kind) => expect(errorKind(error)).toBe(kind))

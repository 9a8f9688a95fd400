/*
 * Checks how letter memories are read, how a batch of edits is sent, and when a view polls.
 * Requests are answered by stubs keyed by method and path, so the tests also pin the paths.
 */
import { act } from '@testing-library/react-native'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { learningRefetchInterval } from './learningPoll'
import { letterMemoryService } from './letterMemory'
import { useCommitMemories } from './letterMemoryQueries'

// Jest lifts this above the imports, so the services load with the mocked store.
jest.mock('@/device/storage/tokenStore')

/**
 * What an empty answer becomes. The cases below name only what differs from it.
 */
const EMPTY = {
  enabled: false,
  learning: 'idle',
  memories: [],
  styleSummary: null,
  styleSections: null,
  whyEmpty: null,
  letters: 0,
  handEdited: 0,
  eligible: 0,
  scanned: 0,
}

test.each([
  ['an empty answer', {}, {}],
  ['odd values', { learning: 'done', memories: null, styleSections: {} }, {}],
  [
    'counts and sections',
    { enabled: true, learning: 'queued', styleSections: [], why: { hint: '아직', letters: 3 } },
    { enabled: true, learning: 'queued', styleSections: [], whyEmpty: '아직', letters: 3 },
  ],
])('%s', async (_, answer, expected) => {
  // In the odd case 'done' is no known state and becomes 'idle', and an object in place of the
  // sections becomes null.
  answerRequests({ 'GET /recipients/1/letter-memory': answer })
  expect(await letterMemoryService.get('1')).toEqual({ ...EMPTY, ...expected })
})

test('a memory that was reworded and then deleted is only deleted', async () => {
  const requests = answerRequests({
    'DELETE /recipients/1/letter-memory/a': '',
    'PATCH /recipients/1/letter-memory/b': '',
  })
  const { cache, result } = renderQueryHook(useCommitMemories)
  // Without a cached entry there would be no query state to look at in the end.
  cache.setQueryData(['letter-memory', '1'], EMPTY)
  // 'a' is both deleted and reworded, so its new text must not be sent. 'b' is only reworded.
  await act(() =>
    result.current.mutateAsync({ recipientId: '1', deletedIds: ['a'], edits: { a: '지운 것', b: '고친 것' } }),
  )
  expect(requests.map(({ call, body }) => [call, body])).toEqual([
    ['DELETE /recipients/1/letter-memory/a', undefined],
    ['PATCH /recipients/1/letter-memory/b', { text: '고친 것' }],
  ])
  expect(cache.getQueryState(['letter-memory', '1'])?.isInvalidated).toBe(true)
})

test.each([
  ['while the server reads', 'running', 119_000, 3000],
  ['no longer than two minutes', 'running', 120_000, false],
  ['not once it is done', 'idle', 0, false],
  ['not before there is an answer', undefined, 0, false],
] as const)('a view asks again %s', (_, learning, openFor, interval) => {
  // An undefined `learning` leaves `data` undefined too, as it is before the first answer.
  const data = learning && { learning }
  // The limit itself is excluded: 119,000 ms still gives 3000, 120,000 ms gives false. The second
  // in between leaves room for the time the test takes.
  expect(learningRefetchInterval(Date.now() - openFor)({ state: { data } })).toBe(interval)
})

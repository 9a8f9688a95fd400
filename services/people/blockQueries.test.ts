/*
 * Runs the two block mutations against prepared answers, and checks the bodies sent and that the
 * cached list goes stale after adding and after removing.
 */
import { act } from '@testing-library/react-native'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { useAddBlock, useRemoveBlock } from './blockQueries'

jest.mock('@/device/storage/tokenStore')

test('a sender is blocked by phone or by one of their letters, and the list is fetched anew', async () => {
  const requests = answerRequests({ 'POST /blocks': { block: { id: '1' } }, 'DELETE /blocks/1': '' })
  const { cache, result } = renderQueryHook(() => ({ add: useAddBlock(), remove: useRemoveBlock() }))
  const isStale = () => cache.getQueryState(['blocks'])?.isInvalidated
  cache.setQueryData(['blocks'], [])
  await act(() => result.current.add.mutateAsync({ phone: '01012345678', name: '지영' }))
  expect(isStale()).toBe(true)
  // A sender without a known number is named by the letter, and the empty phone must not appear in
  // the body.
  await act(() => result.current.add.mutateAsync({ phone: '', name: '지영', memorialId: 'letter' }))
  expect(requests.map(({ body }) => body)).toEqual([
    { phone: '01012345678', name: '지영' },
    { memorialId: 'letter', name: '지영' },
  ])
  // Writing the data clears the invalidated mark left by the additions, so the check below depends
  // on the removal alone.
  cache.setQueryData(['blocks'], [])
  await act(() => result.current.remove.mutateAsync('1'))
  expect(isStale()).toBe(true)
})

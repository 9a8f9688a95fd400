/*
 * Runs the portrait hooks against prepared server answers and checks what each write leaves behind
 * in the query cache and in the signed-in user. The table covers the rule of `usePortraitRefresh`:
 * the portrait query goes stale after every write listed, the letters and the user only when the
 * current portraits changed. A last test checks the balance after drawing.
 */
import { act } from '@testing-library/react-native'
import type { User } from '@/domain/records/account/user'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import {
  useAddManualPortraitHistory,
  useArchivePortraitSuggestion,
  useDeletePortraitHistory,
  useReorderPortraitFavorites,
  useSuggestPortrait,
} from './portraitQueries'

jest.mock('@/device/storage/tokenStore')
// Adding a photo uploads it before the request to the history, so the upload needs an answer with
// a `url` too.
jest.mock('@/device/storage/files', () => ({
  fileNameOf: (uri: string) => uri,
  uploadFile: async () => ({ status: 200, body: '{"url":"/uploads/a.png"}' }),
}))

/**
 * One hook holds all the mutations, so they share the one cache that the test looks into.
 */
const useWrites = () => ({
  add: useAddManualPortraitHistory(),
  archive: useArchivePortraitSuggestion(),
  remove: useDeletePortraitHistory(),
  reorder: useReorderPortraitFavorites(),
  suggest: useSuggestPortrait(),
})

type Write = (writes: ReturnType<typeof useWrites>) => Promise<unknown>
const NEW = { portraitUrl: '/uploads/new.png' }

// Each row gives a name, the write, the server's answer, and whether the current portraits count
// as changed. The null answer of a plain archive must not clear the user's portrait.
test.each<[string, Write, unknown, boolean]>([
  ['a photo is kept', ({ add }) => add.mutateAsync({ localUri: 'file:///a.png' }), {}, false],
  ['a photo becomes current', ({ add }) => add.mutateAsync({ localUri: 'file:///a.png', setCurrent: true }), NEW, true],
  ['a drawn portrait is kept', ({ archive }) => archive.mutateAsync('1'), null, false],
  ['… as a favourite', ({ archive }) => archive.mutateAsync({ id: '1', favorite: true }), NEW, true],
  ['an old portrait is deleted', ({ remove }) => remove.mutateAsync('1'), {}, false],
  ['the current one is deleted', ({ remove }) => remove.mutateAsync('1'), { ...NEW, clearedCurrent: true }, true],
  ['the favourites change places', ({ reorder }) => reorder.mutateAsync(['2', '1']), NEW, true],
  ['… in vain', ({ reorder }) => reorder.mutateAsync(['2', '1']), refusal(503, 'busy'), false],
])('user and letters follow the current portraits: %s', async (_, write, answer, isCurrent) => {
  answerRequests({
    'POST /portrait/history': answer,
    'DELETE /portrait/history/1': answer,
    'POST /portrait/suggestions/1/archive': answer,
    'POST /portrait/favorites/order': answer,
  })
  useAuthStore.setState({ user: { id: '1', portraitUrl: 'old' } as User })
  const { cache, result } = renderQueryHook(useWrites)
  const isStale = (root: string) => cache.getQueryState([root])?.isInvalidated
  const letters = ['messages', 'message', 'memorials', 'memorial']
  // Only a query that exists can be marked stale. Nothing observes these, so no refetch clears the
  // mark before it is read.
  for (const root of ['portrait', ...letters]) cache.setQueryData([root], {})

  // The refused reorder rejects here as well; it is swallowed so that the checks below still run.
  await act(() => write(result.current).catch(() => {}))
  expect(isStale('portrait')).toBe(true)
  expect(letters.map(isStale)).toEqual(letters.map(() => isCurrent))
  // Only the end of the new address is compared, since a base address may stand before it.
  expect(useAuthStore.getState().user?.portraitUrl).toMatch(isCurrent ? /\/uploads\/new.png$/ : /^old$/)
})

test('drawing portraits takes its ml at once', async () => {
  answerRequests({ 'POST /portrait/suggest': { suggestions: [], points: 70 } })
  useAuthStore.setState({ user: { id: '1', narrationPoints: 100 } as User })
  const { result } = renderQueryHook(useWrites)
  // The answer's 70 replaces the 100; taken as a price it would leave 30.
  await act(() => result.current.suggest.mutateAsync({ candidateUrl: '/uploads/me.jpg' }))
  expect(useAuthStore.getState().user?.narrationPoints).toBe(70)
})

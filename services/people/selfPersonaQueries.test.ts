/*
 * Runs the hooks for the user's selves against prepared answers and looks at what they leave
 * behind: the cached list, the persona store and the bodies of the requests. Tests that change the
 * list put one into the cache first and compare its ids afterwards.
 */
import { act, waitFor } from '@testing-library/react-native'
import { FALLBACK_NOW } from '@/domain/people/selfPersona'
import type { SelfPersona } from '@/domain/records/people/selfPersona'
import { API_BASE_URL } from '@/services/baseUrl'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useSelfPersonaStore } from '@/stores/people/selfPersona'
import { nameAvatar } from './avatars'
import {
  selfPersonaAvatarUri,
  selfPersonaQuery,
  useCreateSelfPersona,
  useDeleteSelfPersona,
  usePersonaById,
  useSelfPersonas,
  useUpdateSelfPersona,
} from './selfPersonaQueries'

jest.mock('@/device/storage/tokenStore')

/**
 * The label equals the id unless `changes`, which is spread last, says otherwise.
 */
const persona = (id: string, kind: SelfPersona['kind'], changes: Partial<SelfPersona> = {}): SelfPersona => ({
  ...FALLBACK_NOW,
  id,
  kind,
  label: id,
  ...changes,
})
const past = persona('past', 'past')
const { queryKey } = selfPersonaQuery

// The store belongs to the module and outlives a test, so a name that one test mirrored into it
// would still be there in the next.
beforeEach(() => useSelfPersonaStore.setState(useSelfPersonaStore.getInitialState()))

test('the present self is there before and without an answer', async () => {
  answerRequests({ 'GET /me/self-personas': { personas: [past] } })
  const { result } = renderQueryHook(useSelfPersonas)
  // Read straight after rendering, before any answer: with no data the list is just the fallback,
  // and `max` takes its default of 5.
  expect(result.current).toMatchObject({ personas: [FALLBACK_NOW], max: 5, now: FALLBACK_NOW })
  await waitFor(() => expect(result.current.personas).toEqual([FALLBACK_NOW, past]))
  expect(result.current.now).toBe(FALLBACK_NOW)
})

test('the photo and name of the present self reach the store, with an absolute address', async () => {
  const now = persona('p1', 'now', { label: '요즘의 나', avatarUrl: '/uploads/me.jpg', gallery: ['/uploads/1.jpg'] })
  answerRequests({ 'GET /me/self-personas': { personas: [past, now], max: 7 } })
  // No self has the id `gone`, so the hook gives the present one, `p1`. The query fills the store
  // before it returns the list, so once the gallery shows, the store can be read without waiting.
  const { result } = renderQueryHook(() => usePersonaById('gone'))
  await waitFor(() => expect(result.current.persona.gallery).toEqual([`${API_BASE_URL}/uploads/1.jpg`]))
  expect(useSelfPersonaStore.getState()).toMatchObject({
    avatarUrl: `${API_BASE_URL}/uploads/me.jpg`,
    nowLabel: '요즘의 나',
  })
})

// In the first case `p1` and `p2` are both of kind `now`, so `p2` takes the second place, where
// `p1` was. Without a present self in the list, or without a list, the saved one goes to the
// front.
test.each([
  ['takes the place of the listed one, whatever its id', [past, persona('p1', 'now')], ['past', 'p2']],
  ['comes first in a list without it', [past], ['p2', 'past']],
  ['starts a list', undefined, ['p2']],
])('the saved present self %s', async (_, personas, ids) => {
  const requests = answerRequests({
    'PATCH /me/self-personas/now': { persona: persona('p2', 'now', { label: '새 이름' }) },
  })
  const { cache, result } = renderQueryHook(useUpdateSelfPersona)
  if (personas) cache.setQueryData(queryKey, { personas, max: 5 })
  const gallery = [`${API_BASE_URL}/uploads/1.jpg`]
  // The self is addressed as `now`, while the answer calls it `p2`; matching by id alone would
  // leave `p1` in the list beside it.
  await act(() =>
    result.current.mutateAsync({ persona: persona('now', 'now'), change: () => ({ gallery, avatarUrl: null }) }),
  )
  // Addresses go out relative, and the avatar's null is sent rather than dropped, since leaving it
  // out would keep the photo.
  expect(requests[0]?.body).toEqual({ gallery: ['/uploads/1.jpg'], avatarUrl: null })
  expect(cache.getQueryData(queryKey)?.personas.map(({ id }) => id)).toEqual(ids)
  // Only the mutation is rendered, so nothing on screen uses the query and refetches it; the mark
  // stays to be seen.
  expect(cache.getQueryState(queryKey)?.isInvalidated).toBe(true)
  expect(useSelfPersonaStore.getState().nowLabel).toBe('새 이름')
})

test('a patch without a photo leaves the photo alone', async () => {
  // The slash in the id `a/b` has to be encoded, or it would split the path.
  const requests = answerRequests({ 'PATCH /me/self-personas/a%2Fb': { persona: past } })
  const { result } = renderQueryHook(useUpdateSelfPersona)
  await act(() => result.current.mutateAsync({ persona: persona('a/b', 'past'), change: () => ({ label: '어린 나' }) }))
  expect(requests[0]?.body).toEqual({ label: '어린 나' })
})

test('new and removed selves change the list at once, refused ones do not', async () => {
  const answers: Record<string, unknown> = {
    'POST /me/self-personas': { persona: persona('future', 'future') },
    'DELETE /me/self-personas/past': {},
  }
  answerRequests(answers)
  const { cache, result } = renderQueryHook(() => ({ create: useCreateSelfPersona(), remove: useDeleteSelfPersona() }))
  cache.setQueryData(queryKey, { personas: [past], max: 5 })
  const listed = () => cache.getQueryData(queryKey)?.personas.map(({ id }) => id)

  // Neither hook invalidates the query, so these lists come from the cache updates alone; a new
  // self is added at the end.
  await act(() => result.current.create.mutateAsync({ age: 70 }))
  expect(listed()).toEqual(['past', 'future'])
  await act(() => result.current.remove.mutateAsync('past'))
  expect(listed()).toEqual(['future'])

  answers['POST /me/self-personas'] = refusal(400, 'limit_reached')
  await act(() => expect(result.current.create.mutateAsync({ age: 80 })).rejects.toThrow())
  expect(listed()).toEqual(['future'])
})

test('a persona without a photo is drawn for its name', () => {
  const user = { name: '지영', gender: 'female', avatarUrl: 'https://photos.example/1.jpg' } as const
  // A blank address counts as none. The persona's name then goes before the user's own photo,
  // which is used only when no persona is given.
  expect(selfPersonaAvatarUri(' ', user, { label: '미래의 나' })).toBe(nameAvatar('미래의 나', 'female'))
  expect(selfPersonaAvatarUri(null, user)).toBe(user.avatarUrl)
})

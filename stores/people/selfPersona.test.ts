/*
 * Checks how the user is turned into a recipient, as the present self or as one of another age.
 * The present self draws on the store, which is therefore put back to its initial state before
 * each test, whereas another self brings its own name and photo.
 */
import { FALLBACK_NOW, isSelfRecipientId } from '@/domain/people/selfPersona'
import type { User } from '@/domain/records/account/user'
import { useAuthStore } from '@/stores/account/auth'
import { selfRecipient, useSelfPersonaStore } from './selfPersona'

const user = { phone: '01012345678', email: '', birthdate: '1990-05-17', avatarUrl: 'user.jpg' }
const young = {
  ...FALLBACK_NOW,
  id: '7',
  kind: 'past',
  label: '열 살의 나',
  createdAt: '2025-03-04T00:00:00Z',
} as const

beforeEach(() => useSelfPersonaStore.setState(useSelfPersonaStore.getInitialState()))

// Given no persona or a present one with an old name and photo, the result is the same: the store
// decides, and the user's own photo stands in while the store has none.
test.each([undefined, { ...FALLBACK_NOW, id: '3', label: '옛 이름', avatarUrl: 'old.jpg' }])(
  'the present self has the photo and name of the store',
  persona => {
    expect(selfRecipient(user, persona)).toMatchObject({ id: 'self', name: '지금의 나', avatarUrl: 'user.jpg' })
    useSelfPersonaStore.getState().setAvatarUrl('now.jpg')
    useSelfPersonaStore.getState().setNowLabel('요즘의 나')
    expect(selfRecipient(user, persona)).toMatchObject({ id: 'self', name: '요즘의 나', avatarUrl: 'now.jpg' })
    useSelfPersonaStore.getState().setNowLabel('')
    expect(selfRecipient(user, persona).name).toBe('지금의 나')
  },
)

test('the next user of the phone meets nobody else as themselves', () => {
  useAuthStore.setState({ user: { id: 'mina' } as User })
  useSelfPersonaStore.setState({ avatarUrl: 'mina.jpg', nowLabel: '미나' })
  // The change of user alone must empty the store; nothing here resets it by hand.
  useAuthStore.setState({ user: { id: 'jisu' } as User })
  expect(selfRecipient(user)).toMatchObject({ name: '지금의 나', avatarUrl: 'user.jpg' })
})

test('another self has its own photo or none', () => {
  // The user has a photo, yet this self gets null instead of borrowing it. `toEqual` takes an
  // undefined `selfAge` for a missing one.
  expect(selfRecipient(user, young)).toEqual({
    id: 'self:7',
    userId: null,
    name: '열 살의 나',
    relation: '나',
    createdAt: '2025-03-04T00:00:00Z',
    phone: '01012345678',
    email: null,
    birthdate: '1990-05-17',
    status: 'connected',
    avatarUrl: null,
    anniversaries: [],
    gallery: [],
    deleted: false,
  })
})

// The bare prefix isn't enough: what follows "self" has to be set off by a colon.
test.each([
  ['self', true],
  ['self:7', true],
  ['selfish', false],
])('%s is one of the user’s own selves: %s', (id, isSelf) => expect(isSelfRecipientId(id)).toBe(isSelf))

/*
 * Checks which picture stands for a person, a pet, the user or the service. A photo wins, then a
 * pet's picture, then one drawn for the name with the best guess at a gender. That guess may rest
 * on the signed-in user, whom `recipientAvatar` reads from the auth store at the time of the call.
 */
import type { Gender, User } from '@/domain/records/account/user'
import { API_BASE_URL } from '@/services/baseUrl'
import { useAuthStore } from '@/stores/account/auth'
import { avatarSource, meAvatar, nameAvatar, recipientAvatar } from './avatars'

const person = { name: '민수', relation: '친구', gender: null, avatarUrl: null }
const drawn = (gender: Gender | 'unknown') => `/avatar/${encodeURIComponent('민수')}?gender=${gender}&v=3`
const signIn = (gender: Gender | null) => useAuthStore.setState({ user: { gender } as User })

// Each row changes `person` just where it says so. A friend is drawn with the user's own gender, a
// spouse or lover with the other one, and a gender on record beats both.
test.each([
  ['a pet of a kind of its own', null, { isPet: true, relation: '기타' }, '/avatar/pet?pet=generic&v=4'],
  ['a pet by its relation alone', null, { isPet: false, relation: '고양이' }, '/avatar/pet?pet=cat&v=4'],
  ['the own gender before that of the kin word', 'male', { relation: '형', gender: 'female' }, drawn('female')],
  ['the gender of the kin word', 'male', { relation: '누나' }, drawn('female')],
  ['a friend of a woman', 'female', {}, drawn('female')],
  ['a friend of a man', 'male', {}, drawn('male')],
  ['a friend of someone of no known gender', null, {}, drawn('unknown')],
  ['the spouse of a man', 'male', { relation: '배우자' }, drawn('female')],
  ['the lover of a woman', 'female', { relation: '연인' }, drawn('male')],
  ['the user', 'female', { relation: '나', gender: 'male' }, drawn('female')],
  ['a blank photo address', null, { avatarUrl: '  ' }, drawn('unknown')],
] as const)('%s', (_, userGender, known, path) => {
  // Has to come before the call, or the user of the row before would decide the gender.
  signIn(userGender)
  expect(recipientAvatar({ ...person, ...known })).toBe(API_BASE_URL + path)
})

test('a photo comes before any drawn picture', () => {
  const avatarUrl = 'https://photos.example/1.jpg'
  expect(recipientAvatar({ ...person, isPet: true, avatarUrl })).toBe(avatarUrl)
  expect(meAvatar({ name: '민수', gender: null, avatarUrl })).toBe(avatarUrl)
})

test('a name that is missing or would break the address', () => {
  // An empty name becomes `?`, which is encoded as `%3F` so that it doesn't start the query early.
  expect(nameAvatar('')).toBe(`${API_BASE_URL}/avatar/%3F?gender=unknown&v=3`)
  expect(nameAvatar('a/b?c')).toBe(`${API_BASE_URL}/avatar/a%2Fb%3Fc?gender=unknown&v=3`)
  expect(meAvatar(null)).toBe(nameAvatar('나'))
})

test('the service has a picture of its own, under its former name too', () => {
  expect(avatarSource('다로미')).toBe(avatarSource(' 벨루 '))
  // The service's name has to match as a whole: with a syllable more it is a person's and gets a
  // drawn picture.
  expect(avatarSource('벨루님')).toEqual({ uri: nameAvatar('벨루님') })
})

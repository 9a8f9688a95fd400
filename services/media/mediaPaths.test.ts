/*
 * Checks how addresses of media are turned from relative to absolute and back, and what is read
 * from their form alone. The functions are pure, so each row pairs an input with its result.
 */
import { API_BASE_URL } from '@/services/baseUrl'
import {
  colorAvatarUrl,
  colorHexOf,
  hydrateAvatar,
  isVideoUri,
  mapAbsolute,
  thumbCandidate,
  toAbsolute,
  toRelative,
} from './mediaPaths'

test.each(['/uploads/a.jpg', colorAvatarUrl('#A1B2C3')])('%s comes back from its absolute address', path => {
  expect(toAbsolute(path)).toBe(API_BASE_URL + path)
  expect(toRelative(API_BASE_URL + path)).toBe(path)
  expect(toRelative(path)).toBe(path)
})

// A null in the last column means that the address comes back unchanged. The host may differ, but
// the path has to begin with one of the service's own, so "/wp-content/uploads/" doesn't count.
test.each([
  ['a service that has moved', 'https://old.example/uploads/a.jpg', '/uploads/a.jpg'],
  ["a blog's own uploads", 'https://blog.example/wp-content/uploads/2024/a.jpg', null],
  ['a page that names a path of ours', 'https://blog.example/?from=/uploads/a.jpg', null],
  ['a local file', 'file:///cache/uploads/a.jpg', null],
  ['a name avatar', '/avatar/name?n=봄', null],
])('toRelative, %s', (_, address, path) => expect(toRelative(address)).toBe(path ?? address))

test('what is missing stays missing', () => {
  expect(mapAbsolute(null)).toEqual([])
  // An empty text is dropped along with null, so the list holds only usable addresses.
  expect(mapAbsolute([null, '', 'https://a.example/b.jpg'])).toEqual(['https://a.example/b.jpg'])
  expect(hydrateAvatar({ id: '1', avatarUrl: undefined })).toEqual({ id: '1', avatarUrl: null })
})

test('a colour avatar tells its colour', () => {
  expect(colorHexOf(toAbsolute(colorAvatarUrl('#A1B2C3')))).toBe('a1b2c3')
  expect(colorHexOf('/uploads/a.jpg')).toBeNull()
})

// The ending is matched in either case but must close the address, so "?w=1" rules a thumbnail
// out.
test.each([
  ['https://a.example/uploads/photo.PNG', 'https://a.example/uploads/photo_thumb.jpg'],
  ['https://a.example/uploads/photo.png?w=1', null],
  ['https://a.example/uploads/clip.mp4', null],
  ['https://a.example/photo.png', null],
])('thumbCandidate of %s', (url, thumbnail) => expect(thumbCandidate(url)).toBe(thumbnail))

// The ending may be followed by "?", "#" or nothing, so ".mov.txt" is no video.
test.each([
  ['file:///clip.MOV?x=1', true],
  ['blob:http://127.0.0.1/1234#clip.mp4', true],
  ['file:///clip.mov.txt', false],
])('isVideoUri of %s', (uri, isVideo) => expect(isVideoUri(uri)).toBe(isVideo))

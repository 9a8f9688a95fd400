/*
 * Checks the file name that savePhoto derives from an address and passes on to the photo library.
 * The alert and the library are mocked, so nothing is stored.
 */
import { addToPhotoLibrary } from '@/device/media/photoLibrary'
import { savePhoto } from './savePhoto'

jest.mock('@/device/system/systemAlert', () => ({ systemAlert: jest.fn() }))
jest.mock('@/device/media/photoLibrary', () => ({ addToPhotoLibrary: jest.fn(), mayAddToPhotoLibrary: () => true }))

// An address without a last part, or with a broken percent escape, gets a made-up name with
// digits.
test.each([
  ['https://media.test/a/photo-1.jpg?size=2', 'photo-1.jpg'],
  ['https://media.test/바다.jpg', '바다.jpg'],
  ['https://media.test/a/', /^talvo_\d+\.jpg$/],
  ['https://media.test/%..', /^talvo_\d+\.jpg$/],
])('%s is saved under a name that stays in its folder', async (url, name) => {
  await savePhoto(url)
  expect(addToPhotoLibrary).toHaveBeenLastCalledWith(url, expect.stringMatching(name))
})

// A missing extension becomes .mp4, while one that is there keeps its capitals.
test.each([
  ['https://media.test/abc?sig=1', /^abc\.mp4$/],
  ['https://media.test/clip.MOV', /^clip\.MOV$/],
  ['https://media.test/a/', /^talvo_\d+\.mp4$/],
])('the video at %s is saved under a name that tells its kind', async (url, name) => {
  await savePhoto(url, 'video')
  expect(addToPhotoLibrary).toHaveBeenLastCalledWith(url, expect.stringMatching(name))
})

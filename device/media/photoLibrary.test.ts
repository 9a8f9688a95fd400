/*
 * The mocked request always refuses, so the `true` for Android 11 can only come from the version
 * check, made before anyone is asked.
 */
import { Platform } from 'react-native'
import { mayAddToPhotoLibrary } from './photoLibrary'

jest.mock('expo-media-library', () => ({ requestPermissionsAsync: async () => ({ granted: false }) }))

test.each([
  ['Android 10', 29, false],
  ['Android 11', 30, true],
])('whether a user who refuses access to their photos can save one on %s', async (_, version, may) => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version)
  expect(await mayAddToPhotoLibrary()).toBe(may)
})

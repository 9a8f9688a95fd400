/*
 * Runs photo, library and file functions on mocked native objects, and checks for each both the
 * value it gives and that no handle stays unreleased. The mocked Asset and File extend Handle and
 * answer through its work method, so that class sees each use. The table pairs a call with its
 * expected value, and one test body serves all rows.
 */
import './facilities'
import { libraryFileOf } from '@/device/media/libraryAssets'
import { cropPhoto, photoInBase64, rewritePhoto, shrinkPhoto, turnPhoto } from '@/device/media/photo'
import { fileInBase64 } from '@/device/storage/files'
import { unreleasedHandles } from './handles'

// Jest lifts this call above the imports, so the factory has to fetch Handle itself.
jest.mock('expo-media-library', () => {
  const { Handle } = jest.requireActual('./handles')
  class Asset extends Handle {
    getUri() {
      return this.work(() => 'file:///DCIM/sea.jpg')
    }
  }
  return { Asset }
})
jest.mock('expo-file-system', () => {
  const { Handle } = jest.requireActual('./handles')
  class File extends Handle {
    base64() {
      return this.work(() => '/9j/')
    }
  }
  return { File }
})

const SEA = 'file:///DCIM/sea.jpg'
const MADE = 'file:///cache/made.jpg'
const ASSET = { id: 'content://1', uri: SEA, name: 'sea.jpg', takenAt: null, durationSec: null, isScreenshot: false }
const SQUARE = { originX: 0, originY: 0, size: 2000 }

// The photo measures 3000 by 4000. The limit holds for its longer side: 2000 halves both to 1500
// by 2000, while 4000 changes nothing and gives back the photo's own address.
test.each<[string, () => Promise<unknown>, unknown]>([
  ['is shrunk', () => shrinkPhoto(SEA, 2000, 0.8), { uri: MADE, width: 1500, height: 2000 }],
  ['is small enough', () => shrinkPhoto(SEA, 4000, 0.8), { uri: SEA, width: 3000, height: 4000 }],
  ['is rewritten', () => rewritePhoto(SEA, 0.8), { uri: MADE, width: 3000, height: 4000 }],
  ['is turned', () => turnPhoto(SEA, 0.8), { uri: MADE, width: 4000, height: 3000 }],
  ['is cut', () => cropPhoto(SEA, SQUARE, 1000, 0.8), { uri: MADE, width: 1000, height: 1000 }],
  ['is shown to the AI', () => photoInBase64(SEA, 1024, 0.8), '/9j/'],
  ['is found in the library', () => libraryFileOf(ASSET), SEA],
  ['is read', () => fileInBase64(SEA), '/9j/'],
])(
  'a photo %s though the engine throws away what nobody holds, and nothing is left behind',
  async (_, work, result) => {
    expect(await work()).toEqual(result)
    expect(unreleasedHandles()).toBe(0)
  },
)

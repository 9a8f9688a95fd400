/*
 * Checks which addresses of shared files takeShare lets through, with the app's id and the waiting
 * payload mocked.
 */
import { getSharedPayloads } from 'expo-sharing'
import { takeShare } from './shareIntake'

// The id must be set: without one, takeShare turns down all files.
jest.mock('expo-application', () => ({ applicationId: 'app.velu.letters' }))
jest.mock('expo-sharing', () => ({ getSharedPayloads: jest.fn(), clearSharedPayloads: () => {} }))

test.each([
  ['content://media/external/images/1', true],
  ['content://10@media/external/images/1', true],
  ['content://com.files/Pictures/app.velu.letters/1.jpg', true],
  ['file:///data/data/app.velu.letters/files/1.jpg', false],
  ['content://app.velu.letters.FileSystemFileProvider/files/1.jpg', false],
  ['content://0@app.velu.letters.FileSystemFileProvider/files/1.jpg', false],
  ['content://0%40%61pp%2Evelu.letters.FileSystemFileProvider/files/1.jpg', false],
])('%s is taken: %s', (value, isTaken) => {
  jest.mocked(getSharedPayloads).mockReturnValue([{ value, shareType: 'image', mimeType: 'image/jpeg' }])
  expect(takeShare().files.map(({ path }) => path)).toEqual(isTaken ? [value] : [])
})

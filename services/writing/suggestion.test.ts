/*
 * Feeds the suggestion list two prepared answers and checks what the service makes of each.
 */
import { answerRequests } from '@/services/testing'
import { suggestionService } from './suggestion'

jest.mock('@/device/storage/tokenStore')

test('suggestions to someone who is gone are left out, and the photos not to suggest are always a list', async () => {
  const answers = [
    { suggestions: [{ id: '1', recipient: { name: '하나' } }, { id: '2' }], dismissedPhotoAssetIds: ['photo'] },
    { suggestions: [], dismissedPhotoAssetIds: null },
  ]
  // Each GET takes the next answer off the front, so the two calls below must keep this order.
  answerRequests({ 'GET /suggestions': () => answers.shift() })
  expect(await suggestionService.list()).toEqual({
    suggestions: [{ id: '1', recipient: { name: '하나', avatarUrl: null } }],
    dismissedPhotoAssetIds: ['photo'],
  })
  expect(await suggestionService.list({ force: true })).toEqual({ suggestions: [], dismissedPhotoAssetIds: [] })
})

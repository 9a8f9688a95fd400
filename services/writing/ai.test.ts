/*
 * Checks what `aiService` makes of the server's answers, and how long it allows for them. Each
 * test sets the answers through `answerRequests`, calls the service itself, then looks at the
 * result, the error or the recorded requests.
 */
import { API_BASE_URL } from '@/services/baseUrl'
import { answerRequests, refusal } from '@/services/testing'
import { aiService, isChatShare } from './ai'

// Jest's Babel plugin lifts this above the imports, so the modules loaded there already get the
// mock.
jest.mock('@/device/storage/tokenStore')

const PHOTO = { base64: 'AAAA', mimeType: 'image/jpeg' }

test('an answer without corrections has none', async () => {
  // An object is neither null nor a list, so a mere `?? []` in the service would fail here.
  answerRequests({ 'POST /ai/spellcheck': { corrections: {} } })
  expect(await aiService.spellcheck('안녕')).toEqual({ corrections: [] })
})

// Three kinds of blank: a value that is no text, text of mere white space, and an answer that
// lacks the `draft` it is asked for.
test.each<[string, object, () => Promise<unknown>]>([
  ['title', { title: 5 }, () => aiService.title({ body: '안녕' })],
  ['refine', { text: ' \n' }, () => aiService.refine({ text: '안녕' })],
  ['from-instruction', { title: '안부' }, () => aiService.fromInstruction({ instruction: '안부' })],
])('a blank answer to %s is a failure, and takes the place of nothing', async (call, answer, ask) => {
  answerRequests({ [`POST /ai/${call}`]: answer })
  await expect(ask()).rejects.toThrow('empty_answer')
})

test('more pictures get more time', async () => {
  const requests = answerRequests({ 'POST /ai/from-image': { title: '', draft: '' } })
  await aiService.fromImage({ images: [PHOTO], tone: 'casual' })
  const candidate = { id: '1', name: '민준', relation: '친구', age: null, image: PHOTO }
  await aiService.fromImage({
    images: Array(5).fill(PHOTO),
    tone: 'casual',
    referenceCandidates: Array(3).fill(candidate),
  })
  // One picture gives 45 + 10 = 55 seconds. Five pictures and three candidates give 45 + 50 + 15 =
  // 110.
  expect(requests.map(({ timeout }) => timeout)).toEqual([55_000, 110_000])
})

test("the service's own pictures get their whole address", async () => {
  const linkPreview = {
    url: 'https://a.example',
    title: '봄',
    description: null,
    image: '/uploads/1.jpg',
    domain: 'a.example',
  }
  // Taken one after the other, so the first request gets a preview and the second none, which must
  // become null.
  const answers = [{ draft: '', linkPreview }, { draft: '' }]
  answerRequests({
    'POST /ai/from-url': () => answers.shift(),
    'GET /ai/interview/first-question': { question: '?', recipient: { name: '민준' } },
  })
  const request = { url: 'https://a.example', tone: 'soft' } as const
  expect((await aiService.fromUrl(request)).linkPreview?.image).toBe(`${API_BASE_URL}/uploads/1.jpg`)
  expect((await aiService.fromUrl(request)).linkPreview).toBeNull()
  expect((await aiService.interviewFirstQuestion()).recipient).toEqual({ name: '민준', avatarUrl: null })
})

test('a shared chat is told from other pages that can not be read', async () => {
  // Status and error code are the same; `reason` alone tells them apart.
  const answers = [refusal(422, 'unreadable', { reason: 'chat_share' }), refusal(422, 'unreadable')]
  answerRequests({ 'POST /ai/from-url': () => answers.shift() })
  const failure = () => aiService.fromUrl({ url: 'https://a.example', tone: 'soft' }).catch(error => error)
  // The entries are evaluated from left to right, so the first refusal belongs to the first one.
  expect([isChatShare(await failure()), isChatShare(await failure())]).toEqual([true, false])
})

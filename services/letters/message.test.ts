/*
 * Checks how the user's own letters are read, saved and sent, with device files mocked and
 * requests answered from a table. Saving is followed from the upload of attachments to the request
 * body, including what happens when a file fails, is gone, or the session changes halfway. The
 * remaining tests look at optional request bodies, escaped ids and the choice between a link card
 * from the server and one from the device. Upload results are steered by the file names, so a name
 * such as 413.png is itself part of a test.
 */
import { fileExists, uploadFile } from '@/device/storage/files'
import type { Attachment } from '@/domain/records/letters/media'
import { API_BASE_URL } from '@/services/baseUrl'
import { storeTokens } from '@/services/session'
import { answerRequests, refusal } from '@/services/testing'
import { usePhoneRequiredStore } from '@/stores/account/phoneRequired'
import { messageService } from './message'

jest.mock('@/device/storage/tokenStore')
// Jest lifts this call above the imports, so the mock functions are created inside the factory and
// get their behaviour later through jest.mocked.
jest.mock('@/device/storage/files', () => ({
  fileNameOf: (uri: string) => uri,
  fileSize: async () => 1000,
  fileExists: jest.fn(),
  uploadFile: jest.fn(),
}))

const attachment = (url: string, type: Attachment['type'] = 'photo'): Attachment => ({
  id: url,
  type,
  url,
  sizeBytes: 0,
  duration: null,
})

/** The server takes every file but those whose name says why not. */
const uploads = jest.mocked(uploadFile).mockImplementation(async uri => {
  const status = Number(/\d{3}/.exec(uri)?.[0] ?? 200)
  const answer = status < 400 ? { url: `/uploads/${uri.slice(8)}`, width: 40, height: 30 } : { error: 'refused' }
  return { status, body: JSON.stringify(answer) }
})

beforeEach(() => {
  // Clearing forgets the calls but keeps the implementation above; a reset would remove that too.
  uploads.mockClear()
  // Set anew each time because one test below makes the files vanish.
  jest.mocked(fileExists).mockResolvedValue(true)
  jest.spyOn(console, 'warn').mockImplementation(() => {})
})

test('a letter is read with absolute addresses and without missing lists', async () => {
  answerRequests({
    'GET /messages': {
      messages: [
        { id: '1', saveKey: 'k' },
        {
          id: '2',
          version: 'v',
          attachments: [{ url: '/uploads/a.mp4', thumbUrl: '/uploads/a_thumb.jpg' }, { url: '/uploads/b.m4a' }],
          recipients: [{ id: 'self', avatarUrl: '' }, { avatarUrl: '/avatar/color?hex=a1b2c3' }],
          narrationVideoUrl: '/uploads/n.mp4',
          narrationPosterUrl: '',
          linkPreview: { title: '봄', image: '/uploads/card.jpg' },
        },
      ],
    },
  })
  // Letter 1 has no version, so its saveKey serves as one, and its missing lists become empty. In
  // letter 2 an empty avatar turns into null, whereas an empty poster address stays as it is.
  expect(await messageService.list()).toEqual([
    { id: '1', saveKey: 'k', version: 'k', attachments: [], recipients: [] },
    {
      id: '2',
      version: 'v',
      attachments: [
        { url: `${API_BASE_URL}/uploads/a.mp4`, thumbUrl: `${API_BASE_URL}/uploads/a_thumb.jpg` },
        { url: `${API_BASE_URL}/uploads/b.m4a`, thumbUrl: null },
      ],
      recipients: [{ id: 'self', avatarUrl: null }, { avatarUrl: `${API_BASE_URL}/avatar/color?hex=a1b2c3` }],
      narrationVideoUrl: `${API_BASE_URL}/uploads/n.mp4`,
      narrationPosterUrl: '',
      linkPreview: { title: '봄', image: `${API_BASE_URL}/uploads/card.jpg` },
    },
  ])
})

describe('saving a letter', () => {
  const answers = { 'POST /messages': { message: { id: '1' }, storageFeeMl: 3 } }

  test('new media are uploaded; what the server holds goes along as a path', async () => {
    const requests = answerRequests(answers)
    // One attachment is on the device and one already on the server: a single upload is expected,
    // and the server's own address is cut back to its path, as is the card's image.
    const saved = await messageService.create({
      title: '안녕',
      attachments: [attachment('file:///new.png'), attachment(`${API_BASE_URL}/uploads/old.png`)],
      linkPreview: {
        url: 'https://a.example',
        title: '',
        description: null,
        domain: 'a',
        image: `${API_BASE_URL}/uploads/card.jpg`,
      },
    })
    expect(uploads).toHaveBeenCalledTimes(1)
    expect(requests).toMatchObject([
      {
        body: {
          title: '안녕',
          attachments: [
            { id: 'file:///new.png', url: '/uploads/new.png', thumbUrl: null, width: 40, height: 30 },
            { url: '/uploads/old.png', thumbUrl: null, width: null, height: null },
          ],
          linkPreview: { image: '/uploads/card.jpg' },
        },
      },
    ])
    // The fee stands beside the message in the answer and is merged into the result; two
    // attachments given and two kept make 0 dropped.
    expect(saved).toMatchObject({ id: '1', storageFeeMl: 3, droppedAttachments: 0 })
  })

  test('whoever signs in while a photo is uploaded doesn’t get the letter of the one before', async () => {
    const requests = answerRequests(answers)
    // The new sign-in happens inside the upload, between the two moments at which save looks at
    // the session. They differ, so it throws before anything is posted.
    uploads.mockImplementationOnce(async () => {
      await storeTokens('b.b.b', 'b')
      return { status: 200, body: '{"url":"/uploads/a.png"}' }
    })
    await expect(messageService.create({ attachments: [attachment('file:///a.png')] })).rejects.toThrow()
    expect(requests).toEqual([])
  })

  test.each([
    ['too large', 'file:///413.png', 'too_large'],
    ['refused', 'file:///400.png', undefined],
  ])('nothing is saved when a file that is %s stays behind', async (_, uri, reason) => {
    const requests = answerRequests(answers)
    // The bad file sits between two good ones. Each upload catches its own error, so all three
    // finish before the failure is thrown and the letter is given up.
    const letter = { attachments: [attachment('file:///a.png'), attachment(uri), attachment('file:///b.png')] }
    await expect(messageService.create(letter)).rejects.toMatchObject({ message: 'attachment_upload_failed', reason })
    expect(requests).toEqual([])
  })

  test('media whose files are gone are left out, and their number is told', async () => {
    // Whether a file exists is asked after its upload has failed. So a.png still goes through,
    // while 400.png counts as gone instead of stopping the save: 2 given minus 1 kept is 1.
    jest.mocked(fileExists).mockResolvedValue(false)
    const requests = answerRequests({ 'PATCH /messages/1': { message: { id: '1' }, changeKind: 'content' } })
    const letter = { attachments: [attachment('file:///400.png'), attachment('file:///a.png')] }
    expect(await messageService.update('1', letter)).toMatchObject({ droppedAttachments: 1, changeKind: 'content' })
    expect(requests).toMatchObject([{ body: { attachments: [{ url: '/uploads/a.png' }] } }])
  })

  test.each([
    [
      'a postcard with a video',
      { postcard: { place: '제주' }, attachments: [attachment('/uploads/a.mp4', 'video')] },
      180_000,
    ],
    ['a postcard with a photo', { postcard: { place: '제주' }, attachments: [attachment('/uploads/a.png')] }, 10_000],
    ['a letter with a video', { attachments: [attachment('/uploads/a.mp4', 'video')] }, 10_000],
  ])('%s waits as long as the server may need', async (_, letter, timeout) => {
    // The long limit needs both a postcard and a video among the uploaded media; otherwise save
    // sets none, and the 10 seconds expected here come from the client.
    const requests = answerRequests(answers)
    await messageService.create(letter)
    expect(requests).toMatchObject([{ timeout }])
  })

  test('a letter that needed a phone number is sent again without another upload', async () => {
    let isLinked = false
    // Given as a function, so the second try can be answered differently from the first.
    const requests = answerRequests({
      'POST /messages': () => (isLinked ? { message: { id: '1' } } : refusal(409, 'phone_required')),
    })
    const stopListening = usePhoneRequiredStore.subscribe(({ visible, settle }) => {
      isLinked = true
      // Settling is put off to a later timer turn, so it doesn't run inside the store update that
      // is just being announced.
      if (visible) setTimeout(settle, 0, true)
    })
    await messageService.create({ attachments: [attachment('file:///phoneless.png')] })
    stopListening()
    expect(requests).toHaveLength(2)
    // Only the post is repeated: the upload, the body and the key of the try are made before
    // withPhoneOnDemand gets its callback.
    expect(requests[1]).toEqual(requests[0])
    expect(uploads).toHaveBeenCalledTimes(1)
  })
})

test.each([
  ['shareNow', () => messageService.shareNow('1'), undefined],
  ['shareNow, first letter', () => messageService.shareNow('1', 'k', { firstFree: true }), { firstFree: true }],
  [
    'shareNow, rehearsal',
    () => messageService.shareNow('1', 'k', { firstFree: true, testRun: true }),
    { firstFree: true, testRun: true },
  ],
  ['startNarration', () => messageService.startNarration('1'), undefined],
  [
    'startNarration, again with another portrait',
    () => messageService.startNarration('1', true, `${API_BASE_URL}/uploads/me.jpg`),
    { force: true, portraitUrl: '/uploads/me.jpg' },
  ],
  ['startMusic', () => messageService.startMusic('1', 'auto', []), undefined],
  [
    'startMusic with choices',
    () => messageService.startMusic('1', 'jazz', ['xmas']),
    { genre: 'jazz', events: ['xmas'] },
  ],
])('%s sends a body only for what was chosen', async (_, call, body) => {
  const requests = answerRequests({
    'POST /messages/1/share-now': { message: { id: '1' } },
    'POST /messages/1/narration': { status: 'pending' },
    'POST /messages/1/music': {},
  })
  await call()
  // Genre "auto" and an empty list of events count as no choice, and the version "k" travels as a
  // query parameter, so none of them shows up in a body.
  expect(requests.map(request => request.body)).toEqual([body])
})

test('an id from a link of another app cannot lead to another call', async () => {
  const requests = answerRequests({})
  await expect(messageService.delete('x/../../recipients/7?a=')).rejects.toThrow()
  // With its slashes and question mark escaped, the id remains one segment of the path and can't
  // climb to the recipients or add a query. The call is rejected because the table has no answer
  // for it.
  expect(requests).toMatchObject([{ call: 'DELETE /messages/x%2F..%2F..%2Frecipients%2F7%3Fa%3D' }])
})

test('the device makes a link card only when the server answers that it has none', async () => {
  const fromMeta = { 'POST /link-preview/from-meta': { preview: { title: '봄 편지', image: '' } } }
  answerRequests({ ...fromMeta, 'POST /link-preview': { preview: null } })
  // The server's null sends the work to the device, whose card comes back through from-meta; the
  // hint is the title there, and the empty image is given as null.
  expect(await messageService.linkPreview('', '봄 편지')).toEqual({ title: '봄 편지', image: null })

  const requests = answerRequests({ ...fromMeta, 'POST /link-preview': refusal(503, 'busy') })
  await expect(messageService.linkPreview('', '봄 편지')).rejects.toThrow()
  // A refusal throws before the device is asked, so the prepared from-meta answer stays unused.
  expect(requests).toHaveLength(1)
})

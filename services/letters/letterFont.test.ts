/*
 * Plays the download, choice, removal and start-up of letter faces against a mocked font folder
 * and token store. The `folder` map stands for the disk, with sizes by file name, and the record
 * under letter_font_v1 for what outlives a run. Both are emptied before each test, so a next start
 * is played by filling them and calling hydrateLetterFonts.
 */
import { fontFiles } from '@/device/drawing/fontFiles'
import { tokenStore } from '@/device/storage/tokenStore'
import { answerRequests } from '@/services/testing'
import { useLetterFontStore } from '@/stores/letters/letterFont'
import { downloadLetterFont, hydrateLetterFonts, removeLetterFont, selectLetterFont } from './letterFont'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/drawing/fontFiles')

const { folder } = jest.requireMock<{ folder: Map<string, number> }>('@/device/drawing/fontFiles')
const { download, load } = jest.mocked(fontFiles)
/**
 * These must equal the `bytes` of the two faces in the font data, since a file of another size
 * counts as broken.
 */
const [JUA, GAEGU] = [1_331_488, 1_687_592]
const store = useLetterFontStore.getState
const saved = async () => JSON.parse((await tokenStore.get('letter_font_v1')) ?? 'null')
/**
 * The name passed in is the one ending in `.part`; the file gets its final name only from the
 * rename that follows the size check.
 */
const brings = (bytes: number) => download.mockImplementation(async (_url, name) => void folder.set(name, bytes))

let requests: ReturnType<typeof answerRequests>
const sent = async () => {
  // Reports are sent without being awaited, so they get one turn of the timers before the requests
  // are read.
  await new Promise(resolve => setTimeout(resolve))
  return requests.map(({ body }) => body)
}
beforeEach(async () => {
  requests = answerRequests({})
  folder.clear()
  // The reset keeps a file size set by one test out of the next. `load` is only cleared, which
  // leaves its implementation in place.
  download.mockReset()
  load.mockClear()
  useLetterFontStore.setState(useLetterFontStore.getInitialState())
  await tokenStore.remove('letter_font_v1')
})

test('a face is downloaded once, can be chosen only then, and gives way to the default when it is removed', async () => {
  brings(JUA)
  expect(selectLetterFont('jua')).toBe(false)
  // The second 'jua' finds the progress entry that the first one set before its first await, and
  // returns. The last two ids resolve to built-in faces, which need no file.
  await Promise.all(['jua', 'jua', 'pretendard', 'unknown'].map(downloadLetterFont))
  expect(download.mock.calls.map(([url]) => url)).toEqual(['https://api.test/fonts/jua-v1.ttf'])
  expect([[...folder.keys()], store().selected]).toEqual([['jua-v1.ttf'], 'maruburi'])

  expect(selectLetterFont('jua')).toBe(true)
  expect(await saved()).toEqual({ selected: 'jua', downloaded: { jua: 1 } })
  await removeLetterFont('jua')
  expect([await saved(), folder.size]).toEqual([{ selected: 'maruburi', downloaded: {} }, 0])
  expect(selectLetterFont('jua')).toBe(false)
  // Only the successful choice is reported. The fall back to the default on removal sends nothing.
  expect(await sent()).toEqual([{ id: 'jua' }])
})

// The last column tells whether the finished file is there afterwards. A wrong size fails before
// the rename, but a face that won't load has been renamed already. Its file stays until the next
// start sweeps it, as no record lists it.
test.each([
  ['HTTP 404', () => download.mockRejectedValue(new Error('HTTP 404')), false],
  [`파일 크기 불일치(${JUA - 1} ≠ ${JUA})`, () => brings(JUA - 1), false],
  ['not a font', () => brings(JUA) && load.mockRejectedValueOnce(new Error('not a font')), true],
])('a download that ends in "%s" is reported and leaves the face absent', async (message, arrange, isInPlace) => {
  arrange()
  await expect(downloadLetterFont('jua')).rejects.toThrow(message)
  const { downloaded, registered, progress } = store()
  expect([downloaded, registered, progress, folder.has('jua-v1.ttf')]).toEqual([{}, {}, {}, isInPlace])
  expect(await sent()).toMatchObject([{ kind: 'letter_font_download_failed', detail: { id: 'jua', message } }])
})

describe('the next start', () => {
  const start = async (record: string, files: Record<string, number>) => {
    await tokenStore.set('letter_font_v1', record)
    for (const [name, size] of Object.entries(files)) folder.set(name, size)
    await hydrateLetterFonts()
  }
  const both = '{"selected":"gaegu","downloaded":{"jua":1,"gaegu":1}}'
  const files = { 'jua-v1.ttf': JUA, 'gaegu-v1.ttf': GAEGU }

  test('brings the faces back, the chosen one first, and sweeps what else lies there', async () => {
    await start(both, { ...files, 'hahmlet-v1.ttf.part': 9 })
    expect(store()).toMatchObject({ selected: 'gaegu', registered: { jua: true, gaegu: true }, hydrated: true })
    // The chosen face is sorted to the front before loading, whatever its place in the font data.
    expect(load.mock.calls.map(([, family]) => family)).toEqual(['Gaegu-Regular', 'Jua-Regular'])
    expect([...folder.keys()]).toEqual(Object.keys(files))
  })

  // Each case fails another check: no size, 9 bytes instead of 1,331,488, version 2 where 1 is
  // current, and an id without a face. The recorded 2 isn't below 1, so that choice doesn't count
  // as outdated and no download starts.
  test.each([
    ['whose file is gone', '{"selected":"jua","downloaded":{"jua":1}}', {}],
    ['whose file is cut short', '{"selected":"jua","downloaded":{"jua":1}}', { 'jua-v1.ttf': 9 }],
    ['of another version', '{"selected":"jua","downloaded":{"jua":2}}', { 'jua-v1.ttf': JUA }],
    ['that is unknown', '{"selected":"old","downloaded":{"old":1}}', { 'old-v1.ttf': 9 }],
  ])('forgets a face %s', async (_, record, found) => {
    await start(record, found)
    expect([await saved(), folder.size]).toEqual([{ selected: 'maruburi', downloaded: {} }, 0])
  })

  test('fetches a chosen face anew whose file was mended, and keeps the choice until that succeeds', async () => {
    const record = '{"selected":"nanum-brush-script","downloaded":{"nanum-brush-script":1}}'
    // The size is right, yet the file goes: the recorded version 1 differs from the current 2, and
    // versions are compared before sizes.
    const old = { 'nanum-brush-script-v1.ttf': 3_564_804 }
    download.mockRejectedValueOnce(new Error('offline'))
    await start(record, old)
    // Hydration doesn't wait for the download that it starts, so this also gives that download
    // time to end.
    await sent()
    expect([JSON.stringify(await saved()), store().selected]).toEqual([record, 'nanum-brush-script'])
    brings(3_564_804)
    await start(record, {})
    await sent()
    expect(await saved()).toEqual({ selected: 'nanum-brush-script', downloaded: { 'nanum-brush-script': 2 } })
    expect(store().registered).toEqual({ 'nanum-brush-script': true })
  })

  test.each(['{"selected":42,"downloaded":"x"}', '{"downloaded":null}', 'null', '{'])(
    'survives the record %s',
    async record => {
      await start(record, {})
      expect(store()).toMatchObject({ selected: 'maruburi', hydrated: true })
    },
  )

  test('does without a chosen face that is refused, but only for this run', async () => {
    // The single rejection hits gaegu, because the chosen face is loaded first; jua then loads as
    // usual.
    load.mockRejectedValueOnce(new Error('not a font'))
    await start(both, files)
    expect([store().selected, store().registered, (await saved()).selected]).toEqual([
      'maruburi',
      { jua: true },
      'gaegu',
    ])
    expect(await sent()).toMatchObject([{ kind: 'letter_font_register_failed', detail: { id: 'gaegu' } }])
  })
})

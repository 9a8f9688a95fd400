/*
 * Runs the word tab through the profile screen with canned server answers, and judges it by the
 * toast, the listed buttons and the `PATCH /me` bodies. `open` starts with one saved word and a
 * check that passes, unless a test overrides them, and `add` goes through the typing sheet as a
 * user would.
 */
import { screen } from 'expo-router/testing-library'
import { HANEUL, openProfile, press, type, wait } from '@/components/profile/testing'
import { tokenStore } from '@/device/storage/tokenStore'
import { refusal } from '@/services/testing'
import { dismissToast, getToast } from '@/stores/notices/toast'

jest.mock('@/device/storage/tokenStore')

const CHECK = 'POST /me/words/check'
const DOWN = refusal(503, 'down')
/**
 * `setTimeout` passes its third argument on to `resolve`, so the answer arrives after `ms`.
 */
const after = (ms: number, answer: unknown) => () => new Promise(resolve => setTimeout(resolve, ms, answer))

const open = (answers = {}, frequentWords = ['대박']) =>
  openProfile('tab=words', { user: { ...HANEUL, frequentWords }, answers: { [CHECK]: { ok: true }, ...answers } })
async function add(word: string) {
  await press(/^단어 추가/)
  type('자주 쓰는 단어', word)
  await press('추가하기')
}
const isListed = (word: string) => screen.queryByRole('button', { name: word }) !== null

afterEach(async () => {
  // A toast left over would otherwise be there for the next test's `getToast`.
  dismissToast()
  await wait()
})

// A failed check still saves, whereas a refused one doesn't. '대박!' counts as a repeat of the saved
// '대박', so the rules look past the exclamation mark.
test.each([
  ['saved', {}, '그치', "'그치' 단어를 추가했어요", true],
  ['unchecked', { [CHECK]: DOWN }, '그치', "'그치' 단어를 추가했어요", true],
  ['not saved', { 'PATCH /me': DOWN }, '그치', '저장에 실패했어요\n잠시 후 다시 시도해 주세요', false],
  ['refused', { [CHECK]: { ok: false } }, '그치', '이 단어는 남길 수 없어요', false],
  ['there already', {}, '대박!', '이미 저장된 단어예요', false],
])('the last toast tells of a word that is %s', async (_, answers, word, message, isKept) => {
  await open(answers)
  await add(word)
  expect([getToast()?.message, isListed(word)]).toEqual([message, isKept])
})

test('a harsh word can be thought over, and its reward keeps the warning', async () => {
  const { answers, store, patches } = await open({ [CHECK]: { ok: true, fit: 'poor', reason: '거칠어요' } })
  // The granted word makes the toast announce the reward in place of the usual text, yet the
  // suffix must still follow it.
  answers['PATCH /me'] = () => store({ grantedWords: 1, grantedWordsMl: 3 })
  await add('꺼져')
  await press('안 올릴게요')
  expect(screen.getByLabelText('자주 쓰는 단어')).toHaveDisplayValue('꺼져')
  await press('추가하기')
  await press('그냥 올리기')
  expect(patches()).toEqual([{ frequentWords: ['꺼져', '대박'] }])
  expect(getToast()?.message).toMatch(/3ml가 늘어났어요 \(편지 초안에는 쓰이지 않아요\)$/)
})

test('changes are sent one at a time, and one that fails takes back only itself', async () => {
  const { answers, store, patches } = await open({ 'PATCH /me': after(6000, DOWN) })
  await add('그치')
  answers['PATCH /me'] = store
  await add('맞아')
  // Both words are listed at once, but the second change waits for the first answer, so a single
  // request is out.
  expect([isListed('그치'), isListed('맞아'), patches().length]).toEqual([true, true, 1])
  await wait(5000)
  // The second request is built without '그치', whose save failed in the meantime.
  expect(patches().at(-1)).toEqual({ frequentWords: ['맞아', '대박'] })
  expect([isListed('그치'), isListed('맞아')]).toEqual([false, true])
})

test('a full list takes no new word, but its words can be changed and deleted', async () => {
  const words = Array.from({ length: 30 }, (_, i) => `말${i}`)
  const { patches } = await open({}, words)
  await add('그치')
  expect(getToast()?.message).toContain('최대 30개')
  await press('말1')
  type('자주 쓰는 단어', '그치')
  await press('저장하기')
  await press('말0')
  await press('삭제')
  // Of 30 words, '말1' has become '그치' and '말0' is gone, which leaves '그치' and '말2' to '말29', 29 in
  // all.
  expect(patches().at(-1)?.frequentWords).toEqual(['그치', ...words.slice(2)])
})

test('a proposed word is kept unchecked, or turned down for good', async () => {
  // The 7 is no text: reading must skip it, and the list written at the end no longer has it.
  await tokenStore.set('word_cand_dismissed.u', '["사실", 7]')
  // Only '정말' and '그냥' become chips, since '사실' was turned down before and '대박' is saved.
  const candidates = ['정말', '그냥', '사실', '대박'].map(word => ({ word, count: 2 }))
  const { patches } = await open({
    'GET /me/frequent-word-candidates': { enabled: true, candidates },
    [CHECK]: { ok: false },
  })
  await wait()
  await press('정말 2번')
  await press('남기기')
  await wait()
  await press('그냥 2번')
  await press('없애기')
  expect(patches()).toEqual([{ frequentWords: ['정말', '대박'] }])
  expect(screen.getByText('모두\n남겼어요')).toBeTruthy()
  expect(await tokenStore.get('word_cand_dismissed.u')).toBe('["그냥","사실"]')
})

/*
 * Plays the games over HTTP as a signed-in user and checks answers, payments and what is given
 * away. The right answers come from the same tables that the service deals from, found by way of
 * the clues it sends. Time passes only through `service.wait`, which moves the service's clock, so
 * a test can go through many days. Most moves go through `play` or `send`, which add the service's
 * current day to the body.
 */
import { DAILY_EVENT_PHRASES } from '@/data/dailyEventPhrases'
import { newChain } from '@/domain/games/chain'
import type {
  ChainWord,
  ChosungClue,
  CrosswordClue,
  CrosswordWord,
  SpellingQuestion,
} from '@/domain/records/wallet/games'
import { CHOSUNG_WORDS } from '@/server/games/tables/chosungWords'
import { CROSSWORDS } from '@/server/games/tables/crosswords'
import { SPELLINGS } from '@/server/games/tables/spellings'
import { type TestService, testService } from '@/server/testing'
import { balance, type Member } from '@/server/testMembers'
import { repliesTo } from './vocabulary'

const DAY_S = 86_400

let service: TestService
let user: Member
// A new service for each test also means a new balance: the user starts with 100 ml, on which
// totals such as 101 and 105 build.
beforeEach(async () => {
  service = await testService()
  user = await service.signIn('01011112222')
})
afterEach(() => service.close())

const get = async (path: string) => (await user.call('GET', path)).body
/**
 * `move` is spread last, so a test can put an older date in place of the current one.
 */
const send = (path: string, move: object = {}) =>
  user.call('POST', path, { date: service.service.clock.serviceDay(), ...move })
const play = async (path: string, move?: object) => (await send(path, move)).body

// What a clever player knows.
const spellingOf = ({ options }: SpellingQuestion) => SPELLINGS.find(([correct]) => options.includes(correct)) ?? []
/**
 * Goes back from the hint text to the word, so it relies on no two words having the same text.
 */
const chosungWordOf = ({ hintText }: ChosungClue) => CHOSUNG_WORDS.find(entry => entry[2] === hintText)?.[0] ?? ''
const crosswordWordOf = ({ hintText }: CrosswordClue) =>
  CROSSWORDS.flatMap(({ clues }) => Object.entries(clues)).find(([, clue]) => clue[1] === hintText)?.[0] ?? ''
/**
 * Picks a word to which the app still has a reply, so that the chain goes on instead of ending in
 * an early win.
 */
function nextLink(words: ChainWord[]) {
  const said = words.map(({ word }) => word)
  return repliesTo(said).find(word => repliesTo([...said, word]).length > 0) ?? ''
}

test('62 days: no question comes twice, crossings agree, practice gives none away, and each day pays 29 ml', async () => {
  const asked: string[] = []
  const practised = new Set<string>()
  for (let day = 0; day < 62; day++) {
    const before = await balance(user)
    await play('/daily-event/complete')

    for (const question of (await get('/spelling-quiz/today')).questions) {
      const [chosen] = spellingOf(question)
      await play('/spelling-quiz/answer', { questionId: question.id, chosen })
      asked.push(`spelling ${chosen}`)
    }
    for (const question of (await get('/chosung/today')).questions) {
      await play('/chosung/answer', { questionId: question.id, answer: chosungWordOf(question) })
      // Shares the prefix `guess` with the crossword, so a word that is asked in both games counts
      // as a repeat.
      asked.push(`guess ${chosungWordOf(question)}`)
    }

    let puzzle = await get('/crossword/today')
    for (const word of puzzle.words) {
      // The loop goes on over the words of the first response, while `puzzle` ends up as the state
      // in which all words are solved and carry their answers.
      puzzle = (await play('/crossword/answer', { wordIndex: word.index, answer: crosswordWordOf(word) })).state
      asked.push(`guess ${crosswordWordOf(word)}`)
    }
    // Writes each letter as row, column and letter: 사랑 going down from row 1, column 2 gives `12사`
    // and `22랑`.
    const cells = puzzle.words.flatMap(({ r, c, dir, answer = '' }: CrosswordWord) =>
      [...answer].map((letter, step) => (dir === 'down' ? `${r + step}${c}${letter}` : `${r}${c + step}${letter}`)),
    )
    // Two characters are enough for a place, since the grid has five rows and columns.
    const places = new Set(cells.map((cell: string) => cell.slice(0, 2)))
    // Where two words cross on the same letter, both give the same string. Different letters in
    // one cell would make more strings than places.
    expect(new Set(cells).size).toBe(places.size)
    // Each crossing counts one cell twice, so the surplus is the number of crossings.
    expect(cells.length - places.size).toBeGreaterThanOrEqual(4)

    for (const [index, typed] of (await get('/wordrain/today')).words.entries()) {
      await play('/wordrain/result', { index, typed })
      asked.push(`rain ${typed}`)
    }

    let chain = await get('/wordchain/today')
    asked.push(`chain ${chain.words[0].word}`)
    // Makes one link more than is paid, so the sum below also shows that the payment stops at 3
    // ml.
    for (let link = 0; link < 4; link++) chain = (await play('/wordchain/play', { word: nextLink(chain.words) })).state

    // Made up of 5 ml for reading aloud, 3 for the chain and 1 for each of the 21 other questions.
    expect((await balance(user)) - before).toBe(29)

    // Practice is drawn again on each of the 62 days, so the set grows to cover much of what
    // practice can show.
    for (const { correct } of (await get('/spelling-quiz/practice')).questions) practised.add(`spelling ${correct}`)
    for (const clue of (await get('/chosung/practice')).questions) practised.add(`guess ${chosungWordOf(clue)}`)
    for (const clue of (await get('/crossword/practice')).words) practised.add(`guess ${crosswordWordOf(clue)}`)
    for (const word of (await get('/wordrain/practice')).words) practised.add(`rain ${word}`)
    practised.add(`chain ${(await get('/wordchain/practice/start')).word}`)
    await service.wait(DAY_S)
  }
  // The 21 questions and the chain's first word make 22 a day, 1364 in all. A single repeat would
  // make the set smaller.
  expect(new Set(asked).size).toBe(62 * 22)
  expect(asked.filter(question => practised.has(question))).toEqual([])
})

// The ids and words needn't fit the day: the date is compared before the move is looked at, so the
// answer is a 409 and not a 404.
test.each([
  ['/daily-event/complete', {}],
  ['/spelling-quiz/answer', { questionId: 'q40', chosen: '며칠' }],
  ['/chosung/answer', { questionId: 'q40', answer: '사랑' }],
  ['/crossword/answer', { wordIndex: 0, answer: '사랑' }],
  ['/wordrain/result', { index: 0, typed: null }],
  ['/wordchain/play', { word: '사랑' }],
  ['/wordchain/quit', {}],
])('%s of a game that was open over midnight leaves the new day alone', async (path, move) => {
  // Swaps the last part of the path, so `/chosung/answer` becomes `/chosung/today`.
  const todayPath = path.replace(/\w+$/, 'today')
  const { date } = await get(todayPath)
  await service.wait(15 * 3600)
  // Opens the new day before the late move is sent, so that there is a kept day which the move
  // could spoil.
  const newDay = await get(todayPath)
  expect(await send(path, { ...move, date })).toEqual({
    status: 409,
    body: { error: 'day_changed', message: '날짜가 바뀌었어요. 다시 열어 주세요' },
  })
  expect(await get(todayPath)).toEqual(newDay)
})

test('reading aloud takes any phrase of the pool and pays once', async () => {
  expect((await send('/daily-event/complete', { phrase: '아무 말' })).status).toBe(400)
  const { phrase } = await get('/daily-event/retry-phrase')
  expect(DAILY_EVENT_PHRASES).toContain(phrase)
  expect((await get('/daily-event/retry-phrase')).phrase).not.toBe(phrase)
  expect(await play('/daily-event/complete', { phrase })).toMatchObject({ phrase, grantedMl: 5, veluTotal: 105 })
  // Completing it again is no error: it grants nothing and the total stays.
  expect(await play('/daily-event/complete')).toMatchObject({ grantedMl: 0, veluTotal: 105 })
  expect((await get('/daily-event/today')).completed).toBe(true)
  expect(service.service.ledger.between(user.user.id)[0]).toMatchObject({
    reason: 'daily_event',
    detail: `'${phrase}'`,
  })
})

test('a spelling is chosen once', async () => {
  const [first, second] = (await get('/spelling-quiz/today')).questions
  // `toEqual` allows no further fields, so an open question must not carry its correct spelling.
  expect(first).toEqual({ id: first.id, options: first.options, answered: false })
  const choose = ({ id }: SpellingQuestion, chosen?: string) =>
    play('/spelling-quiz/answer', { questionId: id, chosen })
  const [correct, wrong] = spellingOf(first)

  // A spelling that isn't offered is refused without using up the choice, as the next line still
  // gets a real verdict.
  expect(await choose(first, '둘 다')).toMatchObject({ error: 'unknown_option' })
  expect(await choose(first, wrong)).toMatchObject({ right: false, correct, grantedMl: 0 })
  // The first choice was wrong and stands, so the right one is neither accepted nor paid
  // afterwards.
  expect(await choose(first, correct)).toMatchObject({ right: false, grantedMl: 0 })
  expect(await choose(second, spellingOf(second)[0])).toMatchObject({ right: true, grantedMl: 1 })
  // A repeated right choice is still reported as right. The outer `grantedMl` is what this move
  // paid, the one in `state` what the day has paid.
  expect(await choose(second, spellingOf(second)[0])).toMatchObject({
    right: true,
    grantedMl: 0,
    veluTotal: 101,
    state: { completed: false, rightCount: 1, grantedMl: 1 },
  })
})

test('a word has three tries, of which a repeated guess costs none, and is told only when it is done', async () => {
  const day = await get('/chosung/today')
  const [lost, won] = day.questions
  const word = chosungWordOf(lost)
  // Searches the whole response as text, so the word can't slip out in any field.
  expect(JSON.stringify(day)).not.toContain(word)
  const guess = ({ id }: ChosungClue, answer: string) => play('/chosung/answer', { questionId: id, answer })

  const missed = await guess(lost, '하나')
  expect(missed).toMatchObject({ right: false, done: false, triesLeft: 2 })
  // The first miss uncovers the first syllable, and the others stay as consonants.
  expect(missed.state.questions[0].revealed).toBe(word[0] + lost.chosung.slice(1))
  expect(await guess(lost, '하나')).toEqual(missed)
  // A blank guess costs no try: the two misses that follow still take `triesLeft` from 2 to 0.
  expect(await guess(lost, ' ')).toMatchObject({ error: 'empty_answer' })
  expect(JSON.stringify(await guess(lost, '두울'))).not.toContain(word)
  expect(await guess(lost, '세엣')).toMatchObject({ done: true, triesLeft: 0, correct: word })
  expect(await guess(lost, word)).toMatchObject({ right: false, grantedMl: 0 })

  // A leading space and decomposed letters, as some keyboards and systems send them, must still
  // match the composed word.
  const typed = ` ${chosungWordOf(won).normalize('NFD')}`
  // A right guess uses up no try, so all three are left.
  expect(await guess(won, typed)).toMatchObject({ right: true, triesLeft: 3, grantedMl: 1 })
  expect(await guess(won, typed)).toMatchObject({ right: true, grantedMl: 0, veluTotal: 101 })
})

test('practice checks its own questions only, and changes nothing', async () => {
  const today = [await get('/chosung/today'), await get('/crossword/today')]
  const [question] = (await get('/chosung/practice')).questions
  const { puzzleId, words } = await get('/crossword/practice')
  // Takes the fifth word, since index 0 alone wouldn't show that clues and check count alike.
  const correct = crosswordWordOf(words[4])

  expect(question.revealed).toBe(question.chosung)
  expect(await play('/chosung/practice/check', { questionId: question.id, answer: '몰라' })).toEqual({
    right: false,
    correct: chosungWordOf(question),
  })
  expect(await play('/crossword/practice/check', { puzzleId, wordIndex: 4, answer: correct })).toEqual({
    right: true,
    correct,
  })

  // Sends daily ids to the practice checks and a practice id to the daily quiz. Neither side may
  // know the other's, or practice would tell the day's answers.
  const peeks = [
    await send('/chosung/practice/check', { questionId: today[0]?.questions[0].id, answer: '몰라' }),
    await send('/crossword/practice/check', { puzzleId: today[1]?.puzzleId, wordIndex: 0, answer: '몰라' }),
    await send('/chosung/answer', { questionId: question.id, answer: chosungWordOf(question) }),
  ]
  expect(peeks.map(({ status }) => status)).toEqual([404, 404, 404])
  expect([await get('/chosung/today'), await get('/crossword/today')]).toEqual(today)
  expect(await balance(user)).toBe(100)
})

test('the first result of a falling word stands', async () => {
  const { words } = await get('/wordrain/today')
  const granted = []
  // Word 0 is right, then sent again and then missed; word 1 is missed and then right; word 2 gets
  // the text of another word. Only the very first move pays.
  for (const [index, typed] of [
    [0, words[0]],
    [0, words[0]],
    [0, null],
    [1, null],
    [1, words[1]],
    [2, words[3]],
  ]) {
    granted.push((await play('/wordrain/result', { index, typed })).grantedMl)
  }
  expect(granted).toEqual([1, 0, 0, 0, 0, 0])
  // Word 3 has had no result yet, which is `null` and not `false`.
  expect((await get('/wordrain/today')).results.slice(0, 4)).toEqual([true, false, false, null])
  expect((await send('/wordrain/result', { index: 10, typed: null })).status).toBe(404)
})

describe('the word chain', () => {
  // Writes the day straight into the store under the kind and key that `gameDays` uses. With
  // today's date it is taken as the kept day, so the test chooses the first word.
  const beginWith = (word: string) => {
    const date = service.service.clock.serviceDay()
    service.service.items.put(user.user.id, 'gameDay', 'wordchain', { date, chain: newChain(date, word) })
  }
  const say = (word: string) => play('/wordchain/play', { word })

  // 노력, 오락 and 소녀 show the softened initial sounds: 력 leads to 역, 락 to 낙 and 녀 to 여. 낙엽 after 노력
  // fails, since the vowel must stay. 기러기 could follow itself by its first syllable, so it is
  // refused purely as used.
  test.each([
    ['버스', '스마트폰', undefined],
    ['커피', '피 자', undefined],
    ['노력', '역사', undefined],
    ['오락', '낙엽', undefined],
    ['소녀', '여행', undefined],
    ['나라', '라면', undefined],
    ['골프', '프랑스', undefined],
    ['고양이', '이사비용', undefined],
    ['기러기', '기다림', undefined],
    ['사과', '과뷁카페', 'unknown_word'],
    ['하나', '아기', 'wrong_start'],
    ['노력', '낙엽', 'wrong_start'],
    ['사과', '과뷁', 'unknown_word'],
    ['사과', '과', 'too_short'],
    ['사과', '과ㅈ', 'not_hangul'],
    ['기러기', '기러기', 'already_used'],
  ])('after %s, %s: %s', async (first, word, reason) => {
    const verdict = await play('/wordchain/practice/play', { words: [{ by: 'app', word: first }], word })
    expect([verdict.ok, verdict.reason]).toEqual([!reason, reason])
  })

  test('a word that is sent again costs no chance, and three misses end it', async () => {
    beginWith('사과')
    const { state } = await say('과자')
    expect(state.words[2]).toEqual({ by: 'app', word: expect.stringMatching(/^자/) })
    // The state is the same as before, so a word whose answer got lost can be sent again without
    // harm.
    expect(await say('과자')).toMatchObject({ reason: 'already_used', grantedMl: 0, state })
    const chances = []
    for (const word of ['뷁뷁', '뷁뷁', '뷁뷃', '뷁뷀']) chances.push((await say(word)).state.chances)
    // From three chances, the first miss leaves 2, its repeat changes nothing, and two new misses
    // lead to 0.
    expect(chances).toEqual([2, 2, 1, 0])
    // Even a fitting word is refused now, and a lost chain keeps the 1 ml of its single link
    // without the full reward.
    expect(await say(nextLink(state.words))).toMatchObject({ ok: false, state: { result: 'out', grantedMl: 1 } })
    expect((await play('/wordchain/quit')).state.result).toBe('out')
  })

  test('the app gives up, or the user does', async () => {
    beginWith('친구')
    // The app has no reply to 구름, so a single link ends the chain and pays the full 3 ml instead
    // of 1.
    expect(await say('구름')).toMatchObject({ ok: true, grantedMl: 3, state: { finished: true, result: 'win' } })
    beginWith('친구')
    expect((await play('/wordchain/quit')).state).toMatchObject({ finished: true, result: 'quit' })
  })
})

test('the statistics count the daily ways of seven days, and the one with most users is popular', async () => {
  // Falls on the day before the seven that are counted, so its 5 ml must not show up below.
  await play('/daily-event/complete')
  await service.wait(DAY_S)
  await play('/daily-event/complete')
  await service.wait(6 * DAY_S)
  const { words } = await get('/wordrain/today')
  for (const index of [0, 1, 2]) await play('/wordrain/result', { index, typed: words[index] })
  // Two users get this reason and one user each of the others, which makes it the popular one. The
  // first user's share brings today to 3 + 3 ml.
  for (const { call } of [user, await service.signIn('01033334444')]) await call('POST', '/trigger/alive')

  const { days, ...stats } = await get('/me/charge-stats')
  expect(stats).toEqual({ todayMl: 6, todayByReason: { word_rain: 3, alive_check: 3 }, popularReason: 'alive_check' })
  expect(days.map(({ ml }: { ml: number }) => ml)).toEqual([5, 0, 0, 0, 0, 0, 6])
  expect(days[6].date).toBe('2026-12-08')
})

test('a new day on the local page brings the next questions', async () => {
  await service.wait(DAY_S)
  // Looks at tomorrow's words first and then turns the clock back, to have something to compare
  // with.
  const tomorrow = await get('/wordrain/today')
  await service.wait(-DAY_S)
  // Leaves a played day behind, which the skip has to remove: the words afterwards have no
  // results.
  await play('/wordrain/result', { index: 0, typed: null })
  await fetch(`${service.address}/_local/new-day`, { method: 'POST' })
  // The questions are tomorrow's, but the date stays, because the skip moves the day number and
  // not the clock.
  expect(await get('/wordrain/today')).toEqual({ ...tomorrow, date: '2026-12-01' })
})

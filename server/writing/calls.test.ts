/*
 * Sends the writing calls over HTTP to one test service and checks titles, emojis, drafts, refined
 * texts, interviews and the count of helps. A new member before each test keeps people and counts
 * apart, and with them the wording that depends on how often somebody was helped. The words for
 * the next recording belong to the service instead, so a test that sets them must also use them
 * up. Expected texts are exact where rules leave no choice, and patterns where the wording may
 * vary.
 */
import sharp from 'sharp'
import { AI_HELP_ADD_EXAMPLES, AI_HELP_REFINE_EXAMPLES } from '@/data/examples/aiHelpExamples'
import { TONES, toneEndingRule, toneRewriteInstruction } from '@/domain/letters/text/tones'
import { NOT_UNDERSTOOD } from '@/domain/writing/interview'
import { type TestService, testService } from '@/server/testing'
import { type Member, member, personOf } from '@/server/testMembers'

let service: TestService
let mina: Member
/**
 * Counts up so that no two tests share a member. The leading zero is put in front as text, which
 * makes the first number 01012340000.
 */
let phone = 1_012_340_000
beforeAll(async () => {
  service = await testService()
})
beforeEach(async () => {
  mina = await member(service, `0${phone++}`, '미나')
})
afterAll(() => service.close())

/**
 * Hands back the body alone, so a refusal shows as an object with an error. A test that needs the
 * status uses the member's call directly.
 */
const ask = async (call: string, body: object) => (await mina.call('POST', `/ai/${call}`, body)).body
/**
 * Reads the total over the kinds, so a help counted under an unexpected kind is noticed too.
 */
const helpsCounted = async () => (await mina.call('GET', '/me/ai-usage')).body.total.calls
const PRACTICE = '(연습 초안이에요. 편하게 고쳐 주세요.)'
/**
 * Stands for a picture and for a recording alike, as a request only asks for base64 that isn't
 * empty and a type.
 */
const PHOTO = { base64: 'AAAA', mimeType: 'image/jpeg' }

// Only the first two calls count. The title without a body fails its check, the shared chat is
// refused, the suggested photo draft and the two automatic calls are free, and the recording holds
// no speech. That leaves 2.
test('what succeeds counts as help, and nothing else does', async () => {
  await ask('title', { body: '잘 지내?' })
  await ask('emojify', { units: ['잘 지내?'], variant: 0, avoid: [] })
  await ask('title', {})
  await ask('from-image', { images: [PHOTO], autoSuggested: true })
  await ask('from-url', { url: 'https://claude.ai/share/1', tone: 'soft' })
  await ask('title', { body: '잘 지내?', auto: true })
  await ask('emojify', { units: ['잘 지내?'], variant: 0, avoid: [], auto: true })
  await ask('from-voice', { audio: PHOTO })
  expect(await helpsCounted()).toBe(2)
})

// The first three calls have routes that count nothing; only composing goes through the counting
// one. Counting an answer or a question as well would make this more than 1.
test('an interview counts once, for its letter', async () => {
  const history = [{ question: '요즘 어때요?', answer: '산책을 해요' }]
  await mina.call('GET', '/ai/interview/first-question')
  await ask('interview/answer', { audio: PHOTO, question: '요즘 어때요?' })
  await ask('interview/next-question', { history })
  await ask('interview/compose', { history })
  expect(await helpsCounted()).toBe(1)
})

test.each([
  [
    'the first sentence that says something',
    '엄마에게,\n안녕! 오늘은 조금 지쳤지만 그래도 잘 버텼어 🌱',
    undefined,
    '오늘은 조금 지쳤지만…',
  ],
  ['the next one when another is wanted', '잘 지내? 많이 보고 싶어.', '잘 지내?', '많이 보고 싶어'],
  ['the first again after the last', '잘 지내? 많이 보고 싶어.', '민준이에게', '잘 지내?'],
  ['a greeting where there is nothing else', '안녕', undefined, '안녕'],
  ['up to the end of a phrase', '결혼하는 딸에게 축복과 응원을 보낸다', undefined, '결혼하는 딸에게…'],
  ['without whom it calls, where that makes it fit', '오빠, 우리가 벌써 천 일이야', undefined, '우리가 벌써 천 일이야'],
  ['without the quotes of an emoji', '‘❤️’, 벌써 천 일', undefined, '벌써 천 일'],
  ['cut where there is no blank', '띄어쓰기없이아주길게이어지는문장', undefined, '띄어쓰기없이아주길게이어지…'],
  ['none without words', ' 🌱 ', undefined, ''],
])('a title: %s', async (_, body, avoid, title) => {
  // The name is the same for each row because the third avoids the title that greets 민준. That
  // title comes last, so the choice starts over with the first sentence. The line without blanks
  // shows the room there is: 13 syllables and the ellipsis.
  expect(await ask('title', { body, avoid, recipientName: '민준' })).toEqual({ title })
})

// The only sentence is the one to avoid, which leaves the greeting. The family name is dropped and
// 이 follows a final consonant, so 이하준 becomes 하준이에게 and 김민수 becomes 민수에게. A mother is greeted by
// her relation with 께, not by her name.
test.each([
  ['이하준', '아들', '하준이에게'],
  ['김순자', '어머니', '어머니께'],
  ['김민수', '친구', '민수에게'],
])('the last title for %s (%s) greets them', async (recipientName, relation, title) => {
  const request = { body: '잘 지내?', avoid: '잘 지내?', recipientName, relation }
  expect(await ask('title', request)).toEqual({ title })
})

// The second sentence names the birthday again and stays bare, because 🎂 is taken. The last one
// has no word of its own and still gets a mark.
test('each sentence gets an emoji for one of its words, the last one in any case, and none comes twice', async () => {
  const units = ['생일 축하해!', '생일이 벌써 두 번째야.', '겨울이 왔네', '그럼 이만.']
  const marks = [
    { unit: 0, emoji: '🎂' },
    { unit: 2, emoji: '❄️' },
    { unit: 3, emoji: '🌱' },
  ]
  expect(await ask('emojify', { units, variant: 0, avoid: [] })).toEqual({ marks })
  // What changes the answer is the list to avoid: the birthday has another emoji left, the winter
  // has none, and the closing one moves on to ✨.
  const { marks: others } = await ask('emojify', { units, variant: 1, avoid: ['🎂', '❄️', '🌱'] })
  expect(others).toEqual([
    { unit: 0, emoji: '🎉' },
    { unit: 3, emoji: '✨' },
  ])
})

// 부산 contains 산 and 이사님 contains 이사, yet neither sentence may get a mark from that. 손편지 does count
// as a letter, so a compound can still match where its meaning holds.
test('an emoji stands for a word, not for what is found within another, and none is merry behind a death', async () => {
  const units = [
    '부산에 다녀왔어.',
    '할머니가 돌아가셨어.',
    '산책을 했어.',
    '이사님께 전화를 걸었어.',
    '손편지를 받았어.',
  ]
  const marks = [
    { unit: 1, emoji: '🕊️' },
    { unit: 2, emoji: '🚶' },
    { unit: 4, emoji: '💌' },
  ]
  expect(await ask('emojify', { units, variant: 0, avoid: [] })).toEqual({ marks })
})

// The greeting follows the relation, the sentences follow the tone, and the note on practice
// closes the draft. The title is the same plain word whatever the received letter was called.
test('a draft speaks in the wanted tone, and tells that it is one for practice', async () => {
  const received = { title: '봄', body: '오랜만이야. 잘 지내? 답장 줘.', fromName: '엄마' }
  const { title, draft } = await ask('reply-draft', {
    received,
    recipientName: '엄마',
    relation: '어머니',
    tone: 'formal',
    toSelf: false,
  })
  expect(title).toBe('답장')
  expect(draft).toMatch(/^엄마께\n\n/)
  expect(draft).toContain('잘 읽었습니다.')
  expect(draft.endsWith(PRACTICE)).toBe(true)
})

test.each([
  ['a wish to die gets the help line', '그만 살고 싶어.', '109'],
  ['a loss gets company', '할머니가 어제 돌아가셨어.', '곁에서 마음을 나누고 싶어.'],
])('in a reply, %s', async (_, body, words) => {
  const received = { title: '', body, fromName: '민준' }
  const { draft } = await ask('reply-draft', { received, recipientName: '민준', tone: 'casual', toSelf: false })
  expect(draft).toContain(words)
  // Thanks for the news are what an ordinary reply falls back on, as the cases further down show.
  // After such a letter they would hurt, so their absence is checked along with the right words.
  expect(draft).not.toContain('고마워')
})

// The request stays the same all twelve times. Only the number of replies already counted for this
// member grows, and the wording is chosen by it, so a reply that didn't count would repeat a
// draft.
test('a dozen replies in an evening are a dozen letters', async () => {
  const drafts = new Set<string>()
  const received = { title: '', body: '밥 잘 챙겨 먹어라', fromName: '엄마' }
  for (let times = 0; times < 12; times++) {
    drafts.add((await ask('reply-draft', { received, recipientName: '엄마', relation: '어머니', toSelf: false })).draft)
  }
  expect(drafts.size).toBe(12)
})

// A keyword alone decides nothing. A wedding is congratulated unless it falls through, and a new
// job unless it was cancelled. 힘들지? asks, 힘들면 offers and only 힘들지만 tells of the writer's own
// weariness, so only the last gets sympathy. The tone asked for is casual throughout, but parents
// and grandparents are still answered politely.
test.each([
  ['a friend’s news', '민준', '친구', '나 다음 달에 결혼해!', '진심으로 축하해.'],
  ['an elder’s news', '할머니', '할머니', '우리 집 이사했다', '진심으로 축하드려요.'],
  ['a congratulation', '엄마', '어머니', '생일 축하한다.', '축하해 주셔서 정말 고마워요.'],
  ['a child’s love', '이하준', '아들', '아빠 사랑해요', '나도 많이 사랑해.'],
  ['whom a grandchild misses', '준서', '손자', '할머니 보고싶어요', '나도 많이 보고 싶어.'],
  ['a wedding that comes to nothing', '민준', '친구', '나 결혼 못 하게 됐어', '이야기해 줘서 고마워.'],
  ['a job that was lost again', '민준', '친구', '나 취직했어. 그런데 취소됐대.', '이야기해 줘서 고마워.'],
  ['a wish for the new year', '엄마', '어머니', '새해 복 많이 받아라', '새해 복 많이 받으세요.'],
  ['who asks whether one is weary', '엄마', '어머니', '회사 다니느라 힘들지?', '이야기해 주셔서 고마워요.'],
  ['who comforts', '민준', '친구', '힘들면 언제든 와', '이야기해 줘서 고마워.'],
  ['who is weary', '민준', '친구', '힘들지만 버티고 있어', '마음이 쓰였어.'],
  ['a divorce', '민준', '친구', '나 이혼해', '마음이 쓰였어.'],
])('a reply hears %s', async (_, recipientName, relation, body, words) => {
  const received = { title: '', body, fromName: recipientName }
  const reply = { received, recipientName, relation, tone: 'casual', toSelf: false }
  expect((await ask('reply-draft', reply)).draft).toContain(words)
})

// The counterpart to the grave wishes: being busy, wanting rest or being away uses similar words
// without meaning death. A rule for the help line that is made wider has to keep passing here.
test.each(['사는 게 바빠서 죄송해요', '이제 다 내려놓고 좀 쉬고 싶어', '내가 없어도 편하게 지내'])(
  'what may only sound grave frightens no reader, and is written as asked: %s',
  async words => {
    const received = { title: '', body: words, fromName: '민준' }
    const { draft } = await ask('reply-draft', { received, recipientName: '민준', tone: 'casual', toSelf: false })
    expect(draft).not.toContain('109')
    // A wish understood as grave is refused without any draft, so finding the note proves that the
    // letter was written.
    expect((await ask('from-instruction', { instruction: words, tone: 'soft' })).draft).toContain(PRACTICE)
  },
)

test('what is written before its reader is known speaks to nobody in the wrong way', async () => {
  // Names under .invalid never resolve, so the hint is all there is to write from. Its two
  // sentences come out as two quoted lines.
  const link = { url: 'https://page.invalid/1', hint: '봄 편지. 꽃이 핀다', tone: 'casual' }
  expect((await ask('from-url', link)).draft).toContain('함께 보고 싶은 이야기\n‘봄 편지’\n‘꽃이 핀다’')
  const toMother = { ...link, recipientName: '엄마', relation: '어머니' }
  // The relation outweighs the casual tone asked for: a mother gets 보내요.
  expect((await ask('from-url', toMother)).draft).toMatch(/^엄마께\n\n.*보내요\./)
  const ofDeath = { ...toMother, hint: '[부고] 故 이정호님 별세. 발인 12월 5일' }
  // Behind news of a death, light phrases such as having just thought of somebody, or reading it
  // when there is time, must not appear.
  expect((await ask('from-url', ofDeath)).draft).not.toMatch(/생각이 나서|시간이 날 때/)
  // Without a reader the casual tone isn't used yet. The pattern finds a full stop right after a
  // casual or plain ending, while sentences in 요 pass.
  expect((await ask('from-image', { images: [PHOTO], tone: 'casual' })).draft).not.toMatch(/[다어아해]\./)
})

// A hint rescues a page that can't be read: its first sentence becomes the title and the preview
// is null. A shared chat stays unreadable even with a hint, and the reason tells the two failures
// apart.
test.each([
  ['a page that nobody can read', { url: 'https://page.invalid/1' }, { error: 'unreadable' }],
  [
    'the same with what the app knows of it',
    { url: 'https://page.invalid/1', hint: '봄 편지. 꽃이 핀다' },
    { title: '봄 편지', linkPreview: null },
  ],
  [
    'a shared AI chat',
    { url: 'https://chatgpt.com/share/67a1', hint: '봄 편지' },
    { error: 'unreadable', reason: 'chat_share' },
  ],
])('a link to %s', async (_, request, answer) => {
  expect(await ask('from-url', { tone: 'soft', ...request })).toMatchObject(answer)
})

// Both answers carry the note on practice or the key notice to different places: a draft somebody
// asked for says needsKey, while the suggested one leaves the field out altogether, not merely
// false.
test('a draft from photos says that nobody looked at them, except to home, which would show none', async () => {
  const asked = await ask('from-image', { images: [PHOTO, PHOTO], tone: 'casual' })
  expect(asked).toMatchObject({ needsKey: true, aiGenerated: false, usedPhotoIndices: [0, 1] })
  // The title comes from the number of years: 3 gives 3년 전 그날.
  const suggested = await ask('from-image', { images: [PHOTO], tone: 'casual', autoSuggested: true, yearsAgo: 3 })
  expect(suggested).toMatchObject({ aiGenerated: true, primaryPhotoValid: true, title: '3년 전 그날' })
  expect(suggested).not.toHaveProperty('needsKey')
  expect(suggested.draft).toContain(PRACTICE)
})

// The name is sent all the same, to show that a postcard leaves it out.
test("a suggested postcard greets nobody, needs no tone, and fits its card with the note that it's practice", async () => {
  const shotInfo = { takenAt: '2024-12-24' }
  const { draft } = await ask('from-image', {
    images: [PHOTO],
    recipientName: '엄마',
    autoSuggested: true,
    postcard: true,
    shotInfo,
  })
  expect(draft).not.toContain('엄마')
  expect(draft).toContain(PRACTICE)
  // The limit covers the note as well. That takes 23 characters, so 77 are left for the text and
  // the blank lines.
  expect(draft.length).toBeLessThanOrEqual(100)
})

// Each result is compared whole, line breaks included. Shortening drops every other sentence: of
// four, the first and third stay, and the full stop inside ‘하나. 둘’ ends none. A sentence due to go
// is kept if it holds a date, a time or the occasion, which saves the operation on 3월 4일 and the
// birthday. Greetings, calls and the signature are no sentences, so additions land above the name
// and "last sentence" means the one before it. An addition takes the tone of the letter, not that
// of the instruction.
test.each([
  ['mistakes are mended', { text: '몇일 뒤에  할께.', mode: 'grammarOnly' }, '며칠 뒤에 할게.'],
  [
    'the tone changes',
    { text: '고마워.\n\n보고 싶어!', instruction: '전부 해요체로 통일해서 다시 써주세요.' },
    '고마워요.\n\n보고 싶어요!',
  ],
  [
    'something is added in the tone of the letter',
    { text: '고마워요.', instruction: '내일 갈게', intent: 'add' },
    '고마워요.\n\n내일 갈게요',
  ],
  [
    'a closing is added only once',
    { text: '그때 일이야.\n\n마음 상하게 해서 정말 미안해.', mode: 'apology' },
    '그때 일이야.\n\n마음 상하게 해서 정말 미안해.',
  ],
  [
    'a shorter letter loses sentences, but not its greeting',
    { text: `엄마께\n\n‘하나. 둘’ 기억나? 둘째야.\n셋째야.\n넷째야`, instruction: '더 짧고 간결하게' },
    `엄마께\n\n‘하나. 둘’ 기억나?\n셋째야.`,
  ],
  [
    'it keeps when and where, and what it was written for',
    {
      text: '비가 오네요. 엄마 수술은 3월 4일 9시예요. 저는 바빠요. 할머니 생신 축하드려요.',
      instruction: '핵심만 남겨줘',
    },
    '비가 오네요. 엄마 수술은 3월 4일 9시예요. 할머니 생신 축하드려요.',
  ],
  [
    'nothing is added below the name of its writer',
    { text: '또 올게요.\n\n2026년 5월 8일\n딸 지은 올림', mode: 'gratitude' },
    '또 올게요.\n\n고마운 마음을 오래 간직할게요.\n\n2026년 5월 8일\n딸 지은 올림',
  ],
  [
    'nor is that name the last sentence',
    { text: '잘 지내?\n곧 보자.\n엄마가♥', instruction: '마지막 문장만 다시' },
    '잘 지내?\n이 마음이 잘 전해지면 좋겠어.\n엄마가♥',
  ],
  [
    'what is to be warmer fits the dead, too',
    { text: '보고 싶어.', instruction: '더 따뜻하게 써줘' },
    '보고 싶어.\n\n고마운 마음을 오래 간직할게.',
  ],
  ['존댓말 is the soft tone', { text: '보고 싶어.', instruction: '존댓말로 바꿔줘' }, '보고 싶어요.'],
  [
    '해요체 is, though the app calls it 정중',
    { text: '보고 싶어.', instruction: toneRewriteInstruction('soft') },
    '보고 싶어요.',
  ],
  ['정중 alone is formal', { text: '보고 싶어요.', instruction: '더 정중하게' }, '보고 싶습니다.'],
  ['습니다체 stays formal', { text: '보고 싶어.', instruction: toneRewriteInstruction('formal') }, '보고 싶습니다.'],
  ['spelling can be asked for in words', { text: '금새 갈께', instruction: '맞춤법만 고쳐줘' }, '금세 갈게'],
  [
    'the commonest mistakes are known',
    { text: '늦게 되서 미안해. 친구들께 전할 거에요. 기다릴께, 있을께. 건강하십시요.', mode: 'grammarOnly' },
    '늦게 돼서 미안해. 친구들께 전할 거예요. 기다릴게, 있을게. 건강하십시오.',
  ],
  [
    'one ㅅ too few is mended, and nothing that is right',
    { text: '잘 받앗다. 맛잇어요. 갓던거에요. 무엇을 빼앗다. 가업을 잇습니다. 셧다운', mode: 'grammarOnly' },
    '잘 받았다. 맛있어요. 갔던거예요. 무엇을 빼앗다. 가업을 잇습니다. 셧다운',
  ],
  [
    'emojis are put in, not their name',
    { text: '엄마께\n\n생신 축하해요. 갈게요. 늘 고마워요.\n\n지은 올림', instruction: '이모티콘 넣어줘' },
    '엄마께\n\n생신 축하해요. 🎉 갈게요. 늘 고마워요. 💛\n\n지은 올림',
  ],
  [
    'and none twice',
    { text: '축하해요. 🎉 늘 고마워요. 💛', instruction: '이모티콘 넣어줘' },
    '축하해요. 🎉 늘 고마워요. 💛',
  ],
  ['what is too long gets shorter', { text: '비가 와. 나는 집이야. 갈게.', instruction: '줄여줘' }, '비가 와. 갈게.'],
  [
    'a sentence can go',
    { text: '비가 와. 나는 집이야. 갈게.', instruction: '마지막 문장 빼줘' },
    '비가 와. 나는 집이야.',
  ],
  [
    'the request to put something in stays out of the letter',
    { text: '고마워.', instruction: '짧은 여행 얘기도 넣어줘', intent: 'add' },
    `고마워.\n\n짧은 여행 얘기도 꼭 하고 싶었어.`,
  ],
  [
    'so does how it is to be told',
    { text: '고마워.', instruction: '다음 주에 찾아가겠다고', intent: 'add' },
    '고마워.\n\n다음 주에 찾아갈게.',
  ],
  [
    'what is to be told is said',
    { text: '고마워요.', instruction: '보고 싶다는 말도 써줘', intent: 'add' },
    '고마워요.\n\n보고 싶어요.',
  ],
  [
    'whom it calls is no first sentence',
    { text: '엄마!\n잘 지내?\n곧 보자.', instruction: '첫 문장만 다시' },
    '엄마!\n문득 생각이 나서 편지를 써.\n곧 보자.',
  ],
  [
    'only the last sentence is another one',
    { text: '민준이에게\n\n잘 지내?\n곧 보자.', instruction: '마지막 문장만 다시' },
    '민준이에게\n\n잘 지내?\n이 마음이 잘 전해지면 좋겠어.',
  ],
])('refining: %s', async (_, request, text) => expect(await ask('refine', request)).toEqual({ text }))

// The phrases come from the lists the app itself uses, so a new example or a reworded tone
// instruction that the rules can't read fails here. Any text will do as the answer; one that
// wasn't understood would bring an error instead.
test.each([
  ...AI_HELP_REFINE_EXAMPLES.map(instruction => ({ instruction })),
  ...AI_HELP_ADD_EXAMPLES.map(instruction => ({ instruction, intent: 'add' })),
  ...TONES.flatMap(({ value }) => [
    { instruction: toneRewriteInstruction(value) },
    { instruction: `민준에게 쓰는 평소 내 말투에 맞게 다듬어 주세요. ${toneEndingRule(value)}` },
  ]),
  { instruction: '엽서 글을 더 짧고 간결하게' },
  { instruction: '엽서 글을 더 따뜻하고 다정하게' },
])('what the app itself asks for or proposes is understood: %j', async request =>
  expect(await ask('refine', { text: '잘 지내?', ...request })).toEqual({ text: expect.any(String) }),
)

// The refusal is thrown before the help is counted, which is why the count stays at 0.
test('what isn’t understood leaves the letter alone, says so and costs nothing', async () => {
  expect(await ask('refine', { text: '잘 지내?', instruction: '영어로 번역해줘' })).toEqual({
    error: 'not_understood',
    message: expect.stringContaining('알아듣지 못했어요'),
  })
  expect(await helpsCounted()).toBe(0)
})

test('pictures are taken for a chat when one of them stands upright', async () => {
  // Makes real pictures, because width and height are read from the bytes and not from the
  // request.
  const picture = async (width: number, height: number) => {
    const png = await sharp({ create: { width, height, channels: 3, background: '#fff' } })
      .png()
      .toBuffer()
    return { base64: png.toString('base64'), mimeType: 'image/png' }
  }
  const [wide, tall] = [await picture(4, 2), await picture(2, 4)]
  const asChat = { tone: 'casual', expectChat: true }
  // Neither the wide picture nor the one without a readable size speaks for a chat. In the next
  // request a single upright one among two is enough.
  expect(await ask('from-image', { ...asChat, images: [wide, PHOTO] })).toMatchObject({ notChat: true })
  expect(await ask('from-image', { ...asChat, images: [wide, tall] })).not.toHaveProperty('notChat')
})

// 12일 전 lies behind, so the draft asks how it was. With no reader and no tone given, it asks
// politely.
test('an event that has passed is not looked forward to', async () => {
  const { draft } = await ask('from-context', { text: '일정: 생신 저녁\n날짜: 12일 전 · 5월 8일' })
  expect(draft).toContain('생신 저녁은 어떠셨어요?')
  // The companion in the event is the reader, so the name is dropped: 수진이랑 저녁 becomes 저녁. The line
  // break in the expected text makes sure that nothing stands before it.
  const withHer = { text: '일정: 수진이랑 저녁\n날짜: 어제', recipientName: '김수진', tone: 'casual' }
  expect((await ask('from-context', withHer)).draft).toContain('\n저녁은 어땠어?')
})

// The reader's own death is answered by missing them, the death of the reader's father by
// comforting the reader. 김명복 merely has 명복, a word of condolence, in the name, and must get an
// ordinary letter.
test.each([
  ['초코의 하늘나라 간 날', '초코', '많이 보고 싶어'],
  ['민수 아버님 별세', '민수', '곁에서 마음을 나누고 싶어'],
  ['김명복의 처음 만난 날', '김명복', '처음 만난 날을 기억하고 있어서 편지를 써.'],
])('whether yesterday was a day of mourning, and for whom: %s', async (event, recipientName, words) => {
  const day = { text: `일정: ${event}\n날짜: 어제`, recipientName, tone: 'casual' }
  expect((await ask('from-context', day)).draft).toContain(words)
})

// One row for each way to a draft, as every one of them has to notice the death. The calls say
// nothing of it: it is known only from the day saved with the person.
test.each<[string, object]>([
  ['from-instruction', { instruction: '명절 인사' }],
  ['from-context', { text: '일정: 추석\n날짜: 3일 뒤' }],
  ['from-image', { images: [PHOTO] }],
  ['from-image', { images: [PHOTO], expectChat: true }],
  ['from-url', { url: 'https://page.invalid/1', hint: '봄 편지' }],
  ['reply-draft', { received: { title: '', body: '먼저 간다. 잘 지내라.', fromName: '아버지' }, toSelf: false }],
])('a father who has died is missed in each letter to him: %s', async (call, request) => {
  const anniversaries = [{ id: 'a', label: '기일', date: '2020-02-05' }]
  await personOf(mina, { name: '아버지', relation: '아버지', anniversaries })
  const { draft } = await ask(call, { ...request, recipientName: '아버지', relation: '아버지' })
  // The longing has to be the last sentence, directly before the note in brackets, so that no
  // usual closing follows it.
  expect(draft).toMatch(/많이 보고 싶어요\.\n\n\(/)
  // Words of soon, health, someday and next time would promise the dead a future.
  expect(draft).not.toMatch(/곧|건강|언젠가|또 함께|다음에/)
})

// The label alone would suggest that she has died. Listing it in notTheirDeath turns the funeral
// into one she attends, so she is comforted instead of missed.
test('a mother of whom the user has said that she lives isn’t mourned', async () => {
  await personOf(mina, {
    name: '엄마',
    relation: '어머니',
    anniversaries: [{ id: 'a', label: '장례식', date: '2020-02-05' }],
    notTheirDeath: ['장례식'],
  })
  const { draft } = await ask('from-context', { text: '일정: 엄마의 장례식\n날짜: 내일', recipientName: '엄마' })
  expect(draft).toContain('곁에서 마음을 나누고 싶어요')
})

// No name or relation is sent, so the person within the line decides. 어머님 and the neighbours are
// addressed politely against the casual tone asked for, while 동생 keeps it.
test.each([
  ['김장 보내 주신 어머님께 감사', '고마운 마음을 꼭 전하고 싶어서 편지를 써요.'],
  ['아랫집에 층간 소음 사과', '정말 죄송해요.'],
  ['동생에게 감사', '고마운 마음을 꼭 전하고 싶어서 편지를 써.'],
])('before anybody is chosen, "%s" decides how one speaks', async (instruction, words) => {
  expect((await ask('from-instruction', { instruction, tone: 'casual' })).draft).toContain(words)
})

test('a line in another language stays what it is', async () => {
  const instruction = 'Happy new year, Mom! I miss you.'
  // The pattern starts at the very beginning: no Korean greeting goes before the line, though a
  // reader is given.
  expect((await ask('from-instruction', { instruction, recipientName: '엄마' })).draft).toMatch(
    /^Happy new year, Mom! I miss you\.\n/,
  )
})

test.each(['생일 축하 편지', '어버이날 편지'])('whoever asks again for a "%s" gets other words', async instruction => {
  // The name is taken out, or the two drafts would differ by it alone.
  const draftTo = async (recipientName: string) =>
    (await ask('from-instruction', { instruction, recipientName })).draft.replace(recipientName, '')
  // The drafts are made one after the other. The first has been counted when the second begins,
  // and that count is what picks other words.
  expect(await draftTo('엄마')).not.toBe(await draftTo('아빠'))
})

// Calls the member directly, because the status matters here: 422 means that there is a refusal
// and no letter.
test('whoever asks for a letter about wishing to die is given the help line', async () => {
  const { status, body } = await mina.call('POST', '/ai/from-instruction', { instruction: '그만 살고 싶어' })
  expect([status, body.message]).toEqual([422, expect.stringContaining('109')])
})

// Between a clear wish and a harmless line lie words that could be either. They are neither
// refused nor passed over: the draft is written, and the number comes in a separate field.
test('what may be meant so gets its letter, and a number beside it', async () => {
  const father = { name: '아버지', relation: '아버지' }
  const anniversaries = [{ id: 'a', label: '기일', date: '2020-02-05' }]
  await personOf(mina, { ...father, anniversaries })
  // Checks on the way that the letter was written, then tells whether the number came with it.
  // Without the help field it counts as no number.
  const helped = async (instruction: string, recipientName = '아버지') => {
    const { draft, help = '' } = await ask('from-instruction', { instruction, relation: '아버지', recipientName })
    expect(draft).toContain(PRACTICE)
    return help.includes('109')
  }
  const heard = [
    '아빠 따라가고 싶어',
    '나도 데려가',
    '곧 따라갈게',
    '나도 그만 가고 싶어',
    '다 끝내고 싶다',
    '남편이 때려요',
  ]
  // These share their verbs with the lines above, following, taking along and going, but name a
  // place, an outing or somebody else.
  const ordinary = [
    '아빠 따라 낚시 가고 싶어',
    '산에 데려가 줘서 고마웠어',
    '추석에 나도 갈게',
    '엄마는 아직 데려가지 마',
    '아빠가 걷던 길 따라갈게',
    '제주도에 나도 가고 싶어',
  ]
  // The line is compared together with its result, so that a failure shows which one it was.
  for (const line of heard) expect([line, await helped(line)]).toEqual([line, true])
  for (const line of ordinary) expect([line, await helped(line)]).toEqual([line, false])
  // The same words to somebody with no day of death on record bring no number, so the reader
  // matters as much as the line.
  expect(await helped('나도 데려가', '민준')).toBe(false)
})

// The first recording takes the words and empties the setting, so the second holds no speech. An
// answer in an interview draws on the same setting and finds it empty, too.
test('a recording says what was typed for it, once', async () => {
  service.service.settings.change({ nextWords: '엄마, 고마워.' })
  expect(await ask('from-voice', { audio: PHOTO })).toEqual({ title: '엄마, 고마워', draft: '엄마, 고마워.' })
  expect(await ask('from-voice', { audio: PHOTO })).toEqual({ title: '', draft: '', noSpeech: true })
  expect(await ask('interview/answer', { audio: PHOTO, question: '?' })).toEqual({ answerText: '' })
})

test('the help line stands beside what was said, never in it', async () => {
  const help = expect.stringContaining('109')
  service.service.settings.change({ nextWords: '엄마, 나 죽고 싶어.' })
  // The draft is compared in full: what was said stays untouched, and the number is found only in
  // the field beside it.
  expect(await ask('from-voice', { audio: PHOTO })).toMatchObject({ draft: '엄마, 나 죽고 싶어.', help })
  // An answer gets the same treatment, apart from the full stop that is added to it.
  const history = [{ question: '요즘 어떠세요?', answer: '더 이상 못 버티겠어요' }]
  expect(await ask('interview/compose', { history })).toMatchObject({ draft: '더 이상 못 버티겠어요.', help })
})

describe('an interview', () => {
  test('never asks the same twice and ends in the answers', async () => {
    const { question } = (await mina.call('GET', '/ai/interview/first-question')).body
    const history = [{ question, answer: '첫째 이야기야.' }]
    // Each round sends the whole history so far, as this is how the questions already asked are
    // known.
    for (const answer of ['둘째야.', '셋째야.', '넷째야.', '다섯째야.', '여섯째야.', '일곱째야.']) {
      history.push({ question: (await ask('interview/next-question', { history })).question, answer })
    }
    expect(new Set(history.map(turn => turn.question)).size).toBe(7)
    // The turn nobody understood has to vanish without leaving a paragraph.
    const { draft } = await ask('interview/compose', {
      history: [...history, { question, answer: NOT_UNDERSTOOD }],
      tone: 'casual',
    })
    // One paragraph for each of the seven answers, each with a sentence leading up to it. As the
    // lists must be equally long, a greeting or a note on practice would fail here.
    expect(draft.split('\n\n')).toEqual(history.map(({ answer }) => expect.stringMatching(`.+[.] .*${answer}`)))
    const unheard = { history: [{ question, answer: NOT_UNDERSTOOD }] }
    expect(await ask('interview/compose', unheard)).toEqual({ error: 'nothing_understood' })
  })

  // The question becomes a sentence leading to the answer, except for the closing one, which gets
  // none. Whoever is spoken about becomes the one spoken to: 세영이 생일 turns into 네 생일, and 걔는 into
  // 너는. A mother is spoken to politely in spite of the casual tone.
  test.each([
    [
      '엄마',
      '엄마와 함께 먹은 것 가운데 가장 맛있었던 것은 무엇인가요?',
      '비 오는 날 수제비',
      '맛있었던 게 생각나요. 비 오는 날 수제비예요.',
    ],
    [
      '엄마',
      '엄마께 들은 말 가운데 오래 남은 말이 있나요?',
      '밥은 먹고 다녀라',
      '오래 마음에 남은 말이 있어요. ‘밥은 먹고 다녀라’',
    ],
    [
      '오세영',
      '세영님께 미안했던 일이 있다면 무엇인가요?',
      '제가 세영이 생일을 잊었어요',
      '미안했던 일이 있어. 내가 네 생일을 잊었어.',
    ],
    ['엄마', '더 해주고 싶은 말이 있을까요?', '고마워 엄마', '고마워요.'],
    ['오세영', '더 해주고 싶은 말이 있을까요?', '걔는 정말 멋져요', '너는 정말 멋져.'],
  ])('says to %s what was answered', async (recipientName, question, answer, said) => {
    // The second answer says that there is nothing to tell, so it must add no paragraph.
    const history = [
      { question, answer },
      { question: '다시 가 보고 싶은 곳이 있나요?', answer: '글쎄요, 없어요' },
    ]
    const { draft } = await ask('interview/compose', { history, recipientName, tone: 'casual' })
    // The first part is the greeting. Exactly one paragraph may follow it.
    expect(draft.split('\n\n').slice(1)).toEqual([expect.stringContaining(said)])
  })

  test('stays with its person after a weary answer', async () => {
    await personOf(mina, { name: '엄마', relation: '어머니' })
    const history = [
      { question: '엄마와 함께 먹은 것 가운데 가장 맛있었던 것은 무엇인가요?', answer: '요즘 너무 힘들어요' },
    ]
    // What is asked right after the weary answer is left open. Only the question after that has to
    // come back to her.
    const { question } = await ask('interview/next-question', { history })
    history.push({ question, answer: '엄마가 편찮으세요' })
    expect((await ask('interview/next-question', { history })).question).toContain('엄마')
  })

  test('asks about people, but not about one who is hidden or was asked about last', async () => {
    const shown = await personOf(mina, { name: '민준' })
    const last = await personOf(mina, { name: '지수' })
    const hidden = await personOf(mina, { name: '서연' })
    await mina.call('PATCH', `/recipients/${hidden.id}/private`, { private: true })
    const asked = new Set<string | undefined>()
    // The draw is between 민준 and nobody. If it is even, forty rounds miss one of the two about
    // twice in a trillion runs.
    for (let times = 0; times < 40; times++) {
      const path = `/ai/interview/first-question?excludeRecipientId=${last.id}`
      const { question, recipient } = (await mina.call('GET', path)).body
      if (recipient) expect(question).toContain('민준이')
      asked.add(recipient?.id)
    }
    expect(asked).toEqual(new Set([shown.id, undefined]))
  })

  test('stays with whom it was opened for, also when they have died', async () => {
    const anniversaries = [{ id: 'a', label: '기일', date: '2025-12-03' }]
    const father = await personOf(mina, { name: '아버지', relation: '부모님', anniversaries })
    await personOf(mina, { name: '민준' })
    // Repeated because the question is drawn at random. 민준 is there as somebody who could wrongly
    // be picked instead.
    for (let times = 0; times < 10; times++) {
      // The same person is asked for and excluded, and being asked for wins.
      const path = `/ai/interview/first-question?recipientId=${father.id}&excludeRecipientId=${father.id}`
      const { question, recipient } = (await mina.call('GET', path)).body
      expect([recipient?.id, question]).toEqual([father.id, expect.stringContaining('아버지')])
      const history = [{ question, answer: '함께 걷던 길이요' }]
      expect((await ask('interview/next-question', { history })).question).toContain('아버지')
    }
  })
})

// Plain objects inherit a property called constructor, so a bare lookup by name would find
// something. The list of modes refuses it before any lookup.
test('a way to refine that does not exist is refused', async () => {
  expect(await ask('refine', { text: '잘 지내?', mode: 'constructor' })).toEqual({
    error: 'bad_request',
    field: 'mode',
  })
})

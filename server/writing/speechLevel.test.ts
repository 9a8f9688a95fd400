/*
 * Runs short Korean texts through `inTone` and compares the result with the exact wording expected
 * for each tone. The tables differ in direction: the first converts every form into all three
 * tones, while later ones check just the conversions that hold, since some endings can't be
 * recovered once changed. Further rows pin down words whose ending depends on what stands before
 * them, and texts that must come back untouched.
 */
import { inTone } from './speechLevel'

test.each([
  ['늘 고마워.', '늘 고마워요.', '늘 고맙습니다.'],
  ['정말 좋아 💛\n많이 보고 싶어', '정말 좋아요 💛\n많이 보고 싶어요', '정말 좋습니다 💛\n많이 보고 싶습니다'],
  ['밥은 먹었어?', '밥은 먹었어요?', '밥은 먹었습니까?'],
  ['좋은 날이야…', '좋은 날이에요…', '좋은 날입니다…'],
  ['많이 기다려. 생각나.', '많이 기다려요. 생각나요.', '많이 기다립니다. 생각납니다.'],
  ['추워? 배고파?', '추워요? 배고파요?', '춥습니까? 배고픕니까?'],
  ['아프지 마. 전해 줘.', '아프지 마세요. 전해 주세요.', '아프지 마십시오. 전해 주십시오.'],
  ['요즘 어때? 사실이 아니야.', '요즘 어때요? 사실이 아니에요.', '요즘 어떻습니까? 사실이 아닙니다.'],
  [
    '12월 30일(수)이야. 제목은 ‘봄날’이야.',
    '12월 30일(수)이에요. 제목은 ‘봄날’이에요.',
    '12월 30일(수)입니다. 제목은 ‘봄날’입니다.',
  ],
  ['잘 들을게. 기다릴게.', '잘 들을게요. 기다릴게요.', '잘 듣겠습니다. 기다리겠습니다.'],
  ['빵을 만들어. 안부를 물어.', '빵을 만들어요. 안부를 물어요.', '빵을 만듭니다. 안부를 묻습니다.'],
  ['집이 멀어. 그게 더 나아.', '집이 멀어요. 그게 더 나아요.', '집이 멉니다. 그게 더 낫습니다.'],
])('%s in all three tones', (casual, soft, formal) => {
  // Nine conversions a row, including each tone into itself. A row fits here if nothing is lost on
  // the way: 싶다 becomes 싶어요 but returns as 싶어, so it stands in a one-way table.
  for (const text of [casual, soft, formal]) {
    expect([inTone(text, 'casual'), inTone(text, 'soft'), inTone(text, 'formal')]).toEqual([casual, soft, formal])
  }
})

test.each([
  ['또 보자.', '또 봐요.', '또 봅시다.'],
  ['나는 초보자.', '나는 초보자.', '나는 초보자.'],
])('a proposal, and a noun that ends like one: %s', (casual, soft, formal) => {
  // Soft to casual is left out because 또 봐요 gives 또 봐, not 또 보자.
  expect([inTone(casual, 'soft'), inTone(casual, 'formal'), inTone(formal, 'casual')]).toEqual([soft, formal, casual])
})

test.each([
  ['보고 싶다.', '보고 싶어요.', '보고 싶습니다.'],
  ['몰랐지. 웃었을까?', '몰랐지요. 웃었을까요?', '몰랐지요. 웃었을까요?'],
  ['날씨가 좋네, 그렇구나.', '날씨가 좋네, 그렇군요.', '날씨가 좋네, 그렇군요.'],
  ['잘 지내지? 보고 싶네.', '잘 지내지요? 보고 싶네요.', '잘 지내지요? 보고 싶네요.'],
  ['너는 제일 예쁘단다.', '너는 제일 예뻐요.', '너는 제일 예쁘답니다.'],
  [
    '곁에 있을게. 잘 살게. 밥 살게.',
    '곁에 있을게요. 잘 살게요. 밥 살게요.',
    '곁에 있겠습니다. 잘 살겠습니다. 밥 사겠습니다.',
  ],
  ['얼른 나아. 또 봐.', '얼른 나으세요. 또 봐요.', '얼른 나으십시오. 또 뵙겠습니다.'],
])('%s speaks politely', (casual, soft, formal) => {
  // 잘 before 살게 keeps the stem 살, hence 살겠습니다; after 밥 it is 사겠습니다. A comma ends no sentence, so
  // 좋네 stays.
  expect([inTone(casual, 'soft'), inTone(casual, 'formal')]).toEqual([soft, formal])
})

test.each([
  ['저도요. 하려고요. 봄이니까요.', '나도. 하려고. 봄이니까.', '저도요. 하려고요. 봄이니까요.'],
  ['건강하신가요? 비가 오나요?', '건강하셔? 비가 와?', '건강하십니까? 비가 옵니까?'],
  ['제가 더 고맙죠. 생일 축하드려요.', '내가 더 고맙지. 생일 축하해.', '제가 더 고맙죠. 생일 축하드립니다.'],
  ['안녕히 계세요.', '잘 있어.', '안녕히 계십시오.'],
  ['제 MBTI는 ENFP예요.', '내 MBTI는 ENFP야.', '제 MBTI는 ENFP입니다.'],
])('%s among friends, and formally', (soft, casual, formal) => {
  expect([inTone(soft, 'casual'), inTone(soft, 'soft'), inTone(soft, 'formal')]).toEqual([casual, soft, formal])
})

test('what elders are asked to do has plain words among friends', () => {
  expect(inTone('맛있게 드세요. 잘 지내세요.', 'casual')).toBe('맛있게 먹어. 잘 지내.')
  // Just the last word changes, so 건강하시기 keeps its form.
  expect(inTone('건강하시기 바랍니다.', 'soft')).toBe('건강하시기 바라요.')
})

// 기다려 after 조금만 is a request and merely takes 요, while 많이 기다려 above becomes 기다립니다. The end of the
// text counts as a sentence end.
test.each([
  ['약 잘 챙겨 먹어', '약 잘 챙겨 먹어요'],
  ['조금만 기다려', '조금만 기다려요'],
  ['운전 조심해', '운전 조심해요'],
  ['여긴 눈이 와', '여긴 눈이 옵니다'],
  ['벌써 봄이네', '벌써 봄이네요'],
  ['시간이 참 빠르다', '시간이 참 빠릅니다'],
  ['창밖이 하얘', '창밖이 하얗습니다'],
  ['오래오래 살아', '오래오래 사십시오'],
  ['술 좀 그만 마셔', '술 좀 그만 마셔요'],
  ['서두르지 말자', '서두르지 맙시다'],
  ['정말 다행이다', '정말 다행입니다'],
  ['우리 집이 최고래요', '우리 집이 최고래요'],
  ['아직 낯설어', '아직 낯섭니다'],
  ['따뜻하게 입고 다녀', '따뜻하게 입고 다녀요'],
])('a request stays one, and news are news: %s', (casual, formal) => expect(inTone(casual, 'formal')).toBe(formal))

test.each([
  ['내일 갈게요!', '내일 가겠습니다!'],
  ['꼭 다시 뵈어요.', '꼭 다시 뵙겠습니다.'],
])('a promise becomes formal: %s', (soft, formal) => expect(inTone(soft, 'formal')).toBe(formal))

test.each([
  '민준아!',
  '행복하자, 올해.',
  '지수야.',
  '생각해 보면 먼 길',
  '우리 누나.',
  '소중한 편지',
  '밤의 고요',
  '깊은 배려',
])('%s stays as it is', text => {
  expect([inTone(text, 'soft'), inTone(text, 'formal')]).toEqual([text, text])
})

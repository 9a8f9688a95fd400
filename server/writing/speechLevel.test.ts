import { inTone } from './speechLevel'

test.each([
  ['늘 고마워.', '늘 고마워요.', '늘 고맙습니다.'],
  ['정말 좋아 💛\n많이 보고 싶어', '정말 좋아요 💛\n많이 보고 싶어요', '정말 좋습니다 💛\n많이 보고 싶습니다'],
  ['밥은 먹었어?', '밥은 먹었어요?', '밥은 먹었습니까?'],
  ['좋은 날이야…', '좋은 날이에요…', '좋은 날입니다…'],
])('%s in all three tones', (casual, soft, formal) => {
  for (const text of [casual, soft, formal]) {
    expect([inTone(text, 'casual'), inTone(text, 'soft'), inTone(text, 'formal')]).toEqual([casual, soft, formal])
  }
})

test.each([
  ['또 보자.', '또 봐요.', '또 봅시다.'],
  ['나는 초보자.', '나는 초보자.', '나는 초보자.'],
])('a proposal, and a noun that ends like one: %s', (casual, soft, formal) => {
  expect([inTone(casual, 'soft'), inTone(casual, 'formal'), inTone(formal, 'casual')]).toEqual([soft, formal, casual])
})

test('a promise becomes formal', () => expect(inTone('내일 갈게요!', 'formal')).toBe('내일 가겠습니다!'))

test.each(['민준아!', '행복하자, 올해.', '지수야.', '생각해 보면 먼 길', '그렇구나.'])('%s stays as it is', text => {
  expect([inTone(text, 'soft'), inTone(text, 'formal')]).toEqual([text, text])
})

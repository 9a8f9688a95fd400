/**
 * Holds the twelve animals of the zodiac with the words and the emoji that greet their years. The
 * place in the list carries meaning: with the rat at 0, a year's animal stands at the remainder of
 * (year - 4) by 12, so 2027 gives 7, the sheep. Moving an entry would therefore give years the
 * wrong animal. The list is typed as never empty, so its first entry can be read without a check.
 */
type ZodiacAnimal = {
  /** The ids of its arts begin with "zd" and this. */
  key: string
  /**
   * Some names end in a consonant, as 용 and 뱀, and others in a vowel, as 쥐 and 소, so a particle
   * put after one has to be chosen by its ending.
   */
  ko: string
  emoji: string
  /**
   * A phrase that closes on 해, the year, without a full stop. The body is made of whole polite
   * sentences, with its line breaks written in.
   */
  line: string
  /** The sample letter of its year. */
  body: string
}

/** In the order of the cycle. */
export const ZODIAC: readonly [ZodiacAnimal, ...ZodiacAnimal[]] = [
  {
    key: 'rat',
    ko: '쥐',
    emoji: '🐭',
    line: '부지런히, 넉넉한 한 해',
    body: '쥐가 낟알을 모으듯\n작은 기쁨이 차곡차곡 쌓여\n곳간 가득 넉넉한 새해 보내세요.',
  },
  {
    key: 'ox',
    ko: '소',
    emoji: '🐮',
    line: '묵묵한 걸음이 열매 되는 해',
    body: '소처럼 묵묵히 걸어오신 길,\n올해는 그 걸음마다 열매가 맺히길 바라요.\n새해 복 많이 받으세요.',
  },
  {
    key: 'tiger',
    ko: '호랑이',
    emoji: '🐯',
    line: '용맹하고 따뜻한 한 해',
    body: '호랑이 기운을 가득 보내요.\n어려운 일 앞에서는 용맹하게,\n곁의 사람과는 따뜻하게 지내세요.',
  },
  {
    key: 'rabbit',
    ko: '토끼',
    emoji: '🐰',
    line: '깡충, 좋은 일이 뛰어오는 해',
    body: '귀를 쫑긋 세워 보세요.\n좋은 일이 깡충깡충 뛰어오고 있어요.\n발걸음 가벼운 새해 보내세요.',
  },
  {
    key: 'dragon',
    ko: '용',
    emoji: '🐲',
    line: '훌쩍 날아오르는 한 해',
    body: '오래 품어 온 꿈이 있으시지요.\n올해는 여의주를 문 용처럼\n구름 위로 훌쩍 날아오르세요.',
  },
  {
    key: 'snake',
    ko: '뱀',
    emoji: '🐍',
    line: '지혜롭고 차분한 한 해',
    body: '묵은 걱정은 허물처럼 벗어 두세요.\n굽은 길도 지혜롭게 지나는\n차분하고 평안한 새해 보내세요.',
  },
  {
    key: 'horse',
    ko: '말',
    emoji: '🐴',
    line: '시원하게 달리는 한 해',
    body: '탁 트인 들판 같은 새해가 열렸어요.\n갈기를 날리는 말처럼\n가고 싶던 곳까지 시원하게 달리세요.',
  },
  {
    key: 'sheep',
    ko: '양',
    emoji: '🐑',
    line: '순한 양처럼 포근한 한 해',
    body: '몽글몽글 양의 해가 왔어요.\n하시는 일은 순하게 풀리고,\n마음은 양털처럼 포근하길 바라요.\n새해 복 많이 받으세요.',
  },
  {
    key: 'monkey',
    ko: '원숭이',
    emoji: '🐵',
    line: '재치와 웃음 가득한 한 해',
    body: '나무를 타는 원숭이처럼\n어떤 고비도 재치 있게 넘으시고,\n날마다 웃음 터지는 새해 보내세요.',
  },
  {
    key: 'rooster',
    ko: '닭',
    emoji: '🐔',
    line: '환한 아침으로 시작하는 해',
    body: '꼬끼오, 새해 첫 아침이 밝았어요.\n긴 밤은 다 지나갔으니\n날마다 환한 아침 맞으세요.',
  },
  {
    key: 'dog',
    ko: '개',
    emoji: '🐶',
    line: '반가운 소식이 달려오는 해',
    body: '꼬리 흔들며 마중 나온 강아지처럼\n반가운 소식이 달려오길 바라요.\n좋은 벗과 함께하는 새해 보내세요.',
  },
  {
    key: 'pig',
    ko: '돼지',
    emoji: '🐷',
    line: '복이 꿀꿀 굴러오는 한 해',
    body: '간밤에 돼지꿈 꾸셨나요?\n복이 꿀꿀 굴러 들어오도록\n새해에는 대문을 활짝 열어 두세요.',
  },
]

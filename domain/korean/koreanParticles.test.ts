import {
  honorificCall,
  joinNamesEge,
  nim,
  particleIga,
  selfIga,
  senderTitle,
  vocative,
  withCasualEge,
  withCasualI,
  withCasualTopic,
  withCasualWaUi,
  withEge,
  withGa,
  withIeyo,
  withNimGa,
  withObjParticle,
  withTopicParticle,
} from './koreanParticles'

test.each([
  // name, casual subject, polite subject, "to", topic, object
  ['민준', '민준이가', '민준님이', '민준이에게', '민준이는', '민준님을'],
  ['지수', '지수가', '지수님이', '지수에게', '지수는', '지수님을'],
  ['하늘', '하늘이가', '하늘님이', '하늘이에게', '하늘이는', '하늘님을'],
  ['김민준', '김민준님이', '김민준님이', '김민준님에게', '김민준님은', '김민준님을'],
  ['Alex', 'Alex님이', 'Alex님이', 'Alex님에게', 'Alex님은', 'Alex님을'],
  ['엄마', '엄마가', '엄마가', '엄마에게', '엄마는', '엄마를'],
  ['우리 엄마♥', '우리 엄마♥가', '우리 엄마♥가', '우리 엄마♥에게', '우리 엄마♥는', '우리 엄마♥를'],
  ['큰이모', '큰이모가', '큰이모가', '큰이모에게', '큰이모는', '큰이모를'],
  ['형', '형이', '형이', '형에게', '형은', '형을'],
  ['민수 형', '민수 형이', '민수 형이', '민수 형에게', '민수 형은', '민수 형을'],
  ['재형', '재형이가', '재형님이', '재형이에게', '재형이는', '재형님을'],
  ['선생님', '선생님이', '선생님이', '선생님에게', '선생님은', '선생님을'],
  ['정은주 선생', '정은주 선생님이', '정은주 선생님이', '정은주 선생님에게', '정은주 선생님은', '정은주 선생님을'],
  ['교수', '교수님이', '교수님이', '교수님에게', '교수님은', '교수님을'],
  ['민수씨', '민수씨가', '민수씨가', '민수씨에게', '민수씨는', '민수씨를'],
  ['나', '내가', '내가', '나에게', '나는', '나를'],
  ['지금의 나 ', '지금의 내가', '지금의 내가', '지금의 나에게', '지금의 나는', '지금의 나를'],
  ['미나', '미나가', '미나님이', '미나에게', '미나는', '미나님을'],
  ['', '', '', '에게', '', ''],
])('%s', (name, casual, polite, to, topic, object) => {
  const forms = [withGa(name), withNimGa(name), withCasualEge(name), withCasualTopic(name), withObjParticle(name)]
  expect(forms).toEqual([casual, polite, to, topic, object])
})

test('the service is no person', () => {
  expect([withGa(' 벨루 '), withNimGa('다로미')]).toEqual(['벨루가', '벨루가'])
  expect(withGa('벨루님')).toBe('벨루님이')
})

test('endings without a Hangul syllable count as vowels', () => {
  expect(['Alex', '방 3', 'ㅋㅋ', '별🌟'].map(withTopicParticle)).toEqual(['Alex는', '방 3는', 'ㅋㅋ는', '별🌟는'])
  expect([particleIga(''), withIeyo('봄'), withIeyo('여름비')]).toEqual(['가', '봄이에요', '여름비예요'])
})

test.each([
  ['나', '내가'],
  ['지금의 나', '지금의 내가'],
  ['미나', '미나가'],
  ['유나', '유나가'],
  ['스무 살', '스무 살이'],
])('a self persona called %s', (name, subject) => expect(selfIga(name)).toBe(subject))

test.each([
  ['엄마', '어머니', '엄마께'],
  ['할머니', null, '할머니께'],
  ['형', '형', '형에게'],
  ['민수', '아들', '민수에게'],
  ['민수', '친구', '민수님께'],
  ['김선생님', '은사님', '김선생님께'],
  ['미래의 나', '나', '미래의 나에게'],
])('%s, %s', (name, relation, to) => expect(withEge(name, relation)).toBe(to))

test.each([
  ['아들', 'female', '엄마'],
  ['손녀', 'male', '할아버지'],
  ['딸', null, '지영'],
  ['친구', 'female', '지영'],
] as const)('지영 writes to %s as %s', (relation, gender, title) =>
  expect(senderTitle(relation, '지영', gender)).toBe(title),
)

test.each([
  [[], ''],
  [['엄마'], '엄마에게'],
  [['엄마', '아빠'], '엄마와 아빠에게'],
  [['민수', '지영', '철수'], '민수, 지영이와 철수에게'],
  [['가온', '민수', '지영', '김민준'], '가온, 민수, 지영이와 김민준님에게'],
])('%s', (names, to) => expect(joinNamesEge(names)).toBe(to))

test.each([
  ['김민준', '민준님'],
  ['민준', '민준님'],
  ['남궁민', '궁민님'],
  ['김선생님', '김선생님'],
  ['Alex', 'Alex님'],
  ['Ann', 'Ann님'],
  ['엄마', '엄마'],
])('%s is called %s', (name, call) => expect(honorificCall(name)).toBe(call))

test('names before other words', () => {
  expect([nim('민수'), nim('민수씨'), nim('나'), nim('할머니'), nim(undefined)]).toEqual([
    '민수님',
    '민수씨',
    '나',
    '할머니',
    '님',
  ])
  expect([withCasualI('나'), withCasualI('형'), withCasualEge('당신')]).toEqual(['내', '형', '당신에게'])
  expect([withCasualWaUi('엄마'), withCasualWaUi('민준')]).toEqual(['엄마와의', '민준이와의'])
})

test.each([
  ['민준', '민준아'],
  ['지수', '지수야'],
  [' 김지우 ', '지우야'],
  ['남궁민준', '남궁민준아'],
  ['Tom', 'Tom야'],
  ['엄마', '엄마'],
  ['외할머니', '외할머니'],
  ['팀장님', '팀장님'],
  ['형', '형'],
  ['재형', '재형아'],
  [' ', '누구야'],
])('friends call out to "%s" as %s', (name, call) => expect(vocative(name)).toBe(call))

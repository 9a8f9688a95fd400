/*
 * Checks that particles fit the sound a word ends in, whether that is Hangul, a digit, Latin
 * letters or a symbol.
 */
import { particleIga, withIeyo, withObj, withRo, withTopicParticle, withWa } from './koreanParticles'

// ㄹ counts as a consonant except before 로, hence 하늘을 but 하늘로. A 3 is read as 삼 and a 2 as 이. Lone
// ㅋㅋ is no full syllable and is treated like a vowel.
test.each([
  // word, topic, object, with, where to
  ['봄', '봄은', '봄을', '봄과', '봄으로'],
  ['지수', '지수는', '지수를', '지수와', '지수로'],
  ['하늘', '하늘은', '하늘을', '하늘과', '하늘로'],
  ['남편♥', '남편♥은', '남편♥을', '남편♥과', '남편♥으로'],
  ['엄마(집)', '엄마(집)는', '엄마(집)를', '엄마(집)와', '엄마(집)로'],
  ['방 3', '방 3은', '방 3을', '방 3과', '방 3으로'],
  ['민수2', '민수2는', '민수2를', '민수2와', '민수2로'],
  ['Alex', 'Alex는', 'Alex를', 'Alex와', 'Alex로'],
  ['Kevin', 'Kevin은', 'Kevin을', 'Kevin과', 'Kevin으로'],
  ['Michelle', 'Michelle은', 'Michelle을', 'Michelle과', 'Michelle로'],
  ['ㅋㅋ', 'ㅋㅋ는', 'ㅋㅋ를', 'ㅋㅋ와', 'ㅋㅋ로'],
  ['♥', '♥는', '♥를', '♥와', '♥로'],
  ['', '', '', '', ''],
])('%s', (word, topic, object, company, place) =>
  expect([withTopicParticle(word), withObj(word), withWa(word), withRo(word)]).toEqual([topic, object, company, place]),
)

// Only the particle comes back here, so even an empty word gets one.
test('what stands for itself, and what something is', () =>
  expect([particleIga(''), particleIga('봄'), withIeyo('봄'), withIeyo('여름비')]).toEqual([
    '가',
    '이',
    '봄이에요',
    '여름비예요',
  ]))

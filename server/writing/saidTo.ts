import { withIeyo } from '@/domain/korean/koreanParticles'
import { toneTo } from '@/domain/people/names'
import { type Reader, sayTo, withoutCall } from './reader'
import { inSecondPerson } from './secondPerson'
import { amongFriends, isSaid } from './speechLevel'

/** 없었는지, 먹었다고: more than a name of something, and no sentence either. */
const OPEN_END = /[고서게데면며도만지은는을를에]$/

/** "네, 회사 동기예요". Not "네 덕분에". */
const YES = /^(네|예)[,.]+ */

/** "제주도 여행" as an answer is "제주도 여행이에요" in a letter. */
export function asSentence(answer: string) {
  const text = answer
    .trim()
    .replace(YES, '')
    .replace(/(?<=[셨았었했]으면)요?$/, ' 좋겠어요')
    .replace(/(?<=[는은던운]지)요?$/, ' 궁금해요')
  if (!/[가-힣]$/.test(text)) return text
  return `${isSaid(text) || OPEN_END.test(text) ? text : withIeyo(text)}.`
}

/** What the user has told somebody else, perhaps of the reader, as it is said to the reader. */
export function saidTo(reader: Reader, answer: string) {
  const text = sayTo(reader, asSentence(withoutCall(answer, reader)))
  if (toneTo(reader) !== 'casual') return text
  return amongFriends(inSecondPerson(text.replace(/(?<![가-힣])걔/g, reader.name || '걔'), reader))
}

import { isMeant } from '@/domain/people/meant'
import { toneTo } from '@/domain/people/names'
import type { Happened, Said } from './matterOf'
import { ownWords } from './ownWords'
import { isAbout, type Reader } from './reader'
import { inSecondPerson } from './secondPerson'

// The third step: what is said to the reader.

/** A feeling alone, for which there are more words. */
const BARE = /^(고마|고맙|감사|사랑|축하|미안|죄송|보고 ?싶)[가-힣]*[.!~ㅠㅜㅎ♥\s]*$/

/** "우리 언제 만나" lacks its mark. Not "왜 그랬는지 모르겠어", "언제 한번 보자". */
const QUESTION =
  /^(?!.*([지냐니까] |언제 한번)).*(^| )(왜|언제|어디|어떻게|몇 ?[가-힣]{1,3})( |이렇게).*[^자게다]$|[가-힣][니냐]$|[습십]니까$|다며$|(서운하|속상하|힘들|아프|춥|덥|무섭|놀랐|피곤하|낯설|정신없|안 ?아프|봤|지내)지$|시죠$|([시는있없]|[았었했])나요?$/

/** What one says to whomever a request names, though another reader was chosen: "부모님께 감사하다고", to one's mother. */
const FOR_ANYBODY = /^((늘|항상|정말) )?(고맙|감사|사랑|미안|죄송|축하|보고 ?싶|건강|힘내|잘 지내|수고|고생)/
/** Without whom a request names, or all of them where several will read it. Not "친구에게 선물 받았다고". */
function withoutAddressee(line: string, reader: Reader) {
  const [address = '', whom = ''] = /^(?:\S+ ){0,2}(\S+?)(?:에게|한테|께) (?!(더 )?잘[하해])/.exec(line) ?? []
  const rest = line.slice(address.length)
  return !reader.name || isMeant(reader, whom) || reader.name.endsWith(whom) || FOR_ANYBODY.test(rest) ? rest : line
}

/** With its mark, if it lacks one. */
const withMark = (said: string) => (/[가-힣]$/.test(said) ? said + (QUESTION.test(said) ? '?' : '.') : said)

export function saidIn({ rest }: Happened, reader: Reader): Said {
  const words = rest && ownWords(withoutAddressee(rest, reader), toneTo(reader))
  if (!words || isAbout(words, reader)) return null
  return BARE.test(words) && !reader.isMissed ? null : withMark(inSecondPerson(words, reader))
}

import { aloud, isAbove, isCalling } from '@/domain/people/entries'
import { isMeant } from '@/domain/people/meant'
import { withoutOthers } from '@/domain/people/otherFamilies'
import type { AgentReply } from '@/domain/records/letters/agent'
import type { Asked } from './askWho'
import { LISTENS } from './comfort'
import type { Named } from './draft'
import { calledIn, MYSELF, namedIn, withNamesJoined } from './readers'
import { offerDraft, writeLetter } from './writeLetter'

// A few words for somebody, which don't even ask for a letter.

/** "지수야 생일 축하해", "엄마 늘 고마워요": a letter's line, and nothing else. A farewell says more. */
const GREETS =
  /^(우리 )?\S+(?<![가는을를도,]),? ((생일|생신|환갑|칠순|팔순|돌|결혼|출산|승진|취업|취직|합격|졸업|입학|개업|이사|새해|늘|항상|언제나|정말|진짜|너무|많이) ?)*(보고 ?싶(어|다)|사랑(해|한다|합니다)|고마워|(?<=^\S+[아야] .*)고맙다|감사(해|합니다|드려)|축하(해|한다|합니다|드려|드립니다)|복 많이 받(아|으세|으십시오))요?[^가-힣]*$/

/** 엄마 생신 축하 편지, 지수 편지, 팀장님께 감사 인사. Not "지수가 써 준 편지", "엄마의 편지". */
const NAMES_LETTER =
  /^(?!.*(보낸|받은|온|쓴|준|주신|남긴|의|옛날|지난) ).+(편지|카드|(축하|감사|안부|위로|응원) ?(글|인사))요?[^가-힣]*$/

/** "엄마 김치 고마워": said to them, and not to the agent. "엄마 미안해" may weigh more. */
const SAID_TO = /(사랑해|고마워|축하해)요?[^가-힣]*$/
/** Between people who will speak to each other again. */
const QUARREL = /싸웠|싸우고|다퉜|다투고|말다툼|서먹|어색|화해|삐[졌쳤]/
/** "엄마한테 하고 싶은 말이 있어". But "엄마가 나한테 할 말이 있대" is news. */
const HAS_TO_SAY = /(?<!(^| )[나저])(에게|한테|께) (꼭 )?(할|하고 ?싶은) ?말이? ?있어요?[^가-힣]*$/

const withEar = (answer: AgentReply) =>
  answer.reply.includes(LISTENS) ? answer : { ...answer, reply: `${answer.reply} ${LISTENS}` }

/** What stands behind a wish for a letter: "엄마 생일 편지 써 줘. 지수한테는 말하지 말고". Not "편지 써 줘서 고마워". */
const WISHED = /(?<=편지) ?(써|적어) ?(줘(?!서)|주세요).*$/

/** Whether words may be for somebody: 어머니 for a 시어머니, and whichever name one calls for 우리 딸 or 여보. */
function mayMean(to: Named, said: string) {
  const name = aloud(to.name)
  const hasOtherName = isCalling(name) && !isAbove(name)
  return said.split(/[ ,]/).some(word => isMeant(to, word) || (hasOtherName && /[아야]$/.test(word)))
}

/** Whether a greeting or the name of a letter is for somebody else: "아빠 사랑해", once a line for 엄마 was asked for. */
export function isForAnother(said: string, to: Named, people: Named[]) {
  const wish = said.replace(WISHED, '')
  const joined = withNamesJoined(wish, people)
  const isFor = [GREETS, NAMES_LETTER].some(words => words.test(joined)) ? namedIn : calledIn
  return !!isFor(wish, people) && !mayMean(to, wish)
}

/** Helps with a letter that is only named, or only begun. */
export function answerShort(asked: Asked): AgentReply | undefined {
  const { text, someone, known } = asked
  if (!someone || someone === MYSELF) return
  const joined = withNamesJoined(text, known.people)
  // "지수 어머니 생신 축하해요" is for nobody who is noted.
  if (withoutOthers(joined) === joined) {
    if (GREETS.test(joined)) return offerDraft(known, someone, text)
    // "지수야 이제 쉬고 싶다" may be a farewell.
    if (calledIn(text, known.people)) return withEar(offerDraft(known, someone, text))
    if (NAMES_LETTER.test(joined)) return writeLetter(asked)
  }
  return [SAID_TO, QUARREL, HAS_TO_SAY].some(words => words.test(text)) ? writeLetter(asked) : undefined
}

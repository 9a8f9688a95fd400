import { isElder, withObjParticle, withTopicParticle } from '@/domain/korean/koreanParticles'
import { isMourning } from '@/domain/people/proposing'
import type { Tone } from '@/domain/records/people/recipient'
import { troubleIn } from './hardTimes'
import { FEELINGS, LOSS, mourning, OCCASIONS, PLAIN, SORRY, WISHES } from './matters'
import { inTone, isSaid } from './speechLevel'
import { titleOf } from './title'
import { stemOf, verbForms } from './verbs'

/** 돌아가신 아빠에게 쓰고 싶어 */
const TO_THE_DEAD = /(돌아가신|하늘나라|세상을? 떠난|무지개다리).*(에게|께|한테)/

/** What belongs to the request and not to the letter: "딸에게", "축하 편지 써 줘", "…에 대한 이야기". */
const REQUEST =
  /^\S+(에게|한테|께) |\s*(에 (대한|대해서?)|라는|하는)?\s*(이야기|얘기|편지|내용|말|글|인사|마음)?(을|를|로)?\s*(좀 )?((써|적어|만들어|전해) ?(줘|주세요)|쓰고 싶어|쓰기)?요?[.!~\s]*$/g

/** A wish for a letter, though it ends like something said: "생일 축하해 줘", "고맙다고 말하고 싶어". */
const ASKS = /(써|적어|전해|말해|만들어|축하해|응원해|위로해|격려해) ?(줘|주세요|줄래)|(쓰|하|드리)고 싶/

export type Reader = { name?: string; relation?: string; tone?: Tone | null }

/** How one speaks to somebody, whatever the user has typed. */
export const toneTo = ({ name, relation, tone }: Reader): Tone =>
  tone === 'casual' && isElder(name, relation) ? 'soft' : (tone ?? 'soft')

/** Whether a line is something that the user says, and no wish for a letter. */
const isTold = (line: string) => isSaid(line) && !ASKS.test(line)

/** Elders are spoken of with words of their own, whatever the user has typed. */
const toElder = (sentence: string) => sentence.replace('생일', '생신').replace('미안해요', '죄송해요')

/** "이사 축하한다고 전해 줘" asks to say "이사 축하해". */
function saidDirectly(line: string) {
  const [, before = '', word = ''] = /^(.*?)([가-힣]+다)고 /.exec(line) ?? []
  const stem = stemOf(word)
  return stem && ASKS.test(line) ? before + verbForms(stem).casual : line.trim()
}

function matterOf(line: string) {
  if (troubleIn(line) === 'grief') return SORRY.about.test(line) ? SORRY : LOSS
  // Who tells of their own new job isn't congratulated on it.
  const occasions = isTold(line) && !/축하|응원/.test(line) ? [] : OCCASIONS
  return [...FEELINGS, ...occasions, ...WISHES].find(({ about }) => about.test(line)) ?? PLAIN
}

/**
 * What to write about a line. A sentence of the user's own stands in the letter; a request, such as "입대하는 동생 응원",
 * becomes what it asks for.
 */
export function letterAbout(line: string, reader: Reader): { title: string; sentences: string[] } {
  const tone = toneTo(reader)
  const own = saidDirectly(line)
  const matter = matterOf(own)
  const [opening, word, close] = matter[tone === 'casual' ? 'casual' : 'polite']
  const say = (title: string, ...sentences: string[]) => {
    const spoken = sentences.map(sentence => inTone(sentence, tone))
    return { title, sentences: isElder(reader.name, reader.relation) ? spoken.map(toElder) : spoken }
  }
  if (isTold(own)) return say(titleOf({ body: own }), opening, /[가-힣]$/.test(own) ? `${own}.` : own, close)
  if (isMourning(own) || troubleIn(own) === 'grief') {
    const isTheirs = [reader.name, reader.relation].some(name => name && own.startsWith(name))
    const { title, sentences } = mourning(isTheirs || TO_THE_DEAD.test(own))
    return say(title, ...sentences)
  }
  const thing = own.replace(REQUEST, '').trim()
  if (matter === PLAIN && /^[가-힣\d ]{2,14}$/.test(thing) && !/[고서면게데]$/.test(thing))
    return say(thing, `${withObjParticle(thing, true)} 떠올리다가 편지를 써요.`, word, close)
  return say(matter.title, opening, word, close)
}

/** About an event that has passed. */
export function letterAfter(event: string, reader: Reader) {
  const isCasual = toneTo(reader) === 'casual'
  const { title, sentences } = letterAbout('', reader)
  const question = `${withTopicParticle(event)} ${isCasual ? '어땠어?' : '어떠셨어요?'}`
  return {
    title,
    sentences: [
      isCasual ? '그날이 마음에 남아 편지를 써.' : '그날이 마음에 남아 편지를 써요.',
      question,
      ...sentences.slice(2),
    ],
  }
}

import { isKinTerm, withIeyo } from '@/domain/korean/koreanParticles'
import { callNames, type Reader, toneTo, withRespect } from './reader'
import { inTone, isSaid } from './speechLevel'

/** 없었는지, 먹었다고: more than a name of something, and no sentence either. */
const OPEN_END = /[고서게데면며도만지은는을를에]$/

/** "제주도 여행" as an answer is "제주도 여행이에요" in a letter. */
export function asSentence(answer: string) {
  const text = answer.trim()
  if (!/[가-힣]$/.test(text)) return text
  return `${isSaid(text) || OPEN_END.test(text) ? text : withIeyo(text)}.`
}

/** What stands for a friend's name once they are spoken to, by the particle behind it. */
const YOU: Record<string, string> = { 가: '네가', 는: '너는', 를: '너를', 도: '너도', 의: '네', 만: '너만' }
const WITH_YOU = /^(이?랑|하고|[와과])$/
const TO_YOU = /^(한테|에게)$/
/** What is somebody's: 민영이 아버지, but not 민영이 진짜 웃겼어. */
const POSSESSED =
  /^ (어머니|아버지|엄마|아빠|부모님|할머니|할아버지|동생|언니|누나|오빠|형|집|방|덕분|생일|결혼|곁|옆|얼굴|목소리)/

function inSecondPerson(text: string, reader: Reader) {
  const names = [...callNames({ name: reader.name }), '걔'].join('|')
  const spokenOf = new RegExp(
    `(?<![가-힣])(?:${names})이?(가|는|를|도|의|만|이?랑|하고|[와과]|한테|에게)?(?![가-힣])`,
    'g',
  )
  return text.replace(spokenOf, (_, particle: string | undefined, at: number, whole: string) => {
    const behind = whole.slice(at + _.length)
    if (!particle) return POSSESSED.test(behind) ? '네' : '너'
    if (WITH_YOU.test(particle)) return '너랑'
    return TO_YOU.test(particle) ? '너한테' : (YOU[particle] ?? '너')
  })
}

/** Whoever answers an interviewer says 저, and to a friend 나. */
const amongFriends = (text: string) =>
  text
    .replace(/(?<![가-힣])제가(?![가-힣])/g, '내가')
    .replace(/(?<![가-힣])저희(?=[가-힣]|\s|$)/g, '우리')
    .replace(/(?<![가-힣])저(?=(는|도|를|한테|에게|랑)(?![가-힣]))/g, '나')

/** What the user has told somebody else, perhaps of the reader, as it is said to the reader. */
export function saidTo(reader: Reader, answer: string) {
  const tone = toneTo(reader)
  const text = withRespect(inTone(asSentence(answer), tone), reader)
  if (tone !== 'casual') return text
  return amongFriends(isKinTerm(reader.name ?? '') ? text : inSecondPerson(text, reader))
}

import { patternOf } from '@/domain/patternOf'
import { isPartner } from '@/domain/people/kin'
import { isKinTerm, toneTo } from '@/domain/people/names'
import { isOthers } from './newsOfReader'
import { callNames, type Reader, withYou } from './reader'

/** What stands for a friend's name once they are spoken to, by the particle behind it. */
const YOU: Record<string, string> = {
  가: '네가',
  는: '너는',
  를: '너를',
  도: '너도',
  의: '네',
  만: '너만',
  랑: '너랑',
  이랑: '너랑',
  하고: '너하고',
  와: '너와',
  과: '너와',
  한테: '너한테',
  에게: '너에게',
  네: '너희',
}
/** What is somebody's: 민영이 동생, but not 민영이 고마워. */
const POSSESSED = /^ (동생|언니|누나|오빠|형|딸|아들|아이|아기|남편|아내|집|방|덕분|생일|결혼|곁|옆|얼굴|목소리)/

/** One doesn't say 네 of a friend's parents. */
const ELDERS = /^ (어머[니님]|아버[지님]|엄마|아빠|부모님|할머니|할아버지)/

/** By these one speaks of one's partner to others, and doesn't call them. */
const PARTNERS = ['남편|신랑', '아내|와이프|집사람|마누라', '남자 ?친구|남친', '여자 ?친구|여친']
const AFTER_CONSONANT: Record<string, string> = { 이: '가', 은: '는', 을: '를' }
const PARTICLES = [...Object.keys(YOU), ...Object.keys(AFTER_CONSONANT)].join('|')

/** "남편이 보고 싶어" is "당신이 보고 싶어" to him. */
function toPartner(text: string, reader: Reader) {
  const words = isPartner(reader) && PARTNERS.find(words => new RegExp(words).test(reader.name ?? ''))
  if (!words) return text
  const spokenOf = new RegExp(`(?<![가-힣])(?:우리 )?(?:${words})(${PARTICLES})(?![가-힣])`, 'g')
  return text.replace(spokenOf, (word, particle: string, at: number) => {
    const [before = ''] = /\S+(?= $)/.exec(text.slice(0, at)) ?? []
    return isOthers(before, word) ? word : withYou(YOU[AFTER_CONSONANT[particle] ?? particle] ?? word, reader)
  })
}

/** What is said of a friend by name, as it is said to them: "네 딸" for "세영이 딸". */
export function inSecondPerson(said: string, reader: Reader) {
  const text = toPartner(said, reader)
  if (!reader.name || isKinTerm(reader.name) || toneTo(reader) !== 'casual') return text
  const names = callNames({ name: reader.name }).map(patternOf).join('|')
  const named = new RegExp(`(?<![가-힣])(?:${names})이?(${Object.keys(YOU).join('|')})?(?![가-힣])`, 'g')
  const toThem = text.replace(named, (name, particle: string | undefined, at: number) => {
    if (particle) return withYou(YOU[particle] ?? name, reader)
    const rest = text.slice(at + name.length)
    if (ELDERS.test(rest)) return ''
    return POSSESSED.test(rest) ? withYou('네', reader) : name
  })
  return toThem.replace(/^ +| +(?= )/g, '')
}

import { patternOf } from '@/domain/patternOf'
import { aloud, calledIn, ELDER, inOrder, isAbove, isCalling, isName, lastWord, namesIn } from './entries'
import { givenNameOf, isGivenName } from './fullNames'
import { kinIn, type Named } from './kin'

// Whom the words of a text mean: a day's name, the title of an event.

const rows = (text: string) =>
  text
    .trim()
    .split('\n')
    .map(row => row.trim().split(' '))

/** Each row holds words for the same people. The first is the relation, as the app writes it. */
const SAME = rows(`
  어머니 엄마 어머님 엄니 어무이 어무니 어머이 오마니 마미 모친 친정엄마 친정어머니 새엄마 새어머니
  아버지 아빠 아버님 아부지 아부이 아바이 압지 파파 대디 부친 친정아빠 친정아버지 새아빠 새아버지
  할머니 할머님 할매 할무니 할무이 할미 함미 조모 조모님 외할머니 외할매 친할머니
  할아버지 할아버님 할배 할부지 할아부지 하부지 하비 조부 조부님 외할아버지 외할배 친할아버지
  부모님 부모 양친 엄마아빠 아빠엄마
  큰아버지 큰아빠 백부
  큰어머니 큰엄마 백모
  작은아버지 작은아빠
  작은어머니 작은엄마
  시어머니 시어머님 시엄마 시모 어머님 어머니
  시아버지 시아버님 시아빠 시부 아버님 아버지
  장모 장모님 빙모 어머님 어머니
  장인 장인어른 장인님 빙부 아버님 아버지
  배우자 남편 신랑 서방님 아내 와이프 집사람 안사람 마누라 여보 당신 자기 그이 애들아빠 애들엄마 애아빠 애엄마
  연인 애인 남자친구 여자친구 남친 여친 자기
  아들 큰아들 작은아들 막내아들 아이 아기 애기 아가 애 첫째 둘째 셋째 막내
  딸 큰딸 작은딸 막내딸 아이 아기 애기 아가 애 첫째 둘째 셋째 막내
  자녀 아이 아기 애기 아가 애
  손자 손주 아이 아기 애기 아가
  손녀 손주 아이 아기 애기 아가
  남동생 동생 막내
  여동생 동생 막내
  형 형님 큰형 작은형
  오빠 오라버니 큰오빠 작은오빠
  누나 누님 큰누나 작은누나
  언니 큰언니 작은언니
  은사님 은사 선생님 선생 스승님 스승 교수님 쌤
  강아지 개 멍멍이 댕댕이 반려견 아이 아기 애기 애
  고양이 냥이 냥냥이 야옹이 반려묘 아이 아기 애기 애
`)

const PARTICLE = /^(이|님|씨|분)?(이?가|이|께서|께|의|은|는|을|를|도|이?랑|와|과|하고|에게|한테)?$/

const MINE = /^(우리|울|내)(?=..)/

/** Whom a word of a text may name, without what stands around it: 엄마 and 엄마가 for 울엄마가. */
export const stemsOf = (word: string) =>
  [...new Set([word, word.replace(MINE, '')])].flatMap(said =>
    Array.from(said, (_, at) => said.slice(0, at + 1)).filter(stem => PARTICLE.test(said.slice(stem.length))),
  )

const sameAs = (word: string) =>
  SAME.find(([relation]) => relation === word) ?? SAME.find(row => row.includes(word)) ?? [word]

/** By what somebody is called for themselves: 김민수 and 민수, 목사님 for 김요한 목사님, and 토리 for "천사 토리". */
function namesOf({ name = '' }: Named) {
  const said = aloud(name)
  const last = lastWord(said)
  return [said, isCalling(last) ? '' : last, ...namesIn(said).flatMap(word => [word, givenNameOf(word) ?? word])]
}

const kinOf = ({ name = '' }: Named) => kinIn(aloud(name)).replace(MINE, '')

/** All single words by which somebody may be meant. */
export const wordsFor = (person: Named): ReadonlySet<string> =>
  new Set([...namesOf(person), ...sameAs(kinOf(person)), ...sameAs(person.relation ?? '')].filter(Boolean))

/** Whether a word of a text means somebody, be it with a particle: 아빠의, 민준이가, 울엄마. */
export function isMeant(person: Named, word: string) {
  const words = wordsFor(person)
  return stemsOf(word).some(stem => words.has(stem))
}

/** Whether it does so by their name, and not as whose mother or brother they are. */
export function isMeantByName(person: Named, word: string) {
  const said = aloud(person.name ?? '')
  // 은주 for "은주야 보고싶다"
  const names = [...namesOf(person), /^(..)[아야] /.exec(said)?.[1]]
  return stemsOf(word).some(stem => names.includes(stem) && !isCalling(stem))
}

/** Tells one of several apart: 큰이모, 막내, 친할머니. */
const WHICH = /^(큰|맏|작은|막[내냇]|[첫둘셋넷]째|증조|새|외|친(?![구정]))/
const whichOf = (word: string) =>
  WHICH.exec(word)?.[0]
    .replace(/첫째|맏/, '큰')
    .replace('둘째', '작은')
    .replace('막냇', '막내') ?? ''

/** All words for kin by which one speaks of somebody. */
function kinWordsFor(person: Named) {
  const said = aloud(person.name ?? '')
  const kin = kinOf(person)
  const noted = sameAs(person.relation ?? '')
  // 영자이모 for "이모 영자"
  const own = [calledIn(said), calledIn(kin), isName(lastWord(said)) ? inOrder(said).replace(' ', '') : '']
  if (noted.includes(kin)) return new Set([...noted, ...own])
  // To be called 시어머니 says more than to be noted as 어머니.
  const isTold = ELDER.test(kin) && sameAs(kin).length > 1
  return new Set([...sameAs(kin), ...own, ...(isTold ? [] : noted)])
}

/**
 * Whether a word for kin can mean nobody else: 오빠 for 재현오빠, and 삼촌 for 외삼촌. Not 큰이모 for 이모, who has lost her
 * sister, nor 첫째 for a child who is noted by name.
 */
export function isMeantAsKin(person: Named, word: string) {
  const words = kinWordsFor(person)
  const said = aloud(person.name ?? '')
  const own = said.split(' ').map(whichOf).filter(Boolean)
  const called = calledIn(said)
  return stemsOf(word).some(stem => {
    // 외삼촌 for 큰외삼촌
    if (called && stem.endsWith(called) && said.endsWith(stem)) return true
    const which = whichOf(stem)
    const kin = stem.replace(WHICH, '')
    if (!kin) return own.includes(which) && !isAbove(said)
    // A 할머니 may be the 외할머니.
    const isOnly = own.length === 0 && /[외친]/.test(which)
    return words.has(stem) ? !which || isOnly || own.includes(which) : words.has(kin) && own.includes(which)
  })
}

/** What an occasion is called once its person's name is taken away: 기일 for "민수 어머니의 기일". */
export function withoutName({ name = '' }: Named, occasion: string) {
  if (!name) return occasion
  const said = aloud(name)
  // 지영언니 for "지영 언니"
  const letters = [...said.replace(/ /g, '')].map(patternOf).join(' ?')
  const called = new RegExp(`^ *${letters}( ?씨|님|이)?(이?가|이|의|께서|을|를)?(?= |기일|$)`)
  return occasion
    .replace(name, () => said)
    .replace(called, '')
    .trim()
}

/** All words by which one speaks of one's family, partner, pets and teachers. */
export const ANYBODY = new Set(SAME.flat())

/** Whether a word of a text names a person: 민수, 아버님이, 지우네. */
export function isSomebody(word: string) {
  if (word === '하늘의') return false
  return [...new Set([word, word.replace(/네$/, '')])]
    .flatMap(stemsOf)
    .some(
      stem =>
        isGivenName(stem) || givenNameOf(stem) !== null || isCalling(stem) || stem.endsWith('님') || ANYBODY.has(stem),
    )
}

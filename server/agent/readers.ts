import { aloud, ELDER } from '@/domain/people/entries'
import { givenNameOf } from '@/domain/people/fullNames'
import { isMeantAsKin, isMeantByName, wordsFor } from '@/domain/people/meant'
import { asNoted, withoutOthers } from '@/domain/people/otherFamilies'
import { SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import type { Named } from './draft'

// Whom a wish speaks of, and whom its letter is for.

export const MYSELF: Named = { id: SELF_RECIPIENT_ID, name: '나', relation: '나' }

/** What may follow a name within its word, so that 지수 isn't found in 지수함수. */
const AFTER_NAME = /^(이|님|씨)?(에게|한테|께|의|에|가|은|는|을|를|랑|와|과|도|생일|생신|편지|메모|기념일|[^가-힣]|$)/

const mentions = (text: string, name: string) =>
  text.split(name).some((after, place, parts) => {
    const before = parts.slice(0, place).join(name)
    return place > 0 && !/[가-힣]$/.test(before) && AFTER_NAME.test(after)
  })

/** One has two of them, or calls one's in-laws so. */
const MAY_BE_ANOTHER = /^([외새시]|친할|어머|아버)/

/** 서윤이 담임선생님 for "서윤 담임쌤" */
function teacherCalled(said: string) {
  const [, child, role] = /^(\S+?)이? (.*)(쌤|샘|선생님?)$/.exec(said) ?? []
  return child ? ['쌤', '선생님'].flatMap(title => [`${child} ${role}${title}`, `${child}이 ${role}${title}`]) : []
}

/** 서연이 for 서연이❤️, 은정 언니 for 우리 은정 언니, and 김대리 for 김대리님. But 이사 may be a move. */
function calledAs(name: string) {
  const said = aloud(name)
  return [name, said, said.replace(/^(우리|울|내) /, ''), said.replace(/(?<=...)님$/, ''), ...teacherCalled(said)]
}

/** 김과장 for 김민수 과장님: there may be two. */
const byTitle = (name: string) => aloud(name).replace(/^(.)\S\S? (\S+)님$/, '$1$2')

/** Whom a text calls: 서윤이 in "서윤아 엄마가 사랑해", and 지우 in "지우야, …". */
export function calledIn(text: string, people: Named[]) {
  const [, name, call] = /^([가-힣]{1,4})([아야])(?=[ ,!~]|$)/.exec(text) ?? []
  return name && namedIn(call === '아' ? `${name}이` : name, people)
}

/** Whom a text names: by their name, else by a given name, a relation or a word for kin that only one person has. */
export function namedIn(said: string, people: Named[]): Named | undefined {
  const called = calledIn(said, people)
  if (called) return called
  // "김 대리" is found, too. But who is noted as "김 과장님" stays so beside "김민수 과장님".
  const spellings = people.flatMap(({ name }) => [...calledAs(name), byTitle(name)].map(each => ({ name: each })))
  const text = asNoted(said, [...spellings, ...people])
  // A 전 남편 isn't the 남편.
  const own = withoutOthers(text).replace(/(?<![가-힣])(전|구|옛날?) (?=남편|남친|남자|아내|와이프|여친|여자)/g, '$1')
  const [byName] = people
    .flatMap(person => calledAs(person.name).map(called => ({ person, called })))
    .filter(({ called }) => mentions(called.includes(' ') ? text : own, called))
    // Not 엄마 옛날폰 for 엄마
    .sort((a, b) => b.called.length - a.called.length || a.person.name.length - b.person.name.length)
  const byHint = people.filter(({ name, relation }) =>
    [givenNameOf(aloud(name)), relation, byTitle(name)].some(hint => hint && mentions(own, hint)),
  )
  // 엄마 for whoever is noted by her name, as 어머니
  const byElder = people.filter(person =>
    [...wordsFor(person)].some(word => ELDER.test(word) && !MAY_BE_ANOTHER.test(word) && mentions(own, word)),
  )
  // 아내 for a 와이프, and 오빠 for a husband who is noted as 성민 오빠
  const byWord = people.filter(person =>
    own
      .split(' ')
      .some(word => !MAY_BE_ANOTHER.test(word) && (isMeantByName(person, word) || isMeantAsKin(person, word))),
  )
  const found = [byHint, byElder, byWord]
  const someone = byName?.person ?? found.find(({ length }) => length === 1)?.[0]
  if (someone) return someone
  return /(^|\s)(나에게|나한테|내게|나에 대|내 메모|나 자신)/.test(text) ? MYSELF : undefined
}

/** Holds the words of a name together, and is no space. */
const JOINER = '\u2060'

/** A text in which every name that is noted is one word, also 지우 엄마 (3반). */
export const withNamesJoined = (text: string, people: Named[]) =>
  [...people.flatMap(({ name }) => calledAs(name)), '나 자신']
    .sort((a, b) => b.length - a.length)
    .reduce((left, name) => left.replaceAll(name, name.replaceAll(' ', JOINER)), asNoted(text, people))

/** Nobody's mother is meant in "지수한테 엄마 얘기" or "엄마가 된 지수한테". But she is in "지수와 함께 엄마께" and "나한테 엄마가 …". */
const TOLD_OF = /\S+[이가] (된|쓰는) |(?<=(에게|한테|[^함저]께) )(우리 )?\S+(?<!가) /g

/** The words that speak of nobody else's family. Of "하은이 피아노 선생님" one remains who is noted as 피아노 선생님, and not 하은이. */
function ownWords(said: string) {
  const own = new Set(withoutOthers(said).split(' '))
  const isNoted = (word = '') => word.includes(JOINER) && !own.has(word)
  return said.split(' ').filter((word, at, all) => isNoted(word) || (own.has(word) && !isNoted(all[at + 1])))
}

const ADDRESSED = /(?<!^[나저])(에게|한테|(?<!함)께)$/
/** Who does something, or to whom it is done: 지수가, 엄마한테. */
const TAKES_PART = /[이가은는서게테께]$/

/** "엄마 편지 써 줘. 아빠한테는 비밀이야" is for 엄마 alone, and "… 아빠가 부탁했어" may be for both. */
const BEHIND_WISH = /(?<=(?:써|적어) ?(?:줘|주세요)[^가-힣])/
const IS_SECRET = /비밀|몰래|모르게|(말|얘기)하지/

/**
 * Whom a letter may be for: both for "엄마 아빠한테", "엄마한테 혼난 지수 위로 편지" and "지수가 어제 엄마한테 꽃을 줬어", but one for "아빠랑 싸운
 * 엄마한테". Oneself only where nobody else is named.
 */
export function readersIn(joined: string, people: Named[]) {
  const [wish = '', ...behind] = joined.split(BEHIND_WISH)
  const meant = [wish, ...behind.filter(part => !IS_SECRET.test(part))].flatMap(part => {
    const words = ownWords(part.replace(TOLD_OF, ''))
    const last = words.findLastIndex(word => ADDRESSED.test(word))
    return words.filter((word, at) => at > last || TAKES_PART.test(word) || ADDRESSED.test(words[at + 1] ?? ''))
  })
  const readers = new Set(meant.flatMap(word => namedIn(word.replaceAll(JOINER, ' '), people) ?? []))
  if (readers.size > 1) readers.delete(MYSELF)
  return [...readers]
}

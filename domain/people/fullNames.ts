import { GIVEN_NAMES } from '@/data/givenNames'
import { particleIga } from '@/domain/korean/koreanParticles'

const SURNAMES =
  '김이박최정강조윤장임한오서신권황안송류전홍고문양손배백허유남심노하곽성차주우구민나진지엄채원천방공현함변염여추도소석선설마길연위표명기반왕금옥육인맹제모탁국어은편용예경봉사부'
/** So rare that 태우형 is an elder friend called 태우. */
const RARE_SURNAMES = '갈견라목범빈음좌태팽피호'
const LONG_SURNAMES = /^(남궁|황보|제갈|선우|독고|사공|서문|동방)/

const givenNames = new Set(
  GIVEN_NAMES.trim()
    .split(/\s{2,}|\n/)
    .flatMap(row => [...row.slice(2)].map(second => row.charAt(0) + second)),
)

/** Names from elsewhere, and words, that sound like a family name and a given one. */
const SOUNDS_FULL = /^(마리아|마리나|마태오|조안나|이리나|유리아|목소리|[고주소]요한)$/

export const isGivenName = (name: string) => givenNames.has(name)
export const isFamilyName = (name: string) => (SURNAMES + RARE_SURNAMES).includes(name)

/** 민수형, and 하은이. One says no 이 after a vowel: 정재이 is called 재이. */
const mayBeCalled = (name: string) =>
  isGivenName(name.slice(0, 2)) &&
  (name.endsWith('형') || (name.endsWith('이') && particleIga(name.slice(0, 2)) === '이'))

/**
 * The given name in a full one, as far as it is certain: 지민 for 박지민. Not every name of three syllables begins with
 * that of a family (도토리, 안사람), and some could be read in two ways: 남궁현, or 민수형, who may be Minsu's elder brother.
 */
export function givenNameOf(name: string): string | null {
  if (SOUNDS_FULL.test(name)) return null
  const long = LONG_SURNAMES.exec(name)
  const given = name.slice(long ? 2 : 1)
  const isCertain = long || (isFamilyName(name.charAt(0)) && !mayBeCalled(name))
  return isCertain && isGivenName(given) ? given : null
}

/** 상철이형, an elder brother or friend by name. Not 정은형, who could be called so. */
export const isBrotherByName = (name: string) =>
  /^..이?형$/.test(name) &&
  isGivenName(name.slice(0, 2)) &&
  !(SURNAMES.includes(name.charAt(0)) && isGivenName(name.slice(1)))

/** 하은이, as one calls children and friends. Not 박순이. */
export const isCalledWithI = (name: string) =>
  /^..이$/.test(name) && isGivenName(name.slice(0, 2)) && !givenNameOf(name)

import type { Gender } from '@/domain/records/account/user'
import type { Recipient } from '@/domain/records/people/recipient'

type MaybeGender = Recipient['gender']

/** The relation words in the order in which people are shown. */
const RELATIONS: readonly string[] = (
  '배우자 아들 딸 연인 친구 오빠 형 누나 언니 남동생 여동생 아버지 어머니 할아버지 할머니 손자 손녀 ' +
  '시아버지 시어머니 장인 장모 사위 며느리 동료 사촌 은사님 기타'
).split(' ')

/** Words outside the list come last. */
export function relationRank(relation: string | null | undefined) {
  const rank = RELATIONS.indexOf(relation ?? '')
  return rank < 0 ? RELATIONS.length : rank
}

const MALE_KIN = '아들 아버지 형제 조부님 손자 사위 시아버지 장인 오빠 형 남동생 할아버지'.split(' ')
const FEMALE_KIN = '딸 어머니 자매 조모님 손녀 며느리 시어머니 장모 누나 언니 여동생 할머니'.split(' ')

/** The gender that a kin word implies. */
const GENDER_BY_RELATION: ReadonlyMap<string, Gender> = new Map([
  ...MALE_KIN.map(word => [word, 'male'] as const),
  ...FEMALE_KIN.map(word => [word, 'female'] as const),
])

/** The given gender, else the one that the relation implies. */
export function inferGender(relation: string | null | undefined, gender?: MaybeGender): Gender | null {
  if (gender === 'male' || gender === 'female') return gender
  return GENDER_BY_RELATION.get(relation ?? '') ?? null
}

const SAME_GENDER = ['친구', '사촌', '동료']
const OPPOSITE_GENDER = ['연인', '배우자']

/** A guess from the user's own gender, for relations that imply none. */
export function genderBesideUser(relation: string | null | undefined, userGender: MaybeGender): Gender | null {
  if (userGender !== 'male' && userGender !== 'female') return null
  if (SAME_GENDER.includes(relation ?? '')) return userGender
  if (OPPOSITE_GENDER.includes(relation ?? '')) return userGender === 'male' ? 'female' : 'male'
  return null
}

/** A choice in the person editor. The word that is stored for it may depend on who the two people are. */
export type RelationGroup = {
  key: string
  label: string
  members: readonly string[]
  resolve: (personGender: MaybeGender, userGender: MaybeGender) => string
  gendered: boolean
  note?: string
}

const oneWord = (key: string, word: string): RelationGroup => ({
  key,
  label: word,
  members: [word],
  resolve: () => word,
  gendered: false,
})

const byGender = (key: string, label: string, male: string, female: string): RelationGroup => ({
  key,
  label,
  members: [male, female],
  resolve: personGender => (personGender === 'female' ? female : male),
  gendered: true,
})

const YOUNGER: RelationGroup = {
  ...byGender('younger', '동생', '남동생', '여동생'),
  note: '친한 동생에게도 써요. 성별에 따라 남동생·여동생이 정해져요.',
}

const GRANDPARENTS: RelationGroup = {
  ...byGender('grand', '조부모님', '할아버지', '할머니'),
  members: ['할아버지', '할머니', '조부님', '조모님'],
}

const HUSBANDS_PARENTS = byGender('inlawSi', '시부모님', '시아버지', '시어머니')
const WIFES_PARENTS = byGender('inlawJang', '장인·장모', '장인', '장모')

const SPOUSES_PARENTS: RelationGroup = {
  key: 'inlaw',
  label: '배우자의 부모님',
  members: [...HUSBANDS_PARENTS.members, ...WIFES_PARENTS.members],
  resolve: (personGender, userGender) =>
    (userGender === 'female' ? HUSBANDS_PARENTS : WIFES_PARENTS).resolve(personGender, userGender),
  gendered: true,
}

/** How the group of elder siblings reads to a man, to a woman and to anyone else. */
function elderChipText(userGender: MaybeGender) {
  if (userGender === 'male')
    return { label: '형·누나', note: '친한 형·누나에게도 써요. 성별에 따라 형·누나가 정해져요.' }
  if (userGender === 'female')
    return { label: '언니·오빠', note: '친한 언니·오빠에게도 써요. 성별에 따라 언니·오빠가 정해져요.' }
  return { label: '형·누나·언니·오빠', note: '친한 형·누나·언니·오빠에게도 써요.' }
}

function elderWord(personGender: MaybeGender, userGender: MaybeGender) {
  const isFemale = personGender === 'female'
  if (userGender === 'male') return isFemale ? '누나' : '형'
  if (userGender === 'female') return isFemale ? '언니' : '오빠'
  return isFemale ? '자매' : '형제'
}

const elders = (userGender: MaybeGender): RelationGroup => ({
  key: 'elder',
  ...elderChipText(userGender),
  members: ['형', '오빠', '누나', '언니', '형제', '자매'],
  resolve: elderWord,
  gendered: true,
})

const OTHER = oneWord('other', '기타')

export const relationGroups = (userGender: MaybeGender): RelationGroup[] => [
  oneWord('spouse', '배우자'),
  byGender('child', '자녀', '아들', '딸'),
  oneWord('lover', '연인'),
  oneWord('friend', '친구'),
  elders(userGender),
  YOUNGER,
  byGender('parent', '부모님', '아버지', '어머니'),
  GRANDPARENTS,
  byGender('grandchild', '손주', '손자', '손녀'),
  ...(userGender === 'male' || userGender === 'female' ? [SPOUSES_PARENTS] : [HUSBANDS_PARENTS, WIFES_PARENTS]),
  byGender('childInLaw', '자녀의 배우자', '사위', '며느리'),
  oneWord('coworker', '동료'),
  oneWord('cousin', '사촌'),
  oneWord('teacher', '은사님'),
  OTHER,
]

export const resolveRelation = (group: RelationGroup, personGender: MaybeGender, userGender: MaybeGender) =>
  group.resolve(personGender, userGender)

export const groupOfStoredRelation = (relation: string | null | undefined, userGender: MaybeGender) =>
  relationGroups(userGender).find(group => group.members.includes((relation ?? '').trim())) ?? OTHER

type RelationKind = '부모님' | '자녀' | '배우자' | '형제자매' | '연인' | '친구' | '기타'

/** The first kind with a word in the text holds: 여자친구 is a lover before a friend. */
const KINDS: readonly (readonly [RegExp, RelationKind])[] = [
  [/부모|어머니|아버지|엄마|아빠|장인|장모/, '부모님'],
  [/자녀|딸|아들|손주|손자|손녀/, '자녀'],
  [/배우자|아내|남편|와이프|신랑/, '배우자'],
  [/형제|자매|누나|형|오빠|언니|동생|남매/, '형제자매'],
  [/연인|여자친구|남자친구|애인/, '연인'],
  [/친구|벗|동료/, '친구'],
]

/** What kind of relation a free text names. */
export const toRelation = (text: string | null | undefined): RelationKind =>
  KINDS.find(([words]) => words.test(text ?? ''))?.[1] ?? '기타'

export const NO_RELATION_LABEL = '관계 미지정'

/** How someone's relation to the user is shown. */
export const relationLabel = ({ relation }: Pick<Recipient, 'relation'>) => relation || NO_RELATION_LABEL

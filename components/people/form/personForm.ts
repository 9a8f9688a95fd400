import { NEW_PERSON_DEFAULT_TONE, recipientTone } from '@/domain/letters/text/tones'
import { phoneDigits, phoneProblem } from '@/domain/people/contacts'
import { isPetRelation, PET_RELATIONS } from '@/domain/people/pets'
import { groupOfStoredRelation, inferGender, type RelationGroup, resolveRelation } from '@/domain/people/relations'
import type { Gender } from '@/domain/records/account/user'
import type { Anniversary, PersonFields, Recipient, RecipientDraft } from '@/domain/records/people/recipient'
import { NOTES_MAX } from '@/domain/records/people/recipient'
import { birthday, isChild } from '@/domain/time/age'
import { toISODate } from '@/domain/time/isoDate'

/** What the person page is opened with. */
export type PersonParams = {
  /** Whom to edit; without it someone new is added. */
  id?: string
  /** "pet" adds a pet. */
  kind?: string
  /** Known already: from a contact, the sender of a letter, or someone who has joined. */
  cName?: string
  cPhone?: string
  cEmail?: string
  cBirth?: string
  cAvatar?: string
  cGender?: string
  /** "1" fills what an existing person lacks with the values above. */
  merge?: string
  inviteJoinId?: string
  /** The received letter whose sender is added, or answered where `from` is "reply". */
  letterId?: string
  /** "1" when the page lies on the contact picker, which leaves with it. */
  vp?: string
  from?: string
  /** The tab to begin with, and which letters that of the letters shows. */
  tab?: string
  filter?: string
  /** Changes each time that the open page is asked for these letters. */
  t?: string
  /** What the page does by itself once it stands, such as opening the invitation. */
  go?: string
  /** A note to lead to. */
  focusNote?: string
}

/** What the page holds of a person or pet until it is saved: all that the service keeps, and nothing is missing. */
export type PersonValues = Required<Omit<PersonFields, 'phone' | 'email'>> & {
  phone: string
  email: string
  /** The user's own words for pets. The record keeps only the one that is chosen. */
  petWords: string[]
}

type MaybeGender = Recipient['gender']

const OTHER = '기타'
const [FIRST_PET = ''] = PET_RELATIONS

const validDay = (text: string | null | undefined) => {
  const day = birthday(text)
  return day && toISODate(day)
}

export function newPerson({ kind, ...known }: PersonParams): PersonValues {
  const isPet = kind === 'pet'
  const { cName = '', cPhone = '', cEmail = '', cBirth, cAvatar, cGender } = known.cName || known.cPhone ? known : {}
  return {
    name: cName,
    // Chosen beforehand, 기타 would stay even for a son who has written.
    relation: isPet ? FIRST_PET : known.letterId ? '' : OTHER,
    tone: NEW_PERSON_DEFAULT_TONE,
    isToneChosen: false,
    isPet,
    gender: cGender === 'male' || cGender === 'female' ? cGender : null,
    phone: phoneDigits(cPhone),
    email: cEmail,
    birthdate: validDay(cBirth),
    avatarUrl: cAvatar || null,
    anniversaries: [],
    gallery: [],
    notes: [],
    notTheirDeath: [],
    petWords: [],
  }
}

export function storedValues(person: Recipient): PersonValues {
  const { isPet = false, gender = null, phone, email, anniversaries, gallery, notes, notTheirDeath } = person
  const relation = person.relation || OTHER
  return {
    name: person.name,
    relation,
    tone: recipientTone({ tone: person.tone, relation }),
    isToneChosen: person.isToneChosen ?? false,
    isPet,
    gender: isPet ? gender : inferGender(person.relation, gender),
    phone: phone ?? '',
    email: email ?? '',
    birthdate: validDay(person.birthdate),
    avatarUrl: person.avatarUrl,
    anniversaries: anniversaries ?? [],
    gallery: gallery ?? [],
    notes: notes ?? [],
    notTheirDeath: notTheirDeath ?? [],
    petWords: isPet && person.relation && !isPetRelation(person.relation) ? [person.relation] : [],
  }
}

/** The list with this day, in the place of how it was before. */
export const withDay = (days: Anniversary[], day: Anniversary): Anniversary[] =>
  days.some(({ id }) => id === day.id) ? days.map(each => (each.id === day.id ? day : each)) : [...days, day]

/** Fills what a person lacks with what a contact knows, and names what that was. */
export function mergeContact({ email, birthdate, avatarUrl, isPet }: PersonValues, contact: PersonParams) {
  const { cEmail, cAvatar } = contact
  const day = validDay(contact.cBirth)
  const filled: Partial<PersonValues> = {}
  const items: string[] = []
  if (cEmail && !email.trim()) {
    filled.email = cEmail
    items.push('이메일')
  }
  if (day && !birthdate) {
    filled.birthdate = day
    items.push('생일')
  }
  if (cAvatar && !avatarUrl && !isPet) {
    filled.avatarUrl = cAvatar
    items.push('사진')
  }
  return { filled, items }
}

/** A newly chosen relation begins with the tone of a new one. */
export const setRelationWithTone = (relation: string) => ({
  relation,
  tone: NEW_PERSON_DEFAULT_TONE,
  isToneChosen: false,
})

/** A free word such as 삼촌 lies in a group too; as long as that is the chosen one, the word stays. */
function wordIn(group: RelationGroup, relation: string, gender: MaybeGender, userGender: MaybeGender) {
  const isChosen = groupOfStoredRelation(relation, userGender).key === group.key
  return relation && isChosen && !group.gendered ? relation : resolveRelation(group, gender, userGender)
}

export const pickRelGroup = (group: RelationGroup, { relation, gender }: PersonValues, userGender: MaybeGender) =>
  setRelationWithTone(wordIn(group, relation, gender, userGender))

export const pickPersonGender = (gender: Gender, { relation }: PersonValues, userGender: MaybeGender) => ({
  gender,
  ...(relation &&
    setRelationWithTone(wordIn(groupOfStoredRelation(relation, userGender), relation, gender, userGender))),
})

/** Adds a word of the user's own for a pet, or puts it in the place of another. */
export function confirmPetChip(text: string, replaced: string | null, { relation, petWords }: PersonValues) {
  const word = text.trim()
  if (!word) return {}
  const words = replaced === null ? [...petWords, word] : petWords.map(each => (each === replaced ? word : each))
  return {
    petWords: [...new Set(words)].filter(each => !isPetRelation(each)),
    ...(replaced === null && setRelationWithTone(word)),
    ...(relation === replaced && { relation: word }),
  }
}

export const removePetChip = (word: string, { relation, petWords }: PersonValues) => ({
  petWords: petWords.filter(each => each !== word),
  ...(relation === word && setRelationWithTone(FIRST_PET)),
})

/** A form as it is, and as it was before the user changed anything. */
type PersonDraft = { values: PersonValues; start: PersonValues; isNew: boolean }

const trimmed = ({ name, phone, email, avatarUrl, ...values }: PersonValues) => ({
  ...values,
  name: name.trim(),
  phone: phone.trim(),
  email: email.trim(),
  avatarUrl: avatarUrl || '',
})

/** What counts as work: whatever is typed or picked, and choices once the person exists. */
const WORK: Record<keyof PersonValues, 'typed' | 'chosen' | null> = {
  name: 'typed',
  phone: 'typed',
  email: 'typed',
  birthdate: 'typed',
  avatarUrl: 'typed',
  anniversaries: 'typed',
  gallery: 'typed',
  notes: 'typed',
  relation: 'chosen',
  tone: 'chosen',
  isToneChosen: 'chosen',
  gender: 'chosen',
  notTheirDeath: 'chosen',
  isPet: null,
  petWords: null, // the chosen one is the relation
}

/** Whether there is something that leaving the page would lose. Choices alone make no new person. */
export function isChanged({ values, start, isNew }: PersonDraft): boolean {
  const now = trimmed(values)
  const before = trimmed(start)
  return (Object.keys(WORK) as (keyof PersonValues)[]).some(field => {
    const counts = WORK[field] === 'typed' || (WORK[field] === 'chosen' && !isNew)
    return counts && JSON.stringify(now[field]) !== JSON.stringify(before[field])
  })
}

/** What is to be known about someone's number: what is wrong with it, or whose it can be. */
export function phoneHint({ phone, birthdate, relation }: PersonValues, today: Date) {
  const problem = phoneProblem(phone)
  if (problem) return `${problem}.`
  // Only by the birth date is a letter told from one to the adult whose number it is.
  if (!birthdate && groupOfStoredRelation(relation, null).key === 'grandchild')
    return '아직 번호가 없는 아이라면 돌보는 어른의 번호를 적어 주세요. 아래 생년월일도 적으면 아이에게 온 편지로 전해져요.'
  return isChild(birthdate, today)
    ? '아이에게 번호가 없으면 함께 돌보는 다른 어른의 번호를 적어 주세요. 편지를 아이와 같이 읽어 주실 수 있어요.'
    : '번호를 몰라도 등록할 수 있어요. 편지는 번호를 등록하는 때 전해져요.'
}

/** What must still be entered before the person can be saved, as it is asked for. */
export function missingEntry({ values, start, isNew }: PersonDraft): string | null {
  const { name, isPet, gender, relation, phone, notes } = values
  if (!name.trim()) return '이름을 입력해 주세요'
  // Two devices can write the last one.
  if (notes.length > NOTES_MAX) return `메모를 ${NOTES_MAX}개까지 줄여 주세요`
  if (isPet) return null
  if (!relation) return '관계를 선택해 주세요'
  // Who was saved without a gender can stay so, until the relation may need one.
  const needsNoGender = !isNew && !start.gender && relation === start.relation
  if (!gender && !needsNoGender) return '성별을 선택해 주세요'
  // One that was there before holds up no other change.
  return isNew || phone !== start.phone ? phoneProblem(phoneDigits(phone)) : null
}

/** Copied from a list, an address may bring along what parted it from the next. */
const typedEmail = (text: string) => text.trim().replace(/[,;]+$/, '')

/** The whole record, as it is sent. */
export function requestBody({ petWords: _, phone, email, ...values }: PersonValues): RecipientDraft {
  const name = values.name.trim()
  const anniversaries = values.anniversaries.flatMap(({ label, ...day }) =>
    label.trim() ? { ...day, label: label.trim() } : [],
  )
  const noted = [name, ...anniversaries.map(({ label }) => label)]
  return {
    ...values,
    name,
    ...(!values.isPet && { phone: phone.trim() || null, email: typedEmail(email) || null }),
    anniversaries,
    // Whoever notes the same words anew, maybe years later, may mean it then.
    notTheirDeath: values.notTheirDeath.filter(words => noted.includes(words)),
  }
}

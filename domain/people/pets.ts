import type { Recipient } from '@/domain/records/people/recipient'

/** The relation words that mark a pet, each with the picture it is shown by. */
export const PET_AVATAR_KEY: ReadonlyMap<string, string> = new Map([
  ['강아지', 'dog'],
  ['고양이', 'cat'],
  ['토끼', 'rabbit'],
  ['햄스터', 'hamster'],
  ['고슴도치', 'hedgehog'],
  ['앵무새', 'parrot'],
  ['거북이', 'turtle'],
  ['도마뱀', 'lizard'],
  ['금붕어', 'goldfish'],
])

export const PET_RELATIONS: readonly string[] = [...PET_AVATAR_KEY.keys()]

export const isPetRelation = (relation: string | null | undefined) => PET_RELATIONS.includes(relation ?? '')

const NAMES_PET = /^(반려|애완)/

/** What others are told of a pet whose kind is a word of the user's own: 반려동물 다람쥐. */
export const toldRelation = ({ isPet, relation }: Pick<Recipient, 'isPet' | 'relation'>) =>
  isPet && !isPetRelation(relation) && !NAMES_PET.test(relation) ? `반려동물 ${relation}` : relation

export const isPetRecipient = ({ isPet, relation }: { isPet?: boolean; relation?: string | null }) =>
  isPet === true || isPetRelation(relation) || NAMES_PET.test(relation ?? '')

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

export const isPetRecipient = ({ isPet, relation }: { isPet?: boolean; relation?: string | null }) =>
  isPet === true || isPetRelation(relation)

import type { StarredLetter } from '@/domain/records/letters/starredLetter'

/** Names a letter among the starred ones, where letters of different kinds may have the same id. */
export const starKey = (kind: StarredLetter['kind'], id: string) => `${kind}:${id}`

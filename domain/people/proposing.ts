import type { Recipient } from '@/domain/records/people/recipient'
import { isChild } from '@/domain/time/age'
import { FOR_FOREBEARS, isAtGraveOf, isLate, isMournedOn, isMourning } from './death'
import { isFormerPartner } from './kin'

// To whom a letter is proposed, about whom is asked, and which of their days are brought up. Writing stays possible to
// everybody.

export type Known = Pick<Recipient, 'name' | 'relation' | 'anniversaries' | 'unproposed' | 'isPet'>

/** Of whose death the service or the user knows. */
export const hasDied = (person: Known) =>
  person.unproposed === 'dead' ||
  isLate(person.name) ||
  person.anniversaries.some(({ label }) => isMournedOn(person, label) || isAtGraveOf(person, label))

/** 전남친 받지마 */
const isShunned = ({ name }: Known) => /받지 ?[마말]|차단|손절|스팸|연락 ?(금지|하지)/.test(name)

/** Neither the dead nor anybody whom the user has blocked, or would. */
export const isAround = (person: Known) => !person.unproposed && !isShunned(person) && !hasDied(person)

/** Nor an ex-husband, of whom only the birthday is told. */
export const mayBeProposed = (person: Known) => isAround(person) && !isFormerPartner(person)

/** Whom the user may be asked to bring here: neither the dead nor a child. */
export const mayBeInvited = (person: Known & Pick<Recipient, 'birthdate'>, today: Date) =>
  !hasDied(person) && !isChild(person.birthdate, today)

/** Of the dead only the days on which they are remembered are brought up. */
export const mayBeBroughtUp = (person: Known, occasion: string) =>
  person.unproposed !== 'apart' &&
  !isShunned(person) &&
  (isMourning(occasion, person) || FOR_FOREBEARS.test(occasion) || isAround(person))

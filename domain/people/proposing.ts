import type { Recipient } from '@/domain/records/people/recipient'
import { isChild } from '@/domain/time/age'
import { isAtGraveOf, isMournedOn, isMourning, isRiteForAnybody } from './death'
import { DIED, FOR_FOREBEARS } from './deathWords'
import { isPlace } from './entries'
import { givenNameOf } from './fullNames'
import { isElder, isFormerPartner, isYounger, type Named } from './kin'
import { isLate } from './lateNames'

// To whom a letter is proposed, about whom is asked, and which of their days are brought up. Writing stays possible to
// everybody.

export type Known = Pick<
  Recipient,
  'name' | 'relation' | 'anniversaries' | 'unproposed' | 'isPet' | 'notTheirDeath' | 'notes'
>

const CLERGY = /(목사|신부|수녀|전도사|선교사|장로|권사|집사|주지|교무)님?$|스님$/

/** Who may hold a rite for others: the eldest son’s family for his parents, and a pastor. */
const holdsRites = ({ name = '', relation }: Named) =>
  relation === '며느리' ||
  /^[큰맏](?!누나|언니|이모|고모|딸)|형수|종[손부가갓]|(시댁|친정)(?! ?(엄마|아빠|[어아][머버]))|[외본처]가$/.test(
    name,
  ) ||
  (CLERGY.test(name) && !givenNameOf(name)) ||
  isPlace(name)

/**
 * Whether a rite is rather that of somebody's parents than their own: "제사", noted with a husband or a 큰집. Letters to
 * that husband are kept, but none speaks to him as to the dead.
 */
export const isOfTheirParents = (person: Named, label: string) =>
  isRiteForAnybody(label) && (holdsRites(person) || !(label.startsWith('추모') || isElder(person) || isYounger(person)))

/** What an entry holds that is read as the person's death: their name, or days by their labels. */
export const signsOfDeath = (person: Known) => [
  ...(isLate(person.name, person.relation) && !person.notTheirDeath?.includes(person.name) ? [person.name] : []),
  ...person.anniversaries
    .map(({ label }) => label)
    .filter(label => isMournedOn(person, label) && !(isRiteForAnybody(label) && holdsRites(person))),
]

/** Of whose death the service or the user knows: no letter is sent to them any more. */
export const hasDied = (person: Known) => person.unproposed === 'dead' || signsOfDeath(person).length > 0

/** Who is written to as somebody who has died. */
export const isMissed = (person: Known) =>
  person.unproposed === 'dead' || signsOfDeath(person).some(sign => !isOfTheirParents(person, sign))

const TOLD = new RegExp(DIED)
/** 5주 전에, 지난달에 */
const WHEN = /(^| )((얼마|\d+\S*|한|두|세|몇) )?\S+에(?= )/g

/** Whether a line that the user has noted of somebody tells of their death: "지난달에 돌아가셨어요". */
const isToldDead = (person: Known) =>
  person.notes?.some(line => TOLD.test(line) && isMournedOn(person, line.replace(WHEN, '').trim())) ?? false

/** Whoever may have died is proposed no cheerful letter, but still gets what is written to them. */
const mayHaveDied = (person: Known) =>
  hasDied(person) ||
  isToldDead(person) ||
  person.anniversaries.some(({ label }) => isMournedOn(person, label) || isAtGraveOf(person, label))

/** 전남친 받지마. But 차단비 is a name. */
const isShunned = ({ name }: Known) => /받지 ?[마말]|차단(?![비아우])|손절|스팸|연락 ?(금지|하지)/.test(name)

/** Neither the dead nor anybody whom the user has blocked, or would. */
export const isAround = (person: Known) => !person.unproposed && !isShunned(person) && !mayHaveDied(person)

/** Nor an ex-husband, of whom only the birthday is told. */
export const mayBeProposed = (person: Known) => isAround(person) && !isFormerPartner(person)

/** Whom the user may be asked to bring here: neither a child nor anybody who may have died. */
export const mayBeInvited = (person: Known & Pick<Recipient, 'birthdate'>, today: Date) =>
  !mayHaveDied(person) && !isChild(person.birthdate, today)

/** Who can be asked to confirm the user's death. */
export const mayBeGuardian = (person: Known & Pick<Recipient, 'birthdate'>, today: Date) =>
  !person.unproposed &&
  !isShunned(person) &&
  !isFormerPartner(person) &&
  !hasDied(person) &&
  !isChild(person.birthdate, today)

/** Of the dead only the days on which they are remembered are brought up. */
export const mayBeBroughtUp = (person: Known, occasion: string) =>
  person.unproposed !== 'apart' &&
  !isShunned(person) &&
  (isMourning(occasion, person) || FOR_FOREBEARS.test(occasion) || isAround(person))

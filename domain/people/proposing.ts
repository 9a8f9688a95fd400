import type { Recipient } from '@/domain/records/people/recipient'
import { isChild } from '@/domain/time/age'
import { isAtGraveOf, isMournedOn, isMourning, isRiteForAnybody } from './death'
import { FOR_FOREBEARS } from './deathWords'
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

/** 지난달에, 5주 전, 작년 겨울에, 갑자기 */
const WHEN =
  /^(오늘|어제|그제|그저께|엊그제|얼마|며칠|[몇한두세네]|이번|지난|저번|이미|벌써|갑자기|\d\S*|\S*(작년|올해|달|[년월주봄]|여름|가을|겨울|전|주말))에?$/
/**
 * Behind whose death it is, or of what. Who talks of 하늘나라, or wants to leave this world, lives, and so does a mother of
 * whom "어머니 돌아가시고 힘들어하심" is noted.
 */
const HAS_DIED =
  /^(돌아가(셔서|시고)|(\S+ )?(돌아가(셨(?!을)|심|신 ?지)|(별세|소천|작고)하[셨심]|세상을? ?(떠(났|나셨|난 ?지)|뜨셨)|하늘나라[에로]? (갔|가셨|계|있)|무지개 ?다리[를로]? ?건))/

/**
 * Whether a line that the user has noted of somebody says outright that they have died: "지난달에 돌아가셨어요". It is no day
 * on which they are remembered, so that letters still go to them.
 */
export const isToldDead = (person: Known) =>
  person.notes?.some(line => {
    const said = line
      .split(/\s+/)
      .filter(word => !WHEN.test(word))
      .join(' ')
    return HAS_DIED.test(said) && isMournedOn(person, said)
  }) ?? false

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

import { casualStem, isElder, withIeyo, withWa } from '@/domain/korean/koreanParticles'
import type { Recipient } from '@/domain/records/people/recipient'
import { whenLabel } from '@/domain/time/dateTexts'
import { isMournedOn, isMourning } from './death'
import { type Known, mayBeBroughtUp } from './proposing'

export const BIRTHDAY = '생일'

type WithDays = Known & Pick<Recipient, 'birthdate'>

/** The birthday and the other yearly days that are noted of a person. */
export const notedDays = ({ birthdate, anniversaries }: WithDays): { label: string; date: string }[] => [
  ...(birthdate ? [{ label: BIRTHDAY, date: birthdate }] : []),
  ...anniversaries,
]

/** Those of them that may be brought up unasked. */
export const yearlyDays = (person: WithDays) => notedDays(person).filter(({ label }) => mayBeBroughtUp(person, label))

/** What a day is called in a text: an elder's birthday has a word of its own. */
export const dayName = ({ name, relation }: Pick<Recipient, 'name' | 'relation'>, label: string) =>
  label === BIRTHDAY && isElder(name, relation) ? '생신' : label

/** Such as 엄마의, 지우와 처음 만난 날: what stands before the name of a day. */
export const whoseDay = (name: string, label: string) =>
  label.startsWith('처음') ? withWa(casualStem(name)) : `${casualStem(name)}의`

/** What to write on a day of mourning, to the dead themselves or to somebody who mourns; nothing on any other day. */
export function mourningAdvice(person: Partial<Recipient>, label: string) {
  if (!isMourning(label)) return undefined
  return isMournedOn(person, label) ? '그리운 마음을 편지에 담아 보세요' : '곁에 있다는 말을 전해 보세요'
}

/** Tells of a day that is today or tomorrow. */
export const dayReminder = (person: Pick<Recipient, 'name' | 'relation'>, label: string, days: number) =>
  `${whenLabel(days)}은 ${whoseDay(person.name, label)} ${withIeyo(dayName(person, label))}. ${
    mourningAdvice(person, label) ?? '미리 따뜻한 편지를 준비해 두세요'
  }`

/*
 * Works out a type of writing from the user's letters to one person, keeps it in a history for
 * that person, and adds how it differs from all their letters. The update runs before the answer,
 * so a type that has just been reached is already in the reply. Marking as seen goes through the
 * same stored history.
 */
import type { StyleType } from '@/domain/records/learned/styleType'
import { PERSON_STYLE_LETTERS_NEEDED } from '@/domain/records/learned/styleType'
import type { RecordCall } from '@/server/core/requests/http'
import { calledPerson } from '@/server/people/people'
import type { Service } from '@/server/service'
import { typeHistory } from './typeHistory'
import { compareStyles, writingStyle } from './writingStyle'
import { textsToLearnFrom, writtenLetters } from './writtenLetters'

/**
 * Without lettersRead, a look takes in every text: a type found at 8 letters is looked at again
 * from 13.
 */
const RULES = { kind: 'personStyleType', lettersNeeded: PERSON_STYLE_LETTERS_NEEDED, lettersToRecheck: 5 }

/** How the user writes to a person, as a type with its history. */
export function personStyleType(service: Service, call: RecordCall): StyleType {
  const { user, showPrivate } = call
  const { id } = calledPerson(service, call)
  const texts = textsToLearnFrom(writtenLetters(service.db, user.id, showPrivate, id))
  const types = typeHistory(service, RULES, user.id, id)
  types.update(texts)
  const type = types.answer(texts.length)
  if (!type.line) return type
  const all = textsToLearnFrom(writtenLetters(service.db, user.id, showPrivate))
  // Someone who writes to one person alone has no other way of writing.
  return all.length > texts.length ? { ...type, compare: compareStyles(writingStyle(all), writingStyle(texts)) } : type
}

export function markTypeSeen(service: Service, call: RecordCall) {
  const { id, userId } = calledPerson(service, call)
  typeHistory(service, RULES, userId, id).markSeen()
}

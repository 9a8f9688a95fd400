import type { StyleProfile } from '@/domain/records/learned/styleType'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { typeHistory } from './typeHistory'
import { mannerWordCounts, styleSections, writingStyle } from './writingStyle'
import { textsToLearnFrom, writtenLetters } from './writtenLetters'

const RULES = { kind: 'ownStyleType', lettersNeeded: 5, lettersToRecheck: 10, lettersRead: 20 }

/** Fewer letters than a type needs are enough to describe a style. */
const LETTERS_FOR_SECTIONS = 2

/** Letters are saved often while they are being written: one look serves all saves of this time. */
const LOOK_AFTER_MS = 10_000

/** How the user usually writes: aspect by aspect, and as a type with its history. */
export function ownStyleCalls(service: Service) {
  const { http, db, clock, outbox, tick, accountEvents, settings } = service
  const typesOf = (userId: string) => typeHistory(service, RULES, userId, 'all')
  // The type goes out on cards and shows on the lock screen, so hidden letters never have a share in it.
  const textsOf = (userId: string) => textsToLearnFrom(writtenLetters(db, userId, false))
  const update = (userId: string, texts: string[]) =>
    db.tx(() => {
      const type = typesOf(userId).update(texts)
      if (!type) return
      const title = type.kind === 'first' ? '내 말투 유형이 나왔어요' : '내 말투 유형이 바뀌었어요'
      outbox.push(userId, { type: 'style_type' }, title, type.line)
    })

  http.get(ENDPOINTS.me.styleProfile, {}, ({ user }): StyleProfile => {
    const letters = writtenLetters(db, user.id, false)
    const texts = textsToLearnFrom(letters)
    const hasStyle = texts.length >= LETTERS_FOR_SECTIONS
    return {
      enabled: true,
      sections: hasStyle ? styleSections(writingStyle(texts.slice(-RULES.lettersRead))) : null,
      summary: null,
      letters: letters.length,
      eligible: texts.length,
      minLetters: LETTERS_FOR_SECTIONS,
    }
  })
  http.get(ENDPOINTS.me.styleType, {}, ({ user }) => {
    const texts = textsOf(user.id)
    update(user.id, texts)
    return typesOf(user.id).answer(texts.length)
  })
  http.post(ENDPOINTS.me.styleTypeSeen, {}, ({ user }) => typesOf(user.id).markSeen())

  http.get(ENDPOINTS.me.frequentWordCandidates, {}, ({ user }) => {
    const enabled = settings.read().wordCandidates
    return { enabled, candidates: enabled ? mannerWordCounts(textsOf(user.id)) : [] }
  })

  // A restart may forget these: the next save or question makes up for it.
  const savedAt = new Map<string, number>()
  accountEvents.on('letter', userId => {
    if (!savedAt.has(userId)) savedAt.set(userId, clock.now().getTime())
  })
  const lookAtSaved = () => {
    for (const [userId, at] of savedAt) {
      if (clock.now().getTime() - at < LOOK_AFTER_MS) continue
      savedAt.delete(userId)
      update(userId, textsOf(userId))
    }
  }
  tick.every(lookAtSaved)
}

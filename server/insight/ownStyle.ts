import { dueJobs, endJob, openJobs, scheduleJob } from '@/server/jobs'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { typeHistory } from './typeHistory'
import { textsToLearnFrom, writtenLetters } from './writtenLetters'

const RULES = { kind: 'ownStyleType', lettersNeeded: 5, lettersToRecheck: 10, lettersRead: 20 }

const JOB = 'styleType'
/** Letters are saved often while they are being written: one look serves all saves of this time. */
const LOOK_AFTER_SECONDS = 10

/** How the user usually writes, as a type with its history. */
export function ownStyleCalls(service: Service) {
  const { http, db, outbox, tick, accountEvents } = service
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

  http.get(ENDPOINTS.me.styleType, {}, ({ user }) => {
    const texts = textsOf(user.id)
    update(user.id, texts)
    return typesOf(user.id).answer(texts.length)
  })
  http.post(ENDPOINTS.me.styleTypeSeen, {}, ({ user }) => typesOf(user.id).markSeen())

  accountEvents.on('letter', userId => {
    if (openJobs(service, JOB, userId).length > 0) return
    scheduleJob(service, JOB, LOOK_AFTER_SECONDS, { userId, subjectId: userId, data: {} })
  })
  const lookAtSaved = () => {
    for (const job of dueJobs(service, JOB)) {
      db.tx(() => {
        endJob(service, job)
        update(job.userId, textsOf(job.userId))
      })
    }
  }
  tick.every(lookAtSaved)
}

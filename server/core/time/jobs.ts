import { HOUR_MS } from '@/domain/time/calendarDay'
import { newId } from '@/server/core/tokens/ids'
import type { Service } from '@/server/service'

/** Something that happens a little later, and that a restart must not forget. */
export type Job<Data> = {
  id: string
  userId: string
  /** What it is about: mostly a letter. */
  subjectId: string
  data: Data
}

/** No job waits as long as this. One that seems to was ordered under a clock that has gone back since, and is due. */
const LONGEST_MS = HOUR_MS

export const scheduleJob = <Data>(
  { db, clock }: Service,
  kind: string,
  seconds: number,
  job: Omit<Job<Data>, 'id'>,
) => {
  const runAt = new Date(clock.now().getTime() + seconds * 1000).toISOString()
  db.put('jobs', { id: newId(), ...job, kind, state: 'pending', runAt })
}

export const dueJobs = <Data>({ db, clock }: Service, kind: string) =>
  db.all<Job<Data>>(
    `select id, userId, subjectId, data from jobs
      where kind = ? and state = 'pending' and (runAt <= ? or runAt > ?) order by runAt`,
    kind,
    clock.iso(),
    new Date(clock.now().getTime() + LONGEST_MS).toISOString(),
  )

/** Those about one subject that have not ended, due or not. */
export const openJobs = <Data>({ db }: Service, kind: string, subjectId: string) =>
  db.all<Job<Data>>(
    "select id, userId, subjectId, data from jobs where kind = ? and state = 'pending' and subjectId = ?",
    kind,
    subjectId,
  )

/** Belongs into the transaction that stores what came of the job. False when something else has ended it meanwhile. */
export const endJob = ({ db }: Service, { id }: { id: string }) =>
  db.run("update jobs set state = 'done' where id = ? and state = 'pending'", id) > 0

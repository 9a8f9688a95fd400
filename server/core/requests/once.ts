import type { FastifyRequest } from 'fastify'

const KEPT_ANSWERS = 1000

/**
 * A write that comes again under its `Idempotency-Key` gets its first answer, and is not carried out again: a user's
 * own, or a sign-in, whose key nobody else can know.
 * Answers are kept in memory only: they hold what the database must not, such as a diary's text in the clear.
 */
export function answeringOnce() {
  const answers = new Map<string, Promise<unknown>>()
  return ({ headers, method, url }: FastifyRequest, userId = '', carryOut: () => unknown) => {
    const key = headers['idempotency-key']
    if (!key) return carryOut()
    const write = [userId, method, url, key].join(' ')
    const known = answers.get(write)
    if (known) return known

    const answer = (async () => carryOut())()
    answers.set(write, answer)
    // What was refused may be tried again.
    answer.catch(() => answers.delete(write))
    const [oldest] = answers.keys()
    if (oldest && answers.size > KEPT_ANSWERS) answers.delete(oldest)
    return answer
  }
}

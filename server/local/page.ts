import type { Service } from '../service'

/** What a developer and the tests see of the outside world: messages sent, and the clock's helpers. Local requests only. */
export function localPage({ http, outbox, tick }: Service) {
  http.fastify.get('/_local/outbox', () => ({ sent: outbox.latest() }))
  http.fastify.post('/_local/run', async () => {
    await tick.run()
    return { ran: true }
  })
}

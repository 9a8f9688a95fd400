import { type ServiceOptions, startService } from './start'

// biome-ignore lint/suspicious/noExplicitAny: an answer is what the test looks into
type Answer = { status: number; body: Record<string, any> }

const USUAL_START = new Date('2026-12-01T00:00:00.000Z')
type Options = Partial<ServiceOptions> & { startsAt?: Date }

/** A service in memory whose clock the test moves, and people who call it. */
export async function testService({ startsAt = USUAL_START, ...options }: Options = {}) {
  let time = startsAt
  const running = await startService({
    port: 0,
    now: () => time,
    moveClock: to => {
      time = to
    },
    ...options,
  })

  const call = async (
    method: string,
    path: string,
    body?: unknown,
    headers: Record<string, string> = {},
  ): Promise<Answer> => {
    const answer = await fetch(`${running.address}/api${path}`, {
      method,
      headers: { ...(body === undefined ? {} : { 'Content-Type': 'application/json' }), ...headers },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    const text = await answer.text()
    return { status: answer.status, body: text ? JSON.parse(text) : {} }
  }

  return {
    ...running,
    /** Calls without signing in. */
    call,
    /** Signs a phone in, making the account when there is none, and gives its caller with the answer of the sign-in. */
    signIn: async (phone: string) => {
      const { devCode } = (await call('POST', '/auth/phone/request', { phone })).body
      const { body } = await call('POST', '/auth/phone/verify', { phone, code: devCode })
      let { token } = body
      const signedIn: typeof call = async (method, path, content, more) => {
        const ask = () => call(method, path, content, { Authorization: `Bearer ${token}`, ...more })
        const answer = await ask()
        if (answer.body.error !== 'unauthorized') return answer
        // As in the app, a token that has aged while the test waited is renewed.
        const renewed = await call('POST', '/auth/refresh', { refreshToken: body.refreshToken })
        if (!renewed.body.token) return answer
        token = renewed.body.token
        return ask()
      }
      return { ...body, call: signedIn } as Answer['body'] & { call: typeof call }
    },
    now: () => time,
    /** Sets the clock ahead or back, though no time has passed, and gives the service a second to find out. */
    setClock: async (seconds: number) => {
      time = new Date(time.getTime() + seconds * 1000)
      await running.service.tick.beat()
    },
    /** Lets time pass and works off everything that became due. */
    wait: async (seconds: number) => {
      time = new Date(time.getTime() + seconds * 1000)
      running.service.leaps.wasAwake()
      await running.service.tick.run()
    },
  }
}

export type TestService = Awaited<ReturnType<typeof testService>>

/** What a user is told by all calls that read, by their paths; a call that names a record is asked for every one. */
export async function everyAnswer({ service }: TestService, userId: string, headers: Record<string, string> = {}) {
  const { auth, db, http } = service
  const ids = db.all<{ id: string }>(
    'select id from letters union select id from received union select id from people union select id from gifts',
  )
  const authorization = `Bearer ${auth.signIn(userId).token}`
  // Opened last: nobody is reminded of a letter that has been read.
  const isOpening = ({ url }: { url: string }) => Number(url === '/api/memorials/:id')
  const answers: [path: string, body: string][] = []
  for (const { method, url, isOpen } of [...http.registered].sort((a, b) => isOpening(a) - isOpening(b))) {
    const isRead = method === 'GET' || url === '/api/agent/briefing'
    if (!isRead || isOpen || !url.startsWith('/api/')) continue
    for (const { id } of url.includes(':') ? ids : [{ id: '' }]) {
      const path = url.replace(/:\w+/, id)
      const { body } = await http.fastify.inject({ method, url: path, headers: { authorization, ...headers } })
      answers.push([path.slice('/api/'.length), body])
    }
  }
  return answers
}

import cors from '@fastify/cors'
import Fastify, { type FastifyReply, type FastifyRequest } from 'fastify'
import type { z } from 'zod'
import type { Clock } from '@/server/core/time/clock'
import type { Auth, UserRow } from './auth'
import { answeringOnce } from './once'
import { packed } from './packed'
import { Refusal } from './refusal'

const BODY_LIMIT_BYTES = 40_000_000

/** What a page's security policy says to keep it out of other sites' frames, where they could lead a press to it. */
export const UNFRAMED = "frame-ancestors 'none'"

/** Every header that the app sends, so that a browser on another origin may send it too. */
const APP_HEADERS = [
  'Authorization',
  'Content-Type',
  'Idempotency-Key',
  'X-App-Platform',
  'X-App-Seal',
  'X-App-Hw',
  'X-App-Version',
  'X-App-Build',
  'X-App-Runtime',
  'X-App-Update',
  'x-private-view',
  'X-StepUp',
]

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'
type Shape = { body?: z.ZodType; query?: z.ZodType }
type Read<T> = T extends z.ZodType ? z.output<T> : undefined

/** What a call gets to see: nothing of the request that was not checked. */
type Call<S extends Shape = Shape> = {
  /** By their names in the path. */
  params: Record<string, string> & { id: string }
  body: Read<S['body']>
  query: Read<S['query']>
  request: FastifyRequest
  reply: FastifyReply
}
/** The signed-in user who asks. */
export type Caller = {
  user: UserRow
  /** Whether people and letters marked as private may be shown. */
  showPrivate: boolean
}
/** A call of a signed-in user. */
export type UserCall<S extends Shape = Shape> = Call<S> & Caller
/** Who names which record: enough to find it, or to answer that there is none. */
export type RecordCall = Pick<UserCall, 'user' | 'showPrivate' | 'params'>

const read = (schema: z.ZodType | undefined, given: unknown) => {
  if (!schema) return undefined
  // Only a sentence that the schema itself gives is meant for the user.
  const result = schema.safeParse(given ?? {}, { error: () => '' })
  if (result.success) return result.data
  const issue = result.error.issues[0]
  throw new Refusal(400, 'bad_request', issue?.message || undefined, { field: issue?.path.join('.') })
}

const refuse = (error: Error & { statusCode?: number }, _request: unknown, reply: FastifyReply) => {
  if (error instanceof Refusal) {
    return reply.code(error.status).send({ error: error.code, message: error.text, ...error.fields })
  }
  const status = error.statusCode ?? 500
  if (status >= 500) console.error(error)
  return reply.code(status).send({ error: status >= 500 ? 'server_error' : 'bad_request' })
}

/** On any port: in development the app has one of its own, and a phone comes in through `adb reverse`. */
const THIS_MACHINE = /^(https?:\/\/)?(localhost|127\.0\.0\.1)(:\d+)?$/i

/**
 * Answers hold sign-in codes, so no page of another site may ask. Its browser names that site in Origin, or in Host
 * when the site's name has been pointed at this machine.
 */
const requireThisMachine = async ({ headers: { host = '', origin = host } }: FastifyRequest) => {
  if (!THIS_MACHINE.test(host) || !THIS_MACHINE.test(origin)) throw new Refusal(403, 'local_only')
}

/** A link or a frame on another site sends no Origin, and must not lead to the switches of the service. */
const refuseOtherSites = ({ headers }: FastifyRequest) => {
  if (headers['sec-fetch-site'] === 'cross-site') throw new Refusal(403, 'local_only')
  return {}
}

export type Http = ReturnType<typeof makeHttp>

/**
 * The JSON API. Areas register their calls with `http.get`, `.post` and so on, by the paths of `ENDPOINTS`;
 * `http.open` holds the few that need no sign-in. What a call returns is its answer; `Refusal` is its only failure.
 */
export function makeHttp(auth: Auth, clock: Clock) {
  const fastify = Fastify({
    bodyLimit: BODY_LIMIT_BYTES,
    routerOptions: { maxParamLength: 500 },
    // For addresses that can't even be read, which the error handler never gets to see.
    frameworkErrors: refuse,
    // A page that listens for pushes would otherwise keep the service from ending.
    forceCloseConnections: true,
  })
  // Before CORS, which lets every origin read what gets past this.
  fastify.addHook('onRequest', requireThisMachine)
  fastify.addHook('onRequest', async (_request, reply) => void reply.header('Content-Security-Policy', UNFRAMED))
  // The app goes by the time of the answers.
  fastify.addHook('onSend', async (_request, reply) => void reply.header('Date', clock.now().toUTCString()))
  fastify.addHook('onSend', packed)
  fastify.register(cors, {
    origin: true,
    exposedHeaders: ['Date'],
    allowedHeaders: APP_HEADERS,
    methods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
  })

  // Some clients name their usual content type also when they send nothing.
  const parseJson = fastify.getDefaultJsonParser('error', 'error')
  fastify.addContentTypeParser('application/json', { parseAs: 'string' }, (request, text, done) =>
    text === '' ? done(null) : parseJson(request, String(text), done),
  )

  fastify.setErrorHandler(refuse)
  fastify.setNotFoundHandler((_request, reply) => reply.code(404).send({ error: 'not_found' }))

  const once = answeringOnce()
  const calls =
    <Who extends Partial<Caller>>(root: string, readCaller: (request: FastifyRequest) => Who, isOpen = false) =>
    (method: Method) =>
    <S extends Shape>(path: string, shape: S, answer: (call: Call<S> & Who) => unknown) => {
      registered.push({ method, url: root + path, shape, isOpen })
      fastify.route({
        method,
        url: root + path,
        handler: async (request, reply) => {
          const caller = readCaller(request)
          const result = await once(request, caller.user?.id, () =>
            answer({
              params: request.params as Call['params'],
              body: read(shape.body, request.body) as Read<S['body']>,
              query: read(shape.query, request.query) as Read<S['query']>,
              request,
              reply,
              ...caller,
            }),
          )
          return reply.sent ? reply : (result ?? reply.code(204).send())
        },
      })
    }

  const registered: { method: Method; url: string; shape: Shape; isOpen: boolean }[] = []
  const signedIn = calls('/api', request => auth.caller(request.headers))
  const open = calls('/api', () => ({}), true)
  const local = calls('/_local', refuseOtherSites)
  return {
    fastify,
    /** Where the app is opened. A browser signs in by this very name: by another one for this machine nobody is. */
    address: () => fastify.listeningOrigin.replace('127.0.0.1', 'localhost'),
    get: signedIn('GET'),
    post: signedIn('POST'),
    put: signedIn('PUT'),
    patch: signedIn('PATCH'),
    delete: signedIn('DELETE'),
    open: { get: open('GET'), post: open('POST') },
    /** For whoever runs the service, below `/_local`. */
    local: { get: local('GET'), post: local('POST') },
    /** Every call so far, for tests that hold for all of them. */
    registered,
  }
}

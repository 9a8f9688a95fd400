import cors from '@fastify/cors'
import Fastify, { type FastifyReply, type FastifyRequest } from 'fastify'
import type { z } from 'zod'
import type { Auth, UserRow } from './auth'
import { Refusal } from './refusal'

const BODY_LIMIT_BYTES = 40_000_000

/** Every header that the app sends, so that a browser on another origin may send it too. */
const APP_HEADERS = [
  'Authorization',
  'Content-Type',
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

type Shape = { body?: z.ZodType; query?: z.ZodType }
type Read<T> = T extends z.ZodType ? z.output<T> : undefined

/** What a call gets to see: nothing of the request that was not checked. */
export type Call<S extends Shape = Shape> = {
  params: Record<string, string>
  body: Read<S['body']>
  query: Read<S['query']>
  request: FastifyRequest
  reply: FastifyReply
}
/** A call of a signed-in user. */
export type UserCall<S extends Shape = Shape> = Call<S> & {
  user: UserRow
  /** Whether people and letters marked as private may be shown. */
  showPrivate: boolean
}

const read = (schema: z.ZodType | undefined, given: unknown) => {
  if (!schema) return undefined
  const result = schema.safeParse(given ?? {})
  if (result.success) return result.data
  const issue = result.error.issues[0]
  throw new Refusal(400, 'bad_request', undefined, { field: issue?.path.join('.') })
}

export type Http = ReturnType<typeof makeHttp>

/**
 * The JSON API. Areas register their calls with `http.get`, `.post` and so on, by the paths of `ENDPOINTS`;
 * `http.open` holds the few that need no sign-in. What a call returns is its answer; `Refusal` is its only failure.
 */
export function makeHttp(auth: Auth) {
  const fastify = Fastify({ bodyLimit: BODY_LIMIT_BYTES, routerOptions: { maxParamLength: 500 } })
  fastify.register(cors, {
    origin: true,
    allowedHeaders: APP_HEADERS,
    methods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
  })

  fastify.setErrorHandler((error: Error & { statusCode?: number }, _request, reply) => {
    if (error instanceof Refusal) {
      return reply.code(error.status).send({ error: error.code, message: error.text, ...error.fields })
    }
    const status = error.statusCode ?? 500
    if (status >= 500) console.error(error)
    return reply.code(status).send({ error: status >= 500 ? 'server_error' : 'bad_request' })
  })
  fastify.setNotFoundHandler((_request, reply) => reply.code(404).send({ error: 'not_found' }))

  const calls =
    <Extra>(extra: (request: FastifyRequest) => Extra) =>
    (method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE') =>
    <S extends Shape>(path: string, shape: S, answer: (call: Call<S> & Extra) => unknown) => {
      fastify.route({
        method,
        url: `/api${path}`,
        handler: async (request, reply) => {
          const call = {
            params: request.params as Record<string, string>,
            body: read(shape.body, request.body) as Read<S['body']>,
            query: read(shape.query, request.query) as Read<S['query']>,
            request,
            reply,
            ...extra(request),
          }
          const result = await answer(call)
          return reply.sent ? reply : (result ?? reply.code(204).send())
        },
      })
    }

  const signedIn = calls(request => auth.caller(request.headers))
  const open = calls(() => ({}))
  return {
    fastify,
    get: signedIn('GET'),
    post: signedIn('POST'),
    put: signedIn('PUT'),
    patch: signedIn('PATCH'),
    delete: signedIn('DELETE'),
    open: { get: open('GET'), post: open('POST') },
  }
}

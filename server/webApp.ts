import { readFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import files from '@fastify/static'
import { notFound } from '@/server/core/requests/refusal'
import type { Service } from './service'

/** Serves the built app. Every other path is a screen, which the app itself finds by its address. */
export function webApp({ http }: Service, folder: string) {
  const page = readFileSync(join(folder, 'index.html'))
  http.fastify.register(files, {
    root: resolve(folder),
    index: false,
    // One route a file, so that the paths of screens stay free.
    wildcard: false,
    // Built files carry a hash of their content in their names.
    maxAge: '1y',
    immutable: true,
    preCompressed: true,
    decorateReply: false,
  })
  http.fastify.get('/*', (request, reply) => {
    // A script of an earlier build must fail to load, not arrive as a page.
    if (/^\/(api|_local|_expo)\b/.test(request.url)) throw notFound()
    return reply.type('text/html').send(page)
  })
}

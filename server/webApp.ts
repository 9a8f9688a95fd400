import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import files from '@fastify/static'
import type { Service } from './service'

/** Serves the built app. Every other path is a screen, which the app itself finds by its address. */
export function webApp({ http }: Service, folder: string) {
  const page = readFileSync(join(folder, 'index.html'))
  http.fastify.register(files, {
    root: folder,
    index: false,
    // Built files carry a hash of their content in their names.
    maxAge: '1y',
    immutable: true,
    decorateReply: false,
  })
  http.fastify.setNotFoundHandler((request, reply) => {
    const isScreen = request.method === 'GET' && !/^\/(api|_local)(\/|$|\?)/.test(request.url)
    return isScreen ? reply.type('text/html').send(page) : reply.code(404).send({ error: 'not_found' })
  })
}

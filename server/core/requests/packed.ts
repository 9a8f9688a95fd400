import { promisify } from 'node:util'
import { constants, gzip } from 'node:zlib'
import type { FastifyReply, FastifyRequest } from 'fastify'

const gzipped = promisify(gzip)
/** Shorter ones gain nothing that anybody would notice. */
const PACKED_FROM_BYTES = 2000

/**
 * Packs long texts for lines that are slow: handwriting shrinks to a third, typed letters to far less. It happens beside
 * the one thread that answers everybody.
 */
export async function packed({ headers }: FastifyRequest, reply: FastifyReply, answer: unknown) {
  const isText = /text|json|svg/.test(String(reply.getHeader('Content-Type')))
  const isWhole = typeof answer === 'string' || Buffer.isBuffer(answer)
  if (!isText || !isWhole || answer.length < PACKED_FROM_BYTES || !headers['accept-encoding']?.includes('gzip')) {
    return answer
  }
  reply.headers({ 'Content-Encoding': 'gzip', Vary: 'Origin, Accept-Encoding' })
  return gzipped(answer, { level: constants.Z_BEST_SPEED })
}

/*
 * Checks a drawn signature and adds it to the user's vault, with a reward for the first. The calls
 * that signatures share with other keepsakes come from vaultCalls, which also gives the answer
 * used here.
 */
import { z } from 'zod'
import { SIG_MAX_POINTS, SIG_MAX_STROKES } from '@/formats/signature'
import { newId } from '@/server/core/tokens/ids'
import type { Service } from '@/server/service'
import { rewardFirst } from '@/server/users/firstReward'
import { signatures } from '@/server/users/keepsakes'
import { ENDPOINTS } from '@/services/endpoints'
import { vaultCalls } from './vaultCalls'

const size = z.number().positive().max(10_000)
/**
 * A flat list of x and y in turn: at least one point, and no x without its y.
 */
const stroke = z
  .array(z.number().min(0).max(10_000))
  .min(2)
  .refine(points => points.length % 2 === 0)

const signature = z
  .object({
    w: size,
    h: size,
    strokes: z.array(stroke).min(1).max(SIG_MAX_STROKES),
    widths: z
      .array(z.array(z.number().min(0).max(100)))
      .max(SIG_MAX_STROKES)
      .optional(),
  })
  .refine(({ strokes, widths = [] }) => Math.max(strokes.flat().length / 2, widths.flat().length) <= SIG_MAX_POINTS)

/** What the user signs letters with. */
export function signatureCalls(service: Service) {
  const { http, db } = service
  const vault = signatures(service)
  const answer = vaultCalls(service, 'signatures', vault)

  // One transaction, so that a signature is never kept without its reward being dealt with, and
  // the answer shows both.
  http.post(ENDPOINTS.me.signatures.create, { body: z.object({ signature }) }, ({ user, body }) =>
    db.tx(() => {
      vault.add(user.id, { id: newId(), data: body.signature })
      rewardFirst(service, user.id, 'signature')
      return answer(user.id)
    }),
  )
}

import { z } from 'zod'
import type { UserRow } from '@/server/core/requests/auth'
import type { Service } from '@/server/service'
import { emailsOf } from '@/server/users/addresses'
import { ENDPOINTS } from '@/services/endpoints'
import { codeSchema, sendCode } from './sendCode'

export function sessionCalls(service: Service) {
  const { http, auth, codes } = service
  const { auth: paths } = ENDPOINTS

  http.open.post(paths.refresh, { body: z.object({ refreshToken: z.string() }) }, ({ body }) => ({
    token: auth.refresh(body.refreshToken),
  }))

  http.post(paths.logout, {}, ({ sessionId }) => auth.endSession(sessionId))

  /** Someone abroad may have nothing but an e-mail address. */
  const provenAddress = (user: UserRow) => user.phone ?? emailsOf(service, user.id).email ?? ''

  http.post(paths.stepupRequest, {}, ({ user }) => sendCode(service, 'stepup', provenAddress(user), user.id))

  http.post(paths.stepupVerify, { body: z.object({ code: codeSchema }) }, ({ user, body }) => {
    codes.check('stepup', provenAddress(user), body.code, user.id)
    return { stepupToken: auth.stepUpToken(user.id) }
  })
}

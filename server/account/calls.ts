import { z } from 'zod'
import { ENDPOINTS } from '../../services/endpoints'
import type { Service } from '../service'
import { createUser, userByPhone } from './signIn'
import { userAnswer } from './user'

const PHONE_CODE_SECONDS = 180

export const phoneSchema = z.string().regex(/^\d{10,11}$/)
export const codeSchema = z.string().regex(/^\d{6}$/)

export function accountCalls(service: Service) {
  const { http, auth, codes, outbox } = service

  http.open.post(ENDPOINTS.auth.phoneRequest, { body: z.object({ phone: phoneSchema }) }, ({ body }) => {
    const code = codes.issue('phone', body.phone, PHONE_CODE_SECONDS)
    outbox.sms(body.phone, `인증번호 ${code}`)
    return { exists: userByPhone(service, body.phone) !== null, devCode: code }
  })

  http.open.post(
    ENDPOINTS.auth.phoneVerify,
    { body: z.object({ phone: phoneSchema, code: codeSchema }) },
    ({ body }) => {
      codes.check('phone', body.phone, body.code)
      const known = userByPhone(service, body.phone)
      const user = known ?? createUser(service, body.phone)
      return { ...auth.signIn(user.id), user: userAnswer(service, user), isNew: !known }
    },
  )

  http.get(ENDPOINTS.me.get, {}, ({ user }) => ({ user: userAnswer(service, user) }))
}

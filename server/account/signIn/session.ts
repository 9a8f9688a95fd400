import { z } from 'zod'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import type { Service } from '@/server/service'
import { emailsOf, provenMailbox } from '@/server/users/addresses'
import { ENDPOINTS } from '@/services/endpoints'
import { codeSchema, sendCode } from './sendCode'
import { tellOfWaysIn } from './waysIn'

export function sessionCalls(service: Service) {
  const { http, auth, codes } = service
  const { auth: paths } = ENDPOINTS

  http.open.post(paths.refresh, { body: z.object({ refreshToken: z.string() }) }, ({ body }) => ({
    token: auth.refresh(body.refreshToken),
  }))

  http.post(paths.logout, {}, ({ sessionId }) => auth.endSession(sessionId))

  /** Where the code goes. Someone abroad may have nothing but an e-mail address, and others no longer have their number. */
  const provenAddress = (user: UserRow, byEmail: boolean) => {
    if (!user.phone) return emailsOf(service, user.id).email ?? ''
    if (!byEmail) return user.phone
    const mailbox = provenMailbox(service, user.id)
    if (mailbox) return mailbox
    throw new Refusal(
      409,
      'no_mailbox',
      '이메일로는 등록한 지 일주일이 지나야 확인할 수 있어요.\n지금 등록해 두거나 나 › 문의하기로 알려 주세요.',
    )
  }
  const way = z.object({ byEmail: z.boolean().default(false) })

  http.post(paths.stepupRequest, { body: way }, ({ user, body }) =>
    sendCode(service, 'stepup', provenAddress(user, body.byEmail), user.id),
  )

  http.post(paths.stepupVerify, { body: way.extend({ code: codeSchema }) }, ({ user, body }) => {
    const address = provenAddress(user, body.byEmail)
    codes.check('stepup', address, body.code, user.id)
    // Whoever reads the user's mail could end the account by it, and the user would hear of nothing.
    if (user.phone && body.byEmail) tellOfWaysIn(service, [user.phone], 'provenByEmail', address)
    return { stepupToken: auth.stepUpToken(user.id) }
  })
}

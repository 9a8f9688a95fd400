import { z } from 'zod'
import { phoneDigits } from '@/domain/people/contacts'
import type { BlockEntry } from '@/domain/records/people/block'
import type { UserRow } from '@/server/core/requests/auth'
import type { RecordCall } from '@/server/core/requests/http'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { newId } from '@/server/core/tokens/ids'
import type { Service } from '@/server/service'
import { userByPhone } from '@/server/users/addresses'
import { ENDPOINTS } from '@/services/endpoints'
import { calledMemorial } from './received'

const KIND = 'block'

/** The account counts too, so that another number doesn't help. */
type Block = BlockEntry & { senderId?: string | null }

/** Whose account it is stays here: not everybody wants to be found by their number. */
const blockAnswer = ({ id, phone, name }: Block): BlockEntry => ({ id, phone, name })

export const isBlocked = ({ items }: Service, userId: string, sender: UserRow) =>
  items
    .list<Block>(userId, KIND)
    .some(({ phone, senderId }) => senderId === sender.id || (phone !== '' && phone === sender.phone))

const senderSchema = z.object({
  name: z.string().max(60),
  phone: z.string().max(30).optional(),
  memorialId: z.string().optional(),
})

const reportSchema = z.object({
  memorialId: z.string(),
  reason: z.enum(['spam', 'harassment', 'fraud', 'sexual', 'privacy', 'other']),
  detail: z.string().trim().max(200).nullish(),
  alsoBlock: z.boolean(),
})

/** Senders whom the user doesn't want to hear from, and letters that the user reports. */
export function blockCalls(service: Service) {
  const { http, db, items, clock } = service
  const { blocks, reports } = ENDPOINTS

  const block = (userId: string, sender: Omit<Block, 'id'>) => {
    const known = items
      .list<Block>(userId, KIND)
      .find(({ phone, senderId }) => (sender.senderId ? senderId === sender.senderId : phone === sender.phone))
    const added = known ?? { id: newId(), ...sender }
    items.put(userId, KIND, added.id, added)
    return added
  }

  const senderOf = (call: RecordCall, memorialId: string) => {
    const { fromUserId, data } = calledMemorial(service, { ...call, params: { id: memorialId } })
    // The user's own selves and pets can't be blocked.
    if (!fromUserId || fromUserId === call.user.id) throw notFound()
    return { senderId: fromUserId, phone: data.senderPhone ?? '', name: data.fromName }
  }

  http.get(blocks.list, {}, ({ user }) => ({
    blocks: items.list<Block>(user.id, KIND).map(blockAnswer),
  }))

  http.post(blocks.add, { body: senderSchema }, call => {
    const { user, body } = call
    const { name, phone = '', memorialId } = body
    if (memorialId) return { block: blockAnswer(block(user.id, { ...senderOf(call, memorialId), name })) }
    const digits = phoneDigits(phone)
    if (!digits) throw new Refusal(400, 'no_sender')
    const senderId = userByPhone(service, digits)?.id
    return { block: blockAnswer(block(user.id, { phone: digits, name, senderId })) }
  })

  http.delete(blocks.delete(':id'), {}, ({ user, params }) => {
    if (!items.remove(user.id, KIND, params.id)) throw notFound()
  })

  http.post(reports.add, { body: reportSchema }, call =>
    db.tx(() => {
      const { alsoBlock, ...report } = call.body
      const sender = senderOf(call, report.memorialId)
      const id = newId()
      items.put(call.user.id, 'report', id, { id, ...report, senderId: sender.senderId, at: clock.iso() })
      if (alsoBlock) block(call.user.id, sender)
    }),
  )
}

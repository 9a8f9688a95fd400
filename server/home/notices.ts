import { z } from 'zod'
import type { HomeNotice } from '@/domain/records/home/homeNotice'
import { notFound } from '@/server/core/requests/refusal'
import { newId } from '@/server/core/tokens/ids'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'

const NOBODY = ''
const NOTICE = 'homeNotice'
const CONFIRMED = 'homeNoticeConfirmed'

/** A form sends the fields that were left empty, too. */
const field = (max: number) =>
  z
    .string()
    .trim()
    .max(max)
    .transform(text => text || undefined)
    .optional()

const newNotice = z
  .object({ title: field(100), body: field(2000), imageUrl: field(2000), ctaLabel: field(30), ctaUrl: field(2000) })
  .refine(({ title, body, imageUrl }) => title || body || imageUrl, '제목이나 내용, 그림 중 하나는 있어야 해요')

/** The newest first. */
export const publishedNotices = ({ items }: Service) => items.list<HomeNotice>(NOBODY, NOTICE)

/** Notices are published on the local page, for everybody; each user gets one until they have confirmed it. */
export function noticeCalls(service: Service) {
  const { http, items, clock } = service

  http.get(ENDPOINTS.homeNotice.get, {}, ({ user }) => ({
    notices: publishedNotices(service).filter(({ id }) => !items.get(user.id, CONFIRMED, id)),
  }))

  http.post(ENDPOINTS.homeNotice.dismiss(':id'), {}, ({ user, params: { id } }) => {
    if (!items.get(NOBODY, NOTICE, id)) throw notFound()
    items.put(user.id, CONFIRMED, id, {})
  })

  http.local.post('/notices', { body: newNotice }, ({ body }) => {
    const id = newId()
    items.put(NOBODY, NOTICE, id, { id, ...body, publishedAt: clock.iso() })
  })

  http.local.post('/notices/withdraw', { body: z.object({ id: z.string() }) }, ({ body }) => {
    items.remove(NOBODY, NOTICE, body.id)
  })
}

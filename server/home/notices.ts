import { z } from 'zod'
import type { HomeNotice } from '@/domain/records/home/homeNotice'
import { notFound } from '@/server/core/requests/refusal'
import { newId } from '@/server/core/tokens/ids'
import type { Service } from '@/server/service'
import { isReleased } from '@/server/users/trigger'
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

/** For whoever opens the app after the release: the user who lives after all, or a family with their phone. */
const AFTER_RELEASE: HomeNotice = {
  id: 'released',
  title: '남긴 글이\n전해지고 있어요',
  body: '세상을 떠나셨다는 소식이 확인되어, 남긴 편지와 글을 정해 둔 분들께 전하고 있어요.\n\n본인이시라면 잘못된 소식이라고 문의하기로 알려 주세요.\n\n가족분이 보고 계신다면 하실 일은 없어요.',
  ctaLabel: '문의하기',
  ctaUrl: '/support/compose',
}

/** Notices are published on the local page, for everybody; each user gets one until they have confirmed it. */
export function noticeCalls(service: Service) {
  const { http, items, clock } = service

  const noticesFor = (userId: string) => [
    ...(isReleased(service, userId) ? [AFTER_RELEASE] : []),
    ...publishedNotices(service),
  ]

  http.get(ENDPOINTS.homeNotice.get, {}, ({ user }) => ({
    notices: noticesFor(user.id).filter(({ id }) => !items.get(user.id, CONFIRMED, id)),
  }))

  http.post(ENDPOINTS.homeNotice.dismiss(':id'), {}, ({ user, params: { id } }) => {
    if (!noticesFor(user.id).some(notice => notice.id === id)) throw notFound()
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

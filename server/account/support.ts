import { z } from 'zod'
import { html } from '@/server/core/pages/html'
import { sendPage } from '@/server/core/pages/page'
import { newId } from '@/server/core/tokens/ids'
import type { Service } from '@/server/service'
import { emailSchema } from '@/server/users/addresses'
import { ENDPOINTS } from '@/services/endpoints'

const KIND = 'supportMessage'
const LISTED = 100

/** Nothing of the message is in it: nobody has proved that the address is the writer's. */
const RECEIPT = {
  title: '[벨루] 보내 주신 내용을 받았어요',
  text: '문의를 잘 받았어요. 살펴본 뒤 이 주소로 답장드릴게요.',
}

const messageSchema = z.object({
  kind: z.enum(['inquiry', 'feedback']),
  title: z.string().refine(title => title.trim(), '제목을 적어 주세요'),
  body: z.string().refine(body => body.trim(), '내용을 적어 주세요'),
  email: emailSchema.optional(),
})

/** The latest of all users, newest first. */
export const supportMessages = ({ db }: Service) =>
  db.all('select userId, at, data from items where kind = ? order by at desc, rowid desc limit ?', KIND, LISTED)

/** Inquiries and suggestions, and the page that stands in for the service's chat channel. */
export function supportCalls({ http, db, items, outbox }: Service) {
  http.post(ENDPOINTS.contactMessages.add, { body: messageSchema }, ({ user, body }) =>
    db.tx(() => {
      items.put(user.id, KIND, newId(), body)
      if (body.email) outbox.mail(null, body.email, RECEIPT.title, RECEIPT.text)
      return { confirmation: !!body.email }
    }),
  )

  http.open.get('/channel/chat', {}, ({ reply }) =>
    sendPage(
      reply,
      '카카오톡 채널 (연습)',
      html`
        <article>
          <h1>카카오톡 채널 (연습)</h1>
          <div class="text">아직 연결된 채널이 없어요. 궁금한 점은 앱의 나 탭에 있는 문의하기로 보내 주세요.</div>
        </article>`,
    ),
  )
}

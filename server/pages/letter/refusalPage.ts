import { nim } from '@/domain/people/names'
import { html } from '@/server/core/pages/html'
import { sendMissing, sendPage } from '@/server/core/pages/page'
import { linkBehind } from '@/server/core/tokens/links'
import { nameOf } from '@/server/legacy/texts'
import { hasRefused, refuse } from '@/server/letters/reading/blocks'
import type { Service } from '@/server/service'
import { userAt } from '@/server/users/addresses'
import { findUser } from '@/server/users/user'

/** Whose letters somebody without an account can refuse by the link that they were sent, and where. */
export function refusable(service: Service, token: string | undefined) {
  const link = linkBehind(service.db, 'letter', token)
  const writer = link?.data && findUser(service, link.userId)
  if (!link?.data || !writer || userAt(service, link.data.address)) return null
  return { writer, address: link.data.address }
}

/** Messengers fetch the links that they are sent, so only a posted form refuses anybody. */
export function refusalPage(service: Service) {
  const { http } = service
  http.open.get('/l/:token/stop', {}, ({ params, reply }) => {
    const found = refusable(service, params.token)
    if (!found) return sendMissing(reply, '편지를 찾을 수 없어요')
    const name = nim(nameOf(found.writer))
    const isRefused = hasRefused(service, found.address, found.writer.id)
    const [title, text, button] = isRefused
      ? [
          `${name}의 편지를 그만 받아요`,
          '이제 문자나 메일로 알려 드리지 않아요. 벨루에 가입하셔도 이분은 차단되어 있어요. 차단을 풀면 그동안의 편지가 모두 도착해요.',
          '다시 받기',
        ]
      : [
          `${name}의 편지를 그만 받을까요?`,
          '앞으로 이분의 편지를 문자나 메일로 알려 드리지 않아요. 이분이 세상을 떠난 뒤에 전해지는 편지도 마찬가지예요. 보낸 분께는 알리지 않아요.',
          '그만 받기',
        ]
    return sendPage(
      reply,
      title,
      html`
        <article><h1>${title}</h1><div class="text">${text}</div></article>
        <form method="post" enctype="multipart/form-data"><button class="button">${button}</button></form>`,
    )
  })
  http.open.post('/l/:token/stop', {}, ({ params, reply }) => {
    const found = refusable(service, params.token)
    if (!found) return sendMissing(reply, '편지를 찾을 수 없어요')
    const { address, writer } = found
    refuse(service, address, writer.id, !hasRefused(service, address, writer.id))
    return reply.redirect(`/api/l/${params.token}/stop`, 303)
  })
}

import { withTopicParticle } from '@/domain/korean/koreanParticles'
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
    const { address, writer } = found
    const name = nim(nameOf(writer))
    // Whoever was handed the link may take it for their own.
    const place = address.includes('@') ? '메일 주소' : `번호(끝자리 ${address.slice(-4)})`
    const page = hasRefused(service, address, writer.id)
      ? {
          title: `이제 ${name}의 편지를 알려 드리지 않아요`,
          text: `나중에 벨루를 시작하셔도 ${withTopicParticle(name)} 차단되어 있어요. 마음이 바뀌면 여기서 다시 받을 수 있어요.`,
          way: 'again',
          button: '다시 받기',
          look: 'quiet apart',
          back: null,
        }
      : {
          title: `${name}의 편지를 그만 받을까요?`,
          text: `편지를 받으신 ${place}로 더는 알려 드리지 않아요. ${name}께는 말하지 않을게요.`,
          way: 'stop',
          button: '그만 받기',
          look: 'quiet',
          // Old hands press the line under a letter by mistake, and then the only button that there is.
          back: html`<a class="button" href="/api/l/${params.token}">편지로 돌아가기</a>`,
        }
    return sendPage(
      reply,
      page.title,
      html`
        <article><h1>${page.title}</h1><div class="text">${page.text}</div></article>
        ${page.back}
        <form method="post" action="/api/l/${params.token}/${page.way}" enctype="multipart/form-data">
          <button class="button ${page.look}">${page.button}</button>
        </form>`,
    )
  })
  // Each says what it does, so that a second press changes nothing.
  const answer = (way: 'stop' | 'again') =>
    http.open.post(`/l/:token/${way}`, {}, ({ params, reply }) => {
      const found = refusable(service, params.token)
      if (!found) return sendMissing(reply, '편지를 찾을 수 없어요')
      refuse(service, found.address, found.writer.id, way === 'stop')
      // Whoever takes the writer back is not asked at once whether to refuse them.
      return reply.redirect(`/api/l/${params.token}${way === 'stop' ? '/stop' : ''}`, 303)
    })
  answer('stop')
  answer('again')
}

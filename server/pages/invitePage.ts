/*
 * Answers an invitation's address by looking up its code at each visit. A code that yields nothing
 * ends in a page asking for a new address; otherwise the inviter is named and the same code is
 * passed on, to the app or to the browser.
 */
import { withNimGa } from '@/domain/people/names'
import { html } from '@/server/core/pages/html'
import { sendMissing, sendPage } from '@/server/core/pages/page'
import { invitation } from '@/server/people/invitations'
import { NAMELESS } from '@/server/people/people'
import type { Service } from '@/server/service'

/** What an invitation leads to in a browser. The app opens its own address, or finds this one in the clipboard. */
export function invitePage(service: Service) {
  service.http.open.get('/i/:code', {}, ({ params, reply }) => {
    const found = invitation(service, params.code)
    if (!found) return sendMissing(reply, '더 이상 열 수 없는 초대예요', '초대한 분께 새 주소를 받아 주세요.')
    // With `||` an empty name falls back to `NAMELESS` too, which `??` would let through.
    const title = `${withNimGa(found.inviter.data.name || NAMELESS)} 편지를 주고받자고 해요`
    return sendPage(
      reply,
      title,
      html`
        <article>
          <h1>${title}</h1>
          <div class="text">벨루는 마음을 편지로 남겨 두는 곳이에요. 지금 보내도, 언젠가 도착하게 해도 좋아요.</div>
        </article>
        <a class="button" href="talvo://invite/${params.code}">벨루 앱에서 열기</a>
        <p class="note"><a href="/invite/${params.code}">브라우저에서 이어 가기</a></p>
        <p class="note">앱이 아직 없다면 이 페이지의 주소를 복사해 둔 뒤 앱을 설치해 주세요. 초대가 그대로 이어져요.</p>`,
    )
  })
}

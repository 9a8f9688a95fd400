import { withNimGa } from '@/domain/korean/koreanParticles'
import type { LegacyLinkWill, VaultItem } from '@/domain/records/legacy/legacy'
import { html } from '@/server/core/pages/html'
import { sendMissing, sendPage } from '@/server/core/pages/page'
import { notFound } from '@/server/core/requests/refusal'
import { legacyBehind } from '@/server/legacy/estate/handOver'
import { momentText } from '@/server/legacy/texts'
import type { Service } from '@/server/service'

const willCard = ({ toName, willText, willSealedAt }: LegacyLinkWill) => html`
  <article>
    <h2>${toName}에게</h2>
    <div class="text">${willText}</div>
    ${willSealedAt ? html`<p class="sign"><small>${momentText(new Date(willSealedAt))}에 봉인됨</small></p>` : null}
  </article>`

const vaultRow = ({ category, label, detail }: VaultItem) =>
  html`<li><div><small>${category}</small><b>${label}</b><span>${detail}</span></div></li>`

/** The wills or the vault of someone who has died, for the reader who was sent the link. */
export function legacyPage(service: Service) {
  const { http } = service

  http.open.get('/lg/:token/data', {}, ({ params, reply }) => {
    const legacy = legacyBehind(service, params.token)
    if (!legacy) throw notFound()
    reply.header('Cache-Control', 'no-store')
    return legacy
  })

  http.open.get('/lg/:token', {}, ({ params, reply }) => {
    const legacy = legacyBehind(service, params.token)
    if (!legacy) return sendMissing(reply, '열람할 수 없는 링크예요')
    const { ownerName, wills, vaultItems = [] } = legacy
    const title = `${withNimGa(ownerName)} ${wills ? '남긴 유언장' : '맡긴 자산 정보'}`
    const content = wills?.map(willCard) ?? html`<article><ul class="rows">${vaultItems.map(vaultRow)}</ul></article>`
    return sendPage(
      reply,
      title,
      html`
        <h1 class="above">${title}</h1>
        ${content}
        <p class="note">이 주소를 아는 사람은 누구나 읽을 수 있어요. 다른 곳에 전하지 말아 주세요.</p>`,
    )
  })
}

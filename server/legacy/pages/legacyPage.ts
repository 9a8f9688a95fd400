/*
 * Shows a reader what someone who died has left them, either wills or vault entries, as a page or
 * as JSON under `/data`. Both routes look up the token with `legacyBehind` and differ in how they
 * answer when it finds nothing: the page explains, the data route throws "not found".
 */
import { withCasualEge } from '@/domain/people/names'
import type { LegacyLinkWill, VaultItem } from '@/domain/records/legacy/legacy'
import { html } from '@/server/core/pages/html'
import { sendMissing, sendPage } from '@/server/core/pages/page'
import { notFound } from '@/server/core/requests/refusal'
import { legacyBehind } from '@/server/legacy/estate/handOver'
import { leftBy, momentText } from '@/server/legacy/texts'
import type { Service } from '@/server/service'

/**
 * A will without a sealing time is shown without the line about the seal.
 */
const willCard = ({ toName, willText, willSealedAt }: LegacyLinkWill) => html`
  <article>
    <h2>${withCasualEge({ name: toName })}</h2>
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
    // What was left is private, so browsers and proxies are told to keep no copy of the answer.
    reply.header('Cache-Control', 'no-store')
    return legacy
  })

  http.open.get('/lg/:token', {}, ({ params, reply }) => {
    const legacy = legacyBehind(service, params.token)
    if (!legacy) return sendMissing(reply, '열람할 수 없는 링크예요')
    // Whether `wills` is there decides the kind for both title and content. The default lets the
    // vault page show an empty list when no entries came.
    const { ownerName, wills, vaultItems = [] } = legacy
    const title = leftBy(ownerName, wills ? 'wills' : 'vault')
    // The vault is shown only when `wills` is missing. An empty list of wills would still count as
    // wills, just as it does for the title.
    const content = wills?.map(willCard) ?? html`<article><ul class="rows">${vaultItems.map(vaultRow)}</ul></article>`
    return sendPage(
      reply,
      title,
      html`
        <h1 class="above">${title}</h1>
        <p class="lead">고인이 생전에 편지 서비스 벨루에 맡기시며, 읽으실 분으로 정해 두셨습니다.</p>
        ${content}
        <p class="note">이 주소를 아는 사람은 누구나 읽을 수 있습니다. 다른 곳에 전하지 말아 주세요. 오래 간직하시려면 화면을 저장해 두시기 바랍니다.</p>`,
    )
  })
}

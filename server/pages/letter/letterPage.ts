import { z } from 'zod'
import { paperInfo } from '@/domain/paper/papers'
import { nim, withChildEge, withNimGa } from '@/domain/people/names'
import type { LinkLetterData } from '@/domain/records/letters/linkLetter'
import { BRAND_NAME } from '@/domain/serviceSender'
import { html } from '@/server/core/pages/html'
import { sendMissing, sendPage } from '@/server/core/pages/page'
import { publicUrl } from '@/server/core/pages/publicUrl'
import { notFound } from '@/server/core/requests/refusal'
import { OTHER_NUMBER } from '@/server/legacy/texts'
import { isSealed } from '@/server/letters/letters'
import type { Service } from '@/server/service'
import { paperSvg } from './drawing'
import { letterFace } from './letterFace'
import { letterFontFor } from './letterFont'
import { LAY_PAPER, LETTER_STYLE } from './letterStyle'
import { type LinkLetter, linkLetter } from './linkLetter'
import { refusable } from './refusalPage'

/** What stands above a letter and below it. Only those who were sent it are invited to answer, and nobody the dead. */
function framing({ letter: { senderName, isLeftBehind }, isGivenOut, isForChild, forName }: LinkLetter) {
  if (isGivenOut) {
    return { lead: isLeftBehind ? `${nim(senderName)}께서 남기신 편지입니다` : `${withNimGa(senderName)} 쓴 편지예요` }
  }
  const to = forName ? `${withChildEge(forName)} ` : ''
  return isLeftBehind
    ? {
        lead: `${nim(senderName)}께서 ${to}남기신 편지를 전해 드립니다`,
        note: isForChild
          ? `앞으로 올 편지를 ${OTHER_NUMBER}`
          : '편지를 받은 번호나 이메일로 벨루를 시작하시면 이 편지를 간직할 수 있고, 연락처가 바뀌어도 남기신 다른 편지를 받으실 수 있습니다.',
      }
    : {
        lead: `${withNimGa(senderName)} ${to}보낸 편지가 도착했어요`,
        // Nobody signs up so young. But it may well be the child's mother who reads this, and she can answer.
        note: `${isForChild ? '만 14세부터는 ' : ''}편지를 받은 번호나 이메일로 시작하면 답장할 수 있어요`,
      }
}

const faceOf = ({ senderName, senderAvatarUrl, senderGender }: LinkLetterData) =>
  senderAvatarUrl?.startsWith('/')
    ? `/api${senderAvatarUrl}`
    : `/api/avatar/${encodeURIComponent(senderName)}?gender=${senderGender ?? 'unknown'}`

const paperQuery = z.object({
  seed: z.string().max(100),
  width: z.coerce.number().int().min(100).max(1200),
  height: z.coerce.number().int().min(100).max(60_000),
  mode: z.enum(['light', 'dark']),
})

/** How far a bound sheet reaches over the margin. */
const BLEED = 20

export function letterPages(service: Service) {
  const { http } = service
  http.open.get('/l/:token/data', {}, ({ params }) => {
    const found = linkLetter(service, params.token)
    if (!found) throw notFound()
    return found.letter
  })

  http.open.get('/l/:token', {}, async ({ params, reply }) => {
    const found = linkLetter(service, params.token)
    if (!found) return sendMissing(reply, '편지를 찾을 수 없어요')
    const { letter, look } = found
    const face = letterFace(letter, look)
    const { lead, note } = framing(found)
    const heard = found.isGivenOut || isSealed(letter) ? '' : found.heardInApp?.join(', ')
    const sound = letter.isLeftBehind
      ? html`${heard}도 함께 남기셨습니다<br>벨루 앱에서 열어 보실 수 있습니다`
      : html`${heard}도 함께 왔어요<br>벨루 앱에서 열어 볼 수 있어요`
    const title = `${nim(letter.senderName)}의 편지`
    const hasPaper = !isSealed(letter) && paperInfo(look.paper).id !== 'plain' && face.text.includes('data-paper')
    const content = html`
      <p class="lead">${lead}</p>
      ${face}
      ${heard && html`<p class="note sound">${sound}</p>`}
      ${note && html`<p class="note">${note}</p>`}
      <a class="button" href="/l/${params.token}">벨루 앱에서 열기</a>
      <p class="brand"><img src="/api/bottle.png" width="22" height="22" alt="">${BRAND_NAME}</p>
      ${letter.isLeftBehind || !refusable(service, params.token) ? null : html`<p class="note"><a href="/api/l/${params.token}/stop">이분의 편지 그만 받기</a></p>`}`
    return sendPage(reply, title, content, {
      // A messenger shows this in place of the bare address.
      head: html`
        <meta property="og:site_name" content="${BRAND_NAME}">
        <meta property="og:title" content="${title}">
        <meta property="og:image" content="${publicUrl(service, '/bottle.png')}">
        ${LETTER_STYLE}${await letterFontFor(`${face.text.replace(/<[^>]*>/g, '')}"'<>`)}`,
      top: html`<img class="face" src="${faceOf(letter)}" alt="">`,
      script: hasPaper ? LAY_PAPER : undefined,
    })
  })

  http.open.get('/paper/:id', { query: paperQuery }, ({ params, query: { mode, ...size }, reply }) =>
    reply
      .type('image/svg+xml')
      .header('Cache-Control', 'public, max-age=31536000, immutable')
      .send(paperSvg(paperInfo(params.id).id, { ...size, bleed: BLEED }, mode).text),
  )
}

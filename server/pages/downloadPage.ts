import { html } from '@/server/core/pages/html'
import { sendPage } from '@/server/core/pages/page'
import type { Service } from '@/server/service'

/** Where an app that is too old sends its user. */
export function downloadPage({ http }: Service) {
  http.open.get('/download/', {}, ({ reply }) =>
    sendPage(
      reply,
      '벨루 내려받기',
      html`
        <article>
          <h1>벨루 내려받기</h1>
          <div class="text">아직 내려받을 설치 파일이 없어요. 파일이 준비되면 여기에서 받을 수 있어요.</div>
        </article>`,
    ),
  )
}

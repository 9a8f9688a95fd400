/*
 * Serves one open page for each entry of `PAGES`, with the entry's key as its address. The notice
 * that the text is not final belongs to the shared template, so a new entry carries it without
 * further work.
 */
import { html } from '@/server/core/pages/html'
import { sendPage } from '@/server/core/pages/page'
import type { Service } from '@/server/service'

/**
 * Each section is a heading and its text, shown in this order. Renaming a key moves the page:
 * `terms` is served at `/terms`.
 */
const PAGES = {
  terms: {
    title: '이용약관',
    sections: [
      ['벨루는 이런 곳이에요', '마음을 편지로 써 두고, 그 편지가 언제 누구에게 도착할지 정하는 서비스예요.'],
      [
        '편지의 주인',
        '편지와 사진, 목소리는 남긴 분의 것이에요. 벨루는 정해 둔 분께 전하고, 남긴 분의 말투와 기억을 정리해 글쓰기를 돕는 데에만 써요.',
      ],
      [
        '함께 지켜요',
        '다른 사람을 괴롭히거나 속이는 편지는 보낼 수 없어요. 받은 편지는 앱에서 언제든 신고하고 차단할 수 있어요.',
      ],
    ],
  },
  privacy: {
    title: '개인정보 처리방침',
    sections: [
      [
        '무엇을 간직하나요',
        '전화번호와 이메일, 직접 적은 프로필과 인연, 편지와 거기에 담은 사진·영상·목소리, 일기, 유언장과 자산 정리·돌봄 부탁·부고 알림 명단, 뎁과 나눈 대화, 그리고 편지에서 읽은 말투와 기억이에요.',
      ],
      ['어디에 두나요', '지금 이 서비스는 컴퓨터 한 대에서만 돌아가고, 모든 기록은 그 안의 폴더 하나에 있어요.'],
      [
        '지우고 싶다면',
        '앱의 설정에서 탈퇴하면 유예 기간이 지난 뒤 계정과 기록이 지워져요. 이미 전해진 편지는 함께 지우기로 고르지 않으면 받은 분께 남아요.',
      ],
    ],
  },
}

/** Stand-ins for the legal texts, which say that they are. */
export function legalPages({ http }: Service) {
  // The routes are added once, when this is called, while the page itself is put together at each
  // request.
  for (const [name, { title, sections }] of Object.entries(PAGES)) {
    http.open.get(`/${name}`, {}, ({ reply }) =>
      sendPage(
        reply,
        title,
        html`
          <p class="lead">아직 정식 문서가 아니에요. 문서가 준비될 때까지 자리를 지키는 임시 안내예요.</p>
          <article>
            <h1>${title}</h1>
            ${sections.map(([heading, text]) => html`<h2>${heading}</h2><div class="text">${text}</div>`)}
          </article>`,
      ),
    )
  }
}

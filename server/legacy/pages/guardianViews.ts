import { nim, withNimGa } from '@/domain/korean/koreanParticles'
import { type Html, html } from '@/server/core/pages/html'
import { deathNotices } from '@/server/legacy/texts'

// What a guardian's page shows. `path` is the page's own address, and `name` that of the user in question.

export type View = { title: string; content: Html }

const view = (title: string, text: string, below?: Html): View => ({
  title,
  content: html`<article><h1>${title}</h1><div class="text">${text}</div></article>${below}`,
})

const form = (action: string, content: Html) =>
  html`<form method="post" action="${action}" enctype="multipart/form-data">${content}</form>`

const livesForm = (path: string, look = 'button') =>
  form(`${path}/alive`, html`<button class="${look}">살아 계세요</button>`)

export const question = (path: string, name: string) =>
  view(
    `${nim(name)}의 안부를 확인해 주세요`,
    `${withNimGa(name)} 벨루의 안부 확인에 답하지 않고 있어요. 앱을 열지 않았을 뿐일 수도 있으니, 먼저 직접 연락해 봐 주세요.`,
    html`
      ${livesForm(path)}
      <a class="button quiet" href="${path}/died">세상을 떠나셨어요</a>
      <p class="note">아직 모르시겠다면 답하지 않으셔도 돼요. 답이 없다고 사망으로 처리되지는 않아요.</p>`,
  )

export const secondQuestion = (path: string, name: string, problem?: string) =>
  view(
    `${nim(name)}께서 정말 세상을 떠나셨나요?`,
    `확인하시면 ${nim(name)}의 인연들에게 바로 부고가 나가요. 유예 기간이 지나면 남기신 편지와 유언장이 전해지고, 그때부터는 되돌릴 수 없어요.`,
    html`
      ${form(
        `${path}/died`,
        html`
          ${problem ? html`<p class="problem" role="alert">${problem}</p>` : null}
          <label class="field">
            <b>사망진단서나 가족관계증명서 사진 (선택)</b>
            <small>함께 내시면 유예 기간이 절반으로 줄어요. 나중에 따로 낼 수는 없어요.</small>
            <input type="file" name="evidence" accept="image/jpeg,image/png,image/webp">
          </label>
          <label class="check"><input type="checkbox" name="sure" value="yes" required>돌아가신 것을 직접 확인했어요</label>
          <button class="button">사망을 확인합니다</button>`,
      )}
      <p class="note"><a href="${path}">돌아가기</a></p>`,
  )

export type FuneralNotice = { names: string[]; sentAt: string | null }

function funeralCard(path: string, name: string, { names, sentAt }: FuneralNotice) {
  if (names.length === 0 && !sentAt) return null
  const sending = sentAt
    ? html`<p class="sign"><small>${sentAt}에 발송했어요</small></p>`
    : form(`${path}/notice`, html`<button class="button">발송</button>`)
  return html`
    <article id="notice">
      <h2>부고 알릴 사람 ${names.length}명</h2>
      <p><small>${names.join(', ')}</small></p>
      <div class="text">${deathNotices(name).funeralNotice.text}</div>
      ${sending}
    </article>`
}

export const confirmed = (path: string, name: string, until: string, funeral: FuneralNotice) =>
  view(
    `${nim(name)}의 사망이 확인됐어요`,
    `사실과 다르다면 ${until} 전에 알려 주세요. 모두 되돌리고, 부고를 받은 분들께 정정 안내를 보내요.`,
    // Not the page's main button: whoever has just confirmed must not take it for the way on.
    html`${livesForm(path, 'button quiet')}${funeralCard(path, name, funeral)}`,
  )

export const released = (path: string, name: string, funeral: FuneralNotice) =>
  view(
    `${withNimGa(name)} 남긴 것을 전하고 있어요`,
    '유예 기간이 지나 봉인이 열렸고, 이제는 되돌릴 수 없어요. 어려운 일을 맡아 주셔서 고맙습니다.',
    html`${funeralCard(path, name, funeral)}`,
  )

export const thanks = (name: string) =>
  view('알려 주셔서 고맙습니다', `${withNimGa(name)} 살아 계신 것으로 확인하고 절차를 멈췄어요. 더 하실 일은 없어요.`)

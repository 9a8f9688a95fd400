/*
 * Builds the titles and contents of the guardian's pages from plain values; it reads no data and
 * changes nothing itself. The route picks a view by the state of the check and sends what comes
 * back. Buttons post to addresses below `path`, while quiet steps, such as going back or on to a
 * second question, are links. The views for a confirmed death and for the release share the
 * funeral card and the reminder that goes with it.
 */
import { nim, withNimGa } from '@/domain/people/names'
import { type Html, html } from '@/server/core/pages/html'
import { howToFindOut, NO_MONEY, namedAsGuardian, notReached, notYetTold } from '@/server/legacy/texts'

// What a guardian's page shows. `path` is the page's own address, and `name` that of the user in question.

export type View = { title: string; content: Html }

/**
 * Paragraphs are joined by a blank line within one block, so an empty string among them would
 * leave a gap. That is why optional paragraphs are spread in from lists that may be empty.
 */
const view = (title: string, paragraphs: string[], below?: Html): View => ({
  title,
  content: html`<article><h1>${title}</h1><div class="text">${paragraphs.join('\n\n')}</div></article>${below}`,
})

/**
 * Each form goes out as multipart, also those without a picture, so one encoding serves all the
 * posts of the page.
 */
const form = (action: string, content: Html) =>
  html`<form method="post" action="${action}" enctype="multipart/form-data">${content}</form>`

/**
 * The two answers are not alike: "alive" posts at once, while "died" only leads to a second
 * question, since that answer sets the notices going.
 */
export const question = (path: string, name: string, isApart: boolean) =>
  view(
    `${nim(name)}의 안부를 확인해 주세요`,
    [`벨루는 편지를 맡아 전하는 서비스예요. ${namedAsGuardian(name)} 여쭤요.`, howToFindOut(isApart)],
    html`
      ${form(`${path}/alive`, html`<button class="button">잘 계신 것을 확인했어요</button>`)}
      <a class="button quiet" href="${path}/died">세상을 떠나셨어요</a>
      <p class="note">아직 모르시겠다면 답하지 않으셔도 돼요. 답이 없다고 세상을 떠나신 것으로 여기지 않아요. ${NO_MONEY}</p>`,
  )

/**
 * At night the text promises the notice for nine in the morning, by day at once, so it must be
 * built with the hour at which it is shown. `problem` is given only when a sent form was refused.
 * The `required` on the tick spares a round trip, but the server checks it again.
 */
export const secondQuestion = (path: string, name: string, isNight: boolean, problem?: string) =>
  view(
    '한 번만 더 여쭙겠습니다',
    [
      `${nim(name)}께서 세상을 떠나신 것이 맞다면, 깊은 위로의 마음을 전합니다.`,
      `확인해 주시면 ${withNimGa(name)} 벨루에 적어 두신 분들께 ${isNight ? '아침 9시에' : '바로'} 부고를 전합니다. 가족께도 ${isNight ? '그때' : '바로'} 전해지니, 아직 모르는 가족이 계시면 먼저 직접 이야기해 주세요.`,
      `유예 기간이 지나면 남기신 편지와 유언장을 전하고, 그때부터는 되돌릴 수 없습니다.`,
    ],
    html`
      ${form(
        `${path}/died`,
        html`
          ${problem ? html`<p class="problem" role="alert">${problem}</p>` : null}
          <label class="field">
            <b>사망진단서나 가족관계증명서 사진 (선택)</b>
            <small>없어도 됩니다. 함께 내시면 유예 기간이 절반으로 줄어듭니다. 나중에 따로 낼 수는 없습니다.</small>
            <input type="file" name="evidence" accept="image/jpeg,image/png,image/webp">
          </label>
          <label class="check"><input type="checkbox" name="sure" value="yes" required>세상을 떠나신 것을 직접 확인했습니다</label>
          <button class="button">부고를 전해 주세요</button>`,
      )}
      <p class="note"><a href="${path}">앞 화면으로</a></p>`,
  )

/** `sent` says when it goes out, or went. */
type FuneralNotice = { text: string; names: string[]; untold: number; sent: string | null }

/**
 * Takes one of three forms. With three names, one untold and nothing sent, it shows the text and a
 * button; once `sent` is set, the time stands in place of the button; with nobody untold and
 * nothing sent, it lists the names alone.
 */
function funeralCard(path: string, { text, names, untold, sent }: FuneralNotice) {
  // Also the case for a guardian who has blocked the user, as the route then passes no names.
  if (names.length === 0) return null
  const about = html`
    <h2>부고 알릴 사람 ${names.length}명</h2>
    <p><small>${names.join(', ')}</small></p>`
  if (untold === 0 && !sent) {
    return html`
      <article id="notice">
        ${about}
        <p><small>고인이 소식을 전해 달라고 따로 적어 두신 분들입니다. 벨루가 더 전해 드릴 수 있는 분은 없습니다.</small></p>
      </article>`
  }
  const sending = sent
    ? html`<p class="sign"><small>${sent}</small></p>`
    : form(`${path}/notice`, html`<button class="button">발송</button>`)
  // The id is where the redirect after sending lands, so it has to stay the same as the `#notice`
  // in the route.
  return html`
    <article id="notice">
      ${about}
      <p><small>고인이 소식을 전해 달라고 따로 적어 두신 분들입니다. ${sent ? '' : '발송을 누르시면 아직 소식을 듣지 못하신 분들께 아래 글을 벨루가 한 번 보내 드립니다.'}</small></p>
      <div class="text">${text}</div>
      ${sending}
    </article>`
}

// Not the page's main button: whoever has just confirmed must not take it for the way on.
const notTrue = (path: string) => html`<a class="button quiet" href="${path}/alive">사실과 달리, 살아 계십니다</a>`

/** Asked first, since a slip of a mourner's finger would tell everybody that the dead live, and nobody could take it back. */
export const notTrueQuestion = (path: string, name: string, hadDeathNotice: boolean) =>
  view(
    `${nim(name)}께서 살아 계십니까?`,
    [
      hadDeathNotice
        ? '맞다면 부고를 받으신 분들께 잘못된 소식이었다고 바로 알려 드리고, 절차를 멈춥니다.'
        : '맞다면 아무에게도 부고를 전하지 않고, 절차를 멈춥니다.',
      '잘못 누르셨다면 앞 화면으로 돌아가 주세요. 아무것도 바뀌지 않습니다.',
    ],
    html`
      ${form(`${path}/alive`, html`<button class="button quiet">네, 살아 계십니다</button>`)}
      <a class="button" href="${path}">앞 화면으로</a>`,
  )

/** At night, when nobody has been told yet. */
export const approved = (path: string, name: string, isOwnWord: boolean) =>
  view(
    `${nim(name)}의 부고를 아침에 전합니다`,
    [
      `${isOwnWord ? '' : `${nim(name)}께서 세상을 떠나셨다고, 함께 안부를 부탁드렸던 다른 분이 알려 주셨습니다. `}깊은 위로의 마음을 전합니다.`,
      '밤부터 이른 아침까지는 부고를 전하지 않고, 아침 9시에 전합니다. 그때까지 하실 일은 없습니다.',
      '사실과 다르다면 그 전에 아래에서 알려 주세요. 아무에게도 전하지 않고 멈춥니다.',
    ],
    notTrue(path),
  )

/** Above the card, whose button lies below a phone's first screen. */
const stillToSend = ({ untold, sent }: FuneralNotice) => (untold > 0 && !sent ? [notYetTold(untold)] : [])

/**
 * `until` is the moment of the release, already put into words. The sentence that nothing need be
 * done is left out while the funeral notice waits to be sent, or it would contradict the reminder
 * after it.
 */
export const confirmed = (path: string, name: string, until: string, funeral: FuneralNotice) =>
  view(
    `${nim(name)}의 부고를 전했습니다`,
    [
      '깊은 위로의 마음을 전합니다.',
      `남기신 편지와 유언장은 ${until}부터 정해 두신 분들께 전해집니다.${stillToSend(funeral).length > 0 ? '' : ' 그때까지 꼭 하셔야 할 일은 없습니다.'}`,
      ...stillToSend(funeral),
      '사실과 다르다면 그 전에 아래에서 알려 주세요. 모두 되돌리고, 부고를 받으신 분들께 잘못된 소식이었다고 알려 드립니다.',
    ],
    html`
      ${notTrue(path)}
      ${funeralCard(path, funeral)}`,
  )

/**
 * Has no link for saying that the user lives, because from here on nothing can be taken back. The
 * card stays, so a funeral notice not yet sent can still go out.
 */
export const released = (path: string, name: string, funeral: FuneralNotice, unreached: string[]) =>
  view(
    `${nim(name)}께서 남기신 것을 전하고 있습니다`,
    [
      '편지와 유언장이 정해 두신 분들께 정해 두신 때에 전해집니다. 이제는 되돌릴 수 없습니다.',
      ...stillToSend(funeral),
      ...(unreached.length > 0 ? [notReached(name, unreached)] : []),
      '어려운 일을 맡아 주셔서 고맙습니다.',
    ],
    html`${funeralCard(path, funeral)}`,
  )

/**
 * `hadDeathNotice` has to be the state from before the check was stopped; afterwards nothing would
 * tell that a correction went out.
 */
export const thanks = (name: string, hadDeathNotice: boolean) =>
  view('알려 주셔서 고맙습니다', [
    `${withNimGa(name)} 잘 계신 것으로 확인하고 절차를 멈췄습니다. ${hadDeathNotice ? '부고를 받으신 분들께도 잘못된 소식이었다고 알려 드렸습니다. ' : ''}더 하실 일은 없습니다.`,
  ])

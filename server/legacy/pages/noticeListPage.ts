import { nim, withNimGa } from '@/domain/people/names'
import type { NoticeText } from '@/domain/records/legacy/legacy'
import { html } from '@/server/core/pages/html'
import { sendMissing, sendPage } from '@/server/core/pages/page'
import { linkBehind } from '@/server/core/tokens/links'
import { notifyContactsOf, type StoredContact, toldAmong } from '@/server/legacy/deathNotices'
import { guardianBehind } from '@/server/legacy/guardians'
import { deathNotices, LINK_ENDED, nameOf } from '@/server/legacy/texts'
import { hasBlocked } from '@/server/letters/reading/blocks'
import { wayTo } from '@/server/people/ways'
import type { Service } from '@/server/service'
import { triggerOf } from '@/server/users/trigger'
import { findUser } from '@/server/users/user'

const encoded = (text: string) => encodeURIComponent(text.toWellFormed())

/**
 * Opens the guardian's own messages with the notice filled in, where they can change it before they send it. An address
 * that has a new holder, or was that of somebody who has died, is left out: the notice would frighten a stranger.
 */
function contactRow(
  service: Service,
  ownerId: string,
  contact: StoredContact,
  { subject, text }: NoticeText,
  hasHeard: boolean,
) {
  const { name, phone, email = '' } = contact
  const present = wayTo(service, ownerId, contact)
  if ((present.phone || present.email) !== (phone || email)) {
    return html`<li><div><b>${name}</b><span>바뀐 연락처</span></div></li>`
  }
  const [href, label] = phone
    ? [`sms:${phone}?body=${encoded(text)}`, '문자 쓰기']
    : [`mailto:${encoded(email).replace('%40', '@')}?subject=${encoded(subject)}&body=${encoded(text)}`, '메일 쓰기']
  return html`
    <li>
      <div><b>${name}</b><span>${phone ?? email}${hasHeard ? ' · 부고를 전했습니다' : ''}</span></div>
      <a href="${href}" aria-label="${name}에게 ${label}">${label}</a>
    </li>`
}

/** The list of those to be told of a death, as it is now, for the guardian it was shared with. */
export function noticeListPage(service: Service) {
  service.http.open.get('/n/:token', {}, ({ params, reply }) => {
    const link = linkBehind(service.db, 'notice', params.token)
    const owner = link && findUser(service, link.userId)
    const isBlocked = owner && hasBlocked(service, guardianBehind(service, link), owner.id)
    if (!owner || owner.withdrawnAt || isBlocked) return sendMissing(reply, '더 이상 열 수 없는 명단이에요', LINK_ENDED)

    const name = nameOf(owner)
    const title = `${nim(name)}의 부고 알림 명단`
    const { funeralNotice } = deathNotices(owner)
    const { approvedBy, funeralNoticeAt, told } = triggerOf(service, owner.id).data
    const contacts = notifyContactsOf(service, owner.id)
    const heard = funeralNoticeAt ? [] : toldAmong(service, owner.id, contacts, told)
    const rows = contacts.map(contact => contactRow(service, owner.id, contact, funeralNotice, heard.includes(contact)))
    const lead = () => {
      if (funeralNoticeAt) {
        const news = funeralNoticeAt > service.clock.iso() ? '아침에 부고를 전합니다' : '이미 부고를 전했습니다'
        return `이분들께는 벨루가 ${news}. 더 전하실 말씀이 있을 때 써 주세요.`
      }
      if (heard.length > 0 && heard.length === contacts.length)
        return '이분들께는 벨루가 이미 부고를 전했습니다. 더 전하실 말씀이 있을 때 써 주세요.'
      if (approvedBy)
        return `고인이 소식을 전해 달라고 부탁하신 분들입니다. ${heard.length > 0 ? '아직 듣지 못하신 분들께 ' : ''}아래에서 알려 주세요.`
      // Nobody may know by now how they are.
      return `${withNimGa(name)} 훗날 부고를 전할 분들을 편지 서비스 벨루에 적고, 믿는 분께 미리 맡기셨어요. 이 명단으로 지금 하실 일은 없어요.`
    }
    return sendPage(
      reply,
      title,
      html`
        <h1 class="above">${title}</h1>
        <p class="lead">${lead()}</p>
        <article>
          <h2>알릴 사람 ${rows.length}명</h2>
          <ul class="rows">${rows}</ul>
        </article>
        <article>
          <h2>보낼 문구</h2>
          <div class="text">${funeralNotice.text}</div>
        </article>
        <p class="note">이름 옆을 누르면 이 글이 담긴 쓰기 화면이 열리니, 알맞게 고쳐 보내 주세요.</p>`,
    )
  })
}

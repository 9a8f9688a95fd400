import { nim, withNimGa } from '@/domain/korean/koreanParticles'
import type { LinkLetterData } from '@/domain/records/letters/linkLetter'
import { KOREA_ZONE } from '@/domain/time/koreaDay'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { html } from '@/server/core/pages/html'
import { sendMissing, sendPage } from '@/server/core/pages/page'
import { notFound } from '@/server/core/requests/refusal'
import { linkBehind } from '@/server/core/tokens/links'
import { isSealed, letterById, titleOf } from '@/server/letters/letters'
import { type ReceivedRow, senderHandOf } from '@/server/letters/reading/received'
import { NAMELESS } from '@/server/people/people'
import type { Service } from '@/server/service'
import { isLeftBehind } from '@/server/users/trigger'
import { findUser } from '@/server/users/user'

/** A link gives out words only: of photos and videos it tells how many there are. */
type LinkLetter = LinkLetterData & { pictures: number }

/** The letter behind a link. A copy that someone received outlives the letter itself. */
function linkLetter(service: Service, token: string | undefined): LinkLetter | null {
  const { db } = service
  const link = linkBehind(db, 'letter', token)
  if (!link) return null
  const writer = findUser(service, link.userId)
  const senderGender = writer?.data.gender ?? null

  // A yearly letter has one for each year, and its message tells of the last.
  const copies = db.all<ReceivedRow>(
    'select * from received where letterId = ? order by arrivedAt desc',
    link.subjectId,
  )
  const [copy] = copies
  if (copy) {
    const { title, body, fromName, senderAvatarUrl = null, writtenAt, createdAt, arrivedAt } = copy.data
    const toSamePerson =
      'select count(*) as count from received where fromUserId = ? and personId = ? and arrivedAt <= ?'
    const ordinal = copies.every(({ personId }) => personId === copy.personId)
      ? db.one<{ count: number }>(toSamePerson, copy.fromUserId, copy.personId, arrivedAt)?.count
      : null
    return {
      title,
      body,
      ordinal: ordinal ?? null,
      senderName: fromName,
      senderGender,
      senderAvatarUrl,
      writtenAt,
      arrivedAt: arrivedAt ?? createdAt,
      handwriting: senderHandOf(service, copy),
      pictures: copy.data.gallery?.length ?? 0,
      isLeftBehind: isLeftBehind(service, copy.fromUserId, writtenAt),
    }
  }

  const letter = letterById(db, link.subjectId)?.data
  if (!letter || !writer) return null
  const { name, avatarUrl } = writer.data
  return {
    title: letter.title,
    body: letter.body,
    ordinal: null,
    senderName: name || NAMELESS,
    senderGender,
    senderAvatarUrl: avatarUrl,
    writtenAt: letter.createdAt,
    arrivedAt: letter.sentAt ?? letter.createdAt,
    handwriting: null,
    pictures: letter.attachments.filter(({ type }) => type !== 'audio').length,
    isLeftBehind: isLeftBehind(service, writer.id, letter.createdAt),
  }
}

const dayOf = (moment: string) =>
  new Intl.DateTimeFormat('ko-KR', { dateStyle: 'long', timeZone: KOREA_ZONE }).format(new Date(moment))

/** What stands above a letter and below it. Nobody is invited to answer the dead. */
const framing = ({ senderName, isLeftBehind }: LinkLetter) =>
  isLeftBehind
    ? {
        lead: `${nim(senderName)}께서 남기신 편지를 전해 드립니다`,
        note: '편지를 받은 번호나 이메일로 벨루를 시작하시면 이 편지를 간직할 수 있고, 연락처가 바뀌어도 남기신 다른 편지를 받으실 수 있습니다.',
      }
    : {
        lead: `${withNimGa(senderName)} 보낸 편지가 도착했어요`,
        note: `편지를 받은 번호나 이메일로 벨루를 시작하면 이 편지가 편지함에 들어 있고, ${nim(senderName)}께 답장을 쓸 수 있어요.`,
      }

function letterPage(letter: LinkLetter, token = '') {
  const { lead, note } = framing(letter)
  const body = () => {
    if (isSealed(letter)) return '봉인 코드로 여는 편지예요. 벨루 앱에서 코드를 넣으면 읽을 수 있어요.'
    return isHandwrittenBody(letter.body) ? '손으로 쓴 편지예요. 벨루 앱에서 글씨 그대로 읽을 수 있어요.' : letter.body
  }
  return html`
    <p class="lead">${lead}</p>
    <article>
      <h1>${titleOf(letter)}</h1>
      <div class="text">${body()}</div>
      <p class="sign">${dayOf(letter.writtenAt ?? letter.arrivedAt)}에<br>${withNimGa(letter.senderName)}</p>
    </article>
    ${letter.pictures > 0 ? html`<p class="note">사진·영상 ${letter.pictures}개도 담겨 있어요. 벨루 앱에서 볼 수 있어요.</p>` : null}
    <p class="note">${note}</p>
    <a class="button" href="/l/${token}">벨루 앱에서 열기</a>`
}

export function letterPages(service: Service) {
  const { http } = service
  http.open.get('/l/:token/data', {}, ({ params }) => {
    const letter = linkLetter(service, params.token)
    if (!letter) throw notFound()
    return letter
  })
  http.open.get('/l/:token', {}, ({ params, reply }) => {
    const letter = linkLetter(service, params.token)
    return letter
      ? sendPage(reply, titleOf(letter), letterPage(letter, params.token))
      : sendMissing(reply, '편지를 찾을 수 없어요')
  })
}

/*
 * Works out which cards to show on the page of one of the user's people, and records how the user
 * responds to them. A request is resolved to a person first; then the letters in both directions,
 * the coming birthday, the remembered stories and the gaps in the record are turned into
 * candidates, whose place in one array is their rank. The stored responses have the last word, as
 * they hold back or reorder the candidates. Showing, tapping and dismissing are written to that
 * same store, so they take effect the next time the list is read.
 */
import { deliveryForDay } from '@/domain/delivery/deliveryForDay'
import { typedTitle } from '@/domain/delivery/letterRecord'
import { withIeyo } from '@/domain/korean/koreanParticles'
import { comingDays, isTheirBirthday } from '@/domain/people/comingDays'
import { dayOf } from '@/domain/people/dayNames'
import { casualStem, withCasualEge } from '@/domain/people/names'
import { isPetRecipient } from '@/domain/people/pets'
import { mayBeProposed } from '@/domain/people/proposing'
import type { PersonNextAction } from '@/domain/records/people/personNextAction'
import { daysSince } from '@/domain/time/calendarDay'
import { spanText, whenLabel } from '@/domain/time/dateTexts'
import { proposalDismissal, proposalEvent, responsesTo } from '@/server/core/proposalResponses'
import type { RecordCall } from '@/server/core/requests/http'
import { letterMemory } from '@/server/learned/letterMemory'
import { DRAFT } from '@/server/letters/letters'
import { hasBrought } from '@/server/people/firstLetterReward'
import { VISIBLE } from '@/server/people/hidden'
import { isGreeted } from '@/server/people/invitations'
import { calledPerson, type PersonRow } from '@/server/people/people'
import { knownPerson } from '@/server/people/proposed'
import { type From, sendersAmong } from '@/server/people/senders'
import type { Service } from '@/server/service'
import { findUser } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'
import { hasLetterFor, LAST_AT, RECENT_DAYS, writtenLetters } from './written'

/** How far ahead a birthday is worth a letter, and after how long without one somebody is worth a postcard. */
const BIRTHDAY_DAYS = 14
/**
 * Counted in days and inclusive: 29 days since the last letter propose nothing, 30 do.
 */
const QUIET_DAYS = 30

type Titled = { id: string; title: string }
/**
 * Gives undefined when the title doesn't count as typed, so the card goes without a second line
 * instead of showing empty quotes.
 */
const quoted = ({ title }: Titled) => (typedTitle(title) ? `‘${title}’` : undefined)

/**
 * A null `readAt` means unread, which decides between the cards 'unread_letter' and 'reply'.
 */
type Received = Titled & { arrivedAt: string; readAt: string | null }
/**
 * The latest letter from somebody, or the latest one that is still unread. Neither the news of their death is from them, nor
 * what others have written since.
 */
const letterFrom = ({ db }: Service, { userId, id, accountId }: PersonRow, showPrivate: boolean) => {
  // The query is wider than the answer: it matches the account or the record, and `senderOf` then
  // decides whose letter each one is. Without that check, a letter attributed to another record
  // could be shown here. For a person without an account, comparing with null matches nothing in
  // SQL, so only `fromPersonId` counts. The rows come unread first, then newest, and `find` keeps
  // that order, so an older unread letter wins over a newer one that was read.
  const senderOf = sendersAmong(db, userId)
  return db
    .all<Received & From>(
      `select id, data ->> 'title' as title, arrivedAt, readAt, fromUserId, fromPersonId
        from received where userId = ? and (fromUserId = ? or fromPersonId = ?)
          and state = 'arrived' and isPrivate <= ? and coalesce(data ->> 'context', '') = ''
          and data ->> 'isByOthers' is null
        order by readAt is null desc, arrivedAt desc`,
      userId,
      accountId,
      id,
      showPrivate,
    )
    .find(letter => senderOf(letter)?.id === id)
}

/**
 * `isDraft` is SQLite's 0 or 1, to be tested for truth and not compared with `true`.
 */
type Written = Titled & { lastAt: string; isDraft: number }
/**
 * Recipients are found by searching the stored JSON for the text `"id":"…"`, which depends on JSON
 * written without spaces after the colon. The values are bound by position, so the privacy flag
 * has to stay last, for the condition in `VISIBLE`. Drafts are included, newest first.
 */
const lettersTo = ({ db }: Service, { userId, id }: PersonRow, showPrivate: boolean) =>
  db.all<Written>(
    `select id, json_extract(data, '$.title') as title, ${LAST_AT} as lastAt, ${DRAFT} as isDraft
      from letters where userId = ? and instr(data, ?) and ${VISIBLE} order by lastAt desc`,
    userId,
    `"id":"${id}"`,
    showPrivate,
  )

/** All that is proposed about the dead, and about whom one has parted from. */
const IN_MEMORY = ['unread_letter', 'memories']

/** What suits a person now, the most pressing first. */
function proposalsFor(service: Service, call: RecordCall): PersonNextAction[] {
  const { clock, settings } = service
  const person = calledPerson(service, call)
  const { userId, accountId, isShown, data } = person
  const known = knownPerson(service, person)
  if (known.unproposed === 'apart') return []
  const received = letterFrom(service, person, call.showPrivate)
  const letters = lettersTo(service, person, call.showPrivate)
  const [last] = letters
  const draft = letters.find(({ isDraft }) => isDraft)
  const isUnanswered =
    !!received?.readAt &&
    daysSince(received.arrivedAt, clock.now()) < RECENT_DAYS &&
    (last?.lastAt ?? '') < received.arrivedAt
  // Undefined if nothing was ever written, which the postcard below reads as 0 days: such a person
  // gets 'first_letter' instead. A draft counts as writing here, since `last` may be one.
  const quietDays = last && daysSince(last.lastAt, clock.now())
  // Other days that come up within the two weeks are passed over; this card is for the birthday
  // alone.
  const birthday = comingDays(known, clock.serviceDay(), BIRTHDAY_DAYS).find(({ label }) =>
    isTheirBirthday(known, label),
  )
  const [memory] = letterMemory(service, call).memories
  // An empty string sorts before any timestamp; it only occurs without an account, where
  // `canGreet` is false anyway.
  const joinedAt = findUser(service, accountId)?.createdAt ?? ''
  // Drafts don't count as a greeting, nor do letters from before the person joined. If they joined
  // at 10:00, a letter of 09:59 leaves the card in place and one of 10:01 removes it. The account
  // is checked for null first because the calls after it need an id.
  const canGreet =
    accountId !== null &&
    isShown === 1 &&
    hasBrought(service, userId, accountId) &&
    // A letter greets as well.
    !letters.some(({ isDraft, lastAt }) => !isDraft && lastAt > joinedAt) &&
    !isGreeted(service, userId, accountId)

  // Moving an entry changes its rank. Each condition leaves a falsy value where its card doesn't
  // apply, hence the wide type. Some cards exclude each other: 'unread_letter' and 'reply' look at
  // the same letter, and 'first_letter' needs an empty list, so it never stands beside 'draft'.
  // Someone with a birthday in two days, no letters, notes or pictures gets 'birthday',
  // 'first_letter', 'notes', 'album', in that order.
  const proposals: (PersonNextAction | false | null | undefined)[] = [
    canGreet && {
      kind: 'welcome',
      title: '내 초대로 벨루를 시작했어요',
      sub: '반갑다고 먼저 인사해 보세요',
      action: { type: 'welcome', label: '환영 인사 보내기' },
    },
    received &&
      !received.readAt && {
        kind: 'unread_letter',
        title: '아직 읽지 않은 편지가 있어요',
        sub: quoted(received),
        action: { type: 'receivedLetter', id: received.id, label: '편지 읽기' },
      },
    birthday &&
      !hasLetterFor(writtenLetters(service, userId, call.showPrivate), person.id, birthday, clock.now()) && {
        kind: 'birthday',
        title: `${whenLabel(birthday.inDays)} ${withIeyo(dayOf(known, birthday.label))}`,
        sub: '축하하는 마음을 편지로 전해 보세요',
        action: {
          type: 'compose',
          label: '편지 쓰기',
          preset: deliveryForDay(known, birthday),
        },
      },
    draft && {
      kind: 'draft',
      title: '쓰다 만 편지가 있어요',
      sub: quoted(draft),
      action: { type: 'openMessage', id: draft.id, label: '이어 쓰기' },
    },
    isUnanswered && {
      kind: 'reply',
      title: `${casualStem(known)}의 편지, 잘 읽으셨나요`,
      sub: '여운이 남았을 때 답장해 보세요',
      action: { type: 'receivedLetter', id: received.id, label: '편지 열기' },
    },
    !last && {
      kind: 'first_letter',
      title: `${withCasualEge(known)} 아직 쓴 편지가 없어요`,
      sub: '짧은 안부 한 줄로 시작해 보세요',
      action: { type: 'compose', label: '첫 편지 쓰기' },
    },
    settings.read().features.postcard &&
      (quietDays ?? 0) >= QUIET_DAYS && {
        kind: 'postcard',
        title: `편지를 쓴 지 ${spanText(quietDays ?? 0)}이 지났어요`,
        sub: '사진 한 장이면 엽서가 돼요',
        action: { type: 'compose', postcard: true, label: '엽서 쓰기' },
      },
    memory && {
      kind: 'memories',
      title: '편지에서 기억해 둔 이야기가 있어요',
      sub: memory.text,
      action: { type: 'memories', label: '보러 가기' },
    },
    !data.birthdate && {
      kind: 'birthdate',
      title: `${casualStem(known)}의 생일을 남겨 두세요`,
      sub: '하루 전에 미리 알려 드려요',
      action: { type: 'field', field: 'birthdate', label: '생일 남기기' },
    },
    !data.notes?.length && {
      kind: 'notes',
      title: '기억해 둘 한 가지를 남겨 보세요',
      sub: '편지를 쓸 때 참고할 수 있어요',
      action: { type: 'field', field: 'notes', label: '메모 남기기' },
    },
    data.gallery.length === 0 && {
      kind: 'album',
      title: '함께한 사진을 모아 두세요',
      // An album is handed on to people, while that of a pet stays.
      sub: isPetRecipient(known) ? '함께한 시간이 앨범에 남아요' : '먼 훗날 앨범이 되어 전해져요',
      action: { type: 'album', label: '사진 담기' },
    },
  ]
  // The empty entries go first, since the second filter reads `kind`. For someone who may not be
  // proposed, just the kinds in `IN_MEMORY` remain: an unread letter stays, while a missing
  // birthdate is no longer asked for.
  return proposals.filter(proposal => !!proposal).filter(({ kind }) => mayBeProposed(known) || IN_MEMORY.includes(kind))
}

/** What to do next for one of the user's people. */
export function personNextActionCalls(service: Service) {
  const { http } = service
  const { recipients } = ENDPOINTS
  // Looks the person up through the call, as `proposalsFor` does, so responses are stored under
  // the id of a record found for this user. The name 'personAction' must be the same for reading
  // and writing, or dismissals would have no effect.
  const responsesOf = (call: RecordCall) => {
    const { id, userId } = calledPerson(service, call)
    return responsesTo(service, userId, 'personAction', id)
  }

  // The candidates are computed anew on each request; only the responses are remembered. A card
  // therefore disappears by itself once its reason is gone, without being dismissed.
  http.get(recipients.nextActions(':id'), {}, call => ({
    actions: responsesOf(call).arrange(proposalsFor(service, call)),
  }))
  http.post(recipients.nextActionEvent(':id'), { body: proposalEvent }, call => responsesOf(call).note(call.body))
  // With the mode 'later' a kind returns after a week, with 'stop' it doesn't. This holds for one
  // person, so the same kind can still appear for others.
  http.post(recipients.nextActionDismiss(':id'), { body: proposalDismissal }, call =>
    responsesOf(call).dismiss(call.body),
  )
}

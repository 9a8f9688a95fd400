import { deliveryForDay } from '@/domain/delivery/deliveryForDay'
import { grouped } from '@/domain/korean/koreanNumbers'
import { withIeyo } from '@/domain/korean/koreanParticles'
import { UNREAD_SHOWN } from '@/domain/mailbox/mailboxChoice'
import { comingDays } from '@/domain/people/comingDays'
import { dayName, mourningAdvice, toWhom, whoseDay } from '@/domain/people/dayNames'
import { casualStem, withCasualEge } from '@/domain/people/names'
import { isPetRecipient } from '@/domain/people/pets'
import { hasDied, isAround, mayBeProposed } from '@/domain/people/proposing'
import { toRelation } from '@/domain/people/relations'
import { isSelfRecipientId, SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import type { MyActionTarget } from '@/domain/records/home/myAction'
import type { Recipient } from '@/domain/records/people/recipient'
import { isServiceLetter } from '@/domain/serviceSender'
import { computeAge } from '@/domain/time/age'
import { daysAfter, daysSince } from '@/domain/time/calendarDay'
import { spanText, whenLabel } from '@/domain/time/dateTexts'
import { LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import type { UserRow } from '@/server/core/requests/auth'
import { willsOf } from '@/server/legacy/estate/estate'
import { hasWillReader } from '@/server/legacy/estate/unreached'
import { hasLivingGuardian } from '@/server/legacy/guardians'
import { isShutOut } from '@/server/letters/reading/blocks'
import { arrearsOf } from '@/server/letters/storageFee'
import { personById } from '@/server/people/people'
import { knownPeople } from '@/server/people/proposed'
import { type From, sendersAmong } from '@/server/people/senders'
import { wayTo } from '@/server/people/ways'
import type { Service } from '@/server/service'
import { signatures } from '@/server/users/keepsakes'
import { isReleased } from '@/server/users/trigger'
import { isUnderAge } from '@/server/users/underAge'
import { nearDays } from './suggestions'
import { hasLetterFor, inTurn, lastLetters, RECENT_DAYS, type Written, writtenLetters } from './written'

const QUIET_DAYS = 30
const PRESSING_DAYS = 365
const OWN_BIRTHDAY_DAYS = 7
const COMING_OF_AGE = 20
const LOW_ML = 3 * LETTER_SEND_COST_ML
const MAILBOX = '/(tabs)/calendar'

/** Something worth doing, in two short lines and one word for its button. */
export type Proposal = {
  kind: string
  title: string
  /** Where a title with a name in it may wrap: the words before that place. */
  lead?: string
  sub: string
  label: string
  action: MyActionTarget
}

const titled = (lead: string, rest: string) => ({ lead, title: `${lead} ${rest}` })

type Received = From & {
  id: string
  arrivedAt: string
  readAt: string | null
  context: string
}

/** Whether letters to somebody find their way. Those that the user leaves behind don't find it to their own phone. */
function isReachable(service: Service, userId: string, personId: string, letters: Written[]) {
  const person = personById(service.db, userId, personId)
  const by = person && wayTo(service, userId, person).by
  return by === 'own' ? !letters.some(({ waitsForDeath }) => waitsForDeath) : by !== null
}

/** What proposals are made from. A card outlasts the private view, so nothing private is among it, even while that is open. */
function situationOf(service: Service, user: UserRow) {
  const { db, clock } = service
  const now = clock.now()
  const letters = writtenLetters(service, user.id, false)
  const senderOf = sendersAmong(db, user.id)
  const received = db
    .all<Received>(
      `select id, fromUserId, fromPersonId, arrivedAt, readAt, data ->> 'context' as context
        from received where userId = ? and state = 'arrived' and isPrivate = 0 and (readAt is null or arrivedAt > ?)
        order by arrivedAt desc`,
      user.id,
      daysAfter(now, -RECENT_DAYS).toISOString(),
    )
    .map(letter => ({ ...letter, sender: senderOf(letter) }))
    .filter(({ sender, fromUserId }) => !sender?.isPrivate && !(fromUserId && isShutOut(service, fromUserId, user.id)))
  const known = knownPeople(service, user.id, false)
  const lastLetterAt = lastLetters(letters)

  return {
    service,
    user,
    now,
    today: clock.serviceDay(),
    /** Of these only the days that `nearDays` gives are brought up, and a letter is proposed to `people` alone. */
    known,
    people: known.filter(mayBeProposed),
    letters,
    received,
    lastLetterAt,
    /** Those whom a letter waits for that could never reach them. */
    unreachable: known.filter(person => {
      const waiting = letters.filter(({ isWaiting, to }) => isWaiting && to.includes(person.id))
      return waiting.length > 0 && !isPetRecipient(person) && !isReachable(service, user.id, person.id, waiting)
    }),
    /** Endless for someone who has never been written to. */
    daysSinceLetter: ({ id }: Pick<Recipient, 'id'>) => {
      const at = lastLetterAt.get(id)
      return at ? daysSince(at, now) : Infinity
    },
  }
}

type Rule = (situation: ReturnType<typeof situationOf>) => Proposal | false | undefined

const unreadLetters: Rule = ({ received }) => {
  const unread = received.filter(({ readAt }) => !readAt)
  const ids = unread.map(({ id }) => id)
  return (
    ids.length > 0 && {
      kind: 'me_unread',
      title: `읽지 않은 편지가 ${ids.length}통 있어요`,
      // There may be news of a death among them.
      sub: unread.some(isServiceLetter) ? '편지함에서 기다리고 있어요' : '어떤 마음이 담겨 있을까요',
      label: '읽기',
      action: { path: MAILBOX, params: { go: 'unread', ids: ids.slice(0, UNREAD_SHOWN).join(',') } },
    }
  )
}

/** Letters that leave only once they are given a day. What is written to the dead is kept, and waits for none. */
const draftsAmong = ({ letters, known }: Pick<ReturnType<typeof situationOf>, 'letters' | 'known'>) =>
  letters.filter(
    ({ isDraft, to }) =>
      isDraft && !(to.length > 0 && to.every(id => known.some(each => each.id === id && hasDied(each)))),
  )

const OPEN_DRAFTS: Pick<Proposal, 'label' | 'action'> = {
  label: '열기',
  action: { path: MAILBOX, params: { mailbox: 'draft' } },
}

const nearDay: Rule = ({ known, letters, now }) => {
  const drafts = draftsAmong({ letters, known })
  const [near] = nearDays(
    known,
    letters.filter(letter => !drafts.includes(letter)),
    now,
  )
  if (!near) return
  const { person, day } = near
  const { label, inDays } = day
  const advice = mourningAdvice(person, label)
  const occasion = {
    kind: 'me_occasion',
    ...titled(`${whenLabel(inDays)} ${whoseDay(person, label)}`.trim(), withIeyo(dayName(person, label))),
  }
  // Its writer may well believe that it is on its way.
  if (hasLetterFor(drafts, person.id, day, now))
    return { ...occasion, sub: '써 둔 편지가 아직 예약 전이에요', ...OPEN_DRAFTS }
  const preset = deliveryForDay(person, day)
  const arrival = preset?.date === day.date ? '그날' : '전날'
  return {
    ...occasion,
    sub:
      advice ??
      `${toWhom(person, label)}${preset ? `미리 써 두면 ${arrival} 전해 드려요` : '오늘이 가기 전에 마음을 전해요'}`,
    label: '쓰기',
    action: { type: 'composeTo', recipientId: person.id, preset },
  }
}

const reply: Rule = ({ received, people, lastLetterAt }) => {
  for (const letter of received) {
    const sender = people.find(({ id }) => id === letter.sender?.id)
    // An obituary or its correction comes from somebody's account too, but asks for no answer.
    if (!sender || !letter.readAt || isServiceLetter(letter)) continue
    if ((lastLetterAt.get(sender.id) ?? '') > letter.arrivedAt) continue
    return {
      kind: isPetRecipient(sender) ? 'me_pet_reply' : 'me_reply_received',
      ...titled(`${casualStem(sender)}의 편지,`, '잘 읽으셨나요'),
      sub: '여운이 남았을 때 답장해 보세요',
      label: '답장',
      action: { type: 'composeTo', recipientId: sender.id, replyMemorialId: letter.id },
    }
  }
}

const ownBirthday: Rule = ({ user, letters, today, now }) => {
  const me = { name: '나', relation: '나', birthdate: user.data.birthdate, anniversaries: [] }
  const [day] = comingDays(me, today, OWN_BIRTHDAY_DAYS)
  return (
    day &&
    !hasLetterFor(letters, SELF_RECIPIENT_ID, day, now) && {
      kind: 'me_self_birthday',
      title: `${whenLabel(day.inDays)} 내 생일이에요`,
      sub: '한 해를 살아 낸 나를 축하해요',
      label: '쓰기',
      action: {
        type: 'composeTo',
        recipientId: SELF_RECIPIENT_ID,
        preset: deliveryForDay(me, day),
      },
    }
  )
}

const firstLetter: Rule = ({ people, lastLetterAt, now }) => {
  if ([...lastLetterAt.keys()].every(isSelfRecipientId))
    return {
      kind: 'me_first_letter',
      title: '지금 떠오르는 그 사람에게',
      sub: '첫 편지를 건네 보세요',
      label: '쓰기',
      action: { type: 'compose' },
    }
  const unwritten = people.filter(each => !lastLetterAt.has(each.id) && !isPetRecipient(each))
  const [person] = inTurn(unwritten.reverse(), now)
  return (
    person && {
      kind: 'me_unwritten',
      ...titled(withCasualEge(person), '쓴 편지가 없어요'),
      sub: '짧은 안부 한 줄이면 충분해요',
      label: '쓰기',
      action: { type: 'composeTo', recipientId: person.id },
    }
  )
}

const drafts: Rule = situation => {
  const count = draftsAmong(situation).length
  return (
    count > 0 && {
      kind: 'me_undated',
      title: `써 둔 편지 ${count}통이`,
      sub: '아직 예약 전이에요',
      ...OPEN_DRAFTS,
    }
  )
}

const lowBalance: Rule = ({ service, user }) => {
  if (user.ml >= LOW_ML) return
  const owed = arrearsOf(service, user.id)
  // The games there fill the bottle for nothing, and packs are for sale beneath them.
  const filling: MyActionTarget = { path: '/settings/points', params: { tab: 'charge' } }
  const low = { kind: 'me_velu_low', label: '채우기', action: filling }
  if (owed > 0)
    return { ...low, title: `편지 보관료가 ${grouped(owed)}ml 밀렸어요`, sub: '맡긴 편지는 그대로 전해 드려요' }
  const title = user.ml > 0 ? `벨루가 ${user.ml}ml 남았어요` : '벨루가 다 떨어졌어요'
  return { ...low, title, sub: '충전소에서 무료로 채울 수 있어요' }
}

const longGap: Rule = ({ people, daysSinceLetter, now }) => {
  const gaps = people
    .map(person => ({ person, days: daysSinceLetter(person) }))
    .filter(({ days }) => days >= QUIET_DAYS && days < Infinity)
    .sort((a, b) => b.days - a.days)
  const [longest] = inTurn(gaps, now)
  return (
    longest && {
      kind: 'me_person_gap',
      ...titled(withCasualEge(longest.person), `쓴 지 ${spanText(longest.days)}이 됐어요`),
      sub: '짧은 안부를 전해 볼까요',
      label: '안부',
      action: { type: 'composeTo', recipientId: longest.person.id },
    }
  )
}

const ageLetter: Rule = ({ people, letters, today }) => {
  const child = people.find(
    ({ id, relation, birthdate }) =>
      toRelation(relation) === '자녀' &&
      (computeAge(birthdate, new Date(`${today}T12:00`)) ?? Infinity) < COMING_OF_AGE &&
      !letters.some(({ mode, to }) => mode === 'age' && to.includes(id)),
  )
  return (
    child && {
      kind: 'me_child_age_letter',
      ...titled(`만 ${COMING_OF_AGE}세가 될`, withCasualEge(child)),
      sub: '오늘의 마음을 미리 부쳐 두세요',
      label: '쓰기',
      action: { type: 'composeTo', recipientId: child.id, preset: { mode: 'age', age: COMING_OF_AGE } },
    }
  )
}

/** Pressing while the letter is new, in the year before its day, and when a death could send it off tomorrow. */
const missingContact =
  (isPressing: boolean): Rule =>
  ({ user, unreachable, letters, now }) => {
    const pressing = letters.filter(
      ({ isWaiting, waitsForDeath, lastAt, dueAt }) =>
        isWaiting &&
        (waitsForDeath ||
          daysSince(lastAt, now) < RECENT_DAYS ||
          (dueAt && new Date(dueAt) < daysAfter(now, PRESSING_DAYS))),
    )
    // A letter to the dead needs no number.
    const askable = unreachable.filter(isAround)
    const first = askable.find(({ id }) => pressing.some(({ to }) => to.includes(id)))
    const person = isPressing ? first : !first && askable[0]
    return (
      person && {
        kind: 'me_contact',
        ...titled(`${casualStem(person)}의`, '연락처가 필요해요'),
        // They find a number noted already.
        sub:
          user.phone && person.phone === user.phone
            ? '내 번호로는 맡긴 편지가 닿지 않아요'
            : '있어야 맡겨 둔 편지가 닿을 수 있어요',
        label: '남기기',
        action: { path: '/people/add', params: { id: person.id, go: 'phone' } },
      }
    )
  }

/** Of one to a hidden person home doesn't tell. */
const hasWill = (service: Service, userId: string) =>
  willsOf(service, userId).some(({ will, person }) => will.willText.trim() && !person.isPrivate)

const missingGuardian: Rule = ({ service, user, letters }) => {
  const leavesLetters = letters.some(({ waitsForDeath }) => waitsForDeath)
  return (
    (leavesLetters || hasWill(service, user.id)) &&
    !isUnderAge(service, user) &&
    !isReleased(service, user.id) &&
    !hasLivingGuardian(service, user.id) && {
      kind: 'me_guardian',
      title: '믿는 사람을 정해 주세요',
      sub: leavesLetters ? '그래야 떠난 뒤에 편지가 닿아요' : '그래야 유언장이 전해져요',
      label: '정하기',
      action: { path: '/legacy/disclosure', params: { go: 'add' } },
    }
  )
}

const missingReader: Rule = ({ service, user }) =>
  hasWill(service, user.id) &&
  !isReleased(service, user.id) &&
  !hasWillReader(service, user.id) && {
    kind: 'me_reader',
    title: '유언장 열람인을 정해 주세요',
    sub: '아직 아무에게도 전해지지 않아요',
    label: '정하기',
    action: { path: '/legacy/disclosure' },
  }

const onTheirWay: Rule = ({ letters, unreachable }) => {
  const isWaitedFor = (id: string) => !unreachable.some(person => person.id === id)
  const count = letters.filter(
    ({ isWaiting, waitsForDeath, to }) => isWaiting && !waitsForDeath && to.some(isWaitedFor),
  ).length
  return (
    count > 0 && {
      kind: 'home_arriving',
      title: `편지 ${count}통이 가는 중이에요`,
      sub: '약속한 날까지 잘 지키고 있을게요',
      label: '보기',
      action: { path: MAILBOX, params: { mailbox: 'scheduled' } },
    }
  )
}

const ownBirthdate: Rule = ({ user }) =>
  !user.data.birthdate && {
    kind: 'me_birthdate',
    title: '생일을 알려 주시겠어요',
    sub: '미래의 나에게도 쓸 수 있어요',
    label: '입력',
    action: { path: '/settings/profile', params: { go: 'birthdate' } },
  }

const firstPostcard: Rule = ({ service, letters }) =>
  service.settings.read().features.postcard &&
  !letters.some(({ isPostcard }) => isPostcard) && {
    kind: 'me_postcard_first',
    title: '긴 말이 필요 없는 날엔',
    sub: '사진 한 장으로 엽서를 띄워요',
    label: '엽서',
    action: { type: 'compose', postcard: true },
  }

const oneLine: Rule = () => ({
  kind: 'me_one_line',
  title: '첫 문장이 어렵다면 한 줄만',
  sub: '나머지는 벨루가 이어 드려요',
  label: '한 줄',
  action: { path: '/(tabs)', params: { go: 'aihelp' } },
})

/** None of the user's phones has said where its pushes go. */
const pushesOff: Rule = ({ service, user }) =>
  !service.db.one('select id from sessions where userId = ? and endedAt is null and data is not null', user.id) && {
    kind: 'me_push_off',
    title: '편지가 도착하는 순간을',
    sub: '놓치지 않게 알려 드릴까요',
    label: '알림 켜기',
    action: { type: 'enablePush' },
  }

const signature: Rule = ({ service, user }) =>
  signatures(service).activeId(user.id) === null && {
    kind: 'me_signature',
    title: '편지의 마지막 줄에',
    sub: '내 손으로 쓴 이름을 남겨요',
    label: '서명',
    action: { path: '/settings/signature' },
  }

/** Of its day, or in the way of a letter that waits: shown until it is done. The most pressing first. */
const PRESSING = [unreadLetters, nearDay, reply, missingGuardian, missingReader, missingContact(true), ownBirthday]

/** True for weeks and months, so that they take turns. */
const STANDING = [
  firstLetter,
  drafts,
  lowBalance,
  longGap,
  ageLetter,
  onTheirWay,
  ownBirthdate,
  firstPostcard,
  pushesOff,
  // A small child may have no number for years: that is no matter for each day.
  missingContact(false),
  oneLine,
  signature,
]

/** What suits the user now, the most pressing first. */
export function proposalsFor(service: Service, user: UserRow) {
  const situation = situationOf(service, user)
  const proposed = (rules: Rule[]): Proposal[] => rules.flatMap(rule => rule(situation) || [])
  return { pressing: proposed(PRESSING), standing: proposed(STANDING) }
}

/** Offered to everybody: the device leaves out what is done already, and has its own words for the colour. */
export const DEVICE_PROPOSALS: Proposal[] = [
  {
    kind: 'me_calendar_link',
    title: '일정에 적어 둔 소중한 날,',
    sub: '편지로 이어 드릴게요',
    label: '연결',
    action: { path: '/settings/connections' },
  },
  {
    kind: 'me_photo_link',
    title: '사진첩에 잠든 순간을',
    sub: '편지로 깨워 드릴게요',
    label: '연결',
    action: { path: '/settings/connections' },
  },
  {
    kind: 'me_velu_color',
    title: '오늘의 벨루는 무슨 색인가요',
    sub: '기분 전환으로 골라 볼까요',
    label: '고르기',
    action: { path: '/settings/points', params: { velu: 'color' } },
  },
]

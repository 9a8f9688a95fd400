/*
 * Answers how a user stands with one of their people: whether that person can be invited, how, and
 * what their own account would add to the entry. Reading collects a status, ready-made texts and
 * masked offers; posting to the same path records an invitation, after mailing it if the channel
 * is e-mail. Two more calls for each field take an offer over or decline it. These work out the
 * offer anew through `offerOf` and take no value from the app, so the app can show a masked one
 * and still have the full one applied. What has been sent or declined is kept in the person's own
 * data.
 */
import { z } from 'zod'
import type { RecipientInviteInfo } from '@/domain/records/people/invite'
import { daysAfter } from '@/domain/time/calendarDay'
import type { UserRow } from '@/server/core/requests/auth'
import { isUpload } from '@/server/core/requests/hostedMedia'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { secondsLeft } from '@/server/core/time/pause'
import { areApart, passage } from '@/server/letters/reading/blocks'
import type { Service } from '@/server/service'
import { emailsOf, userByEmail } from '@/server/users/addresses'
import { refuseAfterDeath } from '@/server/users/trigger'
import { findUser } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'
import { inviteLink } from './invitations'
import { calledPerson, changeContact, changePersonData, isLinked, type PersonRow, type SyncField } from './people'

/**
 * In seconds, and counted for each person by itself, since it is measured from that person's last
 * mailed invitation.
 */
const COOLDOWN_SECONDS = 3600
const MAILS_A_DAY = 20
const MAIL_SUBJECT = '벨루에서 편지를 주고받아요'

/** What a linked person shows of their own account, where the user's record lacks it or says otherwise. */
function offerOf(service: Service, person: PersonRow, field: SyncField): string | null {
  // Without a visible link no account is looked up, so a small child noted with a parent's number
  // is never offered the parent's birthday or picture.
  const account = isLinked(person) ? findUser(service, person.accountId) : null
  if (!account || areApart(service, person.userId, account.id)) return null
  const { shareEmailWithContacts, shareBirthdateWithContacts, birthdate, avatarUrl } = account.data
  // These are functions so that the addresses are looked up when the e-mail is asked for, not for
  // the other two fields. What isn't shared comes out as a falsy value and ends as null below.
  const shown = {
    email: () => shareEmailWithContacts && emailsOf(service, account.id).email,
    birthdate: () => shareBirthdateWithContacts && birthdate,
    avatarUrl: () => avatarUrl && isUpload(avatarUrl) && avatarUrl,
  }[field]()
  // The e-mail address has a column of its own, the other two lie in the JSON data.
  const mine = field === 'email' ? person.email : person.data[field]
  // A refusal holds for the value, not for the field: after '1990-02-05' is declined, '1990-02-06'
  // is offered. One declined value is kept for each field, so an older one can be offered again
  // once a newer one was declined.
  return shown && shown !== mine && shown !== person.data.declined?.[field] ? shown : null
}

/**
 * Keeps one or two characters and all from the last @ on: a name of five letters, as in "minsu@",
 * becomes "mi***@", and "a@" becomes "a***@".
 */
const maskEmail = (email: string) => email.replace(/^(..?).*@/, '$1***@')
/**
 * Expects the year first, as in '1990-02-05', which gives '1990.**.**'.
 */
const maskBirthdate = (birthdate: string) => `${birthdate.slice(0, 4)}.**.**`

function inviteInfo(service: Service, user: UserRow, person: PersonRow): RecipientInviteInfo {
  const { phone, email } = person
  // Somebody whose account the user may not know of gets the same answer as somebody without one,
  // so the status doesn't give the account away.
  const status = () => {
    if (!isLinked(person)) return phone || email ? 'not_installed' : 'no_contact'
    const isSignedIn = service.db.one('select id from sessions where userId = ? and endedAt is null', person.accountId)
    return isSignedIn ? 'active' : 'inactive'
  }
  // The text without a number serves e-mail and sharing, and the SMS preview, too, as long as the
  // person has no phone number.
  const { text } = inviteLink(service, user)
  const offers = {
    email: offerOf(service, person, 'email'),
    birthdate: offerOf(service, person, 'birthdate'),
    avatarUrl: offerOf(service, person, 'avatarUrl'),
  }
  const { email: emailAt, sms_app: smsApp, share } = person.data.invitedAt ?? {}
  return {
    status: status(),
    channels: { sms: !!phone, email: !!email, share: true },
    lastInvite: { email: emailAt, smsApp, share },
    preview: {
      sms: { subject: '', text: phone ? inviteLink(service, user, phone).text : text },
      email: { subject: MAIL_SUBJECT, text },
      share: { text },
    },
    to: { sms: phone, email },
    emailSync: offers.email ? { status: email ? 'change' : 'fill', emailMasked: maskEmail(offers.email) } : undefined,
    birthdateSync: offers.birthdate
      ? { status: person.data.birthdate ? 'change' : 'fill', birthdateMasked: maskBirthdate(offers.birthdate) }
      : undefined,
    avatarSync: offers.avatarUrl ? { status: 'change', newAvatarUrl: offers.avatarUrl } : undefined,
  }
}

/** Inviting one person, and taking over what a linked person shows of their own account. */
export function personInviteCalls(service: Service) {
  const { http, db, clock, outbox } = service
  const { recipients } = ENDPOINTS

  http.get(recipients.invite(':id'), {}, call => inviteInfo(service, call.user, calledPerson(service, call)))

  // Each refusal is thrown before the caller notes the time, so a refused invitation neither
  // starts a cooldown nor counts towards the day's limit.
  const mailInvitation = (user: UserRow, { email, data }: PersonRow) => {
    if (!email) throw new Refusal(400, 'no_contact')
    if (secondsLeft(clock, COOLDOWN_SECONDS, data.invitedAt?.email)) throw new Refusal(429, 'cooldown')
    // Counts people, not mails, because each keeps just the time of their last one. The span
    // reaches back one day from this moment, and ISO times can be compared as text.
    const sentToday = db.one<{ count: number }>(
      "select count(*) as count from people where userId = ? and json_extract(data, '$.invitedAt.email') > ?",
      user.id,
      daysAfter(clock.now(), -1).toISOString(),
    )
    if (sentToday && sentToday.count >= MAILS_A_DAY) throw new Refusal(429, 'daily_limit')
    // Where the way to a member isn't open, the mail is left out without a word. The call succeeds
    // and the time is noted as usual, so its answer tells the user nothing of it.
    const member = userByEmail(service, email)
    if (!member || passage(service, { fromUserId: user.id, phone: user.phone }, member) === 'open')
      outbox.mail(user.id, email, MAIL_SUBJECT, inviteLink(service, user).text)
  }

  const inviteBody = z.object({ channel: z.enum(['email', 'sms_app', 'share']) })
  http.post(recipients.invite(':id'), { body: inviteBody }, call => {
    const person = calledPerson(service, call)
    const { channel } = call.body
    // The phone's own apps have sent the other invitations already.
    if (channel === 'email') mailInvitation(call.user, person)
    // The times of the other channels are spread in first, since `changePersonData` replaces
    // `invitedAt` as a whole.
    changePersonData(db, person, { invitedAt: { ...person.data.invitedAt, [channel]: clock.iso() } })
  })

  const offers = [
    ['email', recipients.emailSyncApply, recipients.emailSyncDismiss],
    ['birthdate', recipients.birthdateSyncApply, recipients.birthdateSyncDismiss],
    ['avatarUrl', recipients.avatarSyncApply, recipients.avatarSyncDismiss],
  ] as const
  for (const [field, apply, dismiss] of offers) {
    http.post(apply(':id'), {}, call => {
      const person = calledPerson(service, call)
      // Has to stand before the writes below. The picture is exempt from it.
      if (field !== 'avatarUrl') refuseAfterDeath(service, person.userId, person.createdAt)
      const value = offerOf(service, person, field)
      if (!value) throw notFound()
      // Goes through `changeContact` so that `emailNoted` is worked out along with the address.
      // The phone number stays as it is, and with it the link by invitation.
      if (field === 'email') changeContact(db, person, { email: value })
      else changePersonData(db, person, { [field]: value })
      // Sent after the write, so whoever listens can read the new value. Declining sends nothing.
      service.accountEvents.emit('person', person.userId, person.id)
      return { [field]: value }
    })
    http.post(dismiss(':id'), {}, call => {
      const person = calledPerson(service, call)
      const value = offerOf(service, person, field)
      // An offer that is gone by now needs no refusal, so this ends quietly where applying answers
      // with not found.
      if (value) changePersonData(db, person, { declined: { ...person.data.declined, [field]: value } })
    })
  }
}

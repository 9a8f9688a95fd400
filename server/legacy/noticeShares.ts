/*
 * Gives a user's guardians a link to the list of people to be told of the death, and shows
 * guardians with an account the links they hold. Sharing passes its checks first, then makes or
 * renews a link for each guardian who can be reached and sends it by push or by message. The
 * link's row keeps the time of the last share, which the second call reads back. That call joins
 * links to the present guardians, so a link without its guardian entry is not shown.
 */
import type { NoticeShare } from '@/domain/records/legacy/noticeShare'
import { publicUrl } from '@/server/core/pages/publicUrl'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import { secondsLeft } from '@/server/core/time/pause'
import { newLinkToken } from '@/server/core/tokens/ids'
import { linkToken } from '@/server/core/tokens/links'
import { isShutOut } from '@/server/letters/reading/blocks'
import { hiddenSenders } from '@/server/people/hidden'
import { wayTo } from '@/server/people/ways'
import type { Service } from '@/server/service'
import { accountOf } from '@/server/users/addresses'
import { refuseAfterDeath } from '@/server/users/trigger'
import { ENDPOINTS } from '@/services/endpoints'
import { notifyContactsOf } from './deathNotices'
import { GUARDIAN, guardiansOf, type StoredGuardian } from './guardians'
import { firstAddress, tell } from './tell'
import { nameOf, toGuardian } from './texts'

/**
 * With 600, a share at second 0 bars another at second 599 and allows it at second 600.
 */
const COOLDOWN_SECONDS = 600

/**
 * Ends the link of one guardian alone. Without the condition on `subjectId`, the links of the
 * user's other guardians would go as well.
 */
export const endNoticeShare = ({ db }: Service, userId: string, guardianId: string) =>
  db.run("delete from links where kind = 'notice' and userId = ? and subjectId = ?", userId, guardianId)

/** The list of those to be told of a death, given to the guardians beforehand. */
export function noticeShareCalls(service: Service) {
  const { http, db, items, clock, outbox } = service
  const { guardians: paths } = ENDPOINTS

  /** Gives whether the guardian could be reached. */
  function share(user: UserRow, guardian: StoredGuardian) {
    const { by, account } = wayTo(service, user.id, guardian)
    const addresses = firstAddress(service, user.id, guardian)
    const hasApp = by === 'account' && account
    // Leaves before a link is made, so a guardian who can't be reached gets none and is not
    // counted in `sent`.
    if (!hasApp && addresses.length === 0) return false
    const token = linkToken(db, 'notice', user.id, guardian.id, newLinkToken)
    // Written at each share, also when the guardian has had the link before, so `createdAt` in the
    // guardian's list is the time of the latest share.
    db.run('update links set data = ? where token = ?', JSON.stringify({ at: clock.iso() }), token)

    const { subject, text } = toGuardian.noticeList(nameOf(user))
    // The push carries the bare token for the app to open. A message has to hold the whole
    // address, so its text is built again with the URL.
    if (hasApp) outbox.push(account.id, { type: 'notice_share', from: user.id, token }, subject, text)
    else tell(service, user, addresses, toGuardian.noticeList(nameOf(user), publicUrl(service, `/n/${token}`)))
    return true
  }

  http.post(paths.shareNoticeList, {}, ({ user }) =>
    db.tx(() => {
      refuseAfterDeath(service, user.id)
      // Checked before the cooldown, so whoever has an empty list is told that, and not to wait.
      if (notifyContactsOf(service, user.id).length === 0) {
        throw new Refusal(422, 'empty_list', '부고를 알릴 사람을 먼저 추가해 주세요.')
      }
      const retryAfter = secondsLeft(clock, COOLDOWN_SECONDS, items.get<number>(user.id, 'noticeShared', 'at'))
      if (retryAfter) throw new Refusal(429, 'cooldown', undefined, { retryAfter })

      // The filter is run for its effect: `share` sends as it goes, and the length is the number
      // of guardians reached. With three guardians, one of them without any address, `sent` is 2.
      const sent = guardiansOf(service, user.id).filter(guardian => share(user, guardian)).length
      // When nobody was reached no time is noted, so the user can correct an address and try again
      // at once.
      if (sent > 0) items.put(user.id, 'noticeShared', 'at', clock.now().getTime())
      return { sent }
    }),
  )

  // A share belongs to whoever is the guardian, also when they sign up only later.
  http.get(paths.noticeShares, {}, ({ user, showPrivate }): { noticeShares: NoticeShare[] } => {
    const isHidden = hiddenSenders(db, user.id)
    // The guardian is matched by the contact details in the guardian entry, not by a stored
    // account id, which is why somebody who signs up later finds the share. `users.*` makes `id`
    // in each row the owner's id, on which the filters below rely.
    const shares = db.all<UserRow & { token: string; sharedAt: string }>(
      `select users.*, token, links.data ->> 'at' as sharedAt from links join users on users.id = links.userId
        join items on items.userId = links.userId and items.kind = '${GUARDIAN}' and key = subjectId
        where links.kind = 'notice' and withdrawnAt is null and ${accountOf(name => `(items.data ->> '${name}')`)} = ?
        order by sharedAt desc`,
      user.id,
    )
    const named = shares.filter(({ id }) => showPrivate || !isHidden({ fromUserId: id, fromPersonId: null }))
    return {
      noticeShares: named
        .filter(owner => !isShutOut(service, owner.id, user.id))
        .map(owner => ({ token: owner.token, ownerName: nameOf(owner), createdAt: owner.sharedAt })),
    }
  })
}

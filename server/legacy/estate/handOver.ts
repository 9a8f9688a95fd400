import { greetingTo } from '@/domain/people/names'
import type { LegacyLinkData, Readers } from '@/domain/records/legacy/legacy'
import { publicUrl } from '@/server/core/pages/publicUrl'
import type { UserRow } from '@/server/core/requests/auth'
import { newLinkToken } from '@/server/core/tokens/ids'
import { firstAddress, mailboxOf, tell } from '@/server/legacy/tell'
import { nameOf, toCaretaker, toReader } from '@/server/legacy/texts'
import { isShutOut } from '@/server/letters/reading/blocks'
import { type PersonRow, personAnswer } from '@/server/people/people'
import type { Service } from '@/server/service'
import type { Address } from '@/server/users/trigger'
import { careToAskFor, readerIdsOf, trustees, vaultOf, willsOf } from './estate'

/** What lies behind a reader's link. */
export const legacyBehind = ({ db }: Service, token: string | undefined) =>
  db.one<{ data: LegacyLinkData }>("select data from links where kind = 'legacy' and token = ?", token)?.data ?? null

/** Gives wills and vault to those they are meant for, or to one of them. Belongs into the transaction of the release. */
export function handOver(service: Service, user: UserRow, only?: string) {
  const ownerName = nameOf(user)

  function sendLinks(list: keyof Readers, copy: LegacyLinkData & { kind: 'wills' | 'vault' }) {
    const readers = trustees(service, user.id, readerIdsOf(service, user.id, list)).filter(
      ({ id }) => !only || id === only,
    )
    tell(
      service,
      user,
      // A text message gets lost, or is taken for a fraud: whoever has the app finds the same in their mailbox.
      readers.flatMap(reader => [...firstAddress(service, user.id, reader), ...mailboxOf(service, reader)]),
      () => {
        const token = newLinkToken()
        // The copy belongs to nobody, so that whoever is given the number later can't end it with the account.
        service.db.put('links', { token, kind: 'legacy', userId: '', subjectId: user.id, data: copy })
        return { ...toReader(ownerName, copy.kind, publicUrl(service, `/lg/${token}`)), context: '떠난 후 안내' }
      },
    )
  }

  const wills = willsOf(service, user.id)
    // As a letter to them begins: that she is noted as 전처 소영 is for nobody else to read.
    .map(({ will: { recipientId, ...will }, person }) => ({
      id: recipientId,
      ...will,
      toName: greetingTo(personAnswer(person)).replace(/(에게|께)$/, ''),
    }))
    .filter(({ willText }) => willText.trim())
  if (wills.length > 0) sendLinks('willReaders', { ownerName, kind: 'wills', wills })

  const vaultItems = vaultOf(service, user.id)
  if (vaultItems.length > 0) sendLinks('vaultReaders', { ownerName, kind: 'vault', vaultItems })
}

/** One person may be asked to look after several, each at another time. */
type Caretaker = PersonRow & { task: string; isReached: boolean; addresses: Address[] }

/** Asks those of the caretakers who are due, and gives their tasks. */
export function askCaretakers(service: Service, user: UserRow, isDue: (caretaker: Caretaker) => boolean) {
  return careToAskFor(service, user.id).flatMap(({ care, ward }) => {
    const caretakers = trustees(service, user.id, care.caretakerRecipientIds).map(person => {
      const reached = firstAddress(service, user.id, person)
      return {
        ...person,
        task: `${ward.id} ${person.id}`,
        addresses: [...reached, ...mailboxOf(service, person)],
        /** Whoever has died or blocked the owner doesn't hear of it: nobody may count on them. */
        isReached: reached.some(({ to }) => !isShutOut(service, user.id, to)),
      }
    })
    const due = caretakers.filter(isDue)
    const addresses = due.flatMap(caretaker => caretaker.addresses)
    tell(service, user, addresses, ({ to }) => {
      const others = caretakers.filter(
        ({ isPrivate, isReached, addresses }) => !isPrivate && isReached && addresses.every(one => one.to !== to),
      )
      return toCaretaker(nameOf(user), ward, care, others)
    })
    return due.map(({ task }) => task)
  })
}

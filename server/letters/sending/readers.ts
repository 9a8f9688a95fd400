import { isPetRecipient } from '@/domain/people/pets'
import { isSelfRecipientId, personaIdOf } from '@/domain/people/selfPersona'
import type { LetterRecipient } from '@/domain/records/letters/message'
import type { UserRow } from '@/server/core/requests/auth'
import type { StoredLetter } from '@/server/letters/letters'
import { isShutOut } from '@/server/letters/reading/blocks'
import { type PersonRow, personById } from '@/server/people/people'
import { whyUnproposed } from '@/server/people/proposed'
import { wayTo } from '@/server/people/ways'
import type { Service } from '@/server/service'
import { isTooYoungFor, possibleOwners } from '@/server/users/accountOwner'
import { isLeftBehind } from '@/server/users/trigger'

type Reader = PersonRow & { way: ReturnType<typeof wayTo> }

/** The writer's own selves and pets can always be written to. */
export const needsNoWay = (recipient: LetterRecipient) => isSelfRecipientId(recipient.id) || isPetRecipient(recipient)

/** Where somebody reads: an account, a number or an address. Whoever has none of them yet shares it with nobody. */
const placeOf = ({ id, way: { account, phone, email } }: Reader) => account?.id ?? phone ?? email ?? id

/** Who reads at each place: of a small child and its mother, who share a phone, that is her. */
const onePerPlace = (people: Reader[], now: string) =>
  people.filter(person => {
    const sharers = people.filter(other => placeOf(other) === placeOf(person))
    const { account } = person.way
    const owner = { gender: account?.data.gender, createdAt: account?.createdAt ?? now }
    return person === (possibleOwners(owner, sharers)[0] ?? sharers[0])
  })

/** Who gets a letter, and why. What each of them gets stands in `deliver`. */
export function readersOf(service: Service, writer: UserRow, letter: StoredLetter) {
  const { db, clock, settings } = service
  const { recipients, selfReply, deliveryMode, createdAt } = letter
  const { features } = settings.read()
  const selvesAndPets = recipients.filter(needsNoWay)
  // Another self only answers what was just written to it. What has waited comes to whoever the writer is by then.
  const ownSelf = selvesAndPets.find(({ id }) =>
    deliveryMode === 'live_share' ? personaIdOf(id) === 'now' : isSelfRecipientId(id),
  )

  const people = recipients
    .filter(recipient => !needsNoWay(recipient))
    .flatMap(({ id }) => personById(db, writer.id, id) ?? [])
  const living = people
    .map((person): Reader => ({ ...person, way: wayTo(service, writer.id, person) }))
    .filter(({ way }) => !way.isDead)
  // Whoever has only the writer's own phone finds there what the writer gets.
  const elsewhere = living.filter(person => !ownSelf || placeOf(person) !== writer.id)
  const readers = onePerPlace(elsewhere, clock.iso())
  const isBehindBlock = (person: Reader) =>
    isTooYoungFor(person.way.account ?? { createdAt: clock.iso() }, person) &&
    isShutOut(service, writer.id, placeOf(person))

  return {
    /** Own selves and pets that write back, though not to the dead. */
    answering: isLeftBehind(service, writer.id, createdAt)
      ? []
      : selvesAndPets.filter(({ id }) => (isSelfRecipientId(id) ? selfReply && features.selfReply : features.petReply)),
    /** For whom the letter comes into its writer's own mailbox. */
    ownSelf,
    /** One of the people for each place, so that nobody gets the letter twice. */
    readers,
    /**
     * Whom it may reach later. An obituary may turn out to be wrong, while a death that the writer has noted holds. And what
     * a parent refuses isn't refused for each of the children: it waits until they have phones of their own.
     */
    later: [
      ...people.filter(person => whyUnproposed(service, person) === 'dead'),
      ...elsewhere.filter(person => !readers.includes(person) && isBehindBlock(person)),
    ],
    /** How many the letter is for, the dead left out. */
    count: selvesAndPets.length + readers.length,
  }
}
